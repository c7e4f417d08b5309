/*
 * Fills a page view with the texts of a notice and turns it by arrows. `init` rebuilds the pages
 * and then turns to the last; `onTurn` adjusts the arrows to the page reached.
 */
import { I18n } from '#core/text/i18n';
import type { Label, Node } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { PageView } from '#ui/list/page-view';
import { type Notice, pagesOf } from './notice';
import type { NoticePageItem } from './notice-page-item';

/** Shows a notice, one page at a time. It opens on the last one. */
export class NoticePop extends UiDialogCloseable<Notice> {
  title!: Label;
  pageView!: PageView;
  pageItemPrefab!: (page: Node) => NoticePageItem;
  noticeNoneLabel!: Label;
  left!: UiButton;
  right!: UiButton;

  protected override onLoad(): void {
    this.title.text = I18n.instance.trans('notice_title');
    this.noticeNoneLabel.text = I18n.instance.trans('notice_none');
    this.left.onClick(() => this.turn(-1));
    this.right.onClick(() => this.turn(1));
    // Of three pages, the first hides `left` and the last hides `right`. Without pages, index 0
    // hides both.
    this.pageView.onTurn = (index) => {
      this.left.node.active = index > 0;
      this.right.node.active = index < this.pageView.count - 1;
    };
  }

  override init(notice: Notice): void {
    const pages = pagesOf(notice);
    this.noticeNoneLabel.node.active = pages.length === 0;
    this.pageView.removeAllPages();
    for (const text of pages) this.pageItemPrefab(this.pageView.addPage()).showData(text, notice.date);
    this.turn(-1);
  }

  /** From the first page, a step back leads to the last. */
  private turn(step: 1 | -1): void {
    const { current, count } = this.pageView;
    // With three pages, a step back from 0 gives (0 - 1 + 3) % 3 = 2. Without pages `count &&`
    // yields 0, where the remainder would be NaN.
    this.pageView.scrollToPage(count && (current + step + count) % count, 0.5);
  }
}
