/*
 * Answers a player's request for the day's status with an encoded message. The route merges the
 * player's entry from a Daily store into the success code and changes nothing itself.
 */
import { SS2C_UserDailyStatus_Ack } from '#messages/player';
import { bytesOf } from '#schema/message';
import { Daily } from '../../frame/daily';
import type { Feature } from '../../services/feature';

/** Remembers which rewards of the day the player has had. */
export const dailyStatus: Feature = ({ routes, clock, store }) => {
  const today = new Daily(store, clock, 'dailyStatus', { todayRecordScreenAward: false });

  routes.get('/mibo/v1/game/user_daily_status', ({ uid }) => {
    const { Success: code } = SS2C_UserDailyStatus_Ack.AckCode;
    return bytesOf(new SS2C_UserDailyStatus_Ack({ code, ...today.get(uid) }));
  });
};
