import { TEvent } from '#core/events/t-event';
import type { AchieveNewTitleNtfInfo, GiftData, UserActiveData, WorldNodeData } from '#messages/world';
import type { WorldDynamicRedType, WorldReward } from '#schema/world';

/** Where the player stands. y counts downwards. */
export interface WorldPosInfo {
  maxX: number;
  maxY: number;
  curX: number;
  curY: number;
  areaId: number;
}

export enum ChallengeEndType {
  /** The player won their own gift. */
  Own = 0,
  /** Somebody else won the player's gift for them. */
  Helped = 1,
  /** The player won somebody else's gift. */
  Helper = 2,
}

export interface ChallengeEndData {
  type: ChallengeEndType;
  /** The player, if they won their own gift, else the other player. */
  info?: UserActiveData | null;
  myInfo?: UserActiveData | null;
  rstData?: WorldReward | null;
  closeFunc?: () => void;
}

export interface ChallengeEndPopDetail {
  popName: string;
  showPopData: ChallengeEndData;
}

declare module '#core/res-config' {
  interface Dialogs {
    worldChallengeEndPop: ChallengeEndData;
    /** `state` is the player's `State` of `UserActiveData`. */
    worldBeginChallengePop: { gift?: GiftData | null; state?: number };
    worldGiftPreviewPop: { gift?: GiftData | null; state?: number };
    worldHelpChallengePop: { gift?: GiftData | null };
  }
}

// From the map.
export const EventWorldPosUpdated = new TEvent<[WorldPosInfo]>();
export const EventWorldReqMove = new TEvent<[x: number, y: number]>();
export const EventWorldReqCheckin = new TEvent<[WorldNodeData]>();
/** The gift on the player's tile may have changed. */
export const EventWorldInGift = new TEvent<[animate: boolean]>();
/** The player tapped the gift on their tile, or the play button. */
export const EventWorldTouchMainBegin = new TEvent<[fromGift: boolean]>();
/** The player has seen how a challenge ended. Now waiting costumes may be shown. */
export const EventCheckAchievementSkin = new TEvent();

// To the map.
export const EventWorldCheckinUpdate = new TEvent();
/** A gift is won, and is to be handed out. */
export const EventPlayGetFateGift = new TEvent<[gift: GiftData, detail: ChallengeEndPopDetail]>();

// To the play states.
export const EventWorldBeginChallenge = new TEvent<[forbidHelp: boolean]>();
export const EventWorldBeginHelp = new TEvent();

// To the HUD.
export const EventReqRed = new TEvent<[WorldDynamicRedType]>();
export const EventEliminateRed = new TEvent<[WorldDynamicRedType]>();
export const EventNewTitleUpdate = new TEvent<[AchieveNewTitleNtfInfo]>();
