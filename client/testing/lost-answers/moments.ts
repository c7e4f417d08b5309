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
  /** What comes before. */
  prepare?(game: RunningGame): Promise<void>;
  does?(game: RunningGame): Promise<void>;
  /** What the player visits from the hall, and again in the end. */
  door?: string;
  /** After which nothing may tell any more that an answer was lost, if one and a half are too few. */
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
        // The app's own way is slower than time here.
        Object.assign(host(), { send: sendByMachine });
        server.players.link(uid, 'wx');
        await relogin();
        // The player was here before.
        await relogin();
      },
    },
    // A wall of other games that failed is left alone for five minutes.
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
