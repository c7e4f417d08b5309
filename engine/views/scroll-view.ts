import { Component } from '../component';
import { Emitter } from '../emitter';
import type { Box, Point } from '../geometry';
import type { Node } from '../node';
import type { Touch } from '../touch';
import { Glide } from './glide';
import { Layout } from './layout';

interface ScrollEvents {
  /** The content moved. */
  scroll: [];
  /** The content has come to rest. */
  rest: [];
  /** The finger that scrolled was lifted. */
  release: [];
  /** A finger, the wheel or momentum brought the content beyond that end. */
  top: [];
  bottom: [];
  left: [];
  right: [];
}

/** A finger that has moved this far scrolls, and doesn't press any more what it is on. */
const SLOP = 12;

const AXES = ['x', 'y'] as const;
type Axis = (typeof AXES)[number];
const ENDS = { x: ['left', 'right'], y: ['top', 'bottom'] } as const;

/** Moves a larger node within the box of its own one. A `Mask` beside it hides what is outside. */
export class ScrollView extends Component {
  /** The child that moves. It begins in the upper left corner. */
  content!: Node;
  vertical = true;
  horizontal = false;
  /** Whether the content moves on when the finger is lifted. */
  inertia = true;
  /** Whether the content can be pulled beyond its ends, and comes back. */
  bounces = true;
  readonly events = new Emitter<ScrollEvents>();

  readonly #glides = { x: new Glide(), y: new Glide() };
  #finger: Touch | null = null;
  /** Whether the finger has moved far enough to scroll, and the point from which its next move counts. */
  #scrolls = false;
  #last: Point = { x: 0, y: 0 };
  #rests = true;
  #placed = false;
  /** The boxes of view and content at the last look; when one changes, the content keeps its offset. */
  #boxes: { view: Box; content: Box } | null = null;

  /** How far the content has moved away from its beginning: 0, 0 shows its upper left corner. */
  get offset(): Point {
    const { view, content } = this.#boxes ?? this.boxes();
    return {
      x: view.x - content.x - this.content.x,
      y: content.y + content.height + this.content.y - view.y - view.height,
    };
  }

  /** The offset that shows the content's lower right corner. */
  get limit(): Point {
    this.content.get(Layout)?.settle();
    return {
      x: Math.max(0, this.content.width - this.node.width),
      y: Math.max(0, this.content.height - this.node.height),
    };
  }

  /** Moves the content, at once or in some time. A direction that isn't given stays as it is. */
  scrollTo(offset: Partial<Point>, seconds = 0): void {
    this.look();
    for (const axis of this.axes) {
      const to = offset[axis];
      if (to !== undefined) this.#glides[axis].go(to, seconds);
    }
    this.show();
  }

  scrollToTop(seconds = 0): void {
    this.scrollTo({ y: 0 }, seconds);
  }

  scrollToBottom(seconds = 0): void {
    this.scrollTo({ y: Number.MAX_VALUE }, seconds);
  }

  protected override onEnable(): void {
    const { node } = this;
    this.look();
    if (!this.#placed) this.put({ x: 0, y: 0 });
    node.takesTaps = false;
    node.onCapture('touchstart', this.press, this);
    node.onCapture('touchmove', this.drag, this);
    node.onCapture('touchend', this.lift, this);
    node.onCapture('touchcancel', this.lift, this);
    node.on('wheel', this.turn, this);
    node.on('resize', this.resized, this);
    this.content.on('resize', this.resized, this);
  }

  protected override onDisable(): void {
    const { node } = this;
    node.off('touchstart', this.press, this);
    node.off('touchmove', this.drag, this);
    node.off('touchend', this.lift, this);
    node.off('touchcancel', this.lift, this);
    node.off('wheel', this.turn, this);
    node.off('resize', this.resized, this);
    this.content.off('resize', this.resized, this);
    this.#finger = null;
    for (const axis of AXES) this.#glides[axis].stop();
  }

  protected override onUpdate(seconds: number): void {
    const { x, y } = this.#glides;
    if (this.#finger || x.moves || y.moves) {
      this.look();
      x.step(seconds);
      y.step(seconds);
      this.show();
    } else if (!this.#rests) {
      this.#rests = true;
      this.events.emit('rest');
    }
  }

  private readonly press = (touch: Touch): void => {
    if (this.#finger) return;
    const { x, y } = this.#glides;
    // A finger that stops the content presses nothing in it.
    this.#scrolls = x.moves || y.moves;
    if (this.#scrolls) touch.takeOver(this.node);
    this.#finger = touch;
    this.#last = this.node.toLocal(touch.point);
    this.look();
    x.hold();
    y.hold();
  };

  private readonly drag = (touch: Touch): void => {
    if (touch !== this.#finger) return;
    const point = this.node.toLocal(touch.point);
    const way = { x: this.#last.x - point.x, y: point.y - this.#last.y };
    if (!this.#scrolls) {
      const main = Math.abs(way.x) > Math.abs(way.y) ? 'x' : 'y';
      if (Math.abs(way[main]) < SLOP) return;
      // A finger that moves in the other direction may scroll a list inside this one.
      if (!this.axes.includes(main)) {
        this.letGo();
        return;
      }
      this.#scrolls = true;
      touch.takeOver(this.node);
    } else {
      this.look();
      for (const axis of this.axes) this.#glides[axis].pull(way[axis]);
      this.show();
    }
    this.#last = point;
  };

  private readonly lift = (touch: Touch): void => {
    if (touch !== this.#finger) return;
    this.letGo();
    this.events.emit('release');
  };

  private readonly turn = (touch: Touch): void => {
    const axis = this.axes.at(-1);
    if (!axis || this.limit[axis] === 0) return;
    touch.stop();
    this.look();
    this.#glides[axis].push(0 - touch.wheel);
    this.show();
  };

  private readonly resized = (): void => {
    const { offset } = this;
    this.#boxes = this.boxes();
    this.put(offset);
    if (this.#finger || !this.#rests) return;
    this.scrollTo(offset);
  };

  private letGo(): void {
    this.#finger = null;
    this.look();
    for (const axis of this.axes) this.#glides[axis].release(this.inertia);
  }

  /** The directions in which the content moves. */
  private get axes(): Axis[] {
    return AXES.filter((axis) => (axis === 'x' ? this.horizontal : this.vertical));
  }

  private boxes(): { view: Box; content: Box } {
    return { view: this.node.box, content: this.content.box };
  }

  /** Brings the glides up to date: others may have moved the content or changed its size. */
  private look(): void {
    const { limit } = this;
    this.#boxes = this.boxes();
    const { offset } = this;
    for (const axis of AXES) {
      const glide = this.#glides[axis];
      glide.limit = limit[axis];
      glide.offset = offset[axis];
      glide.bounces = this.bounces;
    }
  }

  /** Puts the content where the glides say, and sends the events. */
  private show(): void {
    const { x, y } = this.#glides;
    const before = this.offset;
    this.put({ x: x.offset, y: y.offset });
    if (x.offset !== before.x || y.offset !== before.y) {
      this.#rests = false;
      this.events.emit('scroll');
    }
    for (const axis of this.axes) {
      const end = this.#glides[axis].reached();
      if (end !== 0) this.events.emit(ENDS[axis][end < 0 ? 0 : 1]);
    }
  }

  private put({ x, y }: Point): void {
    const { view, content } = this.#boxes!;
    this.#placed = true;
    if (this.horizontal) this.content.x = view.x - content.x - x;
    if (this.vertical) this.content.y = y + view.y + view.height - content.y - content.height;
  }
}
