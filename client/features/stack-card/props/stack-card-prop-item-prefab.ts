/*
 * Builds a tray ring from stacked pictures: the coloured ring, a dark cover that marks the
 * reserve, and a white copy for the flash.
 */
import { Component, Node, type NodeFields, tween } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';

/** One small rainbow ring in the tray. Those that a video would bring are dark. */
export class StackCardPropItemPrefab extends Component {
  blackMask!: Node;
  iconNode!: Node;
  iconNodeWhite!: Node;

  init(index: number, reserveCount: number): void {
    // With a reserve of 2, rings 0 and 1 are dark and ring 2 isn't.
    this.blackMask.active = index < reserveCount;
  }

  adActivate(): void {
    this.blackMask.active = false;
  }

  /** Lets the ring flash and vanish. */
  switchAnim(): void {
    for (const node of [this.blackMask, this.iconNode]) tween(node).to(0.2, { opacity: 0 }).start();
    // At full white the copy drops to 0, so nothing is visible, though the node stays until the
    // tray destroys it.
    tween(this.iconNodeWhite).to(0.2, { opacity: 255 }).set({ opacity: 0 }).start();
  }
}

export function propItem(parent: Node, fields: NodeFields): StackCardPropItemPrefab {
  const node = parent.addChild(new Node({ name: 'rainbow', ...fields }));
  return node.add(StackCardPropItemPrefab, {
    iconNode: picture(node, 'stack-card/rainbow').node,
    blackMask: picture(node, 'stack-card/rainbow-plain', { tint: colours.ink, opacity: 150 }).node,
    iconNodeWhite: picture(node, 'stack-card/rainbow-plain', { opacity: 0 }).node,
  });
}
