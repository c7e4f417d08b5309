/*
 * Plays the end of a season in two parts. The first shows the old division and its prizes and ends
 * at the claim button; the claim then leads to the second, which swaps in the new division and
 * ends at the button that closes the dialog. Both parts run on the shared timeline field, which
 * begin() renews, so a touch on the mask or the skip button acts on the part that is running.
 */
import { type Label, type Node, Timeline, type Tween, tween } from '#engine';
import type { SegmentAwardInfo } from '#messages/race';
import { type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import type { Light } from '#ui/reward/light';
import type { RewardRow } from '#ui/reward/reward-row';
import { RaceDataManager } from '../race-data-manager';
import type { Division } from './division';

const races = RaceDataManager.instance;

/** Seconds after which the player can close the dialog, even if the show hangs. */
const PATIENCE = 15;

/**
 * The node is made active and transparent at once, before the delay has passed. The tween isn't
 * started here: the caller must play it on a timeline or call start().
 */
function appear(node: Node, delay = 0): Tween {
  node.set({ active: true, scale: 0.6, opacity: 0 });
  return tween(node).delay(delay).to(0.3, { scale: 1, opacity: 255 }, { easing: 'backOut' });
}

const prizesOf = ({ awardList }: SegmentAwardInfo): Reward[] =>
  awardList.map((it) => ({ ItemId: it.awardId, ItemType: it.awardType, ItemCount: it.awardCnt }));

const vanish = (node: Node): Tween => tween(node).to(0.1, { scale: 0, opacity: 0 }).set({ active: false });

/** A season has ended: the division that the player reached, what it has paid, and where they begin the next. */
export class RaceRankEndPop extends UiDialog {
  mask!: Node;
  skipBtn!: UiButton;
  light!: Light;
  titleNode!: Node;
  titleLabel!: Label;
  rankNode!: Node;
  division!: Division;
  /** Says that the division is that of the old season. */
  rankLine!: Node;
  carrotNode!: Node;
  endLabel!: Label;
  rewards!: RewardRow;
  claimBtn!: UiButton;
  okBtn!: UiButton;

  private timeline = new Timeline(this);

  /**
   * Without settlement data there is nothing to show, so the dialog closes at once. That still
   * goes through close() below, which reports the dialog as finished.
   */
  override init(): void {
    const info = races.settlementData;
    if (!info) {
      this.close();
      return;
    }
    this.scheduleOnce(this.offerWayOut, PATIENCE);
    void this.exitAnim(info);
  }

  override close(): void {
    void races.onRaceRankEndPopFinish();
    super.close();
  }

  protected override onLoad(): void {
    this.mask.on('touchend', () => this.timeline.skip(), this);
    this.skipBtn.onClick(() => this.timeline.skip());
    this.okBtn.onClick(() => this.close());
  }

  /**
   * Played in full, the claim button begins to appear after 0.3 + 0.8 + 0.3 + 0.3 + 0.8 = 2.5
   * seconds, long before PATIENCE runs out.
   */
  private async exitAnim(info: SegmentAwardInfo): Promise<void> {
    const show = this.begin();
    this.setIcon(info.lastSeasonId, info.rankLevel);
    this.rewards.show(prizesOf(info));
    this.endLabel.text = '您的赛季结束奖励';
    await show.play(appear(this.titleNode));
    await show.play(appear(this.rankNode, 0.5));
    this.light.shine();
    await show.play(appear(this.carrotNode));
    await show.play(appear(this.endLabel.node));
    await show.play(appear(this.rewards.node, 0.5));
    this.skipBtn.node.active = false;
    this.claimBtn.onClick(() => void this.claim(info));
    await show.play(appear(this.claimBtn.node));
  }

  /** The server has paid long ago: these dialogs only show it. */
  private async claim(info: SegmentAwardInfo): Promise<void> {
    // A second press must not start the claim again while the parts shrink or the prize dialogs
    // are open.
    this.claimBtn.onClick(() => {});
    this.timeline.skip();
    for (const part of [this.carrotNode, this.rewards.node, this.claimBtn.node, this.endLabel.node])
      vanish(part).start();
    await this.wait(ItemDataManager.instance.showBooked(prizesOf(info)));
    await this.dropStageAnim(info);
  }

  private async dropStageAnim(info: SegmentAwardInfo): Promise<void> {
    const { titleNode, rankNode } = this;
    const show = this.begin();
    await show.play(tween(titleNode).delay(1.5).to(0.1, { scale: 1.2 }).to(0.1, { scale: 0 }));
    // The words change while the title has scale 0, so the player doesn't see the swap. The
    // division below is exchanged in the same way.
    this.titleLabel.text = '新赛季';
    await show.play(tween(titleNode).to(0.15, { scale: 1 }, { easing: 'backOut' }));
    const swell = tween(rankNode).delay(1).to(0.4, { scale: 1.3 }, { easing: 'cubicOut' });
    await show.play(swell.to(0.4, { scale: 0 }, { easing: 'quartIn' }));
    // The manager's season comes first; the one in the settlement steps in if there is no rank
    // info or its id is 0.
    this.setIcon(races.getCurrentRankInfo()?.current_season_id || info.curSeasonId, info.curLevel);
    this.rankLine.active = false;
    await show.play(tween(rankNode).delay(0.1).to(0.4, { scale: 1 }, { easing: 'backOut' }));
    await show.play(tween(rankNode).delay(0.5).to(0.2, { y: 40 }, { easing: 'cubicOut' }));
    this.endLabel.text = '段位更新';
    await show.play(appear(this.endLabel.node));
    await show.play(appear(this.okBtn.node));
    this.skipBtn.node.active = false;
  }

  private begin(): Timeline {
    this.timeline.stop();
    this.timeline = new Timeline(this);
    this.skipBtn.node.active = true;
    return this.timeline;
  }

  /**
   * If either button is already active, the player has a way on and nothing happens. An arrow
   * field keeps `this` when the scheduler calls it.
   */
  private readonly offerWayOut = (): void => {
    if (this.claimBtn.node.active || this.okBtn.node.active) return;
    this.timeline.skip();
    appear(this.okBtn.node).start();
  };

  private setIcon(season: number, step: number): void {
    // Step 0 is looked up as step 1. If the table has no such row, the division stays as it was.
    const row = races.getOneSeasonRankInfo(season, step || 1);
    if (row) this.division.show(row);
  }
}
