/*
 * Builds a table of SVG strings under the names that theme 211 lists in the sets; a name has to be
 * the same in both. The table is worked out once at load from the colours and helpers above it,
 * and its sums are painted from back to front. A pattern handed to body may run past the outline,
 * since it is clipped there: the shuttle's dark nose is a plain rectangle cut to the hull. What
 * both mirrors goes from x to 100 - x, so an eye at 19 is repeated at 81, and the shadow of a
 * mirrored body falls to the other side.
 */
import { colours, outlined } from '../../drawing';
import { star } from '../../items/drawings';
import { at, oval, patch, scallops } from '../../mascot/pen';
import { around, BLUE, ball, block, body, DARK, dots, GOLD, line, PINK, RED, STEEL, stick } from '../parts';
import { both, dot, gleam, LEAF, shape, smile, turned } from '../pen';

const { ink, white, cream, coral, lilac, mint } = colours;
/**
 * Paired by position. GLASS has no transparency, so anything that should show through a dome or a
 * rim must be painted after it, not before.
 */
const [NIGHT, FIRE, GLASS] = ['#3E3A7A', '#FF9F3D', '#D5ECFF'];

/**
 * The outline is 3, thinner than the 4.5 of other shapes, so that small stars keep their points.
 * Where a star should have no outline, as in the jar, the table calls star itself with a bare
 * fill. In the constellation the stars follow the stick so that they cover its corners.
 */
const starAt = (x: number, y: number, radius: number, fill = GOLD): string => star(x, y, radius, outlined(fill, 3));
/**
 * The origin is the middle of the foot and the tip is 68 above it, so at leans and scales a
 * crystal from where it stands. The middle one, at y 82 with a scale of 1.12, is about 76 tall and
 * reaches y 6. It is painted after the two that lean away, and the mound comes last to bury all
 * three feet. The pale streak is partly transparent and lets the colour through.
 */
const crystal = (colour: string): string =>
  shape('M-13 0L-16 -48L0 -68L16 -48L13 0z', colour) + line('M-5 -10L-6 -44', '#ffffffb0', 4);

