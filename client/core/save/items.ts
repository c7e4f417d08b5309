import { isNativeApp } from '../environment/platform-utils';
import { Log } from '../log';
import { DateManager } from '../time/date-manager';
import { isToday } from '../time/dates';
import { deviceStorage } from './device-storage';
import { getUserData } from './save';
import { STORAGEKEY } from './storage-key';

interface Row<Data> {
  /** The value that is read while nothing is stored. */
  absent: Data;
  /** Gone at midnight. */
  isDaily: boolean;
}
const kept = <Data>(absent: Data): Row<Data> => ({ absent, isDaily: false });
const daily = <Data>(absent: Data): Row<Data> => ({ absent, isDaily: true });

/** Items with a default value while nothing is stored, or that end at midnight. */
const rows = {
  [STORAGEKEY.AdInfo]: kept({ times: 0 }),
  [STORAGEKEY.UseOwnBlockNew]: kept(true),
  /** The choice to start the next game with an ad card. */
  [STORAGEKEY.UseAdItem]: kept(0),
  /** The end of the day on which the tip was shown, in seconds. */
  [STORAGEKEY.themeLevelTip]: kept(0),
  /** The tiles of the world map that the player emptied, and the day of the month. */
  [STORAGEKEY.WorldEat]: daily({ date: 0, list: [] as string[] }),
  [STORAGEKEY.WorldFail]: daily({ selfFail: 0 }),
  [STORAGEKEY.DailyFail]: kept({ selfFail: 0 }),
  [STORAGEKEY.ZandorFailCount]: daily(0),
  [STORAGEKEY.ClearanceTime]: daily(0),
  [STORAGEKEY.ZodiacRace]: daily<object>({}),
  [STORAGEKEY.ItemData]: kept<object>({}),
  [STORAGEKEY.DragonBoatScore]: kept(0),
  [STORAGEKEY.TOPICMATCHRECORD]: kept<Record<string, boolean>>({}),
  [STORAGEKEY.CollectGuide]: kept({ isShow: false }),
  [STORAGEKEY.BlockGuideNew]: kept({ isShow: false }),

  // 1 when it was seen or done.
  [STORAGEKEY.ItemUseGuide]: kept(0),
  [STORAGEKEY.showCollection]: kept(0),
  [STORAGEKEY.ZandorShowClick]: kept(0),
  [STORAGEKEY.TtGameStationClick]: kept(0),
  [STORAGEKEY.TTSmallPayment]: kept(0),
  [STORAGEKEY.TtAdUser]: kept(0),
  [STORAGEKEY.AnnualSummary]: kept(0),
  [STORAGEKEY.WelfareWeek]: kept(0),
  [STORAGEKEY.InviteAwardShowNew]: kept(0),
  [STORAGEKEY.MenuGuide]: kept(0),
  [STORAGEKEY.LoginActivityShowed]: daily(0),
  [STORAGEKEY.MiboSpreadOpen]: daily(0),
  [STORAGEKEY.TtRecordClick]: daily(0),
  [STORAGEKEY.selectAddressTime]: daily(0),
  [STORAGEKEY.FennixFreeShow]: daily(0),
  [STORAGEKEY.TtSidebarClick]: daily(0),
  [STORAGEKEY.KsSidebarClick]: daily(0),
  [STORAGEKEY.drawVote]: daily(0),
  [STORAGEKEY.entryGiftClick]: daily(0),
  [STORAGEKEY.SpringSignClick]: daily(0),
};
type Rows = typeof rows;

/** An item as the device keeps it. The times are in milliseconds, and a negative `expire` means for good. */
interface Item {
  data: unknown;
  time: number;
  expire: number;
}

/** In our own apps each player has items of their own. */
function ownKey(key: string): string {
  return isNativeApp() ? `${key}_${getUserData().userID}` : key;
}

/** Keeps data on the device for some seconds. Without `seconds` daily items end at midnight, and others never. */
export function setItem<Key extends keyof Rows>(key: Key, data: Rows[Key]['absent']): void;
export function setItem(key: string, data: unknown, seconds?: number): void;
export function setItem(key: string, data: unknown, seconds = rowOf(key)?.isDaily ? getDayEndTime() : 0): void {
  write(ownKey(key), data, seconds > 0 ? seconds : -1);
}

