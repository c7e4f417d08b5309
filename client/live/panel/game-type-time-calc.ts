import { Component, type Label } from '#engine';
import { type ActivityStatusInfo, EActivityStatus, type EActivityType } from '#messages/activity';
import { countdown } from '#ui/countdown';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '../activity-data-mgr';

/** Counts down to the end of the phase that an activity is in. */
export class GameTypeTimeCalc extends Component {
  remainTimeLabel!: Label;
  /** In seconds of the server's clock. */
  actEntTime = 0;

  startCountDown(activityType: EActivityType): void {
    this.follow(() => ActivityDataMgr.instance.getActivityStatus(activityType));
  }

  startCountDownById(activityId: number): void {
    this.follow(() => ActivityDataMgr.instance.getActivityStatusById(activityId));
  }

  private follow(find: () => ActivityStatusInfo | undefined): void {
    if (!this.isValid) return;
    const info = find();
    if (!info) {
      // A listener that is added during an event still hears that event. So without this pause it would go on for ever.
      const again = () => void Promise.resolve().then(() => this.follow(find));
      ActivityInfoUpdateEvent.once(again, this);
      return;
    }
    this.actEntTime = info.status === EActivityStatus.Settle ? 0 : info.endTime;
    countdown(
      this.remainTimeLabel,
      this.actEntTime,
      info.status === EActivityStatus.Pre ? { endText: '即将开启' } : {},
    );
  }
}
