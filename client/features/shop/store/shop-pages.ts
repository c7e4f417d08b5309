import { AssetHandler } from '#core/assets/asset-handler';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { Prefab } from '#engine';
import { mustKnow } from '#net/must-know';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { CommodityListUpdateEvent, Pay } from '../../pay/pay.api';
import { ClaimCoinInfoEvent } from '../shop.api';
import { ShopDataManager } from '../shop-data-manager';
import { jarView, type Ware } from './jar-view';
import type { PlanetCoinShopFreeAdItem } from './planet-coin-shop-free-ad-item';
import type { Shelves } from './shelves';
import { DiamondShopItem, MushroomShopItem, PlanetCoinShopItem } from './shop-items';

const isDiamondSku = ({ skuId }: { skuId: number }): boolean => skuId >= 3001 && skuId <= 3999;

/** The page of diamonds, which follows the list of skus. */
export class DiamondShop extends MultiTabContent {
  shelves!: Shelves;
  private readonly items = new Map<number, DiamondShopItem>();

  override init(): void {
    this.build();
    void ShopDataManager.instance.reqGetClaimCoinInfo();
    void use(Pay)?.supplementOrder();
  }

  protected override onEnable(): void {
    CommodityListUpdateEvent.on(this.build, this);
  }

  protected override onDisable(): void {
    CommodityListUpdateEvent.off(this.build, this);
  }

  private build(): void {
    const skus = use(Pay)?.getCommodityList().filter(isDiamondSku) ?? [];
    for (const [skuId, { node }] of this.items) {
      if (!skus.some((sku) => sku.skuId === skuId) && this.items.delete(skuId)) node.destroy();
    }
    for (const [place, sku] of skus.entries()) (this.items.get(sku.skuId) ?? this.add(sku.skuId)).init(sku, place);
    this.shelves.arrange();
  }

  private add(skuId: number): DiamondShopItem {
    const view = jarView(this.shelves.jars, `sku-${skuId}`, 'diamond');
    view.node.zIndex = skuId;
    const item = view.node.add(DiamondShopItem, { view });
    this.items.set(skuId, item);
    return item;
  }
}

/** A page of exchanges. It fetches them when it is first shown, and at midnight. */
abstract class ExchangePage extends MultiTabContent {
  shelves!: Shelves;
  protected abstract readonly pageType: number;
  protected abstract readonly ware: Ware;
  protected abstract readonly Item: new () => PlanetCoinShopItem;
  private readonly items = new Map<number, PlanetCoinShopItem>();

  override init(): void {
    if (this.items.size === 0) void this.fetch();
  }

  protected override onLoad(): void {
    OnDayPassedEvent.on(this.beginDay, this);
  }

  /** Limits are those of a day. */
  protected beginDay(): void {
    void this.fetch();
  }

  private readonly fetch = mustKnow(async () => {
    const { instance: shop } = ShopDataManager;
    if (!this.isValid) return true;
    if (!(await this.wait(shop.reqGetExchangeShopInfo()))) return false;
    const entries = shop.exchangeShopInfo!.items.filter(({ id, pageType }) => id && pageType === this.pageType);
    for (const [place, entry] of entries.sort((one, other) => one.id - other.id).entries())
      (this.items.get(entry.id) ?? this.add(entry.id)).init(entry, place);
    this.shelves.arrange();
    return true;
  });

  private add(id: number): PlanetCoinShopItem {
    const view = jarView(this.shelves.jars, `entry-${id}`, this.ware);
    view.node.zIndex = id;
    const item = view.node.add(this.Item, { view });
    this.items.set(id, item);
    return item;
  }
}

/** The page of planet coins, with the free ones in the first place. */
export class PlanetCoinShop extends ExchangePage {
  freeItem!: PlanetCoinShopFreeAdItem;
  protected readonly pageType = 1;
  protected readonly ware = 'coin';
  protected readonly Item = PlanetCoinShopItem;

  override init(): void {
    const { instance: shop } = ShopDataManager;
    this.freeItem.init(shop.claimCoinInfo !== undefined);
    void shop.reqGetClaimCoinInfo();
    super.init();
  }

  protected override beginDay(): void {
    void ShopDataManager.instance.reqGetClaimCoinInfo();
    super.beginDay();
  }

  protected override onEnable(): void {
    ClaimCoinInfoEvent.on(this.freeItem.init, this.freeItem);
  }

  protected override onDisable(): void {
    ClaimCoinInfoEvent.off(this.freeItem.init, this.freeItem);
  }
}

/** The page of mushrooms. */
export class MushroomShop extends ExchangePage {
  protected readonly pageType = 2;
  protected readonly ware = 'mushroom';
  protected readonly Item = MushroomShopItem;
}

/** Stands for the page of cards, which no tab leads to: that is loaded only when it is shown. */
export class CardsPage extends MultiTabContent {
  override init(): void {
    this.node.children[0]?.get(MultiTabContent)?.init();
  }

  protected override onLoad(): void {
    new AssetHandler('shop/prefab/vip-shop', Prefab, this).loadOnComplete((page) => {
      this.node.addChild(page.instantiate());
      this.init();
    });
  }
}
