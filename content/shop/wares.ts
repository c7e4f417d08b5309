import { colours } from '../drawing';
import { coin, planet, thing } from '../items/drawings';
import { at, patch, shape } from '../mascot/pen';

/** Draws one piece with its middle at x, y. */
export type Piece = (x: number, y: number, size: number, turn?: number) => string;

/** Makes a piece of a drawing in the items' box of 100 units. */
const piece =
  (svg: string): Piece =>
  (x, y, size, turn = 0) =>
    at(x, y, at(-50, -50, svg), turn, size / 100);

export const aCoin = piece(coin(colours.sun, colours.sunEdge, planet(50, 48)));
export const aDiamond = piece(thing('gem-stone', 96));
export const aMushroom = piece(thing('mushroom', 96));

/** A four-pointed glint. */
export const glint = (x: number, y: number, size: number, fill: string = colours.white): string =>
  at(x, y, shape('M0 -20Q3 -3 20 0Q3 3 0 20Q-3 3 -20 0Q-3 -3 0 -20z', fill, 60 / size), 0, size / 40);

/** A sweet in twisted paper. */
export const bonbon = (x: number, y: number, fill: string, turn = 0, scale = 1): string =>
  at(
    x,
    y,
    shape('M-14 0L-34 -14Q-29 0 -34 14zM14 0L34 -14Q29 0 34 14z', fill, 4) +
      shape('M-19 0a19 15 0 1 0 38 0a19 15 0 1 0 -38 0z', fill, 4) +
      patch('M-6 -12h7l-5 24h-7zM7 -11l5 3l-4 19l-6 1z', colours.white, 0.7),
    turn,
    scale,
  );

/** The sign for "no videos": a play button that is struck through. Its middle is at 0, 0, and it is 100 wide. */
export const noVideos =
  shape('M-46 0a46 46 0 1 0 92 0a46 46 0 1 0 -92 0z', colours.coral, 5) +
  shape('M-35 0a35 35 0 1 0 70 0a35 35 0 1 0 -70 0z', colours.white, 3) +
  shape('M-15 -23L25 0L-15 23z', colours.lilacEdge, 4) +
  at(0, 0, shape('M-35 -4h70v8h-70z', colours.coral, 3), -50);
