// Nothing in the game uses this.

import { Component, Node, type NodeFields } from '#engine';
import { CoinEmitter } from './coin-emitter';
import { clover, coin, diamond, dice } from './pieces';

export enum RewardEmitterName {
  coin = 'coin',
  diamond = 'diamond',
  dice = 'dice',
  clover = 'clover',
}

/** For a count of 100 or more 80 pieces fly, and so on. */
const PIECES = [
  [100, 80],
  [50, 50],
  [30, 30],
  [20, 20],
  [10, 10],
] as const;
const FEWEST = 5;

/** A fountain of what the player has won. */
export class RewardEmitter extends Component {
  coinEmitter!: CoinEmitter;
  /** In the order of `RewardEmitterName`. */
  prefabList: (() => Node)[] = [];

  /** Throws pieces for a count, or exactly `count` pieces, and calls `cb` when the last has fallen. */
  send(count: number, kind: RewardEmitterName, exactCount = false, cb?: () => void): void {
    if (count <= 0) return;
    const { coinEmitter } = this;
    const pieces = exactCount ? count : (PIECES.find(([least]) => count >= least)?.[1] ?? FEWEST);
    const prefab = this.prefabList[Object.values(RewardEmitterName).indexOf(kind)]!;
    const isOther = prefab !== coinEmitter.prefab;
    coinEmitter.prefab = prefab;
    coinEmitter.fire(pieces, isOther, cb);
  }

  /** Goes back to coins, and throws a single one. */
  resetAnimation(): void {
    this.send(0.1, RewardEmitterName.coin, true);
  }
}

/** Where rewards spring from. Its prefab needs the atlas `shower`. */
export function rewardEmitter(parent: Node, fields?: NodeFields): RewardEmitter {
  const node = parent.addChild(new Node({ name: 'reward-emitter', ...fields }));
  // Slower than a coin emitter is by itself, so that players see what they get.
  const coinEmitter = node.add(CoinEmitter, {
    G: 4200,
    v0Min: 1100,
    v0Max: 2700,
    angleMin: 70,
    angleMax: 90,
    scaleStepMin: 0.006,
    scaleStepMax: 0.014,
    xMoveStepMin: -9,
    xMoveStepMax: 9,
    bornOffsetXMin: -30,
    bornOffsetXMax: 30,
  });
  return node.add(RewardEmitter, { coinEmitter, prefabList: [coin, diamond, dice, clover] });
}
