import { ETodayWinState } from '#core/game/game-result';
import { todayIsWin } from '#core/player/player';
import type { NoData } from '#core/res-config';
import type { Label, Node } from '#engine';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import { GameTypeJoinBtnTip } from '#live/panel/game-type-join-btn-tip';
import type { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { GreetingDialog } from '#live/panel/greeting-dialog';
import { openingText } from '#live/panel/opening-text';
import { EActivityStatus } from '#messages/activity';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { popRes, reportTakeaway, TakeawayAction } from '../linkage-res';
import { LinkageTaskMgr } from '../linkage-task-mgr';

/** Players who reach this percent of the daily game get a red packet. */
const ENOUGH = 50;

/** The percent comes with a game's result, so it is unknown after a reload. A won day is known even then. */
function bestOfToday(): number {
  if (todayIsWin() === ETodayWinState.win) return 100;
  return ActivityDataMgr.instance.getGameRaceData('common')?.today_highest_progress ?? 0;
}

/** The button into the daily game, for players who haven't earned the red packet yet. */
export class LinkageTakeawayJoinBtn extends GameTypeJoinBtnTip {
  override stateTip = ['前往挑战', '前往挑战'];

  protected override onStartSuccess(): void {
    reportTakeaway(TakeawayAction.Join);
    PopManagerNew.instance.close(popRes.takeaway.activiy);
  }

  protected override onStartWinBlock(): void {
    reportTakeaway(TakeawayAction.Join);
  }
}

/** Tells of the partner's red packet, and leads to the daily game or to the packet. */
export class LinkageTakeawayActivity extends GreetingDialog<NoData> {
  ruleBtn!: UiButton;
  time!: GameTypeTimeCalc;
  /** Says that the event hasn't begun yet. A tap closes the dialog. */
  preBtn!: UiButton;
  joinBtn!: Node;
  jumpBtn!: UiButton;
  dateLabel!: Label;

  protected override onLoad(): void {
    // The event may begin while the player reads its announcement.
    ActivityInfoUpdateEvent.on(() => this.preBtn.node.active && this.init(), this);
  }

  override init(): void {
    const { instance: tasks } = LinkageTaskMgr;
    const info = ActivityDataMgr.instance.getActivityStatus(LinkageTaskMgr.LinkageTakeawayType);
    const isPre = info?.status === EActivityStatus.Pre;
    if (!info || !(isPre || info.status === EActivityStatus.Effective)) {
      this.close();
      return;
    }
    this.ruleBtn.onClick(() => {
      reportTakeaway(TakeawayAction.Rules);
      openDialog(popRes.takeaway.rule);
    }, SECOND);
    this.jumpBtn.onClick(() => tasks.jumpTakeaway(), SECOND);
    this.time.startCountDownById(info.activityId);
    if (isPre) this.dateLabel.text = openingText(info);
    else tasks.signPopJumpTakeaway();
    this.dateLabel.node.active = isPre;
    this.preBtn.node.active = isPre;
    this.jumpBtn.node.active = !isPre && bestOfToday() >= ENOUGH;
    this.joinBtn.active = !isPre && !this.jumpBtn.node.active;
  }
}
