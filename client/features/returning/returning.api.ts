import { Feature } from '#core/feature';
import type { DrawMapInfo } from '#messages/activity';

/** Welcomes players who come back after a week or more, and lets them draw levels. */
export const Returning = new Feature<ReturnManager>();

export interface ReturnManager {
  /** This can change at midnight. Then `ReturnStatusEvent` of `#net/join-game` is emitted. */
  readonly isReturnPlayer: boolean;
  /** A tester, who may draw without limit. */
  readonly isGM: boolean;
  /** The level that was drawn and isn't won yet. */
  readonly selectMap: DrawMapInfo | undefined;
  /** The drawn level has a fuse. */
  readonly isCdMap: boolean;
  readonly leftSelectTimes: number;

  /** Opens the lottery. `quickSelect` draws at once. `cancelCb` is called if the player leaves without playing. */
  openReturnLevelSelect(quickSelect?: boolean, cancelCb?: () => void): void;
  /** These are called when the drawn level was won, was lost, and when a prop was earned in it. */
  finishReturnLevel(): void;
  reportFail(): void;
  reportUseProp(): void;
}
