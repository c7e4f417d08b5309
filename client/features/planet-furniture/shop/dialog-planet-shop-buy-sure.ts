/*
 * Confirms one exchange and carries it out. The opener passes the piece and its price to init, buy
 * checks the balance and sends the request, and celebrate reports a success and presents the
 * piece. The dialog closes when another try would be pointless, and otherwise stays open for one.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Label, Node } from '#engine';
import { PS2C_BuyFurnitureInShopAck } from '#messages/planet-furniture';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ExitPlanetUIEvent } from '../../planet/planet.api';
import { guild } from '../guild';
import { presentFurniture, showIcon } from '../pieces';
import { LobbyDressup } from '../planet-furniture.api';

type Data = Dialogs['planetShopBuySurePop'];

const { OutOfTime, AlreadyHave } = PS2C_BuyFurnitureInShopAck.AckCode;

/** Asks before vouchers are spent, buys, and tells how it went. */
export class DialogPlanetShopBuySure extends UiDialogCloseable<Data> {
  icon!: Node;
  priceLabel!: Label;
  confirmBtn!: UiButton;

  private furnitureId = 0;
  private price = 0;

  override init({ furnitureId = 0, voucher = 0 }: Data): void {
    this.furnitureId = furnitureId;
    this.price = voucher;
    this.priceLabel.text = `${voucher}`;
    // A missing id arrives as 0. There is nothing to buy then, so the dialog closes at once.
    if (furnitureId) showIcon(this.icon, guild().getFurnitureCfg(furnitureId), '星球商店确认页');
    else this.close();
  }

  protected override onLoad(): void {
    this.confirmBtn.onClick(() => this.buy(), SECOND, { single: true });
    ExitPlanetUIEvent.on(this.close, this);
  }

  private async buy(): Promise<void> {
    // While the shop's info is unknown the balance counts as 0, so a price above 0 is turned down
    // without a request. A balance equal to the price is enough.
    if ((guild().getShopInfo()?.furnitureVoucher ?? 0) < this.price) {
      tell('星球装扮兑换券不足');
      return;
    }
    const { failure } = await this.wait(guild().reqBuyFurniture(this.furnitureId));
    if (failure) guild().reqPlanetShopInfo();
    else this.celebrate();
    // Without an answer the guild may own the piece or not. Trying again is safe: no guild pays for a piece twice.
    if (failure && failure.kind !== 'refused') use(LobbyDressup)?.askAgain();
    if (!failure || failure.code === OutOfTime || failure.code === AlreadyHave) this.close();
  }

  private celebrate(): void {
    reportTACommon('planet_shop', { action: 2, count: this.furnitureId });
    const row = guild().getFurnitureCfg(this.furnitureId);
    if (!row) return;
    guild().reqFinishDressUpEvent();
    // Not awaited, so buy goes on to close this dialog without waiting for the presentation to
    // end.
    void presentFurniture(row, '用于更换星球装扮');
  }
}
