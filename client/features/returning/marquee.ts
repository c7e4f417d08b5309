import type { Node, NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { AnimFrame, NodeFrameAnim } from '#ui/node-frame-anim';

/** Seconds that each of the two lights is on. */
const TURN = 0.6;

/** Bulbs that take turns: the pictures of this path with `-1` and `-2`. */
export function marquee(parent: Node, path: string, fields?: NodeFields): void {
  const lights = [1, 2].map((light) => picture(parent, `${path}-${light}`, { name: `light${light}`, ...fields }).node);
  parent.add(NodeFrameAnim, { frames: lights.map((light) => new AnimFrame([light], TURN)) });
}
