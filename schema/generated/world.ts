// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class Coord extends message({
  x: one(1, int32),
  y: one(2, int32),
}) {}

export class WorldNodeData extends message({
  nodeCoord: one(1, Coord),
  /** 0 where nobody can walk */
  province: one(2, int32),
  /** a sight to check in at, 0 for none */
  discovery: one(3, int32),
  /** 0 for none */
  cityId: one(4, int32),
}) {}

export class UserActiveData extends message({
  uid: one(1, string),
  fid: one(2, string),
  nikeName: one(3, string),
  /** the avatar's address */
  icon: one(4, string),
  areaId: one(5, int32),
  skin: one(6, int32),
  /** 0 for none */
  title: one(7, int32),
  curState: one(8, int32),
  curCoord: one(9, Coord),
  phone: one(10, string),
  teleportTickets: one(11, int32),
}) {
  static readonly State = names({ Free: 0, BindGift: 1, Complete: 2 });
}

export class GiftData extends message({
  giftUid: one(1, string),
  /** a costume or an award, 0 for no gift */
  giftId: one(2, int32),
  giftType: one(3, int32),
  giftState: one(4, int32),
  owner: one(5, UserActiveData),
  /** in seconds, for a gift without an owner */
  endTime: one(6, int64),
  curCoord: one(7, Coord),
  forbidHelp: one(8, bool),
}) {
  static readonly GiftState = names({ Invalid: 0, OwnerLess: 1, Occupied: 2, Completed: 3 });
}

/** The login: the size of the map, the player and what lies around him. */
export class UserLoginNtfInfo extends message({
  mapMaxX: one(1, int32),
  mapMaxY: one(2, int32),
  reConnectToken: one(3, string),
  userData: one(4, UserActiveData),
  mapInfo: list(5, WorldNodeData),
  /** costumes won and not yet shown */
  collectAwards: list(6, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1509 } as const;
}

export class UserCloseConnectNtfInfo extends message({
  closeType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1510 } as const;
}

/** Asks for the players and gifts around. */
export class RequestNearByNtfInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1336 } as const;
}

export class NodeUserData extends message({
  nodeCoord: one(1, Coord),
  users: list(2, UserActiveData),
}) {}

export class AllUserNearByNtfInfo extends message({
  showData: list(1, NodeUserData),
}) {
  static readonly N = { zero: 0, OpCode: 1511 } as const;
}

export class AllGiftNearByNtfInfo extends message({
  gifts: list(1, GiftData),
}) {
  static readonly N = { zero: 0, OpCode: 1512 } as const;
}

export class UserActionData extends message({
  user: one(1, UserActiveData),
  curCoord: one(2, Coord),
  oldCoord: one(3, Coord),
  actionType: one(4, int32),
}) {
  static readonly Action = names({ Move: 0, Online: 1, Outline: 2 });
}

export class UserStateNtfInfo extends message({
  showData: one(1, UserActionData),
}) {
  static readonly N = { zero: 0, OpCode: 1513 } as const;
}

/** One gift, despite the name. */
export class GiftStateChangeNtfInfo extends message({
  gifts: one(1, GiftData),
}) {
  static readonly N = { zero: 0, OpCode: 1514 } as const;
}

export class UserMoveReqInfo extends message({
  targetCoord: one(1, Coord),
}) {
  static readonly N = { zero: 0, OpCode: 1515 } as const;
}

export class UserMoveAckInfo extends message({
  code: one(1, int32),
  curCoord: one(2, Coord),
  /** what came into view */
  mapInfo: list(3, WorldNodeData),
}) {
  static readonly N = { zero: 0, OpCode: 1516 } as const;
  static readonly AckCode = names({ Success: 0, ErrPos: 1, ErrState: 2, PosNotAdjoining: 3 });
}

export class UserTeleportReqInfo extends message({
  targetCoord: one(1, Coord),
}) {
  static readonly N = { zero: 0, OpCode: 1517 } as const;
}

export class UserTeleportAckInfo extends message({
  code: one(1, int32),
  teleportTickets: one(2, int32),
  curCoord: one(3, Coord),
  mapInfo: list(4, WorldNodeData),
}) {
  static readonly N = { zero: 0, OpCode: 1518 } as const;
  static readonly AckCode = names({ Success: 0, ErrPos: 1, ErrState: 2, PosNotAdjoining: 3, NotEnoughTickets: 4, TooManyPlayers: 5 });
}

export class UserOccupyGiftReqInfo extends message({
  giftUId: one(1, string),
  forbidHelp: one(2, bool),
}) {
  static readonly N = { zero: 0, OpCode: 1519 } as const;
}

