/*
 * Checks the single choice of a home through the real routes: which areas are accepted, what a
 * repeated or different choice gets, when the move takes place, and how the controls undo it. The
 * codes come from the binary route, while the homes are read directly from the server's players.
 */
import { expect, test } from 'vitest';
import { C2SS_UserUpdateAdCode, SS2C_UserUpdateAdCodeAck } from '#messages/hall';
import { toBase64 } from '#schema/base64';
import { bytesOf } from '#schema/message';
import { HOUR } from '#schema/times';
import { busyHomes } from '../../services/areas';
import { TestPlayer, testFolder, testServer } from '../../testing';

const { Success, Fail, ConfigErr } = SS2C_UserUpdateAdCodeAck.AckCode;

/**
 * The message travels as base64 in the field `info`, and the answer comes back as bytes.
 */
async function chooses(player: TestPlayer, adCode: string) {
  const body = { info: toBase64(bytesOf(new C2SS_UserUpdateAdCode({ adCode }))) };
  const reply = await player.fetch('/mibo/v1/game/update_user_ad_code', { body, query: { isByte: 'true' } });
  return SS2C_UserUpdateAdCodeAck.decode(new Uint8Array(await reply.arrayBuffer())).code;
}

const homeOf = ({ server, uid }: TestPlayer) => server.players.get(uid).area;

test('a new player lives in a big city, and moves once, to an area that is not divided further', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  expect(busyHomes().map(({ adCode }) => adCode)).toContain(homeOf(player));

  // A refused area does not use up the choice, so the valid one after these still succeeds.
  for (const divided of ['0', '130000', '130100', '110000', '999999'])
    expect(await chooses(player, divided), divided).toBe(ConfigErr);
  expect(await chooses(player, '130102')).toBe(Success);
  expect([await chooses(player, '130102'), await chooses(player, '810000')]).toEqual([Success, Fail]);
  expect((await player.post('/mibo/v1/game/update_user_area', { area_id: '810000' })).err_code).not.toBe(0);
  // Entering again must not draw a new home over the chosen one.
  await TestPlayer.enter(server);
  expect(server.players.get(player.uid)).toMatchObject({ area: '130102', choice: { time: server.clock.seconds } });
});

test('a player who has a result today moves at midnight, also after a restart', async () => {
  const data = testFolder();
  const before = await testServer({ data });
  const player = await TestPlayer.enter(before);
  const old = homeOf(player);
  // Any state that is not zero makes the move wait for midnight.
  before.today.change(player.uid, (result) => Object.assign(result, { state: 2 }));
  expect(await chooses(player, '810000')).toBe(Success);
  await before.close();

  const { clock, players } = await testServer({ data });
  // Midnight is 14 hours after the clock's start. One millisecond before it the old home still
  // holds, which shows that the restarted server kept the timer and did not run it early.
  clock.advance(14 * HOUR - 1);
  expect(players.get(player.uid).area).toBe(old);
  clock.advance(1);
  expect(players.get(player.uid).area).toBe('810000');
});

test('the controls take a home away, and the choice with it', async () => {
  const server = await testServer({ controls: true });
  const player = await TestPlayer.enter(server);
  await chooses(player, '130102');
  const body = new URLSearchParams({ uid: player.uid, area: '0' });
  await fetch(`${server.address}/controls/home`, { method: 'PUT', body });
  expect(homeOf(player)).toBe('0');
  // Without the cleared choice this would be Fail, since the player had chosen another area
  // before.
  expect(await chooses(player, '810000')).toBe(Success);
});
