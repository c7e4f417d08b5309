/*
 * Counts coins for one level, starting from zero in `initUI`. The number rises only when a coin's
 * picture reaches the counter, so the label follows what the player sees.
 */
import type { Node } from '#engine';
import { CrushCoinBlock } from '../board/board-events';
import { SpecialLayer } from '../special-layer';
import type { BlockCounter } from './block-counter';

/** Counts the coins that vanished in a level. */
export class CoinBlockLayer extends SpecialLayer {
  counter!: BlockCounter;
  private curCoin = 0;

  override initUI(): void {
    this.curCoin = 0;
    this.counter.enter('0');
  }

  protected override onLoad(): void {
    CrushCoinBlock.on(this.collect, this);
  }

  private collect(coins: readonly Node[]): void {
    const arrived = (): void => {
      this.counter.label.text = `${++this.curCoin}`;
    };
    // Coins set out one after another: three of them start after 0, 0.05 and 0.1 seconds.
    for (const [order, coin] of coins.entries()) this.counter.collect(coin.worldPosition, arrived, 0.05 * order);
  }
}
