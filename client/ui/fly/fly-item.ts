import type { Node } from '#engine';
import { CoinFlight, type CoinOptions } from './coin-flight';

/** Lets as many plain coins fly as were won, from a little above the parent's origin. */
export class FlyItem extends CoinFlight {
  protected readonly seconds = 0.5;
  protected readonly coinScale = 1;

  flyTo(target: Node, count: number, options: CoinOptions = {}): Promise<void> {
    return this.fly(target, count, { x: 0, y: 100 }, options);
  }
}
