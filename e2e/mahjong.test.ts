/*
 * Plays two rigged games of mahjong on one server: the first by taps, the second left to itself
 * after a reload. Along the way the screen is compared with the server's records: the purse, the
 * blocks won, and the guild's list for the week. The guild, its chest and the first deal are
 * prepared on the server before the page opens the guild.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { DRAGON_THEME } from '#schema/mahjong';
import { HOUR } from '#schema/times';
import { rigMahjong } from '../server/features/mahjong/rigging';
import { shortWin } from '../server/features/mahjong/testing';
import type { Week } from '../server/features/planet-task/team-task';
import { timeOf } from '../server/frame/days';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';

/** A week in which mahjong is the guild's task. */
const MAHJONG_WEEK = timeOf(8) + 12 * HOUR;
/**
 * Tapped through twice: on the first visit to the guild, and again before the first game.
 */
const GUIDE = ['还有呢', '还有呢', '明白了'];

/**
 * Once the game asks for a tile, taps the same one twice: after 60 frames, and again 18 frames
 * later.
 */
async function throws(player: Player, tile: string): Promise<void> {
  await player.sees('选择打出一张牌');
  await player.waits(1);
  await player.taps(tile);
  await player.waits(0.3);
  await player.taps(tile);
}

journey(
  'a member finds mahjong in the guild, wins a game by taps, begins another, and comes back to it after a reload',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    const purse = () => server.wallet.count(uid, ItemId.PlanetCoin);
    putInGuild(server, uid, { size: 4 });
    openChest(server, uid, [coins(1000)]);
    rigMahjong(server, shortWin());
    await player.does('main/guild', ...GUIDE, '玩法选择', '咪波麻将');
    await player.sees('与其他3名玩家一起游戏');
    // Read before the first game, so that the later sums differ from it by the winnings alone: 300
    // after one win, 600 after two.
    const before = purse();
    await player.does(...GUIDE, '开始游戏');

    await player.sees('暗合');
    await throws(player, 'bell');
    await player.taps('合');
    await throws(player, 'cabbage');
    await player.taps('胜出');
    await player.sees('+300');
    await player.does('confirm');
    await player.sees(`${before + 300}`);
    const { owned } = server.blocks.of(uid);
    expect(server.blocks.ofTheme(DRAGON_THEME).filter((id) => owned.includes(id))).toHaveLength(1);

    rigMahjong(server, shortWin());
    await player.does('再来一局');
    await player.sees('选择打出一张牌');
    await player.returns();
    await player.does('main/guild', '玩法选择', '咪波麻将');
    await player.sees('取消托管');
    // No tile is tapped after the reload. These 900 frames let the second game run to its end
    // without the player.
    await player.waits(15);
    await player.sees('累计获胜:2');
    await player.does('confirm', '退出');
    await player.sees('玩法选择');
    await player.sees(`${before + 600}`);
    await player.does('任务', '星球任务');
    await player.sees('任务目标');
    const { players } = server.store.table<Week>('guildWeeks').get(server.guilds.of(uid)!.id)!;
    // The list may hold an id more than once: after two wins the player stands in it twice. Its
    // whole length is the progress shown out of 20.
    expect(players.filter((each) => each === uid)).toHaveLength(2);
    await player.sees(`${players.length}/20`);
  },
  // Only the player's frames pass: on a busy machine the game would be over before the page has reloaded.
  { activities: ['mahjong'], clock: { time: MAHJONG_WEEK, stopped: true } },
);
