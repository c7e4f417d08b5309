// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * A task's TaskType is kept as a plain number, so read never checks it against these members, and
 * a number above 10 from a newer sender comes through unchanged. Zero is ESpaceshipInvalid, which
 * is also what a TaskType left at its default holds. The enum exists at run time with a reverse
 * map: ESpaceshipTaskType[4] gives 'ESpaceshipMahjong'.
 */
export enum ESpaceshipTaskType {
  ESpaceshipInvalid = 0,
  ESpaceshipMainGame = 1,
  ESpaceshipWorldGame = 2,
  ESpaceshipZandor = 3,
  ESpaceshipMahjong = 4,
  ESpaceshipFennix = 5,
  ESpaceshipStackCard = 6,
  ESpaceshipWheel = 7,
  ESpaceshipWorldHelp = 8,
  ESpaceshipCard = 9,
  ESpaceshipCardBox = 10,
}

/**
 * Fail is 0 and Success is 1, so a truthiness test on a code is not enough: NoRoom to AbandonLimit
 * are truthy too. Compare with Success itself. The task acks below declare code as a plain number
 * and have no AckCode table of their own, so the type checker does not tie them to this enum.
 */
export enum SpaceshipTaskAckCode {
  Fail = 0,
  Success = 1,
  NoRoom = 2,
  CountLimit = 3,
  TaskLimit = 4,
  NoAuth = 5,
  AbandonLimit = 6,
}

/**
 * Has no fields, so it adds no write or read and relies on what it inherits from message.
 */
export class C2PS_GetSpaceshipRoomInfo extends message({
}) {
  /**
   * With as const the type of OpCode is the literal 30213 rather than number, and assigning to it
   * is a compile error. That protection ends at compile time, as nothing freezes the object when
   * the program runs.
   */
  static readonly N = { zero: 0, OpCode: 30213 } as const;
}

/**
 * Has to stay above PS2C_GetSpaceshipRoomInfo_Ack. The call one(LevelSettleInfo) there runs while
 * that class is being defined, and a class used before its own declaration throws, so the whole
 * module would fail to load.
 */
export class LevelSettleInfo extends message({
  oldLevel: 0,
  currLevel: 0,
  isLevelSettled: false,
}) {
  /**
   * The first argument of each call is a protobuf tag: field number times 8, plus the wire type.
   * So 8, 16 and 24 are fields 1, 2 and 3 as varints (type 0). With oldLevel 3, currLevel 4 and
   * isLevelSettled true, the bytes in hex are 08 03 10 04 18 01. A tag changed here must be
   * changed in read as well, or the value is skipped there.
   */
  static override write(to: Writer, it: LevelSettleInfo) {
    // Any nonzero value is written, negative ones included. A zero goes out only when isSet
    // reports the field, which lets a sender state a zero explicitly instead of leaving it out.
    if (it.oldLevel || isSet(it, 'oldLevel')) to.integer(8, it.oldLevel);
    if (it.currLevel || isSet(it, 'currLevel')) to.integer(16, it.currLevel);
    if (it.isLevelSettled || isSet(it, 'isLevelSettled')) to.bool(24, it.isLevelSettled);
  }
  /**
   * Fills the object it is given instead of returning one. Fields may arrive in any order; if one
   * arrives twice the later value stays, and one that never arrives leaves the object's earlier
   * value untouched.
   */
  static override read(from: Reader, it: LevelSettleInfo) {
    // No protobuf field has tag 0, which leaves that value free to mean the end of the input. The
    // break in each case leaves only the switch, after which the loop fetches the next tag.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.oldLevel = from.int32(); break;
        case 16: it.currLevel = from.int32(); break;
        case 24: it.isLevelSettled = from.bool(); break;
        // Steps over the value of a field this class does not know, so a sender with more fields
        // can still be read. Without this the value's own bytes would be taken for the next tag. A
        // known field with another wire type, such as tag 10 in place of 8, ends up here too.
        default: from.skip(tag);
      }
  }
}

