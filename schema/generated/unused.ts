// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * The member named default is legal although the word is reserved, because it is only reached as a
 * property, EItemTransformSourceType.default. It cannot be destructured under that name without
 * renaming it.
 */
export enum EItemTransformSourceType {
  default = 0,
  block = 1,
}

/**
 * Zero is a real source here, AcornKingdom, and not a placeholder. A number that was never filled
 * in therefore cannot be told from that source by its value.
 */
export enum AcornSource {
  AcornKingdom = 0,
  Login = 1,
  Invite = 2,
  Stage = 3,
  PlanetTask = 4,
  WxGameCircle = 5,
}

/**
 * The helper of each side is its value plus 2: Defender 0 and HelpDefender 2, Attacker 1 and
 * HelpAttacker 3. So the lowest bit gives the side. Defender is 0 and hence falsy, so compare with
 * the member and do not test for truth.
 */
export enum Role {
  Defender = 0,
  Attacker = 1,
  HelpDefender = 2,
  HelpAttacker = 3,
}

export enum ItemType {
  CardMaterial = 0,
}

export enum TimerType {
  FinishCarry = 0,
}

export enum ListType {
  Nearby = 0,
  Enemy = 1,
  Friend = 2,
}

export enum GiftType {
  GiftFriend = 0,
}

/**
 * CanAward is the falsy one of the two, so a plain truth test on a status answers "already
 * awarded", not "can be awarded".
 */
export enum GiftStatus {
  CanAward = 0,
  Awarded = 1,
}

/**
 * The nonzero members are separate bits, so they can be joined: ELog | ERedPacket is 5, and 5 &
 * EFriendGift is 0. A further member would need 8 to keep this property, since 3 already equals
 * ELog with EFriendGift. Default has no bit, so test for it with === and not with &.
 */
export enum RedPoint {
  Default = 0,
  ELog = 1,
  EFriendGift = 2,
  ERedPacket = 4,
}

export class C2PS_GetPlayerCoinNum extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30111 } as const;
}

export class C2PS_DailyMatch_MoveStepEx extends message({
  matchToken: '',
  blockId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30115 } as const;
  /**
   * Example: matchToken "ab" and blockId 5 give 0A 02 61 62 10 05 in hex. 0A is tag 10 (field 1,
   * length first), followed by the length 2 and the two letters; 10 is tag 16 (field 2, a varint).
   */
  static override write(to: Writer, it: C2PS_DailyMatch_MoveStepEx) {
    if (it.matchToken || isSet(it, 'matchToken')) to.string(10, it.matchToken);
    if (it.blockId || isSet(it, 'blockId')) to.integer(16, it.blockId);
  }
  /**
   * Takes one field per turn, in whatever order they come. Every case must use up exactly its own
   * value, because the next call of from.tag() starts reading right behind it.
   */
  static override read(from: Reader, it: C2PS_DailyMatch_MoveStepEx) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.matchToken = from.string(); break;
        case 16: it.blockId = from.int32(); break;
        // Keeps the reader in step when an unknown field turns up: its value is passed over and
        // the next tag is found where it should be.
        default: from.skip(tag);
      }
  }
}

