import { isDasmirOS } from '#core/environment/data-env';
import { I18n } from '#core/text/i18n';
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { button, panel, picture, pill, ribbon, text, textButton, veil } from '#ui/kit';
import { GIFT_ATLAS } from '#ui/reward/gift-views';
import { colours, texts } from '#ui/theme';
import { speakingTomb } from '#ui/tomb/tomb';
import { gameEnd } from '../game-end';
import { AdCardChoice } from './ad-card-choice';
import { FailPop, RISEN } from './fail-pop';

const HEIGHT = 800;

function adCardChoice(parent: Node): AdCardChoice {
  const face = picture(parent, 'ui/square-white', { name: 'ad-card', x: -218, y: -272 });
  return face.node.add(AdCardChoice, {
    ground: face,
    button: face.node.add(UiButton),
    item: itemIcon(face.node, 74, { y: 3 }),
    count: text(face.node, '', texts.label, { x: 34, y: -34 }),
    tick: picture(face.node, 'ui/tick', { name: 'tick', x: 36, y: -30, width: 64, height: 64 }).node,
  });
}

export default prefab(() => {
  const { instance } = I18n;
  const node = new Node('fail-pop');
  veil(node);
  const board = panel(node, 605, HEIGHT, { name: 'board', y: RISEN - HEIGHT / 2 + 6, active: false });
  const { bubble, wordsLabel, tomb } = speakingTomb(board, -64);
  const countLabel = text(board, '', texts.note, { name: 'count', y: -104 });
  const rank = pill(board, '', { name: 'rank', style: texts.note, width: 430, height: 56, y: -152 });
  const restartBtn = button(board, instance.trans('to_challenge'), { name: 'restart', size: 'large', y: -272 });
  const note = { ...texts.note, colour: colours.faded };
  text(board, isDasmirOS() ? '' : instance.trans('fail_pop_text1'), note, { name: 'health', y: -356 });
  const backBtn = textButton(node, '', { name: 'back', y: board.y - HEIGHT / 2 - 60 });
  const sign = ribbon(node, instance.trans('slot_full'), { name: 'sign' }).node;
  const adCard = adCardChoice(board);
  const end = gameEnd(node, { isWon: false, barY: -446, back: backBtn.node, backY: -580, hides: rank.node });
  node.add(FailPop, { end, sign, board, bubble, wordsLabel, tomb, countLabel, rank, restartBtn, adCard, backBtn });
  return node;
}, GIFT_ATLAS);
