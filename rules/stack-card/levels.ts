import { type Ring, type RingPlace, ringId, StackCardItemConfig } from './ring';

/**
 * What rings are drawn from, until `blockCount` of them have a colour. Values that are listed twice are twice as
 * likely.
 */
export interface Stage {
  id: number;
  blockCount: number;
  colorList: readonly number[];
  cardList: readonly number[];
  /** The first entry is the chance in percent that a freed ring helps the player. */
  passWeight?: readonly number[];
}

/** What each layer holds, by its number. */
export type Layers<Entry = RingPlace> = Record<number, Entry[]>;

/** A level as it is played. The counts with `AD` are what one refill brings. */
export interface StackCardLevel {
  widthNum: number;
  heightNum: number;
  levelKey: number;
  levelData: Layers<Ring>;
  dealCardCount: number;
  dealCardCountAD: number;
  revocationCount: number;
  revocationCountAD: number;
  /** 0 draws from the tutorial's stages, 1 from the map's. */
  difficulty: number;
  mapSize: number;
  /** 1 runs the guide. */
  guid: number;
}

/** Layer, column and row. */
// biome-ignore format: a line for each layer
const TUTORIAL = [
  [1, 28, 20], [1, 20, 28], [1, 12, 36], [1, 28, 36], [1, 12, 20],
  [2, 24, 24],
  [3, 20, 20],
  [4, 16, 24],
  [5, 12, 28], [5, 20, 28],
  [6, 16, 32],
  [7, 20, 36], [7, 20, 28],
  [8, 24, 32], [8, 24, 24],
  [9, 28, 28],
] as const;

/** The ring to begin with, and those that get an animal at the dead end. */
export const LESSON = { first: '9-28-28', deadEnd: ['7-20-36', '7-20-28'], animal: 1 };

const TUTORIAL_COLOURS = [1, 1, 1, 2, 2, 2, 3, 3, 2, 3, 3, 4, 4, 4, 4];
const TUTORIAL_ANIMALS = [0, 0, 0, 0, 0, 3, 6, 5, 6, 7, 8, 8, 11, 12, 12];

export function getFirstMapCfg(): Layers {
  const layers: Layers = {};
  for (const [layerNum, rolNum, rowNum] of TUTORIAL)
    layers[layerNum] = [...(layers[layerNum] ?? []), { layerNum, rolNum, rowNum }];
  return layers;
}

export const getFirstPatternData = (): Stage[] =>
  TUTORIAL_COLOURS.map((colour, at) => ({
    id: at + 1,
    blockCount: at + 3,
    colorList: [colour],
    cardList: [TUTORIAL_ANIMALS[at]!],
  }));

function ringsOf(layers: Layers): Layers<Ring> {
  const blank = (at: RingPlace) => new StackCardItemConfig(ringId(at), 0, 0, at.rolNum, at.rowNum, at.layerNum);
  return Object.fromEntries(Object.entries(layers).map(([layer, places]) => [layer, places.map(blank)]));
}

const common = { widthNum: 6, heightNum: 8, levelKey: 1, revocationCount: 0 };

export const getFirstLevel = (): StackCardLevel => ({
  ...common,
  levelData: ringsOf(getFirstMapCfg()),
  dealCardCount: 0,
  dealCardCountAD: 0,
  revocationCountAD: 0,
  difficulty: 0,
  mapSize: 1,
  guid: 1,
});

export const getSecondLevel = (layers: Layers): StackCardLevel => ({
  ...common,
  levelData: ringsOf(layers),
  dealCardCount: 3,
  dealCardCountAD: 3,
  revocationCountAD: 1,
  difficulty: 1,
  mapSize: 2,
  guid: 0,
});
