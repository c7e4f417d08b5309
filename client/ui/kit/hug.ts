import type { Label, Node, RichText } from '#engine';

/** Keeps a ground as wide as the words on it, with room at both ends, also when the words change. */
export function hug(ground: Node, { node }: Label | RichText, room: number, leastWidth = 0): void {
  const follow = (): void => {
    ground.width = Math.max(leastWidth, node.width + 2 * room);
  };
  node.on('resize', follow);
  follow();
}
