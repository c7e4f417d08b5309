import { reportFatalError } from '#core/analytics/analytics';
import { bringJsonData } from '#core/assets/load-utils';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { type ActivityMask, runMask } from '#live/activity-mask';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ClaimRewardAck, type Item } from '#messages/common';
import {
  ClaimRewardEx,
  GetPlayerDragonBoatRaceInfoAck as InfoAck,
  GetDragonBoatRoomInfoAck as RoomAck,
  PS2C_DragonBoatFurnitureVoucher_Ack as VoucherAck,
} from '#messages/dragon-boat-race';
import { type Answer, ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import type { ZongziAwardCfg } from '#schema/dragon-boat';
import { ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim, claims } from '#ui/reward/claim';
import { Block } from '../block/block.api';
import {
  awardPopOf,
  DragonBoatRaceUI,
  DragonBoatWelcomePop,
  EDragonBoatTheme,
  type ThemeName,
  themePath,
} from './dialogs';

const PATH = '/mibo/v1/game/dragon_boat';

/** Bits of the activity's mask. */
export enum EDragonBoatActivityMaskValue {
  noFirstVoucherAward = 1,
  noFirstShowFurniture = 2,
  isReturnPlayerGetResItem = 4,
}

export interface DragonBoatRaceInfo {
  welcomeShowed: boolean;
  /** The player has a seat today. */
  isInRoom: boolean;
  totalZongZiCount: number;
  /** The `rankLevel` of each claimed reward. */
  redeemedList: number[];
}

/** The data of one run of the activity. The next run begins with a new object. */
class Run {
  readonly raceInfo: DragonBoatRaceInfo = {
    welcomeShowed: false,
    isInRoom: false,
    totalZongZiCount: 0,
    redeemedList: [],
  };
  room: RoomAck | null = null;
  yesterdayRoom: RoomAck | null = null;
  roomSettleIsOver = false;
  lastShowZongzi = -1;

  constructor(readonly id?: number) {}
}

/** The player's zongzi and rewards, the rooms that the server has sent, and all requests to it. */
export class DragonBoatDataMgr {
  static readonly instance = new DragonBoatDataMgr();

  readonly activityType = EActivityType.DragonBoatActivity;
  readonly event = {
    DragonRaceInfoEvent: new TEvent(),
    DragonRaceClaimEvent: new TEvent<[rankLevel: number, alreadyClaimed?: true]>(),
    DragonBoatVoucherInfoEvent: new TEvent<[VoucherAck]>(),
  };
  /** The game never uses the other theme. */
  theme = EDragonBoatTheme.carriage;

  private awardCfgList: ZongziAwardCfg[] = [];
  private latestRun = new Run();
  private readonly ownRace = new UpToDate(claims);
  private readonly mask = runMask(this.activityType, [EActivityStatus.Effective, EActivityStatus.Settle]);

  get themeName(): ThemeName {
    return EDragonBoatTheme[this.theme] as ThemeName;
  }

  get resPath(): string {
    return themePath(this.themeName);
  }

  get resConfig() {
    return { DragonBoatRaceUI, DragonBoatWelcomePop, DragonBoatAwardPop: awardPopOf(this.themeName) };
  }

  /** Undefined until the activity has opened. */
  get maskValueMgr(): ActivityMask | undefined {
    return this.mask();
  }

  /** True once the last settlement of the activity has been replayed. */
  get roomSettleIsOver(): boolean {
    return this.run.roomSettleIsOver;
  }

  signRoomSettleIsOver(): void {
    this.run.roomSettleIsOver = true;
  }

  activityIsSettle(): boolean {
    return this.status?.status === EActivityStatus.Settle;
  }

  checkTodayState(): boolean {
    return ActivityDataMgr.instance.getActivityData(this.activityType) !== undefined && this.getRaceInfo().isInRoom;
  }

  getRaceInfo(): DragonBoatRaceInfo {
    return this.run.raceInfo;
  }

  /** The settled room, until the player has seen it. Then today's room. */
  getRoomInfo(): RoomAck | null {
    return this.run.yesterdayRoom ?? this.run.room;
  }

  cleanYesterdayRoomInfo(): void {
    const { run } = this;
    if (run.room === run.yesterdayRoom) run.room = null;
    run.yesterdayRoom = null;
  }

  /** Returns the zongzi that the player had when this was last called. */
  getLastShowZongzi(): number {
    const { run } = this;
    const last = run.lastShowZongzi;
    run.lastShowZongzi = run.raceInfo.totalZongZiCount;
    return last;
  }

  // ---------------------------------------------------------------- the table

  /** Tries three times. After that, the next visit to the hall tries again. */
  async loadCfg(): Promise<void> {
    if (this.awardCfgList.length === 0) this.awardCfgList = await bringJsonData('data/gd_zongzi_award_data', 3);
  }

  getAwardCfgList(): readonly ZongziAwardCfg[] {
    return this.awardCfgList;
  }

  getZongziAwardCfg(icon: number): ZongziAwardCfg | undefined {
    return this.awardCfgList.filter((row) => row.icon === icon).at(-1);
  }

  getNextCfg(count: number): ZongziAwardCfg | null {
    return this.awardCfgList.find(({ condition }) => condition > count) ?? null;
  }

  getPreCfg(count: number): ZongziAwardCfg | null {
    return this.awardCfgList.filter(({ condition }) => condition < count).at(-1) ?? null;
  }

  getAwardCanGetNum(): number {
    const { totalZongZiCount, redeemedList } = this.getRaceInfo();
    return this.awardCfgList.filter((row) => row.condition <= totalZongZiCount && !redeemedList.includes(row.rankLevel))
      .length;
  }

  // ---------------------------------------------------------------- the server

  /** Rejects when no answer comes. */
  async reqDragonRacePlayerInfo(): Promise<void> {
    const { run } = this;
    const { ack, failure } = await this.ownRace.ask(
      () => ask(`GET ${PATH}/player_race_info`, null, InfoAck),
      ({ ack: { totalZongZiCount, redeemedList, isInRoom, isPlayed: welcomeShowed } }) => {
        Object.assign(run.raceInfo, { totalZongZiCount, redeemedList, isInRoom, welcomeShowed });
        if (run.lastShowZongzi < 0) run.lastShowZongzi = totalZongZiCount;
      },
    );
    if (failure && failure.kind !== 'refused') throw new Error("The server doesn't tell the player's race");
    if (!ack) return;
    this.event.DragonRaceInfoEvent.emit();
    await this.loadCfg();
  }

  /** Gives the room, or the answer that says that there is none. Null after any other failure. */
  async reqDragonRoomInfo(): Promise<RoomAck | null> {
    const { ack, failure } = await this.askRoom();
    return ack ?? (failure.ack?.code === RoomAck.AckCode.NoRoom ? failure.ack : null);
  }

  /** Like `reqDragonRoomInfo`, for callers who need to know whether the server has refused or hasn't answered. */
  async askRoom(): Promise<Answer<RoomAck>> {
    const { run } = this;
    const answer = await ask(`GET ${PATH}/info`, null, RoomAck);
    const { ack } = answer;
    if (ack) run.room = ack;
    if (ack?.isSettlement) run.yesterdayRoom = ack;
    return answer;
  }

  /** Claims a reward, shows its items, and returns them. Rejects when there are none. */
  async reqClaimReward(rankLevel: number): Promise<Item[]> {
    const { AckCode } = ClaimRewardAck;
    const question = new ClaimRewardEx({ activityType: this.activityType, rankLevel });
    const toasts = { AlreadyClaimed: '奖励已领取', unanswered: '', else: '领取失败，请稍后重试' };
    const coming = ask(`POST ${PATH}/claim_reward`, question, ClaimRewardAck, { toasts });
    const { ack, failure } = await claim(coming, ({ Item }) => Item, [AckCode.AlreadyClaimed]);
    if (failure?.kind === 'unanswered') throw new Error('The claim has no answer');
    if (ack?.Item.length) {
      this.markClaimed(rankLevel);
      this.present(ack.Item, rankLevel);
      this.event.DragonRaceInfoEvent.emit();
      this.event.DragonRaceClaimEvent.emit(rankLevel);
      return ack.Item;
    }
    const code = (ack ?? failure.ack)?.code;
    if (code === AckCode.AlreadyClaimed) {
      this.markClaimed(rankLevel);
      this.event.DragonRaceClaimEvent.emit(rankLevel, true);
    }
    const desc = ack ? 'NoItem' : code === undefined ? 'Unknown' : AckCode[code];
    reportFatalError({ payload: 'reqClaimRewardErr', action: rankLevel + 5, desc });
    throw new Error(code === undefined ? 'null' : `error ${code}`);
  }

  /** Tells the player when it fails. */
  async reqVoucherRewardInfo(): Promise<Answer<VoucherAck>> {
    const toasts = { unanswered: '网络错误', else: '获取星球奖励失败' };
    const answer = await ask(`GET ${PATH}/get_furniture_voucher`, null, VoucherAck, { toasts });
    if (answer.ack) this.event.DragonBoatVoucherInfoEvent.emit(answer.ack);
    return answer;
  }

  private get status() {
    return ActivityDataMgr.instance.getActivityStatus(this.activityType);
  }

  private get run(): Run {
    const id = this.status?.activityId;
    if (id !== undefined && id !== this.latestRun.id) this.latestRun = new Run(id);
    return this.latestRun;
  }

  private markClaimed(rankLevel: number): void {
    const { redeemedList } = this.getRaceInfo();
    if (!redeemedList.includes(rankLevel)) redeemedList.push(rankLevel);
  }

  private present(items: Item[], rankLevel: number): void {
    const paidWith = this.awardCfgList.find((row) => row.rankLevel === rankLevel)?.icon ?? 0;
    void ItemDataManager.instance.showAwardWithChange(items, paidWith);
    for (const { ItemId, ItemType: type } of items) if (type === ItemType.block) use(Block)?.addRushAward(ItemId);
  }
}
