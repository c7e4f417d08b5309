import type { Node } from '#engine';
import type { CardProgressEntry } from '#live/activity-data-mgr';
import type { ActivityAward } from '#messages/activity';
import type { Reward } from '#ui/reward/keepers';

/** The length of the track from 0 to 100 percent. */
export const TRACK_WIDTH = 580;

export const xOf = (percent: number): number => TRACK_WIDTH * (percent / 100 - 0.5);

/** The prizes that one run has picked up, in the order of the stations. */
export class Haul {
  /** The ids of things whose activity has an entrance in the hall. */
  readonly itemIds = new Set<number>();
  readonly sprint: Reward[] = [];
  readonly bags: CardProgressEntry[] = [];
  readonly shearing: ActivityAward[] = [];
}

/** The stations of one activity along the track. */
export interface Stations {
  /** Called when the runner has come to `percent`, perhaps more than once. Each station gives its prize once. */
  pass(percent: number, haul: Haul): void;
}

/** Puts a copy of a hidden station on the track, at a percent. */
export function placeStation(template: Node, percent: number): Node {
  return template.parent!.addChild(template.clone().set({ x: xOf(percent), active: true }));
}
