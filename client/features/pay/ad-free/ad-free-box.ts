import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { getTtMiniPaySelected, setTtMiniPaySelected } from '#core/player/user-setting';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { type Label, type Node, stopTweens, tween } from '#engine';
import { type DiamondCost, EDiamondCostType } from '#messages/shop';
import type { UiButton } from '#ui/dialog';
import { Guest } from '#ui/place';
import { Shop } from '../../shop/shop.api';
import { diamondPrice, type SkipPrice, smallPayPrice } from './skip-price';

/** The player's choice, as the setting stores it. */
export enum Choice {
  Ticked = 1,
  Unticked = 2,
}

/** Reports use the numbers of the choices, too, and go on with these. */
const PAID = 3;
const UNPAID = 4;

export const priceIcons: Record<SkipPrice['way'], string> = {
  tt_diamond: 'pay/douyin-diamond',
  diamond_cost: 'pay/diamond',
};

const isTicked = (): boolean => getTtMiniPaySelected() === Choice.Ticked;

/** The box below a video button. Players who tick it pay a little in place of watching the video. */
export abstract class AdFreeBox<At extends 'pay/ad-free-module' | 'pay/ad-free-common'> extends Guest<At> {
  /** Holds the slip. `diamondNode` beside it shows the player's diamonds. */
  adFreeNode!: Node;
  ttAdBoxNode!: Node;
  ttAdFreeBtn!: UiButton;
  ttAdFreeTick!: Node;
  ttAdFreeCountLabel!: Label;
  marks!: Record<SkipPrice['way'], Node>;
  cueBubbleNode!: Node;
  diamondNode!: Node;

  private isShare = false;
  private costCfg?: DiamondCost;
  private isPaying = false;

  /** Whether this player should see the hint when it is due. */
  protected abstract wantsHint(): boolean;

  /** Tells the dialog what to show. Without `icon` the player hasn't chosen to pay. */
  protected follow(isShown: boolean, icon?: string): void {
    this.host.follow(isShown, icon);
  }

  protected hide(): void {
    for (const part of [this.adFreeNode, this.diamondNode, this.cueBubbleNode]) part.active = false;
    this.follow(false);
  }

  /** Shows the price that applies to this player, if one does. */
  protected async offer(isShare: boolean): Promise<void> {
    this.hide();
    const small = smallPayPrice();
    if (small) return this.showBox(small);
    this.isShare = isShare;
    const shop = use(Shop);
    if (isShare || !shop || !PayState.instance.payOpen) return;
    if (!shop.diamondCostConfigCfg) await shop.getDiamondCostConfigCfg();
    const config = shop.diamondCostConfigCfg;
    // Meanwhile the dialog may offer a share.
    if (!config?.isEnable || !this.isValid || this.isShare) return;
    this.costCfg = config.configs.findLast(({ costType }) => costType === EDiamondCostType.MatchItem);
    if (this.costCfg?.costNum) this.showBox(diamondPrice(this.costCfg));
  }

  /**
   * If the player has chosen to pay, begins the payment and returns true. `grant` is called even if the dialog has
   * closed by then, because the player has paid.
   */
  protected charge(grant: () => void, report: (way: SkipPrice['way']) => object, after?: () => void): boolean {
    if (this.isShare || PayState.instance.adFree || !isTicked()) return false;
    if (this.isPaying) return true;
    const price = smallPayPrice() ?? (this.costCfg && diamondPrice(this.costCfg));
    if (!price) return false;
    this.isPaying = true;
    void price.pay().then((isPaid) => {
      this.isPaying = false;
      if (isPaid === undefined) return;
      if (isPaid) grant();
      if (this.isValid) after?.();
      reportTACommon(price.way, { action: isPaid ? PAID : UNPAID, ...report(price.way) });
    });
    return true;
  }

  private showBox(price: SkipPrice): void {
    this.adFreeNode.active = true;
    this.diamondNode.active = price.way === 'diamond_cost';
    // Without the diamonds beside it, the slip stands in the middle.
    this.adFreeNode.x = this.diamondNode.active ? -this.diamondNode.width / 2 - 10 : 0;
    this.ttAdFreeCountLabel.text = `${price.amount}`;
    for (const [way, mark] of Object.entries(this.marks)) mark.active = way === price.way;
    this.ttAdFreeBtn.onClick(() => void this.toggle(price));
    this.showChoice(price);
    this.cueBubbleNode.active = false;
    if (isHintDue() && this.wantsHint()) this.hint();
  }

  private showChoice({ way }: SkipPrice): void {
    this.ttAdFreeTick.active = isTicked();
    this.follow(true, isTicked() ? priceIcons[way] : undefined);
  }

  private async toggle(price: SkipPrice): Promise<void> {
    const action = isTicked() ? Choice.Unticked : Choice.Ticked;
    const stored = setTtMiniPaySelected(action);
    this.showBox(price);
    reportTACommon(price.way, { action });
    // If the server refuses the choice, the old one is shown again.
    if (!(await this.wait(stored)) && this.adFreeNode.active) this.showChoice(price);
  }

  private hint(): void {
    const { ttAdBoxNode: box, cueBubbleNode: bubble } = this;
    stopTweens(box);
    stopTweens(bubble);
    bubble.set({ active: true, scale: 0 });
    const swings = [-3, 3, 0, -3, 3, 0].map((angle) => tween(box).to(0.05, { angle }));
    tween(box)
      .delay(0.1)
      .sequence(...swings)
      .delay(0.4)
      .sequence(tween(bubble).to(0.2, { scale: 1 }))
      .start();
  }
}

/**
 * Counts how often boxes are shown. The first hint comes the fourth time, and later ones every sixth to eighth time.
 */
function isHintDue(): boolean {
  const state = PayState.instance;
  const threshold = getItem(STORAGEKEY.TTSmallPayment) ? 5 + Math.floor(Math.random() * 3) : 3;
  const isDue = state.smallPayTriggersCount >= threshold;
  state.smallPayTriggersCount = isDue ? 0 : state.smallPayTriggersCount + 1;
  if (isDue) setItem(STORAGEKEY.TTSmallPayment, 1);
  return isDue;
}
