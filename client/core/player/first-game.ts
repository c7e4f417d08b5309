import { ETodayWinState } from '../game/game-result';
import { timeIsToday } from '../save/items';
import { getUserData } from '../save/save';
import { todayIsWin } from './player';

/** The player is new today and has yet to play: nothing in the hall is louder than the way into that first game. */
export const isFirstGameDue = (): boolean =>
  todayIsWin() === ETodayWinState.none && timeIsToday(Number(getUserData().registerTime) / 1000);