/** What a mibo takes to the moon, and what it finds there. */
export const space = {
  'space-mibo':
    stick('M50 20V12', LEAF, 2) +
    both(shape('M50 14Q40 0 28 6Q34 20 50 14z', LEAF) + block(5, 44, 14, 24, 6, coral)) +
    block(26, 80, 48, 14, 6, BLUE) +
    ball(50, 54, 36, white) +
    shape(oval(50, 55, 27, 24), PINK) +
    patch(oval(50, 58, 20, 16), cream) +
    smile(50, 55),
  'moon-rover':
    stick('M30 50V26', STEEL, 3) +
    shape('M12 24Q34 36 44 8z', white) +
    shape('M52 48Q52 26 68 26T84 48z', GLASS) +
    body('M8 46H92L86 70H14z', FIRE) +
    [20, 50, 80].map((x) => ball(x, 77, 13, DARK) + dot(x, 77, 4.5, white)).join(''),
  'moon-lander':
    both(stick('M30 62L14 88M6 89H22', STEEL, 3.5)) +
    shape('M42 68H58L63 82H37z', DARK) +
    body('M28 46V24L40 8H60L72 24V46z', white) +
    shape(oval(50, 28, 9), BLUE) +
    body('M20 46H80V62L72 70H28L20 62z', GOLD, line('M40 46V70M60 46V70', ink, 3)),
  'moon-flag':
    stick('M38 64V8', white, 3) +
    body('M42 9Q54 3 64 10T88 10V40Q76 47 64 40T42 39z', PINK, smile(65, 22)) +
    body('M6 92Q10 56 50 56T94 92z', '#FFE9A0', dots('#E3BE62', 7, 30, 78, 66, 72) + dot(52, 86, 4, '#E3BE62')),
  'moon-boot':
    body('M22 20H60V52Q90 54 90 78H18z', '#EEF2FF', line('M20 36H60M20 50H60', ink, 3) + dot(86, 76, 18, BLUE)) +
    block(16, 8, 50, 16, 7, BLUE) +
    shape('M14 76H94V92H80V87H68V92H42V87H30V92H14z', DARK),
  jetpack:
    block(36, 26, 28, 30, 4, STEEL) +
    both(
      shape('M18 68Q12 84 28 97Q44 84 38 68z', GOLD) +
        block(17, 60, 22, 10, 3, DARK) +
        body('M12 62V24Q12 5 28 5T44 24V62z', RED, line('M10 40H46', white, 8)),
    ),
  'ray-gun': turned(
    -15,
    body('M24 52H44L36 88H14z', '#8E6BDB') +
      shape('M20 28L12 10L44 24z', coral) +
      stick('M60 42H88', STEEL, 4) +
      block(66, 27, 8, 30, 4, GOLD) +
      ball(90, 42, 7, coral) +
      body(oval(34, 42, 29, 20), '#52D08A') +
      starAt(32, 42, 11, white),
  ),
  'black-hole': turned(
    20,
    around(5, shape('M50 24Q66 2 90 22Q70 20 70 42z', '#B06BF0')) +
      shape(oval(50, 50, 29), NIGHT) +
      line('M50 50a4 4 0 0 1 8 0a10 10 0 0 1 -20 0a15 15 0 0 1 30 0', PINK, 4),
  ),
  constellation:
    stick('M16 16L36 42L38 80L80 82L84 44L36 42', BLUE, 2.5) +
    starAt(17, 18, 15) +
    starAt(37, 44, 14, white) +
    starAt(38, 80, 15) +
    starAt(79, 81, 14, white) +
    starAt(83, 44, 15),
  observatory:
    at(54, 42, block(-9, -46, 18, 46, 3, GOLD) + block(-12, -48, 24, 10, 4, coral), 42) +
    body('M12 60Q12 22 47 22T82 60z', '#6F8CF5', line('M56 22Q68 38 66 60', NIGHT, 9)) +
    block(14, 60, 66, 32, 3, cream) +
    block(8, 55, 78, 9, 4, white) +
    shape('M38 92V80a9 9 0 0 1 18 0V92z', coral),
  'star-jar':
    block(36, 5, 28, 18, 4, '#C98B54') +
    body('M34 22H66V30Q84 36 84 54V80Q84 94 70 94H30Q16 94 16 80V54Q16 36 34 30z', NIGHT) +
    block(29, 18, 42, 9, 4, GLASS) +
    star(44, 68, 19, `fill="${GOLD}"`) +
    star(66, 49, 10, `fill="${PINK}"`) +
    dots(white, 2.5, 70, 78, 46, 40) +
    gleam('M25 56Q25 44 32 41'),
  'space-shuttle':
    both(shape('M39 82Q38 92 44 98Q50 92 49 82z', FIRE) + body('M40 32Q32 56 8 70V82H40z', mint)) +
    body('M50 3Q65 14 65 40V84H35V40Q35 14 50 3z', white, patch('M30 0H70V17H30z', DARK)) +
    line('M43 29Q50 24 57 29', BLUE, 6) +
    line('M50 58V82', ink, 5),
  'moon-crystals':
    at(40, 86, crystal(PINK), -30, 0.82) +
    at(60, 86, crystal('#7FE0E8'), 32, 0.82) +
    at(50, 82, crystal('#B48CFF'), 0, 1.12) +
    body('M20 94Q22 76 40 78Q52 70 62 78Q78 76 80 94z', STEEL),
  'three-eyes':
    both(stick('M38 50L20 26', '#A5E04A', 5)) +
    stick('M50 46V18', '#A5E04A', 5) +
    body('M12 90Q10 40 50 40T88 90Q78 98 69 88Q60 98 50 88Q40 98 31 88Q22 98 12 90z', '#A5E04A') +
    both(shape(oval(19, 25, 12), white) + dot(21, 26, 5, ink)) +
    shape(oval(50, 16, 12), white) +
    dot(50, 18, 5, ink) +
    shape('M34 60H66Q64 78 50 78T34 60z', '#F06A72') +
    patch('M45 62H55V69H45z', white),
  'space-supper': turned(
    35,
    shape(scallops(50, 6, 9, 6, 5), PINK) +
      block(41, 12, 18, 14, 3, white) +
      body('M32 32Q32 24 42 24H58Q68 24 68 32L73 84H27z', '#FF7FA8', patch('M20 44H80V74H20z', cream)) +
      starAt(50, 60, 12, BLUE) +
      block(26, 81, 48, 9, 3, STEEL),
  ),
  'space-wheel':
    turned(45, around(4, stick('M50 50V18', STEEL, 3))) +
    stick(oval(50, 50, 33), lilac, 9) +
    around(4, block(37, 6, 26, 20, 7, white) + dots(BLUE, 3, 45, 16, 55, 16)) +
    ball(50, 50, 11, coral),
};
