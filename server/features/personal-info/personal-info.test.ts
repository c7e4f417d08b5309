/*
 * Plays the card route and the gender and title messages as a client would, over HTTP and the
 * logic socket, and compares the answers with what the server has stored. Each test starts a
 * server of its own, so counts, genders and titles never leak from one test to the next. Wins are
 * told straight to gameEnded instead of being played.
 */
import { expect, test } from 'vitest';
import {
  C2LS_GetTitle,
  C2LS_SetPlayerGender,
  C2LS_SetTitle,
  LS2C_GetTitle_Ack,
  LS2C_SetPlayerGender_Ack,
  LS2C_SetTitle_Ack,
} from '#messages/personal-info';
import { DAY } from '#schema/times';
import { TestPlayer, testServer } from '../../testing';

const { Success, Fail } = LS2C_SetTitle_Ack.AckCode;

/**
 * Without a query the player looks at their own card. A refused request leaves data empty, which
 * is how the tests notice that nobody was found.
 */
const cardOf = async (player: TestPlayer, query: Record<string, string> = { uid: player.uid }) =>
  (await player.get<Record<string, unknown> | undefined>('/mibo/v1/game/card_info', query)).data;

test('a card is found by its uid or its fid, and by no other name', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  server.players.change(player.uid, { area: '0' });
  const { uid, fid, friendNumber, area } = server.town.residents[9]!;
  const card = await cardOf(player, { uid });
  expect(card).toMatchObject({ uid, fid, serial_number: friendNumber, ad_code: area, has_new_title: false });
  // A fid goes before a uid: the player's own uid is sent along here, and the resident's card
  // still comes back.
  expect(await cardOf(player, { fid, uid: player.uid })).toEqual(card);
  for (const query of [{ fid: uid }, { uid: fid }, { fid: friendNumber }, {}] as Record<string, string>[])
    expect(await cardOf(player, query)).toBeFalsy();

  const own = server.cards.inChat(player.uid);
  expect(own).toMatchObject({ Name: `咪波咪波${own.fid.slice(-4)}`, adCode: '' });
  expect(await cardOf(player)).toMatchObject({ name: own.Name, ad_code: '0', ad_code_expire_at: 0, skin_num: 20 });
});

test('a day counts as one win, however often it is won', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const { uid } = player;
  // The lost game counts nothing, the first win counts one, and the second is skipped because the
  // day's best was already 100.
  for (const won of [false, true, true]) server.gameEnded.tell({ uid, kind: 'daily', won });
  server.clock.advance(DAY);
  // The new day's daily win makes two. Topic, theme and zodiac share one count, hence three.
  for (const kind of ['daily', 'topic', 'theme', 'zodiac'] as const) server.gameEnded.tell({ uid, kind, won: true });
  expect(await cardOf(player)).toMatchObject({ win_count: 2 });
  expect(server.cards.of(uid)).toMatchObject({ topicCount: 3, lastSeen: server.clock.seconds });
});

test('the gender is set once, also against what an app tells later', async () => {
  const player = await TestPlayer.enter(await testServer());
  const codes = [];
  // 0 and 3 are no choices; 2 is stored, and repeating it succeeds again; 1 comes too late.
  for (const gender of [0, 3, 2, 2, 1])
    codes.push((await player.ask('logic', new C2LS_SetPlayerGender({ gender }), LS2C_SetPlayerGender_Ack)).code);
  expect(codes).toEqual([Fail, Fail, Success, Success, Fail]);
  await player.post('/mibo/v1/game/update_user', { gender: '0' });
  expect(await cardOf(player)).toMatchObject({ gender: 2 });
});

test('a title is owned once its count is reached, is new until it was told, and can then be worn', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const wears = async (titleId: number) =>
    (await player.ask('logic', new C2LS_SetTitle({ titleId }), LS2C_SetTitle_Ack)).code;
  const titles = async () =>
    (await player.ask('logic', new C2LS_GetTitle(), LS2C_GetTitle_Ack)).titles.map(
      ({ id, redDot }) => `${id}${redDot ? '!' : ''}`,
    );
  const wins = () => server.gameEnded.tell({ uid: player.uid, kind: 'mahjong', won: true });

  for (let count = 0; count < 9; count++) wins();
  // Asking for the titles also marks them as told, so has_new_title is false right after this,
  // until the tenth win earns title 13.
  expect([await titles(), await wears(13), await wears(0)]).toEqual([['1!', '2!'], Fail, Fail]);
  expect(await cardOf(player)).toMatchObject({ title: 0, has_new_title: false });
  wins();
  expect(await cardOf(player)).toMatchObject({ has_new_title: true });
  expect([await titles(), await wears(13)]).toEqual([['1', '2', '13!'], Success]);
  expect(await cardOf(player)).toMatchObject({ title: 13, has_new_title: false });
  // There are fewer costumes than the highest titles ask for.
  server.cards.add(() => ({ winCount: 5000 }));
  expect((await titles()).slice(0, 12)).toHaveLength(12);
  // No exclamation mark here, since the request before has already told this title.
  expect((await titles())[11]).toBe('12');
});
