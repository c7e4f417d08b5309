import { Component, Sprite } from '#engine';
import { showPicture } from './loaded-picture';

/** Shows one of the game's pictures by its path, for views that hand their picture around as a part. */
export class ResourcesPicDisplay extends Component {
  /** The sprite that shows the picture: that of this node when left out. */
  picComp: Sprite | null = null;

  get imgSprite(): Sprite {
    return this.picComp ?? this.node.get(Sprite) ?? this.node.add(Sprite, { autoSize: false });
  }

  /** Shows another picture in place of the last one. Without a path it shows none. */
  setPic(path?: string | null): void {
    void showPicture(this.imgSprite.node, path ?? '');
  }
}
