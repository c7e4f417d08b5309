/*
 * Tests how gifts on the world map are occupied, played for, won and shown afterwards, for owners
 * and for helpers. Each `Walker` is a player with a position, a socket and a stored record;
 * `takes` gets them a gift, `begins` starts a level and gives the function that ends it, and
 * `plays` does both. Because `begins` and the ending are separate, a test can leave a level
 * running while somebody else wins, the server restarts or the player starts another. Expectations
 * look at the answers, at the pushed messages and at the server's own records.
 */
import { expect, onTestFinished, test } from 'vitest';
import {
  ChallengeMsgReadReqInfo,
  CollectAwardMsgReadReqInfo,
  CollectAwardNtfInfo,
  GameOverAckInfo,
  GameOverResp,
  GameStartAckInfo,
  GiftChallengeSuccessNtfInfo,
  UserActiveData,
  UserLoginNtfInfo,
  UserOccupyGiftAckInfo,
  UserStateNtfInfo,
  UserTrendsAckInfo,
  UserTrendsReqInfo,
} from '#messages/world';
import { ItemId, ItemType } from '#schema/items';
import { DAY, SECOND } from '#schema/times';
import { MaxFlagId, TrendEvent } from '#schema/world';
import { timeOf } from '../../frame/days';
import type { GameServer } from '../../server';
import { DayLevels } from '../../services/day-levels';
import type { EndedGame } from '../../services/game-ended';
import { lastingServer, testServer } from '../../testing';
import { setOf, themes } from './catalogue';
import { MOST_HELPS } from './challenges';
import { layGift, meadow } from './rigging';
import { Walker } from './testing';

const { Free, BindGift, Complete } = UserActiveData.State;
const { Success, CompleteLate, NotComplete } = GameOverAckInfo.AckCode;
const home = meadow();
const COSTUME = 100;

async function withAnn(options = {}) {
  const server = await testServer(options);
  // Without residents nobody else takes a gift or helps with one, so what happens is the players'
  // doing.
  server.town.empty();
  return { server, ann: await Walker.enter(server, 'ann12345678', home) };
}

/** A player who has won their own gift, and stands on the same tile. */
async function helperOn(server: GameServer): Promise<Walker> {
  // One tile aside, so that his own gift stays apart from the one that lies on `home`.
  const bob = await Walker.enter(server, 'bob12345678', { ...home, x: home.x + 1 });
  await bob.takes(COSTUME + 1);
  await bob.plays(true);
  await bob.steps(home);
  return bob;
}

/**
 * Takes the newest, since every connecting and some acknowledgements bring another of these
 * messages.
 */
const lastLogin = async ({ socket }: Walker) => (await socket.heard(UserLoginNtfInfo)).at(-1)!;
const feedOf = async ({ socket }: Walker) =>
  (await socket.says(new UserTrendsReqInfo({ pageNo: 1, pageSize: 8 }), UserTrendsAckInfo))!.trendData;

test('of two who occupy one gift, one gets it, and only they may play', async () => {
  const { AckCode } = UserOccupyGiftAckInfo;
  const { server, ann } = await withAnn();
  const bob = await Walker.enter(server, 'bob12345678', home);
  // A gift with the id 0 stands for an empty tile: there is nothing to occupy.
  layGift(server, home, 0);
  expect(await ann.occupies('any')).toBe(AckCode.NoGift);
  const gift = layGift(server, home, COSTUME);
  // A gift lies here, but the player names another one, so they are told to refresh instead of
  // getting it.
  expect(await ann.occupies('an older one')).toBe(AckCode.GiftDataRefresh);
  // The order decides: ann is first, bob finds it occupied, and ann's second try is refused
  // because she holds a gift already.
  const codes = [await ann.occupies(gift), await bob.occupies(gift), await ann.occupies(gift)];
  expect(codes).toEqual([AckCode.Success, AckCode.GiftBeOccupied, AckCode.AlreadyHaveGift]);
  expect(await bob.begins()).toBeUndefined();
  expect(await ann.begins()).toBeDefined();
  // The world has a level of the day of its own, apart from the one that `of` gives without a
  // second argument.
  expect(DayLevels.of(server.clock.day, 'world').title).not.toBe(DayLevels.of(server.clock.day).title);
});

