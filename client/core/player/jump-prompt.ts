// Nothing in the game uses this.

/** Asks players to try another game: twice at the most, and once a day. */

import { timeIsToday } from '../save/items';
import { DateManager } from '../time/date-manager';
import { setUserSetting, userSetting } from './user-setting';

/** The game that they are asked to try. */
const GAME = 'orrim';
const MOST = 2;

function asked(): { key?: string; count?: number; ts?: number } {
  try {
    return Object(JSON.parse(userSetting.main_alert_jump_info));
  } catch {
    return {};
  }
}

export function checkTodayCanJumpByJumpInfo(): boolean {
  const { key, count = 0, ts = 0 } = asked();
  return key !== GAME || (count < MOST && !timeIsToday(ts));
}

/** The player was asked. */
export function addTodayJumpCount(): Promise<boolean> {
  const info = { key: GAME, count: (asked().count ?? 0) + 1, ts: DateManager.instance.serverSeconds };
  return setUserSetting('main_alert_jump_info', JSON.stringify(info));
}
