/*
 * Two journeys follow a player's coins and diamonds through the shop, comparing the server's
 * wallet with the counters on the screen. Their steps build on each other: each expected amount is
 * the sum of the rewards and prices before it, so changing one price shifts the later numbers.
 * Both end with a gift of 300 coins claimed after a return.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { celebrates, fails, reachesLevelTwo, wins } from './daily-game';
import { journey, type Player } from './journey';

const takesReward = async (player: Player, count: string) => {
  await player.sees(count);
  await player.waits(2);
  await player.taps('item-new-pop/confirm');
};

/** Checks that the server and the shop's counters have these amounts. */
async function owns(player: Player, coins: number, diamonds: number): Promise<void> {
  const wallet = player.server.wallet.of(await player.uid());
  // An item that the wallet has no entry for counts as 0, as diamonds do before the first
  // purchase.
  expect([wallet[ItemId.PlanetCoin] ?? 0, wallet[ItemId.Diamond] ?? 0]).toEqual([coins, diamonds]);
  await player.waits(4);
  for (const count of [coins, diamonds]) await player.sees(`${count}`);
}

journey(
  'a player gets free coins, buys diamonds, changes some into coins, and pays for a prop and a relive',
  async (player) => {
    await player.enters();
    await player.sees('商店/body/red-dot');
    for (const each of ['商店', '兑换星球币', '免费领取']) await player.taps(each);
    await takesReward(player, 'x500');
    await player.waits(4);
    await player.taps('(5/5)');
    await takesReward(player, 'x200');
    // The two free rewards add up: 500 + 200 = 700.
    await owns(player, 700, 0);

    // With 0 diamonds this exchange is refused, which leads on to the purchase of 198.
    await player.taps('entry-1');
    await player.sees('钻石不足');
    await player.taps('18元');
    await takesReward(player, 'x198');
    await owns(player, 700, 198);
    for (const each of ['兑换星球币', 'entry-2']) await player.taps(each);
    await takesReward(player, 'x6000');
    // The exchange cost 60 diamonds: 198 - 60 = 138, and 700 + 6000 = 6700 coins.
    await owns(player, 6700, 138);

    for (const each of ['shop/close', 'begin', '开始!']) await player.taps(each);
    await reachesLevelTwo(player);
    for (const each of ['洗牌', '免广告', 'claim']) await player.taps(each);
    await player.waits(2);
    await fails(player);
    // The prop took 10 diamonds, 138 - 10 = 128. The relive takes 10 more, which leaves the 118 at
    // the end.
    await player.sees('128');
    await player.taps('claim');
    await player.waits(2);
    expect(await player.isSeen('复活吗')).toBe(false);

    await player.server.restart();
    await player.returns();
    await player.taps('panel/claim');
    await takesReward(player, 'x300');
    for (const each of ['商店', '兑换星球币']) await player.taps(each);
    // One of the five was used before the restart, so this count shows that the server kept it.
    await player.sees('(4/5)');
    await owns(player, 7000, 118);
  },
  { failures: {} },
);

journey(
  'a won day brings a package; its goods, its chest and the gift each come once',
  async (player) => {
    // Waits first, because the next reward may open a moment after the last one was confirmed.
    const isCalm = async () => {
      await player.waits(3);
      return !(await player.isSeen('item-new-pop'));
    };
    await player.enters();
    // Newcomers get no offer on their first day. The next day has an easy level.
    await player.sleeps(24);
    await player.returns();
    for (const each of ['begin', '开始!']) await player.taps(each);
    await wins(player);
    await celebrates(player);
    await player.returns();
    for (const each of ['礼包/body', '6元']) await player.taps(each);
    await player.sees('购买成功');
    await player.sees('x1000');
    let chests = 0;
    // Rewards are confirmed until none follows, so their number and order don't matter here. Only
    // the chest is counted, and it must come exactly once.
    while (!(await isCalm())) {
      if (await player.isSeen('item-new-pop/prize')) {
        chests++;
        for (const each of ['prize', 'choice-0', 'choice-1', 'choice-2', 'receive']) await player.taps(each);
        await player.waits(2);
      }
      await player.taps('item-new-pop/confirm');
    }
    expect([chests, await player.isSeen('礼包/body')]).toEqual([1, false]);
    await player.taps('商店');
    const wallet = player.server.wallet.of(await player.uid());
    // These are plain numbers taken before the gift, so the last check can expect coins + 300
    // whatever the package and chest gave.
    const [coins, diamonds] = [wallet[ItemId.PlanetCoin]!, wallet[ItemId.Diamond]!];
    await owns(player, coins, diamonds);

    await player.returns();
    await player.taps('panel/claim');
    await takesReward(player, 'x300');
    // For some seconds the server goes on listing the gift, in case its answer was lost.
    await player.sleeps(1 / 60);
    await player.returns();
    await player.taps('商店');
    // A gift that is still listed must neither pop up again nor pay twice.
    expect([await isCalm(), await player.isSeen('首充谢礼')]).toEqual([true, false]);
    await owns(player, coins + 300, diamonds);
  },
  { clock: { time: new Date('2025-03-03T12:00').getTime() } },
);
