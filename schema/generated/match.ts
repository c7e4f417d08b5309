// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string, uint32 } from '../message';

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
  Alien = -5,
}

/** The real seed of a board, asked in cipher when the map information holds only a placeholder. */
export class C2SS_GetSeed extends message({
  seed: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30143 } as const;
}

export class SS2C_GetSeedAck extends message({
  code: one(1, int32),
  /** the four numbers of the board's generator */
  mapSeed: list(2, uint32),
  /** names the game in its result */
  mapSeed2: one(3, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The player gave the board up. A topic game leaves the mode unset. */
export class C2SS_GameGiveUp extends message({
  gameMode: one(1, int32),
  seed: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 30149 } as const;
}

export class MatchStepInfo extends message({
  /** the tapped block, or an EProp */
  chessIndex: one(1, int32),
  timeTag: one(2, int32),
  deltaTime: one(3, int32),
}) {}

/** The moves of a whole game, sent with its result. */
export class MatchPlayInfo extends message({
  gameType: one(1, int32),
  stepInfoList: list(2, MatchStepInfo),
}) {}

export class C2PS_DailyMatch_Start extends message({
  version: one(1, int32),
  matchSeed: one(2, int64),
  platform: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30101 } as const;
}

export class PS2C_DailyMatch_Start extends message({
  ackCode: one(1, int32),
  matchData: one(2, string),
  matchToken: one(3, string),
  /** log in with C2PS_Login and send the steps in cipher */
  encrypt: one(4, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Turns the token of the start into the one for enciphered steps. */
export class C2PS_Login extends message({
  accountPlatform: one(1, int32),
  /** the token of the start */
  platformCode: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 30114 } as const;
}

export class PS2C_Login extends message({
  ackCode: one(1, int32),
  matchToken: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2PS_DailyMatch_MoveStep extends message({
  matchToken: one(1, string),
  blockId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30102 } as const;
}

export class C2PS_DailyMatch_MoveStep_Encrypt extends message({
  matchToken: one(1, string),
  blockId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30118 } as const;
}

export class PS2C_DailyMatch_MoveStep extends message({
  ackCode: one(1, int32),
  stepData: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NeedFullSync: 2, InvalidToken: 3, InvalidMessage: 4 });
}

export class C2PS_DailyMatch_UseItem extends message({
  matchToken: one(1, string),
  /** an ECrushModeItemType */
  itemId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30105 } as const;
}

export class PS2C_DailyMatch_UseItem extends message({
  ackCode: one(1, int32),
  matchData: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2PS_DailyMatch_FullStateSync extends message({
  matchToken: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30104 } as const;
}

export class PS2C_DailyMatch_FullStateSync extends message({
  ackCode: one(1, int32),
  matchData: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2PS_DailyMatch_GiveUp extends message({
  matchToken: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30103 } as const;
}

export class PS2C_DailyMatch_GiveUp extends message({}) {}

/** Crushed blocks, counted in tens for the farm that opened the game. */
export class C2SS_AliFarmUploadCount extends message({
  count: one(1, int32),
  actionChannel: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 30154 } as const;
}
