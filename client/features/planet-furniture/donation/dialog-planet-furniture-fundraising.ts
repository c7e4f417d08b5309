import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import {
  type PlanetDressUpDonateBoxInfo,
  PS2C_PlanetDressUpDonateAck,
  type PS2C_PlanetDressUpDonateBoxAck,
} from '#messages/planet-furniture';
import { ItemId } from '#schema/items';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager, ItemDataUpdate } from '#ui/item/item-data-manager';
import { PlanetInfoInitEvent } from '../../planet/planet.api';
import { Shop } from '../../shop/shop.api';
import { guild, NO_ANSWER, PATIENCE, SUCCESS } from '../guild';
import { loadPicture, presentFurniture, RAISED } from '../pieces';
import { type FundraisingData, furnitureIcon, LobbyDressup, PlanetDressUpPopConfig } from '../planet-furniture.api';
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
  /** Taps do nothing meanwhile. */
  private waitsFor: 'box' | 'gift' | 'the end' | null = null;
  /** An answer didn't come, so what the player may give isn't known. */
  private isInDoubt = false;

  override init({ current, target, playFlyItemAni }: FundraisingData): void {
    this.playFlyItemAni = playFlyItemAni;
    this.view.set({ amount: current, target });
    this.askForBox();
  }

  protected override onLoad(): void {
    super.onLoad();
    for (const gift of this.buttons) gift.parts.button.onClick(() => this.give(gift), 1000);
    this.rankBtn.onClick(() => openDialog(PlanetDressUpPopConfig.rankPop));
    this.ruleBtn.onClick(() => openDialog(PlanetDressUpPopConfig.rulePop));
    guild().dressupEventMgr.donationInfo.on(this.onBox, this);
    guild().dressupEventMgr.donate.on(this.onDonation, this);
    ItemDataUpdate.on(this.onItemChange, this);
    PlanetInfoInitEvent.on(() => this.isInDoubt && this.askForBox(), this);
  }

  private get buttons(): GiftButton[] {
    return [this.once, this.tenTimes];
  }

  private waitFor(what: typeof this.waitsFor): void {
    this.waitsFor = what;
    this.unschedule(this.onSilence);
    if (what === 'box' || what === 'gift') this.scheduleOnce(this.onSilence, PATIENCE);
  }

  private onSilence(): void {
    tell(NO_ANSWER);
    this.waitFor(null);
    this.isInDoubt = true;
    for (const gift of this.buttons) gift.show('normal');
    // Where the line is alive the answer ends the doubt; else the next connection or tap does.
    guild().reqDonationBoxInfo();
    void guild().reqGetPlanetCoinNum();
    use(LobbyDressup)?.askAgain();
  }

  private askForBox(): void {
    this.waitFor('box');
    for (const gift of this.buttons) gift.show('disable');
    guild().reqDonationBoxInfo();
  }

  private onBox({ code, selfDailyDonation, donateBoxInfo }: PS2C_PlanetDressUpDonateBoxAck): void {
    if (this.waitsFor === 'gift' || this.waitsFor === 'the end') return;
    this.waitFor(null);
    this.isInDoubt = false;
    if (code !== SUCCESS || !donateBoxInfo) {
      for (const gift of this.buttons) gift.show('disable');
      return;
    }
    this.givenToday = selfDailyDonation;
    this.dailyLimit = donateBoxInfo.dailyLimitDonation;
    this.view.set(progressOf(donateBoxInfo));
    this.refreshButtons();
  }

  private allows({ coins }: GiftButton): boolean {
    return this.givenToday + coins <= this.dailyLimit;
  }

  private refreshButtons(): void {
    if (!this.waitsFor) for (const gift of this.buttons) gift.show(this.allows(gift) ? 'normal' : 'disable');
  }

  private give(gift: GiftButton): void {
    if (this.waitsFor) return;
    if (this.isInDoubt) this.askForBox();
    else if (!this.allows(gift)) {
      tell(gift === this.once || this.givenToday > this.dailyLimit ? '今日已达捐献上限！' : '每日最多可捐献十次哦～');
      gift.show('disable');
    } else if (ItemDataManager.instance.getItemCount(ItemId.PlanetCoin) < gift.coins) use(Shop)?.popAddPlanetCoinPop();
    else {
      guild().reqDonate(gift.coins);
      this.waitFor('gift');
      for (const each of this.buttons) each.show(each === gift ? 'donating' : 'disable');
    }
  }

  private onDonation(ack: PS2C_PlanetDressUpDonateAck): void {
    if (ack.code !== SUCCESS) {
      this.onRefusal(ack.code);
      return;
    }
    const isOwn = ack.donateUid === getUserData().userID;
    if (ack.donateBoxInfo) this.view.stored = progressOf(ack.donateBoxInfo);
    if (isOwn && (this.waitsFor === 'gift' || ack.selfDailyDonation > this.givenToday)) void this.onOwnGift();
    this.givenToday = ack.selfDailyDonation;
    if (ack.obtainFurnitureId) void this.unpack(ack.obtainFurnitureId);
    else if (isOwn && this.waitsFor === 'gift') this.waitFor(null);
  }

  /** The statue tells the reason. */
  private onRefusal(code: number): void {
    if (this.waitsFor === 'the end') return;
    this.waitFor(null);
    this.refreshButtons();
    if (code !== PS2C_PlanetDressUpDonateAck.AckCode.Fail) return;
    tell('募捐失败');
    this.close();
  }

  /** The coins fly when their new count has come. */
  private async onOwnGift(): Promise<void> {
    reportTACommon('furniture_click', { action: 1 });
    tell('募捐成功！');
    await this.wait(guild().reqGetPlanetCoinNum());
    // Without a count nothing flies, and the gift has counted all the same.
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
    this.waitFor('the end');
    const row = guild().getFurnitureCfg(furnitureId);
    const icon = row && (await this.wait(loadPicture(this, furnitureIcon(row.res))));
    if (row && icon) {
      this.view.open();
      await this.wait(2);
      await this.wait(presentFurniture(row.name, RAISED, icon));
      this.playFlyItemAni(row.res);
    } else {
      reportFatalError({ payload: row ? `加载家具失败${row.name}` : `获得无效家具:${furnitureId}` });
      tell(row ? `获得家具${row.name}!` : '获得家具失败');
    }
    this.close();
  }
}
