import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { Component, type Node, type Point, stopTweens, tween } from '#engine';
import { bounce } from '#ui/motion';

/** How far from their middle coins pop up at the most. */
const SPREAD = 40;

export interface CoinOptions {
  /** A file of "audio/sound/" that is heard with each coin. */
  sound?: string;
  /** Called when the first coin has arrived. */
  firstCallBack?: () => void;
  /** Called when the last coin has arrived. */
  callBack?: () => void;
}

/** Lets coins pop up in the parent, drift a little, and fly to the counter that they belong to. */
export abstract class CoinFlight extends Component {
  /** A hidden coin, which is copied for each one that flies. */
  coinFlyNode!: Node;
  /** Seconds in which a coin grows, and in which it flies. */
  protected abstract readonly seconds: number;
  protected abstract readonly coinScale: number;

  private isStopped = false;

  /** No more coins come up. Those on their way land in silence. */
  stop(): void {
    this.isStopped = true;
  }

  /** Resolves when the last coin has arrived. */
  protected async fly(target: Node, count: number, middle: Point, options: CoinOptions): Promise<void> {
    this.isStopped = false;
    const places = Array.from({ length: count }, () => ({
      x: middle.x + rnd(-SPREAD, SPREAD - 1),
      y: middle.y + rnd(-SPREAD, SPREAD - 1),
    }));
    // The lowest come first.
    places.sort((a, b) => a.y - b.y);
    const parent = this.node.parent!;
    const { x, y } = parent.toLocal(target.worldPosition);
    const flights = places.map((place, index) => {
      const coin = parent.addChild(this.coinFlyNode.clone().set({ ...place, scale: 0, active: true }));
      return new Promise<void>((resolve) => {
        tween(coin)
          .delay(0.1 * index)
          .call(() => {
            if (!this.isStopped) return this.appear?.(coin);
            coin.destroy();
            resolve();
          })
          .to(this.seconds, { scale: this.coinScale }, { easing: 'backOut' })
          .by(0.05 * (count - index), drift())
          .call(() => this.leave?.(coin))
          .to(this.seconds, { x, y }, { easing: 'cubicOut' })
          .call(() => {
            coin.destroy();
            land(target, this.isStopped ? undefined : options.sound);
            if (index === 0) options.firstCallBack?.();
            resolve();
          })
          .start();
      });
    });
    await Promise.all(flights);
    if (count > 0 && this.isValid) options.callBack?.();
  }

  /** Hook: a coin begins to grow. */
  protected appear?(coin: Node): void;
  /** Hook: a coin sets out for the counter. */
  protected leave?(coin: Node): void;
}

function drift(): Point {
  const radius = rnd(SPREAD, 2 * SPREAD - 1);
  const x = rnd(radius - 1);
  const anySide = (length: number): number => (rnd(1) ? -length : length);
  return { x: anySide(x), y: anySide(Math.sqrt(radius ** 2 - x ** 2)) };
}

function land(target: Node, sound?: string): void {
  if (sound) Audio.playAudioMusic(`audio/sound/${sound}.mp3`);
  stopTweens(target);
  bounce(target);
}
