import { checkIsTest } from '#core/environment/data-env';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { TEvent } from '#core/events/t-event';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import { timers } from '#engine';
import {
  type ActivityStatusInfo,
  EActivityStatus,
  EActivityType,
  GetActivityStatusAck,
  GetUserActivityData,
  GetUserActivityDataAck,
  LoginActivityInfo,
  LoginActivityInfoAck,
  type UserActivityInfo,
  UserLogin,
  UserLoginAck,
} from '#messages/activity';
import { type Answer, ask } from '#net/ask';
import { ReturnStatusEvent } from '#net/join-game';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { claim, claims } from '#ui/reward/claim';

/** The server has told something new about the activities of one type, or of all types when that is 0. */
export const ActivityInfoUpdateEvent = new TEvent<[type: EActivityType | 0]>();

/** Today's progress in an activity that games count for: before the last game, and the best. */
export interface GameRaceProgress {
  today_old_progress: number;
  today_highest_progress: number;
  /** Only the card activity has these. */
  card_progress_data?: CardProgressEntry[];
}

/** A bag of cards on the way through the daily game. */
export interface CardProgressEntry {
  progress: number;
  status: CardProgressStatus;
  card_ids: number[];
  /** The kind of bag, from 1. */
  box_type: number;
}

export enum CardProgressStatus {
  GainedBefore = 1,
  GainedNow,
  NotGained,
}

/** Activities that a game may count for. The first one that it counts for is also the `common` progress. */
const races = ['card_activity', 'dragon_boat', 'main_challenge_progress'] as const;
export type GameProgressType = (typeof races)[number] | 'common';
type GameRaceData = Partial<Record<GameProgressType, GameRaceProgress>>;

/** Seconds within which all callers share one answer. */
const FRESH = 3;

/** Which activities run, and how far the player has come in them. */
export class ActivityDataMgr {
  static readonly instance = new ActivityDataMgr();

  /** The server has told which activities run, at least once. */
  initEnd = false;
  /** The days of the sign-in activity, as the server told them last. */
  loginActivityData: LoginActivityInfoAck | undefined;

  /** The player's flags that were set in this run. The server's next answer may still have the old ones. */
  readonly masks = new Map<EActivityType, number>();

  private list: readonly ActivityStatusInfo[] = [];
  private readonly stages = new Map<EActivityType, UserActivityInfo[]>();
  private readonly stageQuestions = new Map<EActivityType, () => Promise<void>>();
  private raceData: GameRaceData = {};
  private readonly statuses = new UpToDate();
  private readonly loginDays = new UpToDate(claims);
  private request: Promise<void> | undefined;
  /** Somebody has asked which activities run. */
  private isWanted = false;

  constructor() {
    // Acts begin their day with the next answer, so that must not be one from just before midnight.
    OnDayPassedEvent.on(this.forgetRequest, this);
    // Returning players have activities of their own.
    ReturnStatusEvent.on(this.refresh, this);
  }

  /**
   * Asks which activities run. Callers within some seconds share one answer. After a failure this resolves before the
   * answer comes. Callers who depend on it listen to `ActivityInfoUpdateEvent`.
   */
  reqActivityStatus(): Promise<void> {
    this.isWanted = true;
    this.request ??= this.learnStatus().finally(() => {
      timers.add(this, this.forgetRequest, { delay: FRESH, repeat: 0 });
    });
    return this.request;
  }

  /** Resolves when the server has told which activities run, however late that is. */
  async whenKnown(): Promise<void> {
    if (!this.initEnd) await this.reqActivityStatus();
    if (!this.initEnd) await ActivityInfoUpdateEvent.once();
  }

  getActivityStatus(type: EActivityType): ActivityStatusInfo | undefined {
    return this.list.findLast(({ activityType }) => activityType === type);
  }

  getActivityStatusById(id: number): ActivityStatusInfo | undefined {
    return this.list.find(({ activityId }) => activityId === id);
  }

  setMask(type: EActivityType, mask: number): void {
    this.masks.set(type, mask);
    this.markFlags();
  }

  checkActivityOpen(type: EActivityType): boolean {
    return this.getActivityStatus(type)?.status === EActivityStatus.Effective;
  }

  /** Checks the end time as well: after the last day the status may be out of date. */
  isStillOpen(type: EActivityType): boolean {
    return this.checkActivityOpen(type) && this.getActivityStatus(type)!.endTime > DateManager.instance.serverSeconds;
  }

  checkActivityPre(type: EActivityType): boolean {
    return this.getActivityStatus(type)?.status === EActivityStatus.Pre;
  }

  checkActivitySettle(type: EActivityType): boolean {
    return this.getActivityStatus(type)?.status === EActivityStatus.Settle;
  }

  /** Asks how far the player has come in an activity. Returns false, and forgets the stages, when it isn't open. */
  async reqActivityInfo(type: EActivityType): Promise<boolean> {
    if (!this.stageQuestions.has(type)) this.stageQuestions.set(type, this.stageQuestion(type));
    await this.stageQuestions.get(type)!();
    return this.checkActivityOpen(type);
  }

