import type { LS2C_CheckPassGameGift_Ack } from '#messages/shop';
import type { Reward } from '#ui/reward/keepers';
import type { Rows } from '#ui/rows';
import { PackageDialog } from './package-dialog';

/** The limited-time package. It has any number of things, but no chests and no old price. */
export class DialogLimitedTimePackage extends PackageDialog {
  rewards!: Rows<Reward>;
  protected override readonly timeWords = '优惠失效时间：';

  protected draw({ items }: LS2C_CheckPassGameGift_Ack): void {
    this.rewards.show(items);
  }
}
