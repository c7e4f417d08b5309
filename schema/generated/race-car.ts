// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names, one } from '../message';

/**
 * The numbers are what travels, so an entry can be renamed freely but not renumbered. A number
 * outside the list is not refused when a message is read; ERaceCarMissionType[7] then gives
 * undefined.
 */
export enum ERaceCarMissionType {
  ERaceCarInvalid = 0,
  ERaceCarDefaultGame = 1,
  ERaceCarWorldGame = 2,
  ERaceCarZandor = 3,
  ERaceCarMahjong = 4,
  ERaceCarFennix = 5,
  ERaceCarStackCard = 6,
}

/**
 * Must come before RaceCarRunWayInfo, which passes it to one() while the module loads. The numbers
 * in it share one wire type and the texts another, so the tags run 10, 18, 26, 34, then 40, 48,
 * then 58.
 */
export class RunWayUserInfo extends message({
  userId: '',
  friendId: '',
  name: '',
  avatar: '',
  skin: 0,
  /** fuel */
  score: 0,
  adCode: '',
}) {
  static override write(to: Writer, it: RunWayUserInfo) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.friendId || isSet(it, 'friendId')) to.string(18, it.friendId);
    if (it.name || isSet(it, 'name')) to.string(26, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(34, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(40, it.skin);
    if (it.score || isSet(it, 'score')) to.integer(48, it.score);
    // Field 7 as text: 7 * 8 + 2 = 58. As an integer it would be 56, which read does not know and
    // would skip.
    if (it.adCode || isSet(it, 'adCode')) to.string(58, it.adCode);
  }
  static override read(from: Reader, it: RunWayUserInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 18: it.friendId = from.string(); break;
        case 26: it.name = from.string(); break;
        case 34: it.avatar = from.string(); break;
        case 40: it.skin = from.int32(); break;
        case 48: it.score = from.int32(); break;
        case 58: it.adCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class RaceCarRunWayInfo extends message({
  index: 0,
  /** who came first wins a tie */
  updateTime: 0,
  user: one(RunWayUserInfo),
}) {
  static override write(to: Writer, it: RaceCarRunWayInfo) {
    if (it.index || isSet(it, 'index')) to.integer(8, it.index);
    if (it.updateTime || isSet(it, 'updateTime')) to.integer(16, it.updateTime);
    // Without a user, the index and time still go out, so whoever reads a run way has to expect
    // one with nobody on it.
    if (it.user) to.message(26, RunWayUserInfo, it.user);
  }
  static override read(from: Reader, it: RaceCarRunWayInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.index = from.int32(); break;
        // The only int64 in this message; index is an int32. Since updateTime decides ties, a
        // value cut to 32 bits could change who comes first.
        case 16: it.updateTime = from.int64(); break;
        case 26: it.user = from.message(RunWayUserInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answers with the whole room at once. The run ways arrive one by one under tag 18 and keep the
 * order they were sent in; each also has its own index, so a user need not rely on the place in
 * the list.
 */
export class LS2C_GetRaceCarRoomInfoAck extends message({
  code: 0,
  runWays: list(RaceCarRunWayInfo),
  maxGasoline: 0,
  /** rewards claimed */
  claimedList: list<number>(),
  isSettlement: false,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetRaceCarRoomInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.runWays) to.message(18, RaceCarRunWayInfo, item);
    if (it.maxGasoline || isSet(it, 'maxGasoline')) to.integer(24, it.maxGasoline);
    // Numbers go packed into one block under tag 34, which is 4 * 8 + 2, and not under a tag each.
    // There is no check here, so an empty list reaches to.integers too.
    to.integers(34, it.claimedList);
    if (it.isSettlement || isSet(it, 'isSettlement')) to.bool(40, it.isSettlement);
  }
  static override read(from: Reader, it: LS2C_GetRaceCarRoomInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.runWays.push(from.message(RaceCarRunWayInfo)); break;
        case 24: it.maxGasoline = from.int32(); break;
        // Protobuf allows a list of numbers in two forms: 32 brings a single number, 34 a packed
        // block. The tag is passed on because from.integers needs it to tell them apart. Both add
        // to the same list, so even a mix of the two loses nothing.
        case 32: case 34: from.integers(tag, it.claimedList); break;
        case 40: it.isSettlement = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Both the fuel now and its maximum are sent for each mission, apart from the maxGasoline that
 * LS2C_GetRaceCarRoomInfoAck has for the room.
 */
export class RaceCarMission extends message({
  missionId: 0,
  progress: 0,
  currGasoline: 0,
  maxGasoline: 0,
}) {
  static override write(to: Writer, it: RaceCarMission) {
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
    if (it.progress || isSet(it, 'progress')) to.integer(16, it.progress);
    if (it.currGasoline || isSet(it, 'currGasoline')) to.integer(24, it.currGasoline);
    if (it.maxGasoline || isSet(it, 'maxGasoline')) to.integer(32, it.maxGasoline);
  }
  static override read(from: Reader, it: RaceCarMission) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        case 16: it.progress = from.int32(); break;
        case 24: it.currGasoline = from.int32(); break;
        case 32: it.maxGasoline = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * With no missions and no code this is an empty body, which reads as Fail with an empty list; the
 * code has to be looked at before the list.
 */
export class LS2C_GetRaceCarMissionInfoAck extends message({
  code: 0,
  missions: list(RaceCarMission),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetRaceCarMissionInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.missions) to.message(18, RaceCarMission, item);
  }
  static override read(from: Reader, it: LS2C_GetRaceCarMissionInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.missions.push(from.message(RaceCarMission)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_ClaimRaceCarMissionReward extends message({
  /** an ERaceCarMissionType */
  missionId: 0,
}) {
  /**
   * The opcodes do not follow the order of the classes: 30137 and 30138 belong to the two requests
   * at the end of the file.
   */
  static readonly N = { zero: 0, OpCode: 30139 } as const;
  static override write(to: Writer, it: C2LS_ClaimRaceCarMissionReward) {
    // An id of 0 is ERaceCarInvalid and is normally left out, so a request with a forgotten id
    // arrives looking like one for the invalid mission.
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
  }
  static override read(from: Reader, it: C2LS_ClaimRaceCarMissionReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends the missionId back, so an answer can be matched to its mission even when several claims
 * are under way. It sits at tag 16 here and at 8 in the request, since code takes the first field.
 */
export class LS2C_ClaimRaceCarMissionRewardAck extends message({
  code: 0,
  missionId: 0,
  /** fuel */
  rewardCount: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_ClaimRaceCarMissionRewardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.missionId || isSet(it, 'missionId')) to.integer(16, it.missionId);
    if (it.rewardCount || isSet(it, 'rewardCount')) to.integer(24, it.rewardCount);
  }
  static override read(from: Reader, it: LS2C_ClaimRaceCarMissionRewardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.missionId = from.int32(); break;
        case 24: it.rewardCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Both answered by ClaimRewardAck. */
export class C2LS_ClaimRaceCarReward extends message({
  awardId: 0,
}) {
  /**
   * As const keeps 30137 as a literal type, so the type checker can tell this opcode from the
   * others.
   */
  static readonly N = { zero: 0, OpCode: 30137 } as const;
  static override write(to: Writer, it: C2LS_ClaimRaceCarReward) {
    if (it.awardId || isSet(it, 'awardId')) to.integer(8, it.awardId);
  }
  static override read(from: Reader, it: C2LS_ClaimRaceCarReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.awardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no fields and so no write or read of its own; it uses those of its base class. The opcode is
 * the whole request.
 */
export class C2LS_ClaimRaceCarRankReward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30138 } as const;
}
