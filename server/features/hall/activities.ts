import { EActivityStatus, GetActivityStatusAck } from '#messages/activity';
import { bytesOf } from '#schema/message';
import type { Feature } from '../../services/feature';

const { Pre, Effective } = EActivityStatus;

/** Tells which activities run, each with the end of its present phase. */
export const activities: Feature = ({ routes, calendar }) => {
  routes.get('/mibo/v1/game/activity/status', ({ uid }) => {
    const activityStatusInfo = calendar.running(uid).map(({ type, id, status, opens, closes, ends }) => ({
      activityType: type,
      activityId: id,
      status,
      startTime: opens,
      endTime: status === Pre ? opens : status === Effective ? closes : ends,
    }));
    return bytesOf(new GetActivityStatusAck({ code: GetActivityStatusAck.AckCode.Success, activityStatusInfo }));
  });
};
