import type { RaceRankEntry } from '#schema/race';

export enum RaceInfoType {
  Today,
  /** The last race that is over, with its prizes. */
  Yesterday,
}

export interface RaceRankData {
  race_uid?: string;
  /** By seat. */
  list: readonly RaceRankEntry[];
  /** The same room as the player saw it last. */
  hisList?: readonly RaceRankEntry[];
  type: RaceInfoType;
  /** The board follows a game. */
  isGameOver?: boolean;
}

export interface RaceStartData {
  /** So many carrots were won, and are still to be seen going in. */
  settlement?: boolean;
  count?: number;
}

/** From one step of the ladder to another. */
export interface RaceUpgradeData {
  lastId?: number;
  curId?: number;
  callBack?: () => void;
}

export interface RaceHelpData {
  /** 0 the rules, 1 what the divisions pay. */
  index?: number;
  /** Runs when the player takes the close button. */
  back?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    raceRankPop: RaceRankData;
    raceStartPop2: RaceStartData;
    raceUpgradePop2: RaceUpgradeData;
    raceHelpPop: RaceHelpData;
    raceDailyAwardHelpPop: Pick<RaceHelpData, 'back'>;
  }
}
