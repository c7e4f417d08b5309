/** The kinds of tile. In a list of triples a negative kind is a concealed triple. */
export enum MahjongBlockE {
  grass = 1,
  carrot,
  corn,
  stump,
  fork,
  cabbage,
  mibo_wool,
  brush,
  scissors,
  feeder,
  bucket,
  glove,
  bell,
  bonfire,
  wool_ball,
  straw_pile,
}

export const SEATS = 4;
export const ColorAmount = 16;
export const BlockAmountOfEachColor = 7;
export const HandBlockAmount = 14;
/** Tiles in the wall after the first draw. With this many, the tiles have just been dealt. */
export const MaxHeapAmount = ColorAmount * BlockAmountOfEachColor - SEATS * HandBlockAmount - 1;

/** Seconds for a discard, for a claim, and what the deal adds to the first turn. */
export const DiscardCountTime = 7;
export const PengCountTime = 3;
export const DealBlocksDuration = 3;

/** All tiles, in the order of their kinds. */
export const allTiles = (): MahjongBlockE[] =>
  Array.from({ length: ColorAmount * BlockAmountOfEachColor }, (_, at) => Math.floor(at / BlockAmountOfEachColor) + 1);

/** The position that plays `turns` turns after `pos`. */
export const seatAfter = (pos: number, turns = 1): number => (pos + turns) % SEATS;

/** Of the seats that ask for a discard, the one whose turn would come first. */
export const nearestAfter = (discarder: number, askers: readonly number[]): number | undefined =>
  [1, 2, 3].map((turns) => seatAfter(discarder, turns)).find((pos) => askers.includes(pos));
