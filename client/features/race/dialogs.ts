import type { RaceRankEntry } from '#schema/race';

export enum RaceInfoType {
  Today,
  /** The last race that is over, with its prizes. */
  Yesterday,
}

export interface RaceRankData {
  race_uid?: string;
  /** The racers in the order of their seats. */
  list: readonly RaceRankEntry[];
  /** The same room as the player saw it last. */
  hisList?: readonly RaceRankEntry[];
  type: RaceInfoType;
  /** The board shows after a game. */
  isGameOver?: boolean;
}

export interface RaceStartData {
  /** With `settlement` the player sees how the `count` carrots of the last race are added. */
  settlement?: boolean;
  count?: number;
}

/** The player has risen from the step `lastId` to the step `curId`. */
export interface RaceUpgradeData {
  lastId?: number;
  curId?: number;
  callBack?: () => void;
}

export interface RaceHelpData {
  /** The tab that shows first: 0 for the rules, 1 for the prizes of the divisions. */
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
