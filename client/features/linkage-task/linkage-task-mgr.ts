/*
 * Holds the tables of linked games, the player's missions and their expiry, and makes the requests
 * about them. loadCfg has to fill the tables before a game can be found; reqJumpInfo then stores a
 * game's missions, and a claim marks one step and asks again. Everything is shared through the one
 * instance: dialogs read it through the getters and redraw on the events of eventMgr. The way to a
 * linked game needs a bind code from the server first, the way to the delivery partner doesn't.
 */
import { loadJsonData } from '#core/assets/load-utils';
import { checkIsTest } from '#core/environment/data-env';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { requireWeChat } from '#host/sdk';
import { WxSdk } from '#host/wechat/wx-sdk';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { type ActivityMask, runMask } from '#live/activity-mask';
import { EActivityStatus, EActivityType } from '#messages/activity';
import {
  LS2C_GetJumpBindCode_Ack as BindAck,
  C2LS_ClaimJumpReward,
  C2LS_GetJumpBindCode,
  C2LS_GetJumpInfo,
  LS2C_ClaimJumpReward_Ack as ClaimAck,
  LS2C_GetJumpInfo_Ack as InfoAck,
  type JumpMissionInfo,
} from '#messages/seasonal-linkage';
import { type Answer, ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import type { LinkageMissionCfg, LinkedGame } from '#schema/linkage';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim, claims } from '#ui/reward/claim';
import { popRes } from './linkage-res';

/** A linked game with the app id and query of its released app, and of the one for testers (`text…`). */
export interface LinkageGameCfg extends LinkedGame {
  appid: string;
  extension: string;
  textAppid: string;
  textExtension: string;
}

/** Bits of the players' masks: the partner's dialog, or the linked game's welcome, has been shown. */
export enum ELinkageTaskMaskValue {
  /**
   * The values are places in a mask, and the two belong to different masks: this one to the
   * takeaway activity's, isWelcomeShow to the linked game's.
   */
  isShowFirstRed,
  isWelcomeShow,
}

const NOT_OPEN = '活动不在开放期';

/**
 * Meeting the target exactly is enough: 20 of 20 is reached.
 */
export const isReached = ({ param, maxParam }: JumpMissionInfo): boolean => param >= maxParam;

function withWays(game: LinkedGame): LinkageGameCfg {
  // The cast only satisfies the type checker. Each game in the table needs an entry in
  // release.linkedGames; without one this line throws and loadCfg rejects.
  const { released, test } = release.linkedGames[game.gameId as keyof typeof release.linkedGames];
  const [extension, textExtension] = [`?wxgamecid=${released.campaign}`, `?wxgamecid=${test.campaign}`];
  return { ...game, appid: released.appId, extension, textAppid: test.appId, textExtension };
}

/** The missions of linked games, and the ways to those games and to the delivery partner. */
export class LinkageTaskMgr {
  static readonly instance = new LinkageTaskMgr();
  static readonly popRes = popRes;
  static readonly LinkageTakeawayType = EActivityType.TakeawayActivity;

  readonly activityType = EActivityType.JumpActivity;
  readonly eventMgr = {
    /** The server says that the game's activity isn't open. */
    onGameStatusUpdateEvent: new TEvent<[gameId: number]>(),
    onGetJumpInfoEvent: new TEvent<[gameId: number, ok: boolean]>(),
    /** A claim was answered, or its mission is unknown. */
    onUpdateJumpMissionEvent: new TEvent<[missionId: number, paramIndex: number]>(),
  };
  readonly getTakeawayMask = runMask(EActivityType.TakeawayActivity);

  private _gameData: LinkageGameCfg[] = [];
  private _awardData: LinkageMissionCfg[] = [];
  /**
   * By game id. A claim changes a mission in place, and the next answer replaces the whole list.
   */
  private readonly _missoinMap = new Map<number, JumpMissionInfo[]>();
  /**
   * One value for all games: it belongs to the game that was asked about last.
   */
  private _expireTime = 0;
  private readonly missions = new UpToDate(claims);
  private _maskValueMgr: ActivityMask | undefined;
  private readonly maskOfRun = runMask(this.activityType, [EActivityStatus.Effective]);

  get maskValueMgr(): ActivityMask | undefined {
    return this._maskValueMgr;
  }

