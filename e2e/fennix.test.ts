/*
 * Plays the Fennix game in two browsers on one server: a guild member pays for a round, then a
 * stranger plays for free and scores higher. The moves are worked out from the seeds that the
 * server stored, so the expected score is known before the first drag. Two kinds of time matter:
 * sleeps takes hours and moves the clock far, while waits takes seconds that the page plays
 * through.
 */
import { expect } from 'vitest';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';
import { playMoves } from '#rules/fennix/testing';
import { ItemId } from '#schema/items';
import { timeOf } from '../server/frame/days';
import { coins } from '../server/services/gifts';
import { putInGuild } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';

/**
 * The distance from one cell to the next, in the units of a drag.
 */
const CELL = 70;

/** A newcomer reads the help, starts, and plays the lessons. */
async function learns(player: Player): Promise<void> {
  // The help must be closed before the start button can be tapped.
  for (const each of ['我知道了', 'stall/start']) await player.taps(each);
  for (const [words, rows] of [
    ['框选数字之和为 <color=#ffff00>10</c>，即消除', 0],
    ['多选相加也可消除', 1],
  ] as const) {
    // The hint has to be there before the drag, or the lesson isn't ready for it. The first lesson
    // selects two cells in a row; the second goes one row down as well, by 77 instead of 70, and
    // so selects four.
    await player.sees(words);
    await player.sees('touches/hint');
    await player.drags('item2_2', CELL, -rows * CELL * 1.1);
  }
  await player.sees('尽可能多的消除');
}

/** Makes some moves and lets the fuse burn down. Gives the score. */
async function eats(player: Player, moves: number): Promise<number> {
  // The round must have been started before, since its record holds the seeds of the board.
  const { data } = player.server.store.table<{ data: FennixGameInfo }>('starts/3').get(await player.uid())!;
  const { steps, score } = playMoves(data.seeds, moves);
  // The board takes drags only after the start signal, so the moves wait for it and a little
  // longer.
  await player.sees('signal/fill');
  await player.waits(1.5);
  // Rows count downwards but y grows upwards, so the rows are subtracted the other way round: from
  // row 2 to row 3 the drag is -70.
  for (const { startRow, startCol, endRow, endCol } of steps)
    await player.drags(`item${startRow}_${startCol}`, (endCol - startCol) * CELL, (startRow - endRow) * CELL);
  await player.sees(`已吃<color=#ffea00> ${score} </c>`);
  // The game doesn't count if the page notices its end too late. So the last seconds pass in small steps.
  await player.sleeps(70 / 3600);
  // Each turn lets 2 seconds pass on the clock but only one frame on the page, so the page notices
  // the end at most about 2 seconds late.
  while (await player.isSeen('play/fuse')) {
    await player.sleeps(2 / 3600);
    await player.waits(1 / 60);
  }
  await player.sees(`你干了<color=#ffea00> ${score} </c>`);
  return score;
}

journey(
  'a member pays for a game, and a stranger beats them in the free hour and gets blocks the next day',
  async (member, join) => {
    const { server } = member;
    await member.enters();
    const uid = await member.uid();
    const { id } = putInGuild(server, uid, {});
    server.wallet.grant(uid, [coins(500)]);
    await member.returns();
    await member.does('main/guild');
    for (const each of ['还有呢', '还有呢', '明白了', '玩法选择']) {
      await member.taps(each);
      await member.waits(1.1);
    }
    const purse = (who: string) => server.wallet.count(who, ItemId.PlanetCoin);
    // Taken after the visit to the lobby, so that coins received there don't blur the price of
    // 200.
    const before = purse(uid);
    // Other players could spoil the ranking. The town is emptied, and four scripted players with a
    // score of 1 take their place, before the game is opened.
    server.town.empty();
    for (const _ of [1, 2, 3, 4]) server.town.script({ habits: { fennixScores: [1] } });
    await member.taps('fennix/card');
    await learns(member);
    await eats(member, 1);
    for (const each of ['确定', '返回', 'stall/exit']) await member.taps(each);
    await member.sees(`${before - 200}`);
    expect(server.store.table<{ players: string[] }>('guildWeeks').get(id)!.players).toContain(uid);

    // The clock starts at 19.6 hours, which is 19:36. Half an hour later it is past 20:00, and the
    // game is offered for free.
    await member.sleeps(0.5);
    const stranger = await join();
    await stranger.enters();
    const other = await stranger.uid();
    // Both are read before the stranger plays: the coins must stay the same, and the blocks must
    // grow by two on the next day.
    const [own, blocks] = [purse(other), server.blocks.of(other).owned.length];
    for (const each of ['限时免费', '免费畅玩']) await stranger.taps(each);
    await learns(stranger);
    // Four moves against the member's one give the higher score, which the member then finds in
    // the standings.
    const best = await eats(stranger, 4);
    for (const each of ['确定', '返回']) await stranger.taps(each);
    expect(purse(other)).toBe(own);

    for (const each of ['玩法选择', 'fennix/card']) await member.taps(each);
    await member.sees('大胃王挑战');
    await member.waits(1.5);
    await member.taps('当前赛况');
    await member.sees(`${best}`);
    await member.sees('panel/light');

    // A full day has to pass, since the result of a round and its blocks come with the next day's
    // visit.
    await stranger.sleeps(24);
    await stranger.taps('stall/start');
    await stranger.sees('上轮赛况');
    await stranger.taps('确 定');
    expect(server.blocks.of(other).owned).toHaveLength(blocks + 2);
  },
  { activities: ['fennix-free'], clock: { time: timeOf(1 + 19.6 / 24) } },
);
