import type { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The pastry shop's birthday, whose levels build a cake. */
export const Theme = new Feature<ThemeManager>();

export interface ThemeManager {
  /** The board tells `resetCake` when a theme level begins. */
  readonly eventMgr: { readonly resetCake: TEvent };
  /** How many blocks of the second board are cakes. */
  getCakeNum(): number;
  setTodayWin(won: boolean): void;
  /** The server has accepted the result of a theme level. */
  countLevel(isPassed: boolean): void;
  /** The same with its answer, for a result that the hall has sent. */
  takeLateResult(answer: object, isPassed: boolean): void;
}

/** The prefab that lies behind the board of theme levels, and its child that takes the party. */
export const CAKE_GROUND = { path: 'theme/prefab/theme-cake', guests: 'guests' };
