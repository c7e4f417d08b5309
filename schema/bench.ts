/*
 * Builds a fixed set of sample messages and sends them through a full round of writing and
 * reading, once in the binary form and once as JSON. The messages are made a single time, when the
 * module loads, so building them is no part of either round. Both functions go through the same
 * list, which keeps them comparable. Neither takes the time or checks what was read.
 */
import { GetActivityStatusAck } from './generated/activity';
import { EChatChannelT, EChatMsgT, GetHistoryChatMsgAck, SendChatMsg, SendChatMsgAck } from './generated/chat';
import { HeartBeatReqInfo } from './generated/gateway';
import { MahjongTableSync } from './generated/mahjong';
import { C2PS_DailyMatch_MoveStep, MatchPlayInfo, PS2C_DailyMatch_MoveStep } from './generated/match';
import { UserChangeFlagAck, UserPlanetMove, UserPlanetMoveAck } from './generated/planet';
import { C2LS_ReadRedDot, LS2C_RedDotInfo_Ack } from './generated/player';
import { RS2C_SyncTrackState } from './generated/rally';
import {
  AllGiftNearByNtfInfo,
  AllUserNearByNtfInfo,
  UserMoveAckInfo,
  UserMoveReqInfo,
  UserStateNtfInfo,
} from './generated/world';
import { bytesOf, type MessageClass } from './message';

/**
 * In seconds. The chat line below needs milliseconds and multiplies it by 1000.
 */
const now = 1766700000;
const many = <T>(count: number, make: (index: number) => T) => Array.from({ length: count }, (_, index) => make(index));
const avatar = 'https://avatars.example.com/heads/88120113.head';
/**
 * The map nodes of the move answer start here and run east along one row, from x 8120 to 8149.
 */
const spot = { x: 8120, y: 6044 };

/**
 * The name has three characters but takes nine bytes in UTF-8, so text length and byte length
 * differ here.
 */
const chatter = { UserId: '10023456', fid: '88120113', Name: '小蘑菇', Avatar: avatar, adCode: '440100', gender: 2 };
const line = {
  chatType: EChatChannelT.Planet,
  msgType: EChatMsgT.TextMsg,
  fromUser: chatter,
  content: '今天谁有星星卡片？我可以换一张',
  sendTime: now * 1000 + 123,
};
const walker = {
  uid: '10023456',
  fid: '88120113',
  nikeName: '小蘑菇',
  icon: avatar,
  areaId: 44,
  skin: 2045,
  curCoord: spot,
};
/**
 * `UserChangeFlagAck` carries this whole record, while the move answer and the mahjong sides take
 * only its `userId`.
 */
const member = { userId: '10023456', name: '小蘑菇', avatar, skin: 2045, job: 3, tableId: 2, seatId: 5, joinTime: now };
const puller = { fid: '88120113', nickname: '小蘑菇', avatar, planetId: '200145' };
const worker = { id: 1002, serialId: 'w-7731', status: 1, atWhichTrack: 2, atWhoseGround: '88120113', lvl: 3 };
/**
 * The track state holds three of these camps, so six workers in all. 20.5, like the -12.25 of the
 * track, is exact as a binary fraction and loses nothing in a short float.
 */
const camp = { playerInfo: puller, animals: [worker, worker], cheers: { '88120114': avatar }, power: 20.5 };

/** The messages that are most frequent while somebody plays, chats and walks the map, in their usual sizes. */
const messages = [
  new HeartBeatReqInfo(),
  new C2PS_DailyMatch_MoveStep({ matchToken: 'b1946ac92492d2347c6235b4d2611184', blockId: 37 }),
  new PS2C_DailyMatch_MoveStep({
    ackCode: 1,
    stepData: JSON.stringify({ slot: many(7, (each) => each), removed: [3, 9, 41] }),
  }),
  new MatchPlayInfo({
    gameType: 3,
    stepInfoList: many(180, (each) => ({ chessIndex: each, timeTag: each % 16, deltaTime: 400 + each })),
  }),
  new UserMoveReqInfo({ targetCoord: spot }),
  new UserMoveAckInfo({
    code: 0,
    curCoord: spot,
    mapInfo: many(30, (each) => ({ nodeCoord: { x: spot.x + each, y: spot.y }, province: 44, discovery: each % 7 })),
  }),
  new UserStateNtfInfo({ showData: { user: walker, curCoord: spot, oldCoord: spot, actionType: 0 } }),
  new AllUserNearByNtfInfo({ showData: many(12, () => ({ nodeCoord: spot, users: [walker] })) }),
  new AllGiftNearByNtfInfo({
    gifts: many(20, (each) => ({ giftUid: `g-${each}`, giftId: 2045, endTime: now, curCoord: spot })),
  }),
  new GetActivityStatusAck({
    code: 0,
    activityStatusInfo: many(20, (each) => ({
      activityType: each,
      activityId: 100 + each,
      status: 2,
      startTime: now,
      endTime: now + 86400,
    })),
  }),
  new C2LS_ReadRedDot({ type: 1, value: [1073741823, 5] }),
  new LS2C_RedDotInfo_Ack({ code: 1, redDots: [{ type: 1, value: [1073741823, 5] }] }),
  new SendChatMsg({ chatType: line.chatType, msgType: line.msgType, content: line.content }),
  new SendChatMsgAck({ code: 1, msg: line }),
  new GetHistoryChatMsgAck({ code: 1, chatType: line.chatType, msgs: many(20, () => line) }),
  new UserPlanetMove({ tableId: 2, seatId: 5 }),
  new UserPlanetMoveAck({ code: 0, members: [{ userId: member.userId, tableId: 2, seatId: 5 }] }),
  new UserChangeFlagAck({ Code: 0, member }),
  new RS2C_SyncTrackState({
    trackState: {
      idx: 2,
      awardId: 4,
      currPoint: -12.25,
      goalPoint: 600,
      defendCamps: [camp],
      attackCamps: [camp, camp],
    },
  }),
  new MahjongTableSync({
    state: 2,
    pos: 1,
    heapBlocksAmount: 60,
    handBlocks: many(13, (each) => each),
    sides: many(4, (pos) => ({
      userId: member.userId,
      pos,
      discardBlocks: many(8, (each) => each),
      handBlocksAmount: 13,
    })),
  }),
];

/** Writes and reads each of these messages once. */
export function exchange(): void {
  // `decode` belongs to the class, not to the message, and the list mixes many classes. The
  // constructor leads from each message back to its own class; the cast is needed because
  // TypeScript knows it only as a `Function`.
  for (const message of messages) (message.constructor as MessageClass<object>).decode(bytesOf(message));
}

/** The same with JSON, for comparison. */
export function exchangeJson(): void {
  // This gives plain objects, not instances of the message classes, so it does less than the
  // binary round does on reading.
  for (const message of messages) JSON.parse(JSON.stringify(message));
}
