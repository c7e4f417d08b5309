/*
 * Closes the book with a wish and a present. Players who already have the reward can leave once
 * the scene has played. For the others the page stays busy until the answer to their claim
 * arrives: a grant turns the last page and so closes the book, and a refusal gives back the button
 * and lets them leave.
 */
import { tell } from '#core/events/tell';
import { Node, prefab } from '#engine';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { picture, tag, text } from '#ui/kit';
import { popIn, swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { AnnualSummaryClaimRewardBack, AnnualSummaryDataMgr, AnnualSummaryNextPage } from '../annual-summary-data-mgr';
import { AnnualSummaryPage, appear, BOOK, bookYear, group } from './annual-summary-page';
import { type Flyer, flyer, meadow } from './meadow';

/** The year is over, and a present waits. Players who haven't had it must try to open it before they can leave. */
class AnnualSummaryPage8 extends AnnualSummaryPage {
  gift!: Node;
  giftBtn!: UiButton;
  lines!: Node[];
  mascot!: Flyer;

  protected override onLoad(): void {
    AnnualSummaryClaimRewardBack.on(this.onClaimed, this);
    this.giftBtn.onClick(() => {
      // The button disappears only if claimReward returns true. Otherwise it stays and can be
      // pressed again.
      this.giftBtn.node.active = !AnnualSummaryDataMgr.instance.claimReward();
    }, SECOND);
  }

  async play(): Promise<void> {
    popIn(this.gift, { delay: 1, seconds: 0.5 });
    // The lines start at 1.5, 2.5 and 3.5 seconds, each as the one before it is fully shown.
    for (const [at, line] of this.lines.entries()) appear(line, 1.5 + at, 1).start();
    // The mascot is never told to stop, so its flight isn't awaited.
    void this.mascot.fly(() => false);
    await appear(this.node, 0.6, 0.6).delay(3).start();
    if (this.info.hasReceivedShareReward) this.setBusy(false);
  }

  /**
   * No page follows this one, so it needs no exit.
   */
  override async reset(): Promise<void> {}

  private onClaimed(isGranted?: true): void {
    tell(isGranted ? '奖励领取成功' : '奖励领取失败，请稍后重试');
    if (isGranted) AnnualSummaryNextPage.emit();
    else {
      this.giftBtn.node.active = true;
      this.setBusy(false);
    }
  }
}

export default prefab(() => {
  const node = new Node('page-8');
  meadow(node, 'dusk');
  const title = group(node, 'title', { y: 400 });
  text(title, `${bookYear()}`, { ...texts.sign, size: 130 }, { y: 50 });
  text(title, '结束了', texts.sign, { y: -70 });
  const wish = text(node, '希望新的一年\n你会在这片草地上留下', texts.heading, { y: 196, width: 600, wrap: true }).node;
  const gift = group(node, 'gift', { y: -390 });
  // The swing scales the picture, while popIn in play works on the group around it.
  swing(picture(gift, 'summary/present', { anchorY: 0 }).node, 0.5, { angle: 4, scale: 1.04 }, { angle: -4, scale: 1 });
  const giftBtn = group(gift, 'open', { y: 130, width: 320, height: 380 });
  tag(giftBtn, '拆礼物', 'sun', { y: -160, scale: 1.4 });
  const lines = [title, wish, text(node, '新的传说!', texts.sign, { y: 76 }).node];
  return node.add(AnnualSummaryPage8, { gift, giftBtn: giftBtn.add(UiButton), lines, mascot: flyer(node) }).node;
}, BOOK);
