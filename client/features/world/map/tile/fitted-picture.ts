import { Node, type NodeFields, Sprite } from '#engine';
import { showPicture } from '#ui/loaded-picture';

/** A place for pictures of any shape. They are scaled to fit into a square of this side. */
export function fittedPicture(parent: Node, side: number, fields: NodeFields): Sprite {
  const node = parent.addChild(new Node(fields));
  node.on('resize', () => {
    node.scale = side / (Math.max(node.width, node.height) || side);
  });
  return node.add(Sprite);
}

/** Shows another picture. The old one goes at once. An empty path shows none. */
export function replacePicture({ node }: Sprite, path: string): void {
  void showPicture(node, '');
  if (path) void showPicture(node, path);
}
