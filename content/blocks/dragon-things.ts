/*
 * Draws the festival's things as SVG strings in a box of 100 and keeps them in a record by name. A
 * thing is a sum of strings, painted in the order in which they are added, so later parts cover
 * earlier ones and the order of the terms matters. The head and the pearl are built first and
 * stand on their own, because they are exported, and the seal uses the head again at 0.64, moved
 * right by 18 so that it stays in the middle. The small helpers before them settle how bodies,
 * scales and antlers are coloured.
 */
import { colours, piped, stroke } from '../drawing';
import { at, oval, patch, scallops, shade } from '../mascot/pen';
import { many } from '../planet/pen';
import { both, dot, gleam, shape, solid, turned } from './pen';

const { ink, white, cream } = colours;
/**
 * Names and colours are matched by position, so a colour added or moved in the list must have its
 * name moved with it.
 */
export const [RED, GOLD, JADE, BLUE] = ['#F0524F', '#FFC53D', '#3FB98A', '#58A8F0'];

/**
 * Works out the second colour from the fill with shade's own default strength, so callers choose
 * only one. The pattern is handed on to solid as the drawing on the body, and is empty for a plain
 * one.
 */
const body = (path: string, fill: string, pattern = ''): string => solid(path, fill, shade(fill), pattern);
/**
 * Rows lie 14 apart, and odd ones are shifted by 9, half a scale, so that the arcs sit like
 * bricks: row 2 starts at -9, 44 and row 3 at 0, 58. Seven arcs of 18 make 126, which covers the
 * box from side to side even from -9. The rows know nothing of the body's outline and run past it.
 */
const scales = (colour: string): string =>
  many(6, (row) => stroke(`M${(row % 2) * 9 - 9} ${row * 14 + 16}${'q9 14 18 0'.repeat(7)}`, colour, 3));
/**
 * The path is for one side only; the head passes the result through both to get the pair.
 */
const antler = (path: string): string => piped(path, GOLD, 6);

/** The head of the dancing dragon, which looks at you. */
export const dragonHead =
  both(antler('M37 30L27 8M32 19L18 19')) +
  shape(scallops(50, 56, 40, 33, 11), JADE) +
  body('M50 24C74 24 80 40 78 58H22C20 40 26 24 50 24z', RED) +
  shape('M34 78Q50 104 66 78z', white) +
  both(piped('M30 68Q10 62 7 82', GOLD, 2.5, 3)) +
  body(oval(50, 69, 27, 15), '#FFD9A0') +
  both(shape(oval(37, 46, 9), white) + dot(38, 47, 4.5, ink) + dot(42, 65, 2.6, ink)) +
  stroke('M40 74Q50 80 60 74', ink, 3) +
  dot(50, 33, 4.5, GOLD);

/**
 * The flame goes first, since the pearl is painted over it. The pearl spans 25 to 75 across and 37
 * to 87 down, which leaves a rim of flame around it and the tongues free above. The short blue arc
 * is its shine and has to come last.
 */
export const dragonPearl =
  body('M50 4Q54 20 68 22Q68 14 76 12Q96 44 86 70Q76 94 50 94T14 70Q6 48 22 24Q24 34 32 32Q32 14 50 4z', '#FF8A3D') +
  solid(oval(50, 62, 25), white, '#CFE3FF') +
  stroke('M38 60a12 12 0 0 1 12 -11', BLUE, 4);

