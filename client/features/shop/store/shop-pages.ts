import { AssetHandler } from '#core/assets/asset-handler';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { Prefab } from '#engine';
import type { Sku } from '#messages/pay';
import type { ExchangeEntry } from '#messages/shop';
import { mustKnow } from '#net/must-know';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { CommodityListUpdateEvent, Pay } from '../../pay/pay.api';
import { ClaimCoinInfoEvent } from '../shop.api';
import { ShopDataManager } from '../shop-data-manager';
import { jarView, type Ware } from './jar-view';
import type { PlanetCoinShopFreeAdItem } from './planet-coin-shop-free-ad-item';
import type { Shelves } from './shelves';
import { DiamondShopItem, MushroomShopItem, PlanetCoinShopItem, type ShopItem } from './shop-items';

const isDiamondSku = ({ skuId }: Sku): boolean => skuId >= 3001 && skuId <= 3999;

/** A page with a jar for everything that is for sale. */
abstract class JarPage<Entry> extends MultiTabContent {
  shelves!: Shelves;
  protected abstract readonly ware: Ware;
  protected abstract readonly Item: new () => ShopItem<Entry>;
  protected readonly items = new Map<number, ShopItem<Entry>>();

  /** Shows a jar for each entry, in the order of their ids. */
  protected fill(entries: ReadonlyMap<number, Entry>): void {
    for (const [id, { node }] of this.items) if (!entries.has(id) && this.items.delete(id)) node.destroy();
    for (const [place, [id, entry]] of [...entries].entries()) (this.items.get(id) ?? this.add(id)).init(entry, place);
    this.shelves.arrange();
  }

  private add(id: number): ShopItem<Entry> {
    const view = jarView(this.shelves.jars, `entry-${id}`, this.ware);
    view.node.zIndex = id;
    const item = view.node.add(this.Item, { view });
    this.items.set(id, item);
    return item;
  }
}

/** The page of diamonds. It changes with the list of skus. */
export class DiamondShop extends JarPage<Sku> {
  protected readonly ware = 'diamond';
  protected readonly Item = DiamondShopItem;

  override init(): void {
    this.build();
    void ShopDataManager.instance.reqGetClaimCoinInfo();
    void use(Pay)?.supplementOrder();
  }

  protected override onLoad(): void {
    CommodityListUpdateEvent.on(this.build, this);
  }

  private build(): void {
    const skus = use(Pay)?.getCommodityList().filter(isDiamondSku) ?? [];
    this.fill(new Map(skus.map((sku) => [sku.skuId, sku])));
  }
}

/** A page of exchanges. It fetches them when it is first shown, and at midnight, when the day's limits begin anew. */
abstract class ExchangePage extends JarPage<ExchangeEntry> {
  protected abstract readonly pageType: number;

  override init(): void {
    if (this.items.size === 0) void this.fetch();
  }

  protected override onLoad(): void {
    OnDayPassedEvent.on(this.fetch, this);
  }

  private readonly fetch = mustKnow(async () => {
    const { instance: shop } = ShopDataManager;
    if (!(await this.wait(shop.reqGetExchangeShopInfo()))) return false;
    const entries = shop.exchangeShopInfo!.items.filter(({ id, pageType }) => id && pageType === this.pageType);
    this.fill(new Map(entries.sort((one, other) => one.id - other.id).map((entry) => [entry.id, entry])));
    return true;
  }, this);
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

  protected override onLoad(): void {
    super.onLoad();
    OnDayPassedEvent.on(ShopDataManager.instance.reqGetClaimCoinInfo, this);
    ClaimCoinInfoEvent.on(this.freeItem.init, this.freeItem);
  }
}

export class MushroomShop extends ExchangePage {
  protected readonly pageType = 2;
  protected readonly ware = 'mushroom';
  protected readonly Item = MushroomShopItem;
}

/** A placeholder for the page of cards. No tab leads there, so the page is loaded only when it is shown. */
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
