import { reportTACommon } from '#core/analytics/analytics';
import {
  Component,
  clock,
  type Easing,
  Emitter,
  type Node,
  type Playing,
  type Point,
  type Touch,
  tween,
} from '#engine';
import { isOnHedge } from './geometry';
import { Drag, fling, PageRow, TurnDirection } from './gestures';

const pageTurnDuration = 0.3;

interface PagerEvents {
  /** The point is measured on the page. */
  'touch-start-event': [Point];
  'click-event': [Point];
  'touch-end-event': [];
  /** The page has moved up or down, so other rows may be on the screen. */
  'vertical-move-event': [];
  'turn-page-event-start': [];
  /** `finish`: a drag has turned the page. `back`: it hasn't. */
  'turn-page-event-finish': [TurnDirection];
  'turn-page-event-back': [];
}

/** Moves pages that lie side by side under a finger: sideways from one to the next, up and down along each. */
export class Pager extends Component {
  /** The parent of all pages. At (0, 0) it shows the top of the first page. */
  content!: Node;
  tips!: Record<'left' | 'right', Node>;
  readonly events = new Emitter<PagerEvents>();

  currentPageIndex = 0;
  /** How many pages a drag can reach. */
  curLevelAmountOfAreas = 1;
  /** How far the page can be moved up. */
  maxHeight = 0;
  isTurnPageLocked = true;
  /** The direction of the last turn. */
  direction = TurnDirection.none;
  /** How far each page was moved up when the player left it. */
  readonly currentTurnPageY: number[] = [];

  private readonly drag = new Drag();
  private finger: { id: number; since: number; y: number } | null = null;
  private turn: Playing | null = null;
  private glide: Playing | null = null;

  get isTurningPage(): boolean {
    return this.turn?.isOver === false;
  }

  /** Calls `done` when the page has come to rest, unless another turn or a reset came first. */
  turnToPage(target: number, done: () => void): void {
    this.direction = Math.sign(target - this.currentPageIndex);
    if (this.direction) this.events.emit('turn-page-event-start');
    this.currentTurnPageY[this.currentPageIndex] = this.content.y;
    this.currentPageIndex = target;
    this.letGo();
    this.turn?.stop();
    const turn = tween(this.content).to(pageTurnDuration, { x: -target * this.node.width }, { easing: 'sineOut' });
    this.turn = turn
      .call(() => {
        this.turn = null;
        done();
      })
      .start();
  }

  verticalMoveToPos(y: number, seconds: number, easing: Easing = 'sineOut'): void {
    this.glide?.stop();
    // Flocks that only fly past aren't drawn, because their costumes would have to load.
    const onStep = () => Math.abs(y - this.content.y) < this.node.height && this.events.emit('vertical-move-event');
    this.glide = tween(this.content)
      .to(seconds, { y }, { easing, onStep })
      .call(() => this.drag.end())
      .start();
  }

  protected override onLoad(): void {
    const { node } = this;
    node.takesTaps = false;
    node.onCapture('touchstart', this.onTouchStart, this);
    node.onCapture('touchmove', this.onTouchMove, this);
    node.onCapture('touchend', (touch) => this.onTouchEnd(touch, true), this);
    node.onCapture('touchcancel', (touch) => this.onTouchEnd(touch, false), this);
    node.on('wheel', this.onWheel, this);
  }

  protected override onDisable(): void {
    this.letGo();
    this.turn?.stop();
    this.currentPageIndex = 0;
    this.direction = TurnDirection.none;
    this.content.setPosition(0, 0);
  }

  protected override onUpdate(): void {
    const x = this.isBusy ? 0 : this.content.x;
    for (const side of ['left', 'right'] as const) this.tips[side].set(this.row.edgeTip(x, side));
  }

  private get isBusy(): boolean {
    return this.isTurningPage || this.isTurnPageLocked;
  }

  private get row(): PageRow {
    return new PageRow(this.node.width, this.curLevelAmountOfAreas);
  }

  private letGo(): void {
    this.finger = null;
    this.glide?.stop();
    this.drag.end();
    this.events.emit('touch-end-event');
  }

  /** A finger that stops a gliding page continues the drag, so it doesn't tap anything. */
  private readonly onTouchStart = (touch: Touch): void => {
    if (this.isBusy || this.finger) return;
    this.glide?.stop();
    this.finger = { id: touch.id, since: clock.time, y: this.content.y };
    this.events.emit('touch-start-event', this.onPage(touch));
  };

  private readonly onTouchMove = (touch: Touch): void => {
    if (touch.id !== this.finger?.id || this.isBusy) return;
    const { content, drag } = this;
    if (drag.scrollType === 'none') drag.judgeMove(touch.delta);
    else if (drag.scrollType === 'horizontal') content.x = this.row.horizontalMove(content.x, touch.delta.x);
    if (drag.scrollType === 'vertical') this.verticalMove(touch.delta.y);
    if (drag.scrollType !== 'none') touch.takeOver(this.node);
  };

  private onTouchEnd(touch: Touch, isLifted: boolean): void {
    const { finger, drag } = this;
    if (touch.id !== finger?.id) return;
    this.finger = null;
    const seconds = Math.max(clock.time - finger.since, 1 / clock.frameRate);
    if (drag.scrollType === 'horizontal') this.release(seconds);
    else if (drag.scrollType === 'vertical') this.autoVerticalMove(this.content.y - finger.y, seconds);
    // Players who tap the hedge don't mean the mibos behind it.
    else if (isLifted && !this.isBusy && !isOnHedge(touch.point, this.node.width))
      this.events.emit('click-event', this.onPage(touch));
    this.events.emit('touch-end-event');
  }

  private readonly onWheel = ({ wheel }: Touch): void => {
    if (this.isBusy || this.finger) return;
    this.letGo();
    this.verticalMove(-wheel);
  };

  private verticalMove(step: number): void {
    this.content.y = this.withinPage(this.content.y + step);
    this.events.emit('vertical-move-event');
  }

  private autoVerticalMove(way: number, time: number): void {
    const { distance, seconds } = fling(way, time);
    const y = this.withinPage(this.content.y + distance);
    // At the end of the page nothing glides. The drag is over at once, so the next touch can be a tap.
    this.verticalMoveToPos(y, y === this.content.y ? 0 : seconds, 'quartOut');
  }

  private release(seconds: number): void {
    const page = this.currentPageIndex;
    const { direction, isFar } = this.row.release(this.content.x, page, seconds);
    if (isFar && direction === TurnDirection.right) reportTACommon('local_rank', { action: 4 });
    const target = Math.max(0, page + direction);
    this.turnToPage(target, () =>
      target === page
        ? this.events.emit('turn-page-event-back')
        : this.events.emit('turn-page-event-finish', direction),
    );
  }

  private withinPage(y: number): number {
    return Math.min(this.maxHeight, Math.max(0, y));
  }

  private onPage({ point }: Touch): Point {
    const { x, y } = this.content.toLocal(point);
    return { x: x - (this.currentPageIndex + 0.5) * this.node.width, y };
  }
}
