/** The vocabulary of the world map, and the rows of its tables: content, server and client all go by them. */

/** What a row of the events is: a spot to check in at, or a kind of news. */
export enum WorldEventType {
  none = 0,
  /** A sight. */
  region = 1,
  food = 2,
  identity = 3,
  help = 4,
  skin = 5,
  gift = 6,
  block = 7,
  card = 8,
}

/** The `eventId` of each kind of news. All other events are spots. */
export enum TrendEvent {
  identity = 1,
  help = 2,
  skin = 3,
  gift = 4,
  block = 1000,
  card = 1001,
}

export enum GiftType {
  Skin = 1,
  Skin1 = 2,
  /** A real prize. */
  Item = 3,
  /** A topic's costume, which comes with blocks. */
  Skin2 = 4,
}

export const isCostumeGift = (giftType: number): boolean =>
  giftType === GiftType.Skin || giftType === GiftType.Skin1 || giftType === GiftType.Skin2;

export enum EventTriggerType {
  CrossProvince = 1,
  HelpFriend = 2,
  Check = 3,
}

export enum EventType {
  None = 0,
  Area = 1,
  Food = 2,
  CrossProvince = 3,
  HelpFriend = 4,
  GetSkin = 5,
  Award = 6,
}

/** The pages of the journal that carry a red dot. Messages call them by their names. */
export enum WorldDynamicRedType {
  trend = 3,
  scenic = 5,
  food = 6,
  achievement = 7,
  title = 8,
  collectFortune = 9,
}

/** The activities in their order, each with its text. */
const activities = {
  CollectFortune: '集福',
  Astrolabe: '星座',
  Weather: '天气',
  School: '校园',
  Travel: '旅行',
  Character: '性格',
  Garden: '乐园',
  OOTD: '穿搭',
  Flower: '花卉',
  Salon: '艺术',
  Qixi: '眷侣',
  Party: '周年庆',
  Food: '美食',
  Snow: '冰雪',
  Winter: '礼物',
  NewYear: '新年',
  Northeast: '东北',
  Treasure: '瑰宝',
  Spring: '踏春',
  Music: '音乐节',
  Confession: '甜蜜',
  Circus: '马戏团',
  Universe: '宇宙',
  Ghost: '怪谈',
  SchoolSeason: '开学快乐',
  SweetDress: '甜蜜礼装',
  Dog: '狗狗乐园',
  MagicTale: '魔法物语',
  ChessBoard: '步步为营',
  ChildhoodMemory: '童年的回忆',
  springBlossom: '春暖花开',
  naturalBreath: '自然之息',
  PetTravel: '星球奇旅',
  MaskedBall: '假面舞会',
  Navigator: '航海家',
  PlanetTravelGroup: '小星球旅行团',
  Summer: '恬静夏日',
  SummerGarden: '夏末花园',
  DreamGarden: '梦境游园会',
  FourSeasons: '四时雅事',
  EarlyWinterTale: '初冬物语',
  WinterDream: '冬夜暖梦',
  DreamFlower: '绮梦花语',
};
export type ActivityName = keyof typeof activities;

const numberedFrom = (first: number) =>
  Object.fromEntries(Object.keys(activities).map((name, at) => [name, first + at])) as Record<ActivityName, number>;

/** The activities, from 1 to 43. */
export const AchievementId = numberedFrom(1);
/** The `type` of their titles. Types 1 to 4 are titles that grow with a counter. */
export const AchieveTitleType = { none: 0, ...numberedFrom(5) };
/** The ids of their titles. */
export const MaxFlagId = numberedFrom(21);

/** The texts of the title types. */
export const AchieveTitleTypeList: Record<number, string> = Object.fromEntries([
  [AchieveTitleType.none, '无'],
  ...Object.entries(activities).map(([name, text]) => [AchieveTitleType[name as ActivityName], text]),
]);

export const titleOfActivity = (activity: number): number => activity - 1 + MaxFlagId.CollectFortune;

/** How many tiles the map has each way. */
export const MAP_SIZE = 15600;
/** A spot lies on the tile (`posX`, `posY`) times this; y counts downwards there, as on the whole map. */
export const SPOT_UNIT = 100;

/** What a gift held. */
export interface WorldReward {
  /** A `RewardType` of `GameOverResp`. */
  rewardType: number;
  rewardId: number;
  awardList: { awardId: number; awardType: number; awardCount: number }[];
}

/** A row of `data/gd_event_data`. */
export interface WorldEventCfg {
  id: number;
  eventId: number;
  /** 1 for a spot, 0 for news. */
  triggerWay: number;
  eventType: WorldEventType;
  /** The name of a spot's area, or the words of the news. */
  desc1: string;
  /** The spot's name. */
  desc2: string;
  /** A text about the spot. */
  desc3: string;
  icon: number;
}

/** A row of `data/gd_event_map_data`. */
export interface WorldEventCoordCfg {
  id: number;
  posX: number;
  posY: number;
  eventId: number;
}

/** A row of `data/gd_award_data`: a real prize. */
export interface WorldAwardCfg {
  id: number;
  giftId: number;
  showName: string;
  giftType: number;
  /** The giver's name. Mostly empty. */
  showFrom: string;
  desc: string;
  /** The yuan in a red packet, 0 for goods. */
  num: number;
  icon: string;
}

/** A row of `data/gd_title_data`. */
export interface WorldTitleCfg {
  id: number;
  /** 1 helps, 2 steps, 3 wins, 4 areas, or an `AchieveTitleType`. */
  type: number;
  titleName: string;
  condition: number;
  quality: number;
  desc: string;
  achievementId: number;
}

/** A row of `data/gd_map_color`. A tile's `province` is an `areaId`. */
export interface WorldAreaCfg {
  id: number;
  areaId: number;
  area: string;
  type: number;
  landforms: number;
  /** Six hex digits. */
  color: string;
}

/** A row of `data/gd_achievement_data`: one costume of an activity's set. */
export interface WorldAchievementCfg {
  id: number;
  activityId: number;
  desc: string;
  award: number;
  order: number;
}
