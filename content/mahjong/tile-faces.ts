/*
 * Draws the face of each mahjong tile as SVG text, keyed by the block's kind. The record is typed
 * over the whole enum, so a new kind without a face fails the type check. All strings are built
 * once, at load, from the colours and outlines above the record. Within a face, order is depth:
 * the bucket's handle comes before its body, which hides the handle's ends, and the scissors'
 * pivot comes last to lie over the blades. Tilted things are drawn upright and then turned, which
 * lets the carrot be longer than its box: about 108 units at 38 degrees stand only some 85 high.
 */
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { both, dot, gleam, LEAF, shape, solid, turned } from '../blocks/pen';
import { colours, piped, stroke } from '../drawing';
import { inside, oval, patch, scallops } from '../mascot/pen';

/**
 * Ink draws inner marks such as the seams of the glove and the carrot's rings, and is also the
 * brush's edge colour. White serves the wool alone.
 */
const { ink, white } = colours;
/**
 * Shared by the stump's rings and core and by the fork's handle, so a new shade changes both
 * tiles.
 */
const WOOD = '#C98B55';
/**
 * Colours the stump, the feeder's legs and the bonfire's logs. The stump's darker edge is written
 * out beside it and doesn't follow a change here.
 */
const BARK = '#96603F';
/**
 * For the scissors' blades and the bucket's handle. The fork's prongs have a darker blue of their
 * own, with a pale line set one unit to the left of each as a gleam.
 */
const STEEL = '#C5D3E6';

/**
 * The corn's outline, even on both sides of x 50 and about 38 wide. The lines between its kernels
 * run from 28 to 72, a little past it on either side, and the husks are drawn afterwards over its
 * lower part.
 */
const cob = 'M50 5C66 5 70 30 69 52C68 74 62 88 50 88S32 74 31 52C30 30 34 5 50 5z';
/**
 * A circle from 9 to 87 both ways, used twice for the wool ball: once as its body and once to hold
 * the threads. Some threads start or end beyond it, such as the one from x 6, so both uses need
 * the same outline.
 */
const ball = oval(48, 48, 39);