  /** Loads both tables. One that fails to load is tried again at the next call. */
  async loadCfg(): Promise<[LinkageGameCfg[], LinkageMissionCfg[]]> {
    const games = async () => (await loadJsonData<LinkedGame>('data/gd_skip_game_data')).map(withWays);
    // Both fields are assigned together when both loads are done, so a rejection leaves them as
    // they were. An empty table counts as not loaded.
    [this._gameData, this._awardData] = await Promise.all([
      this._gameData.length > 0 ? this._gameData : games(),
      this._awardData.length > 0 ? this._awardData : loadJsonData<LinkageMissionCfg>('data/gd_skip_award_data'),
    ]);
    return [this._gameData, this._awardData];
  }

  /** Only WeChat can open the partners' apps. Testers see the events everywhere. */
  enableAcivity(): boolean {
    return checkIsTest() || isPlatform(Platform.wx);
  }

  gameIsOpen(gameId: number): boolean {
    const game = this.getGameData(gameId);
    if (!game || !this.enableAcivity()) return false;
    const info = ActivityDataMgr.instance.getActivityStatusById(game.activityTemplateId);
    // An unknown game, a platform without the event and a missing status all count as closed.
    return info?.status === EActivityStatus.Effective;
  }

  maskValueInit(): void {
    // Keeps the mask from before if none can be had now.
    this._maskValueMgr = this.maskOfRun() ?? this._maskValueMgr;
  }

  getGameData(gameId: number): LinkageGameCfg | null {
    return this._gameData.find((row) => row.gameId === gameId) ?? null;
  }

  getGameDataByAct(activityId: number): LinkageGameCfg | null {
    return this._gameData.find((row) => row.activityTemplateId === activityId) ?? null;
  }

  getMissionCfg(gameId: number, missionId: number): LinkageMissionCfg | null {
    return this._awardData.find((row) => row.gameId === gameId && row.missionId === missionId) ?? null;
  }

  getMissionList(gameId: number): readonly JumpMissionInfo[] {
    // An unknown game gives an empty list, so callers needn't test for null.
    return this._missoinMap.get(gameId) ?? [];
  }

  getMissionInfo(gameId: number, missionId: number): JumpMissionInfo | null {
    // Steps of a ladder share their mission id, so this finds the first of them. That tells
    // whether the mission is known, but a certain step has to be taken from the list by its index.
    return this.getMissionList(gameId).find((mission) => mission.missionId === missionId) ?? null;
  }

  /** When the missions end, in seconds. 0 while that is unknown. */
  getExpireTime(): number {
    return this._expireTime;
  }

  refreshRedDot(): void {
    const isDue = [...this._missoinMap.values()].flat().some((mission) => isReached(mission) && !mission.isGot);
    // The dot gets 1 or 0, not the number of rewards: one due step of any game lights it.
    RedDotManager.instance.setRedDotCount('game,linkageTask', Number(isDue));
  }

  async reqJumpInfo(gameId: number): Promise<Answer<InfoAck>> {
    const answer = await this.missions.askPart(
      () => ask('logic', new C2LS_GetJumpInfo({ game: gameId }), InfoAck),
      ({ ack }) => {
        // Replaces the list as a whole. Mission objects taken from the old one no longer change,
        // so views must fetch theirs again.
        this._missoinMap.set(gameId, ack.missions);
        this._expireTime = ack.expireTime;
        this.refreshRedDot();
      },
    );
    const { ack, failure } = answer;
    // A failure other than a refusal only makes the expiry unknown, and the missions stay usable.
    // A refusal because the activity isn't open drops the missions too, before the event lets
    // listeners look. Other refusals change nothing.
    if (failure && failure.kind !== 'refused') this._expireTime = 0;
    else if (failure?.code === InfoAck.AckCode.ActivityNotOpen) {
      tell(NOT_OPEN);
      this._missoinMap.delete(gameId);
      this._expireTime = 0;
      this.eventMgr.onGameStatusUpdateEvent.emit(gameId);
    }
    // Goes out after success and failure alike, so that a dialog waiting for the answer isn't left
    // waiting.
    this.eventMgr.onGetJumpInfoEvent.emit(gameId, Boolean(ack));
    return answer;
  }

