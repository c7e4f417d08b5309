/*
 * Handles posts to the world chat and requests for its history, and gives operators a switch to
 * mute a player. A post passes `objectionTo` first; if nothing is objected it is counted for the
 * day and handed to `square`, which also serves the history.
 */
import {
  C2CS_GetHistoryWorldChatMsg,
  C2CS_SendWorldChatMsg,
  CS2C_SendWorldChatMsgAck,
  EChatMsgT,
} from '#messages/chat';
import { chatLengths } from '#schema/chat';
import { SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import { wrong } from '../../frame/refusal';
import { Manners } from '../../services/chat/conversations';
import type { Feature } from '../../services/feature';
import { Square } from './square';

const POSTS_A_DAY = 50;

/** Everybody talks to everybody. */
export const worldChat: Feature = (services) => {
  const { sockets, routes, store, clock, players } = services;
  const square = new Square(services);
  const manners = new Manners(services, chatLengths.world, 3 * SECOND);
  const today = new Daily(store, clock, 'worldChatPosts', { posts: 0 });
  const muted = store.table<boolean>('muted');

  // Gives the name of an answer code, or nothing if the message may go out. The 51st post of a day
  // gets NoChance.
  const objectionTo = ({ msgType, content }: C2CS_SendWorldChatMsg, uid: string) => {
    if (muted.get(uid)) return 'Muted';
    if (today.get(uid).posts >= POSTS_A_DAY) return 'NoChance';
    return msgType === EChatMsgT.TextMsg ? manners.check(uid, content) : 'Fail';
  };

  sockets.on('chat', C2CS_SendWorldChatMsg, (message, { uid }) => {
    const objection = objectionTo(message, uid);
    if (!objection) {
      // Only accepted posts count, so a muted or malformed one uses up none of the 50.
      today.change(uid, (record) => record.posts++);
      square.post(uid, message.content);
    }
    return new CS2C_SendWorldChatMsgAck({ code: CS2C_SendWorldChatMsgAck.AckCode[objection ?? 'Success'] });
  });

  sockets.on('chat', C2CS_GetHistoryWorldChatMsg, (oldest) => square.page(oldest));

  routes.control('muted', ({ body }) => {
    const uid = body.text('uid');
    if (!players.has(uid)) throw wrong('uid must name a player.');
    muted.set(uid, body.flag('muted'));
  });
};
