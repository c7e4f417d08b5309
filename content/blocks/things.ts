/*
 * Holds hand-drawn things as strings of SVG markup in a box of 100, and the coloured grounds laid
 * under a thing that comes again. Small builders make the forms that several things share, and the
 * table joins their markup once, on import. Order within a string is depth: later parts lie over
 * earlier ones. The theme builder looks a name up here first, then among the dragon things, and
 * takes any other name for an emoji, so a misspelt key isn't caught by the type. It remembers
 * grounds by their index and asks `differ` whether a new one is far enough from those already
 * used.
 */
import { colours, outlined } from '../drawing';
import { star } from '../items/drawings';
import { at, oval, patch, scallops, shade } from '../mascot/pen';
import {
  around,
  BLUE,
  ball,
  block,
  body,
  DARK,
  DOUGH,
  dots,
  GOLD,
  JADE,
  line,
  PINK,
  RED,
  STEEL,
  stick,
  WOOD,
} from './parts';
import { both, dot, gleam, LEAF, shape, smile, turned } from './pen';
import { birthday } from './prizes/birthday';
import { festival } from './prizes/festival';
import { space } from './prizes/space';

/**
 * These must stand above `things`, whose strings are joined while the module loads: a `const` that
 * is read before its line has run throws. The builders in between read them only when called, so
 * their own order matters less. Strong colours such as RED and GOLD come from `./parts` and LEAF
 * from `./pen`, not from this palette.
 */
const { ink, white, cream, sun, coral, lilac, mint } = colours;

/**
 * Three wisps at fixed places, used over both the pots and the steamer. Each curve is relative to
 * its start and climbs 14: the first goes from y 22 to y 8, the middle one from 20 to 6. Whatever
 * steams must therefore begin below 22, as the pot's broth does at 33 and the steamer's lid at 28.
 */
const steam = line('M36 22q-6-7 0-14M51 20q-6-7 0-14M66 22q-6-7 0-14', STEEL, 4.5);
/**
 * The content comes first, so that the bowl's front hides its lower part. The rim is at y 52, and
 * content has to reach it or it would float: the middle ball of `tangyuan` has its centre at 36
 * and a radius of 18, so it ends at 54, just behind the rim. Content is drawn in the coordinates
 * of the whole box, not of the bowl.
 */
const bowl = (colour: string, content: string): string =>
  content + body('M8 52H92Q90 80 66 86V92H34V86Q10 80 8 52z', colour, line('M8 64H92', white, 4));
/**
 * The order hides the joints. The straw ends at y 40, behind a cup that begins at 32, and the
 * white rim from 26 to 35 is drawn last, across straw, `top` and cup. So the slice of
 * `berry-soda`, a circle around (26, 24) with radius 14, seems stuck onto the rim. `inside` goes
 * to `body` as a detail of the cup, while `top` lies behind the cup; both use the coordinates of
 * the whole box.
 */
const cup = (drink: string, inside = '', top = ''): string =>
  stick('M54 40L62 8', coral, 5) + top + body('M24 32H76L70 92H30z', drink, inside) + block(20, 26, 60, 9, 4, white);
/**
 * The handles come first, since their ends at x 16 and 18 must vanish under the pot's side. The
 * oval of the broth is drawn twice: first filled with red, then with no fill, to restore the
 * outline that `broth` has painted over. `broth` has to keep to that oval, which spans x 12 to 88
 * and y 33 to 63. The cream half of `split-pot` touches it at exactly 33, 63 and 88.
 */
const pot = (broth: string): string =>
  both(stick('M16 54H7V66H18', GOLD, 4)) +
  body('M12 48H88Q88 86 62 88H38Q12 86 12 48z', '#E8964A') +
  shape(oval(50, 48, 38, 15), RED) +
  broth +
  shape(oval(50, 48, 38, 15), 'none') +
  steam;
