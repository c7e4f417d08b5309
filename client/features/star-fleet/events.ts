import { TEvent } from '#core/events/t-event';
import type { Component, Node } from '#engine';
import type { GachaItem, PS2C_GetSpaceshipTaskInfo_Ack, SpaceshipTask } from '#messages/star-fleet';

/** The score of the player's fleet may have changed. `addedScore` is 0 when the gain isn't known. */
export const StarFleetScoreUpdateEvent = new TEvent<[addedScore: number]>();

// Events from the parts of the race to its dialog.

/** The player's fleet speeds up, so lines rush by. */
export const StarFleetSpeedLineEffectEvent = new TEvent();
export const StarFleetTouchTeamInfoCardEvent = new TEvent<[fleet: Node]>();
export const StarFleetTouchPlayerEvent = new TEvent<[crewMember: Node]>();
export const StarFleetMoveCameraEvent = new TEvent<[x: number, seconds: number]>();
/** A chest for points was claimed. */
export const StarFleetScoreRewardUpdateEvent = new TEvent();
export const StarFleetChangeDetailStateEvent = new TEvent<[show: boolean, performer?: Component]>();

// Events of the tasks. When a request has failed, its event carries only the index.

/** Whether a task is an offer, or a member has taken it. */
export enum StarTaskOngoingState {
  canReceive = 0,
  start = 1,
}

/** Covers the tasks' dialog, or lifts the cover. */
export const StarFleetTaskLoadEvent = new TEvent<[isLoading?: boolean]>();
export const StarGetSpaceshipTaskInfoEvent = new TEvent<[snapshot?: PS2C_GetSpaceshipTaskInfo_Ack]>();
export const StarViewTaskDetailsEvent = new TEvent<[index: number, state: StarTaskOngoingState, task: SpaceshipTask]>();
export const StarAcceptTaskEvent = new TEvent<
  [slotIndex: number, task?: SpaceshipTask, slot?: SpaceshipTask, isFinished?: boolean]
>();
export const StarRevokeTaskEvent = new TEvent<[slotIndex: number, slot?: SpaceshipTask]>();
export const StarAbandonTaskEvent = new TEvent<[index: number, isDone?: boolean]>();
export const StarUpdateTaskEvent = new TEvent<[slotIndex: number, slot: SpaceshipTask]>();
export const StarGetMemberContributeLisEvent = new TEvent();

// Events of the capsule machine. `coins` is -1 when the request has failed.

export const SyncGachaCoinEvent = new TEvent<[coins: number]>();
export const GachaTurnKnobEvent = new TEvent<[coins: number, items?: GachaItem[]]>();
