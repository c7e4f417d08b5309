import { Component } from '#engine';
import { showPicture } from '#ui/loaded-picture';

/** Shows the picture that was asked for last. A shuffle may change the animal while its picture loads. */
export class StackCardLoadSprite extends Component {
  async load(path: string, onLoaded?: () => void): Promise<void> {
    if (await showPicture(this.node, path)) onLoaded?.();
  }

  /** Hides the picture, and releases it. */
  reset(): void {
    void showPicture(this.node, '');
  }
}
