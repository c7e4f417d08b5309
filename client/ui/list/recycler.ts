import { Log } from '#core/log';
import { Component, Layout, Node, type Point, type ScrollView } from '#engine';
import { type Template, UiDynamicTemplateItem } from './ui-dynamic-template-item';

/** Records from one place up to another one, which isn't among them. Or a stretch of the column, from record 0 on. */
export interface Span {
  from: number;
  to: number;
}

/**
 * Shows any number of records in a scroll view with a handful of rows, which go from record to record. Derived classes
 * say which records have a row, and what changes with a new list.
 */
export abstract class Recycler<T extends object> extends Component {
  itemTemplate!: Template;
  scrollView!: ScrollView;
  /** The room between rows, and before the first one. */
  spacing = 0;
  /** Room above the header and below the footer. */
  offsetTop = 0;
  offsetBottom = 0;
  /** Shows the records of `debugListJson` at load. */
  isDebug = false;
  debugListJson = '';

  dataList: readonly T[] = [];
  totalCount = 0;
  /** The rows in use, by the place of their record. */
  readonly entityNodeList = new Map<number, Node>();

  /** Rows without a record. They stay in the list, hidden, and are destroyed with it. */
  private readonly pool: Node[] = [];
  private built: { header: Node; main: Node; footer: Node; itemHeight: number } | null = null;
  private filled: Span | null = null;

  get header(): Node {
    return this.parts.header;
  }

  /** As high as all records together; the rows lie in it. */
  get main(): Node {
    return this.parts.main;
  }

  get footer(): Node {
    return this.parts.footer;
  }

  get itemHeight(): number {
    return this.parts.itemHeight;
  }

  /** Shows other records, unless they say the same. Each gains an `index` when it is shown. */
  updateData(list: T[] | null | undefined, reset = true): void {
    if (list) this.take(list, reset);
  }

  /** Whether a list says anything else than the one that is shown. Records inside records count by identity. */
  checkDataChange(list: readonly T[]): boolean {
    const differs = (record: T, old?: T) =>
      // biome-ignore lint/suspicious/noDoubleEquals: servers send the same number now as a number, now as a text
      record !== old && (Object.keys(record) as (keyof T)[]).some((field) => record[field] != old?.[field]);
    return list.length !== this.totalCount || list.some((record, index) => differs(record, this.dataList[index]));
  }

  setHeaderHeight(height: number): void {
    this.header.height = height;
    this.arrange();
  }

  setFooterHeight(height: number): void {
    this.footer.height = height;
    this.offsetBottom = height;
    this.arrange();
  }

  /** Scrolls back to the top. */
  scrollToFixedPosition(seconds = 0): void {
    this.scrollView.scrollToTop(seconds);
  }

  getItemComponent(node: Node): UiDynamicTemplateItem<T> | null {
    return node.get(UiDynamicTemplateItem<T>);
  }

  getPositionInView(node: Node): Point | null {
    return node.parent?.toSpaceOf(this.scrollView.node, node) ?? null;
  }

  /** Takes all rows back. The records in sight get theirs again before the next picture. */
  initializeReset(): void {
    this.fill({ from: 0, to: 0 });
  }

  /** Destroys the rows that no record has now. */
  clearPool(): void {
    for (const node of this.pool.splice(0)) node.destroy();
  }

  /** The records that should have a row now. It is called in every frame, so it must not look at all records. */
  protected abstract wanted(): Span;

  /** There are other records now; `before` is how many there were. */
  protected abstract rebuild(before: number, reset: boolean): void;

  /** Whether record 0 lies lowest. */
  protected get isBottomUp(): boolean {
    return false;
  }

  /** The distance from one row to the next. */
  protected get step(): number {
    return this.itemHeight + this.spacing;
  }

  /** The stretch of the column between the view's edges. */
  protected get view(): Span {
    const { node, content } = this.scrollView;
    const { y, height } = node.box;
    const bottom = y - this.main.y - content.y;
    return this.isBottomUp ? { from: bottom, to: bottom + height } : { from: -bottom - height, to: -bottom };
  }

