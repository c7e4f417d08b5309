/*
 * Plays two features of a guild's lobby: the daily tasks with their chests, and the lucky wheel.
 * Both start on the same Monday at noon, so the level and the tasks are known, and with 1000 coins
 * in the purse. The results are compared with the server's wallet and blocks.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { DAY } from '#schema/times';
import { rigWheel } from '../server/features/planet-wheel/draw';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { wins } from './daily-game';
import { journey, type Player } from './journey';

/** A Monday with an easy level. */
const MONDAY = { clock: { time: new Date('2026-01-05T12:00').getTime() } };

/** A member of a small guild enters its lobby and reads the guide. They have opened today's chest before. */
async function settlesIn(player: Player): Promise<string> {
  const { server } = player;
  await player.enters();
  const uid = await player.uid();
  // The guild and the coins are prepared before the lobby is opened. The chest of the day is used
  // up by this, and its gift is replaced by 1000 coins.
  putInGuild(server, uid, { size: 4 });
  openChest(server, uid, [coins(1000)]);
  await player.taps('main/guild');
  for (const words of ['还有呢', '还有呢', '明白了']) {
    await player.taps(words);
    // Each text of the guide needs a moment before it takes the next tap.
    await player.waits(1.1);
  }
  return uid;
}

journey(
  'a member wins the daily game for two tasks, watches their stars fly and opens a chest',
  async (player) => {
    const { server } = player;
    const uid = await settlesIn(player);
    await player.taps('任务');
    await player.taps('card-4/content/go');
    await player.taps('开始!');
    await wins(player);
    await player.sees('- 点击跳过 -');
    // The line that offers to skip must have stood for a moment before a tap on it counts.
    await player.waits(0.5);
    await player.taps('- 点击跳过 -');
    await player.taps('topic-new-pop/confirm');
    // One win counts for two of the four tasks.
    await player.sees('星球任务更新(2/4)');
    await player.taps('返回咪波群');

    await player.taps('main/guild');
    await player.sees('task_btn/body/red-dot');
    // The progress is read before the list of tasks opens, because the stars fly only there.
    await player.sees('20/350');
    await player.taps('任务');
    await player.sees('flying/star');
    // The stars have to land before the chest can be opened.
    await player.waits(3);
    await player.taps('chest-2');
    await player.sees('x200');
    await player.waits(2);
    await player.taps('confirm');
    await player.taps('board/close');
    await player.sees('dialog-planet-coin-collected');
    // As the coins fly, the counter lags behind the wallet, so the comparison waits.
    await player.waits(4);
    await player.sees(`${server.wallet.count(uid, ItemId.PlanetCoin)}`);

    // On the next day the tasks are new and start from zero. Its chest is opened on the server
    // first, so that no dialog covers the button.
    server.clock.advance(DAY);
    openChest(server, uid);
    await player.returns();
    await player.does('main/guild');
    await player.taps('任务');
    await player.sees('常规关卡进度80%');
    await player.sees('0/80');
  },
  MONDAY,
);

journey(
  'a member turns the lucky wheel at three times the bet, and completes a stage',
  async (player) => {
    const { server } = player;
    const uid = await settlesIn(player);
    // Kept for the end, where exactly one block fewer must be lacking.
    const lacking = server.blocks.lacking(uid).length;
    await player.taps('幸运转盘/body');
    await player.sees('转一次');
    // The bet starts at one, so two taps on plus lead to three. The pause keeps the second tap
    // from coming too early.
    for (const bet of ['2倍', '3倍']) {
      await player.taps('odds/plus');
      await player.sees(bet);
      await player.waits(0.6);
    }
    // A spin is random, so its result is fixed beforehand. This must come before the tap, as the
    // draw happens then.
    rigWheel(server, uid, 10);
    await player.taps('转一次');
    await player.sees('收集奶瓶');
    await player.sees('9/10');
    await player.sees('confirm');
    await player.waits(2);
    await player.taps('confirm');
    await player.waits(2);
    // The server is asked, not the page: completing the stage must have given the player a new
    // block.
    expect(server.blocks.lacking(uid)).toHaveLength(lacking - 1);
    await player.taps('top/close');
    await player.sees(`${server.wallet.count(uid, ItemId.PlanetCoin)}`);
  },
  { ...MONDAY, activities: ['star-fleet'] },
);