/** The things of a garden, each in a box of 100. Neighbours in colour differ in shape, for discards are small. */
export const tileFaces: Record<MahjongBlockE, string> = {
  [MahjongBlockE.grass]:
    solid('M24 90Q22 60 5 42Q26 44 35 62Q32 30 50 7Q66 30 64 62Q74 42 95 38Q78 60 76 90z', LEAF, '#3FA65A') +
    stroke('M50 86V46M38 86q0-10-4-18M62 86q0-10 4-18', '#2F8A4C', 4),

  [MahjongBlockE.carrot]: turned(
    38,
    both(shape('M50 28Q30 22 32 2Q48 4 50 28z', LEAF)) +
      shape('M50 28Q40 10 50-4Q60 10 50 28z', LEAF) +
      solid('M29 38Q30 22 50 22T71 38Q68 72 54 102Q50 107 46 102Q32 72 29 38z', '#FF9433', '#EC6F1F') +
      stroke('M31 46h14M66 58h-12M38 72h10', ink, 4),
  ),

  [MahjongBlockE.corn]:
    solid(cob, '#FFDD3C', '#F3B91F', stroke('M43 4V90M57 4V90M28 22H72M28 35H72M28 48H72M28 61H72', '#D9961A', 3)) +
    both(shape('M52 95Q18 94 13 44Q44 54 52 95z', '#58BD68')),

  [MahjongBlockE.stump]:
    solid('M19 32V66Q18 78 6 86Q20 93 34 86Q50 98 64 86Q80 93 94 86Q82 78 81 66V32z', BARK, '#744631') +
    stroke('M34 56V74M52 60V80M68 54V68', ink, 3.5) +
    shape(oval(50, 31, 31, 18), '#F3D29B') +
    stroke(oval(50, 31, 17, 9), WOOD, 4) +
    dot(50, 31, 3.5, WOOD),

  [MahjongBlockE.fork]: turned(
    32,
    piped('M50 56V99', WOOD, 10) +
      piped('M27 10V34Q27 50 50 50T73 34V10M50 3V60', '#7F9BC4', 9) +
      stroke('M26 12V30M49 6V30M72 12V30', '#DCE7F7', 3),
  ),

  [MahjongBlockE.cabbage]:
    solid(scallops(50, 54, 41, 36, 9, 20, 1.5), '#9B6BD6', '#7A4FB8') +
    solid(oval(50, 44, 28, 29), '#D9B8F7', '#B990EA') +
    shape('M50 84Q18 78 20 40Q48 44 50 84z', '#B88AE8') +
    shape('M46 85Q46 44 80 38Q86 80 46 85z', '#B88AE8') +
    stroke('M53 77L71 50M61 65l11-1M42 72L28 50', '#F3E6FF', 3.5),

  [MahjongBlockE.mibo_wool]:
    solid(scallops(50, 55, 36, 30, 9), white, '#CFE0FA') +
    stroke('M32 54q-2-11 9-10q7 2 3 8M55 66q10 6 13-4q0-7-7-5', '#8FA6DB', 4) +
    stroke('M52 20q-4-12 8-14q8 1 5 8', ink, 4.5),

  [MahjongBlockE.brush]: turned(
    -38,
    solid('M44 42L41 6Q41-4 50-4T59 6L56 42z', '#2FBFB4', '#1F9A96') +
      solid(
        'M27 58H73L78 94Q50 103 22 94z',
        '#5B4A66',
        ink,
        stroke('M38 64L35 98M50 64V99M62 64L65 98', '#A797B5', 3),
      ) +
      solid('M25 62V50Q25 36 50 36T75 50V62z', '#2FBFB4', '#1F9A96') +
      gleam('M34 48q4-4 12-4'),
  ),

  [MahjongBlockE.scissors]:
    both(shape('M62 64L50 66Q24 40 22 5Q46 26 62 64z', STEEL)) +
    both(piped(oval(29, 77, 14), '#F2495C', 8)) +
    dot(50, 54, 4.5, ink),

  [MahjongBlockE.feeder]:
    both(shape('M24 66L16 88H29L38 66z', BARK)) +
    shape(scallops(50, 42, 32, 15, 9), '#B5DE5C') +
    [34, 50, 66].map((x, at) => dot(x, at === 1 ? 30 : 35, 3, '#6A9E35')).join('') +
    solid('M4 42H96L85 74H15z', '#E86F52', '#C4523F', stroke('M4 58H96', '#A5412F', 3)),

  [MahjongBlockE.bucket]:
    piped('M20 40Q20 8 50 8T80 40', STEEL, 4, 3.5) +
    solid('M16 40L25 86Q50 98 75 86L84 40z', '#4D9BF0', '#3473D1', stroke('M18 66Q50 80 82 66', '#CFE8FF', 5)) +
    shape(oval(50, 40, 34, 11), '#BDEBFF'),

  [MahjongBlockE.glove]: turned(
    -10,
    solid(
      'M32 76Q20 64 9 48C5 38 16 34 22 42L30 50V18C30 8 43 8 43 18V12C43 2 57 2 57 12V17C57 7 70 7 70 17V28C70 19 83 19 83 28V56Q82 68 74 76z',
      '#7FE0C0',
      '#4DBF9F',
    ) +
      stroke('M43 18V42M57 16V42M70 26V44', ink, 4) +
      shape('M28 74H78V94H28z', '#FF8FA8'),
  ),

  [MahjongBlockE.bell]:
    shape(oval(50, 84, 10), '#B9772A') +
    solid('M50 16C72 16 76 36 77 54Q78 66 89 72V80H11V72Q22 66 23 54C24 36 28 16 50 16z', '#FFC629', '#EB9A12') +
    stroke('M20 68H80', ink, 3.5) +
    gleam('M33 54q0-14 6-21') +
    both(shape('M50 16L30 5Q24 16 30 26z', '#F2495C')) +
    shape(oval(50, 16, 6), '#F2495C'),

  [MahjongBlockE.bonfire]:
    piped('M16 88L84 74M16 74L84 88', BARK, 10) +
    solid('M52 4Q56 22 68 30Q72 26 73 20C92 44 84 78 50 78S10 48 28 26Q30 34 35 36Q34 16 52 4z', '#FF4F3F', '#E0302F') +
    patch('M51 36C66 50 70 72 50 73S36 52 51 36z', '#FFD84A'),

  [MahjongBlockE.wool_ball]:
    piped('M60 82Q78 98 92 84', '#FF7DB8', 4, 3) +
    solid(ball, '#FF7DB8', '#E5559B') +
    inside(
      ball,
      stroke(
        'M12 30Q56 34 76 82M24 14Q70 22 88 64M6 48Q44 50 60 90M30 52Q20 62 18 78M44 62Q34 72 34 88',
        '#A8336F',
        3.5,
      ),
    ),

  [MahjongBlockE.straw_pile]:
    shape('M44 24L34 6L46 10L50 3L55 10L66 6L56 24z', '#EBCB8B') +
    solid('M50 42L84 56L95 90L80 86L72 93L60 87L50 94L40 87L28 93L20 86L5 90L16 56z', '#E3B96E', '#C9974A') +
    solid('M44 20H56Q78 34 88 62L74 58L66 65L56 59L48 66L38 59L28 65L24 58L12 62Q22 34 44 20z', '#F5DC9F', '#E3B96E') +
    stroke('M40 36L33 50M52 34V50M62 36L69 50M30 72l-3 10M50 73v10M70 72l3 10', '#A8773A', 3) +
    piped('M42 22H58', '#8A5BD0', 4, 3),
};
