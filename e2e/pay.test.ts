/*
 * Buys and spends diamonds in three surroundings: the plain browser, a host app and a phone app.
 * The last two share the same purchase steps. Balances are read from the server's wallet rather
 * than from the screen, so a journey waits some seconds after a payment before it compares them.
 */
import { expect } from 'vitest';
import { system } from '#host/testing/common';
import { ItemId } from '#schema/items';
import { diamonds } from '../server/services/gifts';
import { appJourney } from './app/journey';
import { fails, reachesLevelTwo } from './daily-game';
import { journey, type Player } from './journey';
import { BY_ADVERTISEMENT, hostJourney } from './sandbox';

const diamondsOf = async (player: Player) => player.server.wallet.count(await player.uid(), ItemId.Diamond);

/**
 * Expects a new player with no diamonds: the balance must be exactly 60 after the purchase.
 */
async function buysDiamonds(player: Player): Promise<void> {
  await player.enters();
  for (const each of ['商店', '6元', 'item-new-pop/confirm']) await player.taps(each);
  await player.waits(3);
  expect(await diamondsOf(player)).toBe(60);
  await player.taps('close');
}

journey('diamonds pay for a prop and a relive, and too few lead to the store', async (player) => {
  await player.enters();
  // Enough for two payments of 10 but not for a third: 23 becomes 13 after the prop and 3 after
  // the relive.
  player.server.wallet.grant(await player.uid(), [diamonds(23)]);
  // The grant went straight to the server's wallet; after the reload the game starts with it.
  await player.returns();
  for (const each of ['begin', '开始!', '洗牌', '免广告', 'claim']) await player.taps(each);
  await player.sees('获得一个洗牌道具');
  expect(await diamondsOf(player)).toBe(13);

  await reachesLevelTwo(player);
  await fails(player);
  await player.sees('13');
  await player.taps('claim');
  await player.waits(3);
  // Both must hold: 10 diamonds are gone, and the question about the relive has closed.
  expect([await diamondsOf(player), await player.isSeen('复活吗')]).toEqual([3, false]);

  for (const each of ['撤回', 'claim']) await player.taps(each);
  await player.sees('钻石不足！');
  await player.sees('6元');
});

hostJourney(
  'wechat',
  "a player buys diamonds, and both ways of the app's shop end in the mailbox",
  async (player) => {
    await buysDiamonds(player);
    await player.taps('绿钻活动/body');
    // Each way adds one mail with the same title, hence the two that are counted at the end.
    for (const way of ['开通绿钻赠送', '看广告赠送']) {
      await player.taps(way);
      await player.waits(3);
    }
    await player.looks('wx-shop');
    for (const each of ['close', 'menu', '邮件', '邮件']) await player.taps(each);
    await player.sees('绿钻活动奖励');
    expect(player.server.mail.of(await player.uid()).filter(({ title }) => title === '绿钻活动奖励')).toHaveLength(2);
  },
  { controls: true, answers: { ...BY_ADVERTISEMENT, getDeviceInfo: { ...system, platform: 'android' } } },
);

// The purchase steps serve as the whole play here; they make no use of `join`.
appJourney('android', "a player buys diamonds in the phone's store", buysDiamonds, { controls: true });
