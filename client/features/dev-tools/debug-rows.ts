import { type Component, Label, type Node, NodePool } from '#engine';
import { colours } from '#ui/theme';

/** The number of rows that are created ahead. */
const STOCK = 30;

/** One list of the inspector, with lines of text from a pool. The line that was touched last is red. */
export class DebugRows {
  private readonly pool: NodePool;
  private marked: Label | null = null;

  constructor(
    private readonly list: Node,
    template: Node,
    owner: Component,
  ) {
    this.pool = new NodePool(() => template.clone(), owner);
    this.pool.fill(STOCK);
  }

  add(words: string, touched?: (row: Label) => void, indent = 0): void {
    const node = this.pool.get();
    const row = node.getBelow(Label)!;
    row.text = words;
    row.node.x = indent - node.width / 2;
    node.active = true;
    if (touched) node.on('touchend', () => touched(row));
    this.list.addChild(node);
  }

  mark(row: Label | null): void {
    if (this.marked) this.marked.node.tint = colours.white;
    if (row) row.node.tint = colours.red;
    this.marked = row;
  }

  clear(): void {
    this.mark(null);
    for (const node of [...this.list.children]) {
      node.offAll('touchend');
      this.pool.put(node);
    }
  }
}
