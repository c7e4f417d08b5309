/*
 * Sets up the race dialog in the situations worth looking at, from the opening to the chest after
 * a settled week. Each scene combines a made-up room with steps that open the race, skip the
 * replay and tap through what follows. `finished` does this for a running week, and `settled` ends
 * the week first.
 */
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';
import { StarFleetRankChangePop } from '../dialogs';
import { FULL_ROOM, flying, KINGS_ROOM, raceWays } from './testing';

const full = flying(FULL_ROOM);
const small = flying({ sizes: [7, 4, 9], scores: [6200, 5900, 3100] });
const kings = flying(KINGS_ROOM);

const finished =
  (...steps: string[]) =>
  async (game: RunningGame): Promise<void> => {
    const { opens, skips } = raceWays(game);
    await opens();
    await skips();
    for (const [index, step] of steps.entries()) {
      // A second passes between two taps, but not before the first, so that what one tap opens is
      // there for the next.
      if (index > 0) await pass(1);
      await game.taps(step);
    }
  };

const settled =
  (...steps: string[]) =>
  async (game: RunningGame): Promise<void> => {
    // The week must end before the race opens, because the dialog asks only once, while opening,
    // whether it is settled.
    await raceWays(game).endsWeek();
    await finished(...steps)(game);
  };

export default {
  start: scene({ ...small, after: 9 }, (game) => raceWays(game).opens()),
  racing: scene({ ...full, after: 5.4 }, async (game) => {
    await raceWays(game).opens();
    await raceWays(game).reaches('Match');
  }),
  finished: scene({ ...full, after: 0.5 }, finished()),
  kings: scene({ ...kings, after: 0.5 }, finished()),
  zoomed: scene({ ...kings, after: 1.5 }, finished('fleet_0')),
  awards: scene({ ...small, after: 1 }, finished('活动奖励')),
  ladder: scene({ ...kings, after: 1.5 }, finished('段位')),
  'low-ladder': scene({ ...small, after: 1.5 }, finished('段位', 'tab_2')),
  rising: scene({ ...small, after: 3.6 }, settled()),
  'rank-chest': scene({ ...small, after: 2.5 }, settled('确定')),
  waiting: scene({ ...flying({ sizes: [7, 4, 9, 5], scores: [2200, 5900, 3100, 2600] }), after: 1 }, async (game) => {
    await settled('确定')(game);
    await pass(1.5);
    await game.taps('close');
  }),
  crowned: scene({ after: 3.8 }, ({ open }) => open(StarFleetRankChangePop, { rank: 6, nextRank: 8 })),
};
