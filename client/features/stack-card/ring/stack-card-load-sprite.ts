import { Component } from '#engine';
import { showPicture } from '#ui/loaded-picture';

/** Shows a picture by its path. The latest one wins, for a shuffle gives a ring another animal. */
export class StackCardLoadSprite extends Component {
  async load(path: string, onLoaded?: () => void): Promise<void> {
    if (await showPicture(this.node, path)) onLoaded?.();
  }

  /** Shows nothing, and lets go of the picture. */
  reset(): void {
    void showPicture(this.node, '');
  }
}
