/*
 * Builds a table of SVG strings whose keys are the names theme 213 lists in the sets, so the two
 * must agree. It is filled once at load, after the colours and small helpers it calls. Motifs that
 * repeat about the centre are drawn once near the top and then turned: in the paper cut, around
 * sets eight petals 45 degrees apart, and a further turn of 22.5 puts the dots halfway between
 * them. Pieces passed to both are drawn for the left half and mirrored. Within a sum the later
 * piece lies on top.
 */
import { colours } from '../../drawing';
import { at, oval, patch, scallops } from '../../mascot/pen';
import { around, BLUE, ball, block, body, DARK, dots, GOLD, JADE, line, PINK, RED, stick, WOOD } from '../parts';
import { both, dot, gleam, shape, smile, turned } from '../pen';

const { ink, white, cream, mint } = colours;
/**
 * Matched by position, like the shared colours. These belong to this table alone, and its ORANGE
 * is a little deeper than the one used for the birthday pictures, so the two can't be merged
 * without changing pictures.
 */
const [ORANGE, PLUM, BRONZE, CARAMEL] = ['#FF9326', '#A66BE0', '#4FB3A5', '#F2A63B'];

/**
 * The red square is drawn for a coin of radius 18 and scaled to fit others: it is 10 wide at 18
 * and about 7.8 at 14. The coins on the string have radius 17 but stand only 22 apart, so they
 * overlap; they are listed from the bottom up, which leaves the top coin uncovered.
 */
const cash = (x: number, y: number, radius: number): string =>
  ball(x, y, radius, GOLD) + at(x, y, shape('M-5 -5H5V5H-5z', RED), 0, radius / 18);
/**
 * Petals is a colour, and the five lobes come from scallops. The gold centre keeps its share of
 * the flower, about 6.2 for a radius of 16 and 4.6 for 12, and has no outline. The flower is drawn
 * straight at its place instead of being scaled, so small and large ones keep the same outline.
 */
const blossom = (x: number, y: number, radius: number, petals: string): string =>
  shape(scallops(x, y, radius, radius, 5), petals) + dot(x, y, radius / 2.6, GOLD);
/**
 * The point given lies on the cord, which runs from 8 above it to 2 below, where the skirt begins.
 * Paint the tassel before whatever it hangs from: on the string of cash it sits at y 82, so the
 * cord spans 74 to 84 and vanishes behind the lowest coin, which reaches down to 85.
 */
const tassel = (x: number, y: number): string => at(x, y, line('M0 -8V2') + shape('M-3 2H3L6 20H-6z', RED));

