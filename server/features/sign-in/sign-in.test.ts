/*
 * Plays the sign-in activities through a test server, as a client would. Most tests start from
 * enters, whose shorthands move the clock, send the messages and turn replies into short strings
 * to compare. Since waits adds up over a test, the day on which a step happens is the sum of the
 * waits before it. The last test sets up its own servers, because it needs a second one on the
 * same data.
 */
import { expect, test } from 'vitest';
import {
  LS2C_GetBlessingAward_Ack as AwardAck,
  C2LS_ClaimResigningBonus,
  C2LS_GetBlessingAward,
  C2LS_GetBlessingInfo,
  EActivityType,
  LS2C_GetBlessingInfo_Ack as InfoAck,
  LoginActivityInfo,
  LoginActivityInfoAck,
  UserLogin,
  UserLoginAck,
} from '#messages/activity';
import type { Item } from '#messages/common';
import { ItemId, ItemType } from '#schema/items';
import { EReturnType } from '#schema/returning';
import { DAY } from '#schema/times';
import { diamonds } from '../../services/gifts';
import { TestPlayer, testFolder, testServer } from '../../testing';

const { Success, Fail, ActivityEnd, DiamondNotEnough } = AwardAck.AckCode;

/** Blocks by their kind alone, costumes by their numbers, the rest with its count. */
const told = (items: Item[]): string =>
  items
    .map(({ ItemId: id, ItemType: type, ItemCount: count }) =>
      type === ItemType.block ? 'block' : type === ItemType.skin ? id : `${count} ${ItemId[id]}`,
    )
    .join(', ');

async function enters(...activities: string[]) {
  const server = await testServer({ activities });
  const player = await TestPlayer.enter(server);
  return {
    server,
    player,
    // Leaves the clock stopped, so all steps between two waits happen at the same moment.
    waits: (days: number) => server.clock.set({ time: server.clock.now + days * DAY, stopped: true }),
    flies: async () => told((await player.ask('logic', new UserLogin(), UserLoginAck)).rewards),
    signs: () => player.ask('logic', new C2LS_GetBlessingAward(), AwardAck),
    makesUp: (days: number) => player.ask('logic', new C2LS_ClaimResigningBonus({ days }), AwardAck),
    // Gives one digit for each day of the board, the first day first.
    days: async () =>
      (await player.ask('logic', new C2LS_GetBlessingInfo(), InfoAck)).records.map(({ status }) => status).join(''),
    // The bag is opened over HTTP and answers with message bytes, so it is decoded here and not by
    // ask.
    opensBag: async () =>
      AwardAck.decode(
        new Uint8Array(await (await player.fetch('/mibo/v1/game/activity/blessing_award')).arrayBuffer()),
      ),
  };
}

const FOUR = 'block, block, block, block';

test('the rocket pays one card a day; in the next run, what the player owns is listed and paid as coins', async () => {
  const { server, player, waits, flies } = await enters('rocket');
  const paid: string[] = [];
  // Logs in twice a day and joins both answers. A second payment on the same day would show up as
  // a longer string, and on the eighth day both are empty.
  for (let day = 0; day < 8; day++, waits(1)) paid.push((await flies()) + (await flies()));
  const sixth = '2 AdCard, 5 Diamond, 200 PlanetCoin';
  expect(paid).toEqual([FOUR, FOUR, '1 AdCard, 100 PlanetCoin', FOUR, FOUR, sixth, '2601', '']);
  // The loop has used eight days, and six more make the 14 after which a new run begins.
  waits(6);
  const activityTemplateId = server.calendar.effective(EActivityType.LoginActivity)!.id;
  const { rewards } = await player.ask('logic', new LoginActivityInfo({ activityTemplateId }), LoginActivityInfoAck);
  // The seventh card's costume was won in the first run, so it is listed as 200 coins. The first
  // card's four blocks are owned too, which makes 4 × 200 = 800 below.
  expect([rewards.some(({ isLogin }) => isLogin), told(rewards[6]!.rewards)]).toEqual([false, '200 PlanetCoin']);
  expect(await flies()).toBe('800 PlanetCoin');
});

