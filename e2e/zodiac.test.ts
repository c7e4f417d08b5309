/*
 * Lets two players clear the level for different camps, moves on to the next day and collects both
 * rewards. `clearsLevel` does the picking and playing, and the server's table shows in between
 * that both clears were kept.
 */
import { expect } from 'vitest';
import { planWin } from '#rules/testing';
import { ItemId } from '#schema/items';
import { readMap } from '../server/services/day-levels';
import { celebrates, gameOf } from './daily-game';
import { journey, type Player } from './journey';

/** Picks a camp, and clears its level. The recommended camp comes first, and `leafing` leads to the others. */
async function clearsLevel(player: Player, ...leafing: string[]): Promise<void> {
  await player.does('生肖排行/body', ...leafing, '立即挑战', '确定');
  await player.sees('第 1 关');
  const { map, mapSeed } = gameOf(player);
  const uid = await player.uid();
  // Two maps are played in a row with the same seed: first the player's own one from the server,
  // then the one that `gameOf` gave.
  await player.takes(planWin(readMap(player.server.games.ownLevels('zodiac', uid)!.maps[0]!), mapSeed));
  await player.sees('通关以提升生肖排名');
  await player.takes(planWin(readMap(map), mapSeed));
  await celebrates(player);
}

journey(
  'two players clear the level for two camps, and each has the reward after midnight',
  async (ann, join) => {
    const { server } = ann;
    server.town.empty();
    await ann.enters();
    await clearsLevel(ann, 'panel/left');
    const bob = await join();
    await bob.enters();
    await clearsLevel(bob);
    await bob.taps('生肖排行/body');
    await bob.sees('今日已通关');
    const [day] = server.store.table<Record<string, number>>('zodiacClears').entries();
    // An entry is a pair of key and record, so `day[1]` holds the clears. The two values differ
    // because Ann leafed to the left.
    expect(Object.values(day![1])).toEqual([12, 1]);

    // Twenty-four hours cross midnight from any time of day.
    await ann.sleeps(24);
    // Taking the reward with its button and closing the dialog must both pay out.
    for (const [player, way] of [
      [ann, '获取排名奖励'],
      [bob, 'dialog-zodiac-race/panel/close'],
    ] as const) {
      await player.returns();
      await player.taps('生肖排行/body');
      await player.sees('获取排名奖励');
      await player.waits(1.6);
      await player.taps(way);
      await player.sees(`x${server.wallet.count(await player.uid(), ItemId.PlanetCoin)}`);
      await player.does('item-new-pop/confirm', '生肖排行/body');
      await player.sees('今日生肖关卡通关排行');
    }
  },
  { activities: ['zodiac'] },
);
