import { getEnvConfig } from '#core/environment/data-env';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { rnd } from '#core/random';
import { ResConfig } from '#core/res-config';
import {
  type CheckInListAckInfo,
  CollectAwardMsgReadReqInfo,
  Coord,
  type GiftData,
  RequestNearByNtfInfo,
  type UserActiveData,
  type UserLoginNtfInfo,
  UserTeleportAckInfo,
  UserTeleportReqInfo,
} from '#messages/world';
import { get } from '#net/server';
import type { Net } from '#net/socket/net';
import { ItemId } from '#schema/items';
import { isCostumeGift, MaxFlagId, WorldDynamicRedType } from '#schema/world';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { Costume } from '../../costume/costume.api';
import { askWorld } from './asking';
import { EventWorldCheckinUpdate } from './events';
import { type WorldGameOver, WorldStanding } from './standing';
import { WorldTables } from './world-tables';

export const WorldDynamicRedDotPathRecord: Record<WorldDynamicRedType, RedDotPath> = {
  [WorldDynamicRedType.trend]: 'game,world,dynamic,trend',
  [WorldDynamicRedType.scenic]: 'game,world,dynamic,detailsFood,scenic',
  [WorldDynamicRedType.food]: 'game,world,dynamic,detailsFood,food',
  [WorldDynamicRedType.achievement]: 'game,world,dynamic,achievement',
  [WorldDynamicRedType.title]: 'game,world,dynamic,achievement,title',
  [WorldDynamicRedType.collectFortune]: 'game,world,dynamic,collectFortune',
};

type Couplet = readonly [string, string];

const couplets: readonly Couplet[] = [
  ['奔放洋气有深度', '简约时尚国际范'],
  ['时尚亮丽小清新', '可爱乡村非主流'],
  ['高手业绩超千古', '风流人物看今朝'],
  ['千淘万找虽辛苦', '功成名就天下知'],
  ['千里打卡万里志', '三更灯火五更鸡'],
  ['遵道而行须努力', '用心不远莫说难'],
  ['九州五岳收眼底', '美食佳肴万里香'],
];

/** How many dishes fit into the hot pot. */
const MOST_FOODS = 6;
const SINGLE_IDS = 4;

/** The world's tables, and all data that stays when the player leaves the map. */
export class MiboWorldDataManager extends WorldTables {
  static readonly instance = new MiboWorldDataManager();

  readonly resConfig = { move: ResConfig.miboWorldMove };
  readonly event = {
    /** A teleport is granted. `place` puts the mibo on its new tile. */
    move: new TEvent<[isMoving: boolean, place: () => void]>(),
  };
  /** Costumes of the activity's set that were won in this run, until its panel has shown them. */
  readonly justObtainedSkin = new Set<number>();
  mapMaxX = 0;
  mapMaxY = 0;
  /** The phone number that the player has given, if any. */
  hasPhone = '';

  private readonly standing = WorldStanding.instance;
  private readonly checkIns = new Set<number>();
  /** The prizes that the server has told of in this run. */
  private readonly told = new Set<string>();
  private readonly unread = new Map<WorldDynamicRedType, number>();
  private user: UserActiveData | undefined;
  private titleId = 0;
  /** Costumes that were won and not yet shown. */
  private collectAwards: number[] = [];
  private foodList: number[] = [];
  private singleIdIdx = 0;
  private couplet: Couplet | undefined;
  private routedUrl = '';

  /** A `State` of `UserActiveData`. */
  get curState(): number {
    return this.standing.curState;
  }

  set curState(state: number) {
    this.standing.curState = state;
    if (this.user) this.user.curState = state;
  }

  get challengeSkinId(): number {
    return this.standing.challengeSkinId;
  }

  set challengeSkinId(id: number) {
    this.standing.challengeSkinId = id;
  }

  get defaultUrl(): string {
    return getEnvConfig().socketHost;
  }

  get recommendUrl(): string {
    return this.routedUrl || this.defaultUrl;
  }

  async getWsId(): Promise<void> {
    const reply = await get<{ id: number }>({ url: '/world/login' }).catch(() => undefined);
    const id = reply?.err_code === 0 ? (reply.data?.id ?? 0) : 0;
    if (id > 0) this.routedUrl = `${this.defaultUrl}/${id}`;
    else Log.Warn('请求路由失败', reply);
  }

  setGameOverData(result: WorldGameOver): void {
    this.standing.gameOverData = result;
  }

  /** Gives the result of the last level, and forgets it. */
  getGameOverData(): WorldGameOver | undefined {
    const result = this.standing.gameOverData;
    this.standing.gameOverData = undefined;
    return result;
  }