export class C2PS_ClaimDouYinSidebarAward extends message({
  planetCoinNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30116 } as const;
  static override write(to: Writer, it: C2PS_ClaimDouYinSidebarAward) {
    if (it.planetCoinNum || isSet(it, 'planetCoinNum')) to.integer(8, it.planetCoinNum);
  }
  static override read(from: Reader, it: C2PS_ClaimDouYinSidebarAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.planetCoinNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_ClaimScreenRecordingAward extends message({
  planetCoinNum: 0,
}) {
  /**
   * The body has the same single field as the two sidebar claims, so for equal amounts the encoded
   * bytes are identical. The bytes alone cannot say which claim was made; OpCode is what differs
   * between the classes.
   */
  static readonly N = { zero: 0, OpCode: 30135 } as const;
  static override write(to: Writer, it: C2PS_ClaimScreenRecordingAward) {
    if (it.planetCoinNum || isSet(it, 'planetCoinNum')) to.integer(8, it.planetCoinNum);
  }
  static override read(from: Reader, it: C2PS_ClaimScreenRecordingAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.planetCoinNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_DragonBoatFurnitureVoucher extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30153 } as const;
}

export class C2PS_GetPlanetShipLuckyWheelMissionReward extends message({
  missionId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30212 } as const;
  static override write(to: Writer, it: C2PS_GetPlanetShipLuckyWheelMissionReward) {
    // The number is sent as it is, with no range check on either side of this class. An unset
    // missionId is received as 0.
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
  }
  static override read(from: Reader, it: C2PS_GetPlanetShipLuckyWheelMissionReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_ViewedSpaceshipDoubleWeekNotify extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30250 } as const;
}

export class C2PS_ClaimKuaiShouSidebarAward extends message({
  planetCoinNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30256 } as const;
  static override write(to: Writer, it: C2PS_ClaimKuaiShouSidebarAward) {
    if (it.planetCoinNum || isSet(it, 'planetCoinNum')) to.integer(8, it.planetCoinNum);
  }
  static override read(from: Reader, it: C2PS_ClaimKuaiShouSidebarAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.planetCoinNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_FinishCarry extends message({
  atWhoseGround: '',
  atWhichTrack: '',
}) {
  static readonly N = { zero: 0, OpCode: 31002 } as const;
  static override write(to: Writer, it: C2RS_FinishCarry) {
    // Both fields are strings, so the tags 10 and 18 are all that keeps them apart. If they were
    // exchanged in one method only, the ground and the track would change places without an error.
    if (it.atWhoseGround || isSet(it, 'atWhoseGround')) to.string(10, it.atWhoseGround);
    if (it.atWhichTrack || isSet(it, 'atWhichTrack')) to.string(18, it.atWhichTrack);
  }
  static override read(from: Reader, it: C2RS_FinishCarry) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.atWhoseGround = from.string(); break;
        case 18: it.atWhichTrack = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_VisitList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31004 } as const;
}

export class C2RS_RewardOrderPass extends message({
  ids: list<string>(),
}) {
  static readonly N = { zero: 0, OpCode: 31015 } as const;
  static override write(to: Writer, it: C2RS_RewardOrderPass) {
    // Strings cannot be packed, so every id gets its own tag 10. The elements are not tested for
    // truth as single fields are, so none is dropped and the positions stay the same. An empty
    // list writes nothing at all.
    for (const item of it.ids) to.string(10, item);
  }
  static override read(from: Reader, it: C2RS_RewardOrderPass) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // Pushes each id as it comes, duplicates included. Unlike lists of numbers, this needs
        // only one case, since a repeated string has just one form on the wire.
        case 10: it.ids.push(from.string()); break;
        default: from.skip(tag);
      }
  }
}

export class C2SS_GetDouYinSidebarAward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30117 } as const;
}

/**
 * The uid is part of the body, so the request names its subject itself. It is a string and is
 * written with tag 10, not 8.
 */
export class C2SS_GetAnnualReport extends message({
  uid: '',
}) {
  static readonly N = { zero: 0, OpCode: 30120 } as const;
  static override write(to: Writer, it: C2SS_GetAnnualReport) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
  }
  static override read(from: Reader, it: C2SS_GetAnnualReport) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2SS_GetDouYinSubscribeAward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30241 } as const;
}

export class C2SS_GetKuaiShouSidebarAward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30257 } as const;
}

export class C2LS_ClaimIndividualReward extends message({
  rankLevel: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30119 } as const;
  static override write(to: Writer, it: C2LS_ClaimIndividualReward) {
    // A level of 0 is left out unless isSet reports it; the receiver then keeps the default 0, so
    // the result is the same.
    if (it.rankLevel || isSet(it, 'rankLevel')) to.integer(8, it.rankLevel);
  }
  static override read(from: Reader, it: C2LS_ClaimIndividualReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rankLevel = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_UpdateRadishNum extends message({
  season: 0,
  radishNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30142 } as const;
  static override write(to: Writer, it: C2LS_UpdateRadishNum) {
    // Season and radishNum are separate varints under tags 8 and 16. For season 2 and radishNum
    // 150 the bytes are 08 02 10 96 01 in hex; 150 needs two bytes because a varint byte carries
    // seven bits.
    if (it.season || isSet(it, 'season')) to.integer(8, it.season);
    if (it.radishNum || isSet(it, 'radishNum')) to.integer(16, it.radishNum);
  }
  static override read(from: Reader, it: C2LS_UpdateRadishNum) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.season = from.int32(); break;
        case 16: it.radishNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetAnniversaryFullServerAward extends message({
  level: 0,
  totalNutNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30159 } as const;
  static override write(to: Writer, it: C2LS_GetAnniversaryFullServerAward) {
    if (it.level || isSet(it, 'level')) to.integer(8, it.level);
    if (it.totalNutNum || isSet(it, 'totalNutNum')) to.integer(16, it.totalNutNum);
  }
  static override read(from: Reader, it: C2LS_GetAnniversaryFullServerAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.level = from.int32(); break;
        // Read as 64 bits, while level beside it is int32, which leaves room for a total above
        // 2147483647. In JavaScript a plain number is exact only up to 9007199254740991, which is
        // the practical limit for such a field.
        case 16: it.totalNutNum = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetAnniversaryAwardConfigData extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30161 } as const;
}

export class C2LS_GetUserAnniversaryInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30162 } as const;
}

export class C2LS_CelebrationNutSourceInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30163 } as const;
}