/** What brings luck in the new year. */
export const festival = {
  'lucky-bag':
    shape('M38 32L26 12Q38 4 44 12Q50 2 56 12Q62 4 74 12L62 32z', '#FF8A80') +
    body('M38 30C6 46 4 94 36 94H64C96 94 94 46 62 30z', RED) +
    stick('M35 31H65', GOLD, 4) +
    cash(50, 64, 18),
  koi:
    shape('M66 66Q86 56 96 72Q84 74 82 80Q76 86 80 96Q58 92 60 72z', ORANGE) +
    shape('M22 48Q4 56 8 70Q24 68 32 56zM50 18Q66 4 78 14Q70 24 60 30z', ORANGE) +
    body(
      'M12 14C44 0 82 30 72 76C40 76 4 52 12 14z',
      white,
      dot(22, 16, 13, RED) + dot(56, 42, 15, RED) + dot(58, 74, 10, ORANGE),
    ) +
    dots(ink, 3.6, 22, 36, 39, 20),
  'cloth-tiger':
    stick('M84 58Q96 48 88 34', GOLD, 5) +
    body('M30 48H78Q90 48 90 64V90H72V80H48V90H28z', GOLD, line('M68 48V62M80 50V64', RED, 5)) +
    shape('M10 32L10 10L30 20zM62 32L62 10L42 20z', RED) +
    body(oval(36, 44, 30, 27), GOLD) +
    line('M30 24H42M31 29H41M29 34H43M36 24V34', ink, 2.4) +
    dots(JADE, 8, 22, 44, 50, 44) +
    dots(ink, 4, 22, 44, 50, 44) +
    shape('M26 56H46Q36 70 26 56z', RED),
  'beckoning-cat':
    stick('M72 66Q88 56 86 30', white, 11) +
    body('M20 54H72Q84 94 64 94H28Q8 94 20 54z', white) +
    body('M16 8L33 17H57L74 8V30Q84 62 45 62T16 30z', white, dot(72, 14, 16, ORANGE)) +
    line('M27 37q5-7 10 0M53 37q5-7 10 0M39 46q3 5 6 0q3 5 6 0') +
    stick('M25 60Q45 68 65 60', RED, 3) +
    ball(45, 77, 11, GOLD),
  'paper-cut':
    shape(scallops(50, 50, 40, 40, 8), '#E8384F') +
    around(8, patch('M50 36Q41 25 50 13Q59 25 50 36z', cream)) +
    turned(22.5, around(8, dot(50, 14, 2.6, cream))) +
    line(oval(50, 50, 6), cream, 4),
  'string-of-cash': turned(
    28,
    stick(oval(50, 5, 4), RED, 2) + tassel(50, 82) + cash(50, 68, 17) + cash(50, 46, 17) + cash(50, 24, 17),
  ),
  'rabbit-lantern':
    at(36, 36, shape(oval(0, -16, 7, 16), PINK), 38) +
    at(26, 34, shape(oval(0, -15, 7, 15), PINK), 6) +
    ball(88, 52, 7, white) +
    body(oval(57, 58, 31, 23), '#FFF3C4', line('M54 36Q46 58 54 80M70 38Q66 58 70 78', ORANGE, 3.5)) +
    body(oval(26, 47, 20, 17), white) +
    dot(21, 45, 4, RED) +
    stick('M22 81H86', WOOD, 3) +
    ball(34, 86, 8, RED) +
    ball(74, 86, 8, RED),
  'plum-branch':
    stick('M10 90L38 66L46 34M38 66L74 62M46 44L78 20', '#7A4A32', 5) +
    blossom(31, 30, 16, PINK) +
    blossom(72, 68, 16, PINK) +
    blossom(76, 22, 12, '#FF6F9C') +
    ball(20, 64, 6, '#FF6F9C'),
  'sweets-tray':
    shape('M31 5H69L95 31V69L69 95H31L5 69V31z', '#8F2E4A') +
    [GOLD, mint, PINK, ORANGE]
      .map((colour, part) =>
        turned(part * 90, shape('M50 50L26 24Q50 5 74 24z', colour) + dots(white, 3.6, 42, 25, 58, 25)),
      )
      .join('') +
    ball(50, 50, 11, cream),
  'silk-jacket':
    both(body('M34 18L14 28L4 62L22 68L32 46z', BLUE, line('M2 58L24 65', white, 10))) +
    body('M34 16H66L74 40L78 90H22L26 40z', BLUE, line('M20 88H80', white, 12)) +
    line('M50 22V88') +
    line('M41 38H59M41 52H59M41 66H59', GOLD, 5) +
    both(shape('M34 8L50 14V27Q34 26 34 8z', GOLD)),
  'wealth-hat':
    both(stick('M28 56H14', GOLD, 3) + shape(scallops(12, 52, 6, 11, 5), GOLD) + ball(28, 20, 7, PINK)) +
    body('M34 44V28Q34 12 50 12T66 28V44z', GOLD) +
    body('M22 78Q18 36 50 36T78 78z', RED) +
    block(18, 70, 64, 16, 7, GOLD) +
    ball(50, 56, 9, JADE),
  'treasure-bowl':
    both(block(24, 80, 14, 14, 4, DARK)) +
    cash(26, 42, 14) +
    cash(74, 42, 14) +
    cash(50, 40, 15) +
    ball(50, 15, 8, '#FFE08A') +
    shape('M30 13Q50 24 70 13Q68 32 50 32T30 13z', GOLD) +
    body('M12 54H88Q92 88 50 88T12 54z', PLUM, dots(GOLD, 4, 32, 71, 50, 74, 68, 71)) +
    block(6, 48, 88, 11, 5, PLUM),
  'lucky-cloud':
    body('M22 70C0 68 2 38 24 40C24 14 62 10 68 36C90 32 96 60 76 68Q78 80 94 82Q66 94 54 72Q36 82 22 70z', '#8FE3C8') +
    line('M46 42a4 4 0 0 1 8 0a9 9 0 0 1 -18 0M22 54a5 5 0 1 1 6 7M76 50a5 5 0 1 0 -7 7', '#2E8F78', 4),
  'kumquat-tree':
    stick('M50 50V70', WOOD, 5) +
    body(scallops(50, 33, 35, 24, 9), JADE) +
    [26, 34, 44, 20, 52, 43, 66, 22, 76, 39]
      .map((x, index, all) => (index % 2 ? '' : at(x, all[index + 1]!, ball(0, 0, 9, ORANGE), 0, 0.75)))
      .join('') +
    body('M28 70H72L66 95H34z', RED, patch('M50 75L58 83L50 91L42 83z', GOLD)),
  'sugar-butterfly':
    stick('M50 60V92', cream, 3) +
    both(stick('M50 42C30 -6 -6 22 22 42C4 70 42 78 50 42M22 42H50M36 32L24 24', CARAMEL, 3.5) + line('M49 24L42 8')) +
    stick('M50 26V62', CARAMEL, 6),
  'new-year-bell':
    stick(oval(50, 14, 7), RED, 3) +
    body(
      'M50 18Q76 18 76 46Q76 70 88 86Q78 96 69 86Q60 96 50 86Q40 96 31 86Q22 96 12 86Q24 70 24 46Q24 18 50 18z',
      BRONZE,
      line('M14 72H86', GOLD, 6) + dots(GOLD, 3, 38, 33, 50, 31, 62, 33),
    ) +
    smile(50, 51) +
    gleam('M31 44V56'),
};
