/*
 * Checks the map first, mostly by calling the terrain and gift functions directly, and then the
 * players on it, who speak through their sockets. The map depends on nothing but coordinates, so
 * the same tiles serve each test. Servers are made anew for each test, and time passes where a
 * test moves the server's clock. The indexes into rings and views rely on tiles being listed row
 * by row.
 */
import { describe, expect, test } from 'vitest';
import {
  AchievementInfoAckInfo,
  AchievementInfoReqInfo,
  AchieveNewTitleNtfInfo,
  AllGiftNearByNtfInfo,
  AllUserNearByNtfInfo,
  BindPhoneAckInfo,
  BindPhoneReqInfo,
  CheckInAckInfo,
  CheckInReqInfo,
  Coord,
  EquipTitleAckInfo,
  EquipTitleReqInfo,
  GiftStateChangeNtfInfo,
  RedDotHaveReadAckInfo,
  RedDotHaveReadReqInfo,
  RedDotInfoAckInfo,
  RedDotInfoReqInfo,
  RequestNearByNtfInfo,
  UserActionData,
  UserLoginNtfInfo,
  UserMoveAckInfo,
  UserStateNtfInfo,
  UserTeleportAckInfo,
  UserTeleportReqInfo,
} from '#messages/world';
import { nearestSeat, seats } from '#rules/world/seats';
import { ItemId } from '#schema/items';
import { DAY, SECOND } from '#schema/times';
import { GiftType, MAP_SIZE, WorldEventType } from '#schema/world';
import { areas } from '../../services/areas';
import { TestPlayer, testServer } from '../../testing';
import { setOf, spots, titleRows } from './catalogue';
import { GIFT_LIFE, Gifts } from './gifts';
import { layGift, meadow, rigTraveller } from './rigging';
import { around, distance, firstTile, isPlain, isWalkable, nodesAround, ring, type Tile } from './terrain';
import { Walker } from './testing';

const { Move, Online, Outline } = UserActionData.Action;
const home = meadow();
/**
 * Comes at index 5 when the nine tiles around home are listed, with home itself at 4. Tests step
 * onto it, so it has to be walkable too.
 */
const east = { ...home, x: home.x + 1 };
/**
 * A square of 81 by 81, or 6561 tiles, so that measured shares come near the chances behind them.
 */
const land = around(home, 40);

/**
 * Without residents, the people and messages that a test counts are those it brought about itself.
 */
async function quietServer() {
  const server = await testServer();
  server.town.empty();
  return server;
}

/**
 * Picks out x and y because spots are passed here as well, and they carry other fields.
 */
const flies = async ({ socket }: Walker, { x, y }: Tile) =>
  (await socket.says(new UserTeleportReqInfo({ targetCoord: new Coord({ x, y }) }), UserTeleportAckInfo))!;
const actions = async ({ socket }: Walker) => (await socket.heard(UserStateNtfInfo)).map(({ showData }) => showData!);

