import { type ActivityStatusInfo, EActivityStatus, type EActivityType, GetActivityStatusAck } from '#messages/activity';
import { bytesOf } from '#schema/message';
import type { Feature } from '../../services/feature';

/** One run of an activity: when it is announced, opens, closes for play, and has settled its rewards, in seconds. */
export interface ActivityRun {
  type: EActivityType;
  announced: number;
  opens: number;
  closes: number;
  ends: number;
}

/** Tells which activities run. Features that have one put its runs into the table `activities`, by their ids. */
export const activities: Feature = ({ routes, clock, store }) => {
  const runs = store.table<ActivityRun>('activities');

  routes.get('/mibo/v1/game/activity/status', () => {
    const now = clock.now / 1000;
    const running = [...runs.entries()].filter(([, { announced, ends }]) => announced <= now && now < ends);
    return bytesOf(
      new GetActivityStatusAck({
        code: GetActivityStatusAck.AckCode.Success,
        activityStatusInfo: running.map(([id, run]) => ({
          activityType: run.type,
          activityId: Number(id),
          startTime: run.opens,
          ...phase(run, now),
        })),
      }),
    );
  });
};

function phase({ opens, closes, ends }: ActivityRun, now: number): Pick<ActivityStatusInfo, 'status' | 'endTime'> {
  if (now < opens) return { status: EActivityStatus.Pre, endTime: opens };
  if (now < closes) return { status: EActivityStatus.Effective, endTime: closes };
  return { status: EActivityStatus.Settle, endTime: ends };
}
