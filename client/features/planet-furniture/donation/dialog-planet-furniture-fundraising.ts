import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type PlanetDressUpDonateBoxInfo, PS2C_PlanetDressUpDonateAck } from '#messages/planet-furniture';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager, ItemDataUpdate } from '#ui/item/item-data-manager';
import { PlanetInfoInitEvent } from '../../planet/planet.api';
import { Shop } from '../../shop/shop.api';
import { guild, SUCCESS } from '../guild';
import { loadIcon, presentFurniture } from '../pieces';
import { type FundraisingData, LobbyDressup, PlanetDressUpPopConfig } from '../planet-furniture.api';
import type { DonationBoxView, Progress } from './donation-box-view';
import type { GiftButton } from './gift-button';

const progressOf = (box: PlanetDressUpDonateBoxInfo): Progress => ({
  amount: box.currDonation,
  target: box.targetDonation,
});

/** Where a member gives coins for new furniture: once, or ten times. */
export class DialogPlanetFurnitureFundraising extends UiDialogCloseable<FundraisingData> {
  view!: DonationBoxView;
  once!: GiftButton;
  tenTimes!: GiftButton;
  rankBtn!: UiButton;
  ruleBtn!: UiButton;

  private playFlyItemAni!: FundraisingData['playFlyItemAni'];
  private givenToday = 0;
  private dailyLimit = 0;
  /** Taps do nothing while an answer is on its way, and when a new piece ends the visit. */
  private isWaiting = false;
  private isEnding = false;
  /** An answer didn't come, or is a day old. So it isn't known how much the player may give. */
  private isInDoubt = false;

  override init({ current, target, playFlyItemAni }: FundraisingData): void {
    this.playFlyItemAni = playFlyItemAni;
    this.view.set({ amount: current, target });
    void this.askForBox();
  }

  protected override onLoad(): void {
    for (const gift of this.buttons) gift.parts.button.onClick(() => void this.give(gift), SECOND);
    this.rankBtn.onClick(() => openDialog(PlanetDressUpPopConfig.rankPop));
    this.ruleBtn.onClick(() => openDialog(PlanetDressUpPopConfig.rulePop));
    guild().dressupEventMgr.donate.on(this.onDonation, this);
    ItemDataUpdate.on(this.onItemChange, this);
    PlanetInfoInitEvent.on(() => this.isInDoubt && void this.askForBox(), this);
    OnDayPassedEvent.on(() => {
      this.isInDoubt = true;
      void this.askForBox();
    }, this);
  }

  private get buttons(): GiftButton[] {
    return [this.once, this.tenTimes];
  }

  private async askForBox(): Promise<void> {
    if (this.isWaiting || this.isEnding) return;
    this.isWaiting = true;
    this.isInDoubt = false;
    for (const gift of this.buttons) gift.show('disable');
    const { ack, failure } = await this.wait(guild().reqDonationBoxInfo());
    this.isWaiting = false;
    // `isInDoubt` may be set already, if the day has ended meanwhile.
    this.isInDoubt ||= failure !== undefined && failure.kind !== 'refused';
    if (this.isInDoubt) for (const gift of this.buttons) gift.show('normal');
    if (!ack?.donateBoxInfo) return;
    this.givenToday = ack.selfDailyDonation;
    this.dailyLimit = ack.donateBoxInfo.dailyLimitDonation;
    this.view.set(progressOf(ack.donateBoxInfo));
    this.refreshButtons();
  }

  private allows({ coins }: GiftButton): boolean {
    return this.givenToday + coins <= this.dailyLimit;
  }

  private refreshButtons(): void {
    if (!this.isWaiting && !this.isEnding)
      for (const gift of this.buttons) gift.show(this.allows(gift) ? 'normal' : 'disable');
  }

  private async give(gift: GiftButton): Promise<void> {
    if (this.isWaiting || this.isEnding) return;
    if (this.isInDoubt) void this.askForBox();
    else if (!this.allows(gift)) {
      tell(gift === this.once || this.givenToday > this.dailyLimit ? '今日已达捐献上限！' : '每日最多可捐献十次哦～');
      gift.show('disable');
    } else if (ItemDataManager.instance.getItemCount(ItemId.PlanetCoin) < gift.coins) use(Shop)?.popAddPlanetCoinPop();
    else {
      this.isWaiting = true;
      for (const each of this.buttons) each.show(each === gift ? 'donating' : 'disable');
      const { failure } = await guild().reqDonate(gift.coins);
      if (!this.isValid) {
        // Players who have closed the dialog have paid too.
        if (failure?.kind !== 'refused') void guild().reqGetPlanetCoinNum();
        return;
      }
      this.isWaiting = false;
      if (!failure) void this.onOwnGift();
      else if (failure.kind === 'refused') this.onRefusal(failure.code);
      else this.onSilence();
    }
  }

  /** Called for the gifts of all members. */
  private onDonation(ack: PS2C_PlanetDressUpDonateAck): void {
    if (ack.code !== SUCCESS) return;
    if (ack.donateBoxInfo) this.view.stored = progressOf(ack.donateBoxInfo);
    this.givenToday = ack.selfDailyDonation;
    if (ack.obtainFurnitureId) void this.unpack(ack.obtainFurnitureId);
  }

  /** The statue tells the player the reason. */
  private onRefusal(code: number): void {
    this.refreshButtons();
    if (code !== PS2C_PlanetDressUpDonateAck.AckCode.Fail) return;
    tell('募捐失败');
    this.close();
  }

  /** The gift may have counted, or not. Without a connection the dialog asks as soon as there is one. */
  private onSilence(): void {
    this.isInDoubt = true;
    for (const gift of this.buttons) gift.show('normal');
    void guild().reqGetPlanetCoinNum();
    use(LobbyDressup)?.askAgain();
    if (guild().isNetConnected()) void this.askForBox();
  }

  /** The coins fly when their new count has come. */
  private async onOwnGift(): Promise<void> {
    reportTACommon('furniture_click', { action: 1 });
    tell('募捐成功！');
    await this.wait(guild().reqGetPlanetCoinNum());
    // If the count doesn't come, no coins fly. The gift has counted all the same, so show it.
    await this.wait(2);
    this.view.settle();
    this.refreshButtons();
  }

  private async onItemChange(itemId: number, difference: number): Promise<void> {
    if (itemId !== ItemId.PlanetCoin || difference >= 0) return;
    const { icon } = -difference === this.tenTimes.coins ? this.tenTimes : this.once;
    await this.wait(this.view.receive(-difference, icon));
    this.refreshButtons();
  }

  private async unpack(furnitureId: number): Promise<void> {
    this.isEnding = true;
    const row = guild().getFurnitureCfg(furnitureId);
    const icon = row && (await loadIcon(this, row.res));
    if (row && icon) {
      this.view.open();
      await this.wait(2);
      await this.wait(presentFurniture(row));
      this.playFlyItemAni(row.res);
    } else {
      reportFatalError({ payload: row ? `加载家具失败${row.name}` : `获得无效家具:${furnitureId}` });
      tell(row ? `获得家具${row.name}!` : '获得家具失败');
    }
    this.close();
  }
}
