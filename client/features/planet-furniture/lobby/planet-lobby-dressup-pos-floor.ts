/*
 * Draws the floor once its picture has loaded, since the picture's width tells whether it is one
 * whole picture or a tile. A whole floor goes to `fullPicSprite`, which unrolls by its fill range;
 * a tile goes to the nodes of `targetArray`, with delays that make the wave. `updateFurniture` in
 * the base class sets `currentPath` before it calls `draw`, and `draw` relies on that order.
 */
import { LatestAsset } from '#core/assets/latest-asset';
import { Log } from '#core/log';
import { Picture, type Sprite, stopTweens, tween } from '#engine';
import type { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import { showPicture } from '#ui/loaded-picture';
import { WHOLE_FLOOR } from '../planet-furniture.api';
import { PlanetLobbyDressupPos } from './planet-lobby-dressup-pos';

/** The floor's position. A new floor runs over the tiles in a wave, or is rolled out as one picture. */
export class PlanetLobbyDressupPosFloor extends PlanetLobbyDressupPos {
  fullPicSprite!: Sprite;
  readonly #floor = new LatestAsset<Picture>(this);

  protected override async draw(setter: DialogNodeSfSetter, path: string, immediate: boolean): Promise<void> {
    const failed = (error: unknown): void => Log.Warn('家具图片加载失败', path, error);
    const floor = await this.wait(this.#floor.load(path, Picture, failed).catch(() => null));
    // The position may have got another path while this one loaded. Drawing the old one now would
    // cover the newer state.
    if (!floor || path !== this.currentPath) return;
    const isWhole = floor.width === WHOLE_FLOOR;
    this.fullPicSprite.node.active = isWhole;
    for (const tile of this.targetArray) tile.active = !isWhole;
    if (isWhole) this.rollOut(setter, path, immediate);
    else this.lay(setter, path, immediate);
  }

  protected override clear(): void {
    super.clear();
    void showPicture(this.fullPicSprite.node, '');
  }

  private rollOut(setter: DialogNodeSfSetter, path: string, immediate: boolean): void {
    const { fullPicSprite: sprite } = this;
    this.clear();
    void setter.setNodeSpriteFrame(sprite.node, path);
    stopTweens(sprite);
    // An immediate floor starts at -1, where the tween ends, so the tween changes nothing to be
    // seen.
    Object.assign(sprite, { fill: { way: 'vertical', start: 1 }, fillRange: immediate ? -1 : 0 });
    tween(sprite).to(0.25, { fillRange: -1 }, { easing: 'sineOut' }).start();
  }

  private lay(setter: DialogNodeSfSetter, path: string, immediate: boolean): void {
    void showPicture(this.fullPicSprite.node, '');
    // The delays grow ever more slowly. Of 10 tiles the first waits 0 s, the one at index 5 waits
    // 0.2 * (1 - 0.25) = 0.15 s and the last 0.198 s, so the wave takes less than 0.2 s to start
    // everywhere.
    for (const [index, tile] of this.targetArray.entries()) {
      const show = (): void => void setter.setNodeSpriteFrame(tile, path, false);
      if (immediate) show();
      else
        tween(tile)
          .delay(0.2 * (1 - (1 - index / this.targetArray.length) ** 2))
          .call(show)
          .start();
    }
  }
}
