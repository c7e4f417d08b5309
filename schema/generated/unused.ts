// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export enum EItemTransformSourceType {
  default = 0,
  block = 1,
}

export enum AcornSource {
  AcornKingdom = 0,
  Login = 1,
  Invite = 2,
  Stage = 3,
  PlanetTask = 4,
  WxGameCircle = 5,
}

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

export enum GiftStatus {
  CanAward = 0,
  Awarded = 1,
}

export enum RedPoint {
  Default = 0,
  ELog = 1,
  EFriendGift = 2,
  ERedPacket = 4,
}

export class C2PS_GetPlayerCoinNum extends message({}) {
  static readonly N = { zero: 0, OpCode: 30111 } as const;
}

export class C2PS_DailyMatch_MoveStepEx extends message({
  matchToken: one(1, string),
  blockId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30115 } as const;
}

export class C2PS_ClaimDouYinSidebarAward extends message({
  planetCoinNum: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30116 } as const;
}

export class C2PS_ClaimScreenRecordingAward extends message({
  planetCoinNum: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30135 } as const;
}

export class C2PS_DragonBoatFurnitureVoucher extends message({}) {
  static readonly N = { zero: 0, OpCode: 30153 } as const;
}

export class C2PS_GetPlanetShipLuckyWheelMissionReward extends message({
  missionId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30212 } as const;
}

export class C2PS_ViewedSpaceshipDoubleWeekNotify extends message({}) {
  static readonly N = { zero: 0, OpCode: 30250 } as const;
}

export class C2PS_ClaimKuaiShouSidebarAward extends message({
  planetCoinNum: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30256 } as const;
}

export class C2RS_FinishCarry extends message({
  atWhoseGround: one(1, string),
  atWhichTrack: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 31002 } as const;
}

export class C2RS_VisitList extends message({}) {
  static readonly N = { zero: 0, OpCode: 31004 } as const;
}

export class C2RS_RewardOrderPass extends message({
  ids: list(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 31015 } as const;
}

export class C2SS_GetDouYinSidebarAward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30117 } as const;
}

export class C2SS_GetAnnualReport extends message({
  uid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30120 } as const;
}

export class C2SS_GetDouYinSubscribeAward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30241 } as const;
}

export class C2SS_GetKuaiShouSidebarAward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30257 } as const;
}

export class C2LS_ClaimIndividualReward extends message({
  rankLevel: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30119 } as const;
}

export class C2LS_UpdateRadishNum extends message({
  season: one(1, int32),
  radishNum: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30142 } as const;
}

export class C2LS_GetAnniversaryFullServerAward extends message({
  level: one(1, int32),
  totalNutNum: one(2, int64),
}) {
  static readonly N = { zero: 0, OpCode: 30159 } as const;
}

export class C2LS_GetAnniversaryAwardConfigData extends message({}) {
  static readonly N = { zero: 0, OpCode: 30161 } as const;
}

export class C2LS_GetUserAnniversaryInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30162 } as const;
}

export class C2LS_CelebrationNutSourceInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30163 } as const;
}

export class C2LS_GetLoginLotteryActivityInfo extends message({
  clearCache: one(1, bool),
}) {
  static readonly N = { zero: 0, OpCode: 30263 } as const;
}

export class C2LS_LoginLotteryActivityLogin extends message({}) {
  static readonly N = { zero: 0, OpCode: 30265 } as const;
}

export class C2LS_SaveLoginLotteryActivityWinnerInfo extends message({
  name: one(1, string),
  iDNo: one(2, string),
  phone: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 30266 } as const;
}

export class C2LS_LotteryActivityTickets extends message({
  page: one(1, int32),
  pageSize: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30267 } as const;
}

export class C2LS_LotteryActivityWinnerInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30268 } as const;
}

export class MarkSkinExtracted extends message({}) {
  static readonly N = { zero: 0, OpCode: 20035 } as const;
}

export class SendMail extends message({}) {
  static readonly N = { zero: 0, OpCode: 20036 } as const;
}

export class GetMailList extends message({}) {
  static readonly N = { zero: 0, OpCode: 20037 } as const;
}

export class SendAward extends message({}) {
  static readonly N = { zero: 0, OpCode: 20040 } as const;
}

export class GetMailStateList extends message({}) {
  static readonly N = { zero: 0, OpCode: 20041 } as const;
}

export class ClaimReward extends message({}) {
  static readonly N = { zero: 0, OpCode: 20045 } as const;
}

