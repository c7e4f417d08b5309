import { TEvent } from '#core/events/t-event';
import type { Item } from '#messages/common';
import type { ApplyForApprovalAck, PlanetApplicant, PS2C_UserSignInAck } from '#messages/planet';
import type { PS2C_BuyFurnitureInShopAck } from '#messages/planet-furniture';
import type { PlanetGameType } from '#messages/planet-game';
import type { CancelApplyAck, JoinPlanetAck } from '#messages/planet-join';
import type { NetMessage } from '#net/socket/requests';

// What the guilds tell, and what is asked of their screens. Who asks the manager gets the answer itself.

/** The hall leads the player into their guild, or offers one. */
export const MainPlanetClickEvent = new TEvent<[options?: PlanetJoinPopOptions]>();
/** The server has said what of the guilds is open. */
export const PlanetOpenStatusEvent = new TEvent();
/** Without an answer it has failed, and the player was told why. */
export const JoinPlanetEndEvent = new TEvent<[ack?: JoinPlanetAck, planetId?: string, isQuick?: boolean]>();
export const CancelApplyPlanetEndEvent = new TEvent<[ack: CancelApplyAck | undefined, planetId: string]>();
export const EstablishPlanetEndEvent = new TEvent<[success: boolean]>();

/** Why a player is told of guilds. */
export enum EPlanetTipType {
  normal = 0,
  beKicked = 1,
  activity = 2,
  /** In the words of `diyParam`. */
  diy = 3,
}

export interface PlanetJoinPopOptions {
  /** Who leads there, such as "card_gain". */
  from?: string;
  /** The tip comes also for a player who has seen it. */
  isForce?: boolean;
  tipType?: EPlanetTipType;
  /** The tip joins a guild itself, and no list follows. */
  isQuickJoin?: boolean;
  diyParam?: { title: string; btn: string; tip: string };
  joinCb?: () => void;
  closeCb?: () => void;
}

// In the guild.

export enum EMemberChangeType {
  Position = 0,
  Job = 1,
  Join = 2,
  Leave = 3,
  Info = 4,
}

export enum EBaseInfoChangeType {
  Other = 0,
  Notice = 1,
  Level = 2,
}

/** The connection has logged in, also after a drop. */
export const PlanetLoginEvent = new TEvent();
/** A snapshot of the player's guild has come. */
export const PlanetInfoInitEvent = new TEvent();
export const PlanetInfoUpdateEvent = new TEvent<[change: EBaseInfoChangeType]>();
export const PlanetExpUpdateEvent = new TEvent();
/** With another code than 0 a request was refused, and the id is empty. */
export const PlanetMemberUpdateEvent = new TEvent<[code: number, userId: string, change: EMemberChangeType]>();
export const QuitPlanetEndEvent = new TEvent<[success: boolean]>();
/** The player is told that they were removed. The way to the hall is that notice's. */
export const PlanetKickedEvent = new TEvent();
/** The player goes from the guild to the hall, by choice or not: each of the guild's dialogs closes itself. */
export const ExitPlanetUIEvent = new TEvent();
/** Nothing when the server won't tell. */
export const ApplicationListEvent = new TEvent<[applicants?: PlanetApplicant[]]>();
export const ApplyForApprovalEvent = new TEvent<[ack: ApplyForApprovalAck]>();
export const PlanetSingInEvent = new TEvent<[ack: PS2C_UserSignInAck]>();
export const PlanetGuideCodeEvent = new TEvent<[guideMask: number]>();
export const PlanetShopInfoUpdateEvent = new TEvent();
export const PlanetShopBuyEvent = new TEvent<[furnitureId: number, ack: PS2C_BuyFurnitureInShopAck]>();

/** The player wants to furnish the lobby. */
export const PlanetDressUpStartEvent = new TEvent();

/** Nobody raises these four. */
export const PlanetMissionInfoEvent = new TEvent();
export const PlanetNoticeUpdateEvent = new TEvent();
export const PlanetMissionRewardAckEvent = new TEvent();
export const PlanetMemberAutoOptimizeEvent = new TEvent();

/** The hints that a player gets once. The server keeps a bit for each that is done. */
export enum PlanetGuideE {
  MahjongPlayingPengDiscard = 1,
  DressUpNew = 2,
  DressUpTouchGuide_PlanetInfo = 4,
  DressUpTouchGuide_DressUpBtn = 8,
  DressUpTouchGuide_Ornaments = 16,
  FundRaisingTouchDonationBox = 32,
  AutoKickOutTouchPlanetInfo = 64,
  AutoKickOutTouchPlanetMember = 128,
  AutoKickOutAutoToggle = 256,
}

// Coins.

/** So many coins, which the inventory has counted already, shall fly to the lobby's counter. */
export const ClaimDefaultPlanetCoinEvent = new TEvent<[coins: number]>();
/** The server has granted coins that the lobby shall present. The inventory has counted them. */
export const PlanetGetExCoinEvent = new TEvent<[coins: number, before: number]>();
export const PlanetGameCoinEvent = new TEvent<[count: number]>();

// Games.

/** Asks the guild's scene to put a game in the place of the lobby, and the lobby back. */
export const PlanetReqEntryGameEvent = new TEvent<[gameType: PlanetGameType]>();
export const PlanetQuitGameEvent = new TEvent();
export const JoinPlanetGameEvent = new TEvent<[started: boolean]>();
export const ClaimPlanetGameRewards = new TEvent<[success: boolean, items?: Item[]]>();
export const PlanetGameCostInfoEvent = new TEvent();

// For managers that speak on the connection without holding it. A handler lasts until the lobby is entered anew, so it
// is installed at each `PlanetInfoInitEvent`.

export const PlanetOnNetMsgEvent = new TEvent<
  [target: unknown, handler: (message: never) => void, kind: NetMessage<unknown>, once?: boolean]
>();
export const PlanetOffNetMsgEvent = new TEvent<[kind: NetMessage<unknown>]>();
export const PlanetSendNetMsgEvent = new TEvent<[message: object]>();
