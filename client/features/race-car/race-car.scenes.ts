import { ResConfig } from '#core/res-config';
import { pass, until } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { type RunningGame, scene } from '#testing';
import { RaceCarViewState } from './road/race-car-main';
import { earnsFuel, opensRoad, skipsRun, sleepsDays } from './testing';

const open = { activities: ['race-car'] };
const driver = { ...open, with: ['race-car-driver'] };

async function closesWelcome({ does }: RunningGame): Promise<void> {
  await does('dialog-race-car-welcome/panel/close');
}

export default {
  preview: scene({ ...open, calendar: true, day: 22 }, ({ taps }) => taps('拉力赛')),
  welcome: scene(open, ({ sees }) => sees('立即参与')),
  rules: scene(open, async (game) => {
    await closesWelcome(game);
    await game.open(ResConfig.universalRulePop, { actType: EActivityType.RaceCarActivity, only: true });
  }),
  missions: scene(open, async (game) => {
    game.server.gameEnded.tell({ uid: game.uid, kind: 'fennix', won: false, score: 71 });
    await closesWelcome(game);
    earnsFuel(game);
    await game.taps('前往查看');
    await game.does('跳过', '开始挑战');
  }),
  fuel: scene({ ...open, after: 2 }, async (game) => {
    await closesWelcome(game);
    earnsFuel(game, 55);
  }),
  grid: scene({ ...driver, after: 5.3 }, async (game) => {
    await closesWelcome(game);
    await opensRoad(game);
  }),
  racing: scene({ ...driver, after: 2.5 }, async (game) => {
    await closesWelcome(game);
    const view = await opensRoad(game);
    await until(() => view.currentState === RaceCarViewState.running);
  }),
  arrived: scene({ ...driver, after: 1 }, async (game) => {
    await closesWelcome(game);
    await skipsRun(game);
  }),
  ranking: scene(driver, async (game) => {
    await closesWelcome(game);
    await sleepsDays(game, 6.5);
    await skipsRun(game);
    await game.taps('排行榜');
  }),
  podium: scene({ ...driver, after: 3 }, async (game) => {
    await closesWelcome(game);
    await sleepsDays(game, 7);
    await skipsRun(game);
    await pass(0.2);
  }),
};