describe('the map', () => {
  test('has a pond in twenty tiles, none beside another or a spot, and cities of the right area', () => {
    // What is neither walkable nor a spot counts as a pond, which holds only while no sea lies
    // within forty tiles of home.
    const ponds = land.filter((tile) => !isWalkable(tile) && !spots().some((spot) => distance(spot, tile) === 0));
    // One pond to a patch of 4 by 5 makes 1/20. Two digits allow a difference of less than 0.005,
    // which leaves room for the ponds dropped beside spots.
    expect(ponds.length / land.length).toBeCloseTo(1 / 20, 2);
    // A full ring has eight tiles; fewer would mean that a pond, a spot or the sea touches this
    // one.
    expect([...ponds, ...spots()].filter((tile) => ring(tile).length < 8)).toEqual([]);
    const rows = new Map([...areas().values()].map((row) => [row.id, row.province]));
    // The last three areas are not divided into cities.
    for (const seat of seats) {
      // Index 4 is the middle of the nine nodes, the tile itself. At a chance of 1/40, the 289
      // tiles around a seat hold about seven cities, and a city id of 0 is dropped.
      const cities = around(seat, 8).flatMap((tile) => nodesAround(tile)[4]!.cityId || []);
      expect(new Set(cities.map((id) => rows.get(id)))).toEqual(new Set(seat.areaId < 32 ? [seat.area] : []));
    }
    // The rim of ten tiles covers 0 and MAP_SIZE - 1. The same comparisons refuse the two that lie
    // off the map.
    expect([0, MAP_SIZE - 1, MAP_SIZE + 5, -3].filter((x) => isWalkable({ x, y: 500 }))).toEqual([]);
  });

  test("puts a newcomer two tiles from a spot of their area's", () => {
    const tile = firstTile('7', '510104');
    // Exactly one, so no second spot may lie at the same distance. The uid seeds the dice, which
    // keeps the tile the same on each run.
    expect(spots().filter((spot) => distance(spot, tile) === 2)).toHaveLength(1);
    expect(nearestSeat(tile.x, tile.y).area).toBe('四川');
  });

  test('has gifts of each kind in its share, and never the same one twice running on a tile', async () => {
    const server = await testServer();
    const gifts = new Gifts(server, () => 35);
    const plain = land.filter(isPlain);
    const before = plain.map((tile) => gifts.at(tile));
    // One whole gift life later, each tile is compared with itself by its index. Tiles that are
    // empty afterwards don't count as repeats.
    server.clock.advance(GIFT_LIFE * SECOND);
    const after = plain.map((tile) => gifts.at(tile));
    expect(after.filter((gift, at) => gift && gift.giftId === before[at]?.giftId)).toEqual([]);
    const all = [...before, ...after].flatMap((gift) => gift ?? []);
    const share = (isMeant: (gift: (typeof all)[number]) => unknown) => all.filter(isMeant).length / all.length;
    // Two rounds were gathered, hence the division by 2. One digit allows a difference of less
    // than 0.05, and the shares below are of gifts, not of tiles.
    expect(all.length / plain.length / 2).toBeCloseTo(1 / 6, 1);
    expect(share(({ giftId }) => setOf(35).includes(giftId))).toBeCloseTo(0.3, 1);
    expect(share(({ giftType }) => giftType === GiftType.Skin2)).toBeCloseTo(0.18, 1);
    expect(share(({ owner }) => owner)).toBeCloseTo(1 / 3, 1);
  });

  test('has its activities in turn, or the one that is asked for', async () => {
    const server = await testServer({ calendar: true });
    const activity = async () => {
      const player = await TestPlayer.enter(server);
      return (await player.get<{ world_activity_id: number }>('/mibo/v1/game/open_activity')).data.world_activity_id;
    };
    expect(await activity()).toBe(35);
    // Twenty-eight days on, the calendar has reached the next activity.
    server.clock.set({ time: server.clock.now + 28 * DAY, stopped: true });
    expect(await activity()).toBe(36);
    // The clock stays where the calendar gave 36, so the new answer comes from the extra alone.
    server.extras.turnOn(['world-41']);
    expect(await activity()).toBe(41);
    server.extras.turnOn(['no-world-activity']);
    expect(await activity()).toBe(0);
  });
});

