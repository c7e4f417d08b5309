/*
 * Loads the wheel's two tables, asks the server for missions and turns, and tells listeners
 * through `eventMgr`. One shared instance keeps the tables, the missions and the price between
 * openings of the dialog, and its constructor starts both loads. The missions are stored last,
 * after the price and a try at their table, so a list from getSlotTaskList() also means that the
 * price has been taken in.
 */
import { loadJsonData } from '#core/assets/load-utils';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import type { Item } from '#messages/common';
import {
  C2PS_PlanetShipLuckyWheel,
  C2PS_PlanetShipLuckyWheelMissionData,
  type LuckyWheelMissionInfo,
  PS2C_PlanetShipLuckyWheelMissionData_Ack as MissionsAck,
  PS2C_PlanetShipLuckyWheel_Ack as SpinAck,
} from '#messages/planet-task';
import { type Answer, ask } from '#net/ask';
import { ItemId, ItemType } from '#schema/items';
import type { RollerCfg, RollerMissionCfg } from '#schema/planet-wheel';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';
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

  /**
   * onSlotExitEvent is the very object that planet-wheel.api exports, so listeners there hear what
   * the dialog emits here.
   */
  readonly eventMgr = {
    onGetSlotDataEvent: new TEvent<[rows: RollerCfg[]]>(),
    onGetSlotTaskDataEvent: new TEvent<[rows: RollerMissionCfg[]]>(),
    /** After a failure these two have no value. */
    onSlotInfoEvent: new TEvent<[missions?: LuckyWheelMissionInfo[]]>(),
    onSlotResultEvent: new TEvent<[ack?: SpinAck]>(),
    onSlotExitEvent,
  };

  /**
   * Empty means not loaded, here and in `missionRows`, and leads to another load when the rows are
   * next needed.
   */
  private cells: RollerCfg[] = [];
  private missionRows: RollerMissionCfg[] = [];
  private missions: LuckyWheelMissionInfo[] | undefined;
  private price = 10;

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

  /** Raises `onGetSlotDataEvent` with the cells, and loads them first if they are missing. */
  getSlotData(): void {
    if (this.cells.length > 0) this.eventMgr.onGetSlotDataEvent.emit(this.cells);
    else void this.loadSlotData();
  }

  getTaskData(missionId: number): RollerMissionCfg | undefined {
    return this.missionRows.find(({ id }) => id === missionId);
  }

  getSlotTaskList(): LuckyWheelMissionInfo[] | undefined {
    return this.missions;
  }

  /** It ends in `onSlotInfoEvent`. */
  async reqSlotTask(force = false): Promise<void> {
    // After a failed fetch the event carries undefined, while getSlotTaskList() goes on returning
    // the missions from before.
    const isKnown = (!force && this.missions) || (await this.fetchMissions());
    this.eventMgr.onSlotInfoEvent.emit(isKnown ? this.missions : undefined);
  }

  /** Turns the wheel. The caller has taken the price off the coins. */
  async reqSlot(ratio: number): Promise<Answer<SpinAck>> {
    const terms = { pays: true, toasts: { CoinNotEnough: '星球币不足', unanswered: '' } };
    const coming = ask('planet', new C2PS_PlanetShipLuckyWheel({ ratio }), SpinAck, terms);
    // Things that the wheel's missions collect count only there, and not in the inventory.
    const isOwned = ({ ItemType: type }: Item) => type !== LuckyWheelItem;
    // The prize and the stage rewards are claimed together here, before the dialog shows either.
    const answer = await claim(coming, ({ item, missionItem }) => [...item, ...missionItem].filter(isOwned));
    // A failed turn may still have been paid for on the server, so the balance is asked for and
    // not worked out here.
    if (answer.failure) void use(Planet)?.reqGetPlanetCoinNum();
    this.eventMgr.onSlotResultEvent.emit(answer.ack);
    return answer;
  }

  private async fetchMissions(): Promise<boolean> {
    const { ack } = await items.counts.askPart(
      () => ask('planet', new C2PS_PlanetShipLuckyWheelMissionData(), MissionsAck),
      ({ ack }) => items.updateItem(PlanetCoin, ack.coinNum),
    );
    if (!ack) return false;
    // Tiles look up their row in this table. While its first load hangs, `missions` stays unset,
    // and the dialog sells no turn.
    if (this.missionRows.length === 0) await this.loadTaskData();
    // A price of 0 or none keeps the one before.
    this.price = ack.singlePrice || this.price;
    this.missions = ack.missionInfo;
    return true;
  }
}
