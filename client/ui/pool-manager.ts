// Nothing in the game uses this.

import { Log } from '#core/log';
import { Component, type Node, NodePool } from '#engine';

/** Hands out nodes of several kinds by name, and takes them back. */
export class PoolManager extends Component {
  /** The manager that was added to the stage last. */
  static instance: PoolManager | undefined;

  prefab: { name: string; instantiate(): Node }[] = [];
  private readonly pools = new Map<string, NodePool>();

  /** A node that is ready to be added. Undefined for an unknown name. */
  get(name: string): Node | undefined {
    const node = this.poolOf(name)?.get();
    if (node) node.active = true;
    return node;
  }

  /** The node goes to the pool of its name. Without such a pool it is only hidden. */
  put(node: Node): void {
    node.active = false;
    this.poolOf(node.name)?.put(node);
  }

  protected override onLoad(): void {
    PoolManager.instance = this;
    for (const [index, prefab] of this.prefab.entries()) {
      const { name } = prefab;
      this.pools.set(name, new NodePool(() => prefab.instantiate().set({ name }), this));
      Log.Info(name, index);
    }
  }

  protected override onDestroy(): void {
    if (PoolManager.instance === this) PoolManager.instance = undefined;
  }

  private poolOf(name: string): NodePool | undefined {
    const pool = this.pools.get(name);
    if (!pool) Log.Warn('预制体不存在或未加载（未拖拽）', name);
    return pool;
  }
}
