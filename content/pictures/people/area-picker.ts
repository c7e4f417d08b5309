/*
 * Draws the landscape, signposts, home hill and tiles of the dialog in which players choose an
 * area. Houses and trees are drawn around their feet, so a position names the spot where they
 * stand, and scaling keeps them on the ground. Both landscapes are layered from back to front, and
 * the order of their parts decides what a hill hides.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { at, inside, light, oval, patch, shade, shape } from '../../mascot/pen';

const { ink, white, cream, edge, coral, coralEdge, sun, mint, mintEdge, sky, lilac } = colours;
const WOOD = '#D9A566';

/**
 * The middle of the doorstep is at x, y. The roof's tip is 52 above it before scaling, so a house
 * at y = 84 with scale 0.8 has its tip at about 42.
 */
const house = (x: number, y: number, roof: string, scale: number) =>
  at(
    x,
    y,
    box(-20, -30, 40, 30, 3, outlined(cream, 4)) +
      shape('M-27-28L0-52L27-28z', roof, 4) +
      box(-6, -17, 12, 17, 4, `fill="${ink}"`),
    0,
    scale,
  );

/**
 * The crown reaches down to -14 and the trunk up to -18, so they overlap without a gap.
 */
const tree = (x: number, y: number, scale: number) =>
  at(x, y, stroke('M0 0V-18', ink, 6) + disc(0, -30, 16, outlined('#8FD99A', 4)), 0, scale);

const cloud = (x: number, y: number, scale: number) =>
  at(x, y, patch(oval(-22, 4, 20, 11) + oval(2, -3, 22, 17) + oval(26, 5, 18, 10), white, 0.85), 0, scale);

/** Hills with villages, and a road along them. */
function country(): Drawing {
  const [width, height] = [620, 190];
  // The corners end 2.5 from the picture's edge, half the width of the outline.
  const frame = `M30 2.5H${width - 30}q27.5 0 27.5 27.5V${height - 30}q0 27.5-27.5 27.5H30q-27.5 0-27.5-27.5V30q0-27.5 27.5-27.5z`;
  // The houses' feet lie a little below the crest of the far hills: the first stands at 84 where
  // the crest is at 78. The near hill comes later and rises to y = 130, in front of them.
  const scene = [
    patch(frame, light(sky, 0.3)),
    cloud(190, 40, 0.9) + cloud(560, 34, 0.7) + disc(376, 38, 19, outlined(sun, 4)),
    shape(oval(250, 150, 190, 72), light(lilac, 0.25), 4) + shape(oval(520, 150, 200, 80), light(mint, 0.35), 4),
    house(262, 84, coral, 0.8) +
      tree(306, 86, 0.8) +
      tree(440, 80, 0.7) +
      house(482, 76, sky, 0.7) +
      house(526, 76, sun, 0.9),
    shape(oval(310, 330, 620, 200), mint, 4),
    stroke('M-10 184Q310 150 630 184', cream, 18),
  ];
  return { width, height, svg: inside(frame, scene.join('')) + stroke(frame, ink, 5) };
}

/** A board on a post that points to the next one. */
const signpost = (face: string): Drawing => ({
  width: 164,
  height: 90,
  svg:
    box(70, 40, 14, 47, 4, outlined(shade(WOOD), 4)) +
    shape('M11 3H142L161 29L142 55H11Q3 55 3 47V11Q3 3 11 3z', face, 4),
});

/** A hill of one's own, with a flag and room for a mibo. */
function hill(): Drawing {
  // The tree is painted before this ground, whose edge near x = 50 is at about 210, so its foot at
  // 216 is hidden. The house and the flag come later and stand on the grass.
  const ground = shape('M6 250C30 196 130 176 230 176C330 176 430 196 454 250C400 272 60 272 6 250z', mint, 5);
  const flag =
    piped('M96 206V40', cream, 6) +
    shape('M94 44C70 34 50 58 18 50L34 74L16 98C48 106 70 82 94 92z', coral, 4) +
    disc(96, 34, 9, outlined(sun, 4));
  const shadow = patch(oval(230, 226, 78, 14), mintEdge);
  return { width: 460, height: 272, svg: tree(50, 216, 1.3) + ground + shadow + house(356, 222, coral, 1.6) + flag };
}

const tile = (face: string, side: string) =>
  slab({ width: 60, height: 66, radius: 22, face, edge: side, thick: 6, line: 4 });

/** Where players choose their home. */
export const pictures: Pictures = {
  'area-picker/country': country(),
  'area-picker/signpost': signpost(light(WOOD, 0.55)),
  'area-picker/signpost-here': signpost(sun),
  'area-picker/hill': hill(),
  'area-picker/tile': tile(white, edge),
  'area-picker/tile-chosen': tile(coralEdge, shade(coralEdge)),
};
