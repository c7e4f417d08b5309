import { Platform } from '#core/environment/platform-utils';
import { STORAGEKEY } from '#core/save/storage-key';
import { host } from '#host/hosts';
import { sendByMachine } from '#host/send';
import { playIn } from '#host/testing';
import { relogin } from '#net/login';
import { planWin } from '#rules/testing';
import type { GameOptions, RunningGame } from '#testing';
import { timeOf } from '../../../server/frame/days';
import { readMap } from '../../../server/services/day-levels';
import { facesLevelTwo, gameOnServer, takes } from '../../features/match/testing';
import type { MomentName } from './ways';

const ACCOUNT = 'test123456';

/** A moment in which the game asks much. It begins in the hall, unless it is the start itself. */
export interface Moment {
  options?: GameOptions;
  isStart?: boolean;
  /** What the player does before the moment. */
  prepare?(game: RunningGame): Promise<void>;
  does?(game: RunningGame): Promise<void>;
  /** The button of the hall whose view the player visits, and visits again at the end. */
  door?: string;
  /** After this time a lost answer may have left no trace. One and a half minutes when left out. */
  minutes?: number;
}

export const moments: Record<MomentName, Moment> = {
  start: { isStart: true },
  'start after weeks': {
    isStart: true,
    options: {
      stranger: true,
      saved: new Map([[STORAGEKEY.BetaOpenId, ACCOUNT]]),
      features: [({ players }) => void players.enter('beta', ACCOUNT)],
      with: ['returning', 'returning-rocket'],
    },
  },
  'start in WeChat': {
    isStart: true,
    options: {
      async before(server, uid) {
        playIn(Platform.wx, { getDeviceInfo: { platform: 'android' } });
        // The test's time would run ahead of requests that go by the app's own functions.
        Object.assign(host(), { send: sendByMachine });
        server.players.link(uid, 'wx');
        await relogin();
        // After a second login the player is no newcomer.
        await relogin();
      },
    },
    // When the list of other games has failed, the game waits five minutes before it asks again.
    minutes: 6,
  },
  midnight: { options: { clock: { time: timeOf(2) - 45_678 } } },
  'end of a game': {
    prepare: facesLevelTwo,
    async does(game) {
      const { map, mapSeed } = gameOnServer(game);
      await takes(game, planWin(readMap(map), mapSeed));
    },
  },
  'first visit to the guild': { door: 'main/guild' },
  'first visit to the world': { door: 'main/world-btn' },
  'first visit to the cards': { door: '咪波卡册/body' },
};
