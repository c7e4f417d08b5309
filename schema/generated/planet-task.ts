// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * Encodes and decodes the messages for three kinds of guild task: a member's own missions with
 * chests to claim, a shared mission that runs in rounds, and a lucky wheel with staged missions.
 * An info reply brings the state, and a second request then claims a chest, settles a round or
 * turns the wheel. Requests without fields declare just an opcode and inherit write and read from
 * message. Success is 0 in the mission acks but 1 in the wheel acks, so a missing code means
 * opposite things. Nothing here ties a reply to its request; that is left to the caller.
 */
export class C2PS_GetMemberMissionInfo extends message({
}) {
  /**
   * The opcode of the reply cannot be had by adding 1: this request is 1269 and its ack 1465,
   * although the claim below pairs 1466 with 1467. Look up each one.
   */
  static readonly N = { zero: 0, OpCode: 1269 } as const;
}

/**
 * A chest as listed in PS2C_GetMemberMissionInfo_Ack. It does not say whether it has been opened;
 * redeemedList in the same reply does. Nothing here compares starUnlock with totalStar either, so
 * that is left to the user of the reply.
 */
export class MissionBox extends message({
  boxId: 0,
  /** stars needed */
  starUnlock: 0,
  itemId: 0,
  itemNum: 0,
}) {
  static override write(to: Writer, it: MissionBox) {
    if (it.boxId || isSet(it, 'boxId')) to.integer(8, it.boxId);
    if (it.starUnlock || isSet(it, 'starUnlock')) to.integer(16, it.starUnlock);
    if (it.itemId || isSet(it, 'itemId')) to.integer(24, it.itemId);
    if (it.itemNum || isSet(it, 'itemNum')) to.integer(32, it.itemNum);
  }
  static override read(from: Reader, it: MissionBox) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.boxId = from.int32(); break;
        case 16: it.starUnlock = from.int32(); break;
        case 24: it.itemId = from.int32(); break;
        case 32: it.itemNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * process and target travel as plain numbers, and neither is clamped. Code that divides one by the
 * other must allow for target 0, which is also what a missing field gives, and for a process
 * beyond the target.
 */
export class MemberMission extends message({
  missionId: 0,
  star: 0,
  process: 0,
  target: 0,
  exp: 0,
  contribution: 0,
  type: 0,
  title: '',
  tips: '',
  desc: '',
}) {
  static override write(to: Writer, it: MemberMission) {
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
    if (it.star || isSet(it, 'star')) to.integer(16, it.star);
    if (it.process || isSet(it, 'process')) to.integer(24, it.process);
    if (it.target || isSet(it, 'target')) to.integer(32, it.target);
    if (it.exp || isSet(it, 'exp')) to.integer(40, it.exp);
    if (it.contribution || isSet(it, 'contribution')) to.integer(48, it.contribution);
    if (it.type || isSet(it, 'type')) to.integer(56, it.type);
    // The numbers take fields 1 to 7 and the texts start at field 8, so the tag goes from 56 (7 *
    // 8 + 0) to 66 (8 * 8 + 2).
    if (it.title || isSet(it, 'title')) to.string(66, it.title);
    if (it.tips || isSet(it, 'tips')) to.string(74, it.tips);
    if (it.desc || isSet(it, 'desc')) to.string(82, it.desc);
  }
  static override read(from: Reader, it: MemberMission) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        case 16: it.star = from.int32(); break;
        case 24: it.process = from.int32(); break;
        case 32: it.target = from.int32(); break;
        case 40: it.exp = from.int32(); break;
        case 48: it.contribution = from.int32(); break;
        case 56: it.type = from.int32(); break;
        case 66: it.title = from.string(); break;
        case 74: it.tips = from.string(); break;
        case 82: it.desc = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_GetMemberMissionInfo_Ack extends message({
  code: 0,
  totalStar: 0,
  /** chests opened */
  redeemedList: list<number>(),
  boxes: list(MissionBox),
  missions: list(MemberMission),
}) {
  static readonly N = { zero: 0, OpCode: 1465 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_GetMemberMissionInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.totalStar || isSet(it, 'totalStar')) to.integer(16, it.totalStar);
    // The list goes to integers even when no chest has been opened, so there is no test for an
    // empty one at this point.
    to.integers(26, it.redeemedList);
    for (const item of it.boxes) to.message(34, MissionBox, item);
    for (const item of it.missions) to.message(42, MemberMission, item);
  }
  static override read(from: Reader, it: PS2C_GetMemberMissionInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.totalStar = from.int32(); break;
        // Two opened chests may come as two tags 24 or as one tag 26 that holds both numbers.
        // Without the first case, a sender that does not pack would have its numbers skipped and
        // the chests would look unopened.
        case 24: case 26: from.integers(tag, it.redeemedList); break;
        // Boxes and missions have separate tags, so their entries may arrive interleaved and each
        // list still keeps its own order.
        case 34: it.boxes.push(from.message(MissionBox)); break;
        case 42: it.missions.push(from.message(MemberMission)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_ClaimMemberMissionReward extends message({
  boxId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1466 } as const;
  static override write(to: Writer, it: C2PS_ClaimMemberMissionReward) {
    // A boxId of 0 normally gives an empty body, just as a forgotten one does, and the receiver
    // reads 0 for both. The caller has to set the id before sending.
    if (it.boxId || isSet(it, 'boxId')) to.integer(8, it.boxId);
  }
  static override read(from: Reader, it: C2PS_ClaimMemberMissionReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.boxId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries a boxId of its own, under tag 16 and not 8 as in the request, so the items can be tied
 * to a chest without remembering what was asked.
 */
export class PS2C_ClaimMemberMissionReward_Ack extends message({
  code: 0,
  boxId: 0,
  items: list(Item),
}) {
  static readonly N = { zero: 0, OpCode: 1467 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_ClaimMemberMissionReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.boxId || isSet(it, 'boxId')) to.integer(16, it.boxId);
    // Equal items are not merged: each goes out as its own entry and comes back as one. Code that
    // shows totals has to add them up.
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: PS2C_ClaimMemberMissionReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.boxId = from.int32(); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetPlanetMissionInfo extends message({
}) {
  /**
   * Here too the numbers are not neighbours: the ack has 1468.
   */
  static readonly N = { zero: 0, OpCode: 1273 } as const;
}

/**
 * Plain amounts and not a list of Item as in the claim reply, so the two kinds of reward need
 * separate handling. An amount that is missing from the bytes counts as 0.
 */
export class PlanetMissionReward extends message({
  exp: 0,
  furnitureVoucher: 0,
  contribution: 0,
}) {
  static override write(to: Writer, it: PlanetMissionReward) {
    if (it.exp || isSet(it, 'exp')) to.integer(8, it.exp);
    if (it.furnitureVoucher || isSet(it, 'furnitureVoucher')) to.integer(16, it.furnitureVoucher);
    if (it.contribution || isSet(it, 'contribution')) to.integer(24, it.contribution);
  }
  static override read(from: Reader, it: PlanetMissionReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.exp = from.int32(); break;
        case 16: it.furnitureVoucher = from.int32(); break;
        case 24: it.contribution = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Identifies the member by uid alone. A name or avatar to show beside process has to be looked up
 * by that uid.
 */
export class MissionMember extends message({
  uid: '',
  process: 0,
}) {
  static override write(to: Writer, it: MissionMember) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
    if (it.process || isSet(it, 'process')) to.integer(16, it.process);
  }
  static override read(from: Reader, it: MissionMember) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        case 16: it.process = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Rounds are settled one step behind play: with round 3 and settledRound 2 a reward waits, with 3
 * and 3 none does. The class keeps no order among round, settledRound and maxRound, so a caller
 * that relies on one must check it.
 */
export class PS2C_GetPlanetMissionInfo_Ack extends message({
  code: 0,
  missionId: 0,
  type: 0,
  desc: '',
  process: 0,
  target: 0,
  reward: one(PlanetMissionReward),
  round: 0,
  maxRound: 0,
  /** a reward waits while this is behind the round */
  settledRound: 0,
  members: list(MissionMember),
}) {
  static readonly N = { zero: 0, OpCode: 1468 } as const;
  /**
   * NoMission is an answer apart from Fail. The mission fields may then hold just their defaults,
   * such as missionId 0 and target 0, so look at the code first.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NoMission: 2 });
  static override write(to: Writer, it: PS2C_GetPlanetMissionInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.missionId || isSet(it, 'missionId')) to.integer(16, it.missionId);
    if (it.type || isSet(it, 'type')) to.integer(24, it.type);
    if (it.desc || isSet(it, 'desc')) to.string(34, it.desc);
    if (it.process || isSet(it, 'process')) to.integer(40, it.process);
    if (it.target || isSet(it, 'target')) to.integer(48, it.target);
    // A reward with three zero amounts is still an object and is written. No reward at all writes
    // nothing, so the two stay distinct on the wire.
    if (it.reward) to.message(58, PlanetMissionReward, it.reward);
    if (it.round || isSet(it, 'round')) to.integer(64, it.round);
    if (it.maxRound || isSet(it, 'maxRound')) to.integer(72, it.maxRound);
    if (it.settledRound || isSet(it, 'settledRound')) to.integer(80, it.settledRound);
    // Field 11, hence tag 90 (11 * 8 + 2). An empty list leaves no trace, as with a mission that
    // nobody has worked on.
    for (const item of it.members) to.message(90, MissionMember, item);
  }
  static override read(from: Reader, it: PS2C_GetPlanetMissionInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.missionId = from.int32(); break;
        case 24: it.type = from.int32(); break;
        case 34: it.desc = from.string(); break;
        case 40: it.process = from.int32(); break;
        case 48: it.target = from.int32(); break;
        case 58: it.reward = from.message(PlanetMissionReward); break;
        case 64: it.round = from.int32(); break;
        case 72: it.maxRound = from.int32(); break;
        case 80: it.settledRound = from.int32(); break;
        case 90: it.members.push(from.message(MissionMember)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The same name has tag 80 in PS2C_GetPlanetMissionInfo_Ack and tag 8 here. The number is sent as
 * given and is not compared with the round.
 */
export class C2PS_PlanetMissionSettleRound extends message({
  settledRound: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1469 } as const;
  static override write(to: Writer, it: C2PS_PlanetMissionSettleRound) {
    if (it.settledRound || isSet(it, 'settledRound')) to.integer(8, it.settledRound);
  }
  static override read(from: Reader, it: C2PS_PlanetMissionSettleRound) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.settledRound = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Brings back a code and no round. After a success the caller has to update its own settledRound
 * or ask for the mission again; otherwise its copy still shows a waiting reward.
 */
export class PS2C_PlanetMissionSettleRound_Ack extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1470 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_PlanetMissionSettleRound_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_PlanetMissionSettleRound_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_PlanetShipLuckyWheel extends message({
  /** a Ratio */
  ratio: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30210 } as const;
  /**
   * The values are positions and not factors: X5 is 3 and X20 is 5. Sending 5 to mean five times
   * would ask for X20, and 10 has no name here.
   */
  static readonly Ratio = names({ X1: 0, X2: 1, X3: 2, X5: 3, X10: 4, X20: 5 });
  static override write(to: Writer, it: C2PS_PlanetShipLuckyWheel) {
    // X1 is 0, so a plain turn normally has an empty body. The receiver must take a missing ratio
    // as X1.
    if (it.ratio || isSet(it, 'ratio')) to.integer(8, it.ratio);
  }
  static override read(from: Reader, it: C2PS_PlanetShipLuckyWheel) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ratio = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Used in both wheel replies. As stageId counts from 0, a stageId of 2 is the third stage, and the
 * first one is usually left off the wire as a zero. maxProgress belongs to the present stage, so
 * do not combine it with a progress from an older entry.
 */
export class LuckyWheelMissionInfo extends message({
  missionId: 0,
  /** from 0 */
  stageId: 0,
  progress: 0,
  /** completes the present stage */
  maxProgress: 0,
}) {
  static override write(to: Writer, it: LuckyWheelMissionInfo) {
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
    if (it.stageId || isSet(it, 'stageId')) to.integer(16, it.stageId);
    if (it.progress || isSet(it, 'progress')) to.integer(24, it.progress);
    if (it.maxProgress || isSet(it, 'maxProgress')) to.integer(32, it.maxProgress);
  }
  static override read(from: Reader, it: LuckyWheelMissionInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        case 16: it.stageId = from.int32(); break;
        case 24: it.progress = from.int32(); break;
        case 32: it.maxProgress = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_PlanetShipLuckyWheel_Ack extends message({
  code: 0,
  wheelResultId: 0,
  /** the prize first */
  item: list(Item),
  /** from stages that the turn completed */
  missionItem: list(Item),
  missionInfo: list(LuckyWheelMissionInfo),
  /** a block became planet coins */
  blockTrans: false,
}) {
  /**
   * 0 is Fail here, whereas it is Success in the mission acks above. Code shared between the two
   * groups must not test for a literal 0.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, CoinNotEnough: 2 });
  static override write(to: Writer, it: PS2C_PlanetShipLuckyWheel_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.wheelResultId || isSet(it, 'wheelResultId')) to.integer(16, it.wheelResultId);
    // it.item is the whole list, while the loop variable is a single entry. The order carries
    // meaning because the prize stands first, so sorting or merging the entries would lose track
    // of it.
    for (const item of it.item) to.message(26, Item, item);
    // Under a tag of its own, 34, so that rewards from stages stay apart from the prize in 26,
    // although both lists hold Item.
    for (const item of it.missionItem) to.message(34, Item, item);
    for (const item of it.missionInfo) to.message(42, LuckyWheelMissionInfo, item);
    if (it.blockTrans || isSet(it, 'blockTrans')) to.bool(48, it.blockTrans);
  }
  static override read(from: Reader, it: PS2C_PlanetShipLuckyWheel_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.wheelResultId = from.int32(); break;
        case 26: it.item.push(from.message(Item)); break;
        case 34: it.missionItem.push(from.message(Item)); break;
        case 42: it.missionInfo.push(from.message(LuckyWheelMissionInfo)); break;
        case 48: it.blockTrans = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * With no fields to send, the opcode is all that tells the receiver what is wanted.
 */
export class C2PS_PlanetShipLuckyWheelMissionData extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30211 } as const;
}

export class PS2C_PlanetShipLuckyWheelMissionData_Ack extends message({
  code: 0,
  coinNum: 0,
  missionInfo: list(LuckyWheelMissionInfo),
  singlePrice: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_PlanetShipLuckyWheelMissionData_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.coinNum || isSet(it, 'coinNum')) to.integer(16, it.coinNum);
    // missionInfo has tag 26 here but 42 in PS2C_PlanetShipLuckyWheel_Ack, where 26 holds items.
    // Decoding a reply with the wrong one of the two classes would read missions as items.
    for (const item of it.missionInfo) to.message(26, LuckyWheelMissionInfo, item);
    // No total is worked out here. Code that multiplies this by a Ratio must turn the position
    // into its factor first: X5 is 3, and 3 times the price would be too little.
    if (it.singlePrice || isSet(it, 'singlePrice')) to.integer(32, it.singlePrice);
  }
  static override read(from: Reader, it: PS2C_PlanetShipLuckyWheelMissionData_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.coinNum = from.int32(); break;
        // Adds to the present list. Refreshing into an object that was used before would list its
        // missions twice, so decode each reply into a new one.
        case 26: it.missionInfo.push(from.message(LuckyWheelMissionInfo)); break;
        case 32: it.singlePrice = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
