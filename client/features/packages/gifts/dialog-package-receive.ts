import { use } from '#core/feature';
import { Log } from '#core/log';
import type { Dialogs } from '#core/res-config';
import type { Label, RichText } from '#engine';
import type { PlatformGiftInfoPb } from '#messages/shop';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import type { Rows } from '#ui/rows';
import { Mail } from '../../mail/mail.api';
import { PaidGiftPackageDataManager } from '../paid-gift-package-data-manager';

/** Shows a gift that the server has granted already. If the player closes it without a claim, it is shown again. */
export class DialogPackageReceive extends UiDialogCloseable<Dialogs['packageReceive']> {
  strLabel!: RichText;
  titleLabel!: Label;
  rewards!: Rows<Reward>;
  claimBtn!: UiButton;

  override init({ info, index = 0 }: Dialogs['packageReceive']): void {
    if (info) void this.loadInfo(info, index);
    else this.close();
  }

  async loadInfo(info: PlatformGiftInfoPb, index: number): Promise<void> {
    this.titleLabel.text = info.title;
    this.rewards.show(info.giftItems);
    this.claimBtn.onClick(() => this.claim(info, index), SECOND);
    const mail = use(Mail);
    if (mail) await this.wait(mail.loadMailCfg().catch((error) => Log.Warn('邮件模板加载失败', error)));
    this.strLabel.text = mail?.mailInfoTranslationContent(info.mailType, info.content) ?? info.content;
  }

  private claim(info: PlatformGiftInfoPb, index: number): void {
    const { instance: items } = ItemDataManager;
    const { instance: packages } = PaidGiftPackageDataManager;
    // An optional chest opens its own dialog when the player's counts arrive.
    const shown = info.items.filter(
      ({ ItemId: id, ItemType: type }) => items.getItemOnceCf(id) && type !== ItemType.OptionalTreasure,
    );
    void items.showBooked(shown, { queue: packages.STR.packageReceive, jumpQueue: true, noBlockPackage: true });
    // A later answer may have put another gift at this index.
    if (packages.platformGifts?.[index] === info) packages.destroyPlatformGifts(index);
    this.close();
  }
}
