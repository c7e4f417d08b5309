import { inTime } from '#core/calls';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { ResStruct } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets, type Node, Prefab } from '#engine';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { GameTypeBase } from './game-type-base';

/** Milliseconds for which the files of a game hold the player back. They go on coming, for the next try. */
export const PATIENCE = 30_000;

/** Holds the player back until a feature is here. Gives nothing when it doesn't come. */
export async function loadModule(res: ResStruct | undefined): Promise<Prefab | undefined> {
  showLoading();
  try {
    if (!res) throw new Error('A view needs its mainRes');
    assets.hurry(res.path, Prefab);
    return await inTime(PATIENCE, assets.load(res.path, Prefab));
  } catch (error) {
    Log.Error('玩法主资源加载失败！', error);
    tell(I18n.instance.trans('toast_network_error'));
    return undefined;
  } finally {
    hideLoading();
  }
}

/** The place of the one feature that fills the screen in place of the hall's or the guild's own views. */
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
