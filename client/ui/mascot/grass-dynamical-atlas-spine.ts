import { insist } from '#core/calls';
import { Log } from '#core/log';
import { assets, SkeletonData } from '#engine';
import { amongTheCrowd, crowd } from './crowd';
import { hasSheet } from './crowd-mibo';
import { Spine } from './spine';

/** A tomb in a crowd of mibos. Other figures that stand among them derive from it, with a `path` of their own. */
export class GrassDynamicalAtlasSpine extends Spine {
  protected readonly path: string = 'mibo/Dead1';
  /** How large its page is kept on the sheet; 1 is as it was drawn. */
  protected readonly sharpness: number = 0.5;

  /** Returns true when the figure has loaded. After a failure the next call asks for it again. */
  async ensureSkeletonDataLoaded(): Promise<boolean> {
    if (this.spine.data) return true;
    this.setLost(false);
    crowd.wish?.(this.path, this.sharpness);
    try {
      const figure = await assets.hold(this.path, hasSheet() ? amongTheCrowd : SkeletonData);
      if (this.isValid && !this.spine.data) this.show(figure);
      return this.isValid;
    } catch (error) {
      Log.Error('骨骼动画加载失败', this.path, error);
      this.setLost(true);
      this.onLost(error);
      return false;
    }
  }

  /** Plays as soon as the figure has loaded. After a failure it is asked for again while its node is shown. */
  setAnimation(name: string, loop: boolean): void {
    this.play(name, loop ? 0 : 1);
    const bring = async (): Promise<void> => {
      if (!(await this.ensureSkeletonDataLoaded())) throw new Error(this.path);
    };
    insist(bring, undefined, this).catch(() => {});
  }

  /** Hook: the figure didn't load. */
  protected onLost(_error: unknown): void {}
}
