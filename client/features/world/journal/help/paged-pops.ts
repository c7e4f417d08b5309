import type { Node } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { WorldHelpData } from '../dialogs';

/** Pages of pictures that go round, with a dot for each. */
export abstract class PagedPop extends UiDialogCloseable<WorldHelpData> {
  contentArray!: Node[];
  /** The mark on each page's dot. */
  pointArray!: Node[];
  arrowBtn1!: UiButton;
  arrowBtn2!: UiButton;
  curIdx = 0;

  override init({ back }: WorldHelpData = {}): void {
    this.closeCallBack = back;
    this.arrowBtn1.onClick(() => this.showPage(this.curIdx - 1));
    this.arrowBtn2.onClick(() => this.showPage(this.curIdx + 1));
    this.showPage(0);
  }

  private showPage(index: number): void {
    const { length } = this.contentArray;
    this.curIdx = (index + length) % length;
    for (const nodes of [this.contentArray, this.pointArray])
      for (const [each, node] of nodes.entries()) node.active = each === this.curIdx;
  }
}

/** How many pages are about the map itself. Those about the journal follow. */
const MAP_PAGES = 4;

/** Explains how the world is played. Only the journal's help button shows the pages about the journal, too. */
export class WorldHelpPop extends PagedPop {
  override init(data: WorldHelpData = {}): void {
    if (!data.isAll) {
      for (const page of this.contentArray.splice(MAP_PAGES)) page.destroy();
      for (const mark of this.pointArray.splice(MAP_PAGES)) mark.parent?.destroy();
    }
    super.init(data);
  }
}

/** What there is to do after the day's own win. */
export class WorldHelpFollowPop extends PagedPop {}

/** How a real prize is claimed. */
export class WorldGiftExchangePop extends PagedPop {}
