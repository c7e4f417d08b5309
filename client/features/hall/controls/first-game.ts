import { ETodayWinState } from '#core/game/game-result';
import { todayIsWin } from '#core/player/player';
import { timeIsToday } from '#core/save/items';
import { getUserData } from '#core/save/save';

/** The player is new today and has yet to play: nothing in the hall is louder than the way into that first game. */
export const isFirstGameDue = (): boolean =>
  todayIsWin() === ETodayWinState.none && timeIsToday(Number(getUserData().registerTime) / 1000);
