import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { inYuan } from '#core/text/price';
import { Component } from '#engine';
import type { Sku } from '#messages/pay';
import type { ExchangeEntry } from '#messages/shop';
import { ItemId, ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Pay } from '../../pay/pay.api';
import { MushroomInfoEvent, planetShopItemExchangeType } from '../shop.api';
import { ShopDataManager } from '../shop-data-manager';
import type { JarView } from './jar-view';
import { ORDER_DONE, ShopAddPlanetCoinEvent, ShopLoadEvent } from './store-events';

const isAtLimit = (bought: number, limit: number): boolean => limit > 0 && bought >= limit;

/** A jar that players can buy. The goods are counted even if the player closes the store meanwhile. */
export abstract class ShopItem<Ware> extends Component {
  view!: JarView;
  protected ware!: Ware;

  /** `place` is the jar's number on the page, and says how full it looks. */
  init(ware: Ware, place: number): void {
    this.ware = ware;
    this.view.fill(place);
    this.draw();
  }

  protected override onLoad(): void {
    this.view.buyBtn.onClick(() => PayState.instance.payOpen && void this.buy());
  }

  protected abstract draw(): void;
  protected abstract buy(): Promise<void>;
}

/** Diamonds for money. */
export class DiamondShopItem extends ShopItem<Sku> {
  protected draw(): void {
    const { price, items, exItems } = this.ware;
    this.view.showAmount(items[0]?.ItemCount ?? 0, exItems[0]?.ItemCount);
    if (isPlatform(Platform.tt)) this.view.showPrice(`${price / 10}钻石`, { mark: 'host-diamond', isLong: true });
    else this.view.showPrice(inYuan(price));
  }

  protected async buy(): Promise<void> {
    const { ware: sku } = this;
    if (isAtLimit(sku.boughtTimes, sku.limit)) return tell('限购次数已达上限～');
    // `goods` does nothing: the diamonds are counted below, because orders in the browser don't list any.
    const isBought = await use(Pay)?.buy(sku.skuId, { busy: ShopLoadEvent.emit, goods: () => {}, toast: ORDER_DONE });
    // It may be sold out by a purchase on another device.
    if (!isBought) return use(Pay)?.reqCardList();
    sku.boughtTimes++;
    const itemCount = (sku.items[0]?.ItemCount ?? 0) + (sku.exItems[0]?.ItemCount ?? 0);
    ItemDataManager.instance.book([{ ItemId: ItemId.Diamond, ItemType: ItemType.Diamond, ItemCount: itemCount }]);
    // A count that was fetched after the payment contained the diamonds already.
    void ShopDataManager.instance.reqGetDiamondInfo();
    ShopAddPlanetCoinEvent.emit(ItemId.Diamond, itemCount);
    void use(Pay)?.reqCardList();
  }
}

/** Planet coins for diamonds. */
export class PlanetCoinShopItem extends ShopItem<ExchangeEntry> {
  protected get priceText(): string {
    return `${this.ware.itemNum}`;
  }

  protected draw(): void {
    const { items, exchangeType, itemNum, bought, limit } = this.ware;
    this.view.showAmount(items[0]?.ItemCount ?? 0);
    this.view.showPrice(this.priceText, {
      mark: exchangeType === planetShopItemExchangeType.PlanetCoinTo ? 'coin' : 'diamond',
      isLong: this.priceText !== `${itemNum}`,
      isSoldOut: isAtLimit(bought, limit),
    });
  }

  protected async buy(): Promise<void> {
    const { ware: entry } = this;
    if (isAtLimit(entry.bought, entry.limit)) return tell(`每日限购${entry.limit}次哦～`);
    ShopLoadEvent.emit(true);
    const isBought = await ShopDataManager.instance.exchangeShop(entry);
    ShopLoadEvent.emit(false);
    if (!isBought) return this.learnBought(entry.id);
    tell(ORDER_DONE);
    // A list that has arrived meanwhile may or may not contain the purchase.
    if (this.ware === entry) entry.bought++;
    else void this.learnBought(entry.id);
    this.bought();
    for (const { ItemId: id, ItemCount } of entry.items) ShopAddPlanetCoinEvent.emit(id, ItemCount);
    if (this.isValid) this.draw();
  }

  protected bought(): void {}

  private async learnBought(id: number): Promise<void> {
    const { instance: shop } = ShopDataManager;
    await this.wait(shop.reqGetExchangeShopInfo());
    this.ware = shop.exchangeShopInfo?.items.find((each) => each.id === id) ?? this.ware;
    this.draw();
  }
}

/** Mushrooms for diamonds or planet coins. */
export class MushroomShopItem extends PlanetCoinShopItem {
  protected override get priceText(): string {
    const { itemNum, bought, limit } = this.ware;
    return limit > 0 ? `${itemNum} (${bought}/${limit})` : `${itemNum}`;
  }

  protected override bought(): void {
    MushroomInfoEvent.emit();
    reportTACommon('rally', { mushroom: 3 });
  }
}
