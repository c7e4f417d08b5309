import { reportTACommon } from '#core/analytics/analytics';
import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import type { Label } from '#engine';
import type { FurnitureShopItem, PS2C_PlanetFurnitureShopAck } from '#messages/planet-furniture';
import { countdown, stopCountdown } from '#ui/countdown';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { ExitPlanetUIEvent, PlanetInfoInitEvent, PlanetShopInfoUpdateEvent } from '../../planet/planet.api';
import { guild } from '../guild';

const RENEWING = '商店刷新中...';
/** Seconds until the shop asks again, if the server names no end. */
const SOON = 10;

/** The week's furniture, for the guild's vouchers. */
export class DialogPlanetShop extends UiDialogCloseable {
  voucherLabel!: Label;
  timeLabel!: Label;
  offers!: Rows<FurnitureShopItem>;

  /** The answer for which the countdown runs. A purchase changes it in place, and doesn't restart the countdown. */
  private answer: PS2C_PlanetFurnitureShopAck | null = null;

  override init(): void {
    this.answer = guild().getShopInfo();
    this.offers.show([]);
    this.voucherLabel.text = '';
    stopCountdown(this.timeLabel);
    this.timeLabel.text = RENEWING;
    guild().reqPlanetShopInfo();
    reportTACommon('planet_shop', { action: 1 });
  }

  protected override onLoad(): void {
    PlanetShopInfoUpdateEvent.on(this.refresh, this);
    // The shop may be known before the guild's furniture, which says what is owned.
    guild().dressupEventMgr.dressupInfo.on(this.refresh, this);
    // The connection may have dropped, and lost an answer.
    PlanetInfoInitEvent.on(() => guild().reqPlanetShopInfo(), this);
    ExitPlanetUIEvent.on(this.close, this);
  }

  private refresh(): void {
    const shop = guild().getShopInfo();
    if (!shop) return;
    if (shop !== this.answer) this.countDown(shop.expireTime || SOON);
    this.answer = shop;
    this.voucherLabel.text = `${shop.furnitureVoucher}`;
    this.offers.show(shop.items);
  }

  private countDown(seconds: number): void {
    countdown(this.timeLabel, DateManager.instance.serverSeconds + seconds, {
      format: (left) => `商店刷新时间：${getRemainTime(left)}`,
      endText: RENEWING,
      onEnd: () => this.init(),
    });
  }
}
