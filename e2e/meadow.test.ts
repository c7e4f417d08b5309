/*
 * Walks through the meadow and its rankings, first by drags alone, then with a game lost and a
 * game won. Both journeys set the player's area on the server and reload, then move between
 * rankings by the button that names the next one. The second journey also opens a page for another
 * player on the same server, to compare what both see.
 */
import { expect } from 'vitest';
import { celebrates, fails, reachesLevelTwo, wins } from './daily-game';
import { journey, type Player } from './journey';

/** Opens the ranking of the player's own city, starting from that of the whole country. */
async function goesHome(player: Player): Promise<void> {
  for (const way of ['浙江榜', '杭州市榜']) {
    await player.sees(way);
    await player.waits(1);
    await player.taps(way);
  }
  await player.sees('全国榜');
}

/**
 * The id exists only after entering, so the area is changed then, and the reload starts the game
 * with it.
 */
async function entersFromWestLake(player: Player): Promise<void> {
  await player.enters();
  player.server.players.change(await player.uid(), { area: '330106' });
  await player.returns();
}

journey(
  'a newcomer flings through the provinces, goes home, and visits another province',
  async (player) => {
    await entersFromWestLake(player);
    await player.sees('浙江榜');
    await player.drags('field', 0, 600);
    // The meadow moves on after the finger has lifted; 150 frames pass before anything is checked.
    await player.waits(2.5);
    const seen = ['sign', 'boards', 'invitation/hand', 'left-of-start/hand'];
    // In the order of `seen`: the sign and the hand left of the start are off the screen, the
    // boards and the invitation's hand are on it.
    expect(await Promise.all(seen.map((each) => player.isSeen(each)))).toEqual([false, true, true, false]);
    await goesHome(player);
    await player.sees('全 省 排 行');
    await player.waits(1);
    await player.taps('全国榜');
    await player.sees('浙江榜');

    await player.drags('field', 0, -600);
    await player.waits(2.5);
    await player.drags('field', 0, 200);
    await player.waits(2.5);
    await player.taps('第1名');
    await player.sees('全 国 排 行');
    await player.waits(1);
    await player.drags('field', 300, 0);
    await player.sees('浙江榜');
  },
  { emptyMeadow: false },
);

journey(
  'a player who loses has a tomb in his flock; when he wins he jumps there, and the next player sees him',
  async (player, join) => {
    // Emptied before anybody enters, so that the count of one further down comes from this
    // player's win.
    player.server.town.empty();
    await entersFromWestLake(player);
    await goesHome(player);
    await player.taps('begin');
    await player.taps('开始!');
    await reachesLevelTwo(player);
    await fails(player);
    await player.taps('refuse');
    await player.taps('返回咪波群');
    await goesHome(player);
    await player.sees('figures/tomb');

    await player.taps('begin');
    await wins(player);
    await celebrates(player);

    const other = await join();
    await entersFromWestLake(other);
    for (const each of [player, other]) {
      await goesHome(each);
      await each.sees('1咪波');
      await each.sees('figures/mibo');
      // Checked after the winning figure has appeared, as `isSeen` doesn't wait for the flock to
      // be drawn.
      expect(await each.isSeen('figures/tomb')).toBe(false);
    }
  },
);
