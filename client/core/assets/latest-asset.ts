import type { Asset, Component, Kind } from '#engine';
import { AssetHandler } from './asset-handler';

/**
 * For a view that shows one asset at a time. The one that it asked for last wins, and the one before stays until that
 * has loaded. A copy of the view needs a `LatestAsset` of its own, so keep it in a field whose name begins with `#`.
 */
export class LatestAsset<T extends Asset> {
  private held: AssetHandler<T> | null = null;
  private coming: AssetHandler<T> | null = null;

  constructor(private readonly owner: Component) {}

  /**
   * Gives the asset, or nothing when the view wants another one by then. Rejects when it can't be loaded. With `failed`
   * it tries again instead, and `failed` gets each error.
   */
  async load(path: string, kind: Kind<T>, failed?: (error: unknown) => void): Promise<T | null> {
    this.coming?.release();
    const coming = new AssetHandler(path, kind, this.owner);
    this.coming = coming;
    const isWanted = () => this.coming === coming && this.owner.isValid;
    let asset: T;
    try {
      asset = await (failed ? coming.bring(failed) : coming.loadAsync());
    } catch (error) {
      if (isWanted()) throw error;
      return null;
    }
    if (!isWanted()) return null;
    this.held?.release();
    this.held = coming;
    this.coming = null;
    return asset;
  }

  /** Releases the asset, and forgets one that is still loading. True when there was one to show. */
  clear(): boolean {
    const { held } = this;
    this.coming?.release();
    held?.release();
    this.coming = null;
    this.held = null;
    return held !== null;
  }
}
