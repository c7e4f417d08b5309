/*
 * Draws the three pages that introduce the game: the company at the table, a triple, and a
 * victory. Each page function fills the node it is given, and `guidePages` gets the functions in
 * reading order. The component adds one thing to the shared guide: it announces its end, which the
 * room can wait for.
 */
import { type Node, prefab } from '#engine';
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { DialogPlanetGuide, guidePages } from '#ui/guide/dialog-planet-guide';
import { picture, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { pulse } from '#ui/motion';
import { texts } from '#ui/theme';
import { MahjongGuideEndEvent } from '../room/events';
import { tileView } from '../table/tile/tile';
import { tripleView } from '../table/tile/triple';

const { carrot, corn, cabbage, bell, wool_ball } = MahjongBlockE;
const WORDS = { y: -214 };

/** Introduces the game. Players who close it early count as introduced, too. */
class DialogMahjongGuide extends DialogPlanetGuide {
  override close(): void {
    // Goes out before the base class closes, on whatever page the player is.
    MahjongGuideEndEvent.emit();
    super.close();
  }
}

const felt = (page: Node): Node => picture(page, 'mahjong-room/felt', { width: 560, height: 420, y: 46 }).node;

function seated(parent: Node, x: number, y: number, scale: number) {
  // The cushion is added before the figure that sits on it, and its size follows the figure's:
  // 0.42 gives about 1.01.
  picture(parent, 'mahjong/cushion', { x, y, scale: scale * 2.4 });
  return miboFigure(parent, { x, y, scale });
}

function company(page: Node): void {
  const table = felt(page);
  for (const at of [-2, -1, 0, 1, 2]) picture(table, 'mahjong/tile-back', { x: at * 44, y: 10, scale: 0.38 });
  seated(table, 0, 74, 0.42).wear(12, 'Jump1');
  seated(table, -192, -46, 0.46).wear(25, 'Jump2');
  seated(table, 192, -46, 0.46).wear(40, 'Jump2');
  seated(table, 0, -164, 0.46).wear('own', 'Jump1');
  text(page, '与其他3名玩家一起游戏', texts.line, WORDS);
}

function triple(page: Node): void {
  const table = felt(page);
  picture(table, 'mahjong-room/shine');
  // Fans the tiles out: the left one stands at -134 with angle 7, the right one at 134 with angle
  // -7.
  for (const side of [-1, 0, 1]) tileView(table, { x: side * 134, y: 84, angle: -7 * side }).setColor(carrot);
  const rosette = picture(table, 'mahjong/peng', { y: -92 }).node;
  text(rosette, '合', texts.title, { y: 6 });
  pulse(rosette);
  // One sentence in three views. This part ends at x 72, the tag has its place at 106, and the
  // last part begins at 140, so 34 lie on either side of the tag's x.
  text(page, '3个相同图案的砖块可', texts.line, { ...WORDS, x: 72, anchorX: 1 });
  tag(page, '合', 'sun', { ...WORDS, x: 106 });
  text(page, '成一组', texts.line, { ...WORDS, x: 140, anchorX: 0 });
}

function victory(page: Node): void {
  const table = felt(page);
  picture(table, 'mahjong-room/shine', { y: 20 });
  seated(table, 0, -30, 0.68).wear('own', 'Mahjong/1Win');
  text(picture(table, 'mahjong-room/seal', { x: 170, y: 100, angle: -12 }).node, '赢', texts.sign);
  // Index 2 is the middle, so the five triples stand 104 apart from -208 to 208.
  for (const [at, kind] of [carrot, cabbage, corn, wool_ball, bell].entries())
    tripleView(table, { x: (at - 2) * 104, y: -128, scale: 1.08 }).setColor(kind);
  text(page, '率先合成5组的玩家胜出', texts.line, WORDS);
}

export default prefab(
  () => {
    const { node, parts } = guidePages('dialog-mahjong-guide', '咪波咪波三合一', [company, triple, victory]);
    return node.add(DialogMahjongGuide, parts).node;
  },
  'mahjong-table',
  'mahjong-room',
);