  setCheckinData({ code, eventIds }: Pick<CheckInListAckInfo, 'code' | 'eventIds'>): void {
    if (code === 0) this.addCheckIn(...eventIds);
  }

  addCheckIn(...eventIds: number[]): void {
    for (const id of eventIds) this.checkIns.add(id);
    EventWorldCheckinUpdate.emit();
  }

  getCheckState(eventId: number): boolean {
    return this.checkIns.has(eventId);
  }

  /** Keeps this very record, not a copy. When the state or the title changes here, it changes in the record, too. */
  setUserInfo(user?: UserActiveData | null): void {
    if (!user) return;
    this.user = user;
    this.hasPhone = user.phone;
    ItemDataManager.instance.updateItem(ItemId.WorldMoveCard, user.teleportTickets);
  }

  getUssrInfo(): UserActiveData | undefined {
    return this.user;
  }

  /** Adds a won costume to the wardrobe. */
  worldAddGift({ giftType, giftId }: Pick<GiftData, 'giftType' | 'giftId'>): void {
    if (!isCostumeGift(giftType)) return;
    use(Costume)?.addNewSkin(giftId);
    this.noteObtained(giftId);
  }

  /** False if the server has told of this prize before. It repeats the news until it knows that the player saw it. */
  isNews(prize: string): boolean {
    const { size } = this.told;
    return this.told.add(prize).size > size;
  }

  /** Reads from a login which costumes the player has yet to see. Without a login there are none. */
  setAchievementSkinInfo(login?: Pick<UserLoginNtfInfo, 'collectAwards' | 'userData'>): void {
    this.collectAwards = [...(login?.collectAwards ?? [])];
    if (login) this.setCurrentTitleId(login.userData?.title ?? 0);
    for (const id of this.collectAwards) this.noteObtained(id);
  }

  getAchievementSkin(): readonly number[] {
    return this.collectAwards;
  }

  /** Removes a costume from the list when the player has seen it, and tells the server. */
  removeAchievementSkinInfo(costumeId: number, net?: Net | null): void {
    if (!net) return;
    for (const msgId of this.collectAwards)
      if (msgId === costumeId) void net.sendMsg(new CollectAwardMsgReadReqInfo({ msgId }));
    this.collectAwards = this.collectAwards.filter((id) => id !== costumeId);
  }

  /** 0 for none. */
  getCurrentTitleId(): number {
    return this.titleId;
  }

  setCurrentTitleId(id: number): void {
    this.titleId = id;
    if (this.user) this.user.title = id;
  }

  /** The player's couplet, the same for a whole run. */
  getCurrentFlag(): Couplet {
    this.couplet ??= this.flagRandom();
    return this.couplet;
  }

  flagRandom(): Couplet {
    return couplets[rnd(0, couplets.length - 1)]!;
  }

  /** Players who wear the gourmets' title keep the last dishes that they ate. */
  setFoodList(foodId?: number | null): void {
    if (typeof foodId !== 'number' || this.titleId !== MaxFlagId.Food) return;
    this.foodList = [...this.foodList, foodId].slice(-MOST_FOODS);
  }

  getFoodList(): readonly number[] {
    return this.foodList;
  }

  updateSingleIdIdx(): void {
    this.singleIdIdx = (this.singleIdIdx + 1) % SINGLE_IDS;
  }

  /** Which of the four planets a small tile in space shows, from 1. */
  getSingleId(): number {
    return this.singleIdIdx + 1;
  }

  /** How many entries are unread, as the server last told. */
  getTabRedDotCount(type: WorldDynamicRedType): number {
    return this.unread.get(type) ?? 0;
  }

  setTabRedDotCount(type: WorldDynamicRedType, count: number): void {
    this.unread.set(type, count);
  }

  /** Asks for a teleport. Players count y from the bottom. The map hears the answer, too, and starts the flight. */
  async requestTransfer(x: number, y: number, net?: Net | null): Promise<void> {
    const request = new UserTeleportReqInfo({ targetCoord: new Coord({ x, y: this.mapMaxY - y }) });
    await askWorld(net, request, UserTeleportAckInfo, { toasts: {} });
  }

  requestNearByNtf(net?: Net | null): void {
    void net?.sendMsg(new RequestNearByNtfInfo());
  }

  /** Counts a new costume of the set only once, though the result, the login and the map may each tell of it. */
  private noteObtained(costumeId: number): void {
    if (!this.getCollectFortuneSkinOnceCfg(costumeId) || this.justObtainedSkin.has(costumeId)) return;
    this.justObtainedSkin.add(costumeId);
    RedDotManager.instance.addRedDotCount(WorldDynamicRedDotPathRecord[WorldDynamicRedType.collectFortune], 1);
  }
}
