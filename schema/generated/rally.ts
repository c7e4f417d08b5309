// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, double, int32, int64, list, map, message, names, one, string } from '../message';

export enum AckCode {
  Fail = 0,
  Success = 1,
  LimitExceeded = 2,
  Occupied = 3,
  NotExist = 4,
}

export enum AnimalStatus {
  Free = 0,
  Working = 1,
  Helping = 2,
}

export enum LogType {
  Refresh = 0,
  Attack = 1,
  Defend = 2,
  Help = 3,
  BeHelped = 4,
}

export enum CheerStatus {
  Unknown = 0,
  CanCheer = 1,
  AlreadyCheered = 2,
  Full = 3,
  NoCnt = 4,
  NoCarry = 5,
  FinishCarry = 6,
}

export class PlayerInfo extends message({
  fid: one(1, string),
  nickname: one(2, string),
  avatar: one(3, string),
  planetId: one(4, string),
}) {}

export class Animal extends message({
  id: one(1, int32),
  serialId: one(2, string),
  status: one(3, int32),
  atWhichTrack: one(4, int32),
  /** empty when free */
  atWhoseGround: one(5, string),
  lvl: one(6, int32),
}) {}

/** One player's share of a side. */
export class CampInfo extends message({
  playerInfo: one(1, PlayerInfo),
  animals: list(2, Animal),
  /** who cheers, with his avatar */
  cheers: map(3, string, string),
  potionCnt: one(4, int32),
  /** in points a second, negative for attackers */
  power: one(5, double),
}) {}

export class TrackState extends message({
  idx: one(1, int32),
  /** another one for each item */
  serialId: one(2, string),
  /** 0 for no item */
  awardId: one(3, int32),
  currPoint: one(4, double),
  /** its sign is the side the item goes to */
  goalPoint: one(5, double),
  exchangeCnt: one(6, int32),
  /** 1 for an ingot, 5 for a bowl */
  size: one(7, int32),
  /** in seconds, when the point was taken */
  optionTs: one(8, double),
  /** in seconds, 0 when nothing moves */
  finishTs: one(9, double),
  groundOwner: one(10, PlayerInfo),
  attackCamps: list(11, CampInfo),
  defendCamps: list(12, CampInfo),
}) {}

export class GroundState extends message({
  owner: one(1, PlayerInfo),
  /** in seconds, no refresh before */
  refreshAwardsTs: one(2, int64),
  tracks: list(3, TrackState),
}) {}

export class C2RS_PlayerInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 31001 } as const;
}

export class RS2C_PlayerInfo extends message({
  code: one(1, int32),
  /** Guide while the first hints are still to be seen */
  status: one(2, int32),
  playerInfo: one(3, PlayerInfo),
  groundState: one(4, GroundState),
  animals: list(5, Animal),
  score: one(6, int32),
  mushroom: one(7, int32),
  hasReward: one(8, bool),
  hasLog: one(9, bool),
  planetId: one(10, string),
  planetName: one(11, string),
  planetMembers: one(12, int32),
  planetLevel: one(13, int32),
  planetExp: one(14, int32),
}) {
  static readonly N = { zero: 0, OpCode: 32001 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static readonly PlayerStatus = names({ Normal: 0, Guide: 1 });
}

export class C2RS_GetRallyConfig extends message({}) {
  static readonly N = { zero: 0, OpCode: 31016 } as const;
}

export class RS2C_GetRallyConfigAck extends message({
  code: one(1, int32),
  configs: map(2, string, string),
}) {
  static readonly N = { zero: 0, OpCode: 32002 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2RS_GuideFinish extends message({}) {
  static readonly N = { zero: 0, OpCode: 31013 } as const;
}

export class RS2C_GuideFinishAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 32003 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Which hints were seen, a bit for each. Gets no answer. */
export class C2RS_RallyFinishTriggerGuide extends message({
  guide: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31017 } as const;
}

export class RS2C_RedPointSync extends message({
  hasReward: one(1, bool),
  hasLog: one(2, bool),
}) {
  static readonly N = { zero: 0, OpCode: 32004 } as const;
}

export class C2RS_GetFarmRoomInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 31018 } as const;
}

export class FarmRoomUser extends message({
  fid: one(1, string),
  nickname: one(2, string),
  avatar: one(3, string),
  /** on the tracks, 0 for none */
  awards: list(4, int32),
}) {}

export class FarmRoomTeam extends message({
  planetId: one(1, string),
  planetName: one(2, string),
  users: list(3, FarmRoomUser),
}) {}

export class RS2C_GetFarmRoomInfo_Ack extends message({
  code: one(1, int32),
  roomId: one(2, string),
  teams: list(3, FarmRoomTeam),
}) {
  static readonly N = { zero: 0, OpCode: 32005 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPlanet: 2 });
}

