import { type ERankState, ETodayWinState } from '../game/game-result';
import { getDayEndTime, getItem, setItem } from '../save/items';
import { STORAGEKEY } from '../save/storage-key';
import { GameDailyRankSwitch, getBaseConfig } from '../switches/base-config';
import { DateManager } from '../time/date-manager';
import { isToday, SECONDS_A_DAY } from '../time/dates';

/** The player's own row of the daily ranking. */
export interface RankUserInfo {
  uid: number;
  fid: string;
  nick_name: string;
  avatar: string;
  skin: number;
  /** How today's challenge ended. */
  state: ERankState;
  /** How often the player failed. */
  fail: number;
  /** The area for which the player counts; "0" when the player has none. */
  ad_code: string;
}

/** What the client learns about the player after the login. */
export const player = {
  /** The player's first login. */
  isNew: false,
  /** When the player logged in to our own app, in milliseconds. */
  loginTime: 0,
  /** The login before this one, in seconds; 0 when there was none. */
  lastLoginTime: 0,
  /** Whole days since that login; 30 also stands for more. */
  OfflineDay: 0,
  /** For players who came back: the reason, since when in seconds, and the costume that waits for them. */
  back_flow_type: 0,
  back_flow_time: 0,
  back_flow_skin: 0,

  /** Whether the daily challenge was won, and when the player last began or won it. */
  todayDailyData: { win: false, winTime: 0 },
  rankUserInfo: null as RankUserInfo | null,
  /** The player's place in the match between two topics: `side` is 1 left, 2 right, 0 none. */
  topicModel: { topic_id: 0, side: 0, index: 0, fail: 0 },
  /** The scores of that match. */
  topicRankInfo: { left: 0, left_fail: 0, right: 0, right_fail: 0, your_index: 0, your_side: 0 },

  /** Half the time that the latest heartbeat of a socket took there and back, in milliseconds; 999 at the most. */
  netDelay: 0,

  /** Rewarded videos watched, and money paid, in fen. */
  total_ad_num: 0,
  payAmount: 0,
  /** Goes with payments in the partner's app. */
  zoneId: 1,
};

/** The daily challenge was begun, or won. */
export function saveDailyData(win: boolean): void {
  player.todayDailyData = { win, winTime: DateManager.instance.serverTime };
}

export function todayIsWin(): ETodayWinState {
  const { win, winTime } = player.todayDailyData;
  if (!isToday(winTime, DateManager.instance.serverTime)) return ETodayWinState.none;
  return win ? ETodayWinState.win : ETodayWinState.failed;
}

/** The failures at which the player's grave grows. */
const graves = [10, 20, 40, 70, 100, 140, 180, 230, 500, 800];

/** Which of the eleven graves this many failures earn. */
export const getDeadNum = (fails: number): number => 1 + graves.filter((step) => step <= fails).length;

/** Whether exactly this number of failures earns the next grave. */
export const isUpgradeNum = (fails: number): boolean => graves.includes(fails);

/** The player was away for a week, or is here for the first time. */
export const checkUserLastLoginPass7Days = (): boolean =>
  DateManager.instance.serverSeconds - player.lastLoginTime >= 7 * SECONDS_A_DAY;

/** Days since the login before this one, with their fraction; 30 for players who were away longer. */
export const getUserLastLoginDays = (): number =>
  player.OfflineDay === 30 ? 30 : (DateManager.instance.serverSeconds - player.lastLoginTime) / SECONDS_A_DAY;

/** The player came back less than a day ago. */
export const checkBackFlowFirstDay = (): boolean =>
  player.back_flow_type > 0 && DateManager.instance.serverSeconds - player.back_flow_time <= SECONDS_A_DAY;

/** The ranking of the provinces, as it was at most twenty minutes ago today. */
export function getRankDataNew<Ranking>(): Ranking | { list: []; user: null } | null {
  if (getBaseConfig().dailyrank === GameDailyRankSwitch.close) return { list: [], user: null };
  return getItem<Ranking>(STORAGEKEY.RANKDATANEW);
}

export const setRankDataNew = (ranking: object): void =>
  setItem(STORAGEKEY.RANKDATANEW, ranking, Math.min(getDayEndTime(), 1200));
