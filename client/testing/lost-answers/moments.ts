import { STORAGEKEY } from '#core/save/storage-key';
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