export class SpaceshipUser extends message({
  UserId: '',
  Skin: 0,
  Name: '',
  Score: 0,
  Avatar: '',
  AdCode: '',
}) {
  /**
   * Strings and numbers differ in the last three bits of the tag: 10, 26, 42 and 50 are wire type
   * 2, a length followed by bytes, while 16 and 32 are varints. AdCode is field 6, hence 6 * 8 + 2
   * = 50. Turning a number field into a string therefore changes its tag as well.
   */
  static override write(to: Writer, it: SpaceshipUser) {
    if (it.UserId || isSet(it, 'UserId')) to.string(10, it.UserId);
    if (it.Skin || isSet(it, 'Skin')) to.integer(16, it.Skin);
    if (it.Name || isSet(it, 'Name')) to.string(26, it.Name);
    // A Score of 300 takes three bytes, 20 AC 02 in hex: 20 is the tag 32, and 300 is split into
    // groups of seven bits, lowest group first.
    if (it.Score || isSet(it, 'Score')) to.integer(32, it.Score);
    if (it.Avatar || isSet(it, 'Avatar')) to.string(42, it.Avatar);
    if (it.AdCode || isSet(it, 'AdCode')) to.string(50, it.AdCode);
  }
  static override read(from: Reader, it: SpaceshipUser) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.UserId = from.string(); break;
        case 16: it.Skin = from.int32(); break;
        case 26: it.Name = from.string(); break;
        case 32: it.Score = from.int32(); break;
        case 42: it.Avatar = from.string(); break;
        case 50: it.AdCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * SpaceshipUser must be declared above this class, because list(SpaceshipUser) is evaluated as
 * soon as the definition is reached. A team arrives complete with its users, each one a nested
 * message of its own.
 */
export class SpaceshipTeam extends message({
  TeamId: 0,
  PlanetId: '',
  PlanetName: '',
  UpdateTime: 0,
  rank: 0,
  level: 0,
  Users: list(SpaceshipUser),
}) {
  static override write(to: Writer, it: SpaceshipTeam) {
    if (it.TeamId || isSet(it, 'TeamId')) to.integer(8, it.TeamId);
    if (it.PlanetId || isSet(it, 'PlanetId')) to.string(18, it.PlanetId);
    if (it.PlanetName || isSet(it, 'PlanetName')) to.string(26, it.PlanetName);
    if (it.UpdateTime || isSet(it, 'UpdateTime')) to.integer(32, it.UpdateTime);
    if (it.rank || isSet(it, 'rank')) to.integer(40, it.rank);
    if (it.level || isSet(it, 'level')) to.integer(48, it.level);
    // An empty list needs no test, since the loop then writes nothing. Each user gets its own tag
    // 58 (field 7, wire type 2) and the array's order is the order on the wire. The class is
    // passed beside the item so that the writer can tell which static write belongs to it.
    for (const item of it.Users) to.message(58, SpaceshipUser, item);
  }
  static override read(from: Reader, it: SpaceshipTeam) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.TeamId = from.int32(); break;
        case 18: it.PlanetId = from.string(); break;
        case 26: it.PlanetName = from.string(); break;
        // The one 64-bit field here. The writer uses the same integer call as for its neighbours
        // and the tag looks no different, so reading it as int32 would still compile, but a value
        // above 2147483647 does not fit in that type.
        case 32: it.UpdateTime = from.int64(); break;
        case 40: it.rank = from.int32(); break;
        case 48: it.level = from.int32(); break;
        // Adds to the list and never clears it, so decoding into a team that already holds Users
        // leaves both the old and the new ones. Start from a fresh object for each decode.
        case 58: it.Users.push(from.message(SpaceshipUser)); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_GetSpaceshipRoomInfo_Ack extends message({
  code: 0,
  isDoubleWeekNotified: false,
  isGotRankReward: false,
  /** chests claimed */
  gotScoreReward: list<number>(),
  levelSettleInfo: one(LevelSettleInfo),
  teams: list(SpaceshipTeam),
}) {
  /**
   * These codes belong to this ack alone: 3 is NoPlanet here but CountLimit in
   * SpaceshipTaskAckCode. If the code is missing from the input, the default 0 remains and means
   * Fail, so success has to be stated by the sender.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NoRoom: 2, NoPlanet: 3 });
  static override write(to: Writer, it: PS2C_GetSpaceshipRoomInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.isDoubleWeekNotified || isSet(it, 'isDoubleWeekNotified')) to.bool(16, it.isDoubleWeekNotified);
    if (it.isGotRankReward || isSet(it, 'isGotRankReward')) to.bool(24, it.isGotRankReward);
    // The whole list goes out under the single tag 34 (field 4, wire type 2), unlike the lists of
    // messages, which repeat their tag for every element. There is no test around the call, so the
    // empty list is left to the writer.
    to.integers(34, it.gotScoreReward);
    // Only presence counts for a nested message. An object is truthy even if all its fields are
    // zero, so a LevelSettleInfo holding nothing but defaults is still sent, and the receiver can
    // tell it from none at all.
    if (it.levelSettleInfo) to.message(42, LevelSettleInfo, it.levelSettleInfo);
    for (const item of it.teams) to.message(50, SpaceshipTeam, item);
  }
  static override read(from: Reader, it: PS2C_GetSpaceshipRoomInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isDoubleWeekNotified = from.bool(); break;
        case 24: it.isGotRankReward = from.bool(); break;
        // Protobuf readers have to accept a number list in both forms: tag 32 brings one number by
        // itself, tag 34 a packed block. The tag is handed on so that the reader knows which form
        // follows. The array is filled in place, so several blocks add up to one list.
        case 32: case 34: from.integers(tag, it.gotScoreReward); break;
        // Assigns where the teams are pushed: should the field occur twice, the later
        // LevelSettleInfo replaces the earlier one as a whole, without merging fields.
        case 42: it.levelSettleInfo = from.message(LevelSettleInfo); break;
        case 50: it.teams.push(from.message(SpaceshipTeam)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_ClaimSpaceshipScoreReward extends message({
  /** the chest's number */
  rewardId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30220 } as const;
  static override write(to: Writer, it: C2PS_ClaimSpaceshipScoreReward) {
    // A rewardId of 0 may be left off the wire. The receiver's object then still holds its default
    // 0, so both ends agree on the number all the same.
    if (it.rewardId || isSet(it, 'rewardId')) to.integer(8, it.rewardId);
  }
  static override read(from: Reader, it: C2PS_ClaimSpaceshipScoreReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rewardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_ClaimSpaceshipScoreReward_Ack extends message({
  code: 0,
  gotScoreReward: list<number>(),
  item: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_ClaimSpaceshipScoreReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The same list is field 4 in the room info ack but field 2 here, hence tag 18 and not 34.
    // Field numbers mean something only within their own class.
    to.integers(18, it.gotScoreReward);
    for (const item of it.item) to.message(26, Item, item);
  }
  static override read(from: Reader, it: PS2C_ClaimSpaceshipScoreReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Chests 1, 2 and 5 may come packed as 12 03 01 02 05 in hex (tag 18, length 3, the
        // values) or singly as 10 01 10 02 10 05 (tag 16 before each). Both end as the list 1, 2,
        // 5.
        case 16: case 18: from.integers(tag, it.gotScoreReward); break;
        case 26: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_ClaimSpaceshipRankReward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30221 } as const;
}

export class PS2C_ClaimSpaceshipRankReward_Ack extends message({
  code: 0,
  item: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_ClaimSpaceshipRankReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Items are field 2 in this ack and field 3 in the score reward ack, so the tags are 18 and
    // 26. Lines copied from one class to the other would compile and then lose the items.
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: PS2C_ClaimSpaceshipRankReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/** The player saw his guild's new rank. */
export class C2PS_SpaceshipLevelSettle extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30223 } as const;
}

export class PS2C_SpaceshipLevelSettle_Ack extends message({
  code: 0,
}) {
  /**
   * With Fail at 0, an ack that arrives with an empty body counts as a failure, because code keeps
   * its default.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_SpaceshipLevelSettle_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_SpaceshipLevelSettle_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The best guilds of one division. */
export class C2SS_GetSpaceshipRankInfo extends message({
  level: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30222 } as const;
  static override write(to: Writer, it: C2SS_GetSpaceshipRankInfo) {
    if (it.level || isSet(it, 'level')) to.integer(8, it.level);
  }
  static override read(from: Reader, it: C2SS_GetSpaceshipRankInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.level = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Not interchangeable with SpaceshipTeam, though both have PlanetId and PlanetName. Decoded as a
 * SpaceshipTeam, tag 10 would be skipped, tag 18 would put the PlanetName into PlanetId, and the
 * score under tag 24 would be skipped as well.
 */
export class SpaceshipRankTeam extends message({
  PlanetId: '',
  PlanetName: '',
  score: 0,
}) {
  static override write(to: Writer, it: SpaceshipRankTeam) {
    if (it.PlanetId || isSet(it, 'PlanetId')) to.string(10, it.PlanetId);
    if (it.PlanetName || isSet(it, 'PlanetName')) to.string(18, it.PlanetName);
    if (it.score || isSet(it, 'score')) to.integer(24, it.score);
  }
  static override read(from: Reader, it: SpaceshipRankTeam) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.PlanetId = from.string(); break;
        case 18: it.PlanetName = from.string(); break;
        case 24: it.score = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_GetSpaceshipRankInfo_Ack extends message({
  code: 0,
  teams: list(SpaceshipRankTeam),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetSpaceshipRankInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A SpaceshipRankTeam has no rank field, so besides the score only its place in the list says
    // where it stands. Writing in array order and pushing in read keeps that place.
    for (const item of it.teams) to.message(18, SpaceshipRankTeam, item);
  }
  static override read(from: Reader, it: SS2C_GetSpaceshipRankInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.teams.push(from.message(SpaceshipRankTeam)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Four acks below embed this class, so a changed field reaches all of them. TaskId, TimeLimit and
 * ExpireTime use 0 for "none", which is also their default, so a reader need not tell a missing
 * field from a zero there.
 */
export class SpaceshipTask extends message({
  /** 0 for an empty slot */
  TaskId: 0,
  TaskType: 0,
  /** an item, or a card's stars */
  ItemId: 0,
  Desc: '',
  MaxProgress: 0,
  Progress: 0,
  Score: 0,
  /** in seconds, when an empty slot fills */
  RefreshTime: 0,
  ReceiveUserId: '',
  /** in minutes, 0 for none */
  TimeLimit: 0,
  /** in seconds, 0 for none */
  ExpireTime: 0,
}) {
  static override write(to: Writer, it: SpaceshipTask) {
    if (it.TaskId || isSet(it, 'TaskId')) to.integer(8, it.TaskId);
    if (it.TaskType || isSet(it, 'TaskType')) to.integer(16, it.TaskType);
    if (it.ItemId || isSet(it, 'ItemId')) to.integer(24, it.ItemId);
    if (it.Desc || isSet(it, 'Desc')) to.string(34, it.Desc);
    if (it.MaxProgress || isSet(it, 'MaxProgress')) to.integer(40, it.MaxProgress);
    if (it.Progress || isSet(it, 'Progress')) to.integer(48, it.Progress);
    if (it.Score || isSet(it, 'Score')) to.integer(56, it.Score);
    if (it.RefreshTime || isSet(it, 'RefreshTime')) to.integer(64, it.RefreshTime);
    // Field 9 as a string: 9 * 8 + 2 = 74. The fields after it follow the same sum with wire type
    // 0, giving 80 and 88.
    if (it.ReceiveUserId || isSet(it, 'ReceiveUserId')) to.string(74, it.ReceiveUserId);
    if (it.TimeLimit || isSet(it, 'TimeLimit')) to.integer(80, it.TimeLimit);
    if (it.ExpireTime || isSet(it, 'ExpireTime')) to.integer(88, it.ExpireTime);
  }
  static override read(from: Reader, it: SpaceshipTask) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.TaskId = from.int32(); break;
        case 16: it.TaskType = from.int32(); break;
        case 24: it.ItemId = from.int32(); break;
        case 34: it.Desc = from.string(); break;
        case 40: it.MaxProgress = from.int32(); break;
        case 48: it.Progress = from.int32(); break;
        case 56: it.Score = from.int32(); break;
        // Read as 64 bits, like ExpireTime below, while the counts and scores are int32. A number
        // of seconds beyond 2147483647 would not fit in the smaller type.
        case 64: it.RefreshTime = from.int64(); break;
        case 74: it.ReceiveUserId = from.string(); break;
        // The units differ from the neighbouring times: a TimeLimit of 90 minutes is 5400 seconds,
        // so multiply by 60 before combining it with ExpireTime.
        case 80: it.TimeLimit = from.int32(); break;
        case 88: it.ExpireTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class TaskConfig extends message({
  TeamTaskMaxScore: 0,
  DailyRipCount: 0,
  DailyMaxRipCount: 0,
  SingleTaskCount: 0,
  SingleTaskMaxCount: 0,
  FinishCount: 0,
  FinishMaxCount: 0,
}) {
  /**
   * All seven fields are varints of the same kind. If a count and its maximum swapped tags on one
   * side only, nothing would fail; DailyRipCount and DailyMaxRipCount, tags 16 and 24, would
   * simply arrive exchanged.
   */
  static override write(to: Writer, it: TaskConfig) {
    if (it.TeamTaskMaxScore || isSet(it, 'TeamTaskMaxScore')) to.integer(8, it.TeamTaskMaxScore);
    if (it.DailyRipCount || isSet(it, 'DailyRipCount')) to.integer(16, it.DailyRipCount);
    if (it.DailyMaxRipCount || isSet(it, 'DailyMaxRipCount')) to.integer(24, it.DailyMaxRipCount);
    if (it.SingleTaskCount || isSet(it, 'SingleTaskCount')) to.integer(32, it.SingleTaskCount);
    if (it.SingleTaskMaxCount || isSet(it, 'SingleTaskMaxCount')) to.integer(40, it.SingleTaskMaxCount);
    if (it.FinishCount || isSet(it, 'FinishCount')) to.integer(48, it.FinishCount);
    if (it.FinishMaxCount || isSet(it, 'FinishMaxCount')) to.integer(56, it.FinishMaxCount);
  }
  static override read(from: Reader, it: TaskConfig) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.TeamTaskMaxScore = from.int32(); break;
        case 16: it.DailyRipCount = from.int32(); break;
        case 24: it.DailyMaxRipCount = from.int32(); break;
        case 32: it.SingleTaskCount = from.int32(); break;
        case 40: it.SingleTaskMaxCount = from.int32(); break;
        case 48: it.FinishCount = from.int32(); break;
        case 56: it.FinishMaxCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetSpaceshipTaskInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30214 } as const;
}

/**
 * Embeds SpaceshipTask in three places and TaskConfig in one, so both must be declared first. The
 * two single messages can be absent, and callers have to test info and finishedTask before using
 * them.
 */
export class PS2C_GetSpaceshipTaskInfo_Ack extends message({
  code: 0,
  /** accepted by members */
  tasks: list(SpaceshipTask),
  /** on offer, one for each slot */
  refreshTasks: list(SpaceshipTask),
  info: one(TaskConfig),
  isTeamManager: false,
  finishedTask: one(SpaceshipTask),
}) {
  static override write(to: Writer, it: PS2C_GetSpaceshipTaskInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.tasks) to.message(18, SpaceshipTask, item);
    // Both lists hold SpaceshipTask, so nothing but the tag separates them: 18 for tasks, 26 for
    // refreshTasks. Slots without a task must stay in the list as entries with TaskId 0, or the
    // later offers would move to another slot.
    for (const item of it.refreshTasks) to.message(26, SpaceshipTask, item);
    if (it.info) to.message(34, TaskConfig, it.info);
    if (it.isTeamManager || isSet(it, 'isTeamManager')) to.bool(40, it.isTeamManager);
    if (it.finishedTask) to.message(50, SpaceshipTask, it.finishedTask);
  }
  static override read(from: Reader, it: PS2C_GetSpaceshipTaskInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.tasks.push(from.message(SpaceshipTask)); break;
        case 26: it.refreshTasks.push(from.message(SpaceshipTask)); break;
        case 34: it.info = from.message(TaskConfig); break;
        case 40: it.isTeamManager = from.bool(); break;
        case 50: it.finishedTask = from.message(SpaceshipTask); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_AcceptSpaceshipTask extends message({
  taskId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30216 } as const;
  static override write(to: Writer, it: C2PS_AcceptSpaceshipTask) {
    // The field name is given to isSet as a string and must match the declared spelling, which is
    // taskId here but TaskId in SpaceshipTask.
    if (it.taskId || isSet(it, 'taskId')) to.integer(8, it.taskId);
  }
  static override read(from: Reader, it: C2PS_AcceptSpaceshipTask) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.taskId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The task counters are called info in the task list ack and counterInfo here, though both are a
 * TaskConfig. Neither counterInfo nor personalTask is guaranteed by the format, whatever the code
 * says, so check each before reading from it.
 */
export class PS2C_AcceptSpaceshipTask_Ack extends message({
  code: 0,
  counterInfo: one(TaskConfig),
  isFinished: false,
  personalTask: one(SpaceshipTask),
  /** in seconds */
  refreshTime: 0,
}) {
  static override write(to: Writer, it: PS2C_AcceptSpaceshipTask_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.counterInfo) to.message(18, TaskConfig, it.counterInfo);
    if (it.isFinished || isSet(it, 'isFinished')) to.bool(24, it.isFinished);
    if (it.personalTask) to.message(34, SpaceshipTask, it.personalTask);
    if (it.refreshTime || isSet(it, 'refreshTime')) to.integer(40, it.refreshTime);
  }
  static override read(from: Reader, it: PS2C_AcceptSpaceshipTask_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.counterInfo = from.message(TaskConfig); break;
        case 24: it.isFinished = from.bool(); break;
        case 34: it.personalTask = from.message(SpaceshipTask); break;
        // Takes 64 bits like RefreshTime in SpaceshipTask, but it is a separate field of the ack
        // and is not copied into personalTask.
        case 40: it.refreshTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_AbandonSpaceshipTask extends message({
  taskId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30217 } as const;
  static override write(to: Writer, it: C2PS_AbandonSpaceshipTask) {
    if (it.taskId || isSet(it, 'taskId')) to.integer(8, it.taskId);
  }
  static override read(from: Reader, it: C2PS_AbandonSpaceshipTask) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.taskId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Its two fields have the same numbers as the first two of the accept ack. That likeness is not
 * enforced anywhere, so a change in one class has to be made in the other by hand if they are to
 * stay alike.
 */
export class PS2C_AbandonSpaceshipTask_Ack extends message({
  code: 0,
  counterInfo: one(TaskConfig),
}) {
  static override write(to: Writer, it: PS2C_AbandonSpaceshipTask_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.counterInfo) to.message(18, TaskConfig, it.counterInfo);
  }
  static override read(from: Reader, it: PS2C_AbandonSpaceshipTask_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.counterInfo = from.message(TaskConfig); break;
        default: from.skip(tag);
      }
  }
}

/** A manager tears up an offer. */
export class C2PS_AdminRevokeSpaceshipTask extends message({
  taskId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30218 } as const;
  static override write(to: Writer, it: C2PS_AdminRevokeSpaceshipTask) {
    if (it.taskId || isSet(it, 'taskId')) to.integer(8, it.taskId);
  }
  static override read(from: Reader, it: C2PS_AdminRevokeSpaceshipTask) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.taskId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_AdminRevokeSpaceshipTask_Ack extends message({
  code: 0,
  counterInfo: one(TaskConfig),
  newTask: one(SpaceshipTask),
}) {
  static override write(to: Writer, it: PS2C_AdminRevokeSpaceshipTask_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.counterInfo) to.message(18, TaskConfig, it.counterInfo);
    // Field 3 again, but a message, hence 26; in the accept ack field 3 is the flag isFinished
    // with tag 24. A reader of the wrong class would skip the value instead of misreading it.
    if (it.newTask) to.message(26, SpaceshipTask, it.newTask);
  }
  static override read(from: Reader, it: PS2C_AdminRevokeSpaceshipTask_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.counterInfo = from.message(TaskConfig); break;
        case 26: it.newTask = from.message(SpaceshipTask); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetRefreshSlotInfo extends message({
  slotIndex: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30219 } as const;
  static override write(to: Writer, it: C2PS_GetRefreshSlotInfo) {
    // Slot 0 is a usable number even though it may be omitted here: the receiver starts from the
    // default 0 and ends with the same index.
    if (it.slotIndex || isSet(it, 'slotIndex')) to.integer(8, it.slotIndex);
  }
  static override read(from: Reader, it: C2PS_GetRefreshSlotInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.slotIndex = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_GetRefreshSlotInfo_Ack extends message({
  code: 0,
  taskInfo: one(SpaceshipTask),
}) {
  static override write(to: Writer, it: PS2C_GetRefreshSlotInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // An empty slot and no answer are different things. An empty slot can be sent as a task with
    // TaskId 0, which is an object and gets written, while a missing taskInfo writes nothing. Test
    // taskInfo first, then its TaskId.
    if (it.taskInfo) to.message(18, SpaceshipTask, it.taskInfo);
  }
  static override read(from: Reader, it: PS2C_GetRefreshSlotInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.taskInfo = from.message(SpaceshipTask); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetSpaceshipMemberContributeList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30215 } as const;
}

export class SpaceshipContribution extends message({
  UserId: '',
  TotalScore: 0,
}) {
  static override write(to: Writer, it: SpaceshipContribution) {
    if (it.UserId || isSet(it, 'UserId')) to.string(10, it.UserId);
    if (it.TotalScore || isSet(it, 'TotalScore')) to.integer(16, it.TotalScore);
  }
  static override read(from: Reader, it: SpaceshipContribution) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.UserId = from.string(); break;
        case 16: it.TotalScore = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_GetSpaceshipMemberContributeList_Ack extends message({
  code: 0,
  members: list(SpaceshipContribution),
}) {
  static override write(to: Writer, it: PS2C_GetSpaceshipMemberContributeList_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Each member becomes a nested message with tag 18. For UserId "ab" and TotalScore 5 the entry
    // is 12 06 0A 02 61 62 10 05 in hex, where 06 is the length of what follows.
    for (const item of it.members) to.message(18, SpaceshipContribution, item);
  }
  static override read(from: Reader, it: PS2C_GetSpaceshipMemberContributeList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.members.push(from.message(SpaceshipContribution)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GachaMachineInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30232 } as const;
}

export class LS2C_GachaMachineInfo_Ack extends message({
  code: 0,
  gachaTicketNum: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GachaMachineInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.gachaTicketNum || isSet(it, 'gachaTicketNum')) to.integer(16, it.gachaTicketNum);
  }
  static override read(from: Reader, it: LS2C_GachaMachineInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.gachaTicketNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GachaMachine extends message({
  /** a GachaType */
  gachaType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30233 } as const;
  /**
   * Single is 0, the default of gachaType, so a request that never sets the field asks for a
   * single draw. The names stand for choices, not amounts: GachaType_Ten is 1, not 10.
   */
  static readonly GachaType = names({ GachaType_Single: 0, GachaType_Ten: 1 });
  static override write(to: Writer, it: C2LS_GachaMachine) {
    if (it.gachaType || isSet(it, 'gachaType')) to.integer(8, it.gachaType);
  }
  static override read(from: Reader, it: C2LS_GachaMachine) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gachaType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GachaItem extends message({
  ItemUid: '',
  ItemId: 0,
  ItemCount: 0,
  CreateTime: 0,
  Reason: 0,
  ItemType: 0,
}) {
  static override write(to: Writer, it: GachaItem) {
    if (it.ItemUid || isSet(it, 'ItemUid')) to.string(10, it.ItemUid);
    if (it.ItemId || isSet(it, 'ItemId')) to.integer(16, it.ItemId);
    if (it.ItemCount || isSet(it, 'ItemCount')) to.integer(24, it.ItemCount);
    if (it.CreateTime || isSet(it, 'CreateTime')) to.integer(32, it.CreateTime);
    if (it.Reason || isSet(it, 'Reason')) to.integer(40, it.Reason);
    if (it.ItemType || isSet(it, 'ItemType')) to.integer(48, it.ItemType);
  }
  static override read(from: Reader, it: GachaItem) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.ItemUid = from.string(); break;
        case 16: it.ItemId = from.int32(); break;
        case 24: it.ItemCount = from.int32(); break;
        // CreateTime shares its tag kind with the int32 fields, so only this call shows that 64
        // bits are expected.
        case 32: it.CreateTime = from.int64(); break;
        case 40: it.Reason = from.int32(); break;
        case 48: it.ItemType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GachaMachine_Ack extends message({
  code: 0,
  gachaTicketNum: 0,
  items: list(GachaItem),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotEnoughCoin: 2 });
  static override write(to: Writer, it: LS2C_GachaMachine_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Code and gachaTicketNum have the same numbers as in LS2C_GachaMachineInfo_Ack. Decoded as
    // that class, this ack would still give both correctly and would drop the items as an unknown
    // field.
    if (it.gachaTicketNum || isSet(it, 'gachaTicketNum')) to.integer(16, it.gachaTicketNum);
    for (const item of it.items) to.message(26, GachaItem, item);
  }
  static override read(from: Reader, it: LS2C_GachaMachine_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.gachaTicketNum = from.int32(); break;
        case 26: it.items.push(from.message(GachaItem)); break;
        default: from.skip(tag);
      }
  }
}
