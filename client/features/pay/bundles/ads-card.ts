/*
 * Draws one bundle either as for sale or as running, and lets a single button serve both states.
 * `init` has to come first, because it sets the type by which `updateData` finds the price. Later
 * calls of `updateData` may leave out the state, which then stays as it was.
 */
import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, type Node, type RichText } from '#engine';
import { SECOND } from '#schema/times';
import { type Button, paintButton } from '#ui/kit';
import { Ads } from '../../ads/ads.api';
import { AdsCardType, PayMgr } from './pay-mgr';

/** With fewer days left a bundle can be renewed. */
const RENEW_DAYS = 3;

/** One bundle: its price while it is for sale, and what is left of it while it runs. */
export class AdsCard extends Component {
  title!: Label;
  period!: RichText;
  timeLeft!: Label;
  activeMark!: Node;
  buyBtn!: Button;

  type!: AdsCardType;
  private isActive = false;

  init({ type, resetFun }: { type: AdsCardType; resetFun: () => void }): void {
    this.type = type;
    const { instance } = I18n;
    this.title.text = instance.trans(type === AdsCardType.week ? 'ads_pop_title1' : 'ads_pop_title2');
    this.period.text = instance.trans('ads_pop_label1', PayMgr.instance.getShopBundle(type)!.days);
    // The state is read at the tap, not here. While the bundle runs, a tap orders nothing and only
    // brings back the offers.
    this.buyBtn.button.onClick(
      () => (this.isActive ? resetFun() : void PayMgr.instance.reqCreateOrder(type)),
      5 * SECOND,
    );
  }

  updateData(isActive = this.isActive): void {
    this.isActive = isActive;
    const { instance } = I18n;
    const end = use(Ads)?.purchase.getAdsBuyData().end ?? 0;
    // With 257,400 seconds left this gives 71 hours, shown as 2 days and 23 hours. A missing or
    // past end gives 0.
    const hours = Math.max(0, Math.floor((end - DateManager.instance.serverSeconds) / 3600));
    const days = Math.floor(hours / 24);
    this.period.node.active = !isActive;
    this.timeLeft.node.active = isActive;
    this.timeLeft.text = instance.trans('ads_pop_label4', days, hours % 24);
    this.activeMark.active = isActive && days >= RENEW_DAYS;
    // The mark and the button share one place, so exactly one of them shows.
    this.buyBtn.node.active = !this.activeMark.active;
    paintButton(this.buyBtn, isActive ? 'mint' : 'coral');
    const price = PayMgr.instance.getProductInfoByBundleId(this.type)?.price ?? '0';
    this.buyBtn.label.text = isActive ? instance.trans('ads_pop_label5') : price;
  }
}
