import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { ResConfig } from '#core/res-config';
import {
  type ActEventConfig,
  EActEntranceContainerType,
  EActEventState,
  EActPriority,
  EActState,
  EActType,
} from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { Pay, SupplementOrderEvent } from '../pay/pay.api';
import { supplementOrder } from './late-goods';
import { StorePage } from './shop.api';
import { ShopDataManager } from './shop-data-manager';

export const ENTRANCE = 'shop/prefab/monthly-card-btn';

const firstPage = (): StorePage => (PayState.instance.adFree ? StorePage.Cards : StorePage.Diamonds);

/**
 * Shows the store's entrance in the hall while players may pay, and fetches late goods. The store pops up once, when
 * the server asks for that.
 */
export class MonthlyCardAct extends BaseAct {
  readonly actType = EActType.MonthlyCard;
  override readonly eventConfigs = [this.event(EActPriority.MonthlyCardPop, '充值商店主动弹出')];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 10)];
  override actEntranceVisible = true;

  async initAct(): Promise<boolean> {
    // The server lists each order only once, so its goods are shown wherever the player is.
    SupplementOrderEvent.on((items) => void supplementOrder(items));
    void use(Pay)?.reqCardList();
    void ShopDataManager.instance.reqGetClaimCoinInfo();
    void use(Pay)?.reqUserCardInfo();
    return true;
  }

  override enterScene(): void {
    void use(Pay)?.supplementOrder();
  }

  override updateActState(): EActState {
    this.updatePayState();
    return this.actState;
  }

  override onClickEntrance(): void {
    reportTACommon('icon_click', { icon_id: 9 });
    this.showCoinPop();
  }

  override onUnFocus(event: ActEventConfig): void {
    event.state = EActEventState.Focused;
    super.onUnFocus(event);
  }

  showCoinPop(): boolean {
    const { payOpen } = PayState.instance;
    if (payOpen) ShopDataManager.instance.openStore(firstPage());
    return payOpen;
  }

  private updatePayState(): void {
    this.actState = PayState.instance.payOpen ? EActState.Active : EActState.Inactive;
    // Players who open the store themselves don't need it to pop up any more.
    const isDue = () => PayState.instance.payOpen && use(Pay)?.needAlertShop;
    if (!isDue() || this.eventConfigs[0]!.state !== EActEventState.None) return;
    this.popUp(EActPriority.MonthlyCardPop, ResConfig.dialogPlanetCoinShop, () =>
      isDue() ? { index: firstPage() } : null,
    );
  }
}
