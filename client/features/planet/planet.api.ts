import type { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Component } from '#engine';
import type { EJob, MemberInfo, UserPlanetHomePage } from '#messages/planet';
import type {
  EPlanetDonationRankType,
  PlanetDressUpPos,
  PS2C_BuyFurnitureInShopAck,
  PS2C_GetPlanetContributionRank_Ack,
  PS2C_PlanetDonationRankAck,
  PS2C_PlanetDressUpAck,
  PS2C_PlanetDressUpDonateAck,
  PS2C_PlanetDressUpDonateBoxAck,
  PS2C_PlanetDressUpInfoAck,
  PS2C_PlanetFurnitureShopAck,
} from '#messages/planet-furniture';
import type {
  AskStartPlanetGameAck,
  ClaimPlanetGameRewardAck,
  PlanetGameType,
  PS2C_PlanetGameCost,
} from '#messages/planet-game';
import type { GetPlanetOpenStatusAck } from '#messages/planet-join';
import type { Answer } from '#net/ask';
import type { NetStatus } from '#net/socket/net-consts';
import { SECOND } from '#schema/times';
import type { NetDataMgrBase } from '#ui/connection/net-data-mgr-base';
import type { PlanetGuideE, PlanetJoinPopOptions } from './events.api';
import type {
  EPlanetCpsType,
  EPlanetTaskType,
  FurnitureCfg,
  PlanetDailyTaskInfo,
  PlanetLevelCfg,
  SkinRequireCfg,
} from './tables.api';

export * from './events.api';
export * from './tables.api';

/** The guilds, which players know as little planets. */
export const Planet = new Feature<PlanetManager>();

/** How long an answer may take while it holds the player up. */
export const GUILD_LIMIT = 5 * SECOND;

export interface PlanetManager extends PlanetKnowledge, PlanetLine, PlanetGamesManager, PlanetFurnitureManager {
  /** Asks whether the player is in a guild. False when no answer came. */
  reqPlanetStatus(limit?: number): Promise<boolean>;
  /** Asks which parts of the guilds are open. */
  reqOpenStatus(): Promise<void>;
  /** Offers guilds to a player who has none. */
  openJoinPop(options?: PlanetJoinPopOptions): void;
  /** Joins or applies; it ends in `JoinPlanetEndEvent`. */
  joinPlanet(guild: { planetId?: string }): Promise<unknown>;
  /** Sets the inventory's coins to the server's count. */
  reqGetPlanetCoinNum(): Promise<void>;
  /** Members can ask for cards in the chat now. */
  readonly isCardGainOffered: boolean;
  /** Call it when the player has seen that offer. */
  clearPlanetCardGainRedDot(): void;
}

/** What the client knows of the guilds and of the player's own. Members are known once the lobby was entered. */
export interface PlanetKnowledge {
  /** Whether the guilds are open at all. */
  readonly planetOpenStatus: boolean;
  readonly chatOpenStatus: boolean;
  getOpenStatus<Key extends keyof GetPlanetOpenStatusAck>(key: Key): GetPlanetOpenStatusAck[Key] | undefined;
  getOpenGame(gameType: PlanetGameType): boolean;

  readonly inPlanet: boolean;
  readonly planetId: string | null;
  /** A snapshot has come since the player joined. */
  readonly infoInitFinish: boolean;
  getPlanetInfo(): UserPlanetHomePage;
  getPlanetOwnInfo(): MemberInfo | undefined;
  getPlanetOwnerInfo(): MemberInfo | undefined;
  getPlanetMember(userId: string): MemberInfo | undefined;
  getPlanetMemberName(userId: string): string;
  isSelfHasAdmin(): boolean;
  isSelfPlanetChief(): boolean;
  getJobLanguage(job: EJob): string;

  /** Reads the tables. False when one is missing: the next call tries again. */
  loadCfg(): Promise<boolean>;
  getLevelCfgByLevel(level: number): PlanetLevelCfg | undefined;
  getMemberCapacity(level: number): number;
  getSKinRequire(): ReadonlyMap<number, SkinRequireCfg>;
  getFurnitureCfg(furnitureId: number): FurnitureCfg | undefined;
}

/** The guild's connection, which its games share. `ask` and `request` wait for an answer within a `limit`. */
export interface PlanetLine extends Pick<NetDataMgrBase, 'net' | 'initNet' | 'closeNet' | 'ask' | 'request'> {
  currentScene: EPlanetSceneType;
  isNetConnected(): boolean;
  /** Without a connection the message is dropped. */
  sendMsg(message: object): void;
  addNetStatusChangeCb(listener: (status: NetStatus) => void): void;
  removeNetStatusChangeCb(listener: (status: NetStatus) => void): void;
  initNetForMahjong(): Promise<void>;
  reqMahjongEnterScene(): void;
  /** Leaves the guild's chat, and closes the connection. */
  resetData(): void;
  /** Does what `resetData` does, and leads back to the hall. */
  exitPlanet(): void;
  /** These three close the connection, unless the player has a guild to go back to. */
  exitMahjong(): void;
  exitFennix(): void;
  exitStackCard(): void;
}

