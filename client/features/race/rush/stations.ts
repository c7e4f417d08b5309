import type { Node } from '#engine';
import type { CardProgressEntry } from '#live/activity-data-mgr';
import type { ActivityAward } from '#messages/activity';
import type { Reward } from '#ui/reward/keepers';

/** From 0 to 100 percent. */
export const TRACK_WIDTH = 580;

export const xOf = (percent: number): number => TRACK_WIDTH * (percent / 100 - 0.5);

/** What one run has picked up, in the order of its way. */
export class Haul {
  /** Of all things that an activity has an entrance for. */
  readonly itemIds = new Set<number>();
  readonly sprint: Reward[] = [];
  readonly bags: CardProgressEntry[] = [];
  readonly shearing: ActivityAward[] = [];
}

/** What one activity has standing along the track. */
export interface Stations {
  /** The runner has come so far. Each station gives what it has once, however often this is told. */
  pass(percent: number, haul: Haul): void;
}

/** Puts a copy of a hidden station beside it, at a percent. */
export function placeStation(template: Node, percent: number): Node {
  return template.parent!.addChild(template.clone().set({ x: xOf(percent), active: true }));
}
