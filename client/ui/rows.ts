import { Component, type Node, type NodeFields, type ScrollView } from '#engine';
import { list, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

/** What shows one record after another: a component, or a node with a function. */
export interface Row<Data> {
  node: Node;
  /** Sets all that differs between records: the row has shown others before. */
  show(record: Data, index: number): void;
  /** Looks like the player's own row, or not. Without it the node's own picture turns yellow. */
  markOwn?(isOwn: boolean): void;
}

/** Builds a row from the kit, under a parent. */
export type RowMaker<Data> = (parent: Node) => Row<Data>;

export interface RowOptions<Data> {
  /** Which record is the player's. */
  own?: (record: Data) => boolean;
  /** Stays where it was scrolled to; else it begins at the top. */
  keepPlace?: boolean;
}

/** A list as a dialog sees it, however it keeps its rows. */
export interface Rows<Data> {
  readonly node: Node;
  show(records: readonly Data[], options?: RowOptions<Data>): void;
}

/** Shows a record in a row. */
export function bindRow<Data>(row: Row<Data>, record: Data, index: number, own?: (record: Data) => boolean): void {
  const isOwn = own?.(record) ?? false;
  if (row.markOwn) row.markOwn(isOwn);
  else if (own || row.node.tint === colours.own) row.node.tint = isOwn ? colours.own : colours.white;
  row.show(record, index);
}

/** Has a row for each record. Those that a shorter list doesn't need wait hidden for a longer one. */
class PlainRows<Data> extends Component implements Rows<Data> {
  make!: RowMaker<Data>;
  content!: Node;
  scroll: ScrollView | null = null;
  emptyTip: Node | null = null;
  readonly #rows: Row<Data>[] = [];

  show(records: readonly Data[], { own, keepPlace = false }: RowOptions<Data> = {}): void {
    while (this.#rows.length < records.length) this.#rows.push(this.make(this.content));
    for (const [index, row] of this.#rows.entries()) {
      row.node.active = index < records.length;
      if (row.node.active) bindRow(row, records[index]!, index, own);
    }
    if (this.emptyTip) this.emptyTip.active = records.length === 0;
    if (!keepPlace) this.scroll?.scrollToTop();
  }
}

/** A list to scroll through. Its `empty` tip is seen when it was given no records, not while it waits for them. */
export function rows<Data>(
  parent: Node,
  width: number,
  height: number,
  make: RowMaker<Data>,
  { empty = '', ...fields }: NodeFields & { empty?: string } = {},
): Rows<Data> {
  const { node, content, scroll } = list(parent, width, height, fields);
  return node.add(PlainRows<Data>, { make, content, scroll, emptyTip: emptyTip(node, empty) });
}

/** A few rows or cells that don't scroll, under a node whose `Layout` gives them their places. */
export function rowsIn<Data>(content: Node, make: RowMaker<Data>, emptyTip: Node | null = null): Rows<Data> {
  return content.add(PlainRows<Data>, { make, content, emptyTip });
}

/** What a list says when it has nothing to show; hidden until then. */
export function emptyTip(parent: Node, words: string): Node {
  const style = { ...texts.line, colour: colours.faded };
  return text(parent, words, style, { name: 'empty', active: false, wrap: true, width: parent.width - 60 }).node;
}
