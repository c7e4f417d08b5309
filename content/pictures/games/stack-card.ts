/*
 * Collects the pictures of the stack-card game from the shared poolside, ring and animal drawings,
 * adding only sizes, names and a few plain shapes. Rows of similar drawings pass through one
 * helper that numbers them, so the order of the source arrays decides which name a drawing gets.
 */
import { colours, type Pictures, slab } from '../../drawing';
import { oval, patch, shape } from '../../mascot/pen';
import { animals, ball } from '../../stack-card/animals';
import { beachBall, centred, floor, palm, parasol, platform, rim, spoon, towel } from '../../stack-card/poolside';
import { closedRing, looks, sparkle, sunken, swimRing } from '../../stack-card/rings';

/**
 * The number is the place in the array plus first: sunken starts at 2, so its first drawing
 * becomes stack-card/sunken2.
 */
const numbered = (path: string, drawings: string[], size: number, first = 1): Pictures =>
  Object.fromEntries(drawings.map((svg, at) => [`stack-card/${path}${at + first}`, centred(size, size, svg)]));

const tray = (face: string, edge: string) => slab({ width: 100, height: 126, radius: 30, face, edge, thick: 10 });

/**
 * The spoon is centred in a square of 184 and then gets a height of 306, so its origin stays 92
 * from the top and the added room is all below. The tray's cover has the same size and corners as
 * the tray, so it hides it exactly.
 */
export const pictures: Pictures = {
  'stack-card/floor1': floor(450, 483),
  'stack-card/floor2': floor(650, 1013),
  'stack-card/rim': rim,
  'stack-card/platform': platform,
  'stack-card/spoon': { ...centred(184, 184, spoon), height: 306 },
  'stack-card/parasol': centred(284, 284, parasol),
  'stack-card/towel': centred(124, 216, towel),
  'stack-card/beach-ball': centred(104, 104, beachBall),
  'stack-card/palm': centred(270, 270, palm),
  ...numbered(
    'box',
    looks.map((look) => closedRing(look)),
    136,
  ),
  ...numbered('sunken', sunken, 136, 2),
  ...numbered('image/cat/CatBall', animals.map(ball), 184),
  'stack-card/sparkle': centred(40, 40, sparkle(38)),
  'stack-card/tray': tray(colours.cream, colours.edge),
  'stack-card/tray-video': tray(colours.sun, colours.sunEdge),
  'stack-card/tray-cover': { ...tray(colours.ink, colours.ink) },
  'stack-card/rainbow': centred(88, 88, swimRing(looks[4]!), 0.57),
  'stack-card/rainbow-plain': centred(88, 88, patch(oval(0, 0, 41), colours.white)),
  'stack-card/badge': centred(52, 52, shape(oval(0, 0, 23), colours.coral, 4.5)),
};
