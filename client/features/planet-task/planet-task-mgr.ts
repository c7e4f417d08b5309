/*
 * Keeps the client's picture of the guild's daily and weekly tasks and derives the red dots from
 * it. Requests go out through `PlanetSendNetMsgEvent`, or through `ask` for a chest, and the
 * answers come back to the handlers that `listenerMsg` registers. Those store the answer, raise an
 * event for the pages and set the dots again. What the player has already seen is kept apart from
 * the server's data: stars in a daily record, weekly progress in local storage, and settled rounds
 * in `settling` until the server confirms them.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { getDayEndTime, getItem, readRecord, setItem, writeRecord } from '#core/save/items';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import {
  C2PS_ClaimMemberMissionReward,
  C2PS_GetMemberMissionInfo,
  C2PS_GetPlanetMissionInfo,
  C2PS_PlanetMissionSettleRound,
  PS2C_ClaimMemberMissionReward_Ack as ClaimAck,
  PS2C_GetMemberMissionInfo_Ack as DailyAck,
  PS2C_PlanetMissionSettleRound_Ack as SettleAck,
  PS2C_GetPlanetMissionInfo_Ack as WeeklyAck,
} from '#messages/planet-task';
import type { Answer } from '#net/ask';
import type { NetMessage } from '#net/socket/requests';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim } from '#ui/reward/claim';
import { Planet, type PlanetDailyTaskInfo, PlanetOnNetMsgEvent, PlanetSendNetMsgEvent } from '../planet/planet.api';
import { convertServerTaskInfo, isFinished } from './daily-info';

export const DOT = 'game,planet,planetTask';
/**
 * The paths of both pages begin with the button's path, which makes them its children.
 */
export const DAILY_DOT = `${DOT},planetTaskReward`;
export const WEEKLY_DOT = `${DOT},planetTaskWeekReward`;

const dots = RedDotManager.instance;

export const areTasksOpen = (): boolean =>
  Boolean(GameModelDataManager.instance.getActivityServerInfo('planet_mission_open'));

/** How far the weekly task was when the player last looked. */
export interface TeamProgress {
  id: number;
  process: number;
  round: number;
  planet: string;
}

/** Asks for the guild's tasks, keeps the answers and what the player has seen of them, and sets their red dots. */
export class PlanetTaskMgr {
  static readonly instance = new PlanetTaskMgr();

  readonly eventMgr = {
    onGetMemberMissionInfoEvent: new TEvent<[info: PlanetDailyTaskInfo]>(),
    /** Raised for refusals too. */
    onClaimMemberMissionRewardEvent: new TEvent<[ack: ClaimAck]>(),
    onGetPlanetMissionInfoEvent: new TEvent<[ack?: WeeklyAck]>(),
    onPlanetMissionSettleRoundEvent: new TEvent<[ack: SettleAck | null]>(),
  };
  taskDailyInfo: PlanetDailyTaskInfo | null = null;
  taskWeekInfo: WeeklyAck | null = null;
  /**
   * This class doesn't change the sum itself. After chests of 100 and 200 coins it stands at 300.
   */
  addGoldAmount = 0;
  /** The rounds of the weekly task whose reward the player has seen. Kept until the server confirms that it knows. */
  private settling: Pick<WeeklyAck, 'missionId' | 'settledRound'> | undefined;

  private readonly PlanetTaskInfoKey = 'planet_task_info';
  private readonly teamTaskLocalCacheKey = '__team_task_progress_cache__';

  /**
   * Has to run before the first request, because without these listeners an answer changes neither
   * the kept data nor the dots.
   */
  listenerMsg(): void {
    this.hear(DailyAck, this.onDailyInfo);
    this.hear(ClaimAck, this.onClaim);
    this.hear(WeeklyAck, this.onWeeklyInfo);
    this.hear(SettleAck, this.onSettle);
  }

  reqGetMemberMissionInfo(): void {
    PlanetSendNetMsgEvent.emit(new C2PS_GetMemberMissionInfo());
  }

