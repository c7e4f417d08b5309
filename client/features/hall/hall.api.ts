import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import { Component, type Node } from '#engine';
import type { LoadedGame } from '#net/level-maps';

/** The hall: where players are while they play nothing, and through which everything that they play begins. */
export const Hall = new Feature<HallManager>();

export interface HallManager {
  /** A board game is over. Without `showHallUi` a feature is still there, which began that game. */
  showMainLayer(showHallUi?: boolean): void;
  /** After a loss: loads the next game, and gives it to the board that plays it. False when none comes. */
  playAgain(type: GAMETYPE, useItem: number): Promise<boolean>;
  /** What was announced doesn't come about: the player is where they were, and things may pop up there again. */
  stay(): void;
  /** A confirmed game has its board ready. */
  hideMainLayer(): void;
  /** A dialog fills the screen: beneath it the hall, or what stands in its place, keeps its time but isn't drawn. */
  setCovered(isCovered: boolean): void;
  /** Where won blocks and cards fly to: the guest of `hall/main` whose root is named "collect". */
  getCollectionBtnNode(): Node;
}

/** The root of `ResConfig.gameLayer` and of `matchMode`, which play board games. Between them they sleep beneath the hall. */
export abstract class BoardLayer extends Component {
  /**
   * Begins a game: a classic one while something covers the screen; a confirmed one covers it and hides the hall itself.
   * When the game is over, it calls `showMainLayer` of the hall. The next one after a loss has its pictures already.
   */
  abstract initLevelLayer(game: LoadedGame, isAgain?: boolean): void;
}

/** False when the board game that was asked for doesn't begin, true when a classic one does. */
export const EventMatchBeganResult = new TEvent<[started: boolean]>();

/** The player came by a card that somebody shared, and brings what is in it: at the start, or back to a running game. */
export const ShareCardInEvent = new TEvent<[query: Record<string, string>, isStart: boolean]>();

/** The hall is up to date: what was won elsewhere may fly to its collection now. */
export const CheckFlyItemToCollectionIconEvent = new TEvent();

/** Does what the start button does. */
export const EventStartGame = new TEvent<[type: GAMETYPE]>();

/** Shows the hall's controls, or leaves only the meadow to be seen. */
export const ChangeMainUIStateEvent = new TEvent<[areShown: boolean]>();

/** Where the settings are opened. It decides what they offer. */
export enum SetupType {
  Common = 1,
  GameLayer = 2,
  /** The three small games have one layout. */
  Zandor = 3,
  Fennix = Zandor,
  StackCard = Zandor,
  Mahjong = 4,
  Planet = 5,
}

/** What `ResConfig.setupPop` is opened with. */
export interface SetupData {
  setupType: SetupType;
  /** What giving up means in one of the small games, or in the mahjong room. */
  giveUpFunc?: () => void;
  /** Runs when the settings are closed. */
  closeFunc?: () => void;
  /** Its call runs before that when the player only wants to go on: by the cross, or a tap beside them. */
  popCallbackCollect?: { resumeCallBack?: () => void };
}

/** The player writes to the makers: whoever knows something that helps them adds it to the record. */
export const UploadRuntimeInfoEvent = new TEvent<[info: Record<string, unknown>]>();

export interface MapUpdateData {
  /** Ends what is played; without it, a board game is. */
  closeFun?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    setupPop: SetupData;
    mapUpdate: MapUpdateData;
  }
}

declare module '#ui/place' {
  interface Places {
    /** The row at the lower edge, of `iconButton`s: collection 10, guild 20, world 30, ranking 40, shop 50. */
    'hall/main': undefined;
    /**
     * The side menu, of `menuEntry`s: card 10, friends 20, mail 30, board 40, race 50, world chat 60, guild offers 70,
     * community 80, codes 90, what an app has of its own 100 to 190, settings 200.
     */
    'hall/menu': undefined;
    /** Below the news on the first banner, 420 × 60; it moves with the meadow. */
    'hall/banner': undefined;
    /** Slots that guests share with the entrances of activities: they look like those, a `sticker`. */
    'hall/top-left': undefined;
    'hall/top-right': undefined;
    'hall/bottom-left': undefined;
    'hall/bottom-right': undefined;
    'hall/bottom': undefined;
  }
}
