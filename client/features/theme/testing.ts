import { CollectAllCakeBlock } from '#core/events/event-bus';
import { GAMETYPE } from '#core/game/game-type';
import { saveDailyData } from '#core/player/player';
import { pass, until } from '#engine/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { planWin } from '#rules/testing';
import type { RunningGame } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { themeLevels } from '../../../server/features/theme/levels';
import { readMap } from '../../../server/services/day-levels';
import { gameOnServer, takes } from '../match/testing';

/** The options of a game on the event's first day. */
export const themeDay = { activities: ['theme'], day: 32 };

/** The same on the day before the event. Naming an activity would open it early, so `before` takes that back. */
export const preDay = {
  ...themeDay,
  day: 31,
  before: ({ store }: RunningGame['server']) => void store.table('calendar/theme').delete('0'),
};

export const noDialogs = (): Promise<unknown> => until(() => !PopManagerNew.instance.hasAnyPop());

/** Ends a newcomer's first daily game, after which the guide comes. */
export async function seesGuide({ sees }: RunningGame): Promise<void> {
  saveDailyData(false);
  await sees('btn-guide-pop');
}

/** The taps that clear a board of the game that was begun last. */
export const wayThrough = (game: RunningGame, board: 0 | 1): number[] =>
  planWin(readMap(themeLevels(game.server.clock.dayNumber).maps[board]!), gameOnServer(game).mapSeed);

/** Begins a theme level, and plays up to its second board. */
export async function reachesCakes(game: RunningGame, start = '主题挑战/btn'): Promise<void> {
  await game.taps(start);
  await game.sees('第 1 关');
  await takes(game, wayThrough(game, 0));
  await game.sees('第 2 关');
  await pass(1.5);
  await noDialogs();
}

export function earnsTiers(count: number): void {
  for (let tier = 0; tier < count; tier++) CollectAllCakeBlock.emit();
}

export async function entersScene({ sees }: RunningGame): Promise<void> {
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Theme);
  await sees('开始挑战');
  await pass(1);
}
