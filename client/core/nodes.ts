// Nothing in the game uses this.

import type { Node } from '#engine';

/** How much larger than drawn a node is on the stage; 0 when it is gone. */
export const getWorldScale = (node: Node | null | undefined): number =>
  node?.isValid ? node.scale * (node.parent ? getWorldScale(node.parent) : 1) : 0;

/** Shows the children of that name, and hides the others. */
export function showAloneChildByName(name: string, node: Node): void {
  for (const child of node.children) child.active = child.name === name;
}
