import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import { Component } from '#engine';
import type { LoadedGame } from '#net/level-maps';

/** The hall: where players are while they play nothing, and through which everything that they play begins. */
export const Hall = new Feature<HallManager>();

export interface HallManager {
  /** A board game is over. Without `showHallUi` a feature is still there, which began that game. */
  showMainLayer(showHallUi?: boolean): void;
}

/** The root of `ResConfig.gameLayer`, which plays board games. Between them it sleeps beneath the hall. */
export abstract class BoardLayer extends Component {
  /** Begins a game while something covers the screen. When the game is over, it calls `showMainLayer` of the hall. */
  abstract initLevelLayer(game: LoadedGame): void;
}

/** Whether the board game that was asked for begins. */
export const EventMatchBeganResult = new TEvent<[started: boolean]>();

/** The player came by a card that somebody shared, and brings what is in it: at the start, or back to a running game. */
export const ShareCardInEvent = new TEvent<[query: Record<string, string>, isStart: boolean]>();

/** The hall is up to date: what was won elsewhere may fly to its collection now. */
export const CheckFlyItemToCollectionIconEvent = new TEvent();

/** Where the settings are opened. It decides what they offer. */
export enum SetupType {
  Common = 1,
  GameLayer = 2,
}

/** What `ResConfig.setupPop` is opened with. */
export interface SetupData {
  setupType: SetupType;
  /** Runs when the settings are closed. */
  closeFunc?: () => void;
  /** Its call runs before that when the player only wants to go on: by the cross, or a tap beside them. */
  popCallbackCollect?: { resumeCallBack?: () => void };
}

/** The player switched something on or off. */
export const SetupStatusEvent = new TEvent();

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
  /** Slots that guests share with the entrances of activities: they look like those, a `sticker`. */
  interface Places {
    'hall/top-left': undefined;
    'hall/top-right': undefined;
    'hall/bottom-left': undefined;
    'hall/bottom-right': undefined;
    'hall/bottom': undefined;
  }
}
