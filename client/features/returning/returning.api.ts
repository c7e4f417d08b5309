import { Feature } from '#core/feature';
import type { DrawMapInfo } from '#messages/activity';

/** Players who come back after a week or more: who is one, and the levels that they draw. */
export const Returning = new Feature<ReturnManager>();

export interface ReturnManager {
  /** It can change at midnight: `ReturnStatusEvent` of `#net/join-game` tells. */
  readonly isReturnPlayer: boolean;
  /** One of the makers, who may draw without end. */
  readonly isGM: boolean;
  /** The level that was drawn and isn't won yet. */
  readonly selectMap: DrawMapInfo | undefined;
  /** That level has a fuse. */
  readonly isCdMap: boolean;
  readonly leftSelectTimes: number;

  /** Opens the lottery, with `quickSelect` to draw at once. `cancelCb` hears when the player leaves it without playing. */
  openReturnLevelSelect(quickSelect?: boolean, cancelCb?: () => void): void;
  /** The drawn level was won, was lost, or a prop was earned in it. */
  finishReturnLevel(): void;
  reportFail(): void;
  reportUseProp(): void;
}
