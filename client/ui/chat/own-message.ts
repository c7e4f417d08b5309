import { getUserData } from '#core/save/save';
import type { ChatMsgInfo } from '#messages/chat';

/** Whether the player has sent a message. */
export const isOwn = ({ fromUser }: ChatMsgInfo): boolean => fromUser?.UserId === getUserData().userID;
