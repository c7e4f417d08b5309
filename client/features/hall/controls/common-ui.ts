import { Component, type Node } from '#engine';
import { ChangeMainUIStateEvent } from '../hall.api';

/** The root of what players see of the hall: the meadow, and the controls over it. */
export class CommonUi extends Component {
  mainUINode!: Node;

  protected override onLoad(): void {
    ChangeMainUIStateEvent.on(this.showControls, this);
  }

  private showControls(areShown: boolean): void {
    this.mainUINode.opacity = areShown ? 255 : 0;
  }
}