/**
 * `tip` is put before the strings, so they stay visible across it. The strings don't cross: the
 * long one runs from (24, 46) to (70, 88) and is at about y 70 when x is 50, which is just where
 * the short one ends. The white tip of `sweet-zongzi` reaches down to 52 at the sides and 70 in
 * the middle, and leaves the leaf's colour below. Callers add faces and bands after the parcel, on
 * top of all this.
 */
const parcel = (leaf: string, tip = ''): string =>
  body('M50 8Q58 8 91 74Q95 88 78 88H22Q5 88 9 74Q42 8 50 8z', leaf, tip + line('M24 46L70 88M76 46L50 70', ink, 3));
/**
 * Pieces are placed on an upright stick at x 50, and the whole is turned at once, so callers
 * needn't reckon with the slant. They cover the stick because they follow it. Where pieces
 * overlap, their order shows: the haws are 18 apart with a radius of 12, so each lies 6 over the
 * one before, from the bottom up. The lowest pieces here end at y 83 at most, which leaves the
 * stick bare as a handle down to 97.
 */
const skewer = (pieces: string): string => turned(30, stick('M50 4V97', WOOD, 3) + pieces);
/**
 * Only the left eye is written out, left of the middle line at 50, and `both` supplies its
 * partner. The pupil follows the painted patch, or the patch would cover it. `paint` colours the
 * patches and the mouth straight on top of `colour`, so the two must contrast.
 */
const mask = (colour: string, paint: string): string =>
  body('M50 6Q86 6 86 44Q86 94 50 94Q14 94 14 44Q14 6 50 6z', colour) +
  both(shape('M46 50Q20 56 22 26Q42 30 46 50z', paint) + dot(35, 42, 4, ink)) +
  shape('M34 68Q50 62 66 68Q50 90 34 68z', paint) +
  dot(50, 22, 6, GOLD);
/**
 * One colour sets the whole cake, for the petals' lines are derived from it. `shade` is the one
 * from the mascot's pen, which takes a colour and a factor, not the function of that name that the
 * themes use for their mask. The petal spans y 25 to 47, so the four of them stop just short of
 * the centre at 50. Twelve scallops make three to each quarter turn, so every petal faces the same
 * piece of the edge.
 */
const cake = (colour: string): string =>
  body(scallops(50, 50, 38, 38, 12), colour) + around(4, line(oval(50, 36, 8, 11), shade(colour, 0.5), 4));

