import { reportFatalError } from '#core/analytics/analytics';
import { loadJsonData } from '#core/assets/load-utils';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { get } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import { ItemId, ItemType } from '#schema/items';
import { BlockKeeper, GachaKeeper, GuildKeeper } from '#ui/reward/keepers';

/** The player's count of an item has changed by this difference. */
export const ItemDataUpdate = new TEvent<[itemId: number, difference: number]>();
/** Any count may have changed. */
export const ItemDataReset = new TEvent();

/** A row of the table of items. */
export interface ItemCfg {
  itemId: number;
  itemType: ItemType;
  itemName: string;
  /** The number of its picture. */
  icon: number;
  /** What it is good for, as rich text. */
  desc: string;
}

/** What is inside a drop: three lists of the same length. */
export interface DropCfg {
  dropId: number;
  itemId: readonly number[];
  itemType: readonly ItemType[];
  itemValue: readonly number[];
}

/** What a stage of a season's race brings. */
interface SeasonAwardCfg {
  season: number;
  stage: number;
  radishNum: number;
  /** A drop. */
  awardId: number;
  /** The item that stands for it. */
  showItem: number;
}

/** How many of an item the player has. */
export interface ItemInfo {
  item_id: number;
  item_count: number;
}

/** What the player has of everything that is counted, and the tables of items and drops. */
export class Inventory {
  private items = new Map<number, ItemCfg>();
  private drops = new Map<number, DropCfg>();
  private seasonAwards = new Map<number, SeasonAwardCfg>();
  private held = new Map<number, ItemInfo>();
  /** Callers who ask the server for a single count do so by `counts.askPart`. */
  readonly counts = new UpToDate();

  async loadCfg(): Promise<void> {
    const rows = await loadJsonData<ItemCfg>('data/gd_item_data');
    this.items = new Map(rows.map((row) => [row.itemId, row]));
  }

  /** Loads the table of drops, once. Returns false when it didn't load. */
  async loadDropCfg(): Promise<boolean> {
    if (this.drops.size > 0) return true;
    const rows = await loadJsonData<DropCfg>('data/gd_drop_data');
    this.drops = new Map(rows.map((row) => [row.dropId, row]));
    return rows.length > 0;
  }

  async loadAwardCfg(): Promise<void> {
    const rows = await loadJsonData<SeasonAwardCfg>('data/gd_season_award_data');
    this.seasonAwards = new Map(rows.map((row) => [row.showItem, row]));
  }

  getSeasonAwardCfg(showItem: number): SeasonAwardCfg | undefined {
    return this.seasonAwards.get(showItem);
  }

  getItemOnceCf(id: number): ItemCfg | undefined {
    return this.items.get(id);
  }

  getDropCfg(id: number): DropCfg | undefined {
    return this.drops.get(id);
  }

  getItemInfo(id: number): ItemInfo | undefined {
    return this.held.get(id);
  }

  getItemCount(id: number): number {
    return this.held.get(id)?.item_count ?? 0;
  }

  /** Asks the server for all counts. Returns false when it doesn't tell them. Rejects when it can't be reached. */
  async reqItems(): Promise<boolean> {
    const question = async () => {
      const reply = await get<{ list?: ItemInfo[] }>({ url: '/mibo/v1/game/item_list' });
      return reply?.err_code === 0 ? (reply.data?.list ?? []) : undefined;
    };
    const list = await this.counts.ask(question, (list) => this.take(list));
    ItemDataReset.emit();
    return list !== undefined;
  }

  /** Lets all views show their counts again. */
  itemDataReset(): void {
    ItemDataReset.emit();
  }

  /** Sets a count, for answers that tell how many the player has now. */
  updateItem(id: number, count: number, silent = false): void {
    const difference = count - this.getItemCount(id);
    if (difference !== 0) this.counts.changed();
    this.held.set(id, { item_id: id, item_count: count });
    if (!silent) ItemDataUpdate.emit(id, difference);
  }

  /** The player got something. */
  addItem(item: { itemId: number; itemCount: number; itemType?: ItemType; noUpdateEvent?: boolean }): void {
    const { itemId, itemCount, noUpdateEvent } = item;
    this.updateItem(itemId, this.getItemCount(itemId) + itemCount, noUpdateEvent);
    const row = this.getItemOnceCf(itemId);
    if (!row) {
      reportFatalError({ payload: `获得物品配置失败:${JSON.stringify(item)}` });
      return;
    }
    const type = item.itemType ?? row.itemType;
    if (type === ItemType.block) use(BlockKeeper)?.addBlock([itemId]);
    if (type === ItemType.GachaCoin) use(GachaKeeper)?.signNewGachaCoin();
  }

  private take(list: readonly ItemInfo[]): void {
    const guild = use(GuildKeeper);
    const coins = guild && this.held.get(ItemId.PlanetCoin);
    this.held = new Map(list.filter((item) => item.item_count > 0).map((item) => [item.item_id, item]));
    // Only the guild decides the count of coins. It is asked when the list has another one, as after a lost answer.
    if (coins?.item_count !== this.getItemCount(ItemId.PlanetCoin)) guild?.reqGetPlanetCoinNum();
    if (coins) this.held.set(ItemId.PlanetCoin, coins);
  }
}
