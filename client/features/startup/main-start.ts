/*
 * Shows a waiting screen while it loads the code package, in apps that have such packages, and
 * then the prefab of the first screen. Both loads are repeated until they work, with the number of
 * failures on the screen.
 */
import { supportSubPackage } from '#core/environment/platform-utils';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { BundleName } from '#core/scene-name';
import { assets, Component, type Label, machine, type Node, Prefab, type ProgressBar } from '#engine';
import { keepTrying } from './keep-trying';

/** The first thing on the screen. It loads the first screen, which starts the game. */
export class MainStart extends Component {
  /** The parent of the first screen. */
  container!: Node;
  /** Shown until the first screen is loaded. */
  waiting!: Node;
  loadProgressBar!: ProgressBar;
  descLabel!: Label;

  protected override onLoad(): void {
    setItem(STORAGEKEY.startTime, machine().date());
    void this.startLoading();
  }

  private async startLoading(): Promise<void> {
    this.show(0, 'load Bundle start');
    if (supportSubPackage()) {
      const load = () => machine().loadPackage(BundleName.scriptBundle);
      await keepTrying(load, (times) => this.show(0, `LoadBundle error ${times}`));
    }
    this.show(0.5, 'load loadPre start');
    const load = () => assets.load('load-prefab/loadLayer', Prefab);
    const layer = await this.wait(keepTrying(load, (times) => this.show(0.5, `loadResourcesAsset error ${times}`)));
    // This addRef is paired with the decRef below, so the prefab is held for as long as this
    // component lives.
    this.container.addChild(layer.addRef().instantiate());
    this.whenGone(() => layer.decRef());
    this.waiting.active = false;
  }

  private show(progress: number, text: string): void {
    // Trying to load the package isn't tied to this component, so a failure may be reported after
    // it is gone.
    if (!this.isValid) return;
    this.loadProgressBar.progress = progress;
    this.descLabel.text = text;
  }
}
