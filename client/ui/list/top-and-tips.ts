import { Layout, type Node } from '#engine';
import type { RecyclerClass } from './recycler';
import type { Template } from './ui-dynamic-template-item';

/** A list whose first records have looks of their own, and which says below its rows that it ends or is empty. */
export function withTopAndTips<List extends RecyclerClass>(list: List) {
  abstract class WithTopAndTips extends list {
    /** One template for each of the first records. These count from 1, and are taken out of the caller's list. */
    itemTopTemplate: Template[] = [];
    emptyTip: Template | null = null;
    endTip: Template | null = null;
    paddingTop = 0;
    paddingBottom = 0;

    readonly headerItemList: Node[] = [];
    footerEmptyNode: Node | null = null;
    footerToEndNode: Node | null = null;

    /** Takes the first records off a list and shows them. Items without a record are hidden. */
    updateHeaderData(records: object[]): void {
      const { header, headerItemList: items, spacing, paddingTop } = this;
      for (const [place, template] of this.itemTopTemplate.entries()) {
        const record = records.shift();
        if (record) items[place] ??= template(header);
        if (items[place]) items[place].active = record !== undefined;
        if (record) this.bind(items[place]!, place + 1, record);
      }
      if (items.length === 0) return;
      const padding = [0, paddingTop, 0, 0] as const;
      (header.get(Layout) ?? header.add(Layout, { flow: 'column', spacingY: spacing, padding })).run();
      this.arrange();
    }

    /** Like `updateHeaderData`, but builds the items anew. */
    resetHeaderData(records: object[]): void {
      for (const item of this.headerItemList.splice(0)) item.destroy();
      this.updateHeaderData(records);
    }

    /** Shows the tip for an empty list, or the one for the end of a list. */
    updateFooter(count: number): void {
      const { footerEmptyNode: empty, footerToEndNode: end } = this;
      if (empty) empty.active = count === 0;
      if (end) end.active = count > 0;
      if (count > 0) this.setFooterHeight(this.roomBelowRows);
      else if (empty) this.setFooterHeight(empty.height);
    }

    protected get roomBelowRows(): number {
      return this.paddingBottom;
    }

    protected override furnish(): void {
      this.footerToEndNode = this.hang(this.endTip);
      this.footerEmptyNode = this.hang(this.emptyTip);
      this.setHeaderHeight(this.paddingTop);
      const heights = this.footer.children.map((tip) => tip.height);
      this.setFooterHeight(Math.max(0, ...heights) + this.paddingBottom);
    }

    protected override take(records: object[], reset: boolean): void {
      const count = records.length;
      this.updateHeaderData(records);
      this.updateFooter(count);
      super.take(records, reset);
    }

    /** Hangs a tip from the footer's upper edge, hidden. */
    private hang(template: Template | null): Node | null {
      if (!template) return null;
      const tip = template(this.footer);
      tip.active = false;
      tip.y = (tip.anchorY - 1) * tip.height;
      return tip;
    }
  }
  return WithTopAndTips;
}
