// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export enum PlanetGameType {
  Invalid = 0,
  Zandor = 1,
  Mahjong = 2,
  Fennix = 3,
  StackCard = 4,
}

export class AskStartPlanetGame extends message({
  gameType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1459 } as const;
}

export class AskStartPlanetGameAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1460 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, GameTypeNotOpen: 2, LessCoin: 3, TodayCompleted: 4, Updating: 5, WaitSettle: 6, NeedSettle: 7 });
}

export class ClaimPlanetGameReward extends message({
  gameType: one(1, int32),
  /** the wallpaper shown */
  background: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1461 } as const;
}

export class ClaimPlanetGameRewardAck extends message({
  Code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly N = { zero: 0, OpCode: 1462 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NotPay: 2, TodayCompleted: 3 });
}

/** What each game costs. */
export class C2PS_PlanetGameCost extends message({}) {
  static readonly N = { zero: 0, OpCode: 1255 } as const;
}

export class PlanetGameCost extends message({
  gameType: one(1, int32),
  coin: one(2, int32),
}) {}

export class PS2C_PlanetGameCost extends message({
  costs: list(1, PlanetGameCost),
}) {
  static readonly N = { zero: 0, OpCode: 1463 } as const;
}

export class C2PS_Zandor_GetInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1189 } as const;
}

export class PS2C_Zandor_GetInfoAck extends message({
  winNum: one(1, int32),
  /** wallpapers used today */
  backgrounds: list(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1464 } as const;
}

/** Costs planet coins. */
export class C2PS_Start_Game extends message({}) {
  static readonly N = { zero: 0, OpCode: 30109 } as const;
}

export class PS2C_Start_Game_Ack extends message({
  ackCode: one(1, int32),
  gameToken: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, GameTypeNotOpen: 2, LessCoin: 3, NeedSettle: 4, Updating: 5, WaitSettle: 6 });
}

export class C2PS_FennixMatch_Start extends message({
  /** the token of the start */
  matchToken: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30106 } as const;
}

export class PS2C_FennixMatch_Start_Ack extends message({
  ackCode: one(1, int32),
  matchData: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Checks the score against the steps. */
export class C2PS_FennixMatch_End extends message({
  version: one(1, int32),
  /** seeds, token and steps as JSON */
  matchData: one(2, string),
  score: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30107 } as const;
}

export class PS2C_FennixMatch_End_Ack extends message({
  ackCode: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, TimeError: 2 });
}

export class C2PS_End_Game extends message({}) {
  static readonly N = { zero: 0, OpCode: 30110 } as const;
}

export class PS2C_End_Game_Ack extends message({
  ackCode: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2PS_FennixMatch_RoomInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30108 } as const;
}

export class MatchRoomInfo extends message({
  userId: one(1, string),
  maxScore: one(2, int32),
  reachTime: one(3, int64),
  skin: one(4, int32),
  avatar: one(5, string),
}) {}

export class PS2C_FennixMatch_RoomInfo_Ack extends message({
  roomId: one(1, string),
  players: list(2, MatchRoomInfo),
  isSettle: one(3, bool),
  items: list(4, Item),
  historyMaxScore: one(5, int32),
}) {}

export class C2PS_GetStackCardGameInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30158 } as const;
}

export class PS2C_GetStackCardGameInfo_Ack extends message({
  Code: one(1, int32),
  costCoin: one(2, int32),
  todayIsPassed: one(3, bool),
  winCount: one(4, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, GameTypeNotOpen: 2 });
}

/** Costs planet coins. */
export class C2PS_AskStartGame extends message({
  /** a PlanetGameType */
  gameType: one(1, int32),
  version: one(2, int32),
  platform: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30155 } as const;
}

export class PS2C_AskStartGame_Ack extends message({
  code: one(1, int32),
  /** end with C2PS_AskEndGame_Encrypt */
  encrypt: one(2, bool),
  coinCount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, GameTypeNotOpen: 2, LessEnergy: 3, TodayCompleted: 4, Updating: 5, WaitSettle: 6, NeedSettle: 7 });
}

export class C2PS_AskEndGame extends message({
  /** a PlanetGameType */
  gameType: one(1, int32),
  version: one(2, int32),
  matchData: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 30156 } as const;
}

export class C2PS_AskEndGame_Encrypt extends message({
  /** a PlanetGameType */
  gameType: one(1, int32),
  version: one(2, int32),
  matchData: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 30157 } as const;
}

export class PS2C_AskEndGame_Ack extends message({
  Code: one(1, int32),
  todayIsPassed: one(2, bool),
  items: list(3, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotPay: 2 });
}
