import { Log } from '../log';
import { deviceStorage } from '../save/device-storage';
import { getUserData } from '../save/save';
import { STORAGEKEY } from '../save/storage-key';
import { DateManager } from '../time/date-manager';
import { dayOf } from '../time/dates';
import { GAMETYPE } from './game-type';

/** Where the latest result of each kind of game waits until the server has it. */
const keys: Partial<Record<GAMETYPE, STORAGEKEY>> = {
  [GAMETYPE.GAMEDAILY]: STORAGEKEY.GameDailyPassData,
  [GAMETYPE.GAMETOPIC]: STORAGEKEY.GameTopicPassData,
  [GAMETYPE.GAMEFOLD]: STORAGEKEY.GameFoldPassData,
  [GAMETYPE.GAME_WORLD]: STORAGEKEY.GameMovePassData,
  [GAMETYPE.REFLUX]: STORAGEKEY.GameRefluxPassData,
  [GAMETYPE.GAME_Zodiac]: STORAGEKEY.GameZodiacPassData,
  [GAMETYPE.GAME_ReturnLevel]: STORAGEKEY.GameReturnLevelPassData,
  [GAMETYPE.GAME_ThemeLevel]: STORAGEKEY.GameThemePassData,
};

/** The games whose results are kept. */
export const gamesWithPassData = Object.keys(keys).map(Number) as GAMETYPE[];

/** A result counts only for the player who achieved it, and only on the same day. */
interface Waiting<Result> {
  /** Older clients kept neither this nor the whole date. */
  uid?: string;
  /** Year, month and day. */
  day?: string;
  /** The day of the week. */
  date: number;
  passData: Result;
}

/** Keeps a result in case it doesn't reach the server; without one, forgets the last. */
export function saveGamePassData(gameType: GAMETYPE, passData?: object | null): void {
  const key = keys[gameType];
  if (!key) {
    Log.Error(`传入的 ${gameType} 无效, 无法保存通关数据!`);
    return;
  }
  if (!passData) {
    deviceStorage.remove(key);
    return;
  }
  const now = DateManager.instance.serverTime;
  const waiting: Waiting<object> = {
    uid: getUserData().userID,
    day: dayOf(now),
    date: new Date(now).getDay(),
    passData,
  };
  try {
    deviceStorage.set(key, JSON.stringify(waiting));
  } catch (error) {
    Log.Error(`存储通关数据失败(gameType: ${gameType})`, error);
  }
}

/** The result that the player achieved today and the server doesn't have yet. */
export function loadGamePassData<Result>(gameType: GAMETYPE): Result | undefined {
  const key = keys[gameType];
  if (!key) {
    Log.Error(`传入的 ${gameType} 无效, 无法读取通关数据!`);
    return undefined;
  }
  try {
    const text = deviceStorage.get(key);
    if (text === null) return undefined;
    const own = getUserData().userID;
    const now = DateManager.instance.serverTime;
    const { uid = own, day = dayOf(now), date, passData } = JSON.parse(text) as Waiting<Result>;
    if (day !== dayOf(now) || date !== new Date(now).getDay()) deviceStorage.remove(key);
    // The result of another player stays: they may log in again today.
    else if (uid === own) return passData;
  } catch (error) {
    Log.Error(error);
  }
  return undefined;
}
