import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node, Timeline, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType, type UserActivityInfo } from '#messages/activity';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { BubbleStations, ScoreStations, ShearingStations } from './bubble-stations';
import { CardStations } from './card-stations';
import { handOut } from './hand-out';
import { jdDataReport } from './jd-data-report';
import type { ScoreCounter } from './score-counter';
import { type SprintStation, SprintStations } from './sprint-stations';
import { Haul, type Stations, xOf } from './stations';
import { setEndTime } from './time-left';

const { SprintActivity, CelebrationActivity, CardActivity, ShearingActivity } = EActivityType;

const PERCENT_A_SECOND = 30;
/** The runner never stands further left. */
const MIN_X = xOf(0) + 10;

/**
 * The track at the end of a daily game. The player's mibo runs from the day's old progress to the new one, past the
 * stations of up to four activities. The server has paid them with the result: the bar only shows it.
 */
export class RaceRush extends Component {
  miboNode!: Node;
  mibo!: ScatteredSpineSetter;
  rateTxt!: Label;
  /** The part of the track that lies behind the runner. */
  trail!: Node;
  timeTxt!: Label;
  helpBtn!: UiButton;
  itemNodes!: SprintStation[];
  /** Hidden stations to copy. */
  cardProgressItemPrefab!: Node;
  scoreItem!: Node;
  redCon!: Node;
  scoreCon!: ScoreCounter;

  /** The mibo is running, or its prizes are still to be shown. */
  animRunning = false;

  private curProgress = 0;
  private raceAct: UserActivityInfo | undefined;
  private secondAct: UserActivityInfo | undefined;
  private sprint: SprintStations | undefined;
  private onRunEnd: () => void = () => {};
  private show: Timeline | undefined;

  /** Prepares a run from a percent. Calls `onRunEnd` when the mibo stands again, or at once if it has no way to go. */
  updateData(percent: number, onRunEnd: () => void = () => {}): void {
    const activities = ActivityDataMgr.instance;
    this.raceAct = activities.getActivityData(SprintActivity);
    this.secondAct = activities.getSecondActData();
    this.onRunEnd = onRunEnd;
    this.mibo.wear('own', 'Jump2');
    this.setData(percent);
    this.sprint = this.raceAct && new SprintStations(this.itemNodes, this.raceAct);
    this.helpBtn.node.active = this.sprint?.hasOpen ?? false;
    if (this.raceAct) this.showTime(this.raceAct);
  }

  /** Runs, once. Resolves when the dialogs of the prizes are queued. If the bar is hidden, the run stops for good. */
  async progressChange(): Promise<void> {
    if (this.show) return;
    const show = new Timeline(this);
    this.show = show;
    const { stations, target } = this.layOut();
    this.node.opacity = 255;
    jdDataReport(target);
    const start = this.curProgress;
    if (target <= start) return this.onRunEnd();

    this.animRunning = true;
    const pause = start === 0 && this.sprint ? 1 : 0.2;
    await show.wait(0.5 + pause);
    this.sprint?.reveal();
    await show.wait(pause);
    const haul = new Haul();
    const runner = { per: start };
    const step = (): void => {
      this.setData(Math.floor(runner.per));
      for (const each of stations) each.pass(this.curProgress, haul);
    };
    this.mibo.play('Run', 0);
    const seconds = Math.max(0.5, (target - start) / PERCENT_A_SECOND);
    await show.play(tween(runner, this).to(seconds, { per: target }, { onStep: step }));
    // Each step gives one block only, and a long last frame may have passed both.
    runner.per = target;
    step();
    this.mibo.play('Jump2', 0);
    this.onRunEnd();
    if (haul.itemIds.size > 0) GetRaceRushActResItemsEvent.emit([...haul.itemIds]);
    await show.wait(1.5);
    this.animRunning = false;
    handOut(haul);
  }

  protected override onLoad(): void {
    this.helpBtn.onClick(() => openDialog(ResConfig.universalRulePop), SECOND);
  }

  protected override onEnable(): void {
    this.node.opacity = 0;
  }

  protected override onDisable(): void {
    this.show?.stop();
    this.animRunning = false;
  }

  /** Sets up the stations from the result. The run's start and end come from the cards, or else from the points. */
  private layOut(): { stations: Stations[]; target: number } {
    const activities = ActivityDataMgr.instance;
    const { secondAct } = this;
    const stations: Stations[] = this.sprint ? [this.sprint] : [];

    const isCelebration = secondAct?.activityConfig?.activityType === CelebrationActivity;
    const scores = secondAct && activities.getGameRaceData(isCelebration ? 'main_challenge_progress' : 'dragon_boat');
    if (secondAct && scores) {
      const counter = isCelebration ? null : this.scoreCon;
      stations.push(new ScoreStations(this.scoreItem, secondAct, scores.today_old_progress, counter));
      this.helpBtn.node.active = true;
      this.showTime(secondAct);
    }

    const cards = activities.checkActivityOpen(CardActivity) ? activities.getGameRaceData('card_activity') : undefined;
    if (cards) stations.push(new CardStations(this.cardProgressItemPrefab, cards));

    const common = activities.getGameRaceData('common');
    const shearing = activities.getActivityData(ShearingActivity);
    if (shearing) stations.push(new ShearingStations(this.redCon, shearing, common?.today_old_progress ?? 0));
    BubbleStations.arrange(stations.filter((each) => each instanceof BubbleStations));

    const record = cards ?? scores;
    if (record) this.setData(record.today_old_progress);
    // The sprint learns of its progress from the board, which may not have come.
    if (this.raceAct) this.raceAct.progress = Math.max(this.raceAct.progress, common?.today_highest_progress ?? 0);
    return { stations, target: record?.today_highest_progress ?? this.raceAct?.progress ?? 0 };
  }

  private setData(percent: number): void {
    this.curProgress = percent;
    this.rateTxt.text = `${percent}%`;
    this.miboNode.x = Math.max(MIN_X, xOf(percent));
    this.trail.width = this.miboNode.x - this.trail.x;
  }

  private showTime(day: UserActivityInfo): void {
    this.timeTxt.node.parent!.active = true;
    setEndTime(this.timeTxt, day);
  }
}
