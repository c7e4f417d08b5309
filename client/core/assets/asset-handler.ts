import { type Asset, assets, type Component, type Kind } from '#engine';
import { insist } from '../calls';
import { Log } from '../log';

/**
 * Keeps an asset, or a file from the web, loaded for a view: until `release`, or until the view is gone. A copy of the
 * view needs a handler of its own, so keep it in a field whose name begins with `#`.
 */
export class AssetHandler<T extends Asset> {
  private asset: T | null = null;
  private isReleased = false;
  private leaveOwner: (() => void) | undefined;

  constructor(
    readonly path: string,
    private readonly kind: Kind<T>,
    private readonly owner?: Component,
  ) {}

  /**
   * Passes the asset to `call`: at once if it has loaded already, and never after `release`. With an owner it uses
   * `bring`.
   */
  loadOnComplete(call: (asset: T) => void): void {
    const here = assets.find(this.path, this.kind);
    if (here) {
      this.hold(here);
      if (this.asset) call(here);
      return;
    }
    const coming = this.owner ? this.bring() : this.loadAsync();
    coming.then(
      (asset) => this.asset && call(asset),
      (error) => Log.Warn('资源加载失败', this.path, error),
    );
  }

  /**
   * Gives the asset even if the owner is gone by then, so check that before you go on. Rejects when it can't be loaded.
   */
  async loadAsync(): Promise<T> {
    const asset = await assets.hold(this.path, this.kind);
    // Others who wait for the same load take hold of the asset first, so that letting go here doesn't free it.
    await null;
    this.hold(asset);
    asset.decRef();
    return asset;
  }

  /**
   * Gives the asset. While the owner is shown, it tries again after each failure until `release`. `failed` gets the
   * errors.
   */
  bring(failed = (error: unknown): void => Log.Warn('资源加载失败', this.path, error)): Promise<T> {
    const load = (): Promise<T> =>
      this.loadAsync().catch((error) => {
        if (!this.isReleased) failed(error);
        throw error;
      });
    return insist(load, () => !this.isReleased, this.owner);
  }

  release(): void {
    if (this.isReleased) Log.Error('Err: 重复释放，', this.path);
    this.isReleased = true;
    this.letGo();
  }

  private hold(asset: T): void {
    if (this.asset || this.isReleased || this.owner?.isValid === false) return;
    this.asset = asset.addRef();
    this.leaveOwner = this.owner?.whenGone(() => this.letGo());
  }

  private letGo(): void {
    this.leaveOwner?.();
    this.asset?.decRef();
    this.asset = null;
  }
}
