import type { Player } from './journey';

/** Taps on one free ring after the other until some words are seen. */
export async function scoopsUntil(player: Player, words: string): Promise<void> {
  for (let round = 0; round < 200 && !(await player.isSeen(words)); round++) {
    const nodes = await player.inGame<{ path: string }[]>('nodes');
    const free = nodes.flatMap(({ path }) => /free\/[\d-]+\/touch$/.exec(path) ?? []);
    // A ring under a banner is tried again in the next round.
    for (const ring of free) await player.inGame('tap', ring).catch(() => {});
    await player.waits(0.7);
  }
  await player.sees(words);
}
