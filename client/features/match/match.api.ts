import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import type { PropType } from '#rules/operation';
import type { WorldReward } from '#schema/world';

/** The board of the daily game, and of all games that are played like it. */
export const Match = new Feature<MatchManager>();

export interface MatchManager {
  /** Called when the player's blocks have other pictures. Loads them before the next game begins. */
  preloadUserBlock(): void;
}

/** The props that players may earn today by sharing the game. */
export const ShareChances = new Feature<{
  /** Asks the server how many are left, once a day. */
  getServerShareCount(): Promise<void>;
  /** Called when the player came by an advertisement: they have no chances today. */
  setExpendFlag(): Promise<void>;
}>();

/** For the dialog after a won challenge: a portrait to show in place of the player's own, and two counts. */
export const ApiTool = { avatar: '', dailyAllNumber: 0, dailywinNumber: 0 };

/** What `ResConfig.nothingPop` is opened with. That dialog starts a game. */
export interface NothingData {
  /** The default is the daily game. */
  gameType?: GAMETYPE;
}

/** What `ResConfig.nextLevelPop`, a passing banner, is opened with. Without texts it announces a harder level. */
export interface NextLevelData {
  title?: string;
  /** The level is easier than the last one. */
  decline?: boolean;
  joinAfterStr?: string;
}

/** What `ResConfig.loseLovePop` is opened with. It asks players who leave a running game whether they are sure. */
export interface LoseLoveData {
  /** 0: the player could still go on after a failure. 1: they have done so. */
  popType: 0 | 1;
}

/** What `ResConfig.failPop` is opened with. */
export interface FailData {
  gameType: GAMETYPE;
  /** 1: the crush area is full, and a relive may help. 2: the player went without it. */
  failType: 1 | 2;
  /** Called when the player has a relive, and the game goes on. */
  rebornGameCallBack?: () => void;
  /** Called when the player wants no relive. It opens the dialog again, with `failType` 2. */
  giveUpReliveCb?: () => void;
  checkCanRelive?: GetPropData['checkCanRelive'];
}

/** What `ResConfig.winPop` is opened with. For costumes, 0 means none. */
export interface WinData {
  gameType: GAMETYPE;
  /** Seconds that the game took. */
  time: number;
  skinID: number;
  /** The costume that Huawei gives for the first win. */
  hwSkinId: number;
  /** Planet coins. */
  coin: number;
  isAdvance: boolean;
  /** What the world map gives. */
  otherData: WorldReward | undefined;
  /** The server hasn't got the result yet. The hall will send it. */
  isPending?: boolean;
}

/** What the fail and the win dialog hand to the views that other features show in them. */
export interface EndOfGame {
  readonly gameType: GAMETYPE;
  readonly isWon: boolean;
  /**
   * Resolves when the server has answered, and the dialogs with the prizes wait in their queue. False means that it
   * hasn't counted the game: what the managers know is about an earlier one.
   */
  readonly counted: Promise<boolean>;
  /** Resolves when the dialog's buttons come. */
  readonly buttonsShown: Promise<void>;
  /**
   * Makes room for a bar. The dialog's buttons wait until `run` resolves, but only for some seconds. Winners can't
   * leave while `isRunning` is true.
   */
  showBar(run: Promise<unknown>, isRunning?: () => boolean): void;
}

declare module '#ui/place' {
  interface Places {
    /** The middle of a room of 640 × 150 below the dialog's card. The guest there calls `showBar`. */
    'match/end-bar': EndOfGame;
    /** The middle of the screen, above all else of the dialog: for strips and buttons at its edges. */
    'match/end-edges': EndOfGame;
  }
}

/** What `ResConfig.getPropPop` is opened with. */
export interface GetPropData {
  popType: PropType.remove | PropType.cancel | PropType.random | PropType.relive;
  /** Called when the player wants the prop. It closes the dialog when it gives the prop: at once with `isPaid`. */
  freeCallBack: (isPaid?: boolean) => void;
  /** Called when the player doesn't want it. */
  exitCallBack?: () => void;
  /** Called before a relive is earned or paid for. If it returns false, it has told the player why. */
  checkCanRelive?: () => boolean;
}

/** The player gives up the running game. The sender also leads back to the hall. */
export const GiveUpMatchEvent = new TEvent();

/** The player has earned the relive that was offered, or goes without it. */
export const SelectReliveEvent = new TEvent<[relive: boolean]>();

/** The player leaves the fail or the win dialog: for the hall, or for a new game, which an ad card may begin. */
export const GameEndEvent = new TEvent<[restart: boolean, useItem: number]>();

/** What a result brings, as far as players see it. */
export interface Grants extends Omit<WinData, 'gameType'> {
  /** An item that was won, for analytics. */
  itemId?: number;
  /** A feature shows the end of this game itself, and leads on as the win dialog would: no party gathers. */
  isTakenOver?: boolean;
}

/**
 * The server has counted a game, classic or confirmed. Features read their part of its answer, and add to the grants
 * what players shall see. A costume that they name there becomes the player's.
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
