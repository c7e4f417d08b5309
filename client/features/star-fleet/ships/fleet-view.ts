import { AudioManager } from '#core/sound/audio-manager';
import { Component, type Node, stopTweens, timers, tween } from '#engine';
import { playWith } from '#live/guild-race/race-shell';
import { soundPath } from '../race/parts';
import type { StarFleetFleetInfo } from '../room';

const FLYING = soundPath('flying');

/** A ship, large or small, as its performer uses it. The node is at the ship's nose. */
export abstract class StarFleetView extends Component {
  rankCardContainer!: Node;
  /** The ship's tail. Its children are flames, which flicker. */
  particleNode!: Node;
  curBoatData!: StarFleetFleetInfo;
  isUserBoat = false;

  protected abstract readonly flameSize: { width: number; height: number };
  private isHeard = false;

  /** Called again when there is new data for the same fleet. */
  initBoat(fleet: StarFleetFleetInfo, isUserBoat: boolean): void {
    if (!fleet) throw new TypeError('飞船赛数据错误！');
    this.curBoatData = fleet;
    this.isUserBoat = isUserBoat;
    this.build();
    this.node.width = this.getBoatOffset();
  }

  /** The part of the ship that hovers. */
  abstract getFleetNode(): Node;
  /** By seat: the node from which the member's points fly. */
  abstract getAvatarArr(): readonly Node[];
  /** The ship's length. */
  abstract getBoatOffset(): number;
  /** Resolves when the ship has begun to appear. Calls `onShown` when its body is there. */
  abstract ready(onShown: () => void): Promise<void>;
  abstract immediatelyReady(): void;

  playArriveAni(_isSettle: boolean): void {}

  immediatelyToFinishPos(isSettle: boolean): void {
    timers.cancelAll(this);
    stopTweens(this.node);
    this.playArriveAni(isSettle);
  }

  changeFleetTailEffect(isBoost: boolean): void {
    const { width, height } = this.flameSize;
    const grown = isBoost ? 1.3 : 1.1;
    const evenly = { easing: 'quadInOut' } as const;
    this.particleNode.active = true;
    for (const flame of this.particleNode.children) {
      const pulse = tween(flame)
        .to(0.05, { width: width * grown, height: height * grown }, evenly)
        .to(0.05, { width, height }, evenly);
      stopTweens(flame);
      tween(flame).forever(pulse).start();
    }
    if (!this.isUserBoat || isBoost === this.isHeard) return;
    this.isHeard = isBoost;
    if (isBoost) void playWith(this, FLYING, true);
    else AudioManager.stopSoundByName(FLYING);
  }

  protected abstract build(): void;
}