/** What themes need and the emoji set lacks, in a box of 100. */
export const things: Record<string, string> = {
  // The prizes of the sign-ins, which no other theme has.
  ...space,
  ...birthday,
  ...festival,
  // Things of scholars and warriors.
  'ink-brush': turned(
    35,
    block(44, 0, 12, 60, 4, JADE) +
      body('M41 58H59Q68 80 50 102Q32 80 41 58z', white, patch('M30 80H70V104H30z', DARK)),
  ),
  inkstone:
    block(18, 8, 64, 84, 18, '#8C87A3') +
    shape(oval(50, 60, 22, 22), ink) +
    block(30, 17, 40, 12, 6, DARK) +
    gleam('M38 54q3-7 10-8'),
  'name-seal':
    ball(50, 22, 15, mint) + block(28, 32, 44, 44, 6, mint) + block(28, 72, 44, 18, 4, RED) + gleam('M37 42V62'),
  'scholars-hat':
    both(shape(oval(16, 62, 13, 9), RED)) +
    body('M34 50V30Q34 14 50 14T66 30V50z', DARK) +
    body('M26 82V58Q26 40 50 40T74 58V82z', DARK) +
    ball(50, 64, 8, GOLD),
  'bamboo-book':
    [10, 26, 42, 58, 74].map((x) => block(x, 14, 16, 72, 5, '#E4CF7A') + line(`M${x + 8} 38v6m0 8v8`)).join('') +
    line('M8 27H92M8 73H92', RED, 4),
  spear: turned(
    40,
    stick('M50 40V104', WOOD) +
      shape('M50 30Q74 44 66 62L50 54L34 62Q26 44 50 30z', RED) +
      body('M50 -6L63 22L50 36L37 22z', STEEL),
  ),
  'opera-mask': mask(RED, white),
  'opera-flags': [-32, 32, 0]
    .map((turn, index) =>
      at(46, 92, stick('M0 0V-82', WOOD, 3) + shape('M2 -80L34 -58L2 -42z', [BLUE, GOLD, RED][index]!), turn),
    )
    .join(''),
  gong:
    line('M36 24L50 6L64 24', RED, 5) +
    ball(50, 56, 37, GOLD) +
    shape(oval(50, 56, 14), '#FFE08A') +
    gleam('M26 48q4-14 18-19'),
  ingot: ball(50, 42, 22, '#FFE08A') + body('M5 36Q50 66 95 36Q90 84 50 84T5 36z', GOLD) + gleam('M24 58q6 10 16 13'),
  'lucky-knot':
    stick('M50 4V76', RED, 3) +
    block(42, 74, 16, 22, 4, GOLD) +
    both(stick(oval(20, 42, 8), RED, 3)) +
    body('M50 12L80 42L50 72L20 42z', RED, line('M40 22L70 52M30 32L60 62M60 22L30 52M70 32L40 62', ink, 3)),
  'blue-vase': body(
    'M36 8H64Q56 24 62 32Q96 56 68 92H32Q4 56 38 32Q44 24 36 8z',
    white,
    line('M14 60q9-14 18 0t18 0t18 0t18 0M20 82H80M38 24H62', '#3F6FD8', 6),
  ),
  'go-stones':
    block(8, 8, 84, 84, 8, '#E9C27E') +
    line('M32 8V92M68 8V92M8 32H92M8 68H92', ink, 2.5) +
    ball(32, 32, 14, DARK) +
    ball(68, 68, 14, DARK) +
    ball(68, 32, 14, white),
  // Things of the dragon boats.
  'green-zongzi': parcel(JADE) + line('M14 68H86', GOLD, 5),
  'sweet-zongzi': parcel('#B8DE7A', patch('M0 0H100V52L50 70L0 52z', white)) + dot(50, 28, 7, RED) + smile(50, 46),
  'salted-egg':
    body('M50 6Q86 20 86 60Q86 94 50 94T14 60Q14 20 50 6z', '#B5E3DC') +
    shape(oval(50, 58, 26, 28), white) +
    ball(50, 60, 16, '#FF9326'),
  'dragon-boat':
    stick('M40 50L30 88M60 50L50 88', WOOD, 3) +
    body('M4 44Q16 62 36 60H64Q72 56 68 30Q70 18 96 28V40H84Q90 82 50 80Q10 82 4 44z', RED) +
    dot(80, 30, 3, ink) +
    stick('M72 22L64 12', GOLD, 3),
  sachet:
    stick('M50 80V96', RED, 4) +
    shape('M40 32L30 10H70L60 32z', PINK) +
    body('M40 30H60Q96 52 78 78Q50 92 22 78Q4 52 40 30z', '#B983E8') +
    line('M36 31H64', GOLD, 7) +
    star(50, 60, 14, outlined(GOLD, 3)),
  gourd:
    ball(50, 66, 28, '#F2A93B') +
    ball(50, 30, 18, '#F2A93B') +
    block(44, 4, 12, 11, 3, WOOD) +
    stick('M36 44H64L76 58', RED, 3),
  steamer:
    steam +
    block(10, 62, 80, 26, 8, '#E4BE7A') +
    block(10, 42, 80, 22, 8, '#F1D598') +
    shape('M12 42Q50 14 88 42z', '#E4BE7A') +
    line('M30 70v10M50 70v10M70 70v10'),
  // Things on the table.
  'split-pot': pot(patch('M50 33Q36 42 50 48T50 63Q88 62 88 48T50 33z', cream)),
  'beef-rolls':
    shape(oval(50, 72, 45, 18), white) +
    [
      [32, 60],
      [68, 60],
      [50, 34],
    ]
      .map(([x, y]) => ball(x!, y!, 19, '#F27A7A') + line(`M${x} ${y}q7 -2 3 -7t-12 4t10 13`, white, 4))
      .join(''),
  'lotus-root':
    body(scallops(50, 50, 39, 39, 7), '#F7DCCB') +
    around(7, shape(oval(50, 27, 5.5, 9), '#C99C8C')) +
    dot(50, 50, 5, ink),
  tofu:
    shape('M12 34L50 16L88 34L50 52z', white) +
    shape('M12 34L50 52V90L12 70z', '#FFF3D0') +
    shape('M88 34L50 52V90L88 70z', '#EAD8AC') +
    dots(LEAF, 4, 44, 32, 56, 36, 52, 26),
  enoki:
    [-26, 26, -13, 13, 0]
      .map((turn) => at(50, 92, stick('M0 0V-68', DOUGH, 6) + shape(oval(0, -74, 9, 7), GOLD), turn))
      .join('') + block(36, 70, 28, 9, 3, JADE),
  'fish-balls': skewer(ball(50, 68, 15, white) + ball(50, 42, 15, '#FFB36B') + ball(50, 16, 15, white)),
  'dipping-sauce':
    shape(oval(50, 58, 44, 28), BLUE) +
    shape(oval(50, 52, 36, 19), '#9A5B34') +
    dots(LEAF, 4, 38, 48, 60, 57, 54, 45) +
    dots(RED, 4, 46, 57, 68, 49),
  tangyuan: bowl(BLUE, ball(30, 44, 15, PINK) + ball(70, 44, 15, mint) + ball(50, 36, 18, white) + smile(50, 34)),
  'candied-haws': skewer([68, 50, 32, 14].map((y) => ball(50, y, 12, RED) + dot(46, y - 4, 3, white)).join('')),
  'fortune-sign':
    body('M50 4L96 50L50 96L4 50z', RED) +
    line('M50 16L84 50L50 84L16 50z', GOLD, 3) +
    around(4, dot(50, 39, 8, GOLD)) +
    dot(50, 50, 5, RED),
  couplets: both(block(14, 8, 28, 84, 4, RED) + dots(GOLD, 6, 28, 24, 28, 42, 28, 60, 28, 78)),
  'dancing-lion':
    body(scallops(50, 50, 39, 37, 11), GOLD) +
    both(ball(33, 42, 13, white) + dot(35, 43, 5, ink)) +
    shape('M28 64H72Q68 84 50 84T28 64z', RED) +
    ball(50, 56, 7, JADE) +
    ball(50, 20, 7, RED),
  'spring-rolls':
    [66, 42].map((y) => turned(-18, block(10, y - 6, 80, 24, 12, '#F0B14E') + line(`M38 ${y - 5}l10 22`))).join('') +
    turned(-18, block(18, 14, 64, 22, 11, '#F7C96F')),
  'snow-cake': cake('#FFC9DC'),
  'yolk-cake':
    body('M8 76V48Q8 26 50 26T92 48V76z', '#D98F3F') +
    shape('M18 68V50Q18 36 50 36T82 50V68z', '#8A5236') +
    ball(50, 52, 13, '#FFAA2B'),
  osmanthus:
    stick('M12 90Q40 70 70 24', WOOD, 3) +
    body('M36 72Q60 92 90 72Q64 54 36 72z', JADE) +
    [
      [28, 46],
      [52, 22],
      [76, 36],
      [52, 50],
    ]
      .map(([x, y]) => shape(scallops(x!, y!, 10, 10, 4), GOLD) + dot(x!, y!, 3, '#F08A24'))
      .join(''),
  pomelo:
    body('M50 12Q64 12 70 34Q98 60 80 84Q50 102 20 84Q2 60 30 34Q36 12 50 12z', '#D5E561') +
    shape('M50 14Q62 0 80 8Q68 24 50 14z', JADE) +
    smile(50, 60),
  'sky-lantern':
    body('M18 26Q18 6 50 6T82 26L68 82H32z', '#FFA24D') +
    shape(oval(50, 82, 18, 7), RED) +
    shape('M50 48Q66 68 50 76Q34 68 50 48z', '#FFF0A0'),
  'taro-milk': cup('#C9A4EE', dots(DARK, 5, 40, 82, 52, 84, 62, 78, 46, 72)),
  'matcha-latte': cup('#8CCB6B', patch('M0 30H100V54Q70 64 50 54T0 56z', white)),
  'berry-soda': cup('#FF7C9C', dots(white, 3.5, 40, 52, 58, 62, 44, 76), shape(oval(26, 24, 14), '#FFE45C')),
  'soda-can': block(26, 12, 48, 78, 10, BLUE) + block(30, 7, 40, 9, 4, STEEL) + star(50, 52, 17, outlined(white, 3)),
  thermos:
    stick('M68 38H84V68H68', DARK, 4) +
    block(26, 24, 44, 70, 10, coral) +
    block(32, 6, 32, 20, 6, STEEL) +
    shape(scallops(48, 60, 10, 10, 5), white),
  'sugar-cubes':
    block(10, 52, 38, 36, 7, white) +
    block(52, 52, 38, 36, 7, '#D8A066') +
    turned(8, block(29, 15, 38, 36, 7, white) + smile(48, 31)),
  'steamed-bun':
    body('M8 70Q8 30 44 22L50 14L56 22Q92 30 92 70Q92 88 50 88T8 70z', DOUGH) +
    line('M46 26L34 42M54 26L66 42M50 28V42') +
    smile(50, 62),
  'rolling-pin': turned(
    -35,
    stick('M0 50H100', '#9A5B34', 8) + block(18, 34, 64, 32, 8, '#E8BC82') + gleam('M28 43H56'),
  ),
  whisk: turned(
    35,
    block(43, 58, 14, 42, 7, coral) + stick('M46 58Q14 8 50 2Q86 8 54 58M50 58Q34 14 50 2Q66 14 50 58', STEEL, 2),
  ),
  'flour-sack':
    body('M24 26L18 10H82L76 26Q98 70 84 92H16Q2 70 24 26z', '#EBD7AE') +
    line('M24 27H76', RED, 5) +
    line('M50 82V46M50 58L40 50M50 58L60 50M50 72L38 62M50 72L62 62', '#C98B2B', 5),
  'lamb-skewer': skewer(
    [58, 34, 10].map((y, index) => block(35, y, 30, 21, 7, index === 1 ? LEAF : '#A85B35')).join(''),
  ),
  grill:
    stick('M34 70L24 94M66 70L76 94', STEEL, 3) +
    shape('M28 44Q22 24 38 16Q40 28 48 26Q46 12 58 4Q58 20 70 24Q78 34 72 44z', '#FF9326') +
    body('M10 44H90Q86 78 50 78T10 44z', DARK),
  // Things of house and town.
  dumbbell: turned(
    -25,
    stick('M10 50H90', STEEL, 7) + both(block(8, 34, 12, 32, 5, BLUE) + block(19, 24, 16, 52, 6, BLUE)),
  ),
  kettlebell: stick('M32 44Q20 12 50 12T68 44', DARK, 7) + ball(50, 62, 31, '#A07BE0') + gleam('M32 56q3-10 12-13'),
  'yoga-mat': shape('M30 58H94L86 82H30z', PINK) + ball(32, 56, 26, PINK) + line('M32 56q9-2 5-10t-17 6t16 19'),
  'skipping-rope': stick('M24 60Q-2 8 50 10T76 60', JADE, 3) + both(block(18, 58, 15, 36, 7, GOLD)),
  'hair-dryer': turned(
    12,
    block(50, 48, 20, 44, 8, DARK) + body('M10 24L60 12Q90 12 90 36T60 60L10 48z', PINK) + ball(66, 36, 11, white),
  ),
  comb: turned(
    -25,
    [16, 30, 44, 58, 72, 86].map((x) => stick(`M${x} 44V70`, mint, 4)).join('') + block(9, 28, 84, 20, 10, mint),
  ),
  perfume:
    block(40, 10, 20, 22, 5, GOLD) +
    body('M30 30H70L88 54L70 92H30L12 54z', '#C9A4EE') +
    block(34, 50, 32, 22, 5, white),
  'washing-machine':
    block(14, 8, 72, 84, 10, white) +
    ball(50, 58, 24, BLUE) +
    line('M14 26H86') +
    dots(coral, 4, 26, 17, 38, 17) +
    line('M32 60q9-9 18 0t18 0', white, 4),
  'spray-bottle':
    body('M38 34H58Q76 56 74 92H26Q22 56 38 34z', mint) +
    shape('M26 12H66V34H38V26H26z', coral) +
    dots(BLUE, 3.5, 14, 10, 10, 20, 15, 29),
  towel: stick('M8 18H92', STEEL, 4) + body('M22 12H78V88H22z', sun, line('M22 66H78M22 76H78', coral, 5)),
  'rubber-duck':
    shape('M24 34L4 40L24 48z', '#FF8A3D') +
    body('M30 52Q60 62 94 46Q98 88 54 88T30 52z', '#FFDD3C') +
    ball(40, 34, 22, '#FFDD3C') +
    dot(34, 30, 4, ink) +
    line('M48 68q14 12 28 -2'),
  'piggy-bank':
    ball(50, 16, 11, GOLD) +
    both(block(26, 72, 14, 20, 5, PINK)) +
    shape('M22 44L22 22L42 32z', PINK) +
    body(oval(52, 56, 38, 28), PINK) +
    block(4, 48, 16, 20, 6, '#F27AA8') +
    dot(30, 50, 3.5, ink) +
    line('M44 36H62', ink, 5),
  ammonite:
    ball(50, 50, 42, '#D9B98C') +
    line('M50 52q10-2 6-11t-20 2t6 29t36-22T54 9') +
    line('M14 40l14 4M24 78l10-10M58 90l-2-14M88 66l-12-6', ink, 3),
  'spotted-egg':
    body('M50 6Q86 20 86 60Q86 94 50 94T14 60Q14 20 50 6z', '#DDF2C4', dots(JADE, 9, 36, 36, 68, 56, 36, 76)) +
    line('M50 8l6 12l-6 8l10 8'),
  'building-bricks': [
    [8, 60, RED],
    [50, 60, BLUE],
    [29, 24, GOLD],
  ]
    .map(
      ([x, y, colour]) =>
        block(+x! + 6, +y! - 9, 11, 12, 3, `${colour}`) +
        block(+x! + 25, +y! - 9, 11, 12, 3, `${colour}`) +
        block(+x!, +y!, 42, 30, 4, `${colour}`),
    )
    .join(''),
  'spinning-top':
    block(44, 6, 12, 26, 5, WOOD) +
    body('M50 24Q92 30 92 48Q70 72 50 94Q30 72 8 48Q8 30 50 24z', BLUE, line('M4 46Q50 64 96 46', GOLD, 10)),
  pinwheel:
    stick('M50 44V97', WOOD, 3) +
    at(
      0,
      -8,
      [RED, GOLD, JADE, BLUE]
        .map((colour, index) => turned(index * 90 + 15, shape('M50 50V12Q78 22 68 44z', colour)))
        .join('') + ball(50, 50, 6, white),
    ),
  'rattle-drum':
    stick('M50 60V96', WOOD, 6) +
    both(line('M24 38L10 54') + ball(10, 58, 6, GOLD)) +
    ball(50, 36, 29, RED) +
    shape(oval(50, 36, 19), cream) +
    smile(50, 34),
  dragonfly:
    both(shape('M48 36Q2 8 6 34Q20 48 48 40z', '#CDEBFF') + shape('M48 44Q6 50 14 68Q34 66 48 48z', '#CDEBFF')) +
    stick('M50 30V92', RED, 6) +
    ball(50, 22, 11, RED),
  'lily-pad':
    body('M50 52L76 20A44 34 0 1 1 46 16z', JADE) +
    line('M50 52L22 42M50 52L34 76M50 52L72 74M50 52L84 48', '#2C7F59') +
    ball(30, 56, 6, '#CDEBFF'),
  reeds: [-18, 18, 0]
    .map((turn) => at(50, 94, stick('M0 0V-86', LEAF, 2) + block(-7, -76, 14, 32, 7, '#9A5B34'), turn))
    .join(''),
  cauldron:
    dots(LEAF, 8, 36, 18, 62, 12) +
    both(block(24, 78, 12, 14, 4, DARK)) +
    body('M20 40H80Q104 88 50 88T20 40z', DARK) +
    block(14, 30, 72, 13, 6, '#9BE36B'),
  'witchs-hat':
    shape(oval(50, 76, 45, 14), '#7B5BC4') +
    body('M26 74Q36 20 58 8L82 22L64 26L74 74Q50 86 26 74z', '#8E6BDB', line('M24 66Q50 78 76 66', '#FF9326', 9)),
  fingerprint:
    block(12, 8, 76, 84, 12, cream) +
    line('M50 50V74M40 72V48a10 10 0 0 1 20 0V76M30 66V48a20 20 0 0 1 40 0V68M32 24Q50 12 68 24', RED, 4.5),
  mortar: turned(30, block(46, 2, 16, 60, 8, '#E8BC82')) + bowl(lilac, shape('M18 52Q20 30 38 34Q44 44 42 52z', LEAF)),
};