test('a returning player flies seven days of their own, and then goes on with the ordinary cards', async () => {
  const { server, player, waits, flies } = await enters('rocket', 'returning-rocket');
  // Day 10 lies in the gap between two ordinary runs. The player's own seven days then cover days
  // 10 to 16, and the eighth login, on day 17, falls in the second ordinary run and gets its first
  // card.
  waits(10);
  server.returners.begin(player.uid, EReturnType.Return7);
  // The run was begun for one player, so another must not see it.
  expect(server.calendar.effective(EActivityType.BackFlowLoginActivity, 'another')).toBeUndefined();
  const paid: string[] = [];
  for (let day = 0; day < 8; day++, waits(1)) paid.push(await flies());
  expect(paid).toEqual([
    '100 PlanetCoin',
    ...[200, 300].map((coins) => `1 AdCard, ${coins} PlanetCoin`),
    ...[400, 500, 600].map((coins) => `1 AdCard, 5 Diamond, ${coins} PlanetCoin`),
    '663',
    FOUR,
  ]);
});

test('only an earlier, unsigned day of the run is made up for, and paid for once', async () => {
  const { server, player, waits, signs, makesUp, days } = await enters('blessing');
  await signs();
  waits(5);
  expect((await makesUp(4)).code).toBe(DiamondNotEnough);
  server.wallet.grant(player.uid, [diamonds(7)]);
  expect(told((await makesUp(4)).items)).toBe('2602');
  // Days count from 0 and today is 5. Day -1 does not exist, 0 is signed, 4 has just been made up
  // for, 5 is today and 6 is still to come.
  for (const day of [-1, 0, 4, 5, 6]) expect((await makesUp(day)).code).toBe(Fail);
  // A signed day reads 1 and one made up for reads 2. Making up took 3 of the 7 diamonds, and the
  // failed tries took none.
  expect([await days(), server.wallet.count(player.uid, ItemId.Diamond)]).toEqual(['1000200000', 4]);
  waits(5);
  // On day 10 the board is over, so even day 1, which was left unsigned, can't be made up for.
  expect([(await signs()).code, (await makesUp(1)).code]).toEqual([ActivityEnd, ActivityEnd]);
  waits(18);
  expect(await days()).toBe('0000000000');
});

test('the two boards keep their days apart and give a whole theme each; the spring comes every other run', async () => {
  const { server, player, waits, signs, opensBag } = await enters('blessing');
  const owned = server.blocks.of(player.uid).owned.length;
  const bags: string[] = [];
  for (let day = 0; day < 10; day++, waits(1)) {
    // The second signing on a day must fail, while the bag that is opened next still pays: the two
    // keep separate records.
    expect([(await signs()).code, (await signs()).code]).toEqual([Success, Fail]);
    bags.push(told((await opensBag()).items));
  }
  const four = Array(4).fill('block, block, 1 RedEnvelope');
  expect(bags).toEqual([...four, '2604', ...four, '2605']);
  // The bags hold two blocks on eight of the days, 16 in all, so the other 16 must have come from
  // signing.
  expect(server.blocks.of(player.uid).owned).toHaveLength(owned + 32);
  waits(18);
  expect([(await opensBag()).code, server.switches.of(player.uid).spring_sign_open]).toEqual([ActivityEnd, false]);
});

test("the new year's costume is for WeChat's accounts, and a repeated claim gets the same answer after a restart", async () => {
  // Both servers use this folder, so what the first one stores is there for the second.
  const options = { activities: ['spring-sign-in'], data: testFolder() };
  const first = await testServer(options);
  const inBrowser = await TestPlayer.enter(first);
  expect((await inBrowser.post('/mibo/v1/qq_gift/claim')).err_code).not.toBe(0);
  const player = new TestPlayer(first);
  player.token = (await player.post<{ token: string }>('/mibo/v1/user/login_wx', { code: 'c' })).data.token;
  const gift = { has_gift: true, skin_id: 2606 };
  expect((await player.get('/mibo/v1/qq_gift/status')).data).toEqual({ ...gift, claimed: false });
  const claim = await player.post('/mibo/v1/qq_gift/claim');
  expect(claim.data).toEqual({ skin_id: 2606 });
  await first.close();
  // Takes over the old token without a new login, so the session has to outlast the restart as
  // well as the claim.
  const again = Object.assign(new TestPlayer(await testServer(options)), { token: player.token });
  expect((await again.get('/mibo/v1/qq_gift/status')).data).toEqual({ ...gift, claimed: true });
  expect(await again.post('/mibo/v1/qq_gift/claim')).toEqual(claim);
});
