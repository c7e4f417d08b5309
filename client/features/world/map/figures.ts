import { Node, type NodeFields } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const FIGURES = {
  trees: 'mibo-move/spine/Sence1',
  fireworks: 'mibo-move/spine/Fireworks',
  gift: 'mibo-move/spine/Gift',
  jewelry: 'mibo-move/spine/Jewelry',
  airplane: 'mibo-move/spine/Airplane',
} as const;

/** A figure of the map. It is loaded when it first plays, and once only: a new load would stop it. */
export class MapFigure extends Spine {
  path = '';
  #loaded = '';
  #skin = 'default';

  override play(name: string, times = 1, done?: (animation: string) => void) {
    const { path } = this;
    if (this.#loaded !== path) {
      void this.loadSpine(path, () => {
        this.#loaded = path;
        this.setNewSkin(this.#skin);
      });
      this.#loaded = path;
    }
    return super.play(name, times, done);
  }

  /** Lets go of the figure until it plays again. */
  override clear(): void {
    super.clear();
    this.#loaded = '';
  }

  /** Works before the figure is loaded, too. */
  override setNewSkin(skin: string): void {
    this.#skin = skin;
    if (this.spine.data?.skin(skin)) super.setNewSkin(skin);
  }

  /** A lost figure is loaded again by itself after a while, or with the next play if that comes sooner. */
  protected override setLost(isLost: boolean): void {
    super.setLost(isLost);
    if (isLost) this.#loaded = '';
  }
}

export const mapFigure = (parent: Node, path: string, fields: NodeFields): MapFigure =>
  parent.addChild(new Node(fields)).add(MapFigure, { path });
