import {
  C2LS_SetActivityMask,
  EActivityStatus,
  EActivityType,
  GetActivityStatusAck,
  GetUserActivityData,
  GetUserActivityDataAck,
  LS2C_SetActivityMaskAck,
} from '#messages/activity';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';

const { Pre, Effective } = EActivityStatus;
const { Success, ArgsError } = LS2C_SetActivityMaskAck.AckCode;

/** Tells which activities run, when their present phases end, and the flags that the player's client keeps here. */
export const activities: Feature = ({ routes, calendar, stages, store }) => {
  /** The flags, by player and type. Only the client reads them, and notices by the run's id when they are old. */
  const masks = store.table<number>('activityMasks');

  routes.get('/mibo/v1/game/activity/status', ({ uid }) => {
    const activityStatusInfo = calendar.running(uid).map(({ type, id, status, opens, closes, ends }) => ({
      activityType: type,
      activityId: id,
      status,
      startTime: opens,
      endTime: status === Pre ? opens : status === Effective ? closes : ends,
      mask: masks.get(`${uid} ${type}`),
    }));
    return bytesOf(new GetActivityStatusAck({ code: GetActivityStatusAck.AckCode.Success, activityStatusInfo }));
  });

  routes.get('/mibo/v1/game/activity/info', ({ uid, query }) => {
    const activityData = stages.of(uid, decode(GetUserActivityData, bytesIn(query, 'info')).activityType);
    const { AckCode } = GetUserActivityDataAck;
    return bytesOf(
      new GetUserActivityDataAck({ code: activityData ? AckCode.Success : AckCode.ParamsErr, activityData }),
    );
  });

  routes.post('/mibo/v1/game/activity/set_mask', ({ uid, body }) => {
    const { activityType, mask } = decode(C2LS_SetActivityMask, bytesIn(body, 'info'));
    const isKnown = activityType !== EActivityType.InvalidActivity && activityType in EActivityType;
    if (isKnown) masks.set(`${uid} ${activityType}`, mask);
    return bytesOf(new LS2C_SetActivityMaskAck({ code: isKnown ? Success : ArgsError }));
  });
};
