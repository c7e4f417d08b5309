import { bringJsonData } from '#core/assets/load-utils';
import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { type ActivityMask, runMask } from '#live/activity-mask';
import { EActivityType } from '#messages/activity';
import { ClaimRewardAck, type Item } from '#messages/common';
import {
  C2LS_ClaimRaceCarMissionReward,
  C2LS_ClaimRaceCarRankReward,
  C2LS_ClaimRaceCarReward,
  type ERaceCarMissionType,
  LS2C_ClaimRaceCarMissionRewardAck,
  LS2C_GetRaceCarMissionInfoAck,
  LS2C_GetRaceCarRoomInfoAck,
} from '#messages/race-car';
import { type Answer, ask, NO_ANSWER } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { ItemId } from '#schema/items';
import type { RaceCarAward } from '#schema/race-car';
import { openDialog } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim, claims } from '#ui/reward/claim';
import { GuildKeeper } from '#ui/reward/keepers';
import type { RaceCarManager } from './race-car.api';
import { Click, popRes, reportClick } from './race-car-res';

export type RoomInfo = LS2C_GetRaceCarRoomInfoAck;

/** Bits of the activity's mask. */
export enum ERaceCarActivityMask {
  welcome,
  /** A returning player has had fuel in this race. */
  isReturnPlayerGetResItem,
}

const PATH = '/mibo/v1/game/race_car';

/** The player's room in the car race, and all that can be claimed in it. */
export class RaceCarDataMgr implements RaceCarManager {
  static readonly instance = new RaceCarDataMgr();
  readonly activityType = EActivityType.RaceCarActivity;
  readonly popRes = popRes;

  private _awardCfgList: RaceCarAward[] = [];
  private readonly _activityMask = runMask(this.activityType);
  private readonly rooms = new UpToDate(claims);
  private _roomInfo: { room: RoomInfo; activityId: number | undefined } | undefined;

  /** The mask of the race that runs now. Undefined while none runs. */
  get activityMask(): ActivityMask | undefined {
    return this._activityMask();
  }

  get activityId(): number | undefined {
    return ActivityDataMgr.instance.getActivityStatus(this.activityType)?.activityId;
  }

  /** The fuel for the last reward. */
  get maxScore(): number {
    return this._awardCfgList.at(-1)?.fuelNum ?? 0;
  }

  async loadCfg(): Promise<void> {
    if (this._awardCfgList.length === 0) this._awardCfgList = await bringJsonData('data/gd_racecar_award_data', 2);
  }

  getAwardCfgList(): readonly RaceCarAward[] {
    return this._awardCfgList;
  }

  /** Undefined until the room of the present race was fetched. */
  getRoomInfo(): RoomInfo | undefined {
    const kept = this._roomInfo;
    return kept?.activityId === this.activityId ? kept?.room : undefined;
  }

  checkShowWelcome(): boolean {
    return this.activityMask?.getValueAt(ERaceCarActivityMask.welcome) === false;
  }

  setShowWelcome(wasShown: boolean): void {
    this.activityMask?.changeMaskValueAt(wasShown, ERaceCarActivityMask.welcome);
  }

  /** Fetches the room, which is empty if the server refuses. Without an answer this rejects, and the old room stays. */
  async reqRoomInfo(): Promise<void> {
    await this.loadCfg();
    const { activityId } = this;
    const question = async () => {
      const { ack, failure } = await ask(`GET ${PATH}/info`, null, LS2C_GetRaceCarRoomInfoAck);
      Log.Info('请求房间数据', ack ?? failure);
      return failure && failure.kind !== 'refused' ? undefined : (ack ?? new LS2C_GetRaceCarRoomInfoAck());
    };
    const room = await this.rooms.ask(question, (room) => {
      if (!this._roomInfo) use(GuildKeeper)?.reqGetPlanetCoinNum();
      this._roomInfo = { room, activityId };
    });
    if (!room) throw new Error(NO_ANSWER);
  }

