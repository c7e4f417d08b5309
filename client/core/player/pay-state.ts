import { getOperatingSystem, isNativeApp, isPlatform, OperatingSystem, Platform } from '../environment/platform-utils';
import { GameModelDataManager } from '../switches/game-model-data-manager';

/** Whether, and what for, the player may pay. */
export class PayState {
  static readonly instance = new PayState();

  /** Hook: whether our apps let players pay. `host/` fills it. */
  appLetsPay = (): boolean => false;
  /** Hook: whether this version of Douyin has an API. `host/` fills it. */
  canIUse = (_api: string): boolean => false;

  /** The server's answer to the shop: whether the player may pay, has paid before, and needs no videos. */
  canPay = false;
  hasPaid = false;
  adFree = false;
  /** How often a payment in place of a video was offered since the last hint at the ad-free purchase. */
  smallPayTriggersCount = 0;

  get payOpen(): boolean {
    return (
      this.canPay && GameModelDataManager.instance.isOpen('payOpenByClientVer') && (!isNativeApp() || this.appLetsPay())
    );
  }

  /** What the player may pay, in Douyin's diamonds, in place of watching a video at some point of the game; 0 when they may not. */
  getSeeTTSmallPay(point: string): number {
    if (!isPlatform(Platform.tt)) return 0;
    const isAndroid = getOperatingSystem() === OperatingSystem.Android;
    if (isAndroid && !this.canIUse('requestGamePayment.object.goodType')) return 0;
    const prices = GameModelDataManager.instance.smallPayPrices;
    // A price of 0 stands for the usual one.
    return (prices.get(point) === 0 ? prices.get('default') : prices.get(point)) ?? 0;
  }
}
