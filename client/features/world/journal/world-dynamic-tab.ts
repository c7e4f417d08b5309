import { Component, type Node } from '#engine';
import type { Net } from '#net/socket/net';

/** A page of the journal. It keeps what it shows while others are read. */
export class WorldDynamicTab extends Component {
  /** What it may lay over itself. */
  cntBox: Node | null = null;
  protected net: Net | undefined;
  private hasBegun = false;

  /** Each time it is chosen. */
  init(net: Net | undefined): void {
    this.net = net;
    this.node.active = true;
    if (this.hasBegun) return;
    this.hasBegun = true;
    this.begin();
  }

  hide(): void {
    this.node.active = false;
  }

  /** Hook: it is chosen for the first time. */
  protected begin(): void {}
}
