import type { Component } from './component';
import type { Node } from './node';
import { stopTweens } from './tween';

/** Keeps nodes of one kind that aren't needed for now, so that they needn't be made again. */
export class NodePool {
  private readonly waiting = new Set<Node>();

  /** The nodes that wait are destroyed with the owner. */
  constructor(
    private readonly make: () => Node,
    private readonly owner?: Component,
  ) {
    owner?.whenGone(() => this.clear());
  }

  /** How many nodes wait. */
  get size(): number {
    return this.waiting.size;
  }

  /** A node that waited, just as it was put back, or else a new one. It has no parent. */
  get(): Node {
    for (const node of this.waiting) {
      this.waiting.delete(node);
      if (node.isValid) return node;
    }
    return this.make();
  }

  /** Takes a node off the stage and stops its tweens. */
  put(node: Node): void {
    if (this.owner?.isValid === false) node.destroy();
    if (!node.isValid) return;
    stopTweens(node);
    node.removeFromParent();
    this.waiting.add(node);
  }

  /** Makes nodes ahead of need, until `size` of them wait. */
  fill(size: number): void {
    while (this.waiting.size < size) this.waiting.add(this.make());
  }

  /** Destroys the nodes that wait. */
  clear(): void {
    for (const node of this.waiting) node.destroy();
    this.waiting.clear();
  }
}
