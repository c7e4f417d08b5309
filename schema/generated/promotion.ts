// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class SS2C_GetDouYinSidebarAward_Ack extends message({
  code: one(1, int32),
  isReceived: one(2, bool),
  item: list(3, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class PS2C_ClaimDouYinSidebarAward_Ack extends message({
  code: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2 });
}

export class SS2C_GetKuaiShouSidebarAward_Ack extends message({
  code: one(1, int32),
  isReceived: one(2, bool),
  item: list(3, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class PS2C_ClaimKuaiShouSidebarAward_Ack extends message({
  code: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2 });
}

export class SS2C_GetDouYinSubscribeAward_Ack extends message({
  code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyGot: 2 });
}

export class PS2C_ClaimScreenRecordingAward_Ack extends message({
  code: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2 });
}

export class WxGameClubData extends message({
  rawData: one(1, string),
  signature: one(2, string),
  encryptedData: one(3, string),
  iv: one(4, string),
  cloudID: one(5, string),
}) {}

/** What the host says about the player, handed on as it came. */
export class UpdateWxMissionInfo extends message({
  data: one(1, WxGameClubData),
}) {
  static readonly N = { zero: 0, OpCode: 20053 } as const;
}

export class UserWxMissionDataItem extends message({
  missionId: one(1, int32),
  missionType: one(2, int32),
  status: one(3, int32),
  items: list(4, Item),
  desc: one(5, string),
  icon: one(6, string),
  /** a link to open */
  extension: one(7, string),
  curNum: one(8, int32),
  /** the progress needed */
  condition: one(9, int32),
  limitCnt: one(10, int32),
  finishCnt: one(11, int32),
  order: one(12, int32),
}) {
  static readonly EStatus = names({ INCOMPLETE: 0, COMPLETED_CAN_CLAIM: 1, FINISHED: 2 });
}

export class UpdateWxMissionInfoAck extends message({
  code: one(1, int32),
  missionList: list(2, UserWxMissionDataItem),
  /** in seconds */
  endTime: one(3, int64),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, UserSignErr: 2, DecryptErr: 3 });
}

/** Answered by ClaimRewardAck. */
export class ClaimMissionReward extends message({
  missionId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 20054 } as const;
}
