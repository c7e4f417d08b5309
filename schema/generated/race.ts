// Made by `npm run schema`; change the .proto file.
import { int32, list, message, names, one, string } from '../message';

export class SegmentAward extends message({
  awardType: one(1, int32),
  awardCnt: one(2, int32),
  awardId: one(3, int32),
}) {}

/** The season that ended, with rewards already handed out. */
export class SegmentAwardInfo extends message({
  code: one(1, int32),
  lastSeasonId: one(2, int32),
  /** reached in it */
  rankLevel: one(3, int32),
  curSeasonId: one(4, int32),
  /** where the player starts now */
  curLevel: one(5, int32),
  awardList: list(6, SegmentAward),
}) {
  static readonly AckCode = names({ Success: 0, Params_Invalid: 1, DataBase_Fail: 2, NoHave_User_SegmentDate: 3, NoHave_Award: 4 });
}

export class C2LS_GetSeasonAwardInfo extends message({
  season: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30140 } as const;
}

export class StageAwardInfo extends message({
  count: one(1, int32),
  itemId: one(2, int32),
  dropId: one(3, int32),
  stage: one(4, int32),
}) {}

export class LS2C_GetSeasonAwardInfo_Ack extends message({
  code: one(1, int32),
  /** what the answer hands out, as JSON */
  items: one(2, string),
  radishTotalNum: one(3, int32),
  stageAwardList: list(4, StageAwardInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Tells the host that opened the game how far the player got. */
export class C2SS_ReportMission extends message({
  /** percent */
  score: one(1, int32),
  assignmentParams: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 30141 } as const;
}
