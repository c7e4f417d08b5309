import { pass, tap, until } from '#engine/testing';
import { DAY } from '#schema/times';
import type { RunningGame } from '#testing';
import { regatta, scores } from '../../../server/features/dragon-boat/testing';
import type { GameServer } from '../../../server/server';
import { DragonBoatDataMgr } from './dragon-boat-data-mgr';
import { DragonBoatRace, type MatchState } from './race/dragon-boat-race';

/** The options of a game on the activity's first day, in a room with crews of these sizes. */
export const racing = (...sizes: number[]) => ({
  activities: ['dragon-boat'],
  furnished: false,
  before(server: GameServer, uid: string) {
    regatta(server, uid, sizes);
    scores(server, uid, 60);
  },
});

/** The options of a game on the day before the first run opens, with no other activity. */
export const announced = {
  activities: ['dragon-boat'],
  furnished: false,
  // If `day` were earlier, the server would move the run to that day.
  day: 12,
  before: ({ clock }: GameServer) => clock.set({ time: clock.now - DAY, stopped: true }),
};

function must(holds: boolean | undefined, what: string): void {
  if (!holds) throw new Error(`Still not so: ${what}`);
}

/** What tests do in the race again and again. */
export function raceWays(game: RunningGame) {
  const scene = () => game.shown(DragonBoatRace);
  const reaches = (state: MatchState) => until(() => must(scene().getMatchState() === state, state));
  return {
    scene,
    reaches,
    async opens(): Promise<void> {
      // The hall asks first whether the player is in a guild.
      await pass(0.1);
      await game.taps('top-right/骏马飞驰');
      await game.sees('dragon-boat-race');
    },
    async skips(): Promise<void> {
      await reaches('match');
      await pass(1);
      tap(scene().node);
      await pass(0.6);
      await game.taps('跳过');
      await reaches('finish');
    },
    /** Lets days pass, and the game learn how the last one ended. */
    async wakes(days = 1): Promise<void> {
      const room = () => DragonBoatDataMgr.instance.getRoomInfo();
      const before = room();
      await game.sleeps(24 * days);
      await until(() => must(room() !== before && room()?.isSettlement, 'a settled room'), 120);
      await pass(1);
    },
  };
}
