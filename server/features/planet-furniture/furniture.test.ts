/*
 * Plays a chief, a member and a stranger who arrange furniture, give coins and buy in the shop,
 * over the planet socket. The helpers below wrap one request each, and furnished prepares the
 * guild that most tests start from. What others are told is read with heard, next to the direct
 * answer that says returns. Time is moved by hand, since limits, offers and news all depend on it.
 */
import { expect, test } from 'vitest';
import { EJob } from '#messages/planet';
import {
  C2PS_BuyFurnitureInShop,
  C2PS_GetPlanetContributionRank,
  C2PS_PlanetDonationRank,
  C2PS_PlanetDressUp,
  C2PS_PlanetDressUpDonate,
  C2PS_PlanetDressUpInfo,
  C2PS_PlanetEventConfirm,
  C2PS_PlanetFurnitureShop,
  EPlanetDonationRankType,
  PS2C_BuyFurnitureInShopAck,
  PS2C_GetPlanetContributionRank_Ack,
  PS2C_PlanetDonationRankAck,
  PS2C_PlanetDressUpAck,
  PS2C_PlanetDressUpDonateAck,
  PS2C_PlanetDressUpInfoAck,
  PS2C_PlanetEventConfirmAck,
  PS2C_PlanetFurnitureShopAck,
} from '#messages/planet-furniture';
import { ItemId } from '#schema/items';
import { DAY, HOUR, SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { ServerOptions } from '../../server';
import { coins } from '../../services/gifts';
import { putInGuild } from '../../services/guilds/prepared';
import { testFolder, testServer } from '../../testing';
import { type GuildPlayer, guildPlayers } from '../planet/testing';
import { type Furnishing, furnishGuild } from './prepared';
import { offersOn } from './shop';

/**
 * Both messages call their codes AckCode, so they get names of their own here.
 */
const { AckCode: Give } = PS2C_PlanetDressUpDonateAck;
const { AckCode: Buy } = PS2C_BuyFurnitureInShopAck;
const { Day, Week, Total } = EPlanetDonationRankType;

/** A chief and a member in their lobby, and a stranger at its socket, each with 3,000 coins. */
async function furnished(furnishing?: Furnishing, options?: ServerOptions) {
  const server = await testServer(options);
  server.town.empty();
  const [chief, member, stranger] = await guildPlayers(server, 'chief', 'member', 'stranger');
  // The chief comes first, because the member joins by the id that this returns. The stranger
  // stays outside.
  const { id } = putInGuild(server, chief.uid, { job: 'chief' });
  putInGuild(server, member.uid, { id });
  furnishGuild(server, chief.uid, furnishing);
  const coinsOf = ({ uid }: GuildPlayer) => server.wallet.count(uid, ItemId.PlanetCoin);
  for (const player of [chief, member, stranger]) {
    await player.visits();
    // Grants only what is lacking, so everybody ends up with exactly 3,000, whatever they had
    // before.
    server.wallet.grant(player.uid, [coins(3000 - coinsOf(player))]);
  }
  return { server, id, chief, member, stranger, coinsOf };
}

const info = async (player: GuildPlayer) =>
  (await player.says(new C2PS_PlanetDressUpInfo(), PS2C_PlanetDressUpInfoAck))!;
const placed = async (player: GuildPlayer) => (await info(player)).posInfo.map(({ furniture }) => furniture?.id);
const gives = async (player: GuildPlayer, coin: number) =>
  (await player.says(new C2PS_PlanetDressUpDonate({ coin }), PS2C_PlanetDressUpDonateAck))!;
const buys = async (player: GuildPlayer, furnitureId: number) =>
  (await player.says(new C2PS_BuyFurnitureInShop({ furnitureId }), PS2C_BuyFurnitureInShopAck))!;
const shop = async (player: GuildPlayer) =>
  (await player.says(new C2PS_PlanetFurnitureShop(), PS2C_PlanetFurnitureShopAck))!;

/**
 * Each change is a pair of position and piece, where piece 0 empties the position.
 */
async function saves(player: GuildPlayer, ...changes: number[][]) {
  const posInfos = changes.map(([id, piece]) => ({ id, furniture: { id: piece } }));
  return (await player.says(new C2PS_PlanetDressUp({ posInfos }), PS2C_PlanetDressUpAck))!.code;
}

test('a change holds wholly or not at all, and members and visitors see it', async () => {
  const { server, id, chief, member, stranger } = await furnished({ pieces: [10003, 30002] });
  // By position, from 1 to 7; 0 is an empty one.
  const plain = [10001, 10001, 10001, 10001, 20005, 0, 30001];
  // Not owned, of another type, a table or the floor taken away, no position.
  for (const wrong of [
    [2, 10004],
    [2, 30002],
    [2, 0],
    [7, 0],
    [8, 10003],
  ])
    expect(await saves(chief, [1, 10003], wrong)).toBe(1);
  for (const player of [member, stranger]) expect(await saves(player, [1, 10003])).toBe(1);
  expect([await placed(member), await member.heard(PS2C_PlanetDressUpAck)]).toEqual([plain, []]);

  // Owning a piece once is enough to place it in two positions.
  expect(await saves(chief, [1, 10003], [2, 10003], [5, 0])).toBe(0);
  expect((await member.heard(PS2C_PlanetDressUpAck)).map(({ posInfos }) => posInfos.length)).toEqual([3]);
  expect(await placed(member)).toEqual([10003, 10003, 10001, 10001, 0, 0, 30001]);
  // The two empty positions are left out, so five of seven remain.
  expect(server.guilds.furnitureOf(id).map((piece) => piece.id)).toEqual([10003, 10003, 10001, 10001, 30001]);
});

test('a refused gift costs nothing, and only its sender hears of it', async () => {
  const { server, id, chief, member, stranger, coinsOf } = await furnished();
  for (const coin of [0, -200, 400]) expect((await gives(member, coin)).code).toBe(Give.Fail);
  expect((await gives(stranger, 200)).code).toBe(Give.Fail);
  putInGuild(server, stranger.uid, { id });
  expect((await gives(stranger, 200)).code).toBe(Give.CoolingPeriod);
  // Refusals go back to their sender alone, so the chief has heard nothing so far.
  expect(await chief.heard(PS2C_PlanetDressUpDonateAck)).toEqual([]);

  expect((await gives(member, 2000)).code).toBe(Give.Success);
  expect((await gives(member, 200)).code).toBe(Give.DailyDonateLimit);
  // A new day clears the daily limit, so now the purse decides: the member has 1,000 left of
  // 3,000. For the stranger the cooling period is over.
  server.clock.set({ time: server.clock.now + DAY, stopped: true });
  expect((await gives(member, 2000)).code).toBe(Give.NotEnoughCoin);
  expect((await gives(stranger, 200)).code).toBe(Give.Success);
  furnishGuild(server, chief.uid, { isFull: true });
  expect((await gives(member, 200)).code).toBe(Give.FullFurniture);
  // Only the two successful gifts were paid: 3000 - 2000 and 3000 - 200.
  expect([coinsOf(member), coinsOf(stranger)]).toEqual([1000, 2800]);
});

test('the gift that fills the box brings its piece and carries over; each member is told their own news', async () => {
  // The chief's 200 bring the box to 98,800, and the member's 2,000 to 100,800. That passes the
  // target of 100,000, and 800 stay for the next piece.
  const { server, chief, member } = await furnished({ raised: 98_600 });
  const raising = (await gives(chief, 200)).donateBoxInfo!.currFurnitureId;
  await chief.says(new C2PS_PlanetEventConfirm(), PS2C_PlanetEventConfirmAck);
  // Gifts are news only when they are later than the confirmed second. Without this step the
  // member's gift would fall into that same second and be missing from the chief's news.
  server.clock.advance(SECOND);

  const own = await gives(member, 2000);
  const [told] = await chief.heard(PS2C_PlanetDressUpDonateAck);
  for (const ack of [own, told])
    expect(ack).toMatchObject({
      donateUid: member.uid,
      obtainFurnitureId: raising,
      donateBoxInfo: { currDonation: 800 },
    });
  // Everybody gets an answer made for them: their own sum of the day, and the gifts since they
  // last confirmed. The member never did, so both gifts are new to them.
  expect([own.selfDailyDonation, told!.selfDailyDonation]).toEqual([2000, 200]);
  expect([own, told].map((ack) => ack!.donateBoxInfo!.donations.map(({ donation }) => donation))).toEqual([
    [200, 2000],
    [2000],
  ]);
  expect(own.donateBoxInfo!.currFurnitureId).not.toBe(raising);
  expect((await info(chief)).furnitureInfo.at(-1)).toMatchObject({ id: raising, createTime: server.clock.seconds });
});

test('gifts count for the day, the week and good, and 200 coins are a point of contribution', async () => {
  const { server, member } = await furnished();
  // Day 8 is a Monday, so the first gift belongs to the week before. On day 9 that leaves 200 for
  // the day, 400 for the week and 2,400 in total, or 1, 2 and 12 points.
  for (const [day, coin] of [
    [7, 2000],
    [8, 200],
    [9, 200],
  ] as const) {
    server.clock.set({ time: timeOf(day), stopped: true });
    await gives(member, coin);
  }
  for (const [rankType, coins] of [
    [Day, 200],
    [Week, 400],
    [Total, 2400],
  ] as const) {
    const given = await member.says(new C2PS_PlanetDonationRank({ rankType }), PS2C_PlanetDonationRankAck);
    const points = await member.says(
      new C2PS_GetPlanetContributionRank({ rankType }),
      PS2C_GetPlanetContributionRank_Ack,
    );
    expect(given).toMatchObject({ rankType, donationScale: 1, donations: [{ userId: member.uid, donation: coins }] });
    expect(points).toMatchObject({ rankType, donations: [{ contribution: coins / 200 }] });
  }
});

test('the shop sells to those who lead, each piece once, and has other offers on Monday', async () => {
  const { server, chief, member } = await furnished({ vouchers: 40 });
  const { items, expireTime } = await shop(member);
  const [first, second] = items.map(({ furnitureId }) => furnitureId);
  // The shop tells the seconds left until Monday, not a point in time.
  expect(expireTime * SECOND).toBe(timeOf(8) - server.clock.now);
  expect((await buys(member, first!)).code).toBe(Buy.JobDenied);
  // The piece costs 25 of the 40 vouchers. The 15 left are too few for the second one, and no
  // refusal below may change them.
  expect(await buys(chief, first!)).toMatchObject({ code: Buy.Success, furnitureVoucher: 15 });
  // In turn: already bought, too expensive, not on offer this week, and no piece of the shop at
  // all.
  for (const [piece, code] of [
    [first, Buy.AlreadyHave],
    [second, Buy.LessFurnitureVoucher],
    [10002, Buy.OutOfTime],
    [7, Buy.Fail],
  ])
    expect(await buys(chief, piece!)).toMatchObject({ code, furnitureVoucher: 15 });

  server.clock.set({ time: timeOf(8), stopped: true });
  // This was refused for want of vouchers before; now it is because last week's offer is gone,
  // which is checked first.
  expect((await buys(chief, second!)).code).toBe(Buy.OutOfTime);
  expect(new Set([1, 8, 15, 22].flatMap(offersOn)).size).toBe(22);
  // Days before the first must work as well, where a plain remainder would turn negative.
  expect(new Set(offersOn(-20)).size).toBe(6);
});

test('furniture, box and vouchers stay with the guild, through a restart, and when the member who brought them leaves', async () => {
  const data = testFolder();
  // Both servers use this folder, so the second one starts from what the first has stored.
  const { server, chief, member } = await furnished({ vouchers: 30 }, { data });
  await gives(chief, 2000);
  await buys(chief, offersOn(1)[0]!);
  await saves(chief, [6, 20005]);
  const before = await info(member);
  // The member takes over before the chief is removed, so the guild isn't left without a chief.
  server.guilds.setJob(member.uid, EJob.Chief);
  server.guilds.remove(chief.uid);
  // The first server has to be closed before another opens the same folder.
  await server.close();
  const [back] = await guildPlayers(await testServer({ data }), 'member');
  await back.visits();
  expect(await info(back)).toEqual(before);
  // 30 vouchers less the 25 for the piece that the chief bought.
  expect((await shop(back)).furnitureVoucher).toBe(5);
});

// Time either runs on or jumps, and the residents must have done the same in both cases.
test.each(['advance', 'set'] as const)(
  'twenty residents fill a box in about a week, and their chief buys and places (%s)',
  async (way) => {
    const server = await testServer();
    const [player] = await guildPlayers(server, 'player');
    const { id } = putInGuild(server, player.uid, { size: 20 });
    furnishGuild(server, player.uid, { vouchers: 25 });
    const { homes } = server;
    // Leaves out the pieces with time 0 and whatever the shop offered in these two weeks, so that
    // a purchase by the chief isn't taken for a piece from the box.
    const raised = () =>
      homes.of(id).owned.filter((piece) => piece.time > 0 && ![1, 8].flatMap(offersOn).includes(piece.id));
    const passes = (days: number) =>
      way === 'advance'
        ? server.clock.advance(days * DAY)
        : server.clock.set({ time: server.clock.now + days * DAY, stopped: true });

    // Nothing after five days and one piece after ten: the box fills somewhere in between.
    passes(5);
    expect(raised()).toEqual([]);
    passes(5);
    expect(raised()).toHaveLength(1);
    // The newest piece must also stand somewhere, not just be owned.
    expect(Object.values(homes.of(id).placed)).toEqual(expect.arrayContaining([homes.of(id).owned.at(-1)!.id]));
    expect(homes.owns(id, offersOn(1)[0]!)).toBe(true);

    // The player enters the lobby first, because gifts are announced only to those who are there
    // and to the donor.
    await player.visits();
    server.clock.set({ time: server.clock.now + 12 * HOUR, stopped: true });
    expect((await player.heard(PS2C_PlanetDressUpDonateAck)).length).toBeGreaterThan(3);
  },
);