  /**
   * The same answer also reaches `onClaim`, which marks the chest as opened. This method deals
   * with the toast and with showing the items.
   */
  reqClaimMemberMissionReward(boxId: number): Promise<Answer<ClaimAck>> {
    if (this.taskDailyInfo?.chestRewardConfig.some((chest) => chest.boxId === boxId))
      reportTACommon('planet', { mission: 2 });
    const toasts = { Success: '领取成功', refused: '领取失败{code}' };
    // A late answer may belong to another chest.
    const isAnswer = ({ boxId: opened }: ClaimAck) => opened === 0 || opened === boxId;
    // If chest 2 was asked for, an answer for chest 1 is passed over, while one with `boxId` 2 or
    // 0 ends the wait.
    const terms = { isAnswer, isClaim: true, toasts };
    const coming = use(Planet)!.ask(new C2PS_ClaimMemberMissionReward({ boxId }), ClaimAck, terms);
    return claim(coming, ({ items }) => items);
  }

  reqGetPlanetMissionInfo(): void {
    PlanetSendNetMsgEvent.emit(new C2PS_GetPlanetMissionInfo());
  }

  /**
   * Counts the rounds as seen at once, without waiting for the server: with `round` 2 and
   * `settledRound` raised from 0 to 2, the dot goes out before the request is even sent.
   */
  reqPlanetMissionSettleRound(settledRound: number): void {
    if (this.taskWeekInfo) {
      this.taskWeekInfo.settledRound = settledRound;
      // Kept with the mission's id, so that a later snapshot of another week's task doesn't
      // inherit these rounds.
      this.settling = { missionId: this.taskWeekInfo.missionId, settledRound };
    }
    this.refreshWeekRedDot();
    PlanetSendNetMsgEvent.emit(new C2PS_PlanetMissionSettleRound({ settledRound }));
  }

  /**
   * Sets the dots from the kept answers if `useCache` is true and they exist. Otherwise it asks
   * the server, and the dots change when `onDailyInfo` and `onWeeklyInfo` run.
   */
  judgeHasRedTag(useCache = false): void {
    const own = use(Planet)?.getPlanetOwnInfo();
    // The order matters: `canJoinMissions` can be read only once `own` is known to exist.
    const hindrance = !own ? '无自己信息' : !areTasksOpen() ? '任务未开启' : !own.canJoinMissions && '无权限';
    // A hindrance hides only the button's dot. The dots of the two pages keep their counts, so their sum comes back.
    dots.setRedDotCount(DOT, hindrance ? 0 : dots.getRedDotCount(DAILY_DOT) + dots.getRedDotCount(WEEKLY_DOT));
    if (hindrance) {
      Log.Info(`${hindrance}，无红点`);
      return;
    }
    if (useCache && this.taskDailyInfo) this.refreshDailyRedDot();
    else this.reqGetMemberMissionInfo();
    if (useCache && this.taskWeekInfo) this.refreshWeekRedDot();
    else this.reqGetPlanetMissionInfo();
  }

  refreshDailyRedDot(): void {
    if (this.taskDailyInfo) dots.setRedDotCount(DAILY_DOT, Number(this.judgeDailyRed(this.taskDailyInfo)));
  }

  refreshWeekRedDot(): void {
    if (this.taskWeekInfo) dots.setRedDotCount(WEEKLY_DOT, Number(this.judgeWeekRed(this.taskWeekInfo)));
  }

  /** Whether there are stars to show or a chest to open. */
  judgeDailyRed(info: PlanetDailyTaskInfo): boolean {
    const { taskList, chestRewardConfig, curTodayPlanetStarAmount: stars, alreadyOpenChestIdArray: opened } = info;
    if (taskList.length === 0) return false;
    // Comparing the lengths is enough, because the record is either empty or names finished tasks
    // only. With tasks 1 and 4 finished and nothing shown, 0 < 2 means that stars are waiting.
    const hasStars = this.getRecordFinishedTaskIdData().length < taskList.filter(isFinished).length;
    const hasChest = chestRewardConfig.some(({ boxId, starUnlock }) => starUnlock <= stars && !opened.includes(boxId));
    if (hasStars || hasChest) Log.Info(hasStars ? '可播放动画，红点' : '有可领取宝箱，红点');
    return hasStars || hasChest;
  }

  /**
   * With `round` 1 and `settledRound` 0 there is a result to show; once both are 1 there is none.
   */
  judgeWeekRed({ settledRound, round }: WeeklyAck): boolean {
    return settledRound < round;
  }

  getFinishedTaskIdArray(): number[] {
    return this.taskDailyInfo?.taskList.filter(isFinished).map(({ id }) => id) ?? [];
  }