function write(key: string, data: unknown, seconds: number): void {
  const item: Item = { data, time: DateManager.instance.serverTime, expire: seconds * 1000 };
  try {
    deviceStorage.set(key, JSON.stringify(item));
  } catch (error) {
    Log.Error(`[setItem] 存储数据失败(cacheKey: ${key})`, error);
  }
}

/** The data of an item. When there is none or its time is over, the default of its row, or null. */
export function getItem<Key extends keyof Rows>(key: Key): Readonly<Rows[Key]['absent']>;
export function getItem<Data>(key: string): Data | null;
export function getItem(key: string): unknown {
  return read(ownKey(key))?.data ?? rowOf(key)?.absent ?? null;
}

/** Removes the player's item. */
export const removeUserDataOnce = (key: string): void => deviceStorage.remove(ownKey(key));

/** Removes the player's item, and also one that all players of the device share. */
export function removeItem(key: string): void {
  deviceStorage.remove(key);
  removeUserDataOnce(key);
}

/** Keeps a record the way players' devices have it already: as JSON within the JSON of its item. */
export const writeRecord = (key: string, record: object, seconds?: number): void =>
  setItem(key, JSON.stringify(record), seconds);

/** Null when there is no record, or it can't be read. */
export function readRecord<Kept>(key: string): Kept | null {
  try {
    return JSON.parse(getItem<string>(key) ?? 'null') as Kept | null;
  } catch (error) {
    Log.Warn('数据解析失败', error);
    return null;
  }
}

/** Keeps a number until midnight, under any key. */
export const setCommonRecord = (key: string, value = 1): void => setItem(key, value, getDayEndTime());
export const getCommonRecord = (key: string): number => getItem<number>(key) ?? 0;

/** Keeps data for all players of the device: for some seconds, but never past midnight. */
export const setZeroItem = (key: string, data: unknown, seconds = 0): void =>
  write(key, data, Math.max(0, Math.min(seconds, getDayEndTime())));

export const getZeroItem = <Data>(key: string): Data | null => (read(key)?.data as Data) ?? null;

function read(key: string): Item | null {
  const text = deviceStorage.get(key);
  if (text === null) return null;
  try {
    const item = JSON.parse(text) as Item;
    if (!item.time || !item.expire) return null;
    if (item.expire < 0 || DateManager.instance.serverTime <= item.time + item.expire) return item;
    deviceStorage.remove(key);
  } catch {
    // The text isn't an item of ours.
  }
  return null;
}

const rowOf = (key: string): Row<unknown> | undefined => (rows as Record<string, Row<unknown>>)[key];

/** Whole seconds until the day ends. It is never 0, because that would keep an item for good. */
export function getDayEndTime(): number {
  const now = DateManager.instance.serverTime;
  return Math.max(1, Math.floor((new Date(now).setHours(23, 59, 59, 999) - now) / 1000));
}

/** Whether a time in seconds lies on the server's today. */
export const timeIsToday = (seconds: number): boolean => isToday(seconds * 1000, DateManager.instance.serverTime);

export function getWorldEat(): readonly string[] {
  const { date, list } = getItem(STORAGEKEY.WorldEat);
  return date === DateManager.instance.getCurrentThisDate() ? list : [];
}

export function addWorldEat(tile: string): void {
  setItem(STORAGEKEY.WorldEat, {
    date: DateManager.instance.getCurrentThisDate(),
    list: [...getWorldEat(), tile],
  });
}

const addFail = (key: STORAGEKEY.WorldFail | STORAGEKEY.DailyFail): void =>
  setItem(key, { selfFail: getItem(key).selfFail + 1 });

export const addWorldFail = (): void => addFail(STORAGEKEY.WorldFail);
export const addDailyFail = (): void => addFail(STORAGEKEY.DailyFail);

/** The tip about theme levels was shown; it comes again tomorrow. */
export function setThemeLevelTip(): void {
  setItem(STORAGEKEY.themeLevelTip, DateManager.instance.serverSeconds + getDayEndTime());
}
