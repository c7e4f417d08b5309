import { Component, Layout, Mask, Node, type NodeFields, ScrollView } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';

/** A finger that has pulled this share of a page turns it. */
const TURNS = 0.15;

/** Pages side by side, of which one is seen. A swipe turns them, and a row of marks tells which one it is. */
export class PageView extends Component {
  scroll!: ScrollView;
  marks!: Node;
  /** Hook: another page is shown, or on its way. */
  onTurn: (index: number) => void = () => {};
  current = 0;

  get count(): number {
    return this.scroll.content.children.length;
  }

  /** An empty page behind the last one, as large as the view. */
  addPage(): Node {
    const { width, height } = this.node;
    picture(this.marks, 'ui/knob', { name: 'mark', width: 24, height: 24 });
    const page = this.scroll.content.addChild(new Node({ name: 'page', width, height }));
    this.mark();
    return page;
  }

  removeAllPages(): void {
    this.scroll.content.destroyChildren();
    this.marks.destroyChildren();
    this.current = 0;
  }

  scrollToPage(index: number, seconds = 0.3): void {
    this.current = Math.max(0, Math.min(index, this.count - 1));
    this.scroll.scrollTo({ x: this.current * this.node.width }, this.pulled === 0 ? 0 : seconds);
    this.mark();
    this.onTurn(this.current);
  }

  protected override onLoad(): void {
    this.scroll.events.on('release', this.settle, this);
    // The mouse wheel scrolls without a finger that lifts.
    this.scroll.events.on('rest', () => Math.abs(this.pulled) > 0.01 && this.settle(), this);
  }

  /** How many pages the view is beyond the current one. */
  private get pulled(): number {
    return this.scroll.offset.x / this.node.width - this.current;
  }

  private readonly settle = (): void => {
    const { pulled } = this;
    this.scrollToPage(this.current + Math.sign(pulled) * Math.ceil(Math.abs(pulled) - TURNS));
  };

  private mark(): void {
    this.marks.active = this.count > 1;
    for (const [index, mark] of this.marks.children.entries()) {
      mark.tint = index === this.current ? colours.coral : colours.white;
    }
  }
}

/** Pages with their marks, which stand `marksBelow` the pages. */
export function pageView(
  parent: Node,
  width: number,
  height: number,
  { marksBelow = 30, ...fields }: NodeFields & { marksBelow?: number } = {},
): PageView {
  const node = parent.addChild(new Node({ name: 'pages', width, height, ...fields }));
  const view = node.addChild(new Node({ name: 'view', width, height }));
  view.add(Mask);
  const content = view.addChild(new Node({ name: 'content', height }));
  content.add(Layout);
  const scroll = view.add(ScrollView, { content, horizontal: true, vertical: false, inertia: false });
  const marks = node.addChild(new Node({ name: 'marks', y: -height / 2 - marksBelow }));
  marks.add(Layout, { spacingX: 12 });
  return node.add(PageView, { scroll, marks });
}
