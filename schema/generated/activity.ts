// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

/** The server's kinds of activities. */
export enum EActivityType {
  InvalidActivity = 0,
  SprintActivity = 1,
  ProvinceActivity = 2,
  DragonBoatActivity = 3,
  CelebrationActivity = 4,
  LoginActivity = 5,
  FennixFreeActivity = 6,
  DrawSkinVoteActivity = 7,
  IndividualActivity = 8,
  RallyActivity = 9,
  ZodiacActivity = 10,
  BlessingActivity = 11,
  MahjongActivity = 12,
  RaceCarActivity = 13,
  CardActivity = 14,
  StackCardActivity = 15,
  JumpActivity = 16,
  ElemeActivity = 17,
  ReunionDinnerActivity = 18,
  SpaceshipActivity = 19,
  AllServerCardCollectActivity = 20,
  WishBottleActivity = 21,
  BackFlowLoginActivity = 22,
  ThemeActivity = 23,
  LoginLotteryActivity = 24,
  ShearingActivity = 25,
  QQInviteActivity = 26,
}

/** Announced, open, or closed while the rewards are settled. */
export enum EActivityStatus {
  Default = 0,
  Pre = 1,
  Effective = 2,
  Settle = 3,
}

export enum EDrawMapType {
  EDrawMapTypeChange = 0,
  EDrawMapTypeUfo = 1,
  EDrawMapTypeCountdown = 2,
  EDrawMapTypeRandom = 3,
  EDrawMapTypeCoin = 4,
}

export class ActivityStatusInfo extends message({
  activityType: one(1, int32),
  /** another for each run of the same kind */
  activityId: one(2, int32),
  status: one(3, int32),
  /** in seconds */
  startTime: one(4, int64),
  /** in seconds, of the present phase */
  endTime: one(5, int64),
  /** the player's flags in this run */
  mask: one(6, int32),
}) {}

export class GetActivityStatusAck extends message({
  code: one(1, int32),
  activityStatusInfo: list(2, ActivityStatusInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

/** Keeps the player's flags of one activity. */
export class C2LS_SetActivityMask extends message({
  activityType: one(1, int32),
  mask: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 35007 } as const;
}

export class LS2C_SetActivityMaskAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ArgsError: 2 });
}

export class GetUserActivityData extends message({
  activityType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 20031 } as const;
}

export class ActivityAward extends message({
  awardId: one(1, int32),
  awardCnt: one(2, int32),
}) {}

export class ActivityProgress extends message({
  /** the progress needed */
  conditionValue: one(1, int32),
  awardList: list(2, ActivityAward),
}) {}

export class ActivityConfig extends message({
  /** in seconds */
  endTime: one(1, int64),
  activityConf: list(2, ActivityProgress),
}) {}

export class UserActivityInfo extends message({
  activityIndex: one(1, int32),
  /** in seconds */
  realStartTime: one(2, int64),
  /** in seconds */
  indexEndTime: one(3, int64),
  progress: one(4, int32),
  activityConfig: one(5, ActivityConfig),
}) {}

export class GetUserActivityDataAck extends message({
  code: one(1, int32),
  activityData: list(2, UserActivityInfo),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1 });
}

export class LoginActivityInfo extends message({
  /** the activity's id */
  activityTemplateId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30065 } as const;
}

export class LoginReward extends message({
  /** that day is signed */
  isLogin: one(1, bool),
  rewards: list(2, Item),
}) {}

export class LoginActivityInfoAck extends message({
  code: one(1, int32),
  rewards: list(2, LoginReward),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

/** Signs today. */
export class UserLogin extends message({}) {
  static readonly N = { zero: 0, OpCode: 30064 } as const;
}

export class UserLoginAck extends message({
  code: one(1, int32),
  rewards: list(2, Item),
}) {
  static readonly AckCode = names({ Success: 0, HasLogin: 1 });
}

export class C2LS_GetBlessingInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30261 } as const;
}

export class CheckinData extends message({
  days: one(1, int32),
  status: one(2, int32),
  items: list(3, Item),
}) {
  static readonly CheckinStatus = names({ NotCheckedIn: 0, CheckedInWithAward: 1, ResigningAward: 2 });
}

export class LS2C_GetBlessingInfo_Ack extends message({
  code: one(1, int32),
  /** today's place in the records */
  days: one(2, int32),
  records: list(3, CheckinData),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_GetBlessingAward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30262 } as const;
}

/** Makes up for a missed day. */
export class C2LS_ClaimResigningBonus extends message({
  days: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30136 } as const;
}

export class LS2C_GetBlessingAward_Ack extends message({
  code: one(1, int32),
  days: one(2, int32),
  items: list(3, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityEnd: 2, DiamondNotEnough: 3 });
}

export class InviteAward extends message({
  /** 1 when claimed */
  state: one(1, int32),
  item: one(2, Item),
}) {}

export class InvitedFriend extends message({
  avatar: one(1, string),
}) {}

export class InviteInfo extends message({
  code: one(1, int32),
  /** goes into the player's share links */
  inviteUid: one(2, string),
  awardInfo: list(3, InviteAward),
  joinedUserIcons: list(4, InvitedFriend),
  /** rewards claimed */
  confirmAmount: one(5, int32),
  /** in seconds */
  expiring: one(6, int64),
}) {
  static readonly AckCode = names({ Success: 0, Params_Invalid: 1, Activity_Closed: 2, ActivityConf_Fail: 3, DataBase_Fail: 4 });
}

export class InviteJoin extends message({
  inviteUid: one(1, string),
}) {}

export class C2SS_QQInviteReward extends message({
  index: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30258 } as const;
}

export class SS2C_QQInviteReward_Ack extends message({
  rewards: list(1, Item),
}) {}

export class DrawMapInfo extends message({
  id: one(1, int32),
  type: one(2, int32),
}) {}

export class C2LS_BackFlowDrawMapsInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30247 } as const;
}

export class LS2C_BackFlowDrawMapsInfo_Ack extends message({
  code: one(1, int32),
  leftDrawNum: one(2, int32),
  currentMap: one(3, DrawMapInfo),
  maps: list(4, DrawMapInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotEnough: 2 });
}

export class C2LS_BackFlowDrawMap extends message({}) {
  static readonly N = { zero: 0, OpCode: 30248 } as const;
}

export class LS2C_BackFlowDrawMap_Ack extends message({
  code: one(1, int32),
  leftDrawNum: one(2, int32),
  currentMap: one(3, DrawMapInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotEnough: 2 });
}

/** The costume for coming back was shown. */
export class C2LS_ViewedBackFlowSkin extends message({}) {
  static readonly N = { zero: 0, OpCode: 30249 } as const;
}

export class LS2C_ViewedBackFlowSkin_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
