/*
 * Plays the lottery of a returning player: one drawn level is lost, played again and won, and a
 * new one is drawn. Wins are not found by trial: `planWin` works out the moves from a board and
 * its seed, and `takes` plays them.
 */
import { expect } from 'vitest';
import { EDrawMapType } from '#messages/activity';
import { planWin } from '#rules/testing';
import { boardsOf, drawsLevel, lotteryOf } from '../server/features/returning/testing';
import { readMap } from '../server/services/day-levels';
import { fails, gameOf } from './daily-game';
import { journey, type Player } from './journey';

async function reachesSecondBoard(player: Player): Promise<void> {
  await player.sees('第 1 关');
  const [first] = boardsOf(player.server, await player.uid());
  // The plan needs the seed of the running game, so it can only be made once the first level is
  // shown.
  await player.takes(planWin(readMap(first!), gameOf(player).mapSeed));
  await player.sees('第 2 关');
}

journey(
  'a player comes back after eight days, is welcomed, and plays the levels of the lottery',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    await player.sleeps(8 * 24);
    await player.returns();

    await player.sees('回归奖励');
    await player.taps('topic-new-pop/confirm');
    // Settles the kind of level before the tap that draws it, since the countdown's plate is
    // expected later.
    drawsLevel(server, uid, EDrawMapType.EDrawMapTypeCountdown);
    await player.taps('抽取关卡');
    await player.taps('开始游戏');
    await reachesSecondBoard(player);
    await player.sees('cool-down-layer/plate');
    await fails(player);
    await player.taps('refuse');
    await player.taps('返回咪波群');

    await player.sees('连续登录奖励');
    await player.taps('item-new-pop/confirm');
    await player.taps('确 定');

    // The lost level is played again without another draw.
    await player.taps('回归关卡');
    await reachesSecondBoard(player);
    // Read only now, because the game has moved on to its second board.
    const { map, mapSeed } = gameOf(player);
    await player.takes(planWin(readMap(map), mapSeed));
    await player.sees('- 点击跳过 -');
    await player.waits(0.5);
    await player.taps('- 点击跳过 -');
    await player.taps('topic-new-pop/confirm');
    await player.taps('再抽一关');
    await player.taps('开始游戏');
    await player.sees('第 1 关');

    expect(await player.isSeen('crowd/guest')).toBe(false);
    // Two rounds were played to an end, but only the second was won, so `won` has one entry.
    expect(lotteryOf(server, uid)).toMatchObject({ left: 1, won: [5] });
    expect(server.costumes.of(uid).owned).toHaveLength(22);
  },
  { activities: ['returning-rocket'] },
);
