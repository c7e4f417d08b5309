import { Component, type Node, type Point, stopTweens, type Tween, tween } from '#engine';
import { type Ring, StackCardSource } from '#rules/stack-card/ring';
import { figure } from '../ring/figures';
import { coveredOrder } from '../ring/ring-look';
import { ringView } from '../ring/ring-view';
import type { StackCardItem } from '../ring/stack-card-item';

/** Units a second. */
const SPEED = 4000;
/** The ring below makes room this many seconds before the next one lands. */
const EARLY = 0.4;
const FLYING = { fromPool: 8000, fromProp: 2000 };

export const calculateDistance = (one: Point, other: Point): number => Math.hypot(one.x - other.x, one.y - other.y);

/** The spoon: rings fly onto it, and only the last one stays in sight. */
export class StackCardCollection extends Component {
  cardBox!: Node;

  /** All rings that were put on the spoon, oldest first. Some may still be flying. */
  private cardList: Ring[] = [];
  private cardNodeList: StackCardItem[] = [];
  /** The node in the pool that held the last ring. An undo puts the ring back there. */
  private itemParent: Node | null = null;

  /** The ring on top. */
  get current(): StackCardItem | undefined {
    return this.cardNodeList[this.cardNodeList.length - 1];
  }

  reset(): void {
    for (const { node } of this.cardNodeList) node.destroy();
    this.cardList = [];
    this.cardNodeList = [];
  }

  setStartCard(ring: Ring, scale: number): void {
    const view = ringView(this.cardBox, { scale });
    view.setStartCard(ring);
    view.takeAnimAfter(false);
    this.put(ring, view);
  }

  /** A ring with the same animal as the one below drops onto it. Any other animal rolls up, and is thrown as a ball. */
  takeCard(ring: Ring, view: StackCardItem): void {
    const below = this.cardList[this.cardList.length - 1];
    const index = this.put(ring, view);
    if (!view.isValid) return;
    this.itemParent = view.node.parent;
    view.node.zIndex = FLYING.fromPool + index;
    view.takeAnimBefore();
    if (!below || below.cardType === ring.cardType || ring.source === StackCardSource.dealProp) {
      const { target, seconds } = this.wayOf(view, 0.1);
      this.drop(view, index, seconds, tween(view.node).to(seconds, { ...target }, { easing: 'quadIn' }));
      return;
    }
    const { target, seconds } = this.wayOf(view, 0.3);
    const flight = tween(view.node)
      .delay(view.takeCatAnim())
      .sequence(arc(view.node, target, seconds));
    const arrive = (): void => {
      this.land(view, index);
      view.collectionTakeCatFlyToAfter(ring.cardType);
      if (view.isDisappear) this.invisible(view);
      this.flyTo(index, false);
    };
    this.fly(view, seconds, flight.call(arrive), () => this.cardNodeList[index - 2]?.collectionTakeCatSwitchAnim());
  }

  /** Lets a rainbow ring fly from its tray onto the spoon. */
  useCardProp(ring: Ring, view: StackCardItem): void {
    const index = this.put(ring, view);
    if (!view.isValid) return;
    view.node.zIndex = FLYING.fromProp + index;
    view.useCardProp();
    view.takeAnimBefore();
    const { target, seconds } = this.wayOf(view, 0.1);
    this.drop(view, index, seconds, arc(view.node, target, seconds));
  }

  /** The undo: the top ring flies back to its place in the pool. */
  useRevocationProp(ring: Ring, place: Point): void {
    this.cardList.pop();
    const view = this.cardNodeList.pop();
    if (!view || !this.itemParent) return;
    const { node } = view;
    stopTweens(node);
    node.moveTo(this.itemParent, { keepPlace: true });
    node.zIndex = coveredOrder(ring);
    view.cardInfo = ring;
    view.backCardBox();
    tween(node)
      .to((place.y - node.y) / SPEED + 0.1, { ...place })
      .start();
    this.current?.backCollection();
  }

  /** Shows ripples where a ring has been. */
  generateRippleSpine({ parent, x, y, scale, zIndex }: Node, ring: Ring): void {
    if (!parent) return;
    const ripple = figure(parent, 'ring', { name: 'ripple', x, y, scale, zIndex: zIndex - 1 });
    ripple.play(`Remove${ring.colorType}`, 1, () => ripple.node.destroy());
  }

  /** Shows the animal that the tutorial has given to the top ring. */
  openCardType(animal: number): void {
    const top = this.cardList[this.cardList.length - 1];
    if (top) top.cardType = animal;
    this.current?.openCardType();
  }

  /** Returns the ring's place on the spoon, from 1. */
  private put(ring: Ring, view: StackCardItem): number {
    this.cardList.push(ring.clone());
    return this.cardNodeList.push(view);
  }

  private wayOf({ node }: StackCardItem, least: number): { target: Point; seconds: number } {
    const target = node.parent!.toLocal(this.cardBox.worldPosition);
    return { target, seconds: calculateDistance(node, target) / SPEED + least };
  }

  /** Lets a ring fly together with its animal. It bounces when it lands. */
  private drop(view: StackCardItem, index: number, seconds: number, flight: Tween): void {
    const arrive = (): void => {
      this.land(view, index);
      if (view.isDisappear) this.invisible(view);
      else view.goToCollectionBefore();
      this.flyTo(index);
    };
    view.takeAnim();
    this.fly(view, seconds, flight.call(arrive), () => this.flyTo(index));
  }

  private fly({ node }: StackCardItem, seconds: number, flight: Tween, makeRoom: () => void): void {
    tween(node)
      .delay(Math.max(0, seconds - EARLY))
      .call(makeRoom)
      .start();
    flight.start();
  }

  private land(view: StackCardItem, index: number): void {
    view.node.moveTo(this.cardBox);
    view.node.set({ x: 0, y: 0, zIndex: index });
    view.takeAnimAfter();
  }

  /** Hides the ring below this place on the spoon. If that one is still flying, it is hidden when it lands. */
  private flyTo(index: number, isAnimated = true): void {
    const below = this.cardNodeList[index - 2];
    if (!below?.isValid) return;
    below.isDisappear = true;
    if (!below.isFlyTo || !below.node.active) return;
    const hide = () => this.invisible(below);
    if (isAnimated) tween(below.node).delay(0.1).to(0.1, { scale: 0 }).call(hide).start();
    else hide();
  }

  private invisible(view: StackCardItem): void {
    stopTweens(view.node);
    view.invisible();
  }
}

function arc(node: Node, target: Point, seconds: number): Tween {
  const { x, y } = target;
  return tween(node).bezierTo(seconds, [{ x, y: node.y + 600 }, { x, y: y + 200 }, target]);
}
