/*
 * Asks a test server for the rankings by area, as the client does, and checks which areas are
 * listed, whom a flock shows and how its players are counted. `at` starts a server at a fixed
 * moment and `ranking` fetches and decodes one list. The tests write areas and results straight
 * into the server's tables instead of playing games.
 */
import { expect, test } from 'vitest';
import { C2SS_GetRankInfo, GetRankInfoResp } from '#messages/hall';
import { toBase64 } from '#schema/base64';
import { bytesOf } from '#schema/message';
import { MINUTE } from '#schema/times';
import { timeOf } from '../../frame/days';
import { TestPlayer, testServer } from '../../testing';

async function ranking(player: TestPlayer, level: number, adCode: string) {
  const info = toBase64(bytesOf(new C2SS_GetRankInfo({ level, adCode })));
  const reply = await player.fetch('/mibo/v1/game/rank_info_byte_new', { body: { info } });
  return GetRankInfoResp.decode(new Uint8Array(await reply.arrayBuffer())).list;
}

/**
 * The clock stands still, so the hour can't shift during a test. Days may be fractions: 1.9 is
 * late in the evening of day 1.
 */
const at = (day: number, ms = 0) => testServer({ clock: { time: timeOf(day) + ms, stopped: true } });

test('of 38 districts the best 37 are listed, also empty ones, and the player’s own in any case', async () => {
  const server = await at(1);
  server.town.empty();
  const player = await TestPlayer.enter(server);
  const listed = async () => (await ranking(player, 2, '500000')).map(({ adCode }) => adCode);
  server.players.change(`${player.uid}`, { area: '500243' });
  expect(await listed()).toHaveLength(37);
  expect(await listed()).toContain('500243');
  // Once the player lives elsewhere the district drops out, so only their living there had kept it
  // among the 37.
  server.players.change(`${player.uid}`, { area: '110101' });
  expect(await listed()).not.toContain('500243');
});

test('a full flock begins with the real player, though he lost, and counts all who played', async () => {
  const server = await at(1.9);
  const player = await TestPlayer.enter(server);
  const uid = `${player.uid}`;
  server.players.change(uid, { area: '330106' });
  // `time` comes back as `ts` in the ranking, and 77 is easy to recognise there.
  server.today.change(uid, (row) => void Object.assign(row, { state: 2, fail: 4, time: 77 }));
  const { list, allScore, winScore, failScore } = (await ranking(player, 0, '0')).find(
    ({ adCode }) => adCode === '330000',
  )!;
  expect(list).toHaveLength(36);
  expect(list[0]).toMatchObject({ uid: Number(uid), state: 2, fail: 4, ts: 77 });
  // More than 100 played though only 36 are listed, so the counts can't come from the list.
  expect([allScore > 100, winScore + failScore]).toEqual([true, allScore]);
});

test('five minutes after midnight the meadow is lively, and has every tomb', async () => {
  const server = await at(1, 5 * MINUTE);
  const provinces = await ranking(await TestPlayer.enter(server), 0, '0');
  const fails = provinces.flatMap(({ list }) => list.filter(({ state }) => state === 2).map(({ fail }) => fail));
  // Turns a number of fails into how many steps it reaches: 45 passes 10, 20 and 40, which gives
  // 3.
  const tombs = fails.map(
    (fail) => [10, 20, 40, 70, 100, 140, 180, 230, 500, 800].filter((step) => step <= fail).length,
  );
  // Ten steps allow the results 0 to 10, so 11 different ones mean that each occurs, also the
  // last, which takes at least 800 fails.
  expect([provinces.length, new Set(tombs).size]).toEqual([34, 11]);
});
