/*
 * Plays the birthday event from its announcement to its reward. The difficulty is the second
 * board, which has to be won with enough cookies for a tier of the cake. So the test steers the
 * page's random numbers while that board is dealt, then rebuilds the same board with the game's
 * own rules, searches a winning order there and taps it in the page.
 */
import { expect } from 'vitest';
import { playOn } from '#rules/casual-player';
import { Game as Rules } from '#rules/game';
import { settle } from '#rules/settle';
import { idsOf, planWin } from '#rules/testing';
import { XorShift } from '#rules/xor-shift';
import { ItemId } from '#schema/items';
import { themeLevels } from '../server/features/theme/levels';
import { timeOf } from '../server/frame/days';
import { readMap } from '../server/services/day-levels';
import { TestPlayer } from '../server/testing';
import { gameOf, uses } from './daily-game';
import { journey, type Player } from './journey';

/** Clears the first board. Small random numbers make the second board's first block a cookie. */
async function reachesCookies(player: Player): Promise<void> {
  await player.sees('第 1 关');
  const way = planWin(readMap(themeLevels(player.server.clock.dayNumber).maps[0]!), gameOf(player).mapSeed);
  // The last block is held back, because taking it deals the second board, and the random numbers
  // must be small by then.
  await player.takes(way.slice(0, -1));
  // Each number now lies below 0.001. The closing 0 gives evaluate a plain value, not the function
  // that was just assigned.
  await player.page.evaluate('window.chance = Math.random; Math.random = () => chance() / 1000; 0');
  await player.takes(way.slice(-1));
  await player.page.evaluate('Math.random = chance; 0');
  await player.sees('第 2 关');
}

/** The blocks that win the second board after a shuffle, with enough cookies for a tier of the cake. */
function bakersWay(player: Player): number[] {
  const { map, mapSeed } = gameOf(player);
  const level = readMap(map);
  const shuffled = (): Rules => {
    // The same map and seed give the same board each time, so ids found here are valid in the page
    // too.
    const rules = new Rules([level], mapSeed);
    // The cake blocks get the type of the board's first block. This is why reachesCookies makes
    // that one a cookie.
    rules.board.initCakeBlocks(24, rules.board.blocks[0]!.type);
    rules.updateBlockArea();
    return rules;
  };
  const chance = new XorShift();
  for (let attempt = 0; attempt < 2000; attempt++) {
    // Two equal boards: the first is used up by the random play, the second replays its way step
    // by step to count the cookies.
    const [tried, counted] = [shuffled(), shuffled()];
    const way = idsOf(playOn(tried, chance));
    if (tried.gameOverStatus) continue;
    const cookies = way.filter((id) => {
      const events = counted.removeCardNode(counted.board.blocks[id]!)!;
      settle(counted);
      return events.some(({ name }) => name === 'collected');
    });
    // Winning isn't enough: a way with five cookies is thrown away and the search goes on.
    if (cookies.length >= 6) return way;
  }
  throw new Error('No way has six cookies.');
}

journey(
  'the birthday is announced, its level builds a cake, and the pass brings a grander stage and a reward',
  async (player) => {
    const { server } = player;
    // The server opens an event at once when a test names it. Here it should only be announced on this day.
    server.store.table('calendar/theme').delete('0');
    server.town.empty();
    await player.enters();
    const uid = await player.uid();
    await player.does('主题挑战/btn');
    await player.sees('2月5日活动开启!');

    // Noon of day 31 becomes noon of day 32, on which the event is open.
    await player.sleeps(24);
    const { uid: other } = await TestPlayer.enter(server, 'other');
    server.players.change(other, { nickName: '阿花' });
    // Another player needs a win before the return, so that the parade has a member whose name can
    // be checked.
    server.gameEnded.tell({ uid: other, kind: 'theme', won: true });
    await player.returns();
    await player.taps('btn-guide-pop/pop/btn');
    await player.sees('stage/cake-0');
    await player.does('开始挑战');
    await reachesCookies(player);
    await player.waits(4);
    // The shuffle must come before bakersWay, which searches the board as it is after one.
    await uses(player, '洗牌');
    await player.waits(1.5);
    await player.takes(bakersWay(player));
    await player.sees('tiers/tier');
    await player.sees('tower/top');
    expect(await player.isSeen('返回咪波群')).toBe(false);
    await player.does('- 点击继续 -', '返回咪波群');

    await player.sees('stage/cake-1');
    await player.waits(12);
    await player.taps('parade/member/body');
    await player.sees('阿花');
    await player.returns();
    // Read just before the claim, so that coins from the game don't count.
    const coins = server.wallet.count(uid, ItemId.PlanetCoin);
    await player.does('主题挑战/btn', '奖励', '领取');
    await player.sees('已获取');
    expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBe(coins + 200);
  },
  { activities: ['theme'], with: ['furnished'], clock: { time: timeOf(31.5) } },
);
