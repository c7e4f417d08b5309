/*
 * Plays one journey from a won game into the shearing activity, where the server's own pen decides
 * which wool is tapped, and ends with a purchase checked in the server's wallet.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { cutsFor, penOf } from '../server/features/shearing/testing';
import { wins } from './daily-game';
import { journey } from './journey';

journey(
  'a won game brings scissors, the player cuts through to the next pen, and buys more scissors',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    await player.does('begin', '开始!');
    await wins(player);
    await player.does('- 点击跳过 -', 'topic-new-pop/confirm');
    for (const _ of [50, 70, 100]) await player.does('确定');
    await player.sees('x18');
    await player.does('item-new-pop/confirm');

    await player.returns();
    await player.does('寻宝节');
    await player.sees('18');
    for (const size of [4, 2]) {
      // The pen is read once per size, before that size's first tap, so the second round starts
      // from what the first left. With size 4, confirm follows taps 4, 8 and so on.
      for (const [at, [mibo, block]] of cutsFor(penOf(server, uid), size).entries()) {
        await player.does(`mibo-${mibo}/wool-${block}`);
        if ((at + 1) % size === 0) await player.does('confirm');
      }
    }
    await player.sees('第2阶段');
    await player.does('剪刀礼包', '6元');
    await expect.poll(() => server.wallet.count(uid, ItemId.Scissors)).toBe(30);
  },
  { activities: ['shearing', 'cards'] },
);
