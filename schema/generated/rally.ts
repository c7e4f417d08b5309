// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one, record } from '../message';

/**
 * Shares its name with the static AckCode lists in the classes below, but not its meanings: 2 is
 * LimitExceeded here, NoPlanet in RS2C_GetFarmRoomInfo_Ack and AlreadyCheered in RS2C_CheerACK.
 * The lists of the classes need the class name in front; the bare name means this enum, even
 * inside those classes.
 */
export enum AckCode {
  Fail = 0,
  Success = 1,
  LimitExceeded = 2,
  Occupied = 3,
  NotExist = 4,
}

/**
 * Free is 0 and therefore also what an animal reads as when its status was not sent.
 */
export enum AnimalStatus {
  Free = 0,
  Working = 1,
  Helping = 2,
}

/**
 * Log.type travels as a plain int32, so a number beyond these five arrives unchanged. A switch
 * over them needs a default.
 */
export enum LogType {
  Refresh = 0,
  Attack = 1,
  Defend = 2,
  Help = 3,
  BeHelped = 4,
}

/**
 * Not the same numbers as RS2C_CheerACK.AckCode, though the names are alike: Full is 3 here and 5
 * there, NoCnt 4 and 7, NoCarry 5 and 6, FinishCarry 6 and 3. Comparing one with the other gives a
 * wrong reason without any error.
 */
export enum CheerStatus {
  Unknown = 0,
  CanCheer = 1,
  AlreadyCheered = 2,
  Full = 3,
  NoCnt = 4,
  NoCarry = 5,
  FinishCarry = 6,
}

/**
 * The shared description of a player. It comes ahead of the classes that pass it to one() or
 * list(), because those calls run while the module loads and a class cannot be used before its
 * declaration.
 */
export class PlayerInfo extends message({
  fid: '',
  nickname: '',
  avatar: '',
  planetId: '',
}) {
  static override write(to: Writer, it: PlayerInfo) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.nickname || isSet(it, 'nickname')) to.string(18, it.nickname);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.planetId || isSet(it, 'planetId')) to.string(34, it.planetId);
  }
  static override read(from: Reader, it: PlayerInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 18: it.nickname = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 34: it.planetId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has a number in id and a text in serialId. C2RS_ChangeCamp sends serialIds, so the two must not
 * be swapped when workers are picked.
 */
export class Animal extends message({
  id: 0,
  serialId: '',
  status: 0,
  atWhichTrack: 0,
  /** empty when free */
  atWhoseGround: '',
  lvl: 0,
}) {
  static override write(to: Writer, it: Animal) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.serialId || isSet(it, 'serialId')) to.string(18, it.serialId);
    if (it.status || isSet(it, 'status')) to.integer(24, it.status);
    // A 0 is left out unless set, and a missing field reads as 0 too. The number alone does not
    // prove that a track was named; status has to be looked at with it.
    if (it.atWhichTrack || isSet(it, 'atWhichTrack')) to.integer(32, it.atWhichTrack);
    if (it.atWhoseGround || isSet(it, 'atWhoseGround')) to.string(42, it.atWhoseGround);
    if (it.lvl || isSet(it, 'lvl')) to.integer(48, it.lvl);
  }
  static override read(from: Reader, it: Animal) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 18: it.serialId = from.string(); break;
        case 24: it.status = from.int32(); break;
        case 32: it.atWhichTrack = from.int32(); break;
        case 42: it.atWhoseGround = from.string(); break;
        case 48: it.lvl = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One entry of the cheers in CampInfo. Protobuf sends a map as a list of small messages with the
 * key in field 1 and the value in field 2, which is why this needs a class of its own.
 */
