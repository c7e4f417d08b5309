/*
 * Drives a game to one moment of the race per export and stops there. `later` closes the welcome
 * and then runs the steps, while `welcome` itself stays on it. Scenes that need a kart on the road
 * start from `driver`, the others from the plain race day.
 */
import { pass, until } from '#engine/testing';
import { sleepsDays } from '#live/testing';
import { type RunningGame, scene } from '#testing';
import { enters } from '../dev-tools/testing';
import { RaceCarViewState } from './road/race-car-main';
import testScene from './test-scenes/race-car.prefab';
import { closesWelcome, earnsFuel, opensRoad, raceDay, skipsRun } from './testing';

const driver = { ...raceDay, with: ['race-car-driver'] };

/** A scene that closes the welcome first. */
const later = (options: typeof raceDay & { after?: number }, steps: (game: RunningGame) => Promise<unknown>) =>
  scene({ after: 0, ...options }, async (game) => {
    await closesWelcome(game);
    await steps(game);
  });

export default {
  welcome: scene(raceDay, ({ sees }) => sees('立即参与')),
  preview: later(raceDay, async (game) => {
    // The tests find the next race open after 28 days (1 + 6 + 21). 27 days stop shortly before
    // it.
    await sleepsDays(game, 27);
    await game.does('拉力赛');
  }),
  rules: later(raceDay, async (game) => {
    await opensRoad(game);
    await game.does('dialog-race-car-task/panel/close', 'help');
  }),
  missions: later(raceDay, async (game) => {
    game.server.gameEnded.tell({ uid: game.uid, kind: 'fennix', won: false, score: 71 });
    earnsFuel(game);
    await game.does('前往查看', '跳过', '开始挑战');
  }),
  fuel: later(raceDay, async (game) => {
    earnsFuel(game, 55);
    await pass(2);
  }),
  grid: later(driver, async (game) => {
    await opensRoad(game);
    await pass(5);
  }),
  racing: later(driver, async (game) => {
    const view = await opensRoad(game);
    // The 2.4 seconds count from the start of the run, so the length of the countdown doesn't
    // shift the picture.
    await until(() => view.currentState === RaceCarViewState.running);
    await pass(2.4);
  }),
  arrived: later(driver, async (game) => {
    await skipsRun(game);
    await pass(1);
  }),
  ranking: later(driver, async (game) => {
    // Stops 0.45 days short of the seven that lead to the podium in the scene below.
    await sleepsDays(game, 6.55);
    await skipsRun(game);
    await game.does('排行榜');
  }),
  podium: later(driver, async (game) => {
    await sleepsDays(game, 7);
    await skipsRun(game);
    await pass(3.4);
  }),
  'test-scene': scene({ after: 8 }, () => enters(testScene)),
};
