/*
 * Lays out the postcard that closes a challenge: two mibos that face each other, a heart and one
 * button. Everything is placed for a pair, and WorldChallengeEndPop.init hides the right half and
 * centres the left mibo if the player won alone. The words are empty here because they depend on
 * how the challenge ended.
 */
import { Node, prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { miboItemUi } from '../map/mibo/mibo-move-item-ui';
import { APART, type Stand, WorldChallengeEndPop } from './world-challenge-end-pop';

/** One of the two mibos. The left one is `facing` 1, and the right one -1: it looks to the left. */
function stand(card: Node, name: string, facing: number): Stand {
  // With APART at 130, facing 1 gives x -130 and facing -1 gives 130. The heads are shifted the
  // other way by 52, so they end up at -78 and 78, on the inner sides.
  const node = card.addChild(new Node({ name, x: -facing * APART, y: -122 }));
  // A negative scaleX mirrors the right mibo with everything in its wrapper, so init has to turn
  // the flag's text back. The head hangs on the outer node and isn't mirrored.
  const wrapper = miboItemUi(node, { scaleX: 1.3 * facing, scaleY: 1.3 });
  return { node, wrapper, head: playerAvatar(node, 76, { x: facing * 52, y: -60 }) };
}

export default prefab(
  () => {
    const { node, panel, title, close, veil } = dialog('worldChallengeEndPop', '', 650, 830);
    const card = picture(panel, 'world-dialogs/postcard', { name: 'postcard', y: 106 }).node;
    const okBtn = button(panel, '', { name: 'ok', size: 'large', width: 400, y: -306 });
    return node.add(WorldChallengeEndPop, {
      popNode: panel,
      veil,
      closeBtnArray: [close, okBtn.button],
      titleLabel: title,
      descLabel: text(panel, '', texts.heading, { y: -192 }),
      okBtn,
      left: stand(card, 'left', 1),
      right: stand(card, 'right', -1),
      heart: picture(card, 'world-dialogs/heart', { name: 'heart', y: -182, active: false }).node,
    }).node;
  },
  'world-dialogs',
  'world-titles',
);
