// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, list, message, names, one, string } from '../message';

export enum EMahjongPos {
  East = 0,
  South = 1,
  West = 2,
  North = 3,
}

export class MahjongPlayer extends message({
  userId: one(1, string),
  pos: one(2, int32),
  state: one(3, int32),
  /** the server plays */
  isTrusteeship: one(4, bool),
  name: one(5, string),
  avatar: one(6, string),
  skin: one(7, int32),
  fid: one(8, string),
}) {
  static readonly EState = names({ NotReady: 0, Ready: 1, Playing: 2 });
}

export class MahjongRoom extends message({
  roomUid: one(1, string),
  state: one(2, int32),
  players: list(3, MahjongPlayer),
  homeOwnerId: one(4, string),
}) {
  static readonly EState = names({ Default: 0, WaitStart: 1, Matching: 2, Playing: 3, Dissmiss: 4 });
}

export class MahjongRoomInfo extends message({
  VoluntarilyQuit: one(1, bool),
  RoomState: one(2, int32),
}) {
  static readonly EState = names({ Default: 0, WaitStart: 1, Matching: 2, Playing: 3, Dissmiss: 4 });
}

/** Whether the player ever played, and a room he left. */
export class PlayerMahjongRoomInfo extends message({
  code: one(1, int32),
  isPlayed: one(2, bool),
  IsMatching: one(3, bool),
  roomInfo: one(4, MahjongRoomInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, ParamInvalid: 2, DataErr: 3 });
}

export class MahjongEnterScene extends message({}) {
  static readonly N = { zero: 0, OpCode: 1225 } as const;
}

export class MahjongFinishData extends message({
  userId: one(1, string),
  pos: one(2, int32),
  handBlocks: list(3, int32),
  pengBlocks: list(4, int32),
  discardBlocks: list(5, int32),
  winCount: one(6, int32),
  isQuickStart: one(7, bool),
  fid: one(8, string),
  name: one(9, string),
  avatar: one(10, string),
  skin: one(11, int32),
}) {}

export class MahjongGameOver extends message({
  result: one(1, int32),
  winnerIds: list(2, string),
  winnerId: one(3, string),
  finishDatas: list(4, MahjongFinishData),
  roomUid: one(5, string),
  homeOwnerId: one(6, string),
  heapBlocksAmount: one(7, int32),
  winCoin: one(8, int32),
  /** whose tile won the game */
  dianpaoLoserId: one(9, string),
  dianpaoLostCoin: one(10, int32),
  normalLostCoin: one(11, int32),
  /** won with his own tile */
  isZiMo: one(12, bool),
  items: list(13, Item),
}) {
  static readonly N = { zero: 0, OpCode: 1444 } as const;
  static readonly EResult = names({ Hu: 0, Over: 1 });
}

export class MahjongEnterSceneAck extends message({
  state: one(1, int32),
  roomUid: one(2, string),
  cost: one(3, int32),
  hasGameOver: one(4, bool),
  /** a result not yet seen */
  gameOverInfo: one(5, MahjongGameOver),
  isGuided: one(6, bool),
}) {
  static readonly N = { zero: 0, OpCode: 1425 } as const;
  static readonly EState = names({ Default: 0, Matching: 1, InRoom: 2 });
}

export class MahjongQuickStart extends message({}) {
  static readonly N = { zero: 0, OpCode: 1201 } as const;
}

export class MahjongQuickStartAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1426 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2, NotReady: 3, Updating: 4 });
}

export class MahjongShareRoom extends message({}) {
  static readonly N = { zero: 0, OpCode: 1203 } as const;
}

export class MahjongShareRoomAck extends message({
  code: one(1, int32),
  roomUid: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1427 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class MahjongEnterRoom extends message({
  roomUid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1428 } as const;
}

export class MahjongEnterRoomAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1429 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, RoomFull: 2, RoomNotExist: 3, RoomPlaying: 4, Matching: 5, NoPlanet: 6 });
}

export class MahjongReady extends message({}) {
  static readonly N = { zero: 0, OpCode: 1207 } as const;
}

export class MahjongReadyAck extends message({
  code: one(1, int32),
  userId: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1430 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2 });
}

export class MahjongKick extends message({
  pos: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1431 } as const;
}

export class MahjongKickAck extends message({
  code: one(1, int32),
  pos: one(2, int32),
  userId: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 1432 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, RoomDismiss: 2 });
}

export class MahjongExitRoom extends message({}) {
  static readonly N = { zero: 0, OpCode: 1213 } as const;
}

export class MahjongExitRoomAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1433 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class MahjongRoomStateSync extends message({
  roomInfo: one(1, MahjongRoom),
}) {
  static readonly N = { zero: 0, OpCode: 1434 } as const;
}

export class MahjongPlayerSync extends message({
  player: one(1, MahjongPlayer),
}) {
  static readonly N = { zero: 0, OpCode: 1435 } as const;
}

export class MahjongPlaying extends message({
  /** the tile put down */
  block: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1436 } as const;
}

export class MahjongOperate extends message({
  operate: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1437 } as const;
  static readonly EOperate = names({ Default: 0, Peng: 1, Hu: 2 });
}

export class MahjongPlayerSide extends message({
  userId: one(1, string),
  index: one(2, int32),
  pos: one(3, int32),
  pengBlocks: list(4, int32),
  discardBlocks: list(5, int32),
  handBlocksAmount: one(6, int32),
}) {}

export class MahjongTableSync extends message({
  state: one(1, int32),
  /** whose turn it is */
  pos: one(2, int32),
  heapBlocksAmount: one(3, int32),
  sides: list(4, MahjongPlayerSide),
  /** the player's own */
  handBlocks: list(5, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1438 } as const;
  static readonly EState = names({ Default: 0, Draw: 1, Discard: 2, Peng: 3, Hu: 4 });
}

export class MahjongTrusteeship extends message({
  trusteeship: one(1, bool),
}) {
  static readonly N = { zero: 0, OpCode: 1439 } as const;
}

export class MahjongTrusteeshipAck extends message({
  code: one(1, int32),
  trusteeship: one(2, bool),
  userId: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 1440 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class MahjongQuickChat extends message({
  /** a ready phrase */
  chatId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1441 } as const;
}

export class MahjongQuickChatSync extends message({
  userId: one(1, string),
  chatId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1442 } as const;
}

export class MahjongGuided extends message({}) {
  static readonly N = { zero: 0, OpCode: 1232 } as const;
}

export class MahjongGuidedAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1443 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class MahjongCheckedSettle extends message({}) {
  static readonly N = { zero: 0, OpCode: 1235 } as const;
}
