import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Label, Sprite } from '#engine';
import { PS2C_BuyFurnitureInShopAck } from '#messages/planet-furniture';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ExitPlanetUIEvent, PlanetShopBuyEvent } from '../../planet/planet.api';
import { guild, NO_ANSWER, PATIENCE } from '../guild';
import { loadPicture, presentFurniture } from '../pieces';
import { furnitureIcon, LobbyDressup } from '../planet-furniture.api';

type Data = Dialogs['planetShopBuySurePop'];

const { Success, LessFurnitureVoucher, OutOfTime, AlreadyHave, JobDenied } = PS2C_BuyFurnitureInShopAck.AckCode;
const TOO_FEW = '星球装扮兑换券不足';

/** By an answer's code: its toast, whether the shop is asked for anew, and whether the question is over. */
const outcomes: Record<number, { toast: string; reloads?: true; closes?: true }> = {
  [Success]: { toast: '兑换成功', closes: true },
  [LessFurnitureVoucher]: { toast: TOO_FEW, reloads: true },
  [OutOfTime]: { toast: '商品已刷新', reloads: true, closes: true },
  [AlreadyHave]: { toast: '已拥有该商品', reloads: true, closes: true },
  [JobDenied]: { toast: '权限不足' },
};

/** Asks before vouchers are spent, buys, and tells how it went. */
export class DialogPlanetShopBuySure extends UiDialogCloseable<Data> {
  icon!: Sprite;
  priceLabel!: Label;
  confirmBtn!: UiButton;

  private furnitureId = 0;
  private price = 0;
  private isWaiting = false;

  override init({ furnitureId = 0, voucher = 0 }: Data): void {
    this.furnitureId = furnitureId;
    this.price = voucher;
    this.priceLabel.text = `${voucher}`;
    if (furnitureId) void this.showIcon();
    else this.close();
  }

  protected override onLoad(): void {
    super.onLoad();
    this.confirmBtn.onClick(() => this.buy(), 1000);
    PlanetShopBuyEvent.on(this.onAnswer, this);
    ExitPlanetUIEvent.on(this.close, this);
  }

  private async showIcon(): Promise<void> {
    const row = guild().getFurnitureCfg(this.furnitureId);
    if (!row) return;
    this.icon.picture = await this.wait(loadPicture(this, furnitureIcon(row.res)));
    if (!this.icon.picture) reportFatalError({ payload: `星球商店确认页加载家具失败${row.name}` });
  }

  private buy(): void {
    if (this.isWaiting) return;
    if ((guild().getShopInfo()?.furnitureVoucher ?? 0) < this.price) {
      tell(TOO_FEW);
      return;
    }
    this.isWaiting = true;
    this.scheduleOnce(this.onSilence, PATIENCE);
    guild().reqBuyFurniture(this.furnitureId);
  }

  /** To try again is safe: no guild buys a piece twice. It may have it by now, which only the server knows. */
  private onSilence(): void {
    this.isWaiting = false;
    tell(NO_ANSWER);
    use(LobbyDressup)?.askAgain();
    guild().reqPlanetShopInfo();
  }

  private onAnswer(id: number, { code }: PS2C_BuyFurnitureInShopAck): void {
    if (id !== 0 && id !== this.furnitureId) return;
    this.isWaiting = false;
    this.unschedule(this.onSilence);
    const { toast, reloads, closes } = outcomes[code] ?? { toast: '兑换失败', reloads: true };
    tell(toast);
    if (code === Success) this.celebrate();
    if (reloads) guild().reqPlanetShopInfo();
    if (closes) this.close();
  }

  private celebrate(): void {
    reportTACommon('planet_shop', { action: 2, count: this.furnitureId });
    const row = guild().getFurnitureCfg(this.furnitureId);
    if (!row) return;
    guild().reqFinishDressUpEvent();
    if (this.icon.picture) void presentFurniture(row.name, '用于更换星球装扮', this.icon.picture);
  }
}
