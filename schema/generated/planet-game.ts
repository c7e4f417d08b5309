// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/**
 * These numbers travel in the gameType fields, so renumbering a member changes what a peer reads.
 * Invalid sits at 0 because 0 is also the default of those fields: a message whose gameType was
 * left off the wire decodes as Invalid, not as a real game.
 */
export enum PlanetGameType {
  Invalid = 0,
  Zandor = 1,
  Mahjong = 2,
  Fennix = 3,
  StackCard = 4,
}

/**
 * Request to start one planet game. Its write and read pair shows the pattern the longer messages
 * repeat: write emits tag and value for fields that carry something, and read fills an instance
 * tag by tag. The tag numbers in the two methods must stay equal, since nothing else ties a value
 * to its field.
 */
export class AskStartPlanetGame extends message({
  gameType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1459 } as const;
  static override write(to: Writer, it: AskStartPlanetGame) {
    // The tag is the field number shifted left by three plus the wire type, so field 1 as a varint
    // is 1 * 8 + 0 = 8. With gameType 2 the bytes are 08 02. A zero is falsy and goes out only
    // when isSet reports the field; otherwise nothing is written and the reader keeps its default
    // of 0.
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
  }
  static override read(from: Reader, it: AskStartPlanetGame) {
    // A tag of 0 ends the loop; no real field can produce it, because field numbers start at 1.
    // Fields may arrive in any order, and if a scalar tag repeats, the last value wins.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        // An unknown field still has to be consumed, or the next tag() would start in the middle
        // of its value. This also lets a peer with newer fields talk to this reader.
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to AskStartPlanetGame, holding nothing but a result code to be looked up in its own
 * AckCode table.
 */
export class AskStartPlanetGameAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1460 } as const;
  /**
   * Success is 0 here, so an empty body decodes as Success. Many other acks in this schema put
   * Fail at 0, so a code must be compared with the table of its own class: 4 means TodayCompleted
   * here but NeedSettle in PS2C_Start_Game_Ack.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, GameTypeNotOpen: 2, LessCoin: 3, TodayCompleted: 4, Updating: 5, WaitSettle: 6, NeedSettle: 7 });
  static override write(to: Writer, it: AskStartPlanetGameAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: AskStartPlanetGameAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Request for the reward of one game, sent with the background that was shown. Both fields are
 * varints, so their tags are 1 * 8 = 8 and 2 * 8 = 16.
 */
export class ClaimPlanetGameReward extends message({
  gameType: 0,
  /** the wallpaper shown */
  background: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1461 } as const;
  static override write(to: Writer, it: ClaimPlanetGameReward) {
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
    if (it.background || isSet(it, 'background')) to.integer(16, it.background);
  }
  static override read(from: Reader, it: ClaimPlanetGameReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        case 16: it.background = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to the reward claim: a code and the granted items. The property is spelled Code with a
 * capital, and isSet takes that exact name, while on the wire it is simply field 1.
 */
export class ClaimPlanetGameRewardAck extends message({
  Code: 0,
  items: list(Item),
}) {
  static readonly N = { zero: 0, OpCode: 1462 } as const;
  /**
   * TodayCompleted is 3 in this table and 4 in the one of AskStartPlanetGameAck, so the two cannot
   * share a lookup.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NotPay: 2, TodayCompleted: 3 });
  static override write(to: Writer, it: ClaimPlanetGameRewardAck) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
    // Tag 18 is field 2 with wire type 2, length-delimited: 2 * 8 + 2. The tag is repeated for
    // each item, and there is no zero check, because skipping a blank item would change the count.
    // An empty list writes nothing.
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: ClaimPlanetGameRewardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        // A repeated field arrives as one tag per element, so this appends in wire order. Reading
        // into an instance that already holds items adds to them instead of replacing them.
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/** What each game costs. */
export class C2PS_PlanetGameCost extends message({
}) {
  /**
   * The request has no fields, so the opcode alone tells what is asked. The answer has 1463, not
   * 1256: an ack's opcode cannot be worked out by adding one to the request's.
   */
  static readonly N = { zero: 0, OpCode: 1255 } as const;
}

/**
 * One price entry: a game type and its cost in coins. It has no opcode because it is only carried
 * inside PS2C_PlanetGameCost.
 */
export class PlanetGameCost extends message({
  gameType: 0,
  coin: 0,
}) {
  static override write(to: Writer, it: PlanetGameCost) {
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
    if (it.coin || isSet(it, 'coin')) to.integer(16, it.coin);
  }
  static override read(from: Reader, it: PlanetGameCost) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        case 16: it.coin = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to C2PS_PlanetGameCost, a plain list of price entries. Nothing here keys the list by
 * gameType, so duplicate entries are kept and a consumer has to search for the game it wants.
 */
export class PS2C_PlanetGameCost extends message({
  costs: list(PlanetGameCost),
}) {
  static readonly N = { zero: 0, OpCode: 1463 } as const;
  static override write(to: Writer, it: PS2C_PlanetGameCost) {
    // Field 1 is length-delimited here, so the tag is 1 * 8 + 2 = 10, not the 8 used for a number
    // in field 1.
    for (const item of it.costs) to.message(10, PlanetGameCost, item);
  }
  static override read(from: Reader, it: PS2C_PlanetGameCost) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.costs.push(from.message(PlanetGameCost)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_Zandor_GetInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1189 } as const;
}

/**
 * Answer to C2PS_Zandor_GetInfo: a win count and a list of background numbers.
 */
export class PS2C_Zandor_GetInfoAck extends message({
  winNum: 0,
  /** wallpapers used today */
  backgrounds: list<number>(),
}) {
  static readonly N = { zero: 0, OpCode: 1464 } as const;
  static override write(to: Writer, it: PS2C_Zandor_GetInfoAck) {
    if (it.winNum || isSet(it, 'winNum')) to.integer(8, it.winNum);
    // A list of numbers goes out under the length-delimited tag 18, in protobuf's packed form: one
    // tag, a byte length, then the values. For 3 and 5 that is 12 02 03 05 in hex, as 18 is 0x12.
    to.integers(18, it.backgrounds);
  }
  static override read(from: Reader, it: PS2C_Zandor_GetInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.winNum = from.int32(); break;
        // Field 2 may come in two forms: 16 is a single unpacked varint and 18 is a packed run.
        // The tag is passed on so that integers can tell which one follows. Dropping case 16 would
        // lose the values of a peer that writes them unpacked.
        case 16: case 18: from.integers(tag, it.backgrounds); break;
        default: from.skip(tag);
      }
  }
}

/** Costs planet coins. */
export class C2PS_Start_Game extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30109 } as const;
}

/**
 * Answer to C2PS_Start_Game with a result code and a token string. Unlike the request, it declares
 * no opcode.
 */
export class PS2C_Start_Game_Ack extends message({
  ackCode: 0,
  gameToken: '',
}) {
  /**
   * Fail is 0, so an empty or cut-down body decodes as Fail with an empty token. Success has to be
   * sent explicitly as 1.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, GameTypeNotOpen: 2, LessCoin: 3, NeedSettle: 4, Updating: 5, WaitSettle: 6 });
  static override write(to: Writer, it: PS2C_Start_Game_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.gameToken || isSet(it, 'gameToken')) to.string(18, it.gameToken);
  }
  static override read(from: Reader, it: PS2C_Start_Game_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.gameToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Starts a Fennix match with a token, the only field, sent as a length-delimited string under tag
 * 10.
 */
export class C2PS_FennixMatch_Start extends message({
  /** the token of the start */
  matchToken: '',
}) {
  static readonly N = { zero: 0, OpCode: 30106 } as const;
  static override write(to: Writer, it: C2PS_FennixMatch_Start) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
  }
  static override read(from: Reader, it: C2PS_FennixMatch_Start) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to the match start: a result code and match data, which this class treats as an opaque
 * string and does not parse.
 */
export class PS2C_FennixMatch_Start_Ack extends message({
  ackCode: 0,
  matchData: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_FennixMatch_Start_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.matchData || isSet(it, 'matchData')) to.string(18, it.matchData);
  }
  static override read(from: Reader, it: PS2C_FennixMatch_Start_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.matchData = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** Checks the score against the steps. */
export class C2PS_FennixMatch_End extends message({
  version: 0,
  /** seeds, token and steps as JSON */
  matchData: '',
  score: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30107 } as const;
  /**
   * Three fields give the tags 8, 2 * 8 + 2 = 18 and 3 * 8 = 24. The JSON in matchData is written
   * as the string it already is, so the caller has to serialize it first.
   */
  static override write(to: Writer, it: C2PS_FennixMatch_End) {
    if (it.version || isSet(it, 'version')) to.integer(8, it.version);
    if (it.matchData || isSet(it, 'matchData')) to.string(18, it.matchData);
    if (it.score || isSet(it, 'score')) to.integer(24, it.score);
  }
  static override read(from: Reader, it: C2PS_FennixMatch_End) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.version = from.int32(); break;
        case 18: it.matchData = from.string(); break;
        // The score is decoded as a signed 32-bit number, which tops out at 2147483647.
        case 24: it.score = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to C2PS_FennixMatch_End. Besides Fail and Success its table has TimeError, so a check for
 * anything other than 0 would mistake 2 for success.
 */
export class PS2C_FennixMatch_End_Ack extends message({
  ackCode: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, TimeError: 2 });
  static override write(to: Writer, it: PS2C_FennixMatch_End_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
  }
  static override read(from: Reader, it: PS2C_FennixMatch_End_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_End_Game extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30110 } as const;
}

/**
 * Answer to C2PS_End_Game; an omitted ackCode decodes as 0, which is Fail.
 */
export class PS2C_End_Game_Ack extends message({
  ackCode: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_End_Game_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
  }
  static override read(from: Reader, it: PS2C_End_Game_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_FennixMatch_RoomInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30108 } as const;
}

/**
 * One player's entry in the room list of PS2C_FennixMatch_RoomInfo_Ack. It is nested there as a
 * length-delimited message and so has no opcode of its own.
 */
export class MatchRoomInfo extends message({
  userId: '',
  maxScore: 0,
  reachTime: 0,
  skin: 0,
  avatar: '',
}) {
  static override write(to: Writer, it: MatchRoomInfo) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.maxScore || isSet(it, 'maxScore')) to.integer(16, it.maxScore);
    if (it.reachTime || isSet(it, 'reachTime')) to.integer(24, it.reachTime);
    if (it.skin || isSet(it, 'skin')) to.integer(32, it.skin);
    // The fifth field is a string, giving 5 * 8 + 2 = 42. In the room message the fifth field is a
    // number and has tag 40.
    if (it.avatar || isSet(it, 'avatar')) to.string(42, it.avatar);
  }
  static override read(from: Reader, it: MatchRoomInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.maxScore = from.int32(); break;
        // This is the one field read as int64; int32 would cut off a value above 2147483647. The
        // writer needs no different tag, since both widths are varints.
        case 24: it.reachTime = from.int64(); break;
        case 32: it.skin = from.int32(); break;
        case 42: it.avatar = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to C2PS_FennixMatch_RoomInfo: the room, its players, a settled flag, items and a past
 * best score. It has no result code, so an empty body decodes to an empty roomId and empty lists.
 */
export class PS2C_FennixMatch_RoomInfo_Ack extends message({
  roomId: '',
  players: list(MatchRoomInfo),
  isSettle: false,
  items: list(Item),
  historyMaxScore: 0,
}) {
  static override write(to: Writer, it: PS2C_FennixMatch_RoomInfo_Ack) {
    if (it.roomId || isSet(it, 'roomId')) to.string(10, it.roomId);
    for (const item of it.players) to.message(18, MatchRoomInfo, item);
    // A plain false is left out and decodes as false again. Only a false that isSet reports is
    // sent, as 24 followed by 0.
    if (it.isSettle || isSet(it, 'isSettle')) to.bool(24, it.isSettle);
    for (const item of it.items) to.message(34, Item, item);
    if (it.historyMaxScore || isSet(it, 'historyMaxScore')) to.integer(40, it.historyMaxScore);
  }
  static override read(from: Reader, it: PS2C_FennixMatch_RoomInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.roomId = from.string(); break;
        // Players and items are interleavable on the wire, and their different tags, 18 and 34,
        // sort them into the right list while keeping the order within each.
        case 18: it.players.push(from.message(MatchRoomInfo)); break;
        case 24: it.isSettle = from.bool(); break;
        case 34: it.items.push(from.message(Item)); break;
        case 40: it.historyMaxScore = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetStackCardGameInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30158 } as const;
}

/**
 * Answer to C2PS_GetStackCardGameInfo with the price, whether today's game is passed, and a win
 * count. If Code is absent it reads as Fail, so check it before using the other values, whose
 * defaults look like real answers.
 */
export class PS2C_GetStackCardGameInfo_Ack extends message({
  Code: 0,
  costCoin: 0,
  todayIsPassed: false,
  winCount: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, GameTypeNotOpen: 2 });
  static override write(to: Writer, it: PS2C_GetStackCardGameInfo_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
    if (it.costCoin || isSet(it, 'costCoin')) to.integer(16, it.costCoin);
    if (it.todayIsPassed || isSet(it, 'todayIsPassed')) to.bool(24, it.todayIsPassed);
    if (it.winCount || isSet(it, 'winCount')) to.integer(32, it.winCount);
  }
  static override read(from: Reader, it: PS2C_GetStackCardGameInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        case 16: it.costCoin = from.int32(); break;
        case 24: it.todayIsPassed = from.bool(); break;
        case 32: it.winCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Costs planet coins. */
export class C2PS_AskStartGame extends message({
  /** a PlanetGameType */
  gameType: 0,
  version: 0,
  platform: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30155 } as const;
  /**
   * Both gameType and version default to 0, and an unset 0 is not sent, so the receiver sees
   * Invalid if the caller forgets to choose a game.
   */
  static override write(to: Writer, it: C2PS_AskStartGame) {
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
    if (it.version || isSet(it, 'version')) to.integer(16, it.version);
    if (it.platform || isSet(it, 'platform')) to.integer(24, it.platform);
  }
  static override read(from: Reader, it: C2PS_AskStartGame) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        case 16: it.version = from.int32(); break;
        case 24: it.platform = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to C2PS_AskStartGame. Besides the code it carries the encrypt flag, which picks the
 * message that must end the game: true calls for opcode 30157, false leaves C2PS_AskEndGame with
 * 30156.
 */
export class PS2C_AskStartGame_Ack extends message({
  code: 0,
  /** end with C2PS_AskEndGame_Encrypt */
  encrypt: false,
  coinCount: 0,
}) {
  /**
   * Value 3 is LessEnergy here, where the tables of the other two start acks have LessCoin.
   * Success is 1, whereas AskStartPlanetGameAck uses 0.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, GameTypeNotOpen: 2, LessEnergy: 3, TodayCompleted: 4, Updating: 5, WaitSettle: 6, NeedSettle: 7 });
  static override write(to: Writer, it: PS2C_AskStartGame_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.encrypt || isSet(it, 'encrypt')) to.bool(16, it.encrypt);
    if (it.coinCount || isSet(it, 'coinCount')) to.integer(24, it.coinCount);
  }
  static override read(from: Reader, it: PS2C_AskStartGame_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.encrypt = from.bool(); break;
        case 24: it.coinCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Ends a game started through C2PS_AskStartGame when the ack did not set encrypt. matchData is an
 * opaque string under tag 3 * 8 + 2 = 26.
 */
export class C2PS_AskEndGame extends message({
  /** a PlanetGameType */
  gameType: 0,
  version: 0,
  matchData: '',
}) {
  static readonly N = { zero: 0, OpCode: 30156 } as const;
  static override write(to: Writer, it: C2PS_AskEndGame) {
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
    if (it.version || isSet(it, 'version')) to.integer(16, it.version);
    if (it.matchData || isSet(it, 'matchData')) to.string(26, it.matchData);
  }
  static override read(from: Reader, it: C2PS_AskEndGame) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        case 16: it.version = from.int32(); break;
        case 26: it.matchData = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same fields and tags as C2PS_AskEndGame, so equal values give equal bytes and only the
 * opcode tells the two apart. A field added to one has to be added to the other to keep them
 * aligned.
 */
export class C2PS_AskEndGame_Encrypt extends message({
  /** a PlanetGameType */
  gameType: 0,
  version: 0,
  matchData: '',
}) {
  static readonly N = { zero: 0, OpCode: 30157 } as const;
  static override write(to: Writer, it: C2PS_AskEndGame_Encrypt) {
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
    if (it.version || isSet(it, 'version')) to.integer(16, it.version);
    // The string is passed to the writer as it stands, so matchData must already be in its final
    // form when the message is written.
    if (it.matchData || isSet(it, 'matchData')) to.string(26, it.matchData);
  }
  static override read(from: Reader, it: C2PS_AskEndGame_Encrypt) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        case 16: it.version = from.int32(); break;
        case 26: it.matchData = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answer to the end of a game: a code, whether today's game is now passed, and the items given.
 */
export class PS2C_AskEndGame_Ack extends message({
  Code: 0,
  todayIsPassed: false,
  items: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotPay: 2 });
  static override write(to: Writer, it: PS2C_AskEndGame_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
    if (it.todayIsPassed || isSet(it, 'todayIsPassed')) to.bool(16, it.todayIsPassed);
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: PS2C_AskEndGame_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        // The flag is field 2 here, tag 16, but field 4's neighbour, tag 24, in
        // PS2C_GetStackCardGameInfo_Ack. Tags belong to one message, so equal names do not mean
        // equal numbers.
        case 16: it.todayIsPassed = from.bool(); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}
