import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { cutsFor, penOf } from '../server/features/shearing/testing';
import { wins } from './daily-game';
import { journey } from './journey';

journey(
  'scissors from the bar cut through to the next pen, and the package brings more',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    await player.tapsAll('begin', '开始!');
    await wins(player);
    await player.tapsAll('- 点击跳过 -', 'topic-new-pop/confirm');
    for (const _ of [50, 70, 100]) await player.tapsAll('确定');
    await player.sees('x18');
    await player.tapsAll('item-new-pop/confirm');

    await player.returns();
    await player.tapsAll('寻宝节');
    await player.sees('18');
    for (const size of [4, 2]) {
      for (const [at, [mibo, block]] of cutsFor(penOf(server, uid), size).entries()) {
        await player.tapsAll(`mibo-${mibo}/wool-${block}`);
        if ((at + 1) % size === 0) await player.tapsAll('confirm');
      }
    }
    await player.sees('第2阶段');
    await player.tapsAll('剪刀礼包', '6元');
    await expect.poll(() => server.wallet.count(uid, ItemId.Scissors)).toBe(30);
  },
  { activities: ['shearing', 'cards'] },
);
