/*
 * Paints one evening picnic scene and cuts two pictures out of it: the whole, and a smaller part
 * around the sun. The scene is a single string built from back to front, so each addition covers
 * what stands before it. Sizes are in units of the whole picture, and the cloth, its checks and
 * its hem all depend on the same two heights.
 */
import { beams, times, wash } from '../../backdrops';
import { type FaceName, faceOnTile } from '../../blocks/faces';
import { box, colours, outlined, type Pictures, piped } from '../../drawing';
import { at, curve, INK, inside, light, oval, patch, rounded, shape } from '../../mascot/pen';
import { bush, cloud, villager } from '../../outdoors';
import { glow } from '../../planet/pen';
import { tray } from '../../zandor/trays';
import { back } from '../blocks/block';

const { white, cream, mint, coral, edge } = colours;
const [WIDTH, HEIGHT] = [573, 752];
const MIDDLE = WIDTH / 2;
/** Where the cloth begins and its hem, on which a line is written. */
const [FAR, HEM] = [470, 694];

/**
 * The tile is moved so that its middle comes close to x, y before it is turned, and therefore it
 * tilts in place instead of swinging around a corner.
 */
const block = (face: FaceName, x: number, y: number, turn = 0): string =>
  at(x, y, at(-35, -39, back(cream, edge).svg + faceOnTile(face), 0, 0.58), turn);

/** Checks that run towards the sun. */
const cloth = (): string => {
  const outline = `M64,${FAR}H${WIDTH - 64}L${WIDTH + 40},${HEM}V800H-40V${HEM}z`;
  // Six stripes, each one part wide with a gap of one part between them, from −5.5 to 5.5. A part
  // is 40.5 wide at the far edge and 59.4 at the hem, so the stripes fan out. The outermost ends
  // at 5.5 × 40.5 = 222.75 from the middle, right at the cloth's edge, which is 222.5 away; other
  // widths or another outline need new factors.
  const columns = times(6, (index) => {
    const edges = [index * 2 - 5.5, index * 2 - 4.5].map((part) => [MIDDLE + part * 40.5, MIDDLE + part * 59.4]);
    const [[left, low], [right, lower]] = edges as [[number, number], [number, number]];
    return patch(`M${left},${FAR}H${right}L${lower},${HEM}H${low}z`, mint, 0.5);
  });
  // Height and distance grow towards the viewer, as the columns do. Half-opaque mint over mint
  // makes the crossings darker.
  const rows = [
    [478, 18],
    [516, 26],
    [570, 34],
    [638, 40],
  ].map(([y, height]) => patch(`M-40,${y}H${WIDTH + 40}v${height}H-40z`, mint, 0.5));
  // The shadow is the outline moved up by 8, so a dark strip shows behind the far edge. It counts
  // on patch writing a path element: without that text the replacement does nothing and the cloth
  // hides the shadow. The hem's strip is opaque.
  return (
    patch(outline, INK, 0.16).replace('<path', '<path transform="translate(0 -8)"') +
    inside(
      outline,
      patch(outline, cream) +
        columns +
        rows.join('') +
        patch(`M-40,${HEM}H${WIDTH + 40}V800H-40z`, '#FFFDF6') +
        curve(`M-40,${HEM}H${WIDTH + 40}`, '#6DBFA2', 4),
    ) +
    curve(outline, INK, 4)
  );
};

/**
 * The foot of the trunk is near 0, 0, so a tree of any size stays standing on its point.
 */
const tree = (x: number, y: number, size: number): string =>
  at(x, y, box(-9, -40, 18, 44, 4, outlined('#9A6A6E', 4)) + bush(0, -74, 48, 46, '#7DBFA6'), 0, size);

/**
 * The handle is drawn before the body, which hides its ends; the drink closes the top.
 */
const cup =
  patch(oval(0, 4, 50, 10), INK, 0.16) +
  shape(oval(0, 0, 44, 9), white, 4) +
  piped('M24,-34h10a12,12 0 0 1 0,24h-14', white, 5, 3.5) +
  shape('M-28,-42H28Q28,-2 0,-2T-28,-42z', white, 4) +
  curve('M-25,-24Q0,-16 25,-24', coral, 5) +
  shape(oval(0, -42, 28, 6), '#E0A060', 4);

/**
 * The smaller picture shows this string from about y = 93 to 487, so whatever moves within that
 * band changes both pictures.
 */
const scene =
  wash('evening', WIDTH, 400, ['#A99BEA', '#F3B9CF', '#FFD9A8', '#FFEFC4']) +
  beams(MIDDLE, 318, 14, 520, 0.24) +
  glow(MIDDLE, 310, 240, 190, '#FFF3C4', 0.9) +
  patch(oval(MIDDLE, 316, 104), '#FFF3C4') +
  cloud(70, 196, 0.9, 0.6) +
  cloud(500, 228, 0.8, 0.6) +
  patch('M0,300Q90,232 200,298T400,286Q500,226 573,280V460H0z', '#C9A9DC') +
  patch('M0,336Q110,290 250,334T573,316V460H0z', '#9CCBB8') +
  tree(46, 356, 1.05) +
  tree(112, 350, 0.7) +
  tree(536, 350, 0.95) +
  shape(`M-20,362Q${MIDDLE},332 ${WIDTH + 20},362V800H-20z`, mint, 4) +
  patch(oval(MIDDLE, 452, 150, 22), light(mint, 0.4)) +
  cloth() +
  // The tiles that were left over when none could move any more.
  patch(oval(110, 462, 100, 14), INK, 0.16) +
  at(97, 414, at(-89, -50, tray(178, 104).svg) + block('cat', -42, 0) + block('star', 42, 0), -9, 0.94) +
  block('strawberry', 74, 532, -14) +
  villager(484, 482, 156, '#FFD98A', 'sad', 'wavy') +
  at(503, 531, cup, 0, 0.7);

/**
 * Inset by half of the line's width, so that the outline of 5 fits entirely into the picture.
 */
const frame = rounded(2.5, 2.5, WIDTH - 5, HEIGHT - 5, 34);

/** The part around the stone's place, for players who may still go on. */
const part = rounded(2.5, 2.5, 536, 367, 26);

/** A picnic that ends with tiles left over. The stone stands in its middle, before the sun. */
export const pictures: Pictures = {
  'zandor-fail/picnic': { width: WIDTH, height: HEIGHT, svg: inside(frame, scene) + curve(frame, INK, 5) },
  'zandor-fail/parting': {
    width: 541,
    height: 372,
    svg: inside(part, at(0, -88, scene, 0, 541 / WIDTH)) + curve(part, INK, 5),
  },
};
