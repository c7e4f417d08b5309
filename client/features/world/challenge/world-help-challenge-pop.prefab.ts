/*
 * Lays out the question whether to help another player, with the owner's snapshot on the left and
 * the gift on the right. The mibo and the image share the gift's place, and
 * WorldHelpChallengePop.init shows one of them, depending on the kind of gift.
 */
import { Node, prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { button, caption, dialog, picture, row, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { faded, texts } from '#ui/theme';
import { outlook } from './prize-view';
import { WorldHelpChallengePop } from './world-help-challenge-pop';

export default prefab(() => {
  const { node, panel, close, veil } = dialog('worldHelpChallengePop', '帮助吗', 650, 740);
  const cloth = outlook(panel, 'found');
  const owner = picture(cloth, 'world-dialogs/snapshot', { name: 'owner', x: -142, angle: 4 }).node;
  // Shared by the name and the city. The name sets its own overflow after the spread, and it has
  // to come after it to win over 'shrink'.
  const line = { width: 204, height: 38, overflow: 'shrink' } as const;
  const gift = cloth.addChild(new Node({ name: 'gift', x: 140, y: 10 }));
  const question = row(panel, 572, 130, { y: -138 });
  text(question, '帮助此玩家通关吗？', texts.heading, { y: 28 });
  text(question, '（通关奖励将发放给对方玩家）', faded(texts.note), { y: -26 });
  const cancel = button(panel, '取消', { paint: 'white', x: -168, y: -270, width: 220 }).button;
  // The properties are evaluated in this order, so the bubble becomes a child of the gift node
  // before the mibo and the image do. Moving them changes the order of the children.
  return node.add(WorldHelpChallengePop, {
    popNode: panel,
    veil,
    closeBtnArray: [close, cancel],
    head: playerAvatar(owner, 128, { y: 42 }),
    nameLabel: text(owner, '', texts.note, { ...line, y: -64, overflow: 'name' }),
    cityLabel: text(owner, '', faded(texts.mark), { ...line, y: -102 }),
    bubble: gift.addChild(new Node('bubble')).add(Spine),
    mibo: miboFigure(gift, { y: -70, scale: 0.5, active: false }),
    image: gift.addChild(new Node({ name: 'image', width: 140, height: 140 })),
    prizeLabel: caption(gift, '', { y: -130 }).label,
    okBtn: button(panel, '帮他!', { x: 122, y: -270, width: 312 }).button,
  }).node;
}, 'world-dialogs');
