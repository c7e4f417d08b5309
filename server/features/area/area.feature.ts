/*
 * Lets players pick their home area once. Two routes share the same decision: one answers with a
 * code in a binary message, the other refuses by throwing. The move happens at once, or at the
 * next midnight if the player already has a result today. A control sets a home directly and opens
 * the choice again.
 */
import { C2SS_UserUpdateAdCode, SS2C_UserUpdateAdCodeAck } from '#messages/hall';
import { bytesOf } from '#schema/message';
import { timeOf } from '../../frame/days';
import { bytesIn, decode } from '../../frame/messages';
import { wrong } from '../../frame/refusal';
import { areas, homes } from '../../services/areas';
import type { Feature } from '../../services/feature';

const { Success, Fail, ConfigErr } = SS2C_UserUpdateAdCodeAck.AckCode;

/** Players choose their home, once. */
export const area: Feature = ({ routes, players, today, timers, clock }) => {
  const moves = timers.lasting('area/move', (uid, area: string) => players.change(uid, { area }));

  function choose(uid: string, area: string) {
    if (!homes().some(({ adCode }) => adCode === area)) return ConfigErr;
    const { choice } = players.get(uid);
    // A client that never got the answer asks again.
    if (choice) return choice.area === area ? Success : Fail;
    // The choice is noted even when the move has to wait, so until midnight another area already
    // gets Fail and the same one Success.
    players.change(uid, { choice: { area, time: clock.seconds } });
    // Today's result stays with the area for which it was played.
    if (today.get(uid).state) moves.at(timeOf(clock.dayNumber + 1), uid, area);
    else players.change(uid, { area });
    return Success;
  }

  routes.post('/mibo/v1/game/update_user_ad_code', ({ uid, body }) => {
    const { adCode } = decode(C2SS_UserUpdateAdCode, bytesIn(body, 'info'));
    return bytesOf(new SS2C_UserUpdateAdCodeAck({ code: choose(uid, adCode) }));
  });

  routes.post('/mibo/v1/game/update_user_area', ({ uid, body }) => {
    if (choose(uid, body.text('area_id')) !== Success) throw wrong('area_id names no area that the player may choose.');
  });

  routes.control('home', ({ body }) => {
    const [uid, area] = [body.text('uid'), body.text('area')];
    if (!players.has(uid) || !areas().has(area)) throw wrong('uid must name a player, and area an area or "0".');
    // A move that still waits would replace this area at midnight.
    moves.cancel(uid);
    players.change(uid, { area, choice: undefined });
  });
};
