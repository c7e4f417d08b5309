import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { Component, type Node, stopTweens, tween } from '#engine';

/** Coins come up around this height, so far from the middle at the most. */
const RISE = 100;
const SPREAD = 40;

interface Options {
  /** A file of "audio/sound/" that is heard with each coin. */
  sound?: string;
  /** The first coin is there. */
  firstCallBack?: () => void;
}

/** Lets coins pop up in the middle of the parent, drift a little, and fly to the counter that they belong to. */
export class FlyItem extends Component {
  /** Adds a coin to a node. */
  coin!: (parent: Node) => Node;

  /** Resolves when the last coin is there. */
  async flyTo(target: Node, count: number, options: Options = {}): Promise<void> {
    const places = Array.from({ length: count }, () => ({
      x: rnd(-SPREAD, SPREAD - 1),
      y: RISE + rnd(-SPREAD, SPREAD - 1),
    }));
    // The lowest come first.
    places.sort((a, b) => a.y - b.y);
    const parent = this.node.parent!;
    const end = parent.toLocal(target.worldPosition);
    await Promise.all(
      places.map((place, index) => {
        const coin = this.coin(parent);
        coin.setPosition(place.x, place.y);
        coin.scale = 0;
        const radius = rnd(SPREAD, 2 * SPREAD - 1);
        const x = rnd(radius - 1);
        const drift = { x: anySide(x), y: anySide(Math.sqrt(radius ** 2 - x ** 2)) };
        return new Promise<void>((resolve) => {
          tween(coin)
            .delay(0.1 * index)
            .to(0.5, { scale: 1 }, { easing: 'backOut' })
            .by(0.05 * (count - index), drift)
            .to(0.5, { x: end.x, y: end.y }, { easing: 'cubicOut' })
            .call(() => {
              coin.destroy();
              this.land(target, options, index === 0);
              resolve();
            })
            .start();
        });
      }),
    );
  }

  private land(target: Node, { sound, firstCallBack }: Options, isFirst: boolean): void {
    if (sound) Audio.playAudioMusic(`audio/sound/${sound}.mp3`);
    stopTweens(target);
    tween(target).to(0.1, { scale: 1.5 }).to(0.1, { scale: 1 }).start();
    if (isFirst) firstCallBack?.();
  }
}

const anySide = (length: number): number => (Math.random() < 0.5 ? -length : length);
