import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { InviteInfo } from '#messages/activity';
import type { Item } from '#messages/common';

/** Friends who come by the player's link each open a slot with a reward. No request of it ever rejects. */
export const Invite = new Feature<InviteManager>();

export interface InviteManager {
  /** How many slots are claimed. Who claims one counts it here, and marks it `Got`. */
  confirmAmount: number;
  /** The server's last word, a refusal too. */
  getInviteInfo(): InviteInfo | null;
  /** Asks anew, which also puts the player's id into shared links. True when a slot can be claimed. */
  reqInviteInfo(): Promise<boolean>;
  /** Helps the player who sent a link: now, or after the next `reqInviteInfo`. */
  reqJoin(uid: string): Promise<void>;
  setInviteId(uid: string): void;
  /** Claims a slot, and gives what it has brought. Why it brings nothing, the player has been told. */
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

/** `reqInviteInfo` has an answer, or none. */
export const InviteInfoBackEvent = new TEvent<[isKnown: boolean]>();