export class CampInfo_cheers extends message({
  key: '',
  value: '',
}) {
  static override write(to: Writer, it: CampInfo_cheers) {
    if (it.key || isSet(it, 'key')) to.string(10, it.key);
    if (it.value || isSet(it, 'value')) to.string(18, it.value);
  }
  static override read(from: Reader, it: CampInfo_cheers) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.key = from.string(); break;
        case 18: it.value = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** One player's share of a side. */
export class CampInfo extends message({
  playerInfo: one(PlayerInfo),
  animals: list(Animal),
  /** who cheers, with his avatar */
  cheers: record<string>(),
  potionCnt: 0,
  /** in points a second, negative for attackers */
  power: 0,
}) {
  static override write(to: Writer, it: CampInfo) {
    if (it.playerInfo) to.message(10, PlayerInfo, it.playerInfo);
    for (const item of it.animals) to.message(18, Animal, item);
    // Each entry goes out as its own message under tag 26, made from a plain object.
    // Object.entries puts keys that look like small whole numbers first, in rising order, so the
    // order in which cheers were added may not survive.
    for (const [key, value] of Object.entries(it.cheers)) to.message(26, CampInfo_cheers, { key, value });
    if (it.potionCnt || isSet(it, 'potionCnt')) to.integer(32, it.potionCnt);
    // A negative power is truthy and is written like a positive one; just 0 falls under the isSet
    // test. Tag 41 is 5 * 8 + 1, where wire type 1 stands for eight fixed bytes, as a double
    // needs.
    if (it.power || isSet(it, 'power')) to.double(41, it.power);
  }
  static override read(from: Reader, it: CampInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.playerInfo = from.message(PlayerInfo); break;
        case 18: it.animals.push(from.message(Animal)); break;
        // An entry puts itself into the record by its key, so when a key comes twice the later
        // value wins. The braces give key and value a scope of their own; without them the
        // constants would belong to the whole switch.
        case 26: { const { key, value } = from.message(CampInfo_cheers); it.cheers[key] = value; } break;
        case 32: it.potionCnt = from.int32(); break;
        case 41: it.power = from.double(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * All there is to know about one track, with both sides in it. It comes after PlayerInfo and
 * CampInfo because it needs them at load time, and before GroundState and the sync messages that
 * carry it.
 */
export class TrackState extends message({
  idx: 0,
  /** another one for each item */
  serialId: '',
  /** 0 for no item */
  awardId: 0,
  currPoint: 0,
  /** its sign is the side the item goes to */
  goalPoint: 0,
  exchangeCnt: 0,
  /** 1 for an ingot, 5 for a bowl */
  size: 0,
  /** in seconds, when the point was taken */
  optionTs: 0,
  /** in seconds, 0 when nothing moves */
  finishTs: 0,
  groundOwner: one(PlayerInfo),
  attackCamps: list(CampInfo),
  defendCamps: list(CampInfo),
}) {
  static override write(to: Writer, it: TrackState) {
    if (it.idx || isSet(it, 'idx')) to.integer(8, it.idx);
    if (it.serialId || isSet(it, 'serialId')) to.string(18, it.serialId);
    if (it.awardId || isSet(it, 'awardId')) to.integer(24, it.awardId);
    if (it.currPoint || isSet(it, 'currPoint')) to.double(33, it.currPoint);
    // Points are doubles, so fractions survive. The sign of goalPoint has a meaning, and nothing
    // here takes it off; a reader that wants the distance has to do that itself.
    if (it.goalPoint || isSet(it, 'goalPoint')) to.double(41, it.goalPoint);
    if (it.exchangeCnt || isSet(it, 'exchangeCnt')) to.integer(48, it.exchangeCnt);
    if (it.size || isSet(it, 'size')) to.integer(56, it.size);
    // Both times are doubles and can hold parts of a second, unlike refreshAwardsTs in
    // GroundState, which is an integer. Tag 65 is 8 * 8 + 1.
    if (it.optionTs || isSet(it, 'optionTs')) to.double(65, it.optionTs);
    if (it.finishTs || isSet(it, 'finishTs')) to.double(73, it.finishTs);
    if (it.groundOwner) to.message(82, PlayerInfo, it.groundOwner);
    // Attackers go under 90 and defenders under 98, with the same CampInfo for both. The tag is
    // what puts a camp in the right list when reading.
    for (const item of it.attackCamps) to.message(90, CampInfo, item);
    for (const item of it.defendCamps) to.message(98, CampInfo, item);
  }
  static override read(from: Reader, it: TrackState) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.idx = from.int32(); break;
        case 18: it.serialId = from.string(); break;
        case 24: it.awardId = from.int32(); break;
        case 33: it.currPoint = from.double(); break;
        case 41: it.goalPoint = from.double(); break;
        case 48: it.exchangeCnt = from.int32(); break;
        case 56: it.size = from.int32(); break;
        case 65: it.optionTs = from.double(); break;
        case 73: it.finishTs = from.double(); break;
        case 82: it.groundOwner = from.message(PlayerInfo); break;
        case 90: it.attackCamps.push(from.message(CampInfo)); break;
        case 98: it.defendCamps.push(from.message(CampInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A player's ground with its tracks. Each TrackState has its own groundOwner besides, which is
 * what tells whose track it is when one arrives without a GroundState around it.
 */
export class GroundState extends message({
  owner: one(PlayerInfo),
  /** in seconds, no refresh before */
  refreshAwardsTs: 0,
  tracks: list(TrackState),
}) {
  static override write(to: Writer, it: GroundState) {
    if (it.owner) to.message(10, PlayerInfo, it.owner);
    if (it.refreshAwardsTs || isSet(it, 'refreshAwardsTs')) to.integer(16, it.refreshAwardsTs);
    // The tracks go out in list order, and each also has its idx. Matching by idx still works when
    // a list holds just some of them.
    for (const item of it.tracks) to.message(26, TrackState, item);
  }
  static override read(from: Reader, it: GroundState) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.owner = from.message(PlayerInfo); break;
        // The only field here read as int64. The number must not be compared with a clock in
        // milliseconds without bringing both to the same unit.
        case 16: it.refreshAwardsTs = from.int64(); break;
        case 26: it.tracks.push(from.message(TrackState)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * An empty request: write and read are those of the base class, and the opcode says it all. The
 * class that follows is its counterpart, with the same name behind the other prefix.
 */
export class C2RS_PlayerInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31001 } as const;
}

/**
 * Brings player, ground and animals together in one message. The parts are nested messages that
 * may be missing, for example when the code is Fail, so they have to be checked before use.
 */
export class RS2C_PlayerInfo extends message({
  code: 0,
  /** Guide while the first hints are still to be seen */
  status: 0,
  playerInfo: one(PlayerInfo),
  groundState: one(GroundState),
  animals: list(Animal),
  score: 0,
  mushroom: 0,
  hasReward: false,
  hasLog: false,
  planetId: '',
  planetName: '',
  planetMembers: 0,
  planetLevel: 0,
  planetExp: 0,
}) {
  /**
   * The opcode of an answer cannot be worked out from that of the request. Here 31001 goes with
   * 32001, but C2RS_GetRallyConfig is 31016 and its answer 32002. Adding 1000 is right for this
   * pair and wrong for that one.
   */
  static readonly N = { zero: 0, OpCode: 32001 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  /**
   * Normal is 0, so a player whose status was not sent is not put into the guide.
   */
  static readonly PlayerStatus = names({ Normal: 0, Guide: 1 });
  static override write(to: Writer, it: RS2C_PlayerInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.status || isSet(it, 'status')) to.integer(16, it.status);
    if (it.playerInfo) to.message(26, PlayerInfo, it.playerInfo);
    if (it.groundState) to.message(34, GroundState, it.groundState);
    for (const item of it.animals) to.message(42, Animal, item);
    if (it.score || isSet(it, 'score')) to.integer(48, it.score);
    if (it.mushroom || isSet(it, 'mushroom')) to.integer(56, it.mushroom);
    if (it.hasReward || isSet(it, 'hasReward')) to.bool(64, it.hasReward);
    if (it.hasLog || isSet(it, 'hasLog')) to.bool(72, it.hasLog);
    if (it.planetId || isSet(it, 'planetId')) to.string(82, it.planetId);
    if (it.planetName || isSet(it, 'planetName')) to.string(90, it.planetName);
    if (it.planetMembers || isSet(it, 'planetMembers')) to.integer(96, it.planetMembers);
    if (it.planetLevel || isSet(it, 'planetLevel')) to.integer(104, it.planetLevel);
    // Field 14 as an integer is 14 * 8 = 112, and tags up to 127 take one byte. From field 16 on,
    // where the tag would be 128, each takes two.
    if (it.planetExp || isSet(it, 'planetExp')) to.integer(112, it.planetExp);
  }
  static override read(from: Reader, it: RS2C_PlayerInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.status = from.int32(); break;
        case 26: it.playerInfo = from.message(PlayerInfo); break;
        case 34: it.groundState = from.message(GroundState); break;
        // Animals are pushed, whereas playerInfo and groundState are assigned: reading a second
        // message into the same instance would replace those two but double the animals. A new
        // instance for each message avoids that.
        case 42: it.animals.push(from.message(Animal)); break;
        case 48: it.score = from.int32(); break;
        case 56: it.mushroom = from.int32(); break;
        case 64: it.hasReward = from.bool(); break;
        case 72: it.hasLog = from.bool(); break;
        case 82: it.planetId = from.string(); break;
        case 90: it.planetName = from.string(); break;
        case 96: it.planetMembers = from.int32(); break;
        case 104: it.planetLevel = from.int32(); break;
        case 112: it.planetExp = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_GetRallyConfig extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31016 } as const;
}

/**
 * One key and one value of the configs. It has the layout of CampInfo_cheers but is a class of its
 * own, so a change to one map leaves the other alone.
 */
export class RS2C_GetRallyConfigAck_configs extends message({
  key: '',
  value: '',
}) {
  static override write(to: Writer, it: RS2C_GetRallyConfigAck_configs) {
    if (it.key || isSet(it, 'key')) to.string(10, it.key);
    if (it.value || isSet(it, 'value')) to.string(18, it.value);
  }
  static override read(from: Reader, it: RS2C_GetRallyConfigAck_configs) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.key = from.string(); break;
        case 18: it.value = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The settings are a record of texts, whatever they stand for. A number or a list in them has to
 * be parsed by the user, and a key that was not sent is simply not there.
 */
export class RS2C_GetRallyConfigAck extends message({
  code: 0,
  configs: record<string>(),
}) {
  static readonly N = { zero: 0, OpCode: 32002 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_GetRallyConfigAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const [key, value] of Object.entries(it.configs)) to.message(18, RS2C_GetRallyConfigAck_configs, { key, value });
  }
  static override read(from: Reader, it: RS2C_GetRallyConfigAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // With the same key sent twice, the later value stays. An entry that leaves out its value
        // still adds the key, with the default of the entry class.
        case 18: { const { key, value } = from.message(RS2C_GetRallyConfigAck_configs); it.configs[key] = value; } break;
        default: from.skip(tag);
      }
  }
}

/**
 * Says that the guide is done and carries nothing else. It is a different request from
 * C2RS_RallyFinishTriggerGuide, which reports single hints as bits.
 */
export class C2RS_GuideFinish extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31013 } as const;
}

export class RS2C_GuideFinishAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 32003 } as const;
  /**
   * An empty body reads as Fail, because 0 is the default of code. Success always needs the two
   * bytes 8, 1.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_GuideFinishAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: RS2C_GuideFinishAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Which hints were seen, a bit for each. Gets no answer. */
export class C2RS_RallyFinishTriggerGuide extends message({
  guide: 0,
}) {
  /**
   * A sender must not wait for a reply to this one, or it would wait forever.
   */
  static readonly N = { zero: 0, OpCode: 31017 } as const;
  static override write(to: Writer, it: C2RS_RallyFinishTriggerGuide) {
    // The bits are added into one number: with the first and the third hint seen, guide is 1 + 4 =
    // 5. The whole number is sent, so a sender has to keep the bits it had before and not send
    // just the new one.
    if (it.guide || isSet(it, 'guide')) to.integer(8, it.guide);
  }
  static override read(from: Reader, it: C2RS_RallyFinishTriggerGuide) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.guide = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The same two flags as in RS2C_PlayerInfo, sent alone, with the tags 8 and 16 in place of 64 and
 * 72. If both are false and not set, the body is empty; a receiver has to take that as "both off"
 * and not as "no news".
 */
export class RS2C_RedPointSync extends message({
  hasReward: false,
  hasLog: false,
}) {
  static readonly N = { zero: 0, OpCode: 32004 } as const;
  static override write(to: Writer, it: RS2C_RedPointSync) {
    if (it.hasReward || isSet(it, 'hasReward')) to.bool(8, it.hasReward);
    if (it.hasLog || isSet(it, 'hasLog')) to.bool(16, it.hasLog);
  }
  static override read(from: Reader, it: RS2C_RedPointSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.hasReward = from.bool(); break;
        case 16: it.hasLog = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_GetFarmRoomInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31018 } as const;
}

/**
 * Awards hold a 0 for a track without an item, so the place in the list carries the meaning.
 * Dropping the zeros would move later awards to the wrong track.
 */
export class FarmRoomUser extends message({
  fid: '',
  nickname: '',
  avatar: '',
  /** on the tracks, 0 for none */
  awards: list<number>(),
}) {
  static override write(to: Writer, it: FarmRoomUser) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.nickname || isSet(it, 'nickname')) to.string(18, it.nickname);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    // The numbers are packed under tag 34, and zeros inside the list are sent like any other: 5,
    // 0, 7 becomes 34, 3, 5, 0, 7, where the 3 is the length in bytes.
    to.integers(34, it.awards);
  }
  static override read(from: Reader, it: FarmRoomUser) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 18: it.nickname = from.string(); break;
        case 26: it.avatar = from.string(); break;
        // Takes single numbers under 32 as well as a packed block under 34, so the list is read in
        // whichever form the sender chose.
        case 32: case 34: from.integers(tag, it.awards); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Groups users by planet, and with RS2C_GetFarmRoomInfo_Ack makes a tree of three levels: room,
 * teams, users. Each level is read to its end before the next tag of the level above.
 */
export class FarmRoomTeam extends message({
  planetId: '',
  planetName: '',
  users: list(FarmRoomUser),
}) {
  static override write(to: Writer, it: FarmRoomTeam) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
    if (it.planetName || isSet(it, 'planetName')) to.string(18, it.planetName);
    for (const item of it.users) to.message(26, FarmRoomUser, item);
  }
  static override read(from: Reader, it: FarmRoomTeam) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        case 18: it.planetName = from.string(); break;
        case 26: it.users.push(from.message(FarmRoomUser)); break;
        default: from.skip(tag);
      }
  }
}

