/*
 * Brings two players into one race by letting both lose the daily game, then has one of them win
 * and collect rewards on that day and the next. The dialogs are tapped in the order in which they
 * appear, and the server's wallet confirms what was granted.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { fails, reachesLevelTwo, wins } from './daily-game';
import { journey, type Player } from './journey';

/** A new player closes the car race's welcome, begins the daily game, and loses. */
async function loses(player: Player): Promise<void> {
  await player.enters();
  await player.does('dialog-race-car-welcome/panel/close', 'begin', '开始!');
  await reachesLevelTwo(player);
  await fails(player);
  await player.taps('refuse');
  await player.sees('当前赛况');
}

journey(
  'two race in one room; the winner gets blocks and fuel, and the next morning prizes, carrots and a rise, once',
  async (player, join) => {
    const { server } = player;
    const rival = await join();
    // The rival loses first, and so is already in the race when the player joins it.
    await loses(rival);

    await loses(player);
    await player.sees('1 号赛场');
    await player.does('确定');
    await player.sees('prize/item');
    await player.does('重新挑战');

    const uid = await player.uid();
    await wins(player);
    await player.does('- 点击跳过 -', 'topic-new-pop/confirm', 'stadium/room', '确定');
    await player.does('block-package-pop/confirm', 'block-package-pop/confirm');
    await player.does('dialog-race-car-get-gas/back', '返回咪波群');
    await player.sees('main-layer/hall');
    // Looked up under the current day number, so this must come before the sleep. A missing grant
    // gives `undefined` instead of 1.
    expect(
      [60, 80].map((percent) => server.wallet.granted(uid, `sprint/${percent}`, server.clock.dayNumber)?.length),
    ).toEqual([1, 1]);

    await player.sleeps(20);
    // The results must outlast a restart of the server, not just a reload of the page.
    await server.restart();
    await player.returns();
    await player.sees('上次赛况');
    await player.does('确定', 'item-new-pop/confirm', 'block-package-pop/confirm');
    await player.sees('青铜种子');
    await player.sees('段位提升');
    await player.does('确定', 'item-new-pop/confirm');
    await player.sees('x100');
    await player.does('item-new-pop/confirm');

    await player.returns();
    await player.waits(3);
    await player.does('menu', '咪波咪波竞赛');
    await player.sees('青铜新叶');
    await player.sees('开始竞赛');
    // Read after a second return, so cards granted twice would show here.
    expect(server.wallet.count(uid, ItemId.AdCard)).toBe(2);
  },
  { activities: ['race', 'sprint', 'race-car'], failures: {} },
);
