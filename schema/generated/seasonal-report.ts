// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class SS2C_GetAnnualReport extends message({
  code: one(1, int32),
  /** in ms */
  registerTime: one(2, int64),
  passCount: one(3, int32),
  /** in seconds, 0 for none */
  earliestPassDate: one(4, int64),
  /** in seconds, 0 for none */
  latestPassDate: one(5, int64),
  totalSkinCount: one(6, int32),
  bigWorldMoveStepCount: one(7, int32),
  hasReceivedShareReward: one(8, bool),
  bigWorldHelpCount: one(9, int32),
  bigWorldHelpedCount: one(10, int32),
  bigWorldTitleIds: list(11, int32),
  firstPassDate: one(12, int64),
  highestRankLevel: one(13, int32),
  fennixHistoryMaxScore: one(14, int32),
  mahjongWinCount: one(15, int32),
  planetCoinCount: one(16, int32),
  stackCardWinCount: one(17, int32),
  friendCount: one(18, int32),
  friendNickname: one(19, string),
  joinPlanetTime: one(20, int64),
  cardCount: one(21, int32),
  planetDonation: one(22, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class SS2C_AnnualReportSharedAward extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
