import { Component, type Node } from '#engine';

/** Turns round and rises with a mibo's figure. */
export class Follower extends Component {
  figure!: Node;

  protected override onLateUpdate(): void {
    this.node.scaleX = this.figure.scaleX < 0 ? -this.node.scaleY : this.node.scaleY;
    this.node.y = this.figure.y;
  }
}