  /** The records of which something can be seen. */
  protected get inSight(): Span {
    const { view, step, totalCount } = this;
    const inside = (index: number) => Math.max(0, Math.min(totalCount, index));
    return { from: inside(Math.floor(view.from / step)), to: inside(Math.ceil(view.to / step)) };
  }

  protected override onLoad(): void {
    this.arrange();
    if (!this.isDebug || !this.debugListJson) return;
    try {
      this.updateData(JSON.parse(this.debugListJson));
    } catch (error) {
      Log.Error('ui-scroll-base debug mode err', error);
    }
  }

  /** Runs after all scrolling and before the picture, so the list shows no gap however far it went in this frame. */
  protected override onLateUpdate(): void {
    this.fill(this.wanted());
  }

  protected take(list: T[], reset: boolean): void {
    if (this.checkDataChange(list)) {
      const before = this.totalCount;
      this.dataList = list;
      this.totalCount = list.length;
      this.rebuild(before, reset);
    }
    this.fill(this.wanted());
  }

  /** Hook: header, main and footer were just made. */
  protected furnish(): void {}

  /** Puts header, main and footer below each other now, and keeps the view inside them. */
  protected arrange(): void {
    const { scrollView, main } = this;
    const { y } = scrollView.offset;
    main.parent!.get(Layout)!.run();
    // A hidden scroll view doesn't hear that its content has another size.
    if (!scrollView.isRunning || y > scrollView.limit.y) scrollView.scrollTo({ y });
  }

  /** Lets a row show a record. */
  protected bind(node: Node, index: number, record: T | undefined = this.dataList[index]): void {
    const item = this.getItemComponent(node);
    if (!item) {
      Log.Warn('item component is null');
      return;
    }
    item.index = index;
    item.updateItem(Object.assign(record ?? ({} as T), { index }));
  }

  /** Gives a row to these records, and takes all others back. */
  protected fill({ from, to }: Span): void {
    if (this.filled?.from === from && this.filled.to === to) return;
    this.filled = { from, to };
    // The first row is taken back last, so that each record of a list that is filled anew finds its own again.
    for (const [index, node] of [...this.entityNodeList].sort(([one], [other]) => other - one)) {
      if (index >= from && index < to) continue;
      this.entityNodeList.delete(index);
      node.active = false;
      this.pool.push(node);
    }
    for (let index = from; index < to; index++) {
      // Rows lie in the order of their records, so that parts that stick out overlap the same neighbour at all times.
      (this.entityNodeList.get(index) ?? this.give(index)).siblingIndex = -1;
    }
  }

  private give(index: number): Node {
    const node = this.pool.pop() ?? this.itemTemplate(this.main);
    const middle = (index + 1) * this.step - this.itemHeight / 2;
    node.setPosition(0, (this.isBottomUp ? middle : -middle) + (node.anchorY - 0.5) * node.height);
    node.active = true;
    this.entityNodeList.set(index, node);
    this.bind(node, index);
    return node;
  }

  /** Made when first needed, because a list on a hidden page gets its records before it loads. */
  private get parts() {
    if (this.built) return this.built;
    const { content } = this.scrollView;
    content.destroyChildren();
    content.get(Layout)?.destroy();
    const part = (name: string, anchorY = 1) => content.addChild(new Node({ name, width: content.width, anchorY }));
    const [header, main, footer] = [part('header'), part('main', this.isBottomUp ? 0 : 1), part('footer')];
    const first = this.itemTemplate(main);
    first.active = false;
    this.pool.push(first);
    const parts = { header, main, footer, itemHeight: first.height };
    this.built = parts;
    content.add(Layout, { flow: 'column', padding: [0, this.offsetTop, 0, this.offsetBottom] }).run();
    this.furnish();
    this.scrollView.scrollToTop();
    return parts;
  }
}

/** Any class of lists, for functions that derive another class from it. */
// biome-ignore lint/suspicious/noExplicitAny: the language asks for it in a class that is made by a function
export type RecyclerClass = abstract new (...args: any[]) => Recycler<any>;
