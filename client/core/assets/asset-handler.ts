import { type Asset, assets, type Component, type Kind } from '#engine';
import { insist } from '../calls';
import { Log } from '../log';

/**
 * A view's hold on one of the game's assets, or on a file from the web. It ends with `release`, at the latest with its
 * owner. A copied view needs one of its own, so keep it in a field whose name begins with `#`.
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

  /** Calls with the asset: at once if it is here already, and never if it isn't wanted any more. It is brought to an owner. */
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

  /** Gives the asset, whatever became of the owner: ask before you go on. Rejects when it can't be loaded. */
  async loadAsync(): Promise<T> {
    const asset = await assets.hold(this.path, this.kind);
    // All others who waited for it take hold before this one may let go.
    await null;
    this.hold(asset);
    asset.decRef();
    return asset;
  }

  /** Gives the asset. While its owner is shown, one that failed is asked for again until `release`; `failed` hears of it. */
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
