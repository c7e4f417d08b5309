/*
 * Paints a fitting room with a mirror, rug, hat boxes, curtain and a hanger on a rod. The wall and
 * floor use the picture's own coordinates, as do the curtain and rod, while the mirror, rug, boxes
 * and hanger are drawn around a point of their own and then moved into place. Everything is
 * clipped to a rounded frame, so parts may run past the edges.
 */
import { box, colours, disc, outlined, type Pictures, piped, stroke } from '../../drawing';
import { at, curve, inside, oval, patch, scallops, shape } from '../../mascot/pen';

const { ink, white, cream, sun, sunEdge, mint, mintEdge, coral, coralEdge, lilac, lilacEdge, dawn } = colours;
const WOOD = '#F3CF9C';
const [WIDTH, HEIGHT] = [540, 460];
const FLOOR = 372;

const row = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/**
 * Nine stripes at steps of 64 reach x = 544, just past the right edge. The gaps between the
 * floorboards lean from -49 to 49, away from the middle, which gives the floor depth.
 */
const wall =
  box(0, 0, WIDTH, FLOOR, 0, `fill="${dawn}"`) +
  row(9, (index) => box(index * 64, 0, 32, FLOOR, 0, 'fill="#FFD9C7"')) +
  box(-5, FLOOR - 20, WIDTH + 10, 22, 0, outlined(cream, 4)) +
  box(-5, FLOOR, WIDTH + 10, HEIGHT, 0, outlined(WOOD, 4)) +
  row(8, (index) => stroke(`M${20 + index * 72} ${FLOOR + 4}l${(index - 3.5) * 14} 90`, '#DDB178', 4));

/**
 * It is 10 smaller than the scalloped frame on every side, and also clips the gleams.
 */
const glass = oval(0, 0, 118, 142);
const mirror =
  shape(scallops(0, 0, 128, 152, 26), sun, 5) +
  shape(glass, '#DDF1FF', 5) +
  inside(glass, curve('M-130 -20L0 -170', white, 26) + curve('M-130 30L50 -176', white, 9));

/** A fold of the curtain. They are gathered at the left, and held by a bow. */
const fold = (part: number) =>
  `M${150 * part} 40Q${150 * part} 190 ${58 * part} 262Q${104 * part} 330 ${96 * part} ${FLOOR + 34}`;
/**
 * A fold's part scales x and leaves y alone, so the inner folds narrow at the same height as the
 * edge: 0.42 starts at 63 and is gathered at about 24. The bow covers the spot where the edge is
 * narrowest.
 */
const curtain =
  shape(`${fold(1)}q-26 18 -52 2q-26 16 -54 0V40z`, mint, 5) +
  [0.72, 0.42, 0.14].map((part) => stroke(fold(part), mintEdge, 5)).join('') +
  piped('M-4 268L58 260', coral, 11, 4) +
  at(60, 260, shape('M0 0L-20 -20V18zM0 0L24 -18V20z', coral, 4) + disc(0, 0, 8, outlined(coralEdge, 4)));

/**
 * The six rings run from x = 12 to 142, within the curtain's top of 150, and are painted over it.
 */
const rod =
  piped(`M0 34H${WIDTH}`, sunEdge, 9, 4) +
  row(
    6,
    (index) =>
      `<ellipse cx="${12 + index * 26}" cy="37" rx="7" ry="15" fill="none" stroke="${ink}" stroke-width="4.5"/>`,
  );

/** A hanger with clothes that were tried on before. */
const hanger =
  curve('M0 24V12a9 9 0 1 0 -9 -9', ink, 4) +
  shape('M-16 28L-46 48L-36 70L-26 64V116H26V64L36 70L46 48L16 28Q0 42 -16 28z', lilac, 4.5) +
  curve('M-24 78H24M-24 98H24', lilacEdge, 7);

/**
 * The middle of the bottom is at 0, 0 and the lid's top at -54. The large box stands at 410, so
 * the small one is placed at 356 to rest on its lid.
 */
const hatBox = (width: number, colour: string, band: string): string =>
  box(-width / 2, -46, width, 46, 8, outlined(colour, 4.5)) +
  box(-8, -44, 16, 42, 0, `fill="${band}"`) +
  box(-width / 2 - 5, -54, width + 10, 17, 7, outlined(band, 4.5));

const rug = shape(scallops(0, 0, 138, 27, 22, 0, 1.5), lilac, 4) + patch(oval(0, 0, 112, 18), colours.haze);

/**
 * The outline is 5 wide, so an inset of 2.5 keeps it whole.
 */
const frame = `M32.5 2.5H${WIDTH - 32.5}a30 30 0 0 1 30 30V${HEIGHT - 32.5}a30 30 0 0 1 -30 30H32.5a30 30 0 0 1 -30 -30V32.5a30 30 0 0 1 30 -30z`;

/** Where a new costume is tried on. */
export const pictures: Pictures = {
  'fitting-room/cabin': {
    width: WIDTH,
    height: HEIGHT,
    svg:
      inside(
        frame,
        wall +
          at(276, 212, mirror) +
          at(276, 410, rug) +
          at(476, 410, hatBox(84, coral, cream)) +
          at(474, 356, hatBox(58, mint, sun), -4) +
          curtain +
          rod +
          at(476, 32, hanger),
      ) + stroke(frame, ink, 5),
  },
};
