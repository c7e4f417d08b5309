/*
 * Gives the tests of the race their rooms, the options to start a game in one, and the steps they
 * repeat. `flying` prepares the server, and `raceWays` then binds the steps to the running game.
 */
import { pass, until } from '#engine/testing';
import { HOUR } from '#schema/times';
import type { RunningGame } from '#testing';
import { openDialog } from '#ui/dialog';
import { type Armada, armada, weekEnd } from '../../../../server/features/star-fleet/testing';
import type { GameServer } from '../../../../server/server';
import { StarFleetRankRaceUI } from '../dialogs';
import { StarFleetRankDataManager } from '../rank-data-manager';
import { DialogStarFleetRankRace, StarFleetRaceState } from './dialog-star-fleet-rank-race';

/** The options of a game in which the player's guild races in this room. */
export const flying = (room: Armada) => ({
  activities: ['star-fleet'],
  furnished: false,
  // Sets up the fleets on the server for this player.
  before: (server: GameServer, uid: string) => armada(server, uid, room),
});

/**
 * The player's fleet is the first, with 6200 points, which makes it third.
 */
export const FULL_ROOM = { sizes: [20, 20, 20, 20, 20], scores: [6200, 6420, 5900, 7800, 2400] };
/**
 * Most scores lie close together, between 21500 and 23100, with 30500 and 9000 far off.
 */
export const KINGS_ROOM = {
  level: 8,
  sizes: [20, 12, 5, 3, 3, 3, 3, 3, 3, 8],
  scores: [22400, 23100, 21800, 22000, 30500, 22900, 21500, 9000, 22300, 22650],
};

/** What tests do in the race again and again. */
export function raceWays(game: RunningGame) {
  // A function, because each opening makes the earlier dialog out of date.
  const race = () => game.shown(DialogStarFleetRankRace);
  const reaches = (state: keyof typeof StarFleetRaceState) =>
    until(() => race().matchState === StarFleetRaceState[state], 40);
  return {
    race,
    reaches,
    async opens(): Promise<void> {
      openDialog(StarFleetRankRaceUI);
      await until(race);
    },
    // Needs a whole replay, since a gain offers no skip. The first second lets the button rise.
    async skips(): Promise<void> {
      await reaches('Match');
      await pass(1);
      await game.taps('跳过');
      await pass(1);
    },
    /** Sleeps until the week is over, and the game knows it. */
    async endsWeek(): Promise<void> {
      // Ends 36 seconds after the week does.
      await game.sleeps((weekEnd(game.server) - game.server.clock.now) / HOUR + 0.01);
      await until(() => StarFleetRankDataManager.instance.activityIsSettle(), 120);
    },
  };
}