export class C2LS_GetLoginLotteryActivityInfo extends message({
  clearCache: false,
}) {
  static readonly N = { zero: 0, OpCode: 30263 } as const;
  static override write(to: Writer, it: C2LS_GetLoginLotteryActivityInfo) {
    // False is the default and normally costs no bytes, so an ordinary request has an empty body.
    // Only true, sent as 08 01, or a false that isSet reports puts anything on the wire.
    if (it.clearCache || isSet(it, 'clearCache')) to.bool(8, it.clearCache);
  }
  static override read(from: Reader, it: C2LS_GetLoginLotteryActivityInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.clearCache = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_LoginLotteryActivityLogin extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30265 } as const;
}

export class C2LS_SaveLoginLotteryActivityWinnerInfo extends message({
  name: '',
  iDNo: '',
  phone: '',
}) {
  static readonly N = { zero: 0, OpCode: 30266 } as const;
  /**
   * All three are strings, the iDNo and phone included. As numbers they would lose leading zeros
   * and could hold no letters or signs. Nothing is checked or reshaped on the way: the text is
   * written as the caller set it.
   */
  static override write(to: Writer, it: C2LS_SaveLoginLotteryActivityWinnerInfo) {
    if (it.name || isSet(it, 'name')) to.string(10, it.name);
    if (it.iDNo || isSet(it, 'iDNo')) to.string(18, it.iDNo);
    if (it.phone || isSet(it, 'phone')) to.string(26, it.phone);
  }
  static override read(from: Reader, it: C2LS_SaveLoginLotteryActivityWinnerInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.name = from.string(); break;
        case 18: it.iDNo = from.string(); break;
        case 26: it.phone = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_LotteryActivityTickets extends message({
  page: 0,
  pageSize: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30267 } as const;
  static override write(to: Writer, it: C2LS_LotteryActivityTickets) {
    // Neither number is checked here. A pageSize that was never set arrives as 0 and cannot be
    // told from a deliberate 0 by its value, so set both fields for every request.
    if (it.page || isSet(it, 'page')) to.integer(8, it.page);
    if (it.pageSize || isSet(it, 'pageSize')) to.integer(16, it.pageSize);
  }
  static override read(from: Reader, it: C2LS_LotteryActivityTickets) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.page = from.int32(); break;
        case 16: it.pageSize = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_LotteryActivityWinnerInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30268 } as const;
}

export class MarkSkinExtracted extends message({
}) {
  /**
   * Gives the request its number; MarkSkinExtractedAck further down is a class of its own and
   * declares no OpCode, so the two are linked only by their names.
   */
  static readonly N = { zero: 0, OpCode: 20035 } as const;
}

export class SendMail extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20036 } as const;
}

export class GetMailList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20037 } as const;
}

export class SendAward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20040 } as const;
}

export class GetMailStateList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20041 } as const;
}

export class ClaimReward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20045 } as const;
}

export class GetProvinceMatchInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20046 } as const;
}

export class GetProvinceMatchExtraScore extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20047 } as const;
}

export class GetPlayerDragonBoatRaceInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20050 } as const;
}

export class GetPlayerDragonBoatRaceProgressInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20051 } as const;
}

export class GetActivityStatus extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20052 } as const;
}

export class ClaimPlanetCoin extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20059 } as const;
}

export class GetPlanet extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20060 } as const;
}

export class GetMahjongInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20061 } as const;
}

export class GetCelebrationMatchInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20062 } as const;
}

export class CelebrationLotteryInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20063 } as const;
}

