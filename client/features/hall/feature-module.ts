import type { Node, Prefab } from '#engine';
import { GameTypeBase } from '#live/game-type-base';

/** The place of the one feature that fills the screen in place of the hall's own views. */
export class FeatureModule {
  private prefab: Prefab | null = null;
  private root: Node | null = null;

  constructor(private readonly parent: Node) {}

  /** Puts a feature in the place of the last one. Throws when it doesn't come about. */
  show(prefab: Prefab, parameters: unknown): void {
    // It may be the same one again.
    prefab.addRef();
    this.release();
    this.prefab = prefab;
    this.root = prefab.instantiate();
    this.parent.addChild(this.root);
    this.root.get(GameTypeBase)?.init(parameters);
  }

  release(): void {
    this.root?.destroy();
    this.prefab?.decRef();
    this.root = null;
    this.prefab = null;
  }
}
