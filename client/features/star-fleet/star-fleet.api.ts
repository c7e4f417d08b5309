import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { SpaceshipTask } from '#messages/star-fleet';

/** The weeks in which guilds race as fleets. */
export const StarFleet = new Feature<StarFleetManager>();

export interface StarFleetManager {
  /** The names of the segments, by number. */
  readonly RankNameMap: Readonly<Record<number, string>>;
  /** The task that the player has taken. It is known once `hasReqTaskInfo` is true. */
  readonly myTask: SpaceshipTask | undefined;
  readonly hasReqTaskInfo: boolean;
  reqGetSpaceshipTaskInfo(): unknown;
  /** The text of a task, with its goal and its item filled in. */
  getTaskDesc(task: SpaceshipTask): string;
}

/** A season of the guilds' star fleet has ended, and the next one has begun. */
export const StarFleetSeasonChangeEvent = new TEvent();
