import { until } from '#engine/testing';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import { ERaceCarMissionType } from '#messages/race-car';
import type { RunningGame } from '#testing';
import { RaceCarDataMgr } from './race-car-data-mgr';
import { raceView } from './race-car-res';
import { RaceCarMain, RaceCarViewState } from './road/race-car-main';

/** The options of a game on the first day of a race. */
export const raceDay = { activities: ['race-car'], day: 23 };

export const closesWelcome = ({ does }: RunningGame): Promise<void> => does('dialog-race-car-welcome/panel/close');

/** Wins the day's game on the server, and claims its fuel as the end dialog does. */
export function earnsFuel({ server, uid }: RunningGame, percent = 100): void {
  server.gameEnded.tell({ uid, kind: 'daily', won: percent === 100, percent });
  RaceCarDataMgr.instance.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarDefaultGame);
}

export async function opensRoad(game: RunningGame): Promise<RaceCarMain> {
  NavigateToGameTypeEvent.emit(raceView);
  await game.sees('race-car/touch-zone');
  const view = game.shown(RaceCarMain);
  await until(() => view.carContainer.children.length > 0);
  return view;
}

/** Opens the road, and skips the run. Then all cars have arrived. */
export async function skipsRun(game: RunningGame): Promise<RaceCarMain> {
  const view = await opensRoad(game);
  await until(() => view.currentState >= RaceCarViewState.running);
  if (view.currentState === RaceCarViewState.running) await game.taps('跳过');
  return view;
}
