import { TEvent } from '#core/events/t-event';
import type { GAMETYPE } from '#core/game/game-type';
import type { ResStruct } from '#core/res-config';
import { Component } from '#engine';

/** The root of a feature that fills the screen. `mainRes` names the prefab that it stands on. */
export abstract class GameTypeBase extends Component {
  /** The parameters say why and how the feature was opened. Each feature has its own. */
  abstract init(parameters: unknown): void;
}

/** A subclass of `GameTypeBase`, or only its `mainRes`, for callers that start with the game and import no views. */
export type GameTypeClass = { readonly mainRes?: ResStruct };

/** Asks for a game or a feature, as the hall's own buttons do. */
export const GoToGameTypeEvent = new TEvent<[type: GAMETYPE, parameters?: unknown]>();

/** Asks for an activity with a screen of its own. */
export const NavigateToGameTypeEvent = new TEvent<[view: GameTypeClass, parameters?: unknown]>();

/** The player has begun to play something else, or is back in the hall. */
export const GameTypeChangeEvent = new TEvent<[type: GAMETYPE]>();