/**
 * Four shapes and five colours have no common divisor, so stepping through both lists at once
 * meets all 20 pairs before any comes back: ground 4 has the first shape with the fifth colour,
 * ground 5 the second shape with the first colour. With six colours, 24 grounds would hold only 12
 * different pairs. Each shape must be plain path data centred on (50, 50), because a thing is
 * shrunk to .74 and moved by 13, which puts it between 13 and 87. Four shapes also mean that a
 * thing can get four grounds at most, after its first time without one.
 */
const plates = [
  oval(50, 50, 47),
  'M22 5H78Q95 5 95 22V78Q95 95 78 95H22Q5 95 5 78V22Q5 5 22 5z',
  scallops(50, 50, 42, 42, 10),
  'M50 2L93 26V74L50 98L7 74V26z',
];
/**
 * Colours are compared by their place in this list, not by their value, so two that look alike
 * would still pass as different. Grounds 2 and 7 are 5 apart and share a colour, 2 and 6 are 4
 * apart and share a shape, and 2 and 5 differ in both. The order of the two numbers doesn't
 * matter, as a negative multiple leaves -0, which equals 0. Reordering either list changes how
 * things that come again look in the themes.
 */
const glazes = ['#8FD0FF', '#FFDF6B', '#8FE3B0', '#FFA9CF', '#BFA6FF'];

/** Plates for things to lie on. Neighbours in this list differ in shape and in colour, and no two are the same. */
export const grounds = Array.from(
  { length: plates.length * glazes.length },
  (_, index) => `<path d="${plates[index % plates.length]}" ${outlined(glazes[index % glazes.length]!, 4)}/>`,
);

/** Whether two grounds have neither shape nor colour in common. */
export const differ = (one: number, other: number): boolean =>
  (one - other) % plates.length !== 0 && (one - other) % glazes.length !== 0;
