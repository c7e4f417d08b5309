// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, list, message, names, one, string } from '../message';

export class C2LS_ThemeActivityInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30264 } as const;
}

export class ThemeReward extends message({
  /** from 1 */
  id: one(1, int32),
  dropId: one(2, int32),
  /** passes needed */
  passCount: one(3, int32),
  isGot: one(4, bool),
}) {}

export class LS2C_ThemeActivityInfo_Ack extends message({
  ackCode: one(1, int32),
  /** today's level */
  isPassed: one(2, bool),
  passedCount: one(3, int32),
  cakeNum: one(4, int32),
  canPlayCakeNewGuide: one(5, bool),
  rewards: list(6, ThemeReward),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Other players whose mascots parade. */
export class C2LS_SyncThemeActivityPlayer extends message({}) {
  static readonly N = { zero: 0, OpCode: 30260 } as const;
}

export class ThemePlayer extends message({
  fid: one(1, string),
  avatar: one(2, string),
  skin: one(3, int32),
}) {}

export class LS2C_SyncThemeActivityPlayer_Ack extends message({
  ackCode: one(1, int32),
  players: list(2, ThemePlayer),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_GetThemeActivityReward extends message({
  rewardId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30259 } as const;
}

export class LS2C_GetThemeActivityReward_Ack extends message({
  ackCode: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
