/*
 * Collects the drawings for the rally's dialogs under short names and puts one common path in
 * front of them at the end. Many come ready from the module of the mine, and the rest are put
 * together here from slabs, lines and its colours.
 */
import { colours, type Pictures, slab } from '../../drawing';
import { at, curve, light, oval, patch, shape } from '../../mascot/pen';
import { rope } from '../../rally/figures';
import * as mine from '../../rally/mine';
import { centred } from '../../rally/treasures';

/**
 * Taken from the mine's module, so that the sign and the planks match the crates and carts.
 */
const { WOOD, GRAIN } = mine;
const { mint, coral, white, sun, sunEdge } = colours;

/**
 * Each v0 is a line without length, which shows as a dot only because the line has round ends. For
 * a width of 90 the dots are at x = 14 and 76.
 */
const nails = (width: number, top: number, bottom: number): string =>
  curve([14, width - 14].map((x) => `M${x},${top}v0M${x},${bottom}v0`).join(''), GRAIN, 6);

/**
 * The plain and the chosen plank share these sizes, so one can take the place of the other without
 * a shift.
 */
const plank = { width: 72, height: 72, radius: 18, thick: 6, line: 4 };

/**
 * The names become the ends of paths, so renaming one changes the path that its users ask for.
 */
const drawings: Pictures = {
  crate: mine.crate,
  tub: mine.tub,
  load: mine.load,
  wheel: centred(100, mine.wheel),
  rails: { width: 740, height: 34, svg: at(0, 3, mine.rails(740)) },
  cart: { width: 170, height: 104, svg: at(85, 102, mine.cart()) },
  sign: slab({ width: 90, height: 100, radius: 22, face: WOOD, edge: GRAIN, thick: 10, detail: nails(90, 20, 70) }),
  plank: slab({ ...plank, face: '#FDEBCB', edge: WOOD, detail: nails(72, 15, 51) }),
  'plank-chosen': slab({ ...plank, face: sun, edge: sunEdge }),
  slip: slab({ width: 40, height: 40, radius: 12, face: white, line: 0 }),
  tunnel: mine.tunnel,
  poster: mine.poster,
  furrow: mine.furrow,
  feast: mine.feast,
  rope: { width: 240, height: 16, svg: rope('M8,8H232', 7) },
  'worker-defend': mine.worker('defend', 'glad'),
  'worker-attack': mine.worker('attack', 'glad'),
  'at-work': mine.atWork,
  'arrow-mint': mine.arrow(mint),
  'arrow-coral': mine.arrow(coral),
  plus: mine.stepper('M27,42H61M44,25V59'),
  minus: mine.stepper('M27,42H61'),
  stalemate: mine.stalemate,
  clock: mine.stopwatch,
  // The game tints it.
  lamp: centred(48, shape(oval(0, 0, 21), light('#B8D0B0', 0.3), 4) + patch(oval(-6, -7, 7, 5), white)),
};

/** The crates and mine carts that the rally's dialogs are made of. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(drawings).map(([name, drawing]) => [`mibo-rally/dialog/${name}`, drawing]),
);