describe('players', () => {
  test('see each other come, walk, change and go, and never a phone or cards', async () => {
    const server = await quietServer();
    const ann = await Walker.enter(server, 'ann12345678', home);
    const [login] = await ann.socket.heard(UserLoginNtfInfo);
    expect(login).toMatchObject({ mapMaxY: MAP_SIZE, mapInfo: { length: 9 }, userData: { teleportTickets: 5 } });
    const bob = await Walker.enter(server, 'bob12345678', home);
    const binds = async (phoneNumber: number) =>
      (await bob.socket.says(new BindPhoneReqInfo({ phoneNumber }), BindPhoneAckInfo))!.code;
    // The third number is refused although it is formed like the second, and the first one bound
    // stays, as the phone in the next check shows.
    expect([await binds(12345), await binds(13800000000), await binds(13900000000)]).toEqual([1, 0, 1]);
    await bob.steps(east);
    server.costumes.change(bob.uid, (wardrobe) => Object.assign(wardrobe, { worn: 7 }));
    // Bob hears of his new costume with his own phone and cards. His own step isn't among the
    // actions sent to him.
    expect(await actions(bob)).toMatchObject([{ user: { skin: 7, phone: '13800000000', teleportTickets: 5 } }]);
    const [users] = (await bob.socket.heard(AllUserNearByNtfInfo)).slice(-1);
    // Seen from east, index 3 is home, where Ann stands, and index 4 is Bob's own tile.
    expect(users!.showData.map((node) => node.users.length)).toEqual([0, 0, 0, 1, 1, 0, 0, 0, 0]);
    await flies(bob, meadow({ x: 3000, y: 3000 }));
    const seen = await actions(ann);
    // The second Online is the change of costume: a player who is already there is shown again in
    // the same way as one who comes.
    expect(seen.map(({ actionType }) => actionType)).toEqual([Online, Move, Online, Outline]);
    expect(seen[1]).toMatchObject({ oldCoord: home, curCoord: east });
    expect(seen[2]!.user).toMatchObject({ skin: 7, phone: '', teleportTickets: 0 });
  });

  test('step only to open neighbours, and not while they hold a gift', async () => {
    const { Success, ErrPos, ErrState, PosNotAdjoining } = UserMoveAckInfo.AckCode;
    const spot = spots()[0]!;
    const ann = await Walker.enter(await quietServer(), 'ann12345678', ring(spot)[0]);
    // The spot is only one step away, so it is refused for what it is and not for its distance.
    expect(await ann.steps({ x: spot.x, y: spot.y })).toBe(ErrPos);
    // Of the eight tiles in the ring, 0 is the top left and 7 the bottom right, two steps apart.
    // Tile 1 is next to tile 0.
    expect(await ann.steps(ring(spot)[7]!)).toBe(PosNotAdjoining);
    expect(await ann.steps(ring(spot)[1]!)).toBe(Success);
    await ann.takes(100);
    expect(await ann.steps(ring(spot)[0]!)).toBe(ErrState);
    expect((await flies(ann, home)).code).toBe(UserTeleportAckInfo.AckCode.ErrState);
    // Of four steps tried, only the one that succeeded is counted, both in the record and for the
    // day.
    expect([ann.record.steps, ann.server.worldDays.of(ann.uid)]).toEqual([1, { steps: 1, helps: 0 }]);
  });

  test('pay for a flight only when they land, and check in from beside a spot', async () => {
    const { ErrPos, TooManyPlayers, NotEnoughTickets } = UserTeleportAckInfo.AckCode;
    const server = await quietServer();
    const ann = await Walker.enter(server, 'ann12345678', home);
    const spot = spots().find(({ eventType }) => eventType === WorldEventType.region)!;
    const checksIn = async () =>
      (await ann.socket.says(new CheckInReqInfo({ posX: spot.x, posY: spot.y }), CheckInAckInfo))!;
    const unread = async () =>
      (await ann.socket.says(new RedDotInfoReqInfo({ funcType: 'scenic' }), RedDotInfoAckInfo))!.redDotData;
    // Six people fill the tile; Ann, who stands at home, isn't one of them.
    for (let count = 0; count < 6; count++) await Walker.enter(server, `crowd12345${count}`, east);
    expect(await flies(ann, east)).toMatchObject({ code: TooManyPlayers, teleportTickets: 5 });
    // This lies in the sea, and the refusal leaves all five cards.
    expect(await flies(ann, { x: 1, y: 1 })).toMatchObject({ code: ErrPos, teleportTickets: 5 });
    expect((await checksIn()).code).toBe(1);

    // Nobody can stand on a spot, so the flight ends beside it, and one of the five cards is gone.
    const { curCoord, teleportTickets } = await flies(ann, spot);
    expect([distance(curCoord!, spot), teleportTickets]).toEqual([1, 4]);
    // Checking in again is accepted, yet the journal below lists the spot once.
    expect([await checksIn(), await checksIn()]).toMatchObject([{ code: 0, eventId: spot.eventId }, { code: 0 }]);
    expect(await unread()).toMatchObject([{ Uuids: [`${spot.eventId}`] }]);
    await ann.socket.says(new RedDotHaveReadReqInfo({ funcType: 'scenic' }), RedDotHaveReadAckInfo);
    // Reading empties the list but keeps its entry.
    expect(await unread()).toMatchObject([{ Uuids: [] }]);

    // Takes the four cards that are left, so that an open tile is refused for want of payment
    // alone.
    server.wallet.pay(ann.uid, { id: ItemId.WorldMoveCard, count: 4 });
    expect((await flies(ann, home)).code).toBe(NotEnoughTickets);
  });

  test('wear only titles of their own, and a higher grade takes the place of the lower', async () => {
    const server = await quietServer();
    const ann = await Walker.enter(server, 'ann12345678', home);
    const wears = async (tittleId: number) =>
      (await ann.socket.says(new EquipTitleReqInfo({ tittleId }), EquipTitleAckInfo))!.code;
    for (const [at, { id, condition }] of titleRows().slice(5, 7).entries()) {
      // One step short of the condition, so the title can't be worn yet and the next step earns
      // it.
      rigTraveller(server, ann.uid, { steps: condition - 1 });
      expect(await wears(id)).toBe(1);
      await ann.steps(at ? home : east);
      // Exactly one notice in each round: what was heard in the first doesn't turn up again in the
      // second.
      expect(await ann.socket.heard(AchieveNewTitleNtfInfo)).toMatchObject([
        { titleData: { titleId: id, reachedCount: 1 } },
      ]);
      // Only the lower title is put on by hand. The higher one has to replace it unasked, which
      // the checks after the loop rely on.
      if (at === 0) expect(await wears(id)).toBe(0);
    }
    expect(await ann.socket.says(new AchievementInfoReqInfo(), AchievementInfoAckInfo)).toMatchObject({
      achievement: { curTitleId: 7, transArea: 1 },
      titleData: [{ titleId: 7 }],
    });
    expect((await actions(ann)).map(({ user }) => user!.title)).toEqual([6, 7]);
  });

  test("see a resident's gift burst, and its owner go with it", async () => {
    const server = await quietServer();
    const { uid: owner } = server.town.script();
    // A gift of id 0 on each tile keeps the map's own gifts out of view, so that only the one laid
    // next has an owner.
    for (const tile of around(home)) layGift(server, tile, 0);
    layGift(server, east, 100, { owner, endTime: server.clock.seconds + 3 });
    const ann = await Walker.enter(server, 'ann12345678', home);
    const [all] = await ann.socket.heard(AllGiftNearByNtfInfo);
    expect(all!.gifts.map(({ owner }) => owner?.uid)).toEqual(
      Array.from({ length: 9 }, (_, at) => (at === 5 ? owner : undefined)),
    );
    // Reaches the end time exactly. The timer of Ann's connection then finds the change, without a
    // request from her.
    server.clock.advance(3 * SECOND);
    expect(await ann.socket.heard(GiftStateChangeNtfInfo)).toMatchObject([{ gifts: { curCoord: east } }]);
    expect((await actions(ann))[0]).toMatchObject({ actionType: Outline, user: { uid: owner } });
  });

  test('always have three to six residents in view, who stroll', async () => {
    const server = await testServer();
    const ann = await Walker.enter(server, 'ann12345678', home);
    for (let turn = 0; turn < 40; turn++) {
      // With a full ring, 4 is the tile to the east and -1 the one to the south-east, so she moves
      // on into new land instead of going to and fro.
      await ann.steps(ring(ann.record).at(turn % 2 ? -1 : 4)!);
      // Four seconds give the residents several turns to stroll between her steps.
      server.clock.advance(4 * SECOND);
      const near = await ann.socket.says(new RequestNearByNtfInfo(), AllUserNearByNtfInfo);
      // Ann is in her own view and is taken off.
      const others = near!.showData.flatMap(({ users }) => users).length - 1;
      expect(others >= 3 && others <= 6, `${others} at turn ${turn}`).toBe(true);
    }
    expect((await actions(ann)).some(({ actionType }) => actionType === Move)).toBe(true);
  });
});
