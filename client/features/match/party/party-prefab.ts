import { Component, type Point, stopTweens, tween } from '#engine';
import type { Mibo } from '#ui/mascot/mibo';
import { onRing, type RingPlace } from './rings';

/** The scale of a guest's figure, and of the one in the middle. */
export const GUEST_SCALE = 0.4;
const HERO_SCALE = 0.62;
/** Units a second: while the player still plays, and when the party gathers. */
const STROLL = 80;
const HURRY = 160;
/** Seconds from one mibo that sets out to the next. */
const INTERVAL = 10;

/** A guest of the party: it crosses the screen, takes its place on a ring, and dances there. */
export class PartyPrefab extends Component {
  mibo!: Mibo;
  home!: RingPlace;

  protected override onLoad(): void {
    this.mibo.node.scale = this.home.ring === 0 ? HERO_SCALE : GUEST_SCALE;
  }

  /** Crosses the screen again and again, from one end of its lane to the other. No lane lies above `top`. */
  lineAnimation(order: number, side: number, top: number): void {
    const { node, home } = this;
    const lane = home.y + Math.random() * (home.y < 0 ? 0 - side : top - home.y);
    node.setPosition(0 - side, lane);
    // A guest that waits isn't visible, even if the window grows.
    node.opacity = 0;
    this.mibo.play('Run', 0);
    const lap = tween(node)
      .set({ x: 0 - side, opacity: 0 })
      .delay(INTERVAL * order)
      .set({ opacity: 255 })
      .to((2 * side) / STROLL, { x: side });
    tween(node).forever(lap).start();
  }

  /** Goes to its place. Resolves when it is there. */
  async queueAnimation(side: number): Promise<void> {
    const { node, home } = this;
    stopTweens(node);
    node.opacity = 255;
    // A guest that hasn't set out yet may come from the other side.
    if (node.x <= 0 - side && Math.random() < 0.5) node.x = side;
    this.look(node.x <= home.x);
    this.mibo.play('Run2', 0);
    const { x, y } = home;
    await tween(node)
      .to(Math.hypot(x - node.x, y - node.y) / HURRY, { x, y }, { easing: 'sineOut' })
      .start();
    this.cheer();
  }

  cheer(): void {
    this.look(true);
    this.mibo.play('Jump2', 0);
  }

  /** Dances to and fro on its ring. Neighbouring rings move in opposite directions. */
  unifyAnimation(): void {
    const { x, y, radius, angle, step, ring } = this.home;
    const ahead = onRing(radius, angle + ((ring % 2 ? -1 : 1) * step) / 4);
    const hop = (to: Point) =>
      tween(this.node)
        .call(() => this.mibo.play('Run', 0))
        .to(0.25, to)
        .call(() => this.mibo.play('Jump2', 0))
        .delay(1.33);
    stopTweens(this.node);
    tween(this.node)
      .forever(tween(this.node).sequence(hop(ahead), hop({ x, y })))
      .start();
  }

  protected override onUpdate(): void {
    // Guests that stand lower are nearer. Nobody hides the one in the middle.
    this.node.zIndex = this.home.ring === 0 ? 1000 : 0 - this.node.y;
  }

  private look(toTheRight: boolean): void {
    const { node } = this.mibo;
    node.scaleX = toTheRight ? node.scaleY : 0 - node.scaleY;
  }
}
