import { I18n } from '#core/text/i18n';
import { type Label, type Node, type RichText, tween } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { type Notice, pagesOf } from './notice';

/** How far a page goes aside when it is turned. */
const WAY = 120;

/** Shows a notice, one page at a time. It opens on the last one. */
export class NoticePop extends UiDialogCloseable<Notice> {
  title!: Label;
  page!: Node;
  content!: RichText;
  date!: Label;
  left!: UiButton;
  right!: UiButton;

  private pages: readonly string[] = [];
  private current = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.title.text = I18n.instance.trans('notice_title');
    this.left.onClick(() => this.turn(-1), 300);
    this.right.onClick(() => this.turn(1), 300);
  }

  override init(notice: Notice): void {
    this.pages = pagesOf(notice);
    this.current = Math.max(0, this.pages.length - 1);
    this.date.text = this.pages.length > 0 ? (notice.date ?? '') : '';
    this.write();
  }

  private turn(step: 1 | -1): void {
    this.current += step;
    tween(this.page)
      .to(0.12, { x: -step * WAY, opacity: 0 }, { easing: 'quadIn' })
      .set({ x: step * WAY })
      .call(() => this.write())
      .to(0.18, { x: 0, opacity: 255 }, { easing: 'quadOut' })
      .start();
  }

  private write(): void {
    this.content.text = this.pages[this.current] ?? I18n.instance.trans('notice_none');
    this.left.node.active = this.current > 0;
    this.right.node.active = this.current < this.pages.length - 1;
  }
}
