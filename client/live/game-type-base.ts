import { TEvent } from '#core/events/t-event';
import type { GAMETYPE } from '#core/game/game-type';
import type { ResStruct } from '#core/res-config';
import { Component } from '#engine';

/** The root of a feature that fills the screen. `mainRes` names the prefab that it stands on. */
export abstract class GameTypeBase extends Component {
  /** Why and how the feature was opened, in its own words. */
  abstract init(parameters: unknown): void;
}

/** Such a class, or only its `mainRes`: what starts with the game doesn't import a view. */
export type GameTypeClass = { readonly mainRes?: ResStruct };

/** Asks for a game or a feature, as the hall's own buttons do. */
export const GoToGameTypeEvent = new TEvent<[type: GAMETYPE, parameters?: unknown]>();

/** Asks for an activity with a screen of its own. */
export const NavigateToGameTypeEvent = new TEvent<[view: GameTypeClass, parameters?: unknown]>();

/** Something else is played now, or the hall is here again. */
export const GameTypeChangeEvent = new TEvent<[type: GAMETYPE]>();
