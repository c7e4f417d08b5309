import type { GameServer } from '../../server';
import type { Pen } from './pen';

export const penOf = ({ store }: GameServer, uid: string): Pen => store.table<Pen>('shearing/pens').get(uid)!;

/** The cuts, each a mibo and a block, that free the rewards of these sizes. */
export const cutsFor = (pen: Pen, ...sizes: number[]): [mibo: number, block: number][] =>
  pen.treasures
    .filter(({ blocks }) => sizes.includes(blocks.length))
    .flatMap(({ mibo, blocks }) => blocks.map((block): [number, number] => [mibo, block]))
    .filter(([mibo, block]) => !pen.cut[mibo]!.includes(block));
