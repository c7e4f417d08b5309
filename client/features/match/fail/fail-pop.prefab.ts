/*
 * Builds the node tree of the fail dialog and hands its parts to `FailPop`, which decides when
 * each is shown. The sign hangs directly on the root, because it rises alone before anything else
 * comes; the gravestone, the words and the restart button sit on a board that starts inactive. The
 * back button is on the root too, so it can appear even if the board never does.
 */
import { isDasmirOS } from '#core/environment/data-env';
import { I18n } from '#core/text/i18n';
import { Mask, Node, type NodeFields, prefab } from '#engine';
import { button, fill, panel, picture, pill, ribbon, text, textButton, veil, well } from '#ui/kit';
import { GIFT_ATLAS } from '#ui/reward/gift-views';
import { colours, texts } from '#ui/theme';
import { speakingTomb } from '#ui/tomb/tomb';
import { adCardChoice } from '../ad-card-choice';
import { gameEnd } from '../game-end';
import { DUSK } from '../scenery';
import { FailPop, RISEN } from './fail-pop';

const HEIGHT = 800;

/** Flowers around the gravestone: x, y, size. */
const TUFTS = [
  [-214, -150, 0.9],
  [226, -176, 1],
  [-160, -12, 0.8],
  [150, -30, 0.7],
] as const;

/** The board's land at night, where the gravestone stands. It fills a panel. */
function graveside(panel: Node): void {
  // Leaves 16 at each side and 24 above and below. The board of 605 by 800 gets a rim of 573 by
  // 752, and the night inside it measures 563 by 742.
  const [width, height] = [panel.width - 32, panel.height - 48];
  well(panel, width, height, { name: 'rim', y: 8, tint: colours.ink });
  const night = panel.addChild(new Node({ name: 'night', y: 8, width: width - 10, height: height - 10 }));
  // Cuts off what is larger than the land, such as the hills, which are 620 wide on a night of
  // 563.
  night.add(Mask, { corners: 25 });
  picture(night, 'ui/sky-night', { name: 'sky', y: 190, width, height: 420 });
  // `fields` is spread last, so a caller can override the defaults.
  const disc = (size: number, fields: NodeFields) =>
    picture(night, 'ui/crater', { name: 'moon', width: size, height: size, x: 184, y: 176, tint: 0xfff1c9, ...fields });
  // The wide, faint disc is added first and the full one after it, which gives the moon a halo.
  disc(150, { opacity: 40 });
  disc(82, {});
  picture(night, 'lavender/hills-night', { name: 'hills', y: 40, width: 620, height: 245 });
  const top = picture(night, 'ui/planet-night', { name: 'ground', y: 12, anchorY: 1 }).node;
  // The ground hangs from y 12, so it ends at 12 minus its height. The fill begins 2 higher, and
  // this overlap keeps a gap from showing between them.
  fill(night, colours.night, { width, height, anchorY: 1, y: 14 - top.height });
  const tint = colours.nightEdge;
  for (const [x, y, scale] of TUFTS) picture(night, 'lavender/tuft', { name: 'tuft', x, y, scale, tint });
  // The bed on the right is mirrored: side 1 gives x 226 and scaleX -1.
  for (const side of [-1, 1]) {
    picture(night, 'lavender/bed', { name: 'bed', x: side * 226, y: -10, scaleX: -side, tint: DUSK });
  }
}

export default prefab(
  () => {
    const { instance } = I18n;
    const node = new Node('fail-pop');
    veil(node);
    // Placed by the risen sign: 438 - 400 + 6 puts the centre at 44 and the upper edge at 444,
    // just above the middle of the sign. Changing `HEIGHT` keeps that edge in place and moves the
    // lower one.
    const board = panel(node, 605, HEIGHT, { name: 'board', y: RISEN - HEIGHT / 2 + 6, active: false });
    graveside(board);
    const { bubble, wordsLabel, tomb } = speakingTomb(board, -64);
    const onDark = { ...texts.note, colour: colours.white };
    const countLabel = text(board, '', onDark, { name: 'count', y: -104 });
    const rank = pill(board, '', { name: 'rank', style: texts.note, width: 430, height: 56, y: -152 });
    const restartBtn = button(board, instance.trans('to_challenge'), { name: 'restart', size: 'large', y: -260 });
    text(board, isDasmirOS() ? '' : instance.trans('fail_pop_text1'), onDark, { name: 'health', y: -342 });
    const backBtn = textButton(node, '', { name: 'back', y: board.y - HEIGHT / 2 - 60 });
    const sign = ribbon(node, instance.trans('slot_full'), { name: 'sign' }).node;
    const adCard = adCardChoice(board, { x: -218, y: -260 });
    const end = gameEnd(node, { isWon: false, barY: -446, back: backBtn.node, backY: -580, hides: rank.node });
    node.add(FailPop, { end, sign, board, bubble, wordsLabel, tomb, countLabel, rank, restartBtn, adCard, backBtn });
    return node;
  },
  GIFT_ATLAS,
  'lavender',
);
