/*
 * Skips three days so that two stages of the spring fortune are reached at once, then opens their
 * chests in order and checks the sum in the wallet.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { timeOf } from '../server/frame/days';
import { journey } from './journey';

journey(
  'a player who comes back when two stages are reached opens their chests one after the other',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    await player.sleeps(72);
    await player.returns();
    for (const coins of ['x100', 'x200']) {
      await player.sees('dialog-spring-fortune-box-reward-pop');
      await player.does('确定');
      await player.sees(coins);
      await player.does('confirm');
    }
    await player.sees('集福卡');
    // 100 from the first chest and 200 from the second.
    expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBe(300);
  },
  { activities: ['spring-fortune', 'cards'], clock: { time: timeOf(9.5) } },
);
