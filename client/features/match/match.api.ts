import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import type { PropType } from '#rules/operation';
import type { WorldReward } from '#schema/world';

/** The board of the daily game, and of all that are played like it. */
export const Match = new Feature<MatchManager>();

export interface MatchManager {
  /** The player's blocks have other pictures now: has them at hand before the next game begins. */
  preloadUserBlock(): void;
}

/** The props that players may earn today by sharing the game. */
export const ShareChances = new Feature<{
  /** Asks the server how many are left, once a day. */
  getServerShareCount(): Promise<void>;
  /** The player came by an advertisement, and has none. */
  setExpendFlag(): Promise<void>;
}>();

/** What the cheer for a challenge that was met may show: a picture in place of the player's own, and two counts. */
export const ApiTool = { avatar: '', dailyAllNumber: 0, dailywinNumber: 0 };

/** What `ResConfig.nothingPop` is opened with, which starts a game. */
export interface NothingData {
  /** The daily game without one. */
  gameType?: GAMETYPE;
}

/** What `ResConfig.nextLevelPop` is opened with. It passes by itself. Without texts it announces a harder level. */
export interface NextLevelData {
  title?: string;
  /** The level is easier than the last one. */
  decline?: boolean;
  joinAfterStr?: string;
}

/** What `ResConfig.loseLovePop` is opened with, which asks who wants to leave a running game whether they mean it. */
export interface LoseLoveData {
  /** 0: the player could still go on after a failure. 1: they have done so. */
  popType: 0 | 1;
}

/** What `ResConfig.failPop` is opened with. */
export interface FailData {
  gameType: GAMETYPE;
  /** 1: the crush area is full, and a relive may help. 2: the player went without it. */
  failType: 1 | 2;
  /** The player has a relive: the game goes on. */
  rebornGameCallBack?: () => void;
  /** The player wants none. This opens the dialog again, with `failType` 2. */
  giveUpReliveCb?: () => void;
  checkCanRelive?: GetPropData['checkCanRelive'];
}

/** What `ResConfig.winPop` is opened with. Of costumes 0 means none. */
export interface WinData {
  gameType: GAMETYPE;
  /** Seconds that the game took. */
  time: number;
  skinID: number;
  /** What Huawei gives for the first win. */
  hwSkinId: number;
  /** Planet coins. */
  coin: number;
  isAdvance: boolean;
  /** What the world map gives. */
  otherData: WorldReward | undefined;
  /** The server hasn't got the result yet: the hall will send it. */
  isPending?: boolean;
}

/** What the fail and the win dialog hand to the views that other features show in them. */
export interface EndOfGame {
  readonly gameType: GAMETYPE;
  readonly isWon: boolean;
  /**
   * Resolves when the server has answered and the dialogs of what was won wait in their queue. With false it hasn't
   * counted the game, and what the managers know is of an earlier one.
   */
  readonly counted: Promise<boolean>;
  /** Resolves when the dialog's buttons come. */
  readonly buttonsShown: Promise<void>;
  /**
   * The dialog makes room for a bar, and keeps its buttons back until that has `run`, for some seconds at the most.
   * No winner leaves while it `isRunning`.
   */
  showBar(run: Promise<unknown>, isRunning?: () => boolean): void;
}

declare module '#ui/place' {
  interface Places {
    /** The middle of a room of 640 × 150 below the dialog's card. Who uses it calls `showBar`. */
    'match/end-bar': EndOfGame;
    /** The middle of the screen, above all else of the dialog: for strips and buttons at its edges. */
    'match/end-edges': EndOfGame;
  }
}

/** What `ResConfig.getPropPop` is opened with. */
export interface GetPropData {
  popType: PropType.remove | PropType.cancel | PropType.random | PropType.relive;
  /** The player wants it. Whoever gives it closes the dialog; what is paid is given at once. */
  freeCallBack: (isPaid?: boolean) => void;
  /** The player doesn't. */
  exitCallBack?: () => void;
  /** Is asked before a relive is earned or paid for. With false it has told the player why not. */
  checkCanRelive?: () => boolean;
}

/** The player gives the running game up. Who asked them for it also leads back to the hall. */
export const GiveUpMatchEvent = new TEvent();

/** The player has earned the relive that was offered, or goes without it. */
export const SelectReliveEvent = new TEvent<[relive: boolean]>();

/** The player leaves the fail or the win dialog: for the hall, or for a new game, which an ad card may begin. */
export const GameEndEvent = new TEvent<[restart: boolean, useItem: number]>();

/** What a result brings, as far as players are shown it. */
export interface Grants extends Omit<WinData, 'gameType'> {
  /** An item that was won, for the makers' count. */
  itemId?: number;
  /** A feature shows the end of this game itself, and leads on as the win dialog would: no party gathers. */
  isTakenOver?: boolean;
}

/**
 * The server has counted a game, in whichever mode. Features take their share of its answer, and add to the grants what
 * players shall see. A costume that they name there becomes the player's.
 */
export const ResultCountedEvent = new TEvent<[answer: object, grants: Grants, gameType: GAMETYPE]>();

declare module '#core/res-config' {
  interface Dialogs {
    nothingPop: NothingData;
    nextLevelPop: NextLevelData;
    loseLovePop: LoseLoveData;
    getPropPop: GetPropData;
    failPop: FailData;
    winPop: WinData;
  }
}