  /** The stage that runs or comes next. Undefined when all are over. */
  getActivityData(type: EActivityType): UserActivityInfo | undefined {
    const now = DateManager.instance.serverSeconds;
    return this.stages
      .get(type)
      ?.find(({ indexEndTime, activityConfig }) => indexEndTime > now && (activityConfig?.endTime ?? 0) > now);
  }

  /** What the server told with the result of a game. */
  set gameRaceData(data: GameRaceData | undefined) {
    this.raceData = { ...data };
    const counted = races.find((race) => data?.[race]);
    if (counted) this.raceData.common ??= { ...data![counted]! };
  }

  getGameRaceData(race: GameProgressType): GameRaceProgress | undefined {
    return this.raceData[race];
  }

  /** Sets the progress in the stage that runs. 0 stands for today's best, if there was some before the last game. */
  updateActivityProgress(type: EActivityType, progress: number): void {
    const stage = this.getActivityData(type);
    if (!stage) return;
    const earlier = Object.values(this.raceData).filter(({ today_old_progress }) => today_old_progress > 0);
    stage.progress = progress || (earlier.at(-1)?.today_highest_progress ?? 0);
  }

  /** The stage whose progress players see at the end of a game, if any. */
  getRushData(): Pick<UserActivityInfo, 'progress'> | undefined {
    const sprint = GameModelDataManager.instance.isOpen('raceOpen')
      ? this.getActivityData(EActivityType.SprintActivity)
      : undefined;
    const stage = sprint ?? this.getSecondActData();
    if (stage) return stage;
    const isLinked =
      this.checkActivityOpen(EActivityType.TakeawayActivity) && (isPlatform(Platform.wx) || checkIsTest());
    return isLinked || this.checkActivityOpen(EActivityType.CardActivity) ? { progress: 0 } : undefined;
  }

  /** The celebration's stage, or the dragon boats' if only they have begun. */
  getSecondActData(): UserActivityInfo | undefined {
    const now = DateManager.instance.serverSeconds;
    const celebration = this.getActivityData(EActivityType.CelebrationActivity);
    if (celebration && celebration.realStartTime <= now) return celebration;
    const boats = this.getActivityData(EActivityType.DragonBoatActivity);
    return boats && boats.realStartTime < now ? boats : celebration;
  }

  /** Asks for the days of a sign-in activity. Returns false without an answer, and keeps what it knows. */
  async reqLoginActivityData(type: EActivityType): Promise<boolean> {
    if (!this.checkActivityOpen(type)) return true;
    const { activityId } = this.getActivityStatus(type)!;
    const question = new LoginActivityInfo({ activityTemplateId: activityId });
    const { failure } = await this.loginDays.ask(
      () => ask('logic', question, LoginActivityInfoAck),
      ({ ack }) => {
        this.loginActivityData = ack;
      },
    );
    return !failure || failure.kind === 'refused';
  }

  /** Signs in for today, and counts what the player gets for it. The server refuses a second time. */
  reqLoginActivityAward(): Promise<Answer<UserLoginAck>> {
    return claim(ask('logic', new UserLogin(), UserLoginAck), ({ rewards }) => rewards);
  }

  private forgetRequest(): void {
    this.request = undefined;
  }

  private markFlags(): void {
    for (const info of this.list) info.mask = this.masks.get(info.activityType) ?? info.mask;
  }

  private refresh(): void {
    this.forgetRequest();
    // Asks even if an answer is on its way, because that may be older than the player's return.
    if (this.isWanted) void this.reqActivityStatus();
  }

  private readonly learnStatus = mustKnow(() =>
    this.statuses.ask(fetchStatuses, ({ activityStatusInfo }) => {
      this.list = activityStatusInfo;
      this.markFlags();
      this.initEnd = true;
      ActivityInfoUpdateEvent.emit(0);
    }),
  );

  private stageQuestion(type: EActivityType): () => Promise<void> {
    const newest = new UpToDate();
    const question = async () => (this.checkActivityOpen(type) ? fetchStages(type) : []);
    return mustKnow(() => newest.ask(question, (stages) => void this.stages.set(type, stages)));
  }
}

/** Undefined without an answer. A refusal of the message itself is an answer: no activity runs. */
async function fetchStatuses(): Promise<GetActivityStatusAck | undefined> {
  const { ack, failure } = await ask('GET /mibo/v1/game/activity/status', null, GetActivityStatusAck);
  return ack ?? failure.ack;
}

async function fetchStages(activityType: EActivityType): Promise<UserActivityInfo[] | undefined> {
  const question = new GetUserActivityData({ activityType });
  const { ack, failure } = await ask('GET /mibo/v1/game/activity/info', question, GetUserActivityDataAck);
  return (ack ?? failure.ack)?.activityData.sort((a, b) => a.activityIndex - b.activityIndex);
}
