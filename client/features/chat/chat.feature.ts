import type { FeatureFile } from '#live/feature-file';
import { Chat } from './chat.api';
import { ChatDataMgr } from './chat-data-mgr';

/** Players write to their friends, and to their guild. */
export const chat: FeatureFile = {
  start() {
    Chat.manager = ChatDataMgr.instance;
  },
  prefabs: {
    dialogFriendPrivate: () => import('./private/dialog-friend-private.prefab'),
    planetChatPop: () => import('./planet/dialog-planet-chat.prefab'),
  },
};
