/*
 * Holds the rally pictures that come in numbered sets, along with a few single ones such as the
 * ingot and the name board. The sets are lists of drawings, and their order alone decides which
 * path each drawing gets.
 */
import { colours, type Drawing, emoji, type Pictures, slab } from '../../drawing';
import { at, curve, oval, scallops, shape } from '../../mascot/pen';
import { bigItems, bubble, centred, ingot, smallItems } from '../../rally/treasures';
import { glint } from '../../shop/wares';

/**
 * Counts from 1: the first ground behind a face becomes head-ground-1. Add new drawings at the end
 * of a list, since one put in between would shift the numbers of all that follow. An empty list
 * gives no pictures.
 */
const numbered = (name: string, drawings: Drawing[]): Pictures =>
  Object.fromEntries(drawings.map((drawing, index) => [`mibo-rally/image/${name}-${index + 1}`, drawing]));

/** The grounds behind faces: the player's own, that of a guild mate, and all others. */
const headGrounds = [
  shape(scallops(0, 0, 39, 39, 12), colours.sun, 4.5),
  shape(oval(0, 0, 45), colours.mint, 4.5),
  shape('M0,-47L33,-33L47,0L33,33L0,47L-33,33L-47,0L-33,-33z', colours.coral, 4.5),
];

/** What a ground of the rally and its dialogs both show. */
export const pictures: Pictures = {
  ...numbered('item-small', smallItems),
  ...numbered('item-big', bigItems),
  ...numbered(
    'head-ground',
    headGrounds.map((svg) => centred(100, svg)),
  ),
  'mibo-rally/image/ingot': centred(200, ingot('', 4) + glint(-35, -34, 18) + glint(41, 26, 13), 1.9),
  'mibo-rally/image/mushroom': emoji('mushroom', 72),
  'mibo-rally/image/bubble': centred(108, bubble(54)),
  'mibo-rally/image/bubble-decoration': centred(
    108,
    at(39, -39, bubble(12)) + at(48, -19, bubble(6)) + glint(-41, 37, 18),
  ),
  'mibo-rally/image/name-board': slab({
    width: 90,
    height: 54,
    radius: 14,
    face: '#F7DDB0',
    edge: '#D9A871',
    thick: 5,
    line: 4,
    detail: curve('M10,13v0M10,36v0M80,13v0M80,36v0', '#B9834F', 4),
  }),
};
