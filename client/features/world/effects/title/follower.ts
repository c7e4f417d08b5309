import { Component, type Node } from '#engine';

/** Turns round and rises with a mibo's figure, without taking its size. */
export class Follower extends Component {
  figure!: Node;

  protected override onLateUpdate(): void {
    this.node.scaleX = this.figure.scaleX < 0 ? -1 : 1;
    this.node.y = this.figure.y;
  }
}
