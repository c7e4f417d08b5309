import type { Asset, Component, Kind } from '#engine';
import { AssetHandler } from './asset-handler';

/**
 * What a view shows of all that it asks for: the latest wins, and the one before stays until it is here. A copied view
 * needs one of its own, so keep it in a field whose name begins with `#`.
 */
export class LatestAsset<T extends Asset> {
  private held: AssetHandler<T> | null = null;
  private coming: AssetHandler<T> | null = null;

  constructor(private readonly owner: Component) {}

  /**
   * Gives the asset, or nothing when something else is wanted by then. Rejects when it can't be loaded; if `failed` wants to
   * hear of that, it is asked for until it is here.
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

  /** Lets go. What is on its way isn't wanted any more. True when something was here. */
  clear(): boolean {
    const { held } = this;
    this.coming?.release();
    held?.release();
    this.coming = null;
    this.held = null;
    return held !== null;
  }
}
