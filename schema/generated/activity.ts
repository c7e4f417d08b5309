// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/** The server's kinds of activities. */
export enum EActivityType {
  /**
   * Zero is also what an activityType holds when the bytes did not mention it, so a missing kind
   * reads as InvalidActivity and not as a real activity.
   */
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

/**
 * Here 0 names a real kind, EDrawMapTypeChange, so it cannot stand for "none" as InvalidActivity
 * does in EActivityType.
 */
export enum EDrawMapType {
  EDrawMapTypeChange = 0,
  EDrawMapTypeUfo = 1,
  EDrawMapTypeCountdown = 2,
  EDrawMapTypeRandom = 3,
  EDrawMapTypeCoin = 4,
}

/**
 * The object passed to message() gives the fields their starting values, and a field that the
 * bytes do not mention stays at its own. write and read must agree on the tags. A tag is the field
 * number times 8 plus the wire type, which is 0 for a plain number and 2 for content with a
 * length: activityType is field 1, so 1 * 8 + 0 = 8, and mask is field 6, so 48. The messages
 * below follow the same scheme.
 */
export class ActivityStatusInfo extends message({
  activityType: 0,
  /** another for each run of the same kind */
  activityId: 0,
  status: 0,
  /** in seconds */
  startTime: 0,
  /** in seconds, of the present phase */
  endTime: 0,
  /** the player's flags in this run */
  mask: 0,
}) {
  static override write(to: Writer, it: ActivityStatusInfo) {
    // A nonzero value goes out in any case, a zero only if isSet reports the field. Kind 13
    // becomes the two bytes 8 and 13.
    if (it.activityType || isSet(it, 'activityType')) to.integer(8, it.activityType);
    if (it.activityId || isSet(it, 'activityId')) to.integer(16, it.activityId);
    if (it.status || isSet(it, 'status')) to.integer(24, it.status);
    if (it.startTime || isSet(it, 'startTime')) to.integer(32, it.startTime);
    if (it.endTime || isSet(it, 'endTime')) to.integer(40, it.endTime);
    if (it.mask || isSet(it, 'mask')) to.integer(48, it.mask);
  }
  static override read(from: Reader, it: ActivityStatusInfo) {
    // Each turn goes by the tag alone, so the fields may arrive in any order. The loop ends at the
    // first tag that is not above 0.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.activityType = from.int32(); break;
        case 16: it.activityId = from.int32(); break;
        case 24: it.status = from.int32(); break;
        // Times are read as 64 bits, unlike the ids: seconds beyond 2147483647 would not fit an
        // int32.
        case 32: it.startTime = from.int64(); break;
        case 40: it.endTime = from.int64(); break;
        case 48: it.mask = from.int32(); break;
        // Steps over the value of an unknown field, so that the next turn starts at a tag again. A
        // known field with another wire type lands here too, since its tag differs: activityType
        // with a length would be 10, not 8.
        default: from.skip(tag);
      }
  }
}

