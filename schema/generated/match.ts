// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * The special values are negative, which keeps them apart from block indexes of 0 and up where
 * both share one number, as in MatchStepInfo.chessIndex. A consumer should test the sign before
 * using the number as an index.
 */
export enum EProp {
  prop_dont_use_this = 0,
  prop_remove = -1,
  prop_cancel = -2,
  prop_random = -3,
  prop_reborn = -4,
}

/** What a player may use in such a match. */
export enum ECrushModeItemType {
  Invalid = 0,
  RemoveBlock = -1,
  CancelBlock = -2,
  RandomBlocks = -3,
  Relive = -4,
  /**
   * The values -1 to -4 line up with those of EProp, but -5 has no entry there, so an item id
   * cannot always be passed on as an EProp.
   */
  Alien = -5,
}

/** The real seed of a board, asked in cipher when the map information holds only a placeholder. */
export class C2SS_GetSeed extends message({
  seed: '',
}) {
  /**
   * The seed travels here as a string, while the answer returns mapSeed as a list of numbers and
   * mapSeed2 as a string.
   */
  static readonly N = { zero: 0, OpCode: 30143 } as const;
  static override write(to: Writer, it: C2SS_GetSeed) {
    if (it.seed || isSet(it, 'seed')) to.string(10, it.seed);
  }
  static override read(from: Reader, it: C2SS_GetSeed) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.seed = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_GetSeedAck extends message({
  code: 0,
  /** the four numbers of the board's generator */
  mapSeed: list<number>(),
  /** names the game in its result */
  mapSeed2: '',
}) {
  /**
   * Fail is 0, the default, so an answer without a code counts as failed. Check for Success before
   * using the seeds, since both stay empty when their fields are absent.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetSeedAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The numbers go out packed: one tag 18, which is field 2 with wire type 2, covers the whole
    // list instead of one tag for each number. The list is handed over without an isSet test, so
    // an empty one is left to the writer.
    to.integers(18, it.mapSeed);
    if (it.mapSeed2 || isSet(it, 'mapSeed2')) to.string(26, it.mapSeed2);
  }
  static override read(from: Reader, it: SS2C_GetSeedAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Protobuf allows a repeated number both unpacked and packed, so field 2 may arrive as 16
        // (2 times 8 plus 0) or as 18 (2 times 8 plus 2). The tag is passed along so that the
        // reader knows which form follows. Dropping either case would send that form to skip and
        // lose the numbers.
        case 16: case 18: from.integers(tag, it.mapSeed); break;
        case 26: it.mapSeed2 = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** The player gave the board up. A topic game leaves the mode unset. */
export class C2SS_GameGiveUp extends message({
  gameMode: 0,
  seed: '',
}) {
  static readonly N = { zero: 0, OpCode: 30149 } as const;
  static override write(to: Writer, it: C2SS_GameGiveUp) {
    // When the mode is 0 and isSet does not report it, tag 8 is missing from the output and the
    // body starts with the seed. The receiver then sees the default 0.
    if (it.gameMode || isSet(it, 'gameMode')) to.integer(8, it.gameMode);
    if (it.seed || isSet(it, 'seed')) to.string(18, it.seed);
  }
  static override read(from: Reader, it: C2SS_GameGiveUp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameMode = from.int32(); break;
        case 18: it.seed = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One move of a game. chessIndex carries two kinds of value: 12 is a block, while -1 is
 * prop_remove. MatchPlayInfo collects these entries in its list, so this class must be declared
 * before it.
 */
export class MatchStepInfo extends message({
  /** the tapped block, or an EProp */
  chessIndex: 0,
  timeTag: 0,
  deltaTime: 0,
}) {
  static override write(to: Writer, it: MatchStepInfo) {
    // Block 0 equals the default and may be left out, and the reader then still ends up with 0. An
    // absent index therefore cannot be told from block 0.
    if (it.chessIndex || isSet(it, 'chessIndex')) to.integer(8, it.chessIndex);
    if (it.timeTag || isSet(it, 'timeTag')) to.integer(16, it.timeTag);
    if (it.deltaTime || isSet(it, 'deltaTime')) to.integer(24, it.deltaTime);
  }
  static override read(from: Reader, it: MatchStepInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chessIndex = from.int32(); break;
        case 16: it.timeTag = from.int32(); break;
        case 24: it.deltaTime = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The moves of a whole game, sent with its result. */
export class MatchPlayInfo extends message({
  gameType: 0,
  stepInfoList: list(MatchStepInfo),
}) {
  static override write(to: Writer, it: MatchPlayInfo) {
    if (it.gameType || isSet(it, 'gameType')) to.integer(8, it.gameType);
    // The steps are written in list order, and read appends them in the order they arrive, so the
    // sequence of moves survives the trip.
    for (const item of it.stepInfoList) to.message(18, MatchStepInfo, item);
  }
  static override read(from: Reader, it: MatchPlayInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gameType = from.int32(); break;
        case 18: it.stepInfoList.push(from.message(MatchStepInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Opens a daily match. The answer, PS2C_DailyMatch_Start, returns the matchToken that the later
 * move, item, sync and give-up requests have a field for.
 */
export class C2PS_DailyMatch_Start extends message({
  version: 0,
  matchSeed: 0,
  platform: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30101 } as const;
  static override write(to: Writer, it: C2PS_DailyMatch_Start) {
    if (it.version || isSet(it, 'version')) to.integer(8, it.version);
    if (it.matchSeed || isSet(it, 'matchSeed')) to.integer(16, it.matchSeed);
    if (it.platform || isSet(it, 'platform')) to.integer(24, it.platform);
  }
  static override read(from: Reader, it: C2PS_DailyMatch_Start) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.version = from.int32(); break;
        // matchSeed is the one 64-bit field of this request. Reading it with int32, like its
        // neighbours, would not keep a larger seed intact.
        case 16: it.matchSeed = from.int64(); break;
        case 24: it.platform = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The start answer decides how the match goes on. With encrypt false, matchToken is used as it is.
 * With encrypt true, it first goes into C2PS_Login.platformCode, and PS2C_Login returns the token
 * to use from then on.
 */
export class PS2C_DailyMatch_Start extends message({
  ackCode: 0,
  matchData: '',
  matchToken: '',
  /** log in with C2PS_Login and send the steps in cipher */
  encrypt: false,
}) {
  /**
   * As Fail is 0, an empty or cut-down answer without ackCode reads as a failure rather than as a
   * started match.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_DailyMatch_Start) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.matchData || isSet(it, 'matchData')) to.string(18, it.matchData);
    if (it.matchToken || isSet(it, 'matchToken')) to.string(26, it.matchToken);
    // False is normally left out, so an answer without tag 32 means that the steps are not
    // enciphered.
    if (it.encrypt || isSet(it, 'encrypt')) to.bool(32, it.encrypt);
  }
  static override read(from: Reader, it: PS2C_DailyMatch_Start) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.matchData = from.string(); break;
        case 26: it.matchToken = from.string(); break;
        case 32: it.encrypt = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/** Turns the token of the start into the one for enciphered steps. */
export class C2PS_Login extends message({
  accountPlatform: 0,
  /** the token of the start */
  platformCode: '',
}) {
  static readonly N = { zero: 0, OpCode: 30114 } as const;
  static override write(to: Writer, it: C2PS_Login) {
    if (it.accountPlatform || isSet(it, 'accountPlatform')) to.integer(8, it.accountPlatform);
    // This string is the matchToken of PS2C_DailyMatch_Start under another field name, not a
    // platform number. The number belongs in accountPlatform.
    if (it.platformCode || isSet(it, 'platformCode')) to.string(18, it.platformCode);
  }
  static override read(from: Reader, it: C2PS_Login) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.accountPlatform = from.int32(); break;
        case 18: it.platformCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Its matchToken takes the place of the one from the start. A caller that keeps the old token
 * would send enciphered steps under the wrong one.
 */
export class PS2C_Login extends message({
  ackCode: 0,
  matchToken: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_Login) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.matchToken || isSet(it, 'matchToken')) to.string(18, it.matchToken);
  }
  static override read(from: Reader, it: PS2C_Login) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.matchToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The plain form of a step, for a match whose start answer had encrypt false. Its answer type is
 * PS2C_DailyMatch_MoveStep.
 */
export class C2PS_DailyMatch_MoveStep extends message({
  matchToken: '',
  blockId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30102 } as const;
  static override write(to: Writer, it: C2PS_DailyMatch_MoveStep) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
    if (it.blockId || isSet(it, 'blockId')) to.integer(16, it.blockId);
  }
  static override read(from: Reader, it: C2PS_DailyMatch_MoveStep) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        case 16: it.blockId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * It has the same fields and tags as C2PS_DailyMatch_MoveStep, and only the OpCode differs, 30118
 * instead of 30102. Nothing in write enciphers the values, so that has to happen outside this
 * class. A field added to one of the two forms belongs in the other as well.
 */
export class C2PS_DailyMatch_MoveStep_Encrypt extends message({
  matchToken: '',
  blockId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30118 } as const;
  static override write(to: Writer, it: C2PS_DailyMatch_MoveStep_Encrypt) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
    if (it.blockId || isSet(it, 'blockId')) to.integer(16, it.blockId);
  }
  static override read(from: Reader, it: C2PS_DailyMatch_MoveStep_Encrypt) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        case 16: it.blockId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_DailyMatch_MoveStep extends message({
  ackCode: 0,
  stepData: '',
}) {
  /**
   * There are three outcomes besides Success and Fail, so a failed step is not one single case.
   * NeedFullSync goes with C2PS_DailyMatch_FullStateSync, whose answer brings matchData instead of
   * the stepData of one move.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NeedFullSync: 2, InvalidToken: 3, InvalidMessage: 4 });
  static override write(to: Writer, it: PS2C_DailyMatch_MoveStep) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.stepData || isSet(it, 'stepData')) to.string(18, it.stepData);
  }
  static override read(from: Reader, it: PS2C_DailyMatch_MoveStep) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.stepData = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_DailyMatch_UseItem extends message({
  matchToken: '',
  /** an ECrushModeItemType */
  itemId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30105 } as const;
  static override write(to: Writer, it: C2PS_DailyMatch_UseItem) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
    // Usable item ids are negative, for example -3 for RandomBlocks, so they pass the truth test
    // and get written. Only Invalid, which is 0, may be left out.
    if (it.itemId || isSet(it, 'itemId')) to.integer(16, it.itemId);
  }
  static override read(from: Reader, it: C2PS_DailyMatch_UseItem) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        case 16: it.itemId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The answer carries matchData, like those of the start and the full sync, and not stepData as a
 * move does. A client has to handle it as match data.
 */
export class PS2C_DailyMatch_UseItem extends message({
  ackCode: 0,
  matchData: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_DailyMatch_UseItem) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.matchData || isSet(it, 'matchData')) to.string(18, it.matchData);
  }
  static override read(from: Reader, it: PS2C_DailyMatch_UseItem) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.matchData = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Needs nothing but the token, so a client that has lost its board can still ask for it as long as
 * it kept the current matchToken.
 */
export class C2PS_DailyMatch_FullStateSync extends message({
  matchToken: '',
}) {
  static readonly N = { zero: 0, OpCode: 30104 } as const;
  static override write(to: Writer, it: C2PS_DailyMatch_FullStateSync) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
  }
  static override read(from: Reader, it: C2PS_DailyMatch_FullStateSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_DailyMatch_FullStateSync extends message({
  ackCode: 0,
  matchData: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_DailyMatch_FullStateSync) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    // matchData may be absent, for instance in a failed answer, and then reads as an empty string.
    // Look at ackCode before replacing local state with it.
    if (it.matchData || isSet(it, 'matchData')) to.string(18, it.matchData);
  }
  static override read(from: Reader, it: PS2C_DailyMatch_FullStateSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.matchData = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_DailyMatch_GiveUp extends message({
  matchToken: '',
}) {
  /**
   * The body is the same as that of C2PS_DailyMatch_FullStateSync, a token under tag 10. Sending
   * it with the wrong OpCode, 30103 for 30104, would ask to give up the match instead of syncing
   * it.
   */
  static readonly N = { zero: 0, OpCode: 30103 } as const;
  static override write(to: Writer, it: C2PS_DailyMatch_GiveUp) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
  }
  static override read(from: Reader, it: C2PS_DailyMatch_GiveUp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The answer has no fields, not even an ackCode, so its arrival is all it can tell. It defines no
 * write or read and uses those inherited from message.
 */
export class PS2C_DailyMatch_GiveUp extends message({
}) {
}

/** Crushed blocks, counted in tens for the farm that opened the game. */
export class C2SS_AliFarmUploadCount extends message({
  count: 0,
  actionChannel: '',
}) {
  static readonly N = { zero: 0, OpCode: 30154 } as const;
  /**
   * count is field 1 as a varint (tag 8) and actionChannel is field 2 as a string (tag 18). A
   * count of 0 may be left out and is then read back as 0.
   */
  static override write(to: Writer, it: C2SS_AliFarmUploadCount) {
    if (it.count || isSet(it, 'count')) to.integer(8, it.count);
    if (it.actionChannel || isSet(it, 'actionChannel')) to.string(18, it.actionChannel);
  }
  static override read(from: Reader, it: C2SS_AliFarmUploadCount) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.count = from.int32(); break;
        case 18: it.actionChannel = from.string(); break;
        default: from.skip(tag);
      }
  }
}