/** What the guild's games need of the manager. */
export interface PlanetGamesManager {
  /** What the last game's result said of the guild's tasks. */
  missionData: Record<string, unknown> | null;
  zandorWinNum: number;
  readonly wallpaperIndex: number;
  readonly planetGameCost: PS2C_PlanetGameCost;
  readonly guideMask: number;
  /** The player is told of a refusal. */
  reqStartPlanetGame(gameType: PlanetGameType): Promise<Answer<AskStartPlanetGameAck>>;
  /** An answer that comes too late for this promise still raises `ClaimPlanetGameRewards`. */
  reqClaimPlanetGameReward(gameType: PlanetGameType): Promise<Answer<ClaimPlanetGameRewardAck>>;
  reqZandorWinNum(): void;
  reqPlanetGameCost(): void;
  /** It ends in `PlanetGameCoinEvent`. */
  reqPlanetGameCoin(): void;
  reqGuide(): void;
  updateGuide(bit: PlanetGuideE): void;
  /** Picks the wallpaper of a round of the block-moving game: one that the player hasn't had today. */
  getBackground(): number;
  /** Seconds until the make-ten game's day ends, at noon. In the last second it is -1. */
  getEndTime(): number;
}

/** What the guild's furniture needs of the manager. Answers that go to all members come as events. */
interface PlanetFurnitureManager {
  /** Each event hands on the server's answer, whatever its code. */
  readonly dressupEventMgr: {
    dressupInfo: TEvent<[PS2C_PlanetDressUpInfoAck]>;
    furnitureUpdate: TEvent<[PS2C_PlanetDressUpAck]>;
    donate: TEvent<[PS2C_PlanetDressUpDonateAck]>;
  };
  /** A time in seconds. The player has seen all gifts and new pieces up to then. */
  readonly lastConfirmDressUpEventTime: number;
  getShopInfo(): PS2C_PlanetFurnitureShopAck | null;
  haveFurniture(furnitureId: number): boolean;
  addDurniture(furnitureId: number): void;
  getFloorId(): number | null;
  /** A new piece has a red dot in the editor, until the player has tapped it there. */
  recordNoWatchFurniture(furnitureId: number): void;
  isFurnitureUnseen(furnitureId: number): boolean;
  markFurnitureSeen(furnitureId: number): void;
  reqDressUpInfo(): void;
  reqFurnitureChange(posInfos: PlanetDressUpPos[]): Promise<Answer<PS2C_PlanetDressUpAck>>;
  reqFinishDressUpEvent(): void;
  reqDonate(coin: number): Promise<Answer<PS2C_PlanetDressUpDonateAck>>;
  reqDonationBoxInfo(): Promise<Answer<PS2C_PlanetDressUpDonateBoxAck>>;
  reqDonationRank(rankType: EPlanetDonationRankType): Promise<Answer<PS2C_PlanetDonationRankAck>>;
  reqContributionRank(rankType: EPlanetDonationRankType): Promise<Answer<PS2C_GetPlanetContributionRank_Ack>>;
  /** It ends in `PlanetShopInfoUpdateEvent`. */
  reqPlanetShopInfo(): void;
  reqBuyFurniture(furnitureId: number): Promise<Answer<PS2C_BuyFurnitureInShopAck>>;
}

/** Ways into the games, for the guild's screens and for others. */
export const PlanetWays = new Feature<{
  gotoByTaskType(type: EPlanetTaskType, fromPlanet?: boolean): void;
  /** Whether the player has this many coins. If not, they are offered more, unless `showUi` is false. */
  checkCost(cost: number, showUi?: boolean): boolean;
  gotoCps(target: EPlanetCpsType): void;
}>();

/** The lobby's effects, which play one after the other. It exists only while the guild's scene does. */
export const PlanetLobbyQueue = new Feature<{ pushAni(entry: LobbyAni): void }>();

export interface LobbyAni {
  /** An entry replaces a waiting one with the same key. */
  key: string;
  /** If it is gone, the entry is skipped. */
  target: Component;
  startCb(done: () => void): void;
}

/** The guild's tasks. */
export const PlanetTasks = new Feature<{
  /** Called when the connection gets its handlers. The tasks add theirs by `PlanetOnNetMsgEvent`. */
  listenerMsg(): void;
  /** Sets the red dots of the tasks. With `useCache` it asks the server only for what isn't known yet. */
  judgeHasRedTag(useCache?: boolean): void;
  /** It ends in `onGetMemberMissionInfoEvent`, unless it fails. */
  reqGetMemberMissionInfo(): void;
  readonly eventMgr: { onGetMemberMissionInfoEvent: TEvent<[info: PlanetDailyTaskInfo]> };
  /** Coins from chests, which fly in the lobby when the tasks' dialog has closed. */
  readonly addGoldAmount: number;
}>();

/** The scene that uses the connection. */
export enum EPlanetSceneType {
  Planet = 0,
  Mahjong = 1,
  Fennix = 2,
}

export const PLANET_INFO_PAGE = { width: 640, height: 960 } as const;

declare module '#core/res-config' {
  interface Dialogs {
    planetTipPop: PlanetJoinPopOptions;
    /** The tabs are 0 the list, 1 founding, 2 the search. `closeCb` is called only for the cross. */
    planetJoinPop: { index?: number; closeCb?: () => void };
    /** The guild behind a post of the recruiting board. */
    offerPlanetInfo: { info: { OfferId: string } };
    /** The guild behind an invitation. `OfferId` is the id of its mail. */
    offerPlanetInvite: { info: { OfferId: string } };
    /** `index` is the tab that shows first. */
    planetMessagePop: { index?: number };
    /** Tells of one of the maker's other games. */
    zandorCpsPop: { type?: EPlanetCpsType; closeCb?: () => void };
  }
}

declare module '#ui/place' {
  interface Places {
    /** Columns of `sticker`s beside the lobby's signboard. Entrances of activities go left, tasks and shop right. */
    'planet/left': undefined;
    'planet/right': undefined;
    /** The third page of the guild's info, of the size `PLANET_INFO_PAGE`. It is enabled whenever its tab is chosen. */
    'planet/contribution': undefined;
  }
}
