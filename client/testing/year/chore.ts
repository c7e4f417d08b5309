import { answers } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import type { EActivityType } from '#messages/activity';
import type { RunningGame } from '#testing';
import { catchUp } from '#ui/reward/catch-up';

/** What a player does on a day, by the name that the list of faults shows. */
export type Chores = Record<string, Chore>;

interface Chore {
  /** Every day when left out. */
  when?(day: number): boolean;
  does(day: number, game: RunningGame): Promise<unknown>;
}

export const isOpen = (type: EActivityType): boolean => ActivityDataMgr.instance.checkActivityOpen(type);

/** For claims whose view counts the goods when it shows them. Here no view is open, so the game asks for all goods. */
export async function claimsInView(claim: () => unknown): Promise<void> {
  await claim();
  await answers();
  catchUp();
  await answers();
}
