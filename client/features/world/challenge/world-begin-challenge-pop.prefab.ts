/*
 * Lays out the dialog that asks before a challenge starts, and hands its parts to
 * WorldBeginChallengePop, which fills them from the gift. The prize stands on top, then a card
 * with the description and the tick box against help, then the two buttons. The description has no
 * words until the component's init runs.
 */
import { Layout, Node, prefab, Toggle } from '#engine';
import { button, dialog, pill, row, tag, text, tickBox } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { prizeView } from './prize-view';
import { WorldBeginChallengePop } from './world-begin-challenge-pop';

export default prefab(() => {
  const { node, panel, title, close, veil } = dialog('worldBeginChallengePop', '确定吗', 650, 880);
  const prize = prizeView(panel);
  const activityMark = tag(prize.node, '活动', 'coral', { x: -226, y: 132, angle: 10, active: false }).node;

  const card = row(panel, 572, 246, { y: -150 });
  // Starts hidden, like the activity mark above. Only describeCostume switches the two on, so they
  // stay hidden for gifts that aren't costumes.
  const progress = pill(card, '', { name: 'progress', style: texts.note, width: 500, y: 126, active: false });
  const words = card.addChild(new Node({ name: 'words', y: -4 }));
  words.add(Layout, { flow: 'column', spacingY: 10 });
  const descLabel = text(words, '', texts.line, { name: 'desc', width: 550, wrap: true });
  text(words, '※通关前无法移动', faded(texts.note));
  const choice = words.addChild(new Node({ name: 'forbid-help', width: 340, height: 76 }));
  const { mark } = tickBox(choice, { x: -132 });
  text(choice, '不允许帮助过关', texts.line, { x: -90, anchorX: 0 });

  const cancelBtn = button(panel, '算了', { name: 'cancel', paint: 'white', x: -168, y: -340, width: 220 });
  const okBtn = button(panel, '开始挑战', { name: 'ok', x: 122, y: -340, width: 312 });
  // okBtn is kept out of closeBtnArray, because its own handler emits the start of the challenge
  // first and then closes the dialog.
  return node.add(WorldBeginChallengePop, {
    ...{ popNode: panel, veil, closeBtnArray: [close, cancelBtn.button], titleLabel: title },
    ...{ prize, descLabel, activityMark, progress, okBtn, cancelBtn, forbidHelp: choice.add(Toggle, { mark }) },
  }).node;
}, 'world-dialogs');
