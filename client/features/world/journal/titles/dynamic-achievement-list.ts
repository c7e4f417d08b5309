/*
 * Shows the player's titles in a panel that grows in and shrinks away. The owner hands over the
 * owned titles with init, which only stores them; each show builds the rows afresh.
 */
import { Component, type Node, stopTweens, tween } from '#engine';
import type { UiButton } from '#ui/dialog';
import type { UiScrollTopList1 } from '#ui/list/ui-scroll-base1';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { OwnedTitle, TitleRow } from './dynamic-achievement-list-item';

/** One row for each type of title: the owned ones first, in the server's order. */
export function titleRows(owned: readonly OwnedTitle[]): TitleRow[] {
  const data = MiboWorldDataManager.instance;
  const all = Array.from({ length: data.getMaxAchievement() }, (_, index) => index + 1);
  // The set keeps the first occurrence. With four types and owned titles of types 3 and 1, the
  // order is 3, 1, 2, 4, so the last two rows stand for types 2 and 4.
  const types = [...new Set([...owned.flatMap(({ titleId }) => data.getTitleCfg(titleId)?.type ?? []), ...all])];
  return all.map((_, index) => ({ data: { info: owned[index] }, achievementType: types[index]! }));
}

/** The list from which the player chooses a title. It lies over the achievements. */
export class DynamicAchievementList extends Component {
  list!: UiScrollTopList1<TitleRow>;
  closeBtn!: UiButton;
  backdrop!: Node;
  private owned: readonly OwnedTitle[] = [];

  protected override onLoad(): void {
    this.closeBtn.onClick(() => this.hide());
    this.backdrop.on('touchend', this.hide, this);
  }

  init(owned: readonly OwnedTitle[]): void {
    this.owned = owned;
  }

  show(): void {
    // A closing tween that still ran would switch the reopened panel off at its end.
    stopTweens(this.node);
    this.node.set({ scale: 0, opacity: 0, active: true });
    tween(this.node).to(0.2, { scale: 1, opacity: 255 }).start();
    this.list.resetUpdateData(titleRows(this.owned));
  }

  hide(): void {
    stopTweens(this.node);
    // WorldDynamic3 switches its page off before it calls this, so there is nothing left to
    // animate and the panel goes off at once.
    if (!this.isRunning) this.node.active = false;
    else tween(this.node).to(0.2, { scale: 0, opacity: 0 }, { easing: 'quadIn' }).set({ active: false }).start();
  }
}
