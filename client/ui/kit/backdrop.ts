import { Node } from '#engine';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { colours } from '#ui/theme';
import { fill } from './panel';
import { picture } from './picture';

/** Backgrounds reach as far as the tallest phones. */
const WIDTH = 750;
const HEIGHT = 1624;

/** Where stars stand, seen from the middle of the screen: x, y, size. */
const STARS = [
  [-126, 588, 6],
  [11, 581, 7],
  [230, 604, 8],
  [307, 639, 7],
  [238, 541, 7],
  [329, 461, 9],
  [-187, 362, 6],
  [-117, 322, 10],
  [32, 311, 8],
  [43, 288, 9],
  [156, 304, 5],
  [-217, 288, 8],
  [-290, 730, 8],
  [90, 765, 6],
] as const;

/** Hollows of a planet, seen from its top: x, y, width, height. */
const CRATERS = [
  [-235, -170, 140, 36],
  [185, -120, 180, 40],
  [5, -300, 260, 52],
  [285, -330, 120, 32],
  [-130, -590, 200, 44],
  [250, -780, 170, 40],
  [-260, -940, 150, 36],
] as const;

/** How the land looks by day, in the hall and on the board, and by night. */
const lands = {
  mint: { ground: colours.mint, hollow: colours.mintEdge, sky: 'ui/sky' },
  lilac: { ground: colours.lilac, hollow: colours.lilacEdge, sky: 'ui/sky' },
  night: { ground: colours.night, hollow: colours.nightEdge, sky: 'ui/sky-night' },
};

/** A sky with stars over a round planet. Its top lies `horizon` above the middle of the screen. */
export function backdrop(parent: Node, land: keyof typeof lands, horizon: number): Node {
  const node = parent.addChild(new Node({ name: 'backdrop', width: WIDTH, height: HEIGHT }));
  node.add(BgAdapter);
  const { ground, hollow, sky } = lands[land];
  picture(node, sky, { name: 'sky', width: WIDTH + 8, height: HEIGHT });
  for (const [x, y, size] of STARS) picture(node, 'ui/star', { name: 'star', x, y, width: size, height: size });
  const top = picture(node, `ui/planet-${land}`, { name: 'planet', y: horizon + 2, anchorY: 1 }).node;
  fill(node, ground, { width: WIDTH + 8, height: HEIGHT, anchorY: 1, y: horizon + 4 - top.height });
  for (const [x, y, width, height] of CRATERS) {
    picture(node, 'ui/crater', { name: 'crater', tint: hollow, opacity: 140, x, y: horizon + y, width, height });
  }
  return node;
}

/** Lifts or lowers the planet of a backdrop, with all that lies on it. */
export function moveHorizon(backdrop: Node, horizon: number): void {
  const planet = backdrop.find('planet')!;
  const rise = horizon + 2 - planet.y;
  for (const part of backdrop.children.slice(planet.siblingIndex)) part.y += rise;
}