  /** `hasOlder`: the dialog shows older missions and asks until the new ones come, so a bad line needs no toast. */
  async reqMissionInfo(hasOlder = false): Promise<Answer<LS2C_GetRaceCarMissionInfoAck>> {
    const toasts = hasOlder ? undefined : { error: NO_ANSWER };
    const answer = await ask(`GET ${PATH}/mission_info`, null, LS2C_GetRaceCarMissionInfoAck, { toasts });
    const { ack, failure } = answer;
    // The server refuses when the last day has ended, which the player may not have noticed yet.
    const isOver = !ActivityDataMgr.instance.isStillOpen(this.activityType);
    if (failure?.kind === 'refused') tell(isOver ? '活动已结束' : `请求任务信息失败${failure.code}`);
    Log.Info('请求任务信息', ack ?? failure);
    return answer;
  }

  /** Claims a reward at the road. */
  async reqClaimReward(awardId: number): Promise<void> {
    const items = await this.claim('claim_reward', new C2LS_ClaimRaceCarReward({ awardId }), '领取奖励');
    if (!items) return;
    const claimed = this.getRoomInfo()?.claimedList;
    if (claimed && !claimed.includes(awardId)) claimed.push(awardId);
    if (items.length === 0) return;
    reportClick(Click.Reward);
    const row = this._awardCfgList.find(({ id }) => id === awardId);
    if (row) void ItemDataManager.instance.showAwardWithChange(items, row.icon);
    else {
      Log.Error('找不到配置', awardId);
      tell('领取奖励失败');
    }
  }

  /** Claims the reward for the player's place. The room's `isSettlement` tells whether it worked. */
  async reqClaimRankReward(): Promise<void> {
    const items = await this.claim('claim_rank_reward', new C2LS_ClaimRaceCarRankReward(), '领取排行奖励');
    if (!items) return;
    const room = this.getRoomInfo();
    if (room) room.isSettlement = true;
    void ItemDataManager.instance.showBooked(items, { noFly: true });
  }

  reqClaimRaceCarMissionReward(missionId: ERaceCarMissionType): void {
    const newGame = InPlay.watch();
    const claim = mustKnow(() => this.claimFuel(missionId, newGame));
    if (ActivityDataMgr.instance.checkActivityOpen(this.activityType)) void claim();
  }

  private async claimFuel(
    missionId: ERaceCarMissionType,
    newGame: ReturnType<typeof InPlay.watch>,
  ): Promise<Answer<LS2C_ClaimRaceCarMissionRewardAck>> {
    const claim = new C2LS_ClaimRaceCarMissionReward({ missionId });
    const answer = await ask(`POST ${PATH}/mission_reward`, claim, LS2C_ClaimRaceCarMissionRewardAck);
    const { ack, failure } = answer;
    if (failure)
      Log.Error(failure.kind === 'refused' ? `获取拉力赛任务奖励:${failure.code}` : '获取拉力赛任务奖励失败');
    else Log.Info('获取拉力赛任务奖励', ack);
    if (!ack || ack.rewardCount <= 0) return answer;
    reportClick(Click.Fuel);
    GetRaceRushActResItemsEvent.emit([ItemId.gas]);
    await newGame();
    openDialog(popRes.getGasPop, { missionType: ack.missionId, count: ack.rewardCount }, { inTurn: true });
    return answer;
  }

  /** Gives what a claim has paid: an empty list if it was made before, and undefined (with a toast) if it fails. */
  private async claim(path: string, message: object, what: string): Promise<Item[] | undefined> {
    // Without a room the race is over. Its unclaimed rewards come by mail.
    const refused = this.getRoomInfo() ? `${what}失败: {code}` : '活动已结束';
    const toasts = { AlreadyClaimed: '', refused, else: `${what}失败` };
    const { AlreadyClaimed } = ClaimRewardAck.AckCode;
    const coming = ask(`POST ${PATH}/${path}`, message, ClaimRewardAck, { toasts });
    const { ack, failure } = await claim(coming, ({ Item }) => Item, [AlreadyClaimed]);
    Log.Info(`请求${what}`, ack ?? failure);
    return failure?.code === AlreadyClaimed ? [] : ack?.Item;
  }
}
