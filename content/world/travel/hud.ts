/*
 * Draws the buttons, tags and trimmings laid over the travel map, as one record of pictures under
 * their keys. Raised pieces are made by painting the same outline twice, first in a darker side
 * colour and then in the face colour a little higher. The shared shapes are path strings or
 * finished SVG, put together once when the module loads.
 */
import { colours, type Pictures, piped, slab } from '../../drawing';
import { at, curve, oval, patch, shape } from '../../mascot/pen';
import { heartPath } from '../../mascot/wear/tailor';
import { centred, sparkle } from '../../planet/pen';
import { card, plane, stitches, wood } from './things';

const { ink, white, cream, edge, coral, coralEdge, sun, sunEdge, mint, mintEdge, sky } = colours;

const nail = (x: number, y: number) => shape(oval(x, y, 4), cream, 2.5);

/** A luggage tag on its string, with room for a name at its foot. */
function luggageTag(face: string, side: string, thing: string) {
  // With its line and the side 7 below, the tag is about 133 wide and reaches down to 79.5, which
  // fits the 138 by 168 given to centred. A larger drop needs a taller picture.
  const outline = 'M-36,-66H36L64,-38V58Q64,70 52,70H-52Q-64,70 -64,58V-38z';
  // Order matters here: the hole is painted on the face and the string after it, so that the
  // string seems to come out of the hole. The stitches stop at y = 20, above the name panel that
  // begins at 27.
  const svg =
    at(0, 7, shape(outline, side, 5)) +
    shape(outline, face, 5) +
    shape(card(116, 38, 10, 46), cream, 0) +
    stitches('M-53,20V-34L-32,-55M53,20V-34L32,-55', white, 2.5) +
    shape(oval(0, -50, 7), cream, 3.5) +
    piped('M0,-52Q-16,-68 -6,-76Q8,-80 2,-54', cream, 2.5, 2.5) +
    at(0, -9, thing);
  return centred(138, 168, svg);
}

/** The journal, tied up like a present. */
const journal = at(
  0,
  0,
  shape(card(60, 52, 7, 4), cream, 4) +
    shape(card(60, 50, 7, -2), coral, 4) +
    patch('M-28,-25H-18V21H-28z', coralEdge) +
    shape('M0,-27H12V23H0z', cream, 3) +
    at(6, -3, shape(heartPath, sun, 5), 0, 0.75),
  -8,
);

/**
 * Points to the left, with its tip at -70. It is painted at 5 and at -3, which with the line fills
 * -41.5 to 41.5 of a picture 86 high.
 */
const arrow = 'M-70,0L-38,-36H60Q70,-36 70,-26V24Q70,34 60,34H-38z';
/**
 * A sole with three toes; the middle one, where x is 0 and so falsy, sits 2 higher than its
 * neighbours.
 */
const foot = patch(oval(0, 3, 6, 9), ink) + [-5, 0, 5].map((x) => patch(oval(x, x ? -9 : -11, 2.3), ink)).join('');
const stub = 'M-42,-24H56Q64,-24 64,-16V16Q64,24 56,24H-42L-64,8V-8z';

export const hudPictures: Pictures = {
  'world-hud/plank': slab({
    width: 120,
    height: 82,
    radius: 14,
    face: wood.dark,
    edge: wood.darkEdge,
    thick: 8,
    detail: [12, 108].map((x) => patch(oval(x, 12, 2.6), wood.face)).join(''),
  }),
  'world-hud/play-trim': centred(
    372,
    108,
    curve(card(360, 98, 49), sun, 7) +
      stitches(card(338, 76, 38), cream, 2.5) +
      [-136, 136].map((x) => patch(sparkle(x, 0, 15), sun)).join(''),
  ),
  'world-hud/slip': slab({ width: 100, height: 58, radius: 20, face: cream, edge, thick: 5, line: 4 }),
  'world-hud/arrow': centred(
    148,
    86,
    at(0, 5, shape(arrow, wood.edge, 5)) +
      at(0, -3, shape(arrow, wood.face, 5) + curve('M-30,-26H4M20,25H56', wood.edge, 3) + nail(-46, 0)),
  ),
  'world-hud/steps': centred(
    136,
    60,
    at(0, 2, shape(stub, edge, 4)) + at(0, -2, shape(stub, cream, 4) + at(-36, 4, foot, -14) + at(-18, -1, foot, 10)),
  ),
  'world-hud/help': centred(
    92,
    108,
    shape(card(16, 50, 4, 26), wood.edge, 4) +
      shape(oval(0, -6, 40), mintEdge, 5) +
      shape(oval(0, -11, 40), mint, 5) +
      piped('M-12,-22Q-11,-35 1,-35Q13,-34 13,-23Q12,-16 1,-12V-7', white, 7, 3.5) +
      shape(oval(1, 12, 6), white, 3.5),
  ),
  'world-hud/tag-teleport': luggageTag(sky, colours.lilacEdge, at(0, -1, plane, -16, 0.95)),
  'world-hud/tag-my-gift': luggageTag(sun, sunEdge, journal),
};
