// Nothing in the game uses this.

/** The server's answers about the day's play, as the device keeps them. */

import { isPlatform, Platform } from '../environment/platform-utils';
import { GameManager } from '../game/game-manager';
import { ETodayWinState } from '../game/game-result';
import { GAMETYPE } from '../game/game-type';
import { Log } from '../log';
import { getItem, removeItem, setItem } from '../save/items';
import { STORAGEKEY } from '../save/storage-key';
import { DateManager } from '../time/date-manager';
import { format } from '../time/dates';
import { todayIsWin } from './player';

/** Removes an answer if the player hasn't played today, and always in a browser. */
export function checkExpireData(key: STORAGEKEY): void {
  if (!isPlatform(Platform.web) && todayIsWin() !== ETodayWinState.none) return;
  removeItem(key);
  Log.Info('本地缓存过期数据 ###### cacheName = ', key);
}

function checked<Data>(key: STORAGEKEY): Data | null {
  checkExpireData(key);
  return getItem<Data>(key);
}

/** What players called out. */
export const getBulletData = <Data>(): Data | null => checked(STORAGEKEY.BULLETDATA);
export const setBulletData = (data: object): void => setItem(STORAGEKEY.BULLETDATA, data, 3600);

/** The day's best. */
export const getStageData = <Data>(): Data | null => checked(STORAGEKEY.STAGEDATA);
export const setStageData = (data: object): void => setItem(STORAGEKEY.STAGEDATA, data, 1800);

/** The days, as `2025-03-07`, on which the result of the topic match was fetched. */
export const getMatchResultData = (): Readonly<Record<string, boolean>> => getItem(STORAGEKEY.TOPICMATCHRECORD);

/** Notes that the result was fetched today. */
export function setMatchResultData(): void {
  const today = format('yyyy-mm-dd', new Date(DateManager.instance.serverTime));
  setItem(STORAGEKEY.TOPICMATCHRECORD, { ...getMatchResultData(), [today]: true });
}

/** Where the levels of the running game would be kept. */
export const gameLevelCacheName = (): STORAGEKEY =>
  GameManager.instance.gameType === GAMETYPE.GAMETOPIC ? STORAGEKEY.GAMETOPICLEVELDATA : STORAGEKEY.GAMEDAILYLEVELDATA;
