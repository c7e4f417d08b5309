import { use } from '#core/feature';
import { type Dialogs, ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { Label, Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { ItemId } from '#schema/items';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { MultiTabBase } from '#ui/tabs/multi-tab-base';
import { Pay } from '../../pay/pay.api';
import { ClaimDefaultPlanetCoinEvent } from '../../planet/planet.api';
import { type CollectCoinData, StorePage } from '../shop.api';
import { ShopDataManager } from '../shop-data-manager';
import { ShopAddPlanetCoinEvent, ShopLoadEvent } from './store-events';

/** The counter of one currency, with the things that fly into it. */
export interface Purse extends Pick<CollectCoinData, 'coinPath' | 'itemPrefab'> {
  root: Node;
  label: Label;
}

type Data = Dialogs['dialogPlanetCoinShop'];

/** The scale of the tabs when there are three. */
const CROWDED = 0.66;

/** The store: three counters, and a page for each currency. What is bought flies into its counter. */
export class DialogPlanetCoinShop extends UiDialogCloseable<Data> {
  loadNode!: Node;
  multiTab!: MultiTabBase;
  /** The counters by the ids of their currencies. */
  purses!: Record<number, Purse>;

  protected override onLoad(): void {
    ShopLoadEvent.on(this.showLoad, this);
    ShopAddPlanetCoinEvent.on(this.showReward, this);
    use(Pay)?.hasAlertShop();
  }

  override init(): void {
    const hasMushrooms =
      GameModelDataManager.instance.isOpen('isOpenFarmShop') &&
      ActivityDataMgr.instance.checkActivityOpen(EActivityType.RallyActivity);
    const { tabList } = this.multiTab;
    tabList[StorePage.Cards]!.node.active = false;
    tabList[StorePage.Mushrooms]!.node.active = hasMushrooms;
    const shown = tabList.filter(({ node }) => node.active);
    const scale = shown.length > 2 ? CROWDED : 1;
    for (const [place, tab] of shown.entries()) {
      tab.tagetScale = scale;
      tab.node.set({ scale, x: (place - (shown.length - 1) / 2) * (tab.node.width * scale + 8) });
    }
  }

  override animAfter({ index = StorePage.Diamonds }: Data): void {
    void use(Pay)?.reqCardList();
    void use(Pay)?.reqUserCardInfo();
    this.multiTab.init(index === StorePage.Cards ? StorePage.Diamonds : index);
    ShopDataManager.instance.renewBalances();
  }

  private showLoad(isLoading = false): void {
    this.loadNode.active = isLoading;
  }

  private showReward(itemId: number, count: number): void {
    const callBack = () => this.collect(itemId, count);
    // The main queue may be waiting for the store itself to close, so rewards have a queue of their own.
    const goods = { item_id: itemId, item_count: count, title: '奖励发放', callBack };
    openDialog(ResConfig.itemNewPop, goods, { inTurn: true, queue: 'store' });
  }

  private collect(itemId: number, amount: number): void {
    if (itemId === ItemId.PlanetCoin) ClaimDefaultPlanetCoinEvent.emit(amount);
    if (!this.isValid) return;
    const { root, label, ...flight } = this.purses[itemId]!;
    const finishCb = (): void => {
      if (this.isValid) label.text = `${ItemDataManager.instance.getItemCount(itemId)}`;
    };
    openDialog(ResConfig.collectCoinPop, {
      ...flight,
      targetNode: root,
      labelCompPath: label.node.name,
      amount,
      itemId,
      finishCb,
    });
  }
}
