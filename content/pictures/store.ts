/*
 * Draws a sweet shop in separate pieces, from the wall and awning to the counter, price tags and
 * jars, so that they can be laid out independently. Each piece is an SVG string layered from back
 * to front, often with a shape drawn first in a darker colour and a little lower to give it
 * thickness. The jars come from a table of wares: the name of a ware and the place of a filling in
 * its list form the key, such as store/coin-0, so reordering a list changes which picture a key
 * shows.
 */
import { box, colours, type Drawing, disc, emojiAt, outlined, type Pictures, slab, stroke } from '../drawing';
import { lettering } from '../lettering';
import { at, inside, light, oval, patch, rounded, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { type Filling, jar } from '../shop/jars';
import { aCoin, aDiamond, aMushroom, bonbon, type Piece } from '../shop/wares';
import { pictures as pay } from './hosts/pay';

const { ink, white, cream, edge, coral, coralEdge, sun, sunEdge, mint, mintEdge, lilac, lilacEdge, sky } = colours;
const [WOOD, DARK_WOOD] = ['#E9B57C', '#C98F5E'];
/**
 * Joins what draw returns for 0 up to count - 1, without a separator. A count of 0 gives an empty
 * string.
 */
const each = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** Striped paper between two posts. */
function wall(): Drawing {
  const [width, height] = [720, 1080];
  const stripes = each(12, (index) => patch(`M${34 + index * 57} 0h28V${height}h-28z`, '#FFE3DC'));
  const post = (x: number) => {
    // Starts 20 above the picture and ends 20 below it, so that the rounded ends and their outline
    // are cut off and the post seems to go on.
    const pole = rounded(x, -20, 20, height + 40, 4);
    // The 28 bands are 40 apart, which makes 1120 and covers the height of 1080. They slant and
    // have square sides, so the pole clips them, and its outline is drawn afterwards.
    const twist = each(28, (index) => patch(`M${x} ${index * 40}l20 -14v18l-20 14z`, coral));
    return patch(pole, white) + inside(pole, twist) + stroke(pole, ink, 5);
  };
  return { width, height, svg: box(10, 0, 700, height, 0, `fill="#FFF1E6"`) + stripes + post(3) + post(697) };
}

function awning(): Drawing {
  const [width, height, count] = [750, 150, 9];
  // Edges of the strips at the top and at the hem: 44 to 706 above, 6 to 744 below, so the cloth
  // widens towards the viewer. They are also asked for index + 1, the right edge of a strip, and
  // therefore have to work for count itself.
  const [top, low] = [(index: number) => 44 + index * (662 / count), (index: number) => 6 + index * (738 / count)];
  // Half an ellipse 82 wide, which is just one strip at the hem, 738 / 9. Another count needs
  // another width here.
  const flap = (index: number) => `M${low(index)} 92v10a41 32 0 0 0 82 0v-10z`;
  // With an odd count both outer strips come out coral.
  const paint = (index: number) => (index % 2 ? white : coral);
  const cloth = each(count, (index) =>
    shape(`M${top(index)} 4H${top(index + 1)}L${low(index + 1)} 92H${low(index)}z`, paint(index), 5),
  );
  // The same flaps again, 14 lower and faint, as a shadow on what is behind. The clip keeps it
  // from 24 to 726, so it does not stick out beside the awning.
  const shadow = inside(
    'M24 0H726V150H24z',
    at(
      0,
      14,
      each(count, (index) => patch(flap(index), ink, 0.14)),
    ),
  );
  // Painted after the cloth, in darker tones of the same order, so that each flap belongs to the
  // strip above it.
  const flaps = each(count, (index) => shape(flap(index), index % 2 ? '#F3E9F5' : coralEdge, 5));
  return { width, height, svg: shadow + cloth + flaps };
}

/**
 * The board is 372 wide from 44, so the two sweets at 44 and 416 sit on its ends and cover the
 * outline there.
 */
const sign: Drawing = {
  width: 460,
  height: 124,
  svg:
    box(44, 13, 372, 104, 50, outlined(mintEdge)) +
    box(44, 4, 372, 104, 50, outlined(mint)) +
    at(230, 52, lettering('咪波小铺', { size: 66, fill: white })) +
    bonbon(44, 66, sun, -38, 1.2) +
    bonbon(416, 66, lilac, 38, 1.2),
};

/**
 * The plank runs from -10 to 684 and so past both sides of the picture, which cuts off its end
 * outlines. The brackets start at 30 and are drawn first, so that the plank, down to 35, hides
 * their tops.
 */
const shelf: Drawing = {
  width: 674,
  height: 74,
  svg:
    box(0, 34, 674, 14, 0, `fill="${ink}" opacity=".12"`) +
    [224, 450].map((x) => shape(`M${x - 8} 30v30q8 14 16 0v-30z`, DARK_WOOD, 4)).join('') +
    box(-10, 3, 694, 32, 0, outlined(DARK_WOOD)) +
    box(-10, 3, 694, 12, 0, outlined(WOOD, 4)),
};

/** A paper tag on two strings. */
function priceTag(face: string, side: string): Drawing {
  // The lower copy, 7 further down, shows as the thickness of the tag. It reaches 83, and half the
  // outline still fits into the height of 86.
  const paper = (drop: number, fill: string) =>
    shape(`M22 ${14 + drop}H186L205 ${30 + drop}V${66 + drop}q0 10 -10 10H13q-10 0 -10 -10V${30 + drop}z`, fill, 4.5);
  const string = (x: number) => disc(x, 24, 4, `fill="${ink}"`) + stroke(`M${x} 24V2`, ink, 3.5);
  return { width: 208, height: 86, svg: paper(7, side) + paper(0, face) + string(26) + string(182) };
}

/**
 * Drawn around its foot, so that it can be set on the counter in one move. The keys form two rows
 * of four, the second 21 lower and 3 to the left. Index 7, the last one, is coral.
 */
const till =
  shape('M-22 -112h56v26h-56z', cream, 4) +
  at(6, -99, lettering('888', { size: 20, fill: sun })) +
  shape('M-40 -84H52L64 -26H-56z', lilac, 5) +
  each(8, (index) =>
    disc(
      -22 + (index % 4) * 19 - (index > 3 ? 3 : 0),
      index > 3 ? -44 : -65,
      6,
      outlined(index === 7 ? coral : white, 3),
    ),
  ) +
  box(-64, -28, 136, 30, 7, outlined(lilacEdge)) +
  disc(4, -13, 5, outlined(sun, 3));

/** The counter, with the shopkeeper behind it. */
function counter(): Drawing {
  const front = rounded(12, 170, 716, 96, 14);
  // The lines run to 270, past the front's lower edge at 266, and are cut by the clip. They stand
  // 45 apart, from 58 to 688.
  const boards = each(15, (index) => stroke(`M${58 + index * 45} 180V270`, mintEdge, 4));
  const cap =
    shape('M-58 -172L-44 -206H44L58 -172Q0 -158 -58 -172z', white) + stroke('M-50 -186Q0 -174 50 -186', coral, 8);
  // The cap is scaled by 200 / 290, about 0.69, where 200 is the size passed to portrait. Both
  // have to change together, and so does the cap's position.
  const keeper = portrait('#FFC4D6', { looks: 'happy', says: 'laugh' }, 200).svg + at(87, 196, cap, 0, 200 / 290);
  const dish = shape('M-52 -26H52Q44 0 14 0H-14Q-44 0 -52 -26z', sky, 4.5);
  // The sweets are joined before the dish, so that it hides their lower halves. In the same way
  // the counter's front and top are painted after the keeper and the till and cover their feet.
  const sweets = bonbon(-20, -32, coral, -20, 0.8) + bonbon(22, -32, sun, 24, 0.8) + bonbon(0, -48, mint, 4, 0.8);
  return {
    width: 740,
    height: 270,
    svg:
      at(506, 0, keeper) +
      at(420, 160, till) +
      at(120, 160, sweets + dish) +
      emojiAt('bellhop-bell', 236, 108, 58) +
      patch(front, mint) +
      inside(front, boards + patch('M0 170H740v26H0z', ink, 0.14)) +
      stroke(front, ink, 5) +
      box(3, 158, 734, 28, 12, outlined(WOOD)) +
      stroke('M24 168H260', white, 4),
  };
}

/**
 * The origin is the foot of the stick, and the turn goes around it. Three of them with nearly the
 * same foot and turns of -24, 24 and 0 therefore fan out of one pot, which is drawn after them.
 */
const lollipop = (x: number, y: number, fill: string, turn: number): string =>
  at(
    x,
    y,
    box(-4, -90, 8, 90, 4, outlined(white, 3.5)) +
      disc(0, -108, 28, outlined(fill, 4.5)) +
      stroke('M0 -108a5 5 0 0 1 9 2a10 10 0 0 1 -19 3a16 16 0 0 1 28 -12', white, 5),
    turn,
  );

/** What stands where a shelf has nothing for sale. */
const ornaments = [
  lollipop(100, 170, coral, -24) +
    lollipop(116, 170, sun, 24) +
    lollipop(108, 160, lilac, 0) +
    shape('M72 128H144L136 182Q135 191 126 191H90Q81 191 80 182z', mint, 5) +
    stroke('M82 150H134', white, 6),
  shape('M96 160H120L130 191H86z', lilac, 5) +
    box(38, 148, 140, 14, 7, outlined(lilac)) +
    emojiAt('cupcake', 42, 80, 72) +
    emojiAt('shortcake', 104, 82, 72),
  box(52, 140, 112, 51, 8, outlined(sky)) +
    patch('M100 142h16v47h-16z', white) +
    box(68, 98, 80, 42, 8, outlined(sun)) +
    patch('M101 100h14v38h-14z', coral) +
    bonbon(108, 82, coral, -8),
];

/**
 * The shadow lies at 190, level with the foot of the ornaments at about 191, so that they seem to
 * stand on the shelf.
 */
const ornament = (svg: string): Drawing => ({
  width: 216,
  height: 196,
  svg: patch(oval(108, 190, 56, 6), ink, 0.2) + svg,
});

/** What is in the jars of each ware, from the smallest pack to the largest. */
const fillings: Record<string, [lid: string, piece: Piece, Filling[]]> = {
  diamond: [
    sky,
    aDiamond,
    [
      { belly: 54, layers: [1], size: 58 },
      { belly: 58, layers: [2, 1], size: 52 },
      { belly: 66, layers: [3, 2, 1], size: 48 },
      { belly: 74, layers: [4, 3, 4], spilt: 1 },
      { belly: 80, layers: [4, 5, 4, 3], spilt: 2 },
      { belly: 86, layers: [5, 4, 5, 4, 3], spilt: 6 },
    ],
  ],
  coin: [
    sun,
    aCoin,
    [
      { belly: 58, layers: [2, 1], size: 56 },
      { belly: 72, layers: [3, 4, 3], size: 50, spilt: 1 },
      { belly: 86, layers: [5, 4, 5, 4, 3], size: 48, spilt: 6 },
    ],
  ],
  mushroom: [
    mint,
    aMushroom,
    [
      { belly: 56, layers: [1], size: 76 },
      { belly: 72, layers: [3, 2], size: 56 },
      { belly: 86, layers: [5, 4, 5, 4, 3], spilt: 6 },
    ],
  ],
};

const square = (size: number, svg: string): Drawing => ({ width: size, height: size, svg });

/** The sweet shop: its front, and the jars on its shelves. */
export const pictures: Pictures = {
  'store/wall': wall(),
  'store/awning': awning(),
  'store/sign': sign,
  'store/shelf': shelf,
  'store/counter': counter(),
  'store/plate': slab({ width: 80, height: 44, radius: 8, face: cream, line: 4 }),
  'store/tag': priceTag(coral, coralEdge),
  'store/tag-white': priceTag(white, edge),
  'store/tag-sun': priceTag(sun, sunEdge),
  ...Object.fromEntries(ornaments.map((svg, index) => [`store/ornament-${index}`, ornament(svg)])),
  ...Object.fromEntries(
    Object.entries(fillings).flatMap(([name, [lid, piece, jars]]) => [
      [`store/${name}`, square(68, piece(34, 34, 68))],
      ...jars.map((filling, index) => [`store/${name}-${index}`, jar(lid, { piece, ...filling })]),
    ]),
  ),
  'store/jar': jar(light(coral, 0.2), { belly: 70 }),
  /** The host's own diamonds, which must not be taken for ours. */
  'store/host-diamond': pay['pay/douyin-diamond']!,
  'shop/dialog-planet-coin-shop/image/coin-item-icon/ads-icon': square(
    104,
    stroke('M38 8L52 24L68 6', ink, 4) +
      box(8, 22, 84, 64, 14, outlined(lilac, 4.5)) +
      box(17, 31, 66, 46, 8, outlined(white, 3)) +
      shape('M42 42L62 54L42 66z', coral, 3) +
      aCoin(80, 80, 48, 12),
  ),
};
