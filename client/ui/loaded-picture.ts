import { LatestAsset } from '#core/assets/latest-asset';
import { insist } from '#core/calls';
import { Log } from '#core/log';
import { Component, type Kind, type Node, Picture, Sprite } from '#engine';

/** The error of a load that was given up because no view waits for the picture any more. */
export class Unwanted extends Error {}

/** The pictures that views wait for. */
const waiting = new Map<LoadedPicture, { path: string; kind: Kind<Picture> }>();

/** Whether any view still waits for a picture. The row that wanted it may be gone, or show another player. */
export const isAwaited = (path: string, kind: Kind<Picture>): boolean =>
  [...waiting.values()].some((wish) => wish.path === path && wish.kind === kind);

/** Shows pictures that must be loaded first on the sprite of its node. */
class LoadedPicture extends Component {
  readonly #pictures = new LatestAsset<Picture>(this);

  async show(path: string, kind: Kind<Picture>): Promise<boolean> {
    const wish = { path, kind };
    waiting.set(this, wish);
    const unwatch = this.whenGone(() => waiting.delete(this));
    const load = async (): Promise<Picture | null> => {
      try {
        return await this.#pictures.load(path, kind);
      } catch (error) {
        if (!(error instanceof Unwanted)) Log.Error('SpriteFrame加载错误', this.node.path, path, error);
        throw error;
      }
    };
    try {
      // Players' faces get one try, because they may be gone for good. Other pictures are tried again, also for a view
      // that is hidden: it may appear only when its picture is here.
      const picture = await (kind === Picture ? insist(load, () => waiting.get(this) === wish) : load());
      // The view may have been cleared since the load ended.
      if (!picture || waiting.get(this) !== wish) return false;
      this.sprite.picture = picture;
      return true;
    } catch (error) {
      // The load was given up just before this view asked.
      if (error instanceof Unwanted) return await this.show(path, kind);
      return false;
    } finally {
      unwatch();
      if (waiting.get(this) === wish) waiting.delete(this);
    }
  }

  clear(): void {
    waiting.delete(this);
    this.#pictures.clear();
    this.sprite.picture = null;
  }

  private get sprite(): Sprite {
    return this.node.get(Sprite) ?? this.node.add(Sprite, { autoSize: false });
  }
}

/**
 * Shows a picture on a node's sprite as soon as it is loaded, and holds it while it is shown. The node shows the
 * picture that it was asked for last. An empty path shows none. The game's own pictures are asked for until they load.
 * Returns true when the picture is shown, and false when a face didn't load or the node wants another picture by now.
 */
export async function showPicture(node: Node, path: string, kind: Kind<Picture> = Picture): Promise<boolean> {
  const shown = node.get(LoadedPicture) ?? node.add(LoadedPicture);
  if (path) return shown.show(path, kind);
  shown.clear();
  return true;
}
