import { rnd } from '#core/random';
import type { Node } from '#engine';
import { Spine } from '#ui/mascot/spine';
import { TileEffect } from './tile-effect';

const figureOf = (instance: Node): Spine => instance.getBelow(Spine)!;

export const NORTHEAST_EMITTERS = ['HotPotSsteam', 'Star'] as const;

/** Steam and stars over the whole clearing. They go without a closing animation. */
export class WorldEffectNortheastBg extends TileEffect {
  protected open(instance: Node): void {
    const variance = this.rate > 1 ? 200 : 100;
    for (const name of NORTHEAST_EMITTERS) instance.find(name)!.set({ width: 2 * variance, height: 2 * variance });
  }

  protected close(): void {
    this.drop();
  }
}

enum Size {
  None = -1,
  Small = 0,
  Big = 1,
}

/** A set that knows in which size it shows, and keeps its instance when it has closed. */
abstract class SizedEffect extends TileEffect {
  private _showingType = Size.None;

  override drop(): void {
    super.drop();
    this._showingType = Size.None;
  }

  protected open(instance: Node): void {
    const before = this._showingType;
    this._showingType = this.rate === 1 ? Size.Small : Size.Big;
    if (this._showingType !== before) this.grow(figureOf(instance), this._showingType, before);
  }

  protected close(instance: Node): void {
    const before = this._showingType;
    this._showingType = Size.None;
    if (before !== Size.None) figureOf(instance).play(this.closingOf(before));
  }

  protected abstract grow(figure: Spine, size: Size, before: Size): void;

  protected abstract closingOf(size: Size): string;
}

/** Lucky clouds. When the size changes, the old clouds part before the new ones gather. */
export class WorldEffectTreasureBg extends SizedEffect {
  protected grow(figure: Spine, size: Size, before: Size): void {
    const gather = () => figure.playInto(`Cloud${size}_0`, `Cloud${size}_1`);
    if (before === Size.None) gather();
    else figure.play(this.closingOf(before), 1, gather);
  }

  protected closingOf(size: Size): string {
    return `Cloud${size}_2`;
  }
}

/** A bed of flowers. Each opening picks one of seven beds in its size. */
export class WorldEffectSpringBg extends SizedEffect {
  protected grow(figure: Spine, size: Size): void {
    figure.setNewSkin(`Anthemy${size === Size.Small ? rnd(1, 7) : rnd(9, 15)}`);
    figure.play(size === Size.Small ? 'Anthemy_small_open' : 'Anthemy_big_open');
  }

  protected closingOf(size: Size): string {
    return size === Size.Small ? 'Anthemy_small_close' : 'Anthemy_big_close';
  }
}

/** A record that turns. It has one form, which grows with the tile, and keeps its instance when it has closed. */
export class WorldEffectMusicBg extends TileEffect {
  private _showing = false;

  override drop(): void {
    super.drop();
    this._showing = false;
  }

  protected open(instance: Node): void {
    instance.scale = this.rate === 1.5 ? 1.6 : this.rate;
    if (!this._showing) figureOf(instance).playInto('CD1', 'CD2');
    this._showing = true;
  }

  protected close(instance: Node): void {
    if (this._showing) figureOf(instance).play('CD3');
    this._showing = false;
  }
}