  /** The tasks whose stars were shown today. A record that names an unfinished task is out of date. */
  getRecordFinishedTaskIdData(): number[] {
    const finished = this.getFinishedTaskIdArray();
    const shown = readRecord<number[]>(this.PlanetTaskInfoKey) ?? [];
    // One wrong id discards the whole record: if [1,3] is kept but 1 and 4 are finished, the
    // result is empty and the stars are shown again.
    return shown.every((id) => finished.includes(id)) ? shown : [];
  }

  setRecordTaskFinishedData(): void {
    // Replaces the record by the tasks finished now. The dot is judged afterwards, so it no longer
    // counts their stars and stays lit only for a chest.
    writeRecord(this.PlanetTaskInfoKey, this.getFinishedTaskIdArray(), getDayEndTime());
    this.judgeHasRedTag(true);
  }

  getLocalProgress(missionId: number): TeamProgress | null {
    const kept = getItem<TeamProgress>(this.teamTaskLocalCacheKey);
    // Progress of another task or another guild is no starting point for this one, so it yields
    // null, as does an empty storage.
    return kept?.id === missionId && kept.planet === use(Planet)?.planetId ? kept : null;
  }

  updateLocalProgress(id: number, process: number, round: number): void {
    const planet = use(Planet)?.planetId;
    if (planet) setItem(this.teamTaskLocalCacheKey, { id, process, round, planet });
  }

  /**
   * Registers a handler for one kind of answer and tells it whether the answer's code is
   * `Success`.
   */
  private hear<Ack extends { code: number }>(
    kind: NetMessage<Ack> & { name: string; AckCode: Record<number, string> },
    handler: (ack: Ack, isSuccess: boolean) => void,
  ): void {
    const take = (ack: Ack): void => {
      // A number that the message's `AckCode` doesn't know gives undefined. It is logged as a
      // number and counts as a failure.
      const code = kind.AckCode[ack.code];
      Log.Info(kind.name, code ?? ack.code);
      // The handlers are passed as bare methods, so they need `call` to get their `this`.
      handler.call(this, ack, code === 'Success');
    };
    PlanetOnNetMsgEvent.emit(this, take, kind as NetMessage<unknown>);
  }

  private onDailyInfo(ack: DailyAck, isSuccess: boolean): void {
    if (!isSuccess) return;
    this.taskDailyInfo = convertServerTaskInfo(ack);
    this.refreshDailyRedDot();
    this.eventMgr.onGetMemberMissionInfoEvent.emit(this.taskDailyInfo);
  }

  private onClaim(ack: ClaimAck, isSuccess: boolean): void {
    if (isSuccess) {
      // Chest 1 is reported as action 4, chest 3 as action 6.
      reportTACommon('planet_button', { action: ack.boxId + 3 });
      // The chest is added before the event is raised and the dot is judged, so both already find
      // it opened.
      this.taskDailyInfo?.alreadyOpenChestIdArray.push(ack.boxId);
    }
    this.eventMgr.onClaimMemberMissionRewardEvent.emit(ack);
    this.refreshDailyRedDot();
  }

  private onWeeklyInfo(ack: WeeklyAck, isSuccess: boolean): void {
    // After a refusal the last good snapshot stays, but the event is still raised, so that a page
    // can tell the player.
    if (isSuccess) this.taskWeekInfo = ack;
    // The connection broke before the server heard that the player has seen the rounds.
    const { missionId, settledRound = 0 } = this.settling ?? {};
    // `taskWeekInfo` and `ack` are the same object here. The call raises its `settledRound` before
    // the listeners get it, so they don't find the same rounds unseen again.
    if (isSuccess && ack.missionId === missionId && ack.settledRound < settledRound)
      this.reqPlanetMissionSettleRound(settledRound);
    this.eventMgr.onGetPlanetMissionInfoEvent.emit(ack);
    if (isSuccess) this.refreshWeekRedDot();
  }

  private onSettle(ack: SettleAck, isSuccess: boolean): void {
    // After a refusal or a lost answer `settling` stays, and the next weekly snapshot that lags
    // behind sends the rounds again.
    if (isSuccess) this.settling = undefined;
    if (isSuccess) dots.setRedDotCount(WEEKLY_DOT, 0);
    this.eventMgr.onPlanetMissionSettleRoundEvent.emit(isSuccess ? ack : null);
  }
}