export class GetActivityStatusAck extends message({
  code: 0,
  activityStatusInfo: list(ActivityStatusInfo),
}) {
  /**
   * Success is 0, the starting value of code, so an ack that does not mention its code reads as a
   * success. Other acks in this module number it the other way round, so a code means something
   * only together with its class.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetActivityStatusAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // No count is written for a list. Its elements go out one by one under the same tag, 2 * 8 + 2
    // = 18, and an empty list leaves no bytes.
    for (const item of it.activityStatusInfo) to.message(18, ActivityStatusInfo, item);
  }
  static override read(from: Reader, it: GetActivityStatusAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Adds one element for each time the tag occurs, so the list keeps the order of the bytes.
        case 18: it.activityStatusInfo.push(from.message(ActivityStatusInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** Keeps the player's flags of one activity. */
export class C2LS_SetActivityMask extends message({
  activityType: 0,
  mask: 0,
}) {
  /**
   * The opcode stands in a frame ahead of the message's bytes, high byte first: 35007 is 0x88bf,
   * sent as 0x88, 0xbf. The acks in this module declare no such number.
   */
  static readonly N = { zero: 0, OpCode: 35007 } as const;
  static override write(to: Writer, it: C2LS_SetActivityMask) {
    // Kind 12 with the mask 5 becomes 8, 12, 16, 5.
    if (it.activityType || isSet(it, 'activityType')) to.integer(8, it.activityType);
    if (it.mask || isSet(it, 'mask')) to.integer(16, it.mask);
  }
  static override read(from: Reader, it: C2LS_SetActivityMask) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.activityType = from.int32(); break;
        case 16: it.mask = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_SetActivityMaskAck extends message({
  code: 0,
}) {
  /**
   * The reverse of GetActivityStatusAck: 0 is Fail, so an ack whose code was never set counts as
   * failed, and a success has to set 1.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ArgsError: 2 });
  static override write(to: Writer, it: LS2C_SetActivityMaskAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_SetActivityMaskAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The kind is the one thing it asks by. The answer does not repeat it, as GetUserActivityDataAck
 * shows.
 */
export class GetUserActivityData extends message({
  activityType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 20031 } as const;
  static override write(to: Writer, it: GetUserActivityData) {
    if (it.activityType || isSet(it, 'activityType')) to.integer(8, it.activityType);
  }
  static override read(from: Reader, it: GetUserActivityData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.activityType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The innermost part of a nested reply: GetUserActivityDataAck lists UserActivityInfo, which holds
 * an ActivityConfig, which lists ActivityProgress, which lists these.
 */
export class ActivityAward extends message({
  awardId: 0,
  awardCnt: 0,
}) {
  static override write(to: Writer, it: ActivityAward) {
    if (it.awardId || isSet(it, 'awardId')) to.integer(8, it.awardId);
    // Numbers above 127 take more than one byte, seven bits in each with the low ones first: a
    // count of 300 goes out as 16, 172, 2.
    if (it.awardCnt || isSet(it, 'awardCnt')) to.integer(16, it.awardCnt);
  }
  static override read(from: Reader, it: ActivityAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.awardId = from.int32(); break;
        case 16: it.awardCnt = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has to stand after ActivityAward. list(ActivityAward) runs while this class is being defined,
 * and a class cannot be used before its own declaration has run. The same holds wherever one
 * message contains another.
 */
export class ActivityProgress extends message({
  /** the progress needed */
  conditionValue: 0,
  awardList: list(ActivityAward),
}) {
  static override write(to: Writer, it: ActivityProgress) {
    if (it.conditionValue || isSet(it, 'conditionValue')) to.integer(8, it.conditionValue);
    // A nested message is preceded by its length in bytes: award 5 with the count 2 is 8, 5, 16, 2
    // by itself, and 18, 4, 8, 5, 16, 2 in here.
    for (const item of it.awardList) to.message(18, ActivityAward, item);
  }
  static override read(from: Reader, it: ActivityProgress) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.conditionValue = from.int32(); break;
        case 18: it.awardList.push(from.message(ActivityAward)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The steps stay in the order in which they were added or read. Nothing here sorts them by
 * conditionValue, so code that needs them ascending depends on the sender's order or must sort
 * them.
 */
export class ActivityConfig extends message({
  /** in seconds */
  endTime: 0,
  activityConf: list(ActivityProgress),
}) {
  static override write(to: Writer, it: ActivityConfig) {
    if (it.endTime || isSet(it, 'endTime')) to.integer(8, it.endTime);
    for (const item of it.activityConf) to.message(18, ActivityProgress, item);
  }
  static override read(from: Reader, it: ActivityConfig) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.endTime = from.int64(); break;
        case 18: it.activityConf.push(from.message(ActivityProgress)); break;
        default: from.skip(tag);
      }
  }
}

export class UserActivityInfo extends message({
  activityIndex: 0,
  /** in seconds */
  realStartTime: 0,
  /** in seconds */
  indexEndTime: 0,
  progress: 0,
  activityConfig: one(ActivityConfig),
}) {
  static override write(to: Writer, it: UserActivityInfo) {
    if (it.activityIndex || isSet(it, 'activityIndex')) to.integer(8, it.activityIndex);
    if (it.realStartTime || isSet(it, 'realStartTime')) to.integer(16, it.realStartTime);
    if (it.indexEndTime || isSet(it, 'indexEndTime')) to.integer(24, it.indexEndTime);
    if (it.progress || isSet(it, 'progress')) to.integer(32, it.progress);
    // A single message needs no isSet: an object counts as true even if all its fields are 0, so a
    // config that is present goes out and a missing one is passed over.
    if (it.activityConfig) to.message(42, ActivityConfig, it.activityConfig);
  }
  static override read(from: Reader, it: UserActivityInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.activityIndex = from.int32(); break;
        case 16: it.realStartTime = from.int64(); break;
        case 24: it.indexEndTime = from.int64(); break;
        case 32: it.progress = from.int32(); break;
        // Assigns where a list would push: if the tag came twice, the later config would replace
        // the earlier one.
        case 42: it.activityConfig = from.message(ActivityConfig); break;
        default: from.skip(tag);
      }
  }
}

/**
 * No entry says which kind of activity it belongs to, neither in UserActivityInfo nor in the
 * messages below it. Whoever reads the reply must still know the activityType that was asked for.
 */
export class GetUserActivityDataAck extends message({
  code: 0,
  activityData: list(UserActivityInfo),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1 });
  static override write(to: Writer, it: GetUserActivityDataAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.activityData) to.message(18, UserActivityInfo, item);
  }
  static override read(from: Reader, it: GetUserActivityDataAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.activityData.push(from.message(UserActivityInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A request in spite of its name: it has an opcode and carries just the id, while the days come
 * back in LoginActivityInfoAck.
 */
export class LoginActivityInfo extends message({
  /** the activity's id */
  activityTemplateId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30065 } as const;
  static override write(to: Writer, it: LoginActivityInfo) {
    if (it.activityTemplateId || isSet(it, 'activityTemplateId')) to.integer(8, it.activityTemplateId);
  }
  static override read(from: Reader, it: LoginActivityInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.activityTemplateId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LoginReward extends message({
  /** that day is signed */
  isLogin: false,
  rewards: list(Item),
}) {
  static override write(to: Writer, it: LoginReward) {
    // On the wire a bool is a number of 0 or 1, hence the tag 8 with wire type 0. A signed day
    // begins with 8, 1.
    if (it.isLogin || isSet(it, 'isLogin')) to.bool(8, it.isLogin);
    for (const item of it.rewards) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LoginReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.isLogin = from.bool(); break;
        case 18: it.rewards.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * LoginReward holds no day number, so a day is known by its place in rewards. Sorting or filtering
 * the list would lose which day an entry stands for.
 */
export class LoginActivityInfoAck extends message({
  code: 0,
  rewards: list(LoginReward),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: LoginActivityInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.rewards) to.message(18, LoginReward, item);
  }
  static override read(from: Reader, it: LoginActivityInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.rewards.push(from.message(LoginReward)); break;
        default: from.skip(tag);
      }
  }
}

/** Signs today. */
export class UserLogin extends message({
}) {
  /**
   * Without fields there is nothing to write or read, and the opcode says it all. 30064 is 0x7570,
   * so the whole posted frame is 1, 0x75, 0x70.
   */
  static readonly N = { zero: 0, OpCode: 30064 } as const;
}

export class UserLoginAck extends message({
  code: 0,
  rewards: list(Item),
}) {
  /**
   * HasLogin tells a repeated signing from a first one. The code has to be looked at, because an
   * empty rewards list is possible with either value.
   */
  static readonly AckCode = names({ Success: 0, HasLogin: 1 });
  static override write(to: Writer, it: UserLoginAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.rewards) to.message(18, Item, item);
  }
  static override read(from: Reader, it: UserLoginAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.rewards.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetBlessingInfo extends message({
}) {
  /**
   * One below the opcode of C2LS_GetBlessingAward. As neither message has fields, this number is
   * all that tells their frames apart.
   */
  static readonly N = { zero: 0, OpCode: 30261 } as const;
}

export class CheckinData extends message({
  days: 0,
  status: 0,
  items: list(Item),
}) {
  /**
   * Two of the three states are nonzero, so testing status for truth lumps CheckedInWithAward and
   * ResigningAward together. An entry whose status was not sent reads as NotCheckedIn.
   */
  static readonly CheckinStatus = names({ NotCheckedIn: 0, CheckedInWithAward: 1, ResigningAward: 2 });
  static override write(to: Writer, it: CheckinData) {
    if (it.days || isSet(it, 'days')) to.integer(8, it.days);
    if (it.status || isSet(it, 'status')) to.integer(16, it.status);
    // items is field 3, after two plain numbers, so its tag is 3 * 8 + 2 = 26.
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: CheckinData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.days = from.int32(); break;
        case 16: it.status = from.int32(); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetBlessingInfo_Ack extends message({
  code: 0,
  /** today's place in the records */
  days: 0,
  records: list(CheckinData),
}) {
  /**
   * With Fail at 0, even a reply full of records counts as failed until code is set to 1.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetBlessingInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.days || isSet(it, 'days')) to.integer(16, it.days);
    for (const item of it.records) to.message(26, CheckinData, item);
  }
  static override read(from: Reader, it: LS2C_GetBlessingInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.days = from.int32(); break;
        case 26: it.records.push(from.message(CheckinData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names no day, whereas C2LS_ClaimResigningBonus has to say which one it means.
 */
export class C2LS_GetBlessingAward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30262 } as const;
}

/** Makes up for a missed day. */
export class C2LS_ClaimResigningBonus extends message({
  days: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30136 } as const;
  static override write(to: Writer, it: C2LS_ClaimResigningBonus) {
    // This field is the whole body: day 3 goes out as 8, 3.
    if (it.days || isSet(it, 'days')) to.integer(8, it.days);
  }
  static override read(from: Reader, it: C2LS_ClaimResigningBonus) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.days = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetBlessingAward_Ack extends message({
  code: 0,
  days: 0,
  items: list(Item),
}) {
  /**
   * Failures lie on both sides of Success: 0 is one, and so are 2 and 3. Compare with Success
   * itself, since a test for a nonzero code would let ActivityEnd and DiamondNotEnough pass.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityEnd: 2, DiamondNotEnough: 3 });
  static override write(to: Writer, it: LS2C_GetBlessingAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.days || isSet(it, 'days')) to.integer(16, it.days);
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: LS2C_GetBlessingAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.days = from.int32(); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no number of its own, so two awards with the same item and state differ merely by their
 * place in InviteInfo.awardInfo.
 */
export class InviteAward extends message({
  /** 1 when claimed */
  state: 0,
  item: one(Item),
}) {
  static override write(to: Writer, it: InviteAward) {
    if (it.state || isSet(it, 'state')) to.integer(8, it.state);
    if (it.item) to.message(18, Item, it.item);
  }
  static override read(from: Reader, it: InviteAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.state = from.int32(); break;
        case 18: it.item = from.message(Item); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds the avatar alone, so a reader of InviteInfo.joinedUserIcons learns neither the id nor the
 * name of a friend.
 */
export class InvitedFriend extends message({
  avatar: '',
}) {
  static override write(to: Writer, it: InvitedFriend) {
    // Text has a length like a nested message, hence 1 * 8 + 2 = 10. The avatar "a1" becomes 10,
    // 2, 97, 49.
    if (it.avatar || isSet(it, 'avatar')) to.string(10, it.avatar);
  }
  static override read(from: Reader, it: InvitedFriend) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.avatar = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class InviteInfo extends message({
  code: 0,
  /** goes into the player's share links */
  inviteUid: '',
  awardInfo: list(InviteAward),
  joinedUserIcons: list(InvitedFriend),
  /** rewards claimed */
  confirmAmount: 0,
  /** in seconds */
  expiring: 0,
}) {
  /**
   * Here the failures are all nonzero, so any code but 0 is one. That does not hold for
   * LS2C_GetBlessingAward_Ack.
   */
  static readonly AckCode = names({ Success: 0, Params_Invalid: 1, Activity_Closed: 2, ActivityConf_Fail: 3, DataBase_Fail: 4 });
  static override write(to: Writer, it: InviteInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.inviteUid || isSet(it, 'inviteUid')) to.string(18, it.inviteUid);
    for (const item of it.awardInfo) to.message(26, InviteAward, item);
    for (const item of it.joinedUserIcons) to.message(34, InvitedFriend, item);
    // Sent as a number of its own and not counted from awardInfo, so whoever fills the message has
    // to keep it in step with the states there.
    if (it.confirmAmount || isSet(it, 'confirmAmount')) to.integer(40, it.confirmAmount);
    if (it.expiring || isSet(it, 'expiring')) to.integer(48, it.expiring);
  }
  static override read(from: Reader, it: InviteInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.inviteUid = from.string(); break;
        case 26: it.awardInfo.push(from.message(InviteAward)); break;
        // The two lists have different tags, 26 and 34, so their entries are sorted into the right
        // list even if they arrive mixed.
        case 34: it.joinedUserIcons.push(from.message(InvitedFriend)); break;
        case 40: it.confirmAmount = from.int32(); break;
        case 48: it.expiring = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Brings back the inviteUid that InviteInfo gave out. Unlike C2SS_QQInviteReward it declares no
 * opcode.
 */
export class InviteJoin extends message({
  inviteUid: '',
}) {
  static override write(to: Writer, it: InviteJoin) {
    if (it.inviteUid || isSet(it, 'inviteUid')) to.string(10, it.inviteUid);
  }
  static override read(from: Reader, it: InviteJoin) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.inviteUid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2SS_QQInviteReward extends message({
  index: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30258 } as const;
  static override write(to: Writer, it: C2SS_QQInviteReward) {
    // An index of 0 may go out as no bytes at all and still reads back as 0, so a place counted
    // from 0 survives being left out.
    if (it.index || isSet(it, 'index')) to.integer(8, it.index);
  }
  static override read(from: Reader, it: C2SS_QQInviteReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.index = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * There is no code in this ack, so an empty list is the one sign that nothing was given, and it
 * carries no reason.
 */
export class SS2C_QQInviteReward_Ack extends message({
  rewards: list(Item),
}) {
  static override write(to: Writer, it: SS2C_QQInviteReward_Ack) {
    // rewards is field 1 here, so its tag is 10, not 18 as in the acks that begin with a code.
    // InvitedFriend uses 10 for a text: a tag has its meaning only within its own class.
    for (const item of it.rewards) to.message(10, Item, item);
  }
  static override read(from: Reader, it: SS2C_QQInviteReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.rewards.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Stands in LS2C_BackFlowDrawMapsInfo_Ack both alone, as currentMap, and in the list maps. After
 * decoding these are separate objects, so they must be matched by id and not by identity.
 */
export class DrawMapInfo extends message({
  id: 0,
  type: 0,
}) {
  static override write(to: Writer, it: DrawMapInfo) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.type || isSet(it, 'type')) to.integer(16, it.type);
  }
  static override read(from: Reader, it: DrawMapInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        // Taken as a plain number without a check, so a kind that EDrawMapType does not list comes
        // through unchanged.
        case 16: it.type = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_BackFlowDrawMapsInfo extends message({
}) {
  /**
   * The first of three neighbouring opcodes, 30247 to 30249, whose requests have no fields: one
   * for the maps, one for a draw and one for the costume that was seen.
   */
  static readonly N = { zero: 0, OpCode: 30247 } as const;
}

export class LS2C_BackFlowDrawMapsInfo_Ack extends message({
  code: 0,
  leftDrawNum: 0,
  currentMap: one(DrawMapInfo),
  maps: list(DrawMapInfo),
}) {
  /**
   * NotEnough is a failure above Success, so here too the code must be compared with 1 and not
   * just tested for being nonzero.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NotEnough: 2 });
  static override write(to: Writer, it: LS2C_BackFlowDrawMapsInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.leftDrawNum || isSet(it, 'leftDrawNum')) to.integer(16, it.leftDrawNum);
    // Without a current map nothing is written, and the field is still unset after reading. An
    // empty maps leaves no bytes either, but reads back as an empty list.
    if (it.currentMap) to.message(26, DrawMapInfo, it.currentMap);
    for (const item of it.maps) to.message(34, DrawMapInfo, item);
  }
  static override read(from: Reader, it: LS2C_BackFlowDrawMapsInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.leftDrawNum = from.int32(); break;
        case 26: it.currentMap = from.message(DrawMapInfo); break;
        case 34: it.maps.push(from.message(DrawMapInfo)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_BackFlowDrawMap extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30248 } as const;
}

/**
 * Has the first three fields of LS2C_BackFlowDrawMapsInfo_Ack under the same tags, but not the
 * maps. A client that keeps the list from that ack updates the count and the current map from this
 * one.
 */
export class LS2C_BackFlowDrawMap_Ack extends message({
  code: 0,
  leftDrawNum: 0,
  currentMap: one(DrawMapInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotEnough: 2 });
  static override write(to: Writer, it: LS2C_BackFlowDrawMap_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.leftDrawNum || isSet(it, 'leftDrawNum')) to.integer(16, it.leftDrawNum);
    // Tag 26, as in the longer ack: changing the field number in one of them would not change the
    // other.
    if (it.currentMap) to.message(26, DrawMapInfo, it.currentMap);
  }
  static override read(from: Reader, it: LS2C_BackFlowDrawMap_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.leftDrawNum = from.int32(); break;
        case 26: it.currentMap = from.message(DrawMapInfo); break;
        default: from.skip(tag);
      }
  }
}

/** The costume for coming back was shown. */
export class C2LS_ViewedBackFlowSkin extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30249 } as const;
}

/**
 * Bears nothing but the code: a success is the two bytes 8, 1, and an empty body reads as Fail.
 */
export class LS2C_ViewedBackFlowSkin_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_ViewedBackFlowSkin_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_ViewedBackFlowSkin_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