export class GetProvinceMatchInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 20046 } as const;
}

export class GetProvinceMatchExtraScore extends message({}) {
  static readonly N = { zero: 0, OpCode: 20047 } as const;
}

export class GetPlayerDragonBoatRaceInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 20050 } as const;
}

export class GetPlayerDragonBoatRaceProgressInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 20051 } as const;
}

export class GetActivityStatus extends message({}) {
  static readonly N = { zero: 0, OpCode: 20052 } as const;
}

export class ClaimPlanetCoin extends message({}) {
  static readonly N = { zero: 0, OpCode: 20059 } as const;
}

export class GetPlanet extends message({}) {
  static readonly N = { zero: 0, OpCode: 20060 } as const;
}

export class GetMahjongInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 20061 } as const;
}

export class GetCelebrationMatchInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 20062 } as const;
}

export class CelebrationLotteryInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 20063 } as const;
}

export class C2PS_CreatePlanet extends message({}) {
  static readonly N = { zero: 0, OpCode: 20066 } as const;
  static readonly EJoinLimit = names({ Default: 0, ALLOW_ANYONE: 1, NEEDS_APPROVAL: 2, NOT_ALLOWED: 3 });
}

export class C2PS_JoinPlanet extends message({}) {
  static readonly N = { zero: 0, OpCode: 20067 } as const;
}

export class C2PS_CancelApply extends message({}) {
  static readonly N = { zero: 0, OpCode: 20068 } as const;
}

export class C2PS_Mahjong_StartSyncState extends message({}) {
  static readonly N = { zero: 0, OpCode: 30001 } as const;
}

export class PS2C_Mahjong_QuickStart extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 35001 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2, NotReady: 3 });
}

export class PS2C_Mahjong_LoginRoomAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 35002 } as const;
  static readonly AckCode = names({ Success: 0, NoAuth: 1, RoomFull: 2, MatchEnded: 3 });
}

export class PS2C_Mahjong_ReconnectToRoom extends message({}) {
  static readonly N = { zero: 0, OpCode: 35003 } as const;
}

export class PS2C_Mahjong_FullState extends message({}) {
  static readonly N = { zero: 0, OpCode: 35004 } as const;
}

export class C2LS_GetVoteInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 35005 } as const;
}

export class ClientPrepared extends message({}) {
  static readonly N = { zero: 0, OpCode: 1005 } as const;
}

export class GetMissionHomepage extends message({}) {
  static readonly N = { zero: 0, OpCode: 1158 } as const;
}

export class PlanetHeartBeat extends message({}) {
  static readonly N = { zero: 0, OpCode: 1188 } as const;
}

export class C2PS_Fennix_RoomInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1253 } as const;
}

export class ProvinceRankInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
}

export class GetBackInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, DataErr: 2 });
}

export class GetCelebrationInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, DataErr: 2, NoOpen: 3 });
}

export class GetCelebrationPreheatInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class CelebrationLoginAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class CelebrationLoginAcornAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class UnlockBlockListNewAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
}

export class MarkSkinExtractedAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
}

export class SendMailAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
}

export class SendAwardAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, NoDate: 1 });
}

export class GetProvinceMatchInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class GetProvinceMatchExtraScoreAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class GetPlayerDragonBoatRaceProgressInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class GetMahjongInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static readonly EState = names({ Default: 0, CantJoin: 1, Matching: 2, InRoom: 3 });
}

export class GetCelebrationMatchInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class UserAddItemAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, NoDate: 1, RepeatRequest: 2 });
}

export class CelebrationLotteryInfoAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, DataErr: 2, NoOpen: 3 });
}

export class PS2C_CreatePlanet extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, InvalidName: 2, CDNotReached: 3, PlanetExists: 4, WithoutPassed: 5, TodayLimitReached: 6 });
}

export class PS2C_JoinPlanet extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, NoPermission: 2, Insufficient: 3, ApplicantFull: 4, PlanetFull: 5, UnderReview: 6, TodayLimitReached: 7, Exist: 8 });
  static readonly JoinStatus = names({ NotJoin: 0, Joined: 1, Joining: 2, CreateAndJoined: 3 });
}

export class PS2C_CancelApply extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2RS_EnemyList extends message({}) {
  static readonly N = { zero: 0, OpCode: 31009 } as const;
}

export class C2RS_UsePotion extends message({
  whoseGround: one(1, string),
  cnt: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31020 } as const;
}