test('a win after a loss pays once, and its costume is listed until it has been shown', async () => {
  const { server, ann } = await withAnn();
  await ann.takes(COSTUME);
  expect((await ann.plays(false)).code).toBe(NotComplete);
  // Two levels are started for one gift before either has ended, to see that only one of them can
  // pay.
  const [first, second] = [(await ann.begins())!, (await ann.begins())!];
  const reply = await first(true);
  expect(reply).toMatchObject({ code: Success, game_over_resp: { reward_id: COSTUME, award_list: [] } });
  // Sending the first ending again repeats the same reply, and the second level's win comes too
  // late. So the counts below are 1, not 2 or 3.
  expect([await first(true), (await second(true)).code]).toEqual([reply, CompleteLate]);
  expect([server.costumes.has(ann.uid, COSTUME), ann.record.wins, server.cards.of(ann.uid)!.worldWins]).toEqual([
    true,
    1,
    1,
  ]);
  expect(await ann.begins()).toBeUndefined();
  await ann.connects();
  expect(await lastLogin(ann)).toMatchObject({ collectAwards: [COSTUME], userData: { curState: Complete } });
  // Reading the message is what takes the costume off the list; connecting alone leaves it there.
  await ann.socket.says(new CollectAwardMsgReadReqInfo({ msgId: COSTUME }), UserLoginNtfInfo);
  expect(ann.record.collectAwards).toEqual([]);
});

test('an owned costume becomes another, and a topic adds blocks of its theme, of another, or coins', async () => {
  const { server, ann } = await withAnn({ activities: ['world-activity'] });
  const [topic, theme] = [...themes()].at(-1)!;
  const winsOnNextDay = async () => {
    // A won gift ends the day's play, so each further win needs a new day.
    server.clock.set({ time: server.clock.now + DAY, stopped: true });
    await ann.connects();
    await ann.takes(topic);
    return (await ann.plays(true)).game_over_resp!;
  };
  // The first win finds ann without this costume, so she gets the topic's own one and the first
  // four blocks of its theme.
  const own = await winsOnNextDay();
  expect(own).toMatchObject({ reward_type: GameOverResp.RewardType.TopicSkin, reward_id: topic });
  expect(own.award_list.map(({ award_id }) => award_id)).toEqual(server.blocks.ofTheme(theme).slice(0, 4));

  // Now she has both the costume and every block of its theme, which forces a replacement for
  // each.
  for (const id of server.blocks.ofTheme(theme)) server.blocks.add(ann.uid, id);
  // Must be noted before the win, for the new costume is no longer lacking after it.
  const lacking = server.costumes.stillToWin(ann.uid).concat([...themes().keys()].filter((id) => id !== topic));
  const other = await winsOnNextDay();
  expect(lacking).toContain(other.reward_id);
  expect(other.award_list.map(({ award_type }) => award_type)).toEqual(Array(4).fill(ItemType.block));
  expect(ann.record.collectAwards).toEqual([topic]);

  // With no block left to give, the four blocks turn into a single gift of 100 coins.
  server.blocks.change(ann.uid, ({ owned }) => void owned.push(...server.blocks.lacking(ann.uid)));
  expect((await winsOnNextDay()).award_list).toMatchObject([{ award_id: ItemId.PlanetCoin, award_count: 100 }]);
});

test("the set's last costume brings the activity's title, untold until the next step", async () => {
  const { server, ann } = await withAnn({ with: ['world-35'] });
  // Gives all of the set but its first costume, which is then won by playing, so that the win
  // itself completes the set.
  for (const id of setOf(35).slice(1)) server.costumes.add(ann.uid, id, 'test');
  await ann.takes(setOf(35)[0]!);
  await ann.plays(true);
  expect(ann.record.untoldTitles).toContain(MaxFlagId.Navigator);
});

test('a helper wins while the owner plays: the prize comes once, and is told until it is read', async () => {
  const { server, ann } = await withAnn({ activities: ['cards'] });
  await ann.takes(COSTUME);
  // Ann's level stays open while bob plays, and her socket is cut, so she learns of his help only
  // when she connects again.
  const annEnds = (await ann.begins())!;
  ann.socket.cut();
  const bob = await helperOn(server);
  // Listening starts after `helperOn`, or bob's win of his own gift would be in the list, too.
  const told: EndedGame[] = [];
  server.gameEnded.on((game) => void told.push(game));
  // Standing on the tile is not enough: a helper has to ask before they can begin.
  expect(await bob.begins()).toBeUndefined();
  expect(await bob.asksToStart()).toBe(GameStartAckInfo.AckCode.Success);
  expect((await bob.plays(true)).code).toBe(Success);
  // Ann solves her level too, but the gift is already won. Her game therefore counts as ended
  // without a win.
  expect((await annEnds(true)).code).toBe(CompleteLate);
  expect(told).toMatchObject([
    { kind: 'worldHelp', won: true },
    { kind: 'world', won: false },
  ]);
  // The costume goes to the owner of the gift; what the helper gets is the cards below.
  expect([bob, ann].map(({ uid }) => server.costumes.has(uid, COSTUME))).toEqual([false, true]);
  const cards = async () =>
    (await bob.player.post<{ items: object[] }>('/mibo/v1/game/world/game_award_info')).data.items;
  // Fetching the prize also clears it, so the second request brings an empty list.
  expect([await cards(), await cards()]).toMatchObject([
    [{ ItemType: ItemType.CardBox }, { ItemType: ItemType.Card }],
    [],
  ]);

  const notices = async () => {
    await ann.connects();
    return ann.socket.heard(GiftChallengeSuccessNtfInfo);
  };
  // Twice, because an unread notice has to come back with each new connection.
  for (const _ of [1, 2])
    expect(await notices()).toMatchObject([{ user: { uid: bob.uid }, reward: { rewardId: COSTUME } }]);
  await ann.socket.says(new ChallengeMsgReadReqInfo(), UserLoginNtfInfo);
  expect(await notices()).toEqual([]);
  expect((await feedOf(ann))[0]).toMatchObject({
    eventId: TrendEvent.skin,
    nickName: server.town.profile(bob.uid)!.nickName,
  });
});

