import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Node, Picture } from '#engine';
import type { FriendUserInfo } from '#messages/friend';

/** The player's friends. */
export const Friends = new Feature<FriendsManager>();

/** Requests tell the player how they went, and answer by their events. */
export interface FriendsManager {
  getIsFriendOpen(): boolean;
  /** In the server's order. Undefined before the first answer to `reqGetFriendList`. */
  getFriendList(): readonly FriendUserInfo[] | undefined;
  getFriendInfo(fid: string): FriendUserInfo | undefined;
  getFriendOnce(fid: string): FriendUserInfo | undefined;
  /** Never empty, even for strangers. */
  getFriendName(fid: string): string;
  reqGetFriendList(): void;
  /** Fetches the players who have applied. With `isRed`, for the red dot, the player isn't told of failures. */
  reqGetApproveList(isRed?: boolean): void;
  /** Asks a player to be a friend. False when nothing was asked. Then no `FriendAddEvent` follows. */
  addFriend(fid: string): boolean;
}

/** The answer to `reqGetFriendList`: true, or nothing after a failure. */
export const FriendListEvent = new TEvent<[isHere?: true]>();

/** The answer to `addFriend`. `isSent` is false after a refusal, and undefined without an answer. */
export const FriendAddEvent = new TEvent<[isSent: boolean | undefined, fid: string]>();

/** The answer to a removal. Without `fid` it has failed. */
export const FriendRemoveEvent = new TEvent<[fid?: string]>();

/** What is given to a friend. */
interface Gift {
  sendAmount: number;
  itemSpriteFrame: Picture | null;
  itemName: string;
  /** Runs when the player backs out of the confirmation. */
  closeFuncCb?: () => void;
}

/** The giver or the receiver of a gift. `userId` is the giver's user id, but the receiver's `fid`. */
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
      /** Read again when a new day begins. */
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
