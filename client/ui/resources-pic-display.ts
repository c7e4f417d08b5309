import { Component, Sprite } from '#engine';
import { showPicture } from './loaded-picture';

/** Shows one of the game's pictures by its path, for views that hand their picture around as a part. */
export class ResourcesPicDisplay extends Component {
  /** Without one it is the sprite of its own node. */
  picComp: Sprite | null = null;

  get imgSprite(): Sprite {
    return this.picComp ?? this.node.get(Sprite) ?? this.node.add(Sprite, { autoSize: false });
  }

  /** The picture before is given back. Without a path nothing is shown. */
  setPic(path?: string | null): void {
    void showPicture(this.imgSprite.node, path ?? '');
  }
}
