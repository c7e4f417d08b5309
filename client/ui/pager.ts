import { checkIsTest } from '#core/environment/data-env';
import { Component, type Label, Node, type NodeFields } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { button, picture, pill } from '#ui/kit';

/** Records cut into pages. No records make no page. */
export function pagesOf<Record>(records: readonly Record[], size: number): Record[][] {
  return Array.from({ length: Math.ceil(records.length / size) }, (_, at) => records.slice(at * size, (at + 1) * size));
}

/** Says which page shows, and lets the player ask for another. Pages count from 1. The pager's owner draws them. */
export class Pager extends Component {
  leftBtn!: UiButton;
  rightBtn!: UiButton;
  pageLabel!: Label;
  /** For testers: to the last page, and from there to the first. */
  lastPageBtn: UiButton | null = null;
  currentPage = 1;
  maxPage = 1;

  /** Without any pages it reads "1/1". */
  show(page: number, count: number): void {
    this.maxPage = Math.max(1, count);
    this.currentPage = page;
    this.pageLabel.text = `${page}/${this.maxPage}`;
    this.leftBtn.node.active = page > 1;
    this.rightBtn.node.active = page < this.maxPage;
  }

  /** Asks only for pages that exist. The owner answers with `show`. Each arrow pauses for `throttle` ms. */
  onTurn(setPage: (page: number) => void, throttle = 0): void {
    const turn = (page: number): void => {
      if (page >= 1 && page <= this.maxPage) setPage(page);
    };
    this.leftBtn.onClick(() => turn(this.currentPage - 1), throttle);
    this.rightBtn.onClick(() => turn(this.currentPage + 1), throttle);
    this.lastPageBtn?.onClick(() => turn(this.currentPage === this.maxPage ? 1 : this.maxPage));
  }
}

/** The number of a page between two arrows, named "previous" and "next". */
export function pager(parent: Node, fields?: NodeFields): Pager {
  const node = parent.addChild(new Node({ name: 'pager', width: 330, height: 76, ...fields }));
  const end = node.width / 2 - 36;
  const arrow = (name: string, side: string, x: number) =>
    picture(node, `ui/step-${side}`, { name, x, width: 71, height: 76 }).node.add(UiButton);
  const view = node.add(Pager, {
    pageLabel: pill(node, '', { width: 160, y: 2 }).label,
    leftBtn: arrow('previous', 'left', -end),
    rightBtn: arrow('next', 'right', end),
    lastPageBtn: checkIsTest()
      ? button(node, '末页', { size: 'small', paint: 'white', width: 100, x: end + 100 }).button
      : null,
  });
  view.show(1, 1);
  return view;
}
