import type { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The pastry shop's birthday, whose levels build a cake. */
export const Theme = new Feature<ThemeManager>();

export interface ThemeManager {
  /** The match sends `resetCake` when a theme level begins. */
  readonly eventMgr: { readonly resetCake: TEvent };
  /** How many blocks of the second board have a cookie. */
  getCakeNum(): number;
  setTodayWin(won: boolean): void;
  /** Called when the server has accepted the result of a theme level. */
  countLevel(isPassed: boolean): void;
  /** The same for a result that was sent later, from the hall. `answer` is the server's. */
  takeLateResult(answer: object, isPassed: boolean): void;
}

/** The prefab that lies behind the board of theme levels, and its child that takes the party. */
export const CAKE_GROUND = { path: 'theme/prefab/theme-cake', guests: 'guests' };