export class RS2C_GetFarmRoomInfo_Ack extends message({
  code: 0,
  roomId: '',
  teams: list(FarmRoomTeam),
}) {
  static readonly N = { zero: 0, OpCode: 32005 } as const;
  /**
   * NoPlanet is a code of its own, so a player without a planet can be told from a failed request.
   * No room is to be expected with either.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPlanet: 2 });
  static override write(to: Writer, it: RS2C_GetFarmRoomInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.roomId || isSet(it, 'roomId')) to.string(18, it.roomId);
    for (const item of it.teams) to.message(26, FarmRoomTeam, item);
  }
  static override read(from: Reader, it: RS2C_GetFarmRoomInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.roomId = from.string(); break;
        case 26: it.teams.push(from.message(FarmRoomTeam)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The fields from and to share their names with the Reader and the Writer in the methods below.
 * With "it." in front they are the data of the message, without it the wire.
 */
export class C2RS_Visit extends message({
  from: '',
  /** whose ground */
  to: '',
  roomId: '',
  source: 0,
}) {
  static readonly N = { zero: 0, OpCode: 31005 } as const;
  /**
   * Kept as plain numbers on the wire. A source that was not filled in arrives as Invalid, since
   * that is 0.
   */
  static readonly Source = names({ Invalid: 0, Nearby: 1, Enemy: 2, Cheer: 3, Transport: 4, GoHome: 5 });
  static override write(to: Writer, it: C2RS_Visit) {
    if (it.from || isSet(it, 'from')) to.string(10, it.from);
    // The first to is the player whose ground is visited; the second is the Writer that takes the
    // text.
    if (it.to || isSet(it, 'to')) to.string(18, it.to);
    if (it.roomId || isSet(it, 'roomId')) to.string(26, it.roomId);
    if (it.source || isSet(it, 'source')) to.integer(32, it.source);
  }
  static override read(from: Reader, it: C2RS_Visit) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.from = from.string(); break;
        case 18: it.to = from.string(); break;
        case 26: it.roomId = from.string(); break;
        case 32: it.source = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries the whole ground, tracks included. The messages that follow carry single tracks, so a
 * change to one track does not need all of this.
 */
export class RS2C_SyncGroundState extends message({
  code: 0,
  groundState: one(GroundState),
}) {
  static readonly N = { zero: 0, OpCode: 32006 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_SyncGroundState) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Left out when there is no ground, so the receiver has to check both the code and the ground
    // before drawing anything from it.
    if (it.groundState) to.message(18, GroundState, it.groundState);
  }
  static override read(from: Reader, it: RS2C_SyncGroundState) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.groundState = from.message(GroundState); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One track at tag 10. It has no code, so a missing trackState is the one sign that nothing useful
 * came.
 */
export class RS2C_SyncTrackState extends message({
  trackState: one(TrackState),
}) {
  static readonly N = { zero: 0, OpCode: 32007 } as const;
  static override write(to: Writer, it: RS2C_SyncTrackState) {
    if (it.trackState) to.message(10, TrackState, it.trackState);
  }
  static override read(from: Reader, it: RS2C_SyncTrackState) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.trackState = from.message(TrackState); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Also uses tag 10 for a TrackState, so the bytes of RS2C_SyncTrackState would read here as a list
 * of one. The other way round, a list of three read as a single track would keep the last. The
 * opcodes 32007 and 32008 are what tells them apart.
 */
export class RS2C_SyncMultiTrackState extends message({
  tracks: list(TrackState),
}) {
  static readonly N = { zero: 0, OpCode: 32008 } as const;
  static override write(to: Writer, it: RS2C_SyncMultiTrackState) {
    for (const item of it.tracks) to.message(10, TrackState, item);
  }
  static override read(from: Reader, it: RS2C_SyncMultiTrackState) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.tracks.push(from.message(TrackState)); break;
        default: from.skip(tag);
      }
  }
}

/** New items for the player's own tracks. */
export class C2RS_RefreshBeach extends message({
}) {
  /**
   * Nothing names a ground in this request, so the receiver has to know the player from elsewhere.
   */
  static readonly N = { zero: 0, OpCode: 31003 } as const;
}

/**
 * A short form of TrackState without camps, owner or times. The tags differ: the award is 16 here
 * and 24 there, currPoint 25 and 33. The award is also spelled awardID here and awardId there, so
 * copying by property name misses it.
 */
export class RefreshedTrackInfo extends message({
  idx: 0,
  awardID: 0,
  currPoint: 0,
  exchangeCnt: 0,
  goalPoint: 0,
  size: 0,
  serialId: '',
}) {
  static override write(to: Writer, it: RefreshedTrackInfo) {
    if (it.idx || isSet(it, 'idx')) to.integer(8, it.idx);
    if (it.awardID || isSet(it, 'awardID')) to.integer(16, it.awardID);
    // Field 3 as a double: 3 * 8 + 1 = 25. The goal, two fields on, comes to 41.
    if (it.currPoint || isSet(it, 'currPoint')) to.double(25, it.currPoint);
    if (it.exchangeCnt || isSet(it, 'exchangeCnt')) to.integer(32, it.exchangeCnt);
    if (it.goalPoint || isSet(it, 'goalPoint')) to.double(41, it.goalPoint);
    if (it.size || isSet(it, 'size')) to.integer(48, it.size);
    if (it.serialId || isSet(it, 'serialId')) to.string(58, it.serialId);
  }
  static override read(from: Reader, it: RefreshedTrackInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.idx = from.int32(); break;
        case 16: it.awardID = from.int32(); break;
        case 25: it.currPoint = from.double(); break;
        case 32: it.exchangeCnt = from.int32(); break;
        case 41: it.goalPoint = from.double(); break;
        case 48: it.size = from.int32(); break;
        case 58: it.serialId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Gives the new items of one ground, named by groundFid, so a receiver can see whether they belong
 * to the ground it shows. It has a code but no AckCode list of its own.
 */
export class RS2C_SyncRefreshedTracks extends message({
  code: 0,
  groundFid: '',
  /** in seconds, no refresh before */
  RefreshTs: 0,
  tracks: list(RefreshedTrackInfo),
}) {
  static readonly N = { zero: 0, OpCode: 32009 } as const;
  static override write(to: Writer, it: RS2C_SyncRefreshedTracks) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.groundFid || isSet(it, 'groundFid')) to.string(18, it.groundFid);
    // Spelled with a capital R, unlike the other fields; isSet needs the same spelling, since it
    // looks the field up by this name. In GroundState the matching time is refreshAwardsTs.
    if (it.RefreshTs || isSet(it, 'RefreshTs')) to.integer(24, it.RefreshTs);
    for (const item of it.tracks) to.message(34, RefreshedTrackInfo, item);
  }
  static override read(from: Reader, it: RS2C_SyncRefreshedTracks) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.groundFid = from.string(); break;
        case 24: it.RefreshTs = from.int64(); break;
        case 34: it.tracks.push(from.message(RefreshedTrackInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** Places workers on a track; without any, takes them all off. */
export class C2RS_ChangeCamp extends message({
  teamId: 0,
  atWhoseGround: '',
  atWhichTrack: 0,
  serialIds: list<string>(),
}) {
  /**
   * The answer is RS2C_ChangeCamp, 32010, which brings animals back and not tracks.
   */
  static readonly N = { zero: 0, OpCode: 31011 } as const;
  static override write(to: Writer, it: C2RS_ChangeCamp) {
    if (it.teamId || isSet(it, 'teamId')) to.integer(8, it.teamId);
    if (it.atWhoseGround || isSet(it, 'atWhoseGround')) to.string(18, it.atWhoseGround);
    if (it.atWhichTrack || isSet(it, 'atWhichTrack')) to.integer(24, it.atWhichTrack);
    // Texts cannot be packed the way numbers can, so each gets its own tag 34. An empty list
    // writes nothing at all, and since that means "take them all off", forgetting to fill it in
    // has a real effect.
    for (const item of it.serialIds) to.string(34, item);
  }
  static override read(from: Reader, it: C2RS_ChangeCamp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.teamId = from.int32(); break;
        case 18: it.atWhoseGround = from.string(); break;
        case 24: it.atWhichTrack = from.int32(); break;
        // A text is pushed as it comes, so the same serialId sent twice stands in the list twice.
        case 34: it.serialIds.push(from.string()); break;
        default: from.skip(tag);
      }
  }
}

export class RS2C_ChangeCamp extends message({
  code: 0,
  animals: list(Animal),
}) {
  static readonly N = { zero: 0, OpCode: 32010 } as const;
  /**
   * AttackLimit and TooManyAttacker are separate refusals, so a message to the player can say
   * which one it was. Neither number matches the entry of that value in the AckCode enum at the
   * top.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AttackLimit: 2, TooManyAttacker: 3 });
  static override write(to: Writer, it: RS2C_ChangeCamp) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.animals) to.message(18, Animal, item);
  }
  static override read(from: Reader, it: RS2C_ChangeCamp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.animals.push(from.message(Animal)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The same animals as in RS2C_ChangeCamp, but without a code, so the list moves up to tag 10 from
 * 18. It can come without a request for it.
 */
export class RS2C_AnimalSync extends message({
  animals: list(Animal),
}) {
  static readonly N = { zero: 0, OpCode: 32011 } as const;
  static override write(to: Writer, it: RS2C_AnimalSync) {
    for (const item of it.animals) to.message(10, Animal, item);
  }
  static override read(from: Reader, it: RS2C_AnimalSync) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.animals.push(from.message(Animal)); break;
        default: from.skip(tag);
      }
  }
}

/** The tracks where the player's workers are. */
export class C2RS_TransportInfo extends message({
}) {
  /**
   * Has no fields to narrow it down; the answer is a list, which may well be empty.
   */
  static readonly N = { zero: 0, OpCode: 31007 } as const;
}

/**
 * Gives full TrackState entries, each with its own groundOwner, so tracks from several grounds can
 * stand in one list. An idx alone does not tell them apart; the owner has to be looked at too.
 */
export class RS2C_TransportInfo extends message({
  code: 0,
  trackStates: list(TrackState),
}) {
  static readonly N = { zero: 0, OpCode: 32012 } as const;
  static override write(to: Writer, it: RS2C_TransportInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.trackStates) to.message(18, TrackState, item);
  }
  static override read(from: Reader, it: RS2C_TransportInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.trackStates.push(from.message(TrackState)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names two players: the one it is used for and the owner of the ground. Both are texts under
 * neighbouring tags, 10 and 18, so swapping them raises no error. No track is named.
 */
export class C2RS_UseMushroom extends message({
  forWhom: '',
  whoseGround: '',
  cnt: 0,
}) {
  static readonly N = { zero: 0, OpCode: 31012 } as const;
  static override write(to: Writer, it: C2RS_UseMushroom) {
    if (it.forWhom || isSet(it, 'forWhom')) to.string(10, it.forWhom);
    if (it.whoseGround || isSet(it, 'whoseGround')) to.string(18, it.whoseGround);
    // A cnt of 0 is left out unless set, so a request without an amount and one for 0 look the
    // same to the receiver.
    if (it.cnt || isSet(it, 'cnt')) to.integer(24, it.cnt);
  }
  static override read(from: Reader, it: C2RS_UseMushroom) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.forWhom = from.string(); break;
        case 18: it.whoseGround = from.string(); break;
        case 24: it.cnt = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class RS2C_UseMushroom_Ack extends message({
  code: 0,
  /** held now */
  cnt: 0,
}) {
  static readonly N = { zero: 0, OpCode: 32013 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_UseMushroom_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // When the last one is used up, cnt is 0 and may be left out, yet it still reads as 0. A user
    // can take the number as it is and need not subtract anything.
    if (it.cnt || isSet(it, 'cnt')) to.integer(16, it.cnt);
  }
  static override read(from: Reader, it: RS2C_UseMushroom_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.cnt = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Picks one player's camp by ground, player and track. Track 0 may be left out on the wire and is
 * then read back as 0, so it needs no special care.
 */
export class C2RS_GetCampMushroomRank extends message({
  groundFid: '',
  fid: '',
  trackIndex: 0,
}) {
  static readonly N = { zero: 0, OpCode: 31024 } as const;
  static override write(to: Writer, it: C2RS_GetCampMushroomRank) {
    if (it.groundFid || isSet(it, 'groundFid')) to.string(10, it.groundFid);
    if (it.fid || isSet(it, 'fid')) to.string(18, it.fid);
    if (it.trackIndex || isSet(it, 'trackIndex')) to.integer(24, it.trackIndex);
  }
  static override read(from: Reader, it: C2RS_GetCampMushroomRank) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.groundFid = from.string(); break;
        case 18: it.fid = from.string(); break;
        case 24: it.trackIndex = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has a count but no place number. The place can come only from the list, or from sorting by cnt.
 */
export class CampMushroomRankEntry extends message({
  fid: '',
  nickname: '',
  avatar: '',
  cnt: 0,
}) {
  static override write(to: Writer, it: CampMushroomRankEntry) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.nickname || isSet(it, 'nickname')) to.string(18, it.nickname);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.cnt || isSet(it, 'cnt')) to.integer(32, it.cnt);
  }
  static override read(from: Reader, it: CampMushroomRankEntry) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 18: it.nickname = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 32: it.cnt = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class RS2C_GetCampMushroomRank_Ack extends message({
  code: 0,
  ranks: list(CampMushroomRankEntry),
}) {
  static readonly N = { zero: 0, OpCode: 32014 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_GetCampMushroomRank_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.ranks) to.message(18, CampMushroomRankEntry, item);
  }
  static override read(from: Reader, it: RS2C_GetCampMushroomRank_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Keeps the entries in the order they came in and does no sorting.
        case 18: it.ranks.push(from.message(CampMushroomRankEntry)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The count comes before the award: tag 16 is awardCnt and 24 is awardID. Both are int32, so a
 * mix-up would show just as a strange award.
 */
export class RS2C_NotifySettleAward extends message({
  code: 0,
  awardCnt: 0,
  awardID: 0,
  playerInfo: one(PlayerInfo),
}) {
  static readonly N = { zero: 0, OpCode: 32015 } as const;
  static override write(to: Writer, it: RS2C_NotifySettleAward) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.awardCnt || isSet(it, 'awardCnt')) to.integer(16, it.awardCnt);
    if (it.awardID || isSet(it, 'awardID')) to.integer(24, it.awardID);
    if (it.playerInfo) to.message(34, PlayerInfo, it.playerInfo);
  }
  static override read(from: Reader, it: RS2C_NotifySettleAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.awardCnt = from.int32(); break;
        case 24: it.awardID = from.int32(); break;
        case 34: it.playerInfo = from.message(PlayerInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names the track by whichTrack and its item by trackSerialId. A track gets another serialId with
 * each item, so the receiver can notice a cheer meant for an item that is gone by now.
 */
export class C2RS_Cheer extends message({
  roomId: '',
  forWhom: '',
  whoseGround: '',
  whichTrack: 0,
  trackSerialId: '',
}) {
  static readonly N = { zero: 0, OpCode: 31010 } as const;
  static override write(to: Writer, it: C2RS_Cheer) {
    if (it.roomId || isSet(it, 'roomId')) to.string(10, it.roomId);
    if (it.forWhom || isSet(it, 'forWhom')) to.string(18, it.forWhom);
    if (it.whoseGround || isSet(it, 'whoseGround')) to.string(26, it.whoseGround);
    if (it.whichTrack || isSet(it, 'whichTrack')) to.integer(32, it.whichTrack);
    if (it.trackSerialId || isSet(it, 'trackSerialId')) to.string(42, it.trackSerialId);
  }
  static override read(from: Reader, it: C2RS_Cheer) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.roomId = from.string(); break;
        case 18: it.forWhom = from.string(); break;
        case 26: it.whoseGround = from.string(); break;
        case 32: it.whichTrack = from.int32(); break;
        case 42: it.trackSerialId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class RS2C_CheerACK extends message({
  code: 0,
  isPlanetCheer: false,
}) {
  static readonly N = { zero: 0, OpCode: 32016 } as const;
  /**
   * Do not pass these on as a CheerStatus. A 3 is FinishCarry here and Full there, while
   * AlreadyCheered happens to be 2 in both, so a quick test may not show the mistake.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyCheered: 2, FinishCarry: 3, CanNotCheerSelf: 4, Full: 5, NoCarry: 6, NoCnt: 7, ParamsErr: 8 });
  static override write(to: Writer, it: RS2C_CheerACK) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // False is left out unless set, so an answer without the flag counts as a cheer that is not a
    // planet cheer.
    if (it.isPlanetCheer || isSet(it, 'isPlanetCheer')) to.bool(16, it.isPlanetCheer);
  }
  static override read(from: Reader, it: RS2C_CheerACK) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isPlanetCheer = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_GetMyCheerInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31014 } as const;
}

/**
 * Two pairs of a count and a maximum, one for plain cheers and one for planet cheers. The maximum
 * is sent along, so a user need not keep a limit of its own.
 */
export class RS2C_GetMyCheerInfoAck extends message({
  code: 0,
  cheerCnt: 0,
  cheerMax: 0,
  planetCheerCnt: 0,
  planetCheerMax: 0,
}) {
  static readonly N = { zero: 0, OpCode: 32017 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_GetMyCheerInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.cheerCnt || isSet(it, 'cheerCnt')) to.integer(16, it.cheerCnt);
    if (it.cheerMax || isSet(it, 'cheerMax')) to.integer(24, it.cheerMax);
    if (it.planetCheerCnt || isSet(it, 'planetCheerCnt')) to.integer(32, it.planetCheerCnt);
    if (it.planetCheerMax || isSet(it, 'planetCheerMax')) to.integer(40, it.planetCheerMax);
  }
  static override read(from: Reader, it: RS2C_GetMyCheerInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.cheerCnt = from.int32(); break;
        case 24: it.cheerMax = from.int32(); break;
        case 32: it.planetCheerCnt = from.int32(); break;
        case 40: it.planetCheerMax = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_FarmScoreRewards extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31021 } as const;
}

/**
 * One step of the score rewards. The id is what C2RS_ClaimFarmScoreReward sends back as rewardId;
 * score is a different number and must not be sent in its place.
 */
export class FarmScoreRewardCfg extends message({
  id: 0,
  score: 0,
  item: list(Item),
}) {
  static override write(to: Writer, it: FarmScoreRewardCfg) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.score || isSet(it, 'score')) to.integer(16, it.score);
    for (const item of it.item) to.message(26, Item, item);
  }
  static override read(from: Reader, it: FarmScoreRewardCfg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.score = from.int32(); break;
        case 26: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends the steps and the claimed ones as two separate lists. A step has no claimed flag, so the
 * two have to be put together by the user.
 */
export class RS2C_FarmScoreRewards_Ack extends message({
  code: 0,
  /** claimed */
  gotScoreReward: list<number>(),
  rewards: list(FarmScoreRewardCfg),
}) {
  static readonly N = { zero: 0, OpCode: 32018 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_FarmScoreRewards_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    to.integers(18, it.gotScoreReward);
    for (const item of it.rewards) to.message(26, FarmScoreRewardCfg, item);
  }
  static override read(from: Reader, it: RS2C_FarmScoreRewards_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // 16 is a single number, 18 a packed block, since the list is field 2. Both end up in the
        // same list.
        case 16: case 18: from.integers(tag, it.gotScoreReward); break;
        case 26: it.rewards.push(from.message(FarmScoreRewardCfg)); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_ClaimFarmScoreReward extends message({
  rewardId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 31022 } as const;
  static override write(to: Writer, it: C2RS_ClaimFarmScoreReward) {
    if (it.rewardId || isSet(it, 'rewardId')) to.integer(8, it.rewardId);
  }
  static override read(from: Reader, it: C2RS_ClaimFarmScoreReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rewardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Gives back the claimed list along with the items of this one claim. The list can replace the one
 * from RS2C_FarmScoreRewards_Ack; adding it to the old one would count earlier claims twice.
 */
export class RS2C_ClaimFarmScoreReward_Ack extends message({
  code: 0,
  rewardId: 0,
  gotScoreReward: list<number>(),
  item: list(Item),
}) {
  static readonly N = { zero: 0, OpCode: 32019 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_ClaimFarmScoreReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.rewardId || isSet(it, 'rewardId')) to.integer(16, it.rewardId);
    // The same list is tag 18 in RS2C_FarmScoreRewards_Ack; here rewardId takes field 2, so it
    // becomes field 3 and 26.
    to.integers(26, it.gotScoreReward);
    for (const item of it.item) to.message(34, Item, item);
  }
  static override read(from: Reader, it: RS2C_ClaimFarmScoreReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.rewardId = from.int32(); break;
        case 24: case 26: from.integers(tag, it.gotScoreReward); break;
        case 34: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Asks for members and teams together; no field chooses between them.
 */
export class C2RS_GetFarmMemberContributeList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31019 } as const;
}

export class FarmMemberContribution extends message({
  fid: '',
  nickname: '',
  avatar: '',
  score: 0,
}) {
  static override write(to: Writer, it: FarmMemberContribution) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.nickname || isSet(it, 'nickname')) to.string(18, it.nickname);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.score || isSet(it, 'score')) to.integer(32, it.score);
  }
  static override read(from: Reader, it: FarmMemberContribution) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 18: it.nickname = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 32: it.score = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no avatar, so score is field 3 with tag 24, against 32 in FarmMemberContribution. The two
 * lists need their own classes for that reason alone.
 */
export class FarmTeamContribution extends message({
  planetId: '',
  planetName: '',
  score: 0,
}) {
  static override write(to: Writer, it: FarmTeamContribution) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
    if (it.planetName || isSet(it, 'planetName')) to.string(18, it.planetName);
    if (it.score || isSet(it, 'score')) to.integer(24, it.score);
  }
  static override read(from: Reader, it: FarmTeamContribution) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        case 18: it.planetName = from.string(); break;
        case 24: it.score = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Members and teams are told apart by their tags, 18 and 26, even if their entries are mixed on
 * the wire. No member says which planet he is from, so the lists cannot be joined by it.
 */
export class RS2C_GetFarmMemberContributeList_Ack extends message({
  code: 0,
  members: list(FarmMemberContribution),
  teams: list(FarmTeamContribution),
}) {
  static readonly N = { zero: 0, OpCode: 32020 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_GetFarmMemberContributeList_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.members) to.message(18, FarmMemberContribution, item);
    for (const item of it.teams) to.message(26, FarmTeamContribution, item);
  }
  static override read(from: Reader, it: RS2C_GetFarmMemberContributeList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.members.push(from.message(FarmMemberContribution)); break;
        case 26: it.teams.push(from.message(FarmTeamContribution)); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_LogList extends message({
  /** from 0 */
  page: 0,
}) {
  static readonly N = { zero: 0, OpCode: 31008 } as const;
  static override write(to: Writer, it: C2RS_LogList) {
    // Page 0 is the first one and falsy, so the usual first request has an empty body. Page 3 goes
    // out as 8, 3.
    if (it.page || isSet(it, 'page')) to.integer(8, it.page);
  }
  static override read(from: Reader, it: C2RS_LogList) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.page = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One event with any number of opponents. Since enemies is a list, a user has to cope with none as
 * well as with several.
 */
export class Log extends message({
  type: 0,
  enemies: list(PlayerInfo),
  award: 0,
  isSuccess: false,
  /** in seconds */
  ts: 0,
  count: 0,
}) {
  static override write(to: Writer, it: Log) {
    if (it.type || isSet(it, 'type')) to.integer(8, it.type);
    for (const item of it.enemies) to.message(18, PlayerInfo, item);
    if (it.award || isSet(it, 'award')) to.integer(24, it.award);
    if (it.isSuccess || isSet(it, 'isSuccess')) to.bool(32, it.isSuccess);
    if (it.ts || isSet(it, 'ts')) to.integer(40, it.ts);
    if (it.count || isSet(it, 'count')) to.integer(48, it.count);
  }
  static override read(from: Reader, it: Log) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.type = from.int32(); break;
        case 18: it.enemies.push(from.message(PlayerInfo)); break;
        case 24: it.award = from.int32(); break;
        case 32: it.isSuccess = from.bool(); break;
        // Read as int64, while the other numbers here are int32. JavaScript dates count
        // milliseconds, so ts has to be multiplied by 1000 before it becomes one.
        case 40: it.ts = from.int64(); break;
        case 48: it.count = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Does not say which page it is or whether more follow. Whoever asks for several pages has to keep
 * track of the number, and join the lists in the right order.
 */
export class RS2C_LogList extends message({
  code: 0,
  logs: list(Log),
}) {
  static readonly N = { zero: 0, OpCode: 32021 } as const;
  static override write(to: Writer, it: RS2C_LogList) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.logs) to.message(18, Log, item);
  }
  static override read(from: Reader, it: RS2C_LogList) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.logs.push(from.message(Log)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names no award, so a client cannot choose one with it.
 */
export class C2RS_ReceiveAward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31006 } as const;
}

/**
 * Tells just whether it worked. The awards themselves are not in the answer, so a user who wants
 * to show them needs another message.
 */
export class RS2C_ReceiveAwardAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 32022 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_ReceiveAwardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: RS2C_ReceiveAwardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