export class C2RS_Visit extends message({
  from: one(1, string),
  /** whose ground */
  to: one(2, string),
  roomId: one(3, string),
  source: one(4, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31005 } as const;
  static readonly Source = names({ Invalid: 0, Nearby: 1, Enemy: 2, Cheer: 3, Transport: 4, GoHome: 5 });
}

export class RS2C_SyncGroundState extends message({
  code: one(1, int32),
  groundState: one(2, GroundState),
}) {
  static readonly N = { zero: 0, OpCode: 32006 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class RS2C_SyncTrackState extends message({
  trackState: one(1, TrackState),
}) {
  static readonly N = { zero: 0, OpCode: 32007 } as const;
}

export class RS2C_SyncMultiTrackState extends message({
  tracks: list(1, TrackState),
}) {
  static readonly N = { zero: 0, OpCode: 32008 } as const;
}

/** New items for the player's own tracks. */
export class C2RS_RefreshBeach extends message({}) {
  static readonly N = { zero: 0, OpCode: 31003 } as const;
}

export class RefreshedTrackInfo extends message({
  idx: one(1, int32),
  awardID: one(2, int32),
  currPoint: one(3, double),
  exchangeCnt: one(4, int32),
  goalPoint: one(5, double),
  size: one(6, int32),
  serialId: one(7, string),
}) {}

export class RS2C_SyncRefreshedTracks extends message({
  code: one(1, int32),
  groundFid: one(2, string),
  /** in seconds, no refresh before */
  RefreshTs: one(3, int64),
  tracks: list(4, RefreshedTrackInfo),
}) {
  static readonly N = { zero: 0, OpCode: 32009 } as const;
}

/** Places workers on a track; without any, takes them all off. */
export class C2RS_ChangeCamp extends message({
  teamId: one(1, int32),
  atWhoseGround: one(2, string),
  atWhichTrack: one(3, int32),
  serialIds: list(4, string),
}) {
  static readonly N = { zero: 0, OpCode: 31011 } as const;
}

export class RS2C_ChangeCamp extends message({
  code: one(1, int32),
  animals: list(2, Animal),
}) {
  static readonly N = { zero: 0, OpCode: 32010 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, AttackLimit: 2, TooManyAttacker: 3 });
}

export class RS2C_AnimalSync extends message({
  animals: list(1, Animal),
}) {
  static readonly N = { zero: 0, OpCode: 32011 } as const;
}

/** The tracks where the player's workers are. */
export class C2RS_TransportInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 31007 } as const;
}

export class RS2C_TransportInfo extends message({
  code: one(1, int32),
  trackStates: list(2, TrackState),
}) {
  static readonly N = { zero: 0, OpCode: 32012 } as const;
}

export class C2RS_UseMushroom extends message({
  forWhom: one(1, string),
  whoseGround: one(2, string),
  cnt: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31012 } as const;
}

