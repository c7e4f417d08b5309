import { type ChatMsgInfo, ChatUserCommonInfo } from '#messages/chat';
import { isOwn } from '#ui/chat/own-message';

/** The friend with whom a private message was exchanged. */
export const friendOf = (msg: ChatMsgInfo): string => (isOwn(msg) ? msg.toUser : msg.fromUser)?.fid ?? '';

/** Within a channel, a message is identified by its time and sender. */
export const isSame = (msg: ChatMsgInfo, sendTime: number, userId?: string): boolean =>
  msg.sendTime === sendTime && msg.fromUser?.UserId === userId;

/** The messages that were sent before a time. All of them if that is 0. */
export const sentBefore = (msgs: readonly ChatMsgInfo[], before: number): readonly ChatMsgInfo[] =>
  before ? msgs.filter(({ sendTime }) => sendTime < before) : msgs;

/** Changes the stored message itself, because views show the same object. */
export function syncMsgData(stored: ChatMsgInfo, update: ChatMsgInfo): void {
  const { chatType, msgType, subType, fromUser, toUser, content, sendTime, toUid } = update;
  Object.assign(stored, { chatType, msgType, subType, fromUser, toUser, content, sendTime, toUid });
}

/** Marks a request for a card as answered, even if it isn't known by whom. */
export function signCardHasToUser(msg: ChatMsgInfo): void {
  msg.toUser ??= new ChatUserCommonInfo();
  msg.toUser.UserId ||= 'SignHasToUser';
}
