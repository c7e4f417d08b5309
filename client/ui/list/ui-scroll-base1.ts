import { withDoubleTap } from './double-tap';
import { Recycler, type Span } from './recycler';
import { withTopAndTips } from './top-and-tips';

/** A list in which just the records in sight have a row. It stays where it is when its records change. */
export class UiScrollBase1<T extends object> extends Recycler<T> {
  /** From the bottom up: record 0 lies lowest. */
  renderOrder = false;
  private scrollToFixed = 0;

  /** Scrolls to a record: early ones stand high in the view, late ones low. Beyond the end, the last one counts. */
  scrollToIndexPosition(wanted: number, seconds = 0): void {
    const { scrollView, totalCount, main, step } = this;
    if (totalCount === 0) return;
    const index = Math.min(Math.max(0, wanted || 0), totalCount - 1);
    const share = (index + 1) / totalCount;
    const place = scrollView.limit.y * (this.renderOrder ? 1 - share : index && share);
    const above = this.renderOrder ? main.height - (index + 1) * step : index * step;
    const top = this.offsetTop + this.header.height + above;
    // In a long list the share alone would leave early records above the view.
    scrollView.scrollTo({ y: Math.min(top, Math.max(place, top + step - scrollView.node.height)) }, seconds);
  }

  /** The record to scroll to when new ones come while the list stands at its top. It counts once. */
  setInitScrollToFixed(index: number): void {
    this.scrollToFixed = index;
  }

  resetItem(): void {
    for (const node of this.entityNodeList.values()) this.getItemComponent(node)?.reset();
  }

  /** Leaves one blank record, and no row to spare. */
  clearListData(): void {
    this.updateData([{ index: 0 } as T]);
    this.clearPool();
  }

  protected override get isBottomUp(): boolean {
    return this.renderOrder;
  }

  protected wanted(): Span {
    return this.inSight;
  }

  protected rebuild(before: number, reset: boolean): void {
    const { main, scrollView } = this;
    const isAtTop = scrollView.offset.y <= 0;
    if ((isAtTop && reset) || before !== this.totalCount) this.initializeReset();
    main.height = this.totalCount * this.step;
    this.arrange();
    if (isAtTop && reset) this.scrollToFixedPosition();
    if (isAtTop && this.scrollToFixed) {
      this.scrollToIndexPosition(this.scrollToFixed);
      this.scrollToFixed = 0;
    }
    for (const [index, node] of this.entityNodeList) {
      const shown = this.getItemComponent(node)?.itemConfig;
      if (shown && shown !== this.dataList[index]) this.bind(node, index);
    }
  }
}

/** A `UiScrollBase1` with a double tap that leads to its top. */
export class UiScrollList1<T extends object> extends withDoubleTap(UiScrollBase1)<T> {}

/** A `UiScrollList1` with special first rows and tips. It shows no tip before its first records, however few. */
export class UiScrollTopList1<T extends object> extends withTopAndTips(UiScrollList1)<T> {
  /** Whether it sets up its paddings and tips. */
  isInit = true;
  /** How many records it was given last, those of the header included. */
  listLength = 0;

  override updateData(list: T[] | null | undefined, reset = true): void {
    if (!list) return;
    if (list.length !== this.listLength) this.initializeReset();
    this.listLength = list.length;
    this.take(list, reset);
  }

  /** Shows records, and fills every row anew even if they say the same as before. */
  resetUpdateData(list: T[] | null | undefined, reset = true): void {
    this.initializeReset();
    if (list) this.take(list, reset);
  }

  protected override get roomBelowRows(): number {
    return this.paddingBottom + (this.footerToEndNode?.height ?? 0);
  }

  protected override furnish(): void {
    if (this.isInit) super.furnish();
  }
}
