import { stage } from './engine';
import { type Box, overlaps } from './geometry';
import type { Node } from './node';
import { TextView } from './views/text-view';

/** Distance between the host's menu and what stands below it. */
const GAP = 8;

/**
 * Moves something down from the notch, the system's bar and the host's menu. `distance` is from the screen's upper
 * edge, `right` is where the thing ends on the right.
 */
export function belowCovers(distance: number, right: number): number {
  const { top, menu } = stage.covered;
  const belowMenu = menu && right > menu.x ? stage.visible.height - menu.y + GAP : 0;
  return Math.max(top + distance, belowMenu);
}

/** The texts and controls of a tree that lie under the notch, the system's bar or the host's menu. */
export function underCovers(tree: Node = stage.root): Node[] {
  const { width, height } = stage.visible;
  const { top, bottom, menu } = stage.covered;
  const bands = [
    { x: 0, y: height - top, width, height: top },
    { x: 0, y: 0, width, height: bottom },
  ];
  return [...bands, menu].flatMap((cover) => (cover?.height ? under(cover, tree) : []));
}

function under(cover: Box, node: Node): Node[] {
  if (!node.active || node.opacity === 0) return [];
  const { x, y, width, height } = node.worldBox;
  // A node that only touches the edge of a cover isn't under it.
  const isUnder = width > 2 && overlaps({ x: x + 1, y: y + 1, width: width - 2, height: height - 2 }, cover);
  if (node._clips && !isUnder) return [];
  // Players can tap veils and other tall areas elsewhere.
  const isControl = node.takesTaps && node.hears('touchend') && height < stage.visible.height / 2;
  const below = node.children.flatMap((child) => under(cover, child));
  return isUnder && (isControl || node.get(TextView)?.text) ? [node, ...below] : below;
}
