import { ETodayWinState } from '../game/game-result';
import { timeIsToday } from '../save/items';
import { getUserData } from '../save/save';
import { todayIsWin } from './player';

/** The player is new today and hasn't played yet. Then the hall draws attention to the first game only. */
export const isFirstGameDue = (): boolean =>
  todayIsWin() === ETodayWinState.none && timeIsToday(Number(getUserData().registerTime) / 1000);
