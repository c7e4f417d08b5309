import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import { Component, type Node } from '#engine';
import type { LoadedGame } from '#net/level-maps';

/** Where players are between games. Every game begins here. */
export const Hall = new Feature<HallManager>();

export interface HallManager {
  /** Call it when a board game is over. `showHallUi` is false if players return to the feature that began the game. */
  showMainLayer(showHallUi?: boolean): void;
  /** After a loss: loads the next game, and gives it to the board that plays it. False when none can be loaded. */
  playAgain(type: GAMETYPE, useItem: number): Promise<boolean>;
  /** Call it when an announced game doesn't begin. The player hasn't moved, and dialogs may pop up again. */
  stay(): void;
  /** Call it when the board of a confirmed game is ready. */
  hideMainLayer(): void;
  /** While a dialog fills the screen, the hall, or the feature in its place, runs on but isn't drawn. */
  setCovered(isCovered: boolean): void;
  /** Where won blocks and cards fly to: the guest of `hall/main` whose root is named "collect". */
  getCollectionBtnNode(): Node;
}

/** The root of each board: `ResConfig.gameLayer`, `themeModePrefab` and `matchMode`. Between games it is hidden. */
export abstract class BoardLayer extends Component {
  /**
   * Begins a game. A curtain covers the screen for a classic game. For a confirmed one, the board covers it and hides
   * the hall. `isAgain` is for the next game after a loss, which has its pictures already. When a game is over, the
   * board calls the hall's `showMainLayer`.
   */
  abstract initLevelLayer(game: LoadedGame, isAgain?: boolean): void;
}

/** False when the board game that was asked for doesn't begin, true when a classic one does. */
export const EventMatchBeganResult = new TEvent<[started: boolean]>();

/** The player has followed a shared card into the game, or back to a running one. The card carries `query`. */
export const ShareCardInEvent = new TEvent<[query: Record<string, string>, isStart: boolean]>();

/** The hall is up to date. What players won elsewhere may fly to its collection now. */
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
  /** `resumeCallBack` runs before `closeFunc` when players close the settings by the cross, or by a tap beside them. */
  popCallbackCollect?: { resumeCallBack?: () => void };
}

/** The player writes to the makers. Listeners add to `info` what may explain the letter. */
export const UploadRuntimeInfoEvent = new TEvent<[info: Record<string, unknown>]>();

export interface MapUpdateData {
  /** Ends the current game. The default ends a board game. */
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
     * community 80, codes 90, entries of single apps 100 to 190, settings 200.
     */
    'hall/menu': undefined;
    /** Below the news on the first banner, 420 × 60; it moves with the meadow. */
    'hall/banner': undefined;
    /** Guests share these slots with the entrances of activities. Both are a `sticker`. */
    'hall/top-left': undefined;
    'hall/top-right': undefined;
    'hall/bottom-left': undefined;
    'hall/bottom-right': undefined;
    'hall/bottom': undefined;
  }
}