/** The things of the dragon year's festival, in a box of 100. */
export const dragonThings: Record<string, string> = {
  'dance-dragon': dragonHead,
  'dragon-pearl': dragonPearl,
  'dragon-egg':
    body('M50 6C72 6 84 42 84 60A34 32 0 0 1 16 60C16 42 28 6 50 6z', '#7FDDD0', scales('#35A9A0')) +
    shape('M20 42L32 50L42 38L54 50L66 38L80 46Q70 6 50 6Q30 6 20 42z', cream),
  'dragon-claw':
    [-38, 0, 38].map((turn) => turned(turn, shape('M41 26Q44 8 54 3Q54 14 59 26z', white))).join('') +
    body('M34 94V72Q14 58 22 36Q30 26 39 34Q40 20 50 20T61 34Q70 26 78 36Q86 58 66 72V94z', JADE, scales('#278A66')) +
    shape('M29 82H71V94H29z', GOLD),
  'dragon-tail':
    body('M58 48Q36 36 48 14Q52 24 58 22Q60 8 74 5Q72 18 80 20Q86 18 92 12Q100 50 58 48z', GOLD) +
    body('M8 62Q30 72 44 62T66 32Q80 66 60 84T8 90z', RED, scales('#B83440')),
  'dragon-horns':
    both(piped('M36 76Q34 40 18 12M33 54L12 48M27 32L40 16', GOLD, 8)) +
    piped('M16 90Q50 58 84 90', RED, 9) +
    shape(oval(50, 72, 9), JADE),
  'dragon-seal': body('M14 54H86V84H14z', GOLD) + shape('M14 82H86V94H14z', RED) + at(18, 0, dragonHead, 0, 0.64),
  'dragon-gate':
    both(body('M20 36H33V92H20z', RED)) +
    shape('M20 38H80V54H20z', GOLD) +
    body('M4 22Q22 28 30 10H70Q78 28 96 22Q92 40 78 40H22Q8 40 4 22z', '#5B74D6') +
    shape(`M8 94V82${'q7-12 14 0'.repeat(6)}V94z`, BLUE),
  'leaping-carp':
    shape('M30 68L6 70L20 80L20 96L40 76z', GOLD) +
    shape('M34 36L30 16L56 18z', GOLD) +
    body('M26 74C18 34 52 8 92 14C92 46 70 64 48 64Q38 68 36 78z', '#FF8A3D', patch(oval(48, 36, 14), white)) +
    dot(76, 26, 4, ink) +
    stroke('M64 22Q62 38 78 44', ink, 3) +
    shape(oval(66, 82, 6), BLUE) +
    shape(oval(84, 70, 5), BLUE),
  'jade-ring':
    piped('M74 28A32 32 0 1 0 80 66', '#9BE3B4', 18) +
    shape('M58 10L52 2L72 8Q94 14 92 34Q78 44 62 32z', '#9BE3B4') +
    dot(74, 21, 3.5, ink) +
    stroke('M24 44a26 26 0 0 0 34 34', JADE, 4),
  'dragon-banner':
    shape('M20 8L44 8L46 18L64 20L64 30L82 32L80 40L96 48L78 54L76 62L58 62L52 72L20 72z', RED) +
    shape('M20 16L78 46L20 64z', GOLD) +
    stroke('M28 46q5-16 11-4t12 0', JADE, 6) +
    piped('M18 8V94', '#C98B54', 5),
  'fish-lantern':
    piped('M12 8H54V28', '#C98B54', 3) +
    piped('M46 76V94', GOLD, 6) +
    shape('M70 52L94 32Q88 52 94 74z', GOLD) +
    body(oval(43, 52, 36, 26), '#F56FA8', stroke('M42 26Q52 52 42 78M56 26Q66 52 56 78', cream, 4)) +
    shape(oval(25, 48, 8), white) +
    dot(24, 48, 3.5, ink),
  cymbals: [
    [64, 36],
    [38, 62],
  ]
    .map(
      ([x, y]) =>
        body(oval(x!, y!, 30), '#F2B24A') + shape(oval(x!, y!, 12), '#FFE08A') + piped(`M${x} ${y}q16 4 20 28`, RED, 5),
    )
    .join(''),
  'sugar-dragon':
    piped('M50 56V96', cream, 3) +
    piped('M12 56Q22 72 36 54T54 56T78 52Q90 38 66 26', '#E9953A', 11) +
    piped('M62 16L68 6M52 14L52 5', '#E9953A', 3) +
    body('M30 24Q44 8 64 14Q76 26 62 36Q44 40 30 32z', '#F5AE4E') +
    dot(52, 23, 3, ink),
  'dragon-robe':
    body(
      'M38 10H62L95 34L84 56L70 46L76 92H24L30 46L16 56L5 34z',
      '#FFD84A',
      patch(`M20 94V80${'q7-10 14 0'.repeat(5)}V94z`, BLUE),
    ) +
    shape('M38 10L50 28L62 10z', RED) +
    stroke('M58 44a10 10 0 1 0 1 14M50 52h1', RED, 5),
  'dragon-scale':
    body('M50 6Q66 20 88 18Q92 72 50 95Q8 72 12 18Q34 20 50 6z', '#9C86F0', scales('#D9CCFF')) +
    gleam('M24 32Q24 50 30 60'),
};
