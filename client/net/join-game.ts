import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { player } from '#core/player/player';
import { userSetting } from '#core/player/user-setting';
import { host } from '#host/hosts';
import { getLaunchOptions } from '#host/sdk';
import { dataOf, post } from './server';

interface Joined {
  back_flow_type?: number;
  back_flow_time?: number;
  back_flow_skin?: number;
  last_login_time?: number;
  offline_day?: number;
}

/** The scene by which the player last came, at the start or back to the running game. The hall keeps it up to date. */
export const launch = { launchScene: '' };

/** From now on the player counts as a returning player, or no longer does. */
export const ReturnStatusEvent = new TEvent();

/** The server has begun the player's day, and told whether they have come back. */
export const JoinedEvent = new TEvent();

/** Begins the player's day on the server. False when the server has no answer. */
export async function joinGame(isCrossDay = false): Promise<boolean> {
  const scene = launch.launchScene || `${getLaunchOptions()?.scene ?? ''}`;
  const isAdvertUser = userSetting.is_advert_user === 1 || (host().checkIsAdConvertScene?.(scene) ?? false);
  const answer = dataOf(
    post<Joined>({
      url: '/mibo/v1/game/join_game',
      data: { is_advert_user: isAdvertUser, is_cross_day: isCrossDay },
    }),
  );
  reportTACommon('login', { action: 0 });
  const joined = await answer;
  if (!joined) return false;
  const { back_flow_type = 0, back_flow_time = 0, back_flow_skin = 0, last_login_time = 0, offline_day = 0 } = joined;
  const hasChanged = back_flow_type !== player.back_flow_type || back_flow_time !== player.back_flow_time;
  player.OfflineDay = offline_day;
  Object.assign(player, { back_flow_type, back_flow_time, back_flow_skin, lastLoginTime: last_login_time });
  if (hasChanged) ReturnStatusEvent.emit();
  JoinedEvent.emit();
  return true;
}
