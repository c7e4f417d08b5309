import { reportTACommon } from '#core/analytics/analytics';
import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import type { Label } from '#engine';
import type { FurnitureShopItem, PS2C_PlanetFurnitureShopAck } from '#messages/planet-furniture';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { ExitPlanetUIEvent, PlanetInfoInitEvent, PlanetShopInfoUpdateEvent } from '../../planet/planet.api';
import { guild } from '../guild';

/** Seconds from one look at the clock to the next. */
const TICK = 10;

/** The week's furniture, for the guild's vouchers. */
export class DialogPlanetShop extends UiDialogCloseable {
  voucherLabel!: Label;
  timeLabel!: Label;
  offers!: Rows<FurnitureShopItem>;

  /** In the server's seconds; 0 until it has answered. */
  private deadline = 0;
  /** A purchase changes the answer that is known, and doesn't make it any younger. */
  private answer: PS2C_PlanetFurnitureShopAck | null = null;

  override init(): void {
    this.answer = guild().getShopInfo();
    this.deadline = 0;
    this.offers.show([]);
    this.voucherLabel.text = '';
    this.countDown();
    guild().reqPlanetShopInfo();
    reportTACommon('planet_shop', { action: 1 });
  }

  protected override onLoad(): void {
    super.onLoad();
    this.schedule(this.countDown, TICK);
    PlanetShopInfoUpdateEvent.on(this.refresh, this);
    // The connection is back, and may have lost an answer.
    PlanetInfoInitEvent.on(() => guild().reqPlanetShopInfo(), this);
    ExitPlanetUIEvent.on(this.close, this);
  }

  private refresh(): void {
    const shop = guild().getShopInfo();
    if (!shop) return;
    if (shop !== this.answer) this.deadline = DateManager.instance.serverSeconds + (shop.expireTime || TICK);
    this.answer = shop;
    this.voucherLabel.text = `${shop.furnitureVoucher}`;
    this.offers.show(shop.items);
    this.countDown();
  }

  private countDown(): void {
    const left = this.deadline - DateManager.instance.serverSeconds;
    if (this.deadline === 0) this.timeLabel.text = '商店刷新中...';
    else if (left > 0) this.timeLabel.text = `商店刷新时间：${getRemainTime(left)}`;
    else this.init();
  }
}
