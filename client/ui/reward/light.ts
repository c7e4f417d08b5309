import { Component, type Node, type Particles } from '#engine';
import { popIn } from '#ui/motion';

/** Degrees a second. */
const TURN = 14;

/** Rays that turn behind a gift, and scraps of paper that fly when it appears. */
export class Light extends Component {
  /** Two wheels of rays, which turn against each other. */
  wheels: Node[] = [];
  paper: Particles[] = [];

  protected override onLoad(): void {
    this.node.scale = 0;
  }

  shine(): void {
    popIn(this.node, { seconds: 0.1, easing: 'linear' });
    for (const each of this.paper) each.restart();
  }

  protected override onUpdate(seconds: number): void {
    for (const [index, wheel] of this.wheels.entries()) wheel.angle += (index % 2 ? TURN : 0 - TURN) * seconds;
  }
}