test('help that is forbidden, or one too many, is refused', async () => {
  const { AckCode } = GameStartAckInfo;
  const { server } = await withAnn();
  const { uid: owner } = server.town.script();
  const bob = await helperOn(server);
  // `layGift` gives the new gift's key, which is truthy, so bob asks right after each gift is
  // laid.
  const asksAt = (...gift: [id: number, how?: object]) => layGift(server, home, ...gift) && bob.asksToStart();
  expect(await asksAt(0)).toBe(AckCode.NoGift);
  expect(await asksAt(COSTUME)).toBe(AckCode.GiftNoOwner);
  expect(await asksAt(COSTUME, { owner, forbidHelp: true })).toBe(AckCode.NoPermission);
  // Stops one short of the limit, so the help that follows is the last one allowed, and the one
  // after it gets MaxLimit.
  for (let count = 1; count < MOST_HELPS; count++) server.worldDays.add(bob.uid, 'helps');
  expect(await asksAt(COSTUME, { owner })).toBe(AckCode.Success);
  // A gift that somebody plays for waits.
  server.clock.advance(600 * SECOND);
  expect((await bob.plays(true)).code).toBe(Success);
  await bob.connects();
  expect(await asksAt(COSTUME, { owner })).toBe(AckCode.MaxLimit);
});

test.each([
  [2, false, Complete],
  [1, false, BindGift],
  [2, true, BindGift],
])('after %i losses, with help forbidden: %s, residents leave a player in state %i', async (losses, forbid, state) => {
  // The residents stay in this town, for they are the ones who should help. Two losses bring them;
  // one loss or forbidden help does not.
  const server = await testServer();
  const ann = await Walker.enter(server, 'ann12345678', home);
  await ann.takes(COSTUME, forbid);
  for (let count = 0; count < losses; count++) await ann.plays(false);
  server.clock.advance(21 * SECOND);
  // States of other players arrive on the same socket, so the last one about ann herself is
  // picked.
  const own = (await ann.socket.heard(UserStateNtfInfo)).findLast(({ showData }) => showData!.user!.uid === ann.uid);
  expect(own!.showData!.user!.curState).toBe(state);
});

test("midnight frees all gifts, and yesterday's help is shown only as a new costume", async () => {
  // Half a minute before the day ends; the 31 s further down carry the clock one second past it.
  const { server, ann } = await withAnn({ clock: { time: timeOf(2) - 30 * SECOND, stopped: true } });
  await ann.takes(COSTUME);
  const bob = await helperOn(server);
  await bob.asksToStart();
  await bob.plays(true);
  // Empties what has been heard so far, so that the check after midnight sees new messages only.
  await ann.socket.heard(GiftChallengeSuccessNtfInfo);
  server.clock.advance(31 * SECOND);
  expect((await lastLogin(ann)).userData!.curState).toBe(Free);
  expect(await ann.socket.heard(GiftChallengeSuccessNtfInfo, CollectAwardNtfInfo)).toEqual([
    new CollectAwardNtfInfo({ award: COSTUME, source: 1 }),
  ]);
  // Reading the costume's message also removes the help from the record, so it is not shown again.
  await ann.socket.says(new CollectAwardMsgReadReqInfo({ msgId: COSTUME }), UserLoginNtfInfo);
  expect(ann.record.helped).toEqual([]);
});

test('a held gift, its running level and the feed outlive a restart; a real prize is a row of the feed', async () => {
  const server = await lastingServer({ clock: { time: timeOf(1.5), stopped: true } });
  onTestFinished(() => server.close());
  const ann = await Walker.enter(server, 'ann12345678', home);
  await ann.takes(30001);
  // The ending is kept across the restart and used after it, which works only if the server has
  // stored the running level.
  const ends = (await ann.begins())!;
  await server.restart();
  await ann.connects();
  expect((await lastLogin(ann)).userData).toMatchObject({ curState: BindGift, curCoord: home, teleportTickets: 5 });
  expect((await ends(true)).game_over_resp).toMatchObject({ reward_type: GameOverResp.RewardType.Item });
  // Newest first, and exactly two rows: the array has to match in length as well.
  expect(await feedOf(ann)).toMatchObject([
    { eventId: TrendEvent.gift, name: '30001' },
    { eventId: TrendEvent.identity },
  ]);
});
