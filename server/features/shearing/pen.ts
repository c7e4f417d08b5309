import {
  ShearingActivityReward,
  ShearingBlock,
  ShearingItem,
  ShearingMibo,
  ShearingRewardItem,
} from '#messages/seasonal-shearing';
import type { ItemType } from '#schema/items';
import type { Dice } from '../../frame/dice';

export const MIBOS = 6;
export const BLOCKS = 6;

/** The blocks of wool that a reward of each size can lie under. They are numbered in two rows of three. */
const groups: Record<number, number[][]> = {
  4: [
    [0, 1, 3, 4],
    [1, 2, 4, 5],
  ],
  2: [
    [0, 1],
    [1, 2],
    [3, 4],
    [4, 5],
    [0, 3],
    [1, 4],
    [2, 5],
  ],
  1: [[0], [1], [2], [3], [4], [5]],
};

export interface Thing {
  id: number;
  type: ItemType;
  count: number;
}

/** A reward under the wool of one mibo. Those under more than one block are the stage's own. */
interface Treasure extends Thing {
  mibo: number;
  blocks: number[];
}

/** A player's stage. */
export interface Pen {
  level: number;
  treasures: Treasure[];
  /** For each mibo, the blocks of wool that are cut off. */
  cut: number[][];
}

/** Hides each thing under as many blocks as its size says. The largest must come first. */
export function layOut(level: number, things: readonly [size: number, thing: Thing][], dice: Dice): Pen {
  const treasures: Treasure[] = [];
  const isFree = (mibo: number, block: number) =>
    !treasures.some((each) => each.mibo === mibo && each.blocks.includes(block));
  for (const [size, thing] of things) {
    const places = Array.from({ length: MIBOS }, (_, mibo) =>
      groups[size]!.filter((blocks) => blocks.every((block) => isFree(mibo, block))).map((blocks) => ({
        mibo,
        blocks,
      })),
    );
    treasures.push({ ...thing, ...dice.pick(places.flat()) });
  }
  return { level, treasures, cut: Array.from({ length: MIBOS }, () => []) };
}

export const isGot = ({ cut }: Pen, { mibo, blocks }: Treasure): boolean =>
  blocks.every((block) => cut[mibo]!.includes(block));

export const stageRewardsOf = (pen: Pen): ShearingActivityReward[] =>
  pen.treasures
    .filter(({ blocks }) => blocks.length > 1)
    .map((each) => {
      const item = new ShearingRewardItem({ itemId: each.id, itemType: each.type });
      return new ShearingActivityReward({ isGot: isGot(pen, each), item });
    });

/** A mibo as its player may know it: nothing is told of a reward until some of its wool is off. */
export function miboOf(pen: Pen, index: number): ShearingMibo {
  const cut = pen.cut[index]!;
  const seen = pen.treasures.filter(
    ({ mibo, blocks }) => mibo === index && blocks.some((block) => cut.includes(block)),
  );
  return new ShearingMibo({
    index,
    blocks: Array.from({ length: BLOCKS }, (_, block) => new ShearingBlock({ isSheared: cut.includes(block) })),
    items: seen.map(
      (each) =>
        new ShearingItem({ blockIds: each.blocks, itemId: each.id, itemType: each.type, isGot: isGot(pen, each) }),
    ),
  });
}
