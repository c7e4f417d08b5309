/*
 * Draws the pictures of the vote as SVG strings, each under a key with its width and height. The
 * garden is layered from the sky forward, with its two poles 28 from either side, and the line,
 * peg and paper are pictures of their own. One heart shape serves both states, with only the fill
 * changed.
 */
import { box, colours, disc, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { shape } from '../../mascot/pen';

const { ink, white, coral } = colours;
const WOOD = '#D9A36B';
const heart = (fill: string) => ({
  width: 64,
  height: 60,
  svg: shape('M32 55Q3 36 4 19Q6 4 19 4Q28 4 32 14Q36 4 45 4Q58 4 60 19Q61 36 32 55z', fill, 5),
});

/** A back garden with two poles for the lines. */
function garden() {
  const [width, height] = [720, 1120];
  // Used twice: first filled with the sky at the back, then as a bare outline on top, so that the
  // lawn cannot cover the border.
  const frame = (paint: string) => box(3, 3, width - 6, height - 6, 48, paint);
  const sky =
    '<linearGradient id="day" x2="0" y2="1"><stop stop-color="#A8D8FF"/><stop offset="1" stop-color="#EAF8FF"/></linearGradient>';
  const cloud = (x: number, y: number) =>
    [0, 38, 76].map((step) => disc(x + step, y - (step === 38 ? 18 : 0), 32, `fill="${white}"`)).join('');
  // The lower corners repeat the frame's numbers: it ends at 717 and 1117 with a radius of 48,
  // hence 669 and 1069. A new size or radius must be carried over here by hand.
  const lawn = `<path d="M3 960Q360 900 717 960V1069Q717 1117 669 1117H51Q3 1117 3 1069z" ${outlined(colours.mint)}/>`;
  const pole = (x: number) => box(x - 9, 130, 18, 860, 9, outlined(WOOD, 4)) + disc(x, 128, 14, outlined(coral, 4));
  const clouds = cloud(70, 400) + cloud(560, 660) + cloud(90, 890);
  return {
    width,
    height,
    svg: sky + frame('fill="url(#day)"') + clouds + lawn + pole(28) + pole(692) + frame(outlined('none')),
  };
}

/** The vote for drawn costumes. */
export const pictures: Pictures = {
  'vote/garden': garden(),
  'vote/line': { width: 672, height: 30, svg: piped('M6 7Q336 38 666 7', white, 3) },
  'vote/peg': {
    width: 22,
    height: 46,
    svg: box(2, 2, 18, 42, 6, outlined(colours.sun, 4)) + stroke('M11 22V42', ink, 3),
  },
  'vote/paper': slab({ width: 40, height: 44, radius: 10, face: white, edge: colours.edge, thick: 4, line: 4 }),
  'vote/liked': slab({ width: 48, height: 48, radius: 18, face: coral, line: 4 }),
  'vote/bar': { width: 180, height: 38, svg: box(0, 0, 180, 38, 12, `fill="${white}"`) },
  'vote/heart': heart(colours.alarm),
  'vote/heart-empty': heart(white),
};