  /** @param paramIndex The step's place in the list, because all steps of a ladder share one mission id. */
  async reqClaimJumpReward(gameId: number, missionId: number, paramIndex: number): Promise<void> {
    const { Success, ActivityNotOpen, AlreadyGot, NotReach } = ClaimAck.AckCode;
    // For an unknown mission no claim is sent. The list is fetched again instead, and the event at
    // the end lets the views redraw.
    if (!this.getMissionInfo(gameId, missionId)) {
      await this.reqJumpInfo(gameId);
      tell('没有找到该任务');
    } else {
      const toasts = {
        ActivityNotOpen: NOT_OPEN,
        AlreadyGot: '当前任务已完成！',
        NotReach: '任务未完成',
        else: '领取失败',
      };
      const coming = ask('logic', new C2LS_ClaimJumpReward({ missionId, paramIndex }), ClaimAck, { toasts });
      const { ack, failure } = await claim(coming, ({ item }) => item, [AlreadyGot]);
      // A refusal can carry a code as well. Without any code the outcome is unknown, so nothing is
      // marked and no event goes out.
      const code = (ack ?? failure.ack)?.code;
      if (code === undefined) return;
      // Looked up after the wait, because the list may have been replaced meanwhile.
      const mission = this.getMissionList(gameId)[paramIndex];
      // AlreadyGot is marked like a success: the server has given this reward before, and the step
      // must stop looking due.
      if (mission && (code === Success || code === AlreadyGot)) {
        mission.isGot = true;
        this.refreshRedDot();
      }
      // Not awaited, so showing the reward doesn't hold up the refresh below.
      if (ack) void ItemDataManager.instance.showBooked(ack.item);
      // NotReach means that the progress known here is ahead of the server's, so the list is
      // fetched again as after a success.
      if (code === Success || code === NotReach) await this.reqJumpInfo(gameId);
      if (code === ActivityNotOpen) this.eventMgr.onGameStatusUpdateEvent.emit(gameId);
    }
    // Comes last so that the rows redraw from the refreshed list, after refusals too.
    this.eventMgr.onUpdateJumpMissionEvent.emit(missionId, paramIndex);
  }

  /** The bind code tells the other game which player comes. */
  async jumpToGame(gameId: number): Promise<void> {
    const game = this.getGameData(gameId);
    if (!game) return tell('跳转游戏失败，没有找到对应的游戏配置');
    // The code is asked for before the platform check, so outside WeChat the request still goes
    // out and the toast follows it.
    const { ack, failure } = await ask('logic', new C2LS_GetJumpBindCode({ game: gameId }), BindAck);
    if (!ack)
      return tell(failure.ack?.code === BindAck.AckCode.ActivityNotOpen ? NOT_OPEN : '跳转游戏失败，请稍后重试');
    if (!requireWeChat('非微信平台，暂不支持跳转')) return;
    const query = new Map(Object.entries({ bindGameCode: ack.bindCode, bindGameName: 'tufflo' }));
    // Testers are sent to the test app with its own campaign, others to the released one.
    if (checkIsTest()) await WxSdk.jumpToOther(game.textAppid, game.textExtension, query);
    else await WxSdk.jumpToOther(game.appid, game.extension, query);
  }

  needPopJumpTakeaway(): boolean {
    // Compares with false on purpose: without a mask the value is undefined, and no popup is
    // wanted then.
    return this.getTakeawayMask()?.getValueAt(ELinkageTaskMaskValue.isShowFirstRed) === false;
  }

  signPopJumpTakeaway(): void {
    // Makes repeated calls harmless. It is also true only if there is a mask, which the assertion
    // in the next line relies on.
    if (!this.needPopJumpTakeaway()) return;
    this.getTakeawayMask()!.changeMaskValueAt(true, ELinkageTaskMaskValue.isShowFirstRed);
  }

  jumpTakeaway(): void {
    const { appId, page } = release.takeaway;
    // Encoded so that a question mark or ampersand within the page stays part of q instead of
    // splitting the query.
    if (requireWeChat('尝试跳转咪波外卖，但并不支持当前平台'))
      void WxSdk.jumpToOther(appId, `pages/container/index?q=${encodeURIComponent(page)}`);
  }
}
