import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Node, Picture } from '#engine';
import type { FriendUserInfo } from '#messages/friend';

/** The player's friends. */
export const Friends = new Feature<FriendsManager>();

/** Requests tell the player how they went, and answer by their events. */
export interface FriendsManager {
  getIsFriendOpen(): boolean;
  /** In the server's order; nothing before the first answer to `reqGetFriendList`. */
  getFriendList(): readonly FriendUserInfo[] | undefined;
  getFriendInfo(fid: string): FriendUserInfo | undefined;
  getFriendOnce(fid: string): FriendUserInfo | undefined;
  /** Never empty, also for a stranger. */
  getFriendName(fid: string): string;
  reqGetFriendList(): void;
  /** Fetches who has applied. They light their red dot only with `isRed`. */
  reqGetApproveList(isRed?: boolean): void;
  /** Asks somebody to be a friend. False when it didn't even ask: then no `FriendAddEvent` follows. */
  addFriend(fid: string): boolean;
}

/** The answer to `reqGetFriendList`: true, or nothing after a failure. */
export const FriendListEvent = new TEvent<[isHere?: true]>();

/** The answer to `addFriend`: the application waits, was refused, or (nothing) didn't reach the server. */
export const FriendAddEvent = new TEvent<[isSent: boolean | undefined, fid: string]>();

/** The answer to a removal: who is no friend any more, or nothing. */
export const FriendRemoveEvent = new TEvent<[fid?: string]>();

/** What is given to a friend. */
interface Gift {
  sendAmount: number;
  itemSpriteFrame: Picture | null;
  itemName: string;
  /** Runs when the player backs out of the confirmation. */
  closeFuncCb?: () => void;
}

/** The giver, by user id, or the receiver, by fid. */
export interface GiftParty {
  userId: string;
  nickname: string;
  adCode: string;
  avatar: string;
  skin: number;
}

declare module '#core/res-config' {
  interface Dialogs {
    /** Lets the player choose a friend and confirm. `sendItemNode` is a view of the gift, of which a copy is shown. */
    dialogSendToFriend: Gift & {
      maxSendTimes: number;
      /** Read anew on a new day. */
      readonly currentSendTimes: number;
      sendItemNode: Node;
      sendFuncCb(friend: FriendUserInfo): void;
    };
    /** `sendTimesLimit` is how many gifts are left today. */
    dialogSendToFriendConfirm: Gift & { itemNode: Node; sendTimesLimit: number; sendFuncCb(): void };
    dialogSendToFriendSuccess: Pick<Gift, 'itemName' | 'itemSpriteFrame'> & {
      selfInfo: GiftParty;
      friendInfo: GiftParty;
    };
  }
}
