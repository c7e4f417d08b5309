import { Component, type Node } from '#engine';
import type { Net } from '#net/socket/net';

/** A page of the journal. It keeps what it shows while others are read. */
export class WorldDynamicTab extends Component {
  /** A box that the page can lay over itself. The journal's close button closes this box first. */
  cntBox: Node | null = null;
  protected net: Net | undefined;
  private hasBegun = false;

  /** Called each time the player chooses the tab. */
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

  /** Hook: the player chooses the tab for the first time. */
  protected begin(): void {}
}
