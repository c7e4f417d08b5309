import { type ChatMsgInfo, ChatUserCommonInfo } from '#messages/chat';
import { isOwn } from '#ui/chat/own-message';

/** The friend with whom a private message was exchanged. */
export const friendOf = (msg: ChatMsgInfo): string => (isOwn(msg) ? msg.toUser : msg.fromUser)?.fid ?? '';

/** In a channel, time and sender name a message. */
export const isSame = (msg: ChatMsgInfo, sendTime: number, userId?: string): boolean =>
  msg.sendTime === sendTime && msg.fromUser?.UserId === userId;

/** All messages, or with a time those that were sent before it. */
export const sentBefore = (msgs: readonly ChatMsgInfo[], before: number): readonly ChatMsgInfo[] =>
  before ? msgs.filter(({ sendTime }) => sendTime < before) : msgs;

/** Changes a held message in place, for all who hold it. */
export function syncMsgData(stored: ChatMsgInfo, update: ChatMsgInfo): void {
  const { chatType, msgType, subType, fromUser, toUser, content, sendTime, toUid } = update;
  Object.assign(stored, { chatType, msgType, subType, fromUser, toUser, content, sendTime, toUid });
}

/** Marks an ask for a card as answered, also when nobody knows by whom. */
export function signCardHasToUser(msg: ChatMsgInfo): void {
  msg.toUser ??= new ChatUserCommonInfo();
  msg.toUser.UserId ||= 'SignHasToUser';
}
