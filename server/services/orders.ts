import type { Item } from '#messages/common';
import type { EAccountPlatform } from '#messages/pay';
import type { Frame } from '../frame/frame';
import type { Table } from '../frame/store';
import { type Gift, merged } from './gifts';
import type { Wallet } from './wallet';

/** Something that costs real money. */
export interface Sku {
  id: number;
  /** What the host's cash desk calls it. */
  name: string;
  /** In fen. */
  price: number;
  oldPrice?: number;
  goods?: readonly Gift[];
  /** What comes on top of the goods. Clients show it apart. */
  bonus?: readonly Gift[];
  /** How often one player may buy it. */
  limit?: number;
  /** Whether the player may order it now. An order that was made in time may be paid later. */
  isOffered?(uid: string): boolean;
  /** What else the payment does, after the goods are granted. */
  onPaid?(uid: string): void;
}

export interface Order {
  id: string;
  skuId: number;
  /** In fen. */
  price: number;
  platform: EAccountPlatform;
  /** In ms. */
  created: number;
  /** `listed` once the client has been told of its goods. A cancelled one may still be paid. */
  state: 'open' | 'cancelled' | 'paid' | 'listed';
  /** What was granted for it. */
  items: Item[];
}

/** At these hosts players can't pay. */
const hostsWithoutPay = ['alipay', 'xhs'];

export const yuan = (amount: number): number => amount * 100;

const isPaid = ({ state }: Order): boolean => state === 'paid' || state === 'listed';

/** What is for sale for real money, and what players have ordered. */
export class Orders {
  private readonly catalogue = new Map<number, Sku>();
  /** By player, oldest first. */
  private readonly orders: Table<Order[]>;

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock' | 'players'>,
    private readonly wallet: Wallet,
  ) {
    this.orders = frame.store.table('orders');
  }

  get skus(): Sku[] {
    return [...this.catalogue.values()].sort((one, other) => one.id - other.id);
  }

  sell(...skus: Sku[]): void {
    for (const sku of skus) {
      if (this.catalogue.has(sku.id)) throw new Error(`Two features sell the sku ${sku.id}.`);
      this.catalogue.set(sku.id, sku);
    }
  }

  sku(id: number): Sku | undefined {
    return this.catalogue.get(id);
  }

  /** Players who can't pay are offered nothing, because the button would do nothing. */
  canPay(uid: string): boolean {
    return !hostsWithoutPay.some((host) => this.frame.players.isAt(uid, host));
  }

  of(uid: string): Order[] {
    return this.orders.get(uid) ?? [];
  }

  /** The player's paid orders: all, or those of one sku. */
  paid(uid: string, skuId?: number): Order[] {
    return this.of(uid).filter((order) => isPaid(order) && order.skuId === (skuId ?? order.skuId));
  }

  /** All that the player has paid, in fen. */
  amount(uid: string): number {
    return this.paid(uid).reduce((sum, { price }) => sum + price, 0);
  }

  /** A new order; nothing when the sku isn't on offer, or the player has reached its limit. */
  create(uid: string, sku: Sku, platform: EAccountPlatform): Order | undefined {
    if (sku.isOffered?.(uid) === false || (sku.limit && this.paid(uid, sku.id).length >= sku.limit)) return undefined;
    const earlier = this.of(uid);
    const id = `${uid}-${earlier.length + 1}`;
    const created = this.frame.clock.now;
    const order: Order = { id, skuId: sku.id, price: sku.price, platform, created, state: 'open', items: [] };
    this.orders.set(uid, [...earlier, order]);
    return order;
  }

  /** The host has the money: the goods are granted, once. False for an order that was never made. */
  settle(id: string): boolean {
    const uid = ownerOf(id);
    const order = this.of(uid).find((each) => each.id === id);
    if (!order || isPaid(order)) return Boolean(order);
    const { goods = [], bonus = [], onPaid } = this.sku(order.skuId)!;
    this.frame.store.transaction(() => {
      const items = this.wallet.grant(uid, merged([...goods, ...bonus]), 'purchase');
      this.change(id, { state: 'paid', items });
      onPaid?.(uid);
    });
    return true;
  }

  change(id: string, change: Partial<Pick<Order, 'state' | 'items'>>): void {
    this.orders.update(ownerOf(id), (all = []) => all.map((each) => (each.id === id ? { ...each, ...change } : each)));
  }
}

const ownerOf = (orderId: string): string => orderId.split('-')[0]!;
