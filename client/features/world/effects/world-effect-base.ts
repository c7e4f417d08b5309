import { AssetHandler } from '#core/assets/asset-handler';
import { Component, type Node, Particles, Prefab } from '#engine';
import { pathOfEffect } from './effect-prefab';

/** An effect that costs nothing until it is played: it loads its prefab then, and gives it back when it is stopped. */
export class WorldEffectBase extends Component {
  /** Empty for an effect that shows nothing. */
  prefabName = '';

  protected _parNode: Node | null = null;
  /** Held from the first `play` on, also while the prefab is on its way. */
  protected _handler: AssetHandler<Prefab> | null = null;

  play(): void {
    if (!this.prefabName || this._parNode || this._handler) return;
    this._handler = new AssetHandler(pathOfEffect(this.prefabName), Prefab, this);
    this._handler.loadOnComplete((prefab) => {
      this._parNode = this.node.addChild(prefab.instantiate());
      this.scheduleOnce(this.show, 0);
      this.arrived(this._parNode);
    });
  }

  show(): void {
    if (!this._parNode) return;
    this._parNode.active = true;
    this._parNode.get(Particles)?.restart();
  }

  stop(): void {
    this.release();
    this.unschedule(this.show);
    this._parNode?.destroy();
    this._parNode = null;
  }

  /** Gives the prefab back, or ends the wait for it. */
  release(): void {
    this._handler?.release();
    this._handler = null;
  }

  getParNode(): Node | null {
    return this._parNode;
  }

  /** The instance is made, and will be shown in the next frame. */
  protected arrived(_instance: Node): void {}

  protected override onDestroy(): void {
    this.release();
  }
}
