import { loadJsonData } from '#core/assets/load-utils';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import {
  C2PS_PlanetShipLuckyWheel,
  C2PS_PlanetShipLuckyWheelMissionData,
  type LuckyWheelMissionInfo,
  PS2C_PlanetShipLuckyWheelMissionData_Ack as MissionsAck,
  PS2C_PlanetShipLuckyWheel_Ack as SpinAck,
} from '#messages/planet-task';
import { ask } from '#net/ask';
import { Latest } from '#net/asking';
import { ItemId, ItemType } from '#schema/items';
import type { RollerCfg, RollerMissionCfg } from '#schema/planet-wheel';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import { Planet } from '../planet/planet.api';
import { onSlotExitEvent } from './planet-wheel.api';

const items = ItemDataManager.instance;
const { PlanetCoin } = ItemId;
const { LuckyWheelItem } = ItemType;

/** The lucky wheel's tables, its price, the player's missions, and the two questions to the server. */
export class PlanetSlotMgr {
  private static made: PlanetSlotMgr | undefined;

  static get instance(): PlanetSlotMgr {
    PlanetSlotMgr.made ??= new PlanetSlotMgr();
    return PlanetSlotMgr.made;
  }

  readonly eventMgr = {
    onGetSlotDataEvent: new TEvent<[rows: RollerCfg[]]>(),
    onGetSlotTaskDataEvent: new TEvent<[rows: RollerMissionCfg[]]>(),
    /** These two tell nothing of a failure. */
    onSlotInfoEvent: new TEvent<[missions?: LuckyWheelMissionInfo[]]>(),
    onSlotResultEvent: new TEvent<[ack?: SpinAck]>(),
    onSlotExitEvent,
  };

  private cells: RollerCfg[] | undefined;
  private missionRows: RollerMissionCfg[] | undefined;
  private missions: LuckyWheelMissionInfo[] | undefined;
  private price = 10;
  private readonly spins = new Latest();

  private constructor() {
    this.loadCfg();
  }

  get oneBetPrice(): number {
    return this.price;
  }

  loadCfg(): void {
    void this.loadSlotData();
    void this.loadTaskData();
  }

  async loadSlotData(): Promise<void> {
    this.cells = await loadJsonData<RollerCfg>('data/gd_roller_data');
    this.eventMgr.onGetSlotDataEvent.emit(this.cells);
  }

  async loadTaskData(): Promise<void> {
    this.missionRows = await loadJsonData<RollerMissionCfg>('data/gd_roller_mission_data');
    this.eventMgr.onGetSlotTaskDataEvent.emit(this.missionRows);
  }

  /** A table that is on its way tells of itself; one that failed is asked for again. */
  getSlotData(): void {
    if (this.cells?.length) this.eventMgr.onGetSlotDataEvent.emit(this.cells);
    else if (this.cells) void this.loadSlotData();
  }

  getTaskData(missionId: number): RollerMissionCfg | undefined {
    return this.missionRows?.find(({ id }) => id === missionId);
  }

  getSlotTaskList(): LuckyWheelMissionInfo[] | undefined {
    return this.missions;
  }

  /** It ends in `onSlotInfoEvent`. */
  async reqSlotTask(force = false): Promise<void> {
    const isKnown = (!force && this.missions) || (await this.fetchMissions());
    this.eventMgr.onSlotInfoEvent.emit(isKnown ? this.missions : undefined);
  }

  /**
   * Turns the wheel; the caller has taken the price off the coins, and adds those that are won. It ends in
   * `onSlotResultEvent`, unless no answer comes or nobody waits for it any more.
   */
  async reqSlot(ratio: number): Promise<void> {
    const isAwaited = this.spins.ask();
    const terms = { pays: true, toasts: { CoinNotEnough: '星球币不足', unanswered: '' } };
    const { ack, failure } = await ask('planet', new C2PS_PlanetShipLuckyWheel({ ratio }), SpinAck, terms);
    const won = ack ? [...ack.item, ...ack.missionItem] : [];
    items.book(won.filter(({ ItemId: id, ItemType: type }) => id !== PlanetCoin && type !== LuckyWheelItem));
    if (failure?.kind === 'refused') void use(Planet)?.reqGetPlanetCoinNum();
    // Without an answer the wheel may have turned all the same.
    if (failure && failure.kind !== 'refused') catchUp();
    else if (isAwaited()) this.eventMgr.onSlotResultEvent.emit(ack);
    else if (ack) await this.reqSlotTask(true);
  }

  /** Nobody waits for the last turn's answer any more: if it comes, it is booked without a show. */
  giveUpSlot(): void {
    this.spins.ask();
    void use(Planet)?.reqGetPlanetCoinNum();
  }

  private async fetchMissions(): Promise<boolean> {
    const { ack } = await ask('planet', new C2PS_PlanetShipLuckyWheelMissionData(), MissionsAck);
    if (!ack) return false;
    this.price = ack.singlePrice || this.price;
    items.updateItem(PlanetCoin, ack.coinNum);
    this.missions = ack.missionInfo;
    if (!this.missionRows?.length) await this.loadTaskData();
    return true;
  }
}