export class RS2C_UseMushroom_Ack extends message({
  code: one(1, int32),
  /** held now */
  cnt: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 32013 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2RS_GetCampMushroomRank extends message({
  groundFid: one(1, string),
  fid: one(2, string),
  trackIndex: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31024 } as const;
}

export class CampMushroomRankEntry extends message({
  fid: one(1, string),
  nickname: one(2, string),
  avatar: one(3, string),
  cnt: one(4, int32),
}) {}

export class RS2C_GetCampMushroomRank_Ack extends message({
  code: one(1, int32),
  ranks: list(2, CampMushroomRankEntry),
}) {
  static readonly N = { zero: 0, OpCode: 32014 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class RS2C_NotifySettleAward extends message({
  code: one(1, int32),
  awardCnt: one(2, int32),
  awardID: one(3, int32),
  playerInfo: one(4, PlayerInfo),
}) {
  static readonly N = { zero: 0, OpCode: 32015 } as const;
}

export class C2RS_Cheer extends message({
  roomId: one(1, string),
  forWhom: one(2, string),
  whoseGround: one(3, string),
  whichTrack: one(4, int32),
  trackSerialId: one(5, string),
}) {
  static readonly N = { zero: 0, OpCode: 31010 } as const;
}

export class RS2C_CheerACK extends message({
  code: one(1, int32),
  isPlanetCheer: one(2, bool),
}) {
  static readonly N = { zero: 0, OpCode: 32016 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyCheered: 2, FinishCarry: 3, CanNotCheerSelf: 4, Full: 5, NoCarry: 6, NoCnt: 7, ParamsErr: 8 });
}

export class C2RS_GetMyCheerInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 31014 } as const;
}

export class RS2C_GetMyCheerInfoAck extends message({
  code: one(1, int32),
  cheerCnt: one(2, int32),
  cheerMax: one(3, int32),
  planetCheerCnt: one(4, int32),
  planetCheerMax: one(5, int32),
}) {
  static readonly N = { zero: 0, OpCode: 32017 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2RS_FarmScoreRewards extends message({}) {
  static readonly N = { zero: 0, OpCode: 31021 } as const;
}

export class FarmScoreRewardCfg extends message({
  id: one(1, int32),
  score: one(2, int32),
  item: list(3, Item),
}) {}

export class RS2C_FarmScoreRewards_Ack extends message({
  code: one(1, int32),
  /** claimed */
  gotScoreReward: list(2, int32),
  rewards: list(3, FarmScoreRewardCfg),
}) {
  static readonly N = { zero: 0, OpCode: 32018 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2RS_ClaimFarmScoreReward extends message({
  rewardId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31022 } as const;
}

export class RS2C_ClaimFarmScoreReward_Ack extends message({
  code: one(1, int32),
  rewardId: one(2, int32),
  gotScoreReward: list(3, int32),
  item: list(4, Item),
}) {
  static readonly N = { zero: 0, OpCode: 32019 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2RS_GetFarmMemberContributeList extends message({}) {
  static readonly N = { zero: 0, OpCode: 31019 } as const;
}

export class FarmMemberContribution extends message({
  fid: one(1, string),
  nickname: one(2, string),
  avatar: one(3, string),
  score: one(4, int32),
}) {}

export class FarmTeamContribution extends message({
  planetId: one(1, string),
  planetName: one(2, string),
  score: one(3, int32),
}) {}

export class RS2C_GetFarmMemberContributeList_Ack extends message({
  code: one(1, int32),
  members: list(2, FarmMemberContribution),
  teams: list(3, FarmTeamContribution),
}) {
  static readonly N = { zero: 0, OpCode: 32020 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2RS_LogList extends message({
  /** from 0 */
  page: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 31008 } as const;
}

export class Log extends message({
  type: one(1, int32),
  enemies: list(2, PlayerInfo),
  award: one(3, int32),
  isSuccess: one(4, bool),
  /** in seconds */
  ts: one(5, int64),
  count: one(6, int32),
}) {}

export class RS2C_LogList extends message({
  code: one(1, int32),
  logs: list(2, Log),
}) {
  static readonly N = { zero: 0, OpCode: 32021 } as const;
}

export class C2RS_ReceiveAward extends message({}) {
  static readonly N = { zero: 0, OpCode: 31006 } as const;
}

export class RS2C_ReceiveAwardAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 32022 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
