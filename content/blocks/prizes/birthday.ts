/*
 * Builds a table of SVG strings, keyed by the same names that theme 212 lists in the sets, so a
 * key and its entry there must change together. The strings are made once, when the module loads,
 * which is why the colours and helpers stand above the table that calls them. A picture is a sum
 * of pieces in a box of 100, painted from back to front: changing the order of a sum changes what
 * hides what. Helpers that draw about their own origin are put in place with at, while the rest
 * take coordinates of the box.
 */
import { colours, outlined } from '../../drawing';
import { star } from '../../items/drawings';
import { at, oval, patch, scallops } from '../../mascot/pen';
import { BLUE, ball, block, body, DARK, DOUGH, dots, GOLD, line, PINK, RED, STEEL, stick, WOOD } from '../parts';
import { both, dot, gleam, LEAF, shape, smile, turned } from '../pen';

const { ink, white, cream, coral, lilac, mint } = colours;
/**
 * Names and values pair up by position, so a new colour goes at the same place in both lists.
 * ORANGE here is not the same shade as the ORANGE of the festival table.
 */
const [VIOLET, TEAL, ORANGE, COCOA] = ['#A77BF0', '#35C9BC', '#FF9F3D', '#9A5B34'];

/**
 * The origin is the middle of the top edge, where the flag meets its string, and the turn follows
 * the string's slope there. At x 19 the upper string is near y 14 and falls at about 14 degrees,
 * hence 19, 14, 14. The string is painted after its flags to cover their top edges.
 */
const pennant = (x: number, y: number, turn: number, colour: string): string =>
  at(x, y, shape('M-14 0H14L0 33z', colour), turn);
/**
 * The lower shell spans y 2 to 15, the filling -4 to 5 and the upper shell -18 to -3, painted in
 * that order so that each piece overlaps the one below. The stack sets them 28 apart, less than
 * their height of 33, and therefore lists the lowest first.
 */
const macaron = (x: number, y: number, colour: string): string =>
  at(
    x,
    y,
    block(-30, 2, 60, 13, 6.5, colour) +
      block(-27, -4, 54, 9, 4, white) +
      shape('M-30 -3Q-32 -18 0 -18T30 -3z', colour),
  );
/**
 * Length is measured from the centre to one end, so 18 makes a balloon 36 long. The highlight then
 * runs from -6 to 3, a little above the middle, and turns with the balloon because it lies in the
 * same group.
 */
const puffed = (x: number, y: number, length: number, turn: number): string =>
  at(x, y, shape(oval(0, 0, length, 9.5), BLUE) + line(`M${-length / 3} -3h${length / 2}`, '#ffffffc0', 3), turn);
/**
 * The ball comes after the stem, whose lower end starts inside it, 6 above the centre, and so
 * stays hidden.
 */
const cherry = (x: number, y: number): string => line(`M${x} ${y - 6}q2-8 8-8`) + ball(x, y, 8, RED);
/**
 * Writes its own path because shape has a fixed outline of 4.5, which would eat up much of a
 * radius of 7.5; this one is 2.5.
 */
const gum = (x: number, y: number, colour: string): string => `<path d="${oval(x, y, 7.5)}" ${outlined(colour, 2.5)}/>`;

