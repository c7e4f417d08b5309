/*
 * Draws the wrapped presents, the open chest and the labels and plates that go with them, as SVG
 * strings under the `presents/` keys. One function paints the big presents, and what differs
 * between them comes in as a wrapping: colours, pattern, contents and companion. Patterns and
 * companions are made beforehand in that picture's own coordinates, so moving the box means moving
 * them as well. Painting runs from back to front, and all of it happens once, when the module
 * loads.
 */
import {
  box,
  colours,
  type Drawing,
  disc,
  emoji,
  emojiAt,
  outlined,
  type Pictures,
  piped,
  slab,
  stroke,
} from '../../drawing';
import { star } from '../../items/drawings';
import { presentBox } from '../../mascot/body';
import { at, inside, light, mirrored, oval, patch, rounded, scallops, shade, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { aCoin, aDiamond, bonbon, glint, type Piece } from '../../shop/wares';

const { ink, white, cream, edge, coral, sun, sunEdge, mint, lilac, lilacEdge, night, nightEdge, alarm } = colours;

/**
 * Fills row by row and counts from 0: with 8 columns, index 9 is column 1 of row 1. Without
 * columns or rows nothing is drawn.
 */
const grid = (columns: number, rows: number, draw: (column: number, row: number) => string): string =>
  Array.from({ length: columns * rows }, (_, index) => draw(index % columns, Math.floor(index / columns))).join('');

/**
 * The patterns are larger than the box front and are cut to it by `present`. Odd rows of dots and
 * stars move right by half a pitch, so the dot in column 1 of row 1 sits at 130 + 66 + 33 = 229.
 */
const papers = {
  dots: grid(8, 5, (column, row) => disc(130 + column * 66 + (row % 2) * 33, 520 + row * 58, 13, `fill="${white}"`)),
  stripes: grid(12, 1, (column) => patch(`M${column * 76 - 120} 800l300 -340h34l-300 340z`, white)),
  stars: grid(7, 4, (column, row) => star(150 + column * 78 + (row % 2) * 39, 530 + row * 70, 16, `fill="${white}"`)),
};

function bow(colour: string): string {
  const loop =
    shape('M0 0C-30 -70 -112 -78 -104 -26C-100 6 -40 8 0 0z', colour) +
    stroke('M-22 -10Q-50 -34 -74 -30', shade(colour, 0.3), 5);
  // The knot comes last to cover the point at 0, 0 where the two loops meet.
  return loop + mirrored(loop) + shape(rounded(-21, -27, 42, 36, 13), light(colour, 0.2));
}

interface Wrapping {
  /**
   * The colour of the paper, from which the lid, the inside of the box and the folded side derive
   * their lighter and darker tones.
   */
  paper: string;
  /**
   * SVG in the coordinates of the finished present, laid over the paper at an opacity of .55.
   */
  pattern: string;
  /**
   * The ribbon's colour, used on the front, on the lid and for the bow.
   */
  band: string;
  /** What it is full of. */
  piece: Piece;
  /** Who or what stands beside it. */
  beside: string;
}

/** A big present whose lid has just come off. Its contents are laid into the light above it by the dialog. */
function present({ paper, pattern, band, piece, beside }: Wrapping): Drawing {
  const body = 'M150 500H590L572 770Q571 786 554 786H186Q169 786 168 770z';
  // Centred on 0, 0, unlike the body, so that the lid can be turned by 70 degrees and shrunk about
  // its own middle where it leans beside the box.
  const lid = rounded(-150, -36, 300, 72, 14);
  // Starts fully transparent at the top and is solid yellow from .85 on, so the light seems to
  // rise from the box and fade. The path below refers to it by its id.
  const beam = `<linearGradient id="beam" x2="0" y2="1"><stop offset="0" stop-color="#FF9ECF" stop-opacity="0"/><stop offset=".4" stop-color="#FFB59A" stop-opacity=".6"/><stop offset=".85" stop-color="#FFF3A8"/></linearGradient>`;
  // The x values go from the outside to the middle, and each piece sits 5 higher than the one
  // before: the first at 205, 492, the last at 372, 462. The centre piece therefore ends up on
  // top. The turns run from -100 to 122 degrees.
  const heap = [205, 535, 265, 478, 420, 322, 372].map((x, index) => piece(x, 492 - index * 5, 84, index * 37 - 100));
  const streamers =
    piped('M170 480C90 470 110 410 70 400C30 392 30 440 62 432', mint, 8, 3.5) +
    piped('M570 480C650 480 630 420 676 408C712 400 716 446 684 440', coral, 8, 3.5);
  // The inner wall and the heap are painted before the front, which hides whatever hangs below the
  // rim at y 500. The companion follows the front, since it overlaps the box's left side.
  return {
    width: 740,
    height: 830,
    svg:
      `${beam}<path d="M170 500L0 60Q370 -60 740 60L570 500z" fill="url(#beam)"/>` +
      shape(oval(370, 778, 350, 46), '#E9DDFF', 5) +
      patch(oval(370, 786, 240, 20), ink, 0.16) +
      streamers +
      shape('M150 500L186 466H554L590 500z', shade(paper, 0.55)) +
      heap.join('') +
      patch(body, paper) +
      inside(
        body,
        `<g opacity=".55">${pattern}</g>${shape('M332 480h76V800h-76z', band, 5)}${patch('M530 480H600V800H500z', shade(paper, 0.6), 0.22)}`,
      ) +
      stroke(body, ink, 6.5) +
      at(
        622,
        668,
        at(0, -36, bow(band), 0, 0.8) + shape(lid, light(paper, 0.2)) + shape('M-28 -36h56v72h-56z', band, 5),
        70,
        0.8,
      ) +
      beside +
      piece(520, 790, 58, 20) +
      bonbon(232, 798, sun, -14) +
      [
        [40, 150, 40],
        [700, 190, 34],
        [370, 392, 44],
        [250, 420, 26],
        [492, 412, 28],
      ]
        .map(([x, y, size]) => glint(x!, y!, size!))
        .join(''),
  };
}

/**
 * The place is fixed for the big presents, in front of the lower left corner of the box.
 */
const mibo = (colour: string, looks: 'shining' | 'happy') =>
  at(14, 570, portrait(colour, { looks, says: 'laugh' }, 226).svg);

/** The optional chest from within: its lid stands open over a bed of velvet. */
function openChest(): Drawing {
  const lid = 'M40 220V150Q40 6 200 6H500Q660 6 660 150V220z';
  // Keeps a border of 36 inside the lid. Both shapes run down to 220, where the tray, starting at
  // 206, covers their lower edges.
  const lining = 'M76 220V152Q76 42 204 42H496Q624 42 624 152V220z';
  const front = rounded(6, 790, 688, 200, 30);
  // Seven buttons at a pitch of 70 from 140 put the fourth at 350, the middle of the chest. The
  // second row, at 188, stays clear of the tray.
  const quilt = grid(7, 2, (column, row) => disc(140 + column * 70, 106 + row * 82, 5, `fill="${lilacEdge}"`));
  // The studs are centred on a strap 52 wide, at x + 26. Straps at 50 and 598 are mirror images in
  // a chest 700 wide.
  const strap = (x: number) =>
    box(x, 790, 52, 200, 6, outlined(sun)) +
    [830, 890, 950].map((y) => disc(x + 26, y, 6, outlined(sunEdge, 3))).join('');
  // The straps come after the two grooves, which run across the whole front and would otherwise
  // cut through the metal. The darker copy of the front, 10 lower, ends at 1000 and sets the
  // height of the picture.
  return {
    width: 700,
    height: 1004,
    svg:
      shape(lid, sun) +
      shape(lining, night, 5) +
      quilt +
      box(10, 206, 680, 620, 30, outlined(sun, 6)) +
      box(34, 230, 632, 580, 18, outlined(nightEdge)) +
      at(0, 10, shape(front, lilacEdge)) +
      shape(front, lilac) +
      stroke('M10 858H690M10 924H690', lilacEdge, 4) +
      strap(50) +
      strap(598) +
      glint(40, 60, 44) +
      glint(672, 226, 34),
  };
}

const delivery: Drawing = {
  width: 420,
  height: 220,
  svg:
    shape(oval(210, 196, 200, 20), mint, 5) +
    at(40, 0, portrait('#AEE0FA', { looks: 'happy', says: 'laugh', mark: 'heart' }, 204).svg) +
    at(296, 218, presentBox(coral, sun), 0, 0.78),
};

/** The packages: presents, the chest from which players pick, and what is stuck on them. */
export const pictures: Pictures = {
  'presents/dotted': present({
    paper: coral,
    pattern: papers.dots,
    band: sun,
    piece: aCoin,
    beside: mibo('#AEE0FA', 'shining'),
  }),
  'presents/striped': present({
    paper: mint,
    pattern: papers.stripes,
    band: lilac,
    piece: aCoin,
    beside: mibo('#FFC4D6', 'happy'),
  }),
  'presents/starry': present({
    paper: lilacEdge,
    pattern: papers.stars,
    band: sun,
    piece: aDiamond,
    beside: emojiAt('alarm-clock', 26, 626, 172),
  }),
  'presents/puff': {
    width: 176,
    height: 176,
    svg: shape(scallops(88, 88, 74, 74, 11), cream, 5) + patch(oval(88, 88, 60), sun, 0.3),
  },
  'presents/seal': {
    width: 150,
    height: 150,
    svg:
      shape(scallops(75, 75, 63, 63, 14), alarm, 5) +
      disc(75, 75, 52, `fill="none" stroke="${white}" stroke-width="3" stroke-dasharray="7 7"`),
  },
  'presents/label': slab({ width: 100, height: 76, radius: 14, face: cream, edge, thick: 6 }),
  'presents/time': emoji('hourglass-not-done', 64),
  'presents/chest': openChest(),
  'presents/choice': slab({ width: 190, height: 232, radius: 22, face: night, edge: ink, thick: 7 }),
  'presents/choice-picked': slab({
    width: 190,
    height: 232,
    radius: 22,
    face: light(sun, 0.55),
    edge: sunEdge,
    thick: 7,
  }),
  'presents/delivery': delivery,
};
