import { TEvent } from '#core/events/t-event';
import type { Item } from '#messages/common';
import type { ApplyForApprovalAck, PlanetApplicant, PS2C_UserSignInAck } from '#messages/planet';
import type { PS2C_BuyFurnitureInShopAck } from '#messages/planet-furniture';
import type { PlanetGameType } from '#messages/planet-game';
import type { CancelApplyAck, JoinPlanetAck } from '#messages/planet-join';
import type { NetMessage } from '#net/socket/requests';

// News of the guilds, and requests to their screens. The manager's callers get their answers directly.

/** Asks the hall to lead the player into their guild, or to offer guilds. */
export const MainPlanetClickEvent = new TEvent<[options?: PlanetJoinPopOptions]>();
/** The server has said which parts of the guilds are open. */
export const PlanetOpenStatusEvent = new TEvent();
/** Without an `ack` joining has failed. */
export const JoinPlanetEndEvent = new TEvent<[ack?: JoinPlanetAck, planetId?: string, isQuick?: boolean]>();
export const CancelApplyPlanetEndEvent = new TEvent<[ack: CancelApplyAck | undefined, planetId: string]>();
export const EstablishPlanetEndEvent = new TEvent<[success: boolean]>();

/** Why the tip about guilds is shown. It decides the words. */
export enum EPlanetTipType {
  normal = 0,
  beKicked = 1,
  activity = 2,
  /** The caller gives the words, in `diyParam`. */
  diy = 3,
}

export interface PlanetJoinPopOptions {
  /** What led the player there, such as "card_gain". */
  from?: string;
  /** Shows the tip even to players who have seen it. */
  isForce?: boolean;
  tipType?: EPlanetTipType;
  /** The tip's button joins a guild at once, and no list of guilds follows. */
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
/** A `code` other than 0 says that a request was refused. The id is empty then. */
export const PlanetMemberUpdateEvent = new TEvent<[code: number, userId: string, change: EMemberChangeType]>();
export const QuitPlanetEndEvent = new TEvent<[success: boolean]>();
/** The player was removed from the guild. A dialog says so, and leads to the hall. */
export const PlanetKickedEvent = new TEvent();
/** The player goes from the guild to the hall, by choice or not: each of the guild's dialogs closes itself. */
export const ExitPlanetUIEvent = new TEvent();
/** Without `applicants` the server has refused the list. */
export const ApplicationListEvent = new TEvent<[applicants?: PlanetApplicant[]]>();
export const ApplyForApprovalEvent = new TEvent<[ack: ApplyForApprovalAck]>();
export const PlanetSingInEvent = new TEvent<[ack: PS2C_UserSignInAck]>();
export const PlanetGuideCodeEvent = new TEvent<[guideMask: number]>();
export const PlanetShopInfoUpdateEvent = new TEvent();
export const PlanetShopBuyEvent = new TEvent<[furnitureId: number, ack: PS2C_BuyFurnitureInShopAck]>();

/** The player wants to furnish the lobby. */
export const PlanetDressUpStartEvent = new TEvent();

/** Nothing in the game uses these four. */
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

/** Lets coins fly to the lobby's counter. The inventory has counted them already. */
export const ClaimDefaultPlanetCoinEvent = new TEvent<[coins: number]>();
/** The server has granted coins, which the lobby should present. The inventory has counted them already. */
export const PlanetGetExCoinEvent = new TEvent<[coins: number, before: number]>();
export const PlanetGameCoinEvent = new TEvent<[count: number]>();

// Games.

/** Asks the guild's scene to replace the lobby with a game. */
export const PlanetReqEntryGameEvent = new TEvent<[gameType: PlanetGameType]>();
/** Asks for the lobby again. */
export const PlanetQuitGameEvent = new TEvent();
export const JoinPlanetGameEvent = new TEvent<[started: boolean]>();
export const ClaimPlanetGameRewards = new TEvent<[success: boolean, items?: Item[]]>();
export const PlanetGameCostInfoEvent = new TEvent();

// For other features that use the guild's connection. Their handlers are removed when the lobby is entered again, so
// install them at each `PlanetInfoInitEvent`.

export const PlanetOnNetMsgEvent = new TEvent<
  [target: unknown, handler: (message: never) => void, kind: NetMessage<unknown>, once?: boolean]
>();
export const PlanetOffNetMsgEvent = new TEvent<[kind: NetMessage<unknown>]>();
export const PlanetSendNetMsgEvent = new TEvent<[message: object]>();