export class UserOccupyGiftAckInfo extends message({
  code: one(1, int32),
  gift: one(2, GiftData),
}) {
  static readonly N = { zero: 0, OpCode: 1520 } as const;
  static readonly AckCode = names({ Success: 0, AlreadyComplete: 1, AlreadyHaveGift: 2, GiftBeOccupied: 3, GiftDataRefresh: 4, NoGift: 5 });
}

export class GameStartReqInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1104 } as const;
}

export class GameStartAckInfo extends message({
  code: one(1, int32),
  userState: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1521 } as const;
  static readonly AckCode = names({ Success: 0, GiftSuccess: 1, GiftNoOwner: 2, NoGift: 3, NoPermission: 4, MaxLimit: 5 });
}

export class AwardInfo extends message({
  awardId: one(1, int32),
  awardType: one(2, int32),
}) {}

export class GameOverResp extends message({
  rewardType: one(1, int32),
  rewardId: one(2, int32),
  awardList: list(3, AwardInfo),
}) {
  static readonly RewardType = names({ None: 0, Skin: 1, Skin1: 2, Item: 3, TopicSkin: 4, Money: 5 });
}

/** Comes as JSON with the answer to the game's result. */
export class GameOverAckInfo extends message({
  code: one(1, int32),
  gameOverResp: one(2, GameOverResp),
}) {
  static readonly AckCode = names({ Success: 0, CompleteLate: 1, NoPermission: 2, NotComplete: 3 });
}

/** Somebody else cleared the player's gift. */
export class GiftChallengeSuccessNtfInfo extends message({
  user: one(1, UserActiveData),
  reward: one(2, GameOverResp),
}) {
  static readonly N = { zero: 0, OpCode: 1522 } as const;
}

export class ChallengeMsgReadReqInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1523 } as const;
}

/** The player's run through a world activity won a costume. */
export class CollectAwardNtfInfo extends message({
  award: one(1, int32),
  /** 0 grants it without a word */
  source: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1524 } as const;
}

export class CollectAwardMsgReadReqInfo extends message({
  /** the costume that was shown */
  msgId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1525 } as const;
}

export class CheckInReqInfo extends message({
  posX: one(1, int32),
  posY: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1526 } as const;
}

export class CheckInAckInfo extends message({
  code: one(1, int32),
  eventId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1527 } as const;
}

export class CheckInListReqInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1528 } as const;
}

export class CheckInListAckInfo extends message({
  code: one(1, int32),
  eventIds: list(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1529 } as const;
}

export class UserTrendsReqInfo extends message({
  /** from 1 */
  pageNo: one(1, int32),
  pageSize: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1530 } as const;
}

export class UserTrendData extends message({
  eventId: one(1, int32),
  /** in seconds */
  createTime: one(2, int64),
  name: one(3, string),
  nickName: one(4, string),
  headUrl: one(5, string),
  /** 1 when the gift was claimed */
  state: one(6, int32),
  /** blocks as JSON, cards as ids with commas between */
  awardInfo: one(7, string),
}) {}

export class UserTrendsAckInfo extends message({
  /** empty behind the last page */
  trendData: list(1, UserTrendData),
}) {
  static readonly N = { zero: 0, OpCode: 1531 } as const;
}

export class RedDotInfoReqInfo extends message({
  /** one tab of the news by its name, unset for all */
  funcType: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1532 } as const;
}

export class RedDotInfo extends message({
  funcType: one(1, string),
  /** what is unread */
  Uuids: list(2, string),
}) {}

export class RedDotInfoAckInfo extends message({
  code: one(1, int32),
  redDotData: list(2, RedDotInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1533 } as const;
}

export class RedDotHaveReadReqInfo extends message({
  funcType: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1534 } as const;
}

export class RedDotHaveReadAckInfo extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1535 } as const;
}

export class AchievementInfoReqInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1116 } as const;
}

export class Achievement extends message({
  curTitleId: one(1, int32),
  stepsCount: one(2, int32),
  transArea: one(3, int32),
  passCount: one(4, int32),
  friendly: one(5, int32),
}) {}

export class TitleData extends message({
  titleId: one(1, int32),
  reachedCount: one(2, int32),
}) {}

export class AchievementInfoAckInfo extends message({
  achievement: one(1, Achievement),
  titleData: list(2, TitleData),
}) {
  static readonly N = { zero: 0, OpCode: 1536 } as const;
}

export class AchieveNewTitleNtfInfo extends message({
  titleData: one(1, TitleData),
}) {
  static readonly N = { zero: 0, OpCode: 1537 } as const;
}

export class EquipTitleReqInfo extends message({
  /** 0 takes the title off */
  tittleId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1538 } as const;
}

export class EquipTitleAckInfo extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1539 } as const;
}

export class BindPhoneReqInfo extends message({
  phoneNumber: one(1, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1540 } as const;
}

export class BindPhoneAckInfo extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1541 } as const;
}
