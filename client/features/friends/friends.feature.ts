/*
 * Plugs friends into the game: `start` publishes the shared `FriendDataMgr` as the manager of
 * `Friends`, and gives the player card its way to add a friend. Prefabs and guests are functions
 * around dynamic imports, so their modules load when such a function is first called, not with
 * this one.
 */
import type { FeatureFile } from '#live/feature-file';
import { PlayerInfoCard } from '#ui/player-info-card/player-info-card';
import { FriendDataMgr } from './friend-data-mgr';
import { Friends } from './friends.api';

/** Players find each other, become friends, and send each other gifts. */
export const friends: FeatureFile = {
  start() {
    Friends.manager = FriendDataMgr.instance;
    // The card gets no result, since `void` drops the boolean of `addFriend`.
    PlayerInfoCard.addFriend = (fid) => void FriendDataMgr.instance.addFriend(fid);
  },
  prefabs: {
    dialogFriend: () => import('./list/dialog-friend.prefab'),
    dialogFriendRemove: () => import('./list/dialog-friend-remove.prefab'),
    dialogAddFriend: () => import('./adding/dialog-add-friend.prefab'),
    dialogFriendInfo: () => import('./adding/dialog-friend-info.prefab'),
    dialogFriendApplication: () => import('./adding/dialog-friend-application.prefab'),
    dialogSendToFriend: () => import('./gifts/dialog-send-to-friend.prefab'),
    dialogSendToFriendConfirm: () => import('./gifts/dialog-send-to-friend-confirm.prefab'),
    dialogSendToFriendSuccess: () => import('./gifts/dialog-send-to-friend-success.prefab'),
  },
  guests: [
    { at: 'hall/menu', order: 20, res: () => import('./menu-entry.prefab') },
    { at: 'hall/top-left', order: 1, res: () => import('./main-btn.prefab') },
  ],
};
