import { Item } from '#messages/common';
import { ItemId, ItemType } from '#schema/items';
import { lazy } from '../frame/lazy';
import { Refusal, refusals, wrong } from '../frame/refusal';
import type { Store, Table } from '../frame/store';
import { readTable } from '../frame/tables';
import type { Blocks } from './blocks';
import type { Costumes } from './costumes';
import { coins, type Gift } from './gifts';

/** Grants a reward of one type, and gives what the reply lists for it. If it gives nothing, the wallet grants it. */
type Kind = (uid: string, item: Item, reason: string) => Item[] | undefined;

/** Grants what one exchange card becomes, and gives what the reply lists for it. */
export type Exchange = (uid: string, reason: string) => Item[];

interface Drop {
  dropId: number;
  itemId: number[];
  itemType: ItemType[];
  itemValue: number[];
}

/** The coins for a reward that a player has already, or can't have now. */
export const COMFORT = 200;

/** All that players are given and pay goes through here. */
export class Wallet {
  private readonly counts: Table<Record<number, number>>;
  private readonly grants: Table<{ round?: string | number; items: Item[] }>;
  private readonly kinds = new Map<ItemType, Kind>();
  private readonly exchanges = new Map<number, Exchange>();
  /** Costumes come first in the table. If an item has the same id, the id means the item. */
  private readonly types = lazy(() => {
    const rows = readTable<{ itemId: number; itemType: ItemType }>('data/gd_item_data');
    return new Map(rows.map(({ itemId, itemType }) => [itemId, itemType]));
  });
  private readonly drops = lazy(() => readTable<Drop>('data/gd_drop_data'));

  /** What becomes of a reward when no feature says otherwise. All other types are counted. */
  private readonly usual: Partial<Record<ItemType, Kind>> = {
    [ItemType.skin]: (uid, item, reason) => this.collect(uid, item, this.costumes.add(uid, item.ItemId, reason)),
    [ItemType.block]: (uid, item) => this.collect(uid, item, this.blocks.add(uid, item.ItemId)),
    [ItemType.CardBox]: (uid, { ItemCount }) => this.grant(uid, [coins(COMFORT * ItemCount)]),
    [ItemType.Card]: (uid, { ItemCount }) => this.grant(uid, [coins(COMFORT * ItemCount)]),
    [ItemType.ClientShow]: (_, item) => [item],
  };

  constructor(
    private readonly store: Store,
    private readonly costumes: Costumes,
    private readonly blocks: Blocks,
  ) {
    this.counts = store.table('items');
    this.grants = store.table('grants');
  }

  addKind(type: ItemType, kind: Kind): void {
    if (this.kinds.has(type)) throw new Error(`Two features grant rewards of the type ${ItemType[type]}.`);
    this.kinds.set(type, kind);
  }

  /** Nobody keeps a card of this id: each one becomes something that the player lacks, as soon as it is granted. */
  addExchange(cardId: number, exchange: Exchange): void {
    if (this.exchanges.has(cardId)) throw new Error(`Two features exchange the card ${cardId}.`);
    this.exchanges.set(cardId, exchange);
  }

  /** How many the player has of each thing that is counted, by id. */
  of(uid: string): Record<number, number> {
    return this.counts.get(uid) ?? {};
  }

  count(uid: string, id: number): number {
    return this.of(uid)[id] ?? 0;
  }

  /** What a drop of the game's table holds. */
  drop(id: number): Gift[] {
    const drop = this.drops().find(({ dropId }) => dropId === id);
    if (!drop) throw new Error(`There is no drop ${id}.`);
    return drop.itemId.map((each, at) => ({ id: each, type: drop.itemType[at], count: drop.itemValue[at] }));
  }

  /** Gifts as a reply lists them, for showing what can be won. */
  show(gifts: readonly Gift[]): Item[] {
    return gifts.map(({ id, count = 1, type = this.types().get(id) }) => {
      if (type === undefined) throw new Error(`There is no item ${id}.`);
      // The count may come from a client.
      if (!Number.isSafeInteger(count) || count < 0) throw wrong(`${count} is no count.`);
      return new Item({ ItemId: id, ItemType: type, ItemCount: count });
    });
  }

  /** Gives the list for the reply: what the player really got. A costume remembers the reason. */
  grant(uid: string, gifts: readonly Gift[], reason = 'reward'): Item[] {
    const book = (item: Item) =>
      this.exchange(uid, item, reason) ??
      this.kinds.get(item.ItemType)?.(uid, item, reason) ??
      this.usual[item.ItemType as ItemType]?.(uid, item, reason) ??
      this.add(uid, item);
    const wanted = this.show(gifts).filter(({ ItemCount }) => ItemCount > 0);
    const items = this.store.transaction(() => wanted.flatMap(book));
    // Clients open the boxes first, and take the cards that follow for the boxes' own.
    const isBox = ({ ItemType: type }: Item) => Number(type === ItemType.CardBox);
    return items.sort((one, other) => isBox(other) - isBox(one));
  }

  /**
   * Grants the gifts, unless this key has paid the player before; then it gives nothing. With a `round`, such as a day
   * or a run's id, the key pays again in the next one. Only the latest round is remembered.
   */
  grantOnce(uid: string, key: string, gifts: readonly Gift[], round?: string | number): Item[] | undefined {
    if (this.granted(uid, key, round)) return undefined;
    return this.store.transaction(() => {
      const items = this.grant(uid, gifts, key);
      this.grants.set(`${uid} ${key}`, { round, items });
      return items;
    });
  }

  /** What a key has paid, for the answer to a repeat. */
  granted(uid: string, key: string, round?: string | number): Item[] | undefined {
    const kept = this.grants.get(`${uid} ${key}`);
    return kept && kept.round === round ? kept.items.map((item) => new Item(item)) : undefined;
  }

  /** Takes the whole price or refuses the request. */
  pay(uid: string, ...price: Gift[]): void {
    if (!this.tryPay(uid, ...price)) throw new Refusal(refusals.tooPoor, 'The player cannot pay this.');
  }

  /** The same for answers that have a code of their own: false when the player has too little. */
  tryPay(uid: string, ...price: Gift[]): boolean {
    const left = this.of(uid);
    for (const { ItemId, ItemCount } of this.show(price)) left[ItemId] = (left[ItemId] ?? 0) - ItemCount;
    if (Object.values(left).some((count) => count < 0)) return false;
    this.counts.set(uid, left);
    return true;
  }

  private exchange(uid: string, card: Item, reason: string): Item[] | undefined {
    const exchange = this.exchanges.get(card.ItemId);
    if (!exchange) return undefined;
    const items = Array.from({ length: card.ItemCount }, () => exchange(uid, reason)).flat();
    // Clients show only the first coins among what cards became: all are listed as one sum.
    const paid = items.filter((item) => item.ItemId === ItemId.PlanetCoin);
    const sum = paid.reduce((count, item) => count + item.ItemCount, 0);
    return [...items.filter((item) => !paid.includes(item)), ...(sum > 0 ? this.show([coins(sum)]) : [])];
  }

  private add(uid: string, item: Item): Item[] {
    this.counts.set(uid, { ...this.of(uid), [item.ItemId]: this.count(uid, item.ItemId) + item.ItemCount });
    return [item];
  }

  private collect(uid: string, item: Item, isNew: boolean): Item[] {
    return isNew ? [item] : this.grant(uid, [coins(COMFORT)]);
  }
}
