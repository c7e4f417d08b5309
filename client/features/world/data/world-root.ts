import type { Node } from '#engine';
import type { GiftData } from '#messages/world';
import type { Net } from '#net/socket/net';
import type { WorldReward } from '#schema/world';

/** What the map needs of the module's root. */
export interface WorldRoot {
  /** None before the login, and while a level runs. */
  readonly _net: Net | undefined;
  readonly uiMgr: {
    /** While true, the buttons for help, play and back ignore taps. */
    lockOp: boolean;
    /** Flies a gift's display into the journal's button, and destroys it. */
    playFateGift(gift: GiftData, display: Node, reward: WorldReward | null | undefined, done: () => void): void;
  };
}
