import type { Node } from '#engine';
import { TRACKS } from '#rules/rally/track';
import { popIn } from '#ui/motion';

/** The distance from one track to the next. */
export const trackDistance = 120;
/** Kept free at both ends of the tracks. */
export const battleItemMinY = 110;

export const xOfTrack = (idx: number): number => trackDistance * (idx - Math.floor(TRACKS / 2));

/** Defenders stand above the item, raiders below. */
export const outwards = (isDefend: boolean): 1 | -1 => (isDefend ? 1 : -1);

/** Lets a part pop in, track after track from the left. */
export function playShowAni(node: Node, idx: number, scale = 1): void {
  const { active } = node;
  popIn(node, { delay: 0.05 * idx, seconds: 0.1, scale, easing: 'linear' });
  node.active = active;
}
