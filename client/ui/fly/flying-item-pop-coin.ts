// Nothing in the game uses this.

import { Audio } from '#core/sound/audio';
import { type Node, Skeleton } from '#engine';
import { CoinFlight, type CoinOptions } from './coin-flight';

const COINS = 15;

/** A handful of spinning coins from the middle of the parent. Each has a figure "gold" and a trail "goldPart". */
export class FlyingItemPopCoin extends CoinFlight {
  protected readonly seconds = 0.3;
  protected readonly coinScale = 0.6;

  flyTo(target: Node, options: Omit<CoinOptions, 'sound'> = {}): Promise<void> {
    const { x, y, width, height } = this.node.parent!.box;
    Audio.playAudioMusic('audio/sound/coin-fly.mp3');
    return this.fly(target, COINS, { x: x + width / 2, y: y + height / 2 }, { ...options, sound: 'pop-fly-end' });
  }

  protected override appear(coin: Node): void {
    coin.find('goldPart')!.active = false;
    coin.find('gold')!.get(Skeleton)!.play('1Main_Coin1', 0);
  }

  protected override leave(coin: Node): void {
    coin.find('goldPart')!.active = true;
  }
}
