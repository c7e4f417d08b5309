import { inTime, Latest } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { ResStruct } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets, events, type Node, Prefab } from '#engine';
import { SECOND } from '#schema/times';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { GameTypeBase } from './game-type-base';

/** How long players wait for the files of a game. The files go on loading after that, for the next try. */
export const PATIENCE = 30 * SECOND;

async function load(res: ResStruct | undefined): Promise<Prefab> {
  if (!res) throw new Error('A view needs its mainRes');
  return inTime(PATIENCE, assets.load(res.path, Prefab));
}

/** The place of the one feature that fills the screen in place of the hall's or the guild's own views. */
export class FeatureModule {
  private prefab: Prefab | null = null;
  private root: Node | null = null;
  private readonly entries = new Latest();
  private isLoading = false;

  constructor(private readonly parent: Node) {}

  /**
   * Covers the screen until a feature has loaded. Then it calls `show` behind a curtain, or `stay` if the feature can't
   * be loaded. It calls neither if the player has gone elsewhere meanwhile.
   */
  async enter(res: ResStruct | undefined, show: (prefab: Prefab) => void, stay = (): void => {}): Promise<void> {
    const isWanted = this.entries.ask();
    this.isLoading = true;
    showLoading();
    const prefab = await load(res).catch((error) => Log.Error('玩法主资源加载失败！', error));
    if (!isWanted()) return;
    this.letGo();
    if (!prefab) {
      tell(I18n.instance.trans('toast_network_error'));
      return stay();
    }
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      events.emit(EMITKEY.SHOWTRANSITLAYER_MIDDLE);
      if (isWanted()) show(prefab);
    });
  }

  /** A feature that is still loading isn't wanted any more. */
  cancel(): void {
    this.entries.ask();
    this.letGo();
  }

  /** Shows a feature in place of the last one. Throws when it can't be built. */
  show(prefab: Prefab, parameters: unknown): void {
    // The last feature may have the same prefab, which `release` must not free.
    prefab.addRef();
    this.release();
    this.prefab = prefab;
    this.root = prefab.instantiate();
    this.parent.addChild(this.root);
    this.root.get(GameTypeBase)?.init(parameters);
  }

  release(): void {
    this.cancel();
    this.root?.destroy();
    this.prefab?.decRef();
    this.root = null;
    this.prefab = null;
  }

  private letGo(): void {
    if (this.isLoading) hideLoading();
    this.isLoading = false;
  }
}