/** All that a birthday party has but its cake. */
export const birthday = {
  'party-hat': turned(
    12,
    body('M50 14L80 82H20z', VIOLET, line('M20 56L70 34M16 80L80 54', GOLD, 8)) +
      shape(scallops(50, 84, 33, 6, 12), white) +
      shape(scallops(50, 14, 9, 9, 7), coral),
  ),
  'number-candle':
    line('M48 34V24') +
    shape('M48 2Q64 20 48 26Q33 20 48 2z', GOLD) +
    stick('M32 44Q46 32 60 40Q70 54 48 61Q76 64 66 82Q52 94 30 82', coral, 11) +
    dots(white, 2.6, 36, 42, 58, 40, 50, 61, 67, 74, 52, 88, 34, 84),
  bunting:
    pennant(19, 14, 14, RED) +
    pennant(81, 14, -14, TEAL) +
    pennant(50, 18, 0, GOLD) +
    line('M4 9Q50 26 96 9', ink, 4.5) +
    pennant(34, 60, 7, BLUE) +
    pennant(66, 60, -7, PINK) +
    line('M10 55Q50 68 90 55', ink, 4.5),
  'party-blower':
    stick('M12 88L30 72', white, 8) +
    stick('M30 72L74 54C96 42 86 12 62 14C40 18 44 44 60 40Q68 36 64 30', LEAF, 10) +
    dots(white, 3, 38, 69, 56, 61, 74, 54, 85, 35, 72, 15, 50, 22) +
    line('M22 42L12 36M30 30L24 18', ORANGE, 5),
  'balloon-dog':
    puffed(86, 42, 14, -65) +
    puffed(30, 77, 18, -70) +
    puffed(80, 77, 18, 70) +
    puffed(56, 57, 22, 0) +
    puffed(36, 46, 12, 80) +
    puffed(44, 20, 16, -60) +
    puffed(21, 33, 17, -10) +
    dot(27, 32, 3, ink),
  'jack-in-the-box':
    at(76, 64, block(0, -8, 26, 8, 3, GOLD), -55) +
    line('M50 64L38 58L60 52L40 46L50 40', ink, 5) +
    both(shape('M50 16Q34 -2 18 16Q30 14 36 26z', VIOLET) + ball(17, 19, 5, GOLD)) +
    shape(oval(50, 28, 19, 16), cream) +
    smile(50, 27) +
    body('M24 64H76V94H24z', RED, star(50, 80, 12, `fill="${GOLD}"`)),
  macarons: macaron(48, 79, mint) + macaron(55, 51, PINK) + macaron(46, 23, '#FFE27A'),
  jelly:
    shape(oval(50, 82, 45, 11), white) +
    body('M14 78L24 38Q30 26 39 32Q50 24 61 32Q70 26 76 38L86 78Q50 92 14 78z', '#FFAE4A') +
    gleam('M31 42L26 62') +
    smile(50, 60) +
    cherry(50, 22),
  'swiss-roll':
    body('M36 30L64 18C96 16 102 62 78 72L46 86z', COCOA) +
    shape(oval(38, 57, 31, 30), '#FFDF9A') +
    line('M38 57a4 4 0 0 1 8 0a10 10 0 0 1 -20 0a16 16 0 0 1 32 0a21 21 0 0 1 -30 19', '#F0607F', 5.5),
  'party-bag':
    shape('M26 42L22 18L42 28L52 12L62 28L80 20L74 42z', PINK) +
    body('M20 38H80L86 93H14z', TEAL, dots(white, 5, 26, 62, 38, 82, 62, 82, 74, 62, 14, 84, 86, 84)) +
    stick('M37 48Q37 68 50 68T63 48', GOLD, 3),
  rosette:
    both(shape('M34 54L20 88L34 85L42 96L52 62z', BLUE)) +
    body(scallops(50, 39, 31, 31, 14), BLUE) +
    shape(oval(50, 39, 21), cream) +
    line('M44 33L52 27V51M44 51H59', RED, 5.5),
  'star-glasses': turned(
    -14,
    stick('M12 46L21 24M88 46L79 24', PINK, 2.5) +
      both(star(29, 55, 25, outlined('#FF6FAE', 4.5)) + dot(29, 55, 9, DARK) + dot(26, 52, 3, white)),
  ),
  'candy-floss': turned(
    18,
    shape('M41 60H59L50 100z', cream) +
      body(scallops(50, 36, 32, 27, 8), '#FFC1DE', patch(oval(50, 72, 50, 28), '#B9E0FF')) +
      smile(50, 32),
  ),
  'gingerbread-man':
    stick('M18 48H82M50 50V60L32 84M50 60L68 84M50 26V56', WOOD, 16) +
    shape(oval(50, 24, 20, 18), WOOD) +
    smile(50, 22) +
    both(line('M22 42V54M30 75L40 83', white, 3.5)) +
    dot(50, 51, 4, RED) +
    dot(50, 62, 4, LEAF),
  'gumball-machine':
    block(40, 4, 20, 10, 4, RED) +
    body('M32 62H68L76 94H24z', RED) +
    shape(oval(50, 39, 31, 28), '#E4F4FF') +
    gum(34, 46, GOLD) +
    gum(50, 53, BLUE) +
    gum(66, 46, LEAF) +
    gum(50, 37, PINK) +
    gleam('M29 32Q32 22 42 19') +
    block(41, 74, 18, 13, 4, STEEL),
  sundae:
    at(66, 34, block(-4, -30, 9, 32, 2, DOUGH), 28) +
    ball(35, 42, 16, mint) +
    ball(65, 42, 16, COCOA) +
    ball(49, 30, 15, cream) +
    ball(48, 12, 7, RED) +
    body('M15 48H85Q82 72 56 76V84L68 93H32L44 84V76Q18 72 15 48z', lilac) +
    gleam('M27 56Q31 65 39 67'),
};