export class C2PS_CreatePlanet extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20066 } as const;
  /**
   * Zero is Default, which is distinct from the three stated choices. A limit left at 0 must not
   * be taken for ALLOW_ANYONE, which is 1.
   */
  static readonly EJoinLimit = names({ Default: 0, ALLOW_ANYONE: 1, NEEDS_APPROVAL: 2, NOT_ALLOWED: 3 });
}

export class C2PS_JoinPlanet extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20067 } as const;
}

export class C2PS_CancelApply extends message({
}) {
  static readonly N = { zero: 0, OpCode: 20068 } as const;
}

export class C2PS_Mahjong_StartSyncState extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30001 } as const;
}

/**
 * Carries both an OpCode and a result code. The two are unrelated: OpCode is a constant on the
 * class, while code belongs to each instance and is the only thing that write puts into the body.
 */
export class PS2C_Mahjong_QuickStart extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 35001 } as const;
  /**
   * Success is 0 in the AckCode tables of this module, the reverse of the spaceship acks, where 0
   * is Fail. A success can therefore be sent as an empty body, and an ack that is missing its code
   * is taken for a success. A check such as code === 1 cannot be shared between the two groups.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2, NotReady: 3 });
  static override write(to: Writer, it: PS2C_Mahjong_QuickStart) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_Mahjong_QuickStart) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_Mahjong_LoginRoomAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 35002 } as const;
  /**
   * There is no general Fail here; 1 means NoAuth. Look the number up in the table of the class
   * that was decoded, never in that of another ack.
   */
  static readonly AckCode = names({ Success: 0, NoAuth: 1, RoomFull: 2, MatchEnded: 3 });
  static override write(to: Writer, it: PS2C_Mahjong_LoginRoomAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_Mahjong_LoginRoomAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_Mahjong_ReconnectToRoom extends message({
}) {
  static readonly N = { zero: 0, OpCode: 35003 } as const;
}

export class PS2C_Mahjong_FullState extends message({
}) {
  static readonly N = { zero: 0, OpCode: 35004 } as const;
}

export class C2LS_GetVoteInfo extends message({
}) {
  /**
   * Follows on from the run of mahjong numbers 35001 to 35004, so the number range by itself does
   * not tell what kind of message this is.
   */
  static readonly N = { zero: 0, OpCode: 35005 } as const;
}

export class ClientPrepared extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1005 } as const;
}

export class GetMissionHomepage extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1158 } as const;
}

export class PlanetHeartBeat extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1188 } as const;
}

export class C2PS_Fennix_RoomInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1253 } as const;
}

