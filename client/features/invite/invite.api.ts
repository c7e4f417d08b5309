import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { InviteInfo } from '#messages/activity';
import type { Item } from '#messages/common';

/** Each friend who follows the player's link opens a slot with a reward. The requests here never reject. */
export const Invite = new Feature<InviteManager>();

export interface InviteManager {
  /** How many slots are claimed. After a claim, the caller raises this number and marks the slot as `Got`. */
  confirmAmount: number;
  /** The server's last answer, even if it was a refusal. */
  getInviteInfo(): InviteInfo | null;
  /** Asks the server again, and puts the player's id into shared links. True when a slot can be claimed. */
  reqInviteInfo(): Promise<boolean>;
  /** Helps the player who sent a link: `reqJoin` does it now, `setInviteId` after the next `reqInviteInfo`. */
  reqJoin(uid: string): Promise<void>;
  setInviteId(uid: string): void;
  /** Claims a slot, and returns its rewards. Undefined after a failure, of which the player has read already. */
  reqGetAward(index: number): Promise<Item[] | undefined>;
  checkShareOpen(): boolean;
  checkShareGotAll(): boolean;
  /** Whether a slot can be claimed; if so, it sets the red dot. */
  checkNotClaimed(): boolean;
  setInviteRed(): void;
}

export enum AwardState {
  None = 0,
  Got = 1,
}

/** A question of `reqInviteInfo` is over. `isKnown` is false if it got no answer. */
export const InviteInfoBackEvent = new TEvent<[isKnown: boolean]>();
