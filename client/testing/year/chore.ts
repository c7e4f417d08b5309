import { answers } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import type { EActivityType } from '#messages/activity';
import type { RunningGame } from '#testing';
import { catchUp } from '#ui/reward/catch-up';

/** What a player does on a day, by what the faults shall call it. */
export type Chores = Record<string, Chore>;

interface Chore {
  /** Left out: every day. */
  when?(day: number): boolean;
  does(day: number, game: RunningGame): Promise<unknown>;
}

export const isOpen = (type: EActivityType): boolean => ActivityDataMgr.instance.checkActivityOpen(type);

/** Some claims are booked by the view that shows them. Here none is there to do it. */
export async function claimsInView(claim: () => unknown): Promise<void> {
  await claim();
  await answers();
  catchUp();
  await answers();
}
