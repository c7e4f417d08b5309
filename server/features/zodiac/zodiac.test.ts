/*
 * Takes campers through joining, playing, midnight payment and the change of runs, with the clock
 * set by hand. The `camper` helper wraps one player and splits a game into its beginning and its
 * end, so that two games can be open together. The payment test needs a server that outlives a
 * stop, while the last test looks at the levels alone.
 */
import { expect, onTestFinished, test } from 'vitest';
import { SS2C_ZodiacModeInfo as InfoAck, LS2C_GetZodiacMatchInfo_Ack as RankingAck } from '#messages/seasonal-zodiac';
import { measureHardness } from '#rules/casual-player';
import { ItemId } from '#schema/items';
import { gamePaths } from '#schema/paths';
import { DAY } from '#schema/times';
import { CAMPS, costumeOfCamp } from '#schema/zodiac';
import { timeOf } from '../../frame/days';
import type { GameServer } from '../../server';
import { readMap } from '../../services/day-levels';
import { aCostume } from '../../services/gifts';
import { lastingServer, TestPlayer, testServer, winningPlay } from '../../testing';
import { zodiacLevels } from './levels';

const PATH = '/mibo/v1/game/zodiac';
/**
 * Noon with a stopped clock. Residents' clears grow with the time of day, so two rankings can only
 * be compared if no time passes between them.
 */
const on = (day: number) => ({ activities: ['zodiac'], clock: { time: timeOf(day + 0.5), stopped: true } });

async function camper(server: GameServer, account: string) {
  const player = await TestPlayer.enter(server, account);
  const bytes = async (name: string) => new Uint8Array(await (await player.fetch(`${PATH}/${name}`)).arrayBuffer());
  const starts = () => player.get<{ map_seed_2: string; map_md5: string[] }>(gamePaths.zodiac.start);
  async function begins() {
    const { data } = await starts();
    const { seal, mapSeed } = server.games.get(data.map_seed_2)!;
    const result = { map_seed_2: `${data.map_seed_2}.${seal}`, play_info: winningPlay(data.map_md5, mapSeed) };
    // The state '1' reports a win. The result is sent only when the returned function is called.
    return async (rank_state = '1') =>
      (await player.post<{ skin_id?: number; coin?: number }>(gamePaths.zodiac.over, { ...result, rank_state })).data;
  }
  return {
    uid: player.uid,
    starts,
    begins,
    wins: async () => (await begins())(),
    joins: async (camp: number) => (await player.post(`${PATH}/game_join`, { type: `${camp}` })).err_code,
    info: async () => InfoAck.decode(await bytes('info')),
    ranking: async () => RankingAck.decode(await bytes('match_info')),
    hasSeenPrize: () => player.post('/mibo/v1/game/remove_msg_marker', { marker_key: 'zodiac_award' }),
    coins: () => server.wallet.count(player.uid, ItemId.PlanetCoin),
  };
}

const countOf = ({ zodiacData }: RankingAck, camp: number) =>
  zodiacData.find(({ zodiac }) => zodiac === camp)!.winCount;

test('a camp is chosen once a run, the smallest is recommended, and only its members may play', async () => {
  const server = await testServer(on(7));
  // Without residents the sizes of the camps depend on the two players alone, so the recommended
  // camp is known.
  server.town.empty();
  const [ann, bob] = [await camper(server, 'ann'), await camper(server, 'bob')];
  expect((await ann.starts()).err_code).toBe(10001);
  const codes = [];
  // 0 and 13 lie just outside the camps, 1 is accepted twice, and the change to 2 is refused.
  for (const camp of [0, 13, 1, 1, 2]) codes.push(await ann.joins(camp));
  expect(codes).toEqual([10001, 10001, 0, 0, 10001]);
  expect(await ann.info()).toMatchObject({ selectZodiac: 1, todayPassed: false });
  // Bob has no camp, which is read as 0.
  expect(await bob.info()).toMatchObject({ selectZodiac: 0, recommendZodiac: 2 });
  expect((await ann.starts()).data.map_md5).toHaveLength(2);

  // Day 14: the run is being settled, so neither joining nor playing works.
  server.clock.advance(7 * DAY);
  expect([await bob.joins(2), (await ann.starts()).err_code]).toEqual([10001, 10001]);
  // Day 62, when the next run is announced but has not begun.
  server.clock.advance(48 * DAY);
  const back = await camper(server, 'ann');
  expect((await back.info()).code).toBe(InfoAck.AckCode.Fail);
  // Day 63 opens the new run. Ann's old camp has lapsed, so she may join camp 2 this time.
  server.clock.advance(DAY);
  expect([(await back.info()).selectZodiac, await back.joins(2)]).toEqual([0, 0]);
});

