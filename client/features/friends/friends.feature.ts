import type { FeatureFile } from '#live/feature-file';
import { PlayerInfoCard } from '#ui/player-info-card/player-info-card';
import { FriendDataMgr } from './friend-data-mgr';
import { Friends } from './friends.api';

/** Players find each other, become friends, and give each other things. */
export const friends: FeatureFile = {
  start() {
    Friends.manager = FriendDataMgr.instance;
    PlayerInfoCard.addFriend = (fid) => void FriendDataMgr.instance.addFriend(fid);
  },
};
