// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * Encodes and decodes the messages of a mahjong game for several players: entering, rooms, getting
 * ready, moves, ready phrases and the final result. Messages without fields use the inherited
 * methods and say all they have to say by their op code; the others write their fields in rising
 * tag order and read them back by tag. Types that get nested, such as MahjongPlayer, are declared
 * before their users, because `one` and `list` run during class definition. East is 0, the same as
 * the default of the `pos` fields, so a seat that wasn't sent looks like East.
 */
export enum EMahjongPos {
  East = 0,
  South = 1,
  West = 2,
  North = 3,
}

/**
 * One seat of a room. It is nested in MahjongRoom for the full picture and sent alone in
 * MahjongPlayerSync when a single player is concerned.
 */
export class MahjongPlayer extends message({
  userId: '',
  pos: 0,
  state: 0,
  /** the server plays */
  isTrusteeship: false,
  name: '',
  avatar: '',
  skin: 0,
  fid: '',
}) {
  /**
   * Not the same scale as the room's: Playing is 2 for a player but 3 for a room, where 2 means
   * Matching.
   */
  static readonly EState = names({ NotReady: 0, Ready: 1, Playing: 2 });
  static override write(to: Writer, it: MahjongPlayer) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    // The seat East is 0 and so falsy. It goes out only if `isSet` says so, but the reader ends up
    // with 0 in both cases. Don't use truthiness to test whether a player has a seat.
    if (it.pos || isSet(it, 'pos')) to.integer(16, it.pos);
    if (it.state || isSet(it, 'state')) to.integer(24, it.state);
    // False is left out unless it was set. As the reader starts with false, both ways decode
    // alike.
    if (it.isTrusteeship || isSet(it, 'isTrusteeship')) to.bool(32, it.isTrusteeship);
    if (it.name || isSet(it, 'name')) to.string(42, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(50, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(56, it.skin);
    if (it.fid || isSet(it, 'fid')) to.string(66, it.fid);
  }
  static override read(from: Reader, it: MahjongPlayer) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.pos = from.int32(); break;
        case 24: it.state = from.int32(); break;
        case 32: it.isTrusteeship = from.bool(); break;
        case 42: it.name = from.string(); break;
        case 50: it.avatar = from.string(); break;
        case 56: it.skin = from.int32(); break;
        case 66: it.fid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds the players as a plain list. A player's seat is his `pos`, not his index, so an empty seat
 * needs no placeholder.
 */
export class MahjongRoom extends message({
  roomUid: '',
  state: 0,
  players: list(MahjongPlayer),
  homeOwnerId: '',
}) {
  /**
   * MahjongRoomInfo repeats this table with the same five numbers. A change to one must be made to
   * the other.
   */
  static readonly EState = names({ Default: 0, WaitStart: 1, Matching: 2, Playing: 3, Dissmiss: 4 });
  static override write(to: Writer, it: MahjongRoom) {
    if (it.roomUid || isSet(it, 'roomUid')) to.string(10, it.roomUid);
    if (it.state || isSet(it, 'state')) to.integer(16, it.state);
    // Each player is a nested message with tag 26, between `state` and `homeOwnerId`. A room
    // without players writes no 26 at all.
    for (const item of it.players) to.message(26, MahjongPlayer, item);
    if (it.homeOwnerId || isSet(it, 'homeOwnerId')) to.string(34, it.homeOwnerId);
  }
  static override read(from: Reader, it: MahjongRoom) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.roomUid = from.string(); break;
        case 16: it.state = from.int32(); break;
        // Appends to the list, so a new room state must be read into a new instance. Otherwise the
        // players of the earlier state would stay in front.
        case 26: it.players.push(from.message(MahjongPlayer)); break;
        case 34: it.homeOwnerId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A short form of a room, with two fields and no players. The field names begin with capitals
 * here, and the strings given to `isSet` have to match them exactly.
 */
export class MahjongRoomInfo extends message({
  VoluntarilyQuit: false,
  RoomState: 0,
}) {
  static readonly EState = names({ Default: 0, WaitStart: 1, Matching: 2, Playing: 3, Dissmiss: 4 });
  static override write(to: Writer, it: MahjongRoomInfo) {
    if (it.VoluntarilyQuit || isSet(it, 'VoluntarilyQuit')) to.bool(8, it.VoluntarilyQuit);
    // RoomState uses the numbers of `EState` in this class: a room in play sends 3 under tag 16.
    if (it.RoomState || isSet(it, 'RoomState')) to.integer(16, it.RoomState);
  }
  static override read(from: Reader, it: MahjongRoomInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.VoluntarilyQuit = from.bool(); break;
        case 16: it.RoomState = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Whether the player ever played, and a room he left. */
export class PlayerMahjongRoomInfo extends message({
  code: 0,
  isPlayed: false,
  IsMatching: false,
  roomInfo: one(MahjongRoomInfo),
}) {
  /**
   * Success is 0, so a body without a code reads as success. Codes from 1 up are failures.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, ParamInvalid: 2, DataErr: 3 });
  static override write(to: Writer, it: PlayerMahjongRoomInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.isPlayed || isSet(it, 'isPlayed')) to.bool(16, it.isPlayed);
    if (it.IsMatching || isSet(it, 'IsMatching')) to.bool(24, it.IsMatching);
    // Left out when there is no room to report. `code` can still be Success then, so a reader has
    // to check `roomInfo` by itself.
    if (it.roomInfo) to.message(34, MahjongRoomInfo, it.roomInfo);
  }
  static override read(from: Reader, it: PlayerMahjongRoomInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isPlayed = from.bool(); break;
        case 24: it.IsMatching = from.bool(); break;
        case 34: it.roomInfo = from.message(MahjongRoomInfo); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongEnterScene extends message({
}) {
  /**
   * In this file the messages without fields have op codes from 1201 to 1235, and those with
   * fields have 1425 to 1444.
   */
  static readonly N = { zero: 0, OpCode: 1225 } as const;
}

/**
 * One player's side at the end of a game. The tiles in hand are listed here, whereas
 * MahjongPlayerSide gives only their number during play.
 */
export class MahjongFinishData extends message({
  userId: '',
  pos: 0,
  handBlocks: list<number>(),
  pengBlocks: list<number>(),
  discardBlocks: list<number>(),
  winCount: 0,
  isQuickStart: false,
  fid: '',
  name: '',
  avatar: '',
  skin: 0,
}) {
  static override write(to: Writer, it: MahjongFinishData) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.pos || isSet(it, 'pos')) to.integer(16, it.pos);
    // Three packed lists under the neighbouring tags 26, 34 and 42. Their order is hand, peng,
    // discard, and mixing up two tags would swap the lists without an error, since all hold
    // numbers.
    to.integers(26, it.handBlocks);
    to.integers(34, it.pengBlocks);
    to.integers(42, it.discardBlocks);
    if (it.winCount || isSet(it, 'winCount')) to.integer(48, it.winCount);
    if (it.isQuickStart || isSet(it, 'isQuickStart')) to.bool(56, it.isQuickStart);
    // Tag 66 is 8 * 8 + 2. The fields about the player himself come after the tiles, so the
    // numbers differ from those in MahjongPlayer, where `name` is 42 and not 74.
    if (it.fid || isSet(it, 'fid')) to.string(66, it.fid);
    if (it.name || isSet(it, 'name')) to.string(74, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(82, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(88, it.skin);
  }
  static override read(from: Reader, it: MahjongFinishData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.pos = from.int32(); break;
        // Takes a packed list under 26 and single numbers under 24. With the second form the case
        // runs once per tile, each time with the same list.
        case 24: case 26: from.integers(tag, it.handBlocks); break;
        case 32: case 34: from.integers(tag, it.pengBlocks); break;
        case 40: case 42: from.integers(tag, it.discardBlocks); break;
        case 48: it.winCount = from.int32(); break;
        case 56: it.isQuickStart = from.bool(); break;
        case 66: it.fid = from.string(); break;
        case 74: it.name = from.string(); break;
        case 82: it.avatar = from.string(); break;
        case 88: it.skin = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The full result of a game. It is a message of its own with an op code, and it is also nested in
 * MahjongEnterSceneAck, so it must be declared before that class.
 */
export class MahjongGameOver extends message({
  result: 0,
  winnerIds: list<string>(),
  winnerId: '',
  finishDatas: list(MahjongFinishData),
  roomUid: '',
  homeOwnerId: '',
  heapBlocksAmount: 0,
  winCoin: 0,
  /** whose tile won the game */
  dianpaoLoserId: '',
  dianpaoLostCoin: 0,
  normalLostCoin: 0,
  /** won with his own tile */
  isZiMo: false,
  items: list(Item),
}) {
  static readonly N = { zero: 0, OpCode: 1444 } as const;
  /**
   * Hu is 0, so an unset `result` reads as a win. Look at the winners too before showing one.
   */
  static readonly EResult = names({ Hu: 0, Over: 1 });
  static override write(to: Writer, it: MahjongGameOver) {
    if (it.result || isSet(it, 'result')) to.integer(8, it.result);
    // Strings can't be packed in protobuf, so each id gets its own tag 18. There is no guard
    // inside the loop: an empty id would be written as well and keep its place in the list.
    for (const item of it.winnerIds) to.string(18, item);
    // A separate field from `winnerIds`. Neither `write` nor `read` derives one from the other, so
    // the sender must fill both if both are wanted.
    if (it.winnerId || isSet(it, 'winnerId')) to.string(26, it.winnerId);
    // One nested message per player. Match them by `userId` or `pos`; nothing here promises an
    // order.
    for (const item of it.finishDatas) to.message(34, MahjongFinishData, item);
    if (it.roomUid || isSet(it, 'roomUid')) to.string(42, it.roomUid);
    if (it.homeOwnerId || isSet(it, 'homeOwnerId')) to.string(50, it.homeOwnerId);
    if (it.heapBlocksAmount || isSet(it, 'heapBlocksAmount')) to.integer(56, it.heapBlocksAmount);
    if (it.winCoin || isSet(it, 'winCoin')) to.integer(64, it.winCoin);
    if (it.dianpaoLoserId || isSet(it, 'dianpaoLoserId')) to.string(74, it.dianpaoLoserId);
    // The loss of the player whose tile won is kept apart from `normalLostCoin`. Both have 0 as
    // default, so a loss that isn't sent reads as none.
    if (it.dianpaoLostCoin || isSet(it, 'dianpaoLostCoin')) to.integer(80, it.dianpaoLostCoin);
    if (it.normalLostCoin || isSet(it, 'normalLostCoin')) to.integer(88, it.normalLostCoin);
    // False is the default, so for a game won with another player's tile the field is normally
    // left out.
    if (it.isZiMo || isSet(it, 'isZiMo')) to.bool(96, it.isZiMo);
    // The last field: 13 * 8 + 2 = 106. Any field added with number 16 or above has a tag of at
    // least 128, which takes two bytes on the wire.
    for (const item of it.items) to.message(106, Item, item);
  }
  static override read(from: Reader, it: MahjongGameOver) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.result = from.int32(); break;
        // Pushes one id per tag, so two winners need two rounds of the loop.
        case 18: it.winnerIds.push(from.string()); break;
        case 26: it.winnerId = from.string(); break;
        case 34: it.finishDatas.push(from.message(MahjongFinishData)); break;
        case 42: it.roomUid = from.string(); break;
        case 50: it.homeOwnerId = from.string(); break;
        case 56: it.heapBlocksAmount = from.int32(); break;
        case 64: it.winCoin = from.int32(); break;
        case 74: it.dianpaoLoserId = from.string(); break;
        case 80: it.dianpaoLostCoin = from.int32(); break;
        case 88: it.normalLostCoin = from.int32(); break;
        case 96: it.isZiMo = from.bool(); break;
        case 106: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Tells a returning player where he stands: nowhere, being matched, or in the room named by
 * `roomUid`.
 */
export class MahjongEnterSceneAck extends message({
  state: 0,
  roomUid: '',
  cost: 0,
  hasGameOver: false,
  /** a result not yet seen */
  gameOverInfo: one(MahjongGameOver),
  isGuided: false,
}) {
  static readonly N = { zero: 0, OpCode: 1425 } as const;
  /**
   * Matching is 1 here and InRoom is 2, while in a room's own `EState` Matching is 2. Don't pass
   * one number on as the other.
   */
  static readonly EState = names({ Default: 0, Matching: 1, InRoom: 2 });
  static override write(to: Writer, it: MahjongEnterSceneAck) {
    if (it.state || isSet(it, 'state')) to.integer(8, it.state);
    if (it.roomUid || isSet(it, 'roomUid')) to.string(18, it.roomUid);
    if (it.cost || isSet(it, 'cost')) to.integer(24, it.cost);
    // The flag and the result are written independently. The flag can be true without a result, so
    // test `gameOverInfo` before reading from it.
    if (it.hasGameOver || isSet(it, 'hasGameOver')) to.bool(32, it.hasGameOver);
    if (it.gameOverInfo) to.message(42, MahjongGameOver, it.gameOverInfo);
    if (it.isGuided || isSet(it, 'isGuided')) to.bool(48, it.isGuided);
  }
  static override read(from: Reader, it: MahjongEnterSceneAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.state = from.int32(); break;
        case 18: it.roomUid = from.string(); break;
        case 24: it.cost = from.int32(); break;
        case 32: it.hasGameOver = from.bool(); break;
        // Builds the whole nested result with its players and items. If the field doesn't come,
        // `gameOverInfo` stays as it was.
        case 42: it.gameOverInfo = from.message(MahjongGameOver); break;
        case 48: it.isGuided = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongQuickStart extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1201 } as const;
}

export class MahjongQuickStartAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1426 } as const;
  /**
   * Everything above 0 is a refusal, each with its own reason. Since Success is 0, check for
   * equality with it and not for a truthy code.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2, NotReady: 3, Updating: 4 });
  static override write(to: Writer, it: MahjongQuickStartAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MahjongQuickStartAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongShareRoom extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1203 } as const;
}

/**
 * Answers with the id of the room to share. MahjongEnterRoom takes an id in a field of the same
 * name, there as field 1 and here as field 2.
 */
export class MahjongShareRoomAck extends message({
  code: 0,
  roomUid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1427 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: MahjongShareRoomAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // On a failure the id can stay untouched and is then left out; the reader sees ''. So look at
    // `code` first, then use the id.
    if (it.roomUid || isSet(it, 'roomUid')) to.string(18, it.roomUid);
  }
  static override read(from: Reader, it: MahjongShareRoomAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.roomUid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A request with a field, so unlike most requests to the table it overrides `write` and `read`.
 */
export class MahjongEnterRoom extends message({
  roomUid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1428 } as const;
  static override write(to: Writer, it: MahjongEnterRoom) {
    if (it.roomUid || isSet(it, 'roomUid')) to.string(10, it.roomUid);
  }
  static override read(from: Reader, it: MahjongEnterRoom) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.roomUid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongEnterRoomAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1429 } as const;
  /**
   * RoomPlaying is 4 and Matching is 5 here. These are reasons for refusal and not the numbers of
   * the room's `EState`, where they are 3 and 2.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, RoomFull: 2, RoomNotExist: 3, RoomPlaying: 4, Matching: 5, NoPlanet: 6 });
  static override write(to: Writer, it: MahjongEnterRoomAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MahjongEnterRoomAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names no player and no room, so the receiver must know both from the connection or its own
 * state.
 */
export class MahjongReady extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1207 } as const;
}

/**
 * Says by `userId` who got ready, so a client can tell another player's ack from its own.
 */
export class MahjongReadyAck extends message({
  code: 0,
  userId: '',
}) {
  static readonly N = { zero: 0, OpCode: 1430 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2 });
  static override write(to: Writer, it: MahjongReadyAck) {
    // An accepted player may come as a body with just tag 18, because Success is 0 and is left out
    // unless set.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.userId || isSet(it, 'userId')) to.string(18, it.userId);
  }
  static override read(from: Reader, it: MahjongReadyAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.userId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Addresses the player by seat and not by id. The ack then gives both.
 */
export class MahjongKick extends message({
  pos: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1431 } as const;
  static override write(to: Writer, it: MahjongKick) {
    // Seat 0 is a legal target but falsy. If it isn't marked as set, the body is empty and the
    // receiver still reads 0, the East seat.
    if (it.pos || isSet(it, 'pos')) to.integer(8, it.pos);
  }
  static override read(from: Reader, it: MahjongKick) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.pos = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Puts `code` in front, so the seat that had tag 8 in the request has tag 16 here. The two types
 * can't decode each other's bytes.
 */
export class MahjongKickAck extends message({
  code: 0,
  pos: 0,
  userId: '',
}) {
  static readonly N = { zero: 0, OpCode: 1432 } as const;
  /**
   * RoomDismiss is 2, a result besides success and failure. A test for Fail alone would miss it.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, RoomDismiss: 2 });
  static override write(to: Writer, it: MahjongKickAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.pos || isSet(it, 'pos')) to.integer(16, it.pos);
    if (it.userId || isSet(it, 'userId')) to.string(26, it.userId);
  }
  static override read(from: Reader, it: MahjongKickAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.pos = from.int32(); break;
        case 26: it.userId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries no room id, so the receiver has to know which room the player is in.
 */
export class MahjongExitRoom extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1213 } as const;
}

export class MahjongExitRoomAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1433 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: MahjongExitRoomAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MahjongExitRoomAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Wraps a MahjongRoom to give it an op code; MahjongRoom itself has none.
 */
export class MahjongRoomStateSync extends message({
  roomInfo: one(MahjongRoom),
}) {
  static readonly N = { zero: 0, OpCode: 1434 } as const;
  static override write(to: Writer, it: MahjongRoomStateSync) {
    // Without a room the body is empty, and the reader is left without `roomInfo`. Check it before
    // use.
    if (it.roomInfo) to.message(10, MahjongRoom, it.roomInfo);
  }
  static override read(from: Reader, it: MahjongRoomStateSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.roomInfo = from.message(MahjongRoom); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The update for one player. Apply it to the entry with the same `userId` or `pos`; the message
 * has no list index.
 */
export class MahjongPlayerSync extends message({
  player: one(MahjongPlayer),
}) {
  static readonly N = { zero: 0, OpCode: 1435 } as const;
  static override write(to: Writer, it: MahjongPlayerSync) {
    if (it.player) to.message(10, MahjongPlayer, it.player);
  }
  static override read(from: Reader, it: MahjongPlayerSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.player = from.message(MahjongPlayer); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no player and no seat, so it depends on the receiver to know who sent it.
 */
export class MahjongPlaying extends message({
  /** the tile put down */
  block: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1436 } as const;
  static override write(to: Writer, it: MahjongPlaying) {
    // Sends the tile's number as it is, without checking that the player holds it. A tile 0 needs
    // `isSet` to be written, though it would read as 0 anyway.
    if (it.block || isSet(it, 'block')) to.integer(8, it.block);
  }
  static override read(from: Reader, it: MahjongPlaying) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.block = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongOperate extends message({
  operate: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1437 } as const;
  /**
   * A player's choice. The numbers differ from the table's `EState`: Peng is 1 here and 3 there,
   * Hu is 2 here and 4 there.
   */
  static readonly EOperate = names({ Default: 0, Peng: 1, Hu: 2 });
  static override write(to: Writer, it: MahjongOperate) {
    if (it.operate || isSet(it, 'operate')) to.integer(8, it.operate);
  }
  static override read(from: Reader, it: MahjongOperate) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.operate = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * What the table shows of one player: the open tiles as lists, but of his hand only the number of
 * tiles.
 */
export class MahjongPlayerSide extends message({
  userId: '',
  index: 0,
  pos: 0,
  pengBlocks: list<number>(),
  discardBlocks: list<number>(),
  handBlocksAmount: 0,
}) {
  static override write(to: Writer, it: MahjongPlayerSide) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    // `index` and `pos` are two separate numbers on the wire. Neither is worked out from the other
    // here, so set both.
    if (it.index || isSet(it, 'index')) to.integer(16, it.index);
    if (it.pos || isSet(it, 'pos')) to.integer(24, it.pos);
    to.integers(34, it.pengBlocks);
    to.integers(42, it.discardBlocks);
    // Sent as a plain count with tag 48. It isn't checked against any list, because this message
    // has none for the hand.
    if (it.handBlocksAmount || isSet(it, 'handBlocksAmount')) to.integer(48, it.handBlocksAmount);
  }
  static override read(from: Reader, it: MahjongPlayerSide) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.index = from.int32(); break;
        case 24: it.pos = from.int32(); break;
        // 32 is 4 * 8 + 0 and 34 is 4 * 8 + 2, so both belong to `pengBlocks`. Dropping 32 would
        // lose tiles from a sender that doesn't pack its lists.
        case 32: case 34: from.integers(tag, it.pengBlocks); break;
        case 40: case 42: from.integers(tag, it.discardBlocks); break;
        case 48: it.handBlocksAmount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Combines the common view in `sides` with the receiver's own tiles in `handBlocks`, so the same
 * message can't simply be sent to all players.
 */
export class MahjongTableSync extends message({
  state: 0,
  /** whose turn it is */
  pos: 0,
  heapBlocksAmount: 0,
  sides: list(MahjongPlayerSide),
  /** the player's own */
  handBlocks: list<number>(),
}) {
  static readonly N = { zero: 0, OpCode: 1438 } as const;
  /**
   * Says which step the table is in. Read it together with `pos`, which says whose step it is:
   * state 2 with `pos` 3 is the discard of the seat North.
   */
  static readonly EState = names({ Default: 0, Draw: 1, Discard: 2, Peng: 3, Hu: 4 });
  static override write(to: Writer, it: MahjongTableSync) {
    if (it.state || isSet(it, 'state')) to.integer(8, it.state);
    // On East's turn this is 0 and may be left out, which still decodes to East. A missing `pos`
    // is therefore no sign that nobody is on turn.
    if (it.pos || isSet(it, 'pos')) to.integer(16, it.pos);
    if (it.heapBlocksAmount || isSet(it, 'heapBlocksAmount')) to.integer(24, it.heapBlocksAmount);
    for (const item of it.sides) to.message(34, MahjongPlayerSide, item);
    to.integers(42, it.handBlocks);
  }
  static override read(from: Reader, it: MahjongTableSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.state = from.int32(); break;
        case 16: it.pos = from.int32(); break;
        case 24: it.heapBlocksAmount = from.int32(); break;
        // Sides come in wire order and are appended. For a later sync use a new instance, or the
        // old sides would still be in the list.
        case 34: it.sides.push(from.message(MahjongPlayerSide)); break;
        // The same double form as in MahjongPlayerSide, here for field 5: 40 for single numbers
        // and 42 for a packed list.
        case 40: case 42: from.integers(tag, it.handBlocks); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongTrusteeship extends message({
  trusteeship: false,
}) {
  static readonly N = { zero: 0, OpCode: 1439 } as const;
  static override write(to: Writer, it: MahjongTrusteeship) {
    // Switching off sends false. Unless it counts as set, the body is empty, and the receiver gets
    // false from the default, so the request still works.
    if (it.trusteeship || isSet(it, 'trusteeship')) to.bool(8, it.trusteeship);
  }
  static override read(from: Reader, it: MahjongTrusteeship) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.trusteeship = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Gives the new state and whose it is. The state is repeated here, so a client can follow it
 * without remembering what was asked.
 */
export class MahjongTrusteeshipAck extends message({
  code: 0,
  trusteeship: false,
  userId: '',
}) {
  static readonly N = { zero: 0, OpCode: 1440 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: MahjongTrusteeshipAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Tag 16, as `code` takes field 1. In the request the same flag has tag 8.
    if (it.trusteeship || isSet(it, 'trusteeship')) to.bool(16, it.trusteeship);
    if (it.userId || isSet(it, 'userId')) to.string(26, it.userId);
  }
  static override read(from: Reader, it: MahjongTrusteeshipAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.trusteeship = from.bool(); break;
        case 26: it.userId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends the number of a phrase and no text, so both sides need the same list of phrases.
 */
export class MahjongQuickChat extends message({
  /** a ready phrase */
  chatId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1441 } as const;
  static override write(to: Writer, it: MahjongQuickChat) {
    if (it.chatId || isSet(it, 'chatId')) to.integer(8, it.chatId);
  }
  static override read(from: Reader, it: MahjongQuickChat) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The phrase with its speaker. `userId` comes first here, which moves `chatId` from tag 8 to tag
 * 16, so this needs its own type and can't reuse MahjongQuickChat.
 */
export class MahjongQuickChatSync extends message({
  userId: '',
  chatId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1442 } as const;
  static override write(to: Writer, it: MahjongQuickChatSync) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.chatId || isSet(it, 'chatId')) to.integer(16, it.chatId);
  }
  static override read(from: Reader, it: MahjongQuickChatSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.chatId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class MahjongGuided extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1232 } as const;
}

/**
 * The answer to MahjongGuided. MahjongEnterSceneAck has the matching flag `isGuided`.
 */
export class MahjongGuidedAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1443 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: MahjongGuidedAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MahjongGuidedAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Reports by its op code alone. It names no game, so the receiver has to know which result is
 * meant.
 */
export class MahjongCheckedSettle extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1235 } as const;
}