test('one clear a day counts, and the first of a run brings the costume, or coins in its place', async () => {
  const server = await testServer(on(7));
  const [ann, bob] = [await camper(server, 'ann'), await camper(server, 'bob')];
  for (const each of [ann, bob]) await each.joins(5);
  // Bob owns the costume beforehand, which is why his win brings 200 coins below.
  server.wallet.grant(bob.uid, [aCostume(costumeOfCamp(5))]);
  const before = countOf(await ann.ranking(), 5);
  // A lost game must not count as today's clear.
  await (await ann.begins())('2');
  expect((await ann.info()).todayPassed).toBe(false);
  // Both games begin before either ends, as no game can begin after a clear.
  const [first, second] = [await ann.begins(), await ann.begins()];
  expect([(await first()).skin_id, (await second()).skin_id]).toEqual([costumeOfCamp(5), undefined]);
  expect(await bob.wins()).toMatchObject({ coin: 200 });
  // Ann's two wins count once and Bob's once.
  expect(countOf(await ann.ranking(), 5)).toBe(before + 2);
  expect([(await ann.info()).todayPassed, (await ann.starts()).err_code]).toEqual([true, 10001]);
  server.clock.advance(DAY);
  // The clear of a new day counts, but the costume comes once in a run.
  expect(await ann.wins()).not.toHaveProperty('skin_id');
});

test("midnight pays players who have cleared the level by their camp's place, once, also after downtime", async () => {
  // Day 13 is the last day of play, so the following midnight pays for it.
  const server = await lastingServer({ ...on(13), activities: [], calendar: true });
  onTestFinished(() => server.close());
  const campers: Awaited<ReturnType<typeof camper>>[] = [];
  for (const camp of CAMPS) {
    campers.push(await camper(server, `player${camp}`));
    await campers.at(-1)!.joins(camp);
    await campers.at(-1)!.wins();
  }
  // Joins without playing: belonging to a camp earns nothing unless the level was cleared.
  const idle = await camper(server, 'idle');
  await idle.joins(1);
  const before = idle.coins();
  await server.stop();
  // Midnight passes while the server is down. The first restart has to make up for the payment and
  // the second must not repeat it.
  server.clock.set({ time: timeOf(14.5), stopped: true });
  await server.restart();
  await server.restart();

  const last = await idle.ranking();
  const counts = last.zodiacData.map(({ winCount }) => winCount);
  expect([last.lastMatchTime, last.items, idle.coins()]).toEqual([20260117, [], before]);
  expect(counts).toEqual(counts.toSorted((one, other) => other - one));
  // Residents bring 50 to 300 clears by the end of the day, and each camp has one real player: 51
  // to 301.
  expect(counts.filter((count) => count < 51 || count > 301)).toEqual([]);
  // The players were made in the order of the camps, so camp 1 is at index 0.
  const inOrder = last.zodiacData.map(({ zodiac }) => campers[zodiac - 1]!);
  // The expected list needs a ranking without a tie for the first place, as level camps would both
  // get 500. Idle's coins serve as the starting amount of all.
  expect(inOrder.map((each) => each.coins() - before)).toEqual([500, 300, 300, 200, 200, 200, ...Array(6).fill(100)]);
  const [first] = inOrder;
  // Reading the prize does not use it up, so a second request after a lost answer shows it again.
  for (const _ of ['lost', 'heard'])
    expect((await first!.ranking()).items).toMatchObject([{ ItemId: ItemId.PlanetCoin, ItemCount: 500 }]);
  // Removing the marker is what ends the telling.
  await first!.hasSeenPrize();
  expect((await first!.ranking()).items).toEqual([]);
});

test('no level of the week is hopeless for a casual player', () => {
  // Measures the second map of each day's level, and the hardest of the seven decides.
  const hardness = zodiacLevels.map((levels) => measureHardness(readMap(levels().maps[1]!)));
  expect(Math.max(...hardness)).toBeLessThan(0.5);
});
