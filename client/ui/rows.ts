import { Component, type Node, type NodeFields } from '#engine';
import { list, picture, text } from '#ui/kit';
import { UiDynamicTemplateItem } from '#ui/list/ui-dynamic-template-item';
import { UiScrollBase1 } from '#ui/list/ui-scroll-base1';
import { colours, faded, texts } from '#ui/theme';

/** What shows one record after another: a component, or a node with a function. */
export interface Row<Data> {
  node: Node;
  /** Sets all that differs between records, because the row has shown other records before. */
  show(record: Data, index: number): void;
  /** Marks the row as the player's own, or not. Without this method the node's own picture turns yellow. */
  markOwn?(isOwn: boolean): void;
}

/** Builds a row from the kit, under a parent. */
export type RowMaker<Data> = (parent: Node) => Row<Data>;

interface RowOptions<Data> {
  /** Which record is the player's. */
  own?: (record: Data) => boolean;
  /** The list stays where it was scrolled to. Else it begins at the top. */
  keepPlace?: boolean;
}

/** A list as a dialog sees it, however it keeps its rows. */
export interface Rows<Data> {
  readonly node: Node;
  show(records: readonly Data[], options?: RowOptions<Data>): void;
}

/** Shows a record in a row. */
function bindRow<Data>(row: Row<Data>, record: Data, index: number, own?: (record: Data) => boolean): void {
  const isOwn = own?.(record) ?? false;
  if (row.markOwn) row.markOwn(isOwn);
  else if (own || row.node.tint === colours.own) row.node.tint = isOwn ? colours.own : colours.white;
  row.show(record, index);
}

/** Has a row for each record. Those that a shorter list doesn't need wait hidden for a longer one. */
class PlainRows<Data> extends Component implements Rows<Data> {
  make!: RowMaker<Data>;
  content!: Node;
  emptyTip: Node | null = null;
  private readonly rows: Row<Data>[] = [];

  show(records: readonly Data[], { own }: RowOptions<Data> = {}): void {
    while (this.rows.length < records.length) this.rows.push(this.make(this.content));
    for (const [index, row] of this.rows.entries()) {
      row.node.active = index < records.length;
      if (row.node.active) bindRow(row, records[index]!, index, own);
    }
    if (this.emptyTip) this.emptyTip.active = records.length === 0;
  }
}

/** A record on its way to a recycled row. The list writes into this, never into the caller's record. */
interface Entry<Data> extends RowOptions<Data> {
  record: Data;
}

/** Lets a recycling list fill a row. */
class RecycledRow<Data> extends UiDynamicTemplateItem<Entry<Data>> {
  row!: Row<Data>;

  updateItem({ record, own }: Entry<Data>): void {
    bindRow(this.row, record, this.index, own);
  }
}

/** Has rows for the records in sight only, however many there are. */
export class ScrollingRows<Data> extends UiScrollBase1<Entry<Data>> implements Rows<Data> {
  emptyTip!: Node;

  show(records: readonly Data[], { own, keepPlace = false }: RowOptions<Data> = {}): void {
    this.emptyTip.active = records.length === 0;
    if (!keepPlace) this.scrollToFixedPosition();
    // The same records may have changed inside.
    this.initializeReset();
    this.updateData(records.map((record) => ({ record, own })));
  }
}

/**
 * A list of any length to scroll through, with rows of one height. It shows the words `empty` when there are no
 * records, but not while it waits for them.
 */
export function rows<Data>(
  parent: Node,
  width: number,
  height: number,
  make: RowMaker<Data>,
  { empty = '', spacing = 10, ...fields }: NodeFields & { empty?: string; spacing?: number } = {},
): ScrollingRows<Data> {
  const { node, scroll } = list(parent, width, height, fields);
  const itemTemplate = (main: Node) => {
    const row = make(main);
    return row.node.add(RecycledRow<Data>, { row }).node;
  };
  const parts = { itemTemplate, scrollView: scroll, emptyTip: emptyTip(node, empty) };
  return node.add(ScrollingRows<Data>, { ...parts, spacing, offsetBottom: spacing });
}

/** A few cells, or rows of different heights, under a node whose `Layout` gives them their places. */
export function rowsIn<Data>(content: Node, make: RowMaker<Data>, emptyTip: Node | null = null): Rows<Data> {
  return content.add(PlainRows<Data>, { make, content, emptyTip });
}

/** Lists that are higher than this have room for a picture above the words. */
const ROOMY = 400;

/** What a list says when it has nothing to show; hidden until then. */
export function emptyTip(parent: Node, words: string): Node {
  const style = faded(texts.line);
  const { node } = text(parent, words, style, { name: 'empty', active: false, wrap: true, width: parent.width - 60 });
  if (words && parent.height > ROOMY) picture(node, 'ui/nobody', { name: 'nobody', y: 108 });
  return node;
}