export class ProvinceRankInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
  static override write(to: Writer, it: ProvinceRankInfoAck) {
    // Success is 0, so a successful result writes nothing unless isSet reports the field, while
    // Params_Invalid is written as 08 02.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: ProvinceRankInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // Keeps whatever number arrives. A code missing from AckCode, such as 7, is neither
        // refused nor changed, so callers need a branch for unknown codes.
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetBackInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, DataErr: 2 });
  static override write(to: Writer, it: GetBackInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetBackInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetCelebrationInfoAck extends message({
  code: 0,
}) {
  /**
   * NoOpen has a code of its own, 3, so a caller can tell it from Fail and DataErr. Treating every
   * nonzero code as one error would lose that difference.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, DataErr: 2, NoOpen: 3 });
  static override write(to: Writer, it: GetCelebrationInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetCelebrationInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetCelebrationPreheatInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetCelebrationPreheatInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetCelebrationPreheatInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CelebrationLoginAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: CelebrationLoginAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CelebrationLoginAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CelebrationLoginAcornAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: CelebrationLoginAcornAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CelebrationLoginAcornAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class UnlockBlockListNewAck extends message({
  code: 0,
}) {
  /**
   * Here 1 is ParamsErr and Orleans_Fail is 3, while MarkSkinExtractedAck and SendMailAck have
   * Fail at 1 and Orleans_Fail at 2. Equal names do not mean equal numbers across these tables.
   */
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
  static override write(to: Writer, it: UnlockBlockListNewAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: UnlockBlockListNewAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class MarkSkinExtractedAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
  static override write(to: Writer, it: MarkSkinExtractedAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MarkSkinExtractedAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class SendMailAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
  static override write(to: Writer, it: SendMailAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: SendMailAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class SendAwardAck extends message({
  code: 0,
}) {
  /**
   * The only failure listed is NoDate, so any code other than 0 and 1 is outside the table.
   */
  static readonly AckCode = names({ Success: 0, NoDate: 1 });
  static override write(to: Writer, it: SendAwardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: SendAwardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetProvinceMatchInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetProvinceMatchInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetProvinceMatchInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetProvinceMatchExtraScoreAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetProvinceMatchExtraScoreAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetProvinceMatchExtraScoreAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetPlayerDragonBoatRaceProgressInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  /**
   * The body holds the code and no progress data, so all a caller can learn from it is whether the
   * request succeeded.
   */
  static override write(to: Writer, it: GetPlayerDragonBoatRaceProgressInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetPlayerDragonBoatRaceProgressInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetMahjongInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  /**
   * A second table beside AckCode, with numbers that overlap: 1 is Fail there and CantJoin here.
   * The code field goes with AckCode; looking it up in EState would turn a failure into a room
   * state.
   */
  static readonly EState = names({ Default: 0, CantJoin: 1, Matching: 2, InRoom: 3 });
  static override write(to: Writer, it: GetMahjongInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetMahjongInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetCelebrationMatchInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetCelebrationMatchInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: GetCelebrationMatchInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class UserAddItemAck extends message({
  code: 0,
}) {
  /**
   * RepeatRequest is kept apart from NoDate, so a caller that sends the same request again can
   * recognise that answer and need not handle it like the other failure.
   */
  static readonly AckCode = names({ Success: 0, NoDate: 1, RepeatRequest: 2 });
  static override write(to: Writer, it: UserAddItemAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: UserAddItemAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CelebrationLotteryInfoAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, DataErr: 2, NoOpen: 3 });
  static override write(to: Writer, it: CelebrationLotteryInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CelebrationLotteryInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_CreatePlanet extends message({
  code: 0,
}) {
  /**
   * Each reason for a refusal has its own number, so a caller can show a fitting message.
   * TodayLimitReached is 6 here but 7 in PS2C_JoinPlanet, where 6 is UnderReview, so the two acks
   * cannot share one lookup.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, InvalidName: 2, CDNotReached: 3, PlanetExists: 4, WithoutPassed: 5, TodayLimitReached: 6 });
  static override write(to: Writer, it: PS2C_CreatePlanet) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_CreatePlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_JoinPlanet extends message({
  code: 0,
}) {
  /**
   * Only 0 is a success. Exist, at 8, is the highest value, and like the other nonzero codes it
   * fits in a single varint byte, so such an ack is two bytes long: 08 08 for Exist.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NoPermission: 2, Insufficient: 3, ApplicantFull: 4, PlanetFull: 5, UnderReview: 6, TodayLimitReached: 7, Exist: 8 });
  /**
   * Joined is 1 and Joining is 2, so a larger number does not mean further along. CreateAndJoined,
   * at 3, is a second value that includes having joined, so a membership test has to accept both 1
   * and 3.
   */
  static readonly JoinStatus = names({ NotJoin: 0, Joined: 1, Joining: 2, CreateAndJoined: 3 });
  static override write(to: Writer, it: PS2C_JoinPlanet) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_JoinPlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_CancelApply extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  /**
   * Writes at most one field, and read below expects it under the same tag 8. Adding a field means
   * a new number, in both methods, since reusing 8 would overwrite the code.
   */
  static override write(to: Writer, it: PS2C_CancelApply) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_CancelApply) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_EnemyList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 31009 } as const;
}

export class C2RS_UsePotion extends message({
  whoseGround: '',
  cnt: 0,
}) {
  static readonly N = { zero: 0, OpCode: 31020 } as const;
  static override write(to: Writer, it: C2RS_UsePotion) {
    if (it.whoseGround || isSet(it, 'whoseGround')) to.string(10, it.whoseGround);
    // A cnt of 0 is normally left out and arrives as 0 again, so the receiver cannot rely on the
    // count being positive. The potion's target is the string under tag 10, and this number
    // follows under tag 16.
    if (it.cnt || isSet(it, 'cnt')) to.integer(16, it.cnt);
  }
  /**
   * Changes only the fields that are present in the input. If an object is used for a second
   * decode, a cnt omitted from the new input keeps the old count, so begin with a new object.
   */
  static override read(from: Reader, it: C2RS_UsePotion) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.whoseGround = from.string(); break;
        case 16: it.cnt = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
