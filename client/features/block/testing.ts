import type { RunningGame } from '#testing';

/** Newcomers have this block besides the usual ones. */
export const GIFT = 30_705;

/** The address of all messages about plans. */
export const LOGIC = '/mibo/v1/game/logic_server/v1';

/** Goes from the hall to the collection's page of blocks, and taps on from there. */
export async function opensTin({ taps, sees }: RunningGame, ...way: string[]): Promise<void> {
  await taps('collect');
  await taps('砖块');
  await sees('tin');
  for (const each of way) await taps(each);
}

/** The blocks of a theme, or its first ones. */
export const idsOf = (theme: number, count = 16): number[] =>
  Array.from({ length: count }, (_, index) => 30_001 + theme * 16 + index);
