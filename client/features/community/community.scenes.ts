/*
 * Defines scenes that bring a running game to one view of the community. `after` enters the circle
 * with given counts and host answers and then taps its way there, while `sample` draws made-up
 * data over a loaded page. Two scenes open their dialogs directly.
 */
import { ResConfig } from '#core/res-config';
import { refuse } from '#host/testing';
import { type RunningGame, scene } from '#testing';
import { GameCircleTaskPopMain } from './circle/game-circle-task-pop-main';
import { GameCircleTaskPopTask } from './circle/game-circle-task-pop-task';
import { getMainPageInfo, getTaskPageInfo } from './circle/sample-data';
import { entersCircle } from './testing';

const vote = { activities: ['skin-vote'] };
const toBoard = ['menu', '咪波咪波社区'];

/**
 * `counts` sets what the player has done in the circle: `{ 1: 1 }` makes a member whose reward is
 * open. The taps run one after another, as each needs the view opened by the one before.
 */
const after = (steps: string[], counts = {}, answers = {}) =>
  scene(vote, async (game) => {
    await entersCircle(game, counts, answers);
    for (const each of steps) await game.taps(each);
  });

/**
 * `show` comes last, because the page has to be open and its loaded data would otherwise replace
 * the sample.
 */
const sample = (tab: string, show: (game: RunningGame) => void) =>
  scene(async (game) => {
    await entersCircle(game);
    for (const each of ['游戏圈', tab]) await game.taps(each);
    show(game);
  });

export default {
  vote: after(toBoard),
  account: after([...toBoard, '公众号']),
  joined: after(['游戏圈'], { 1: 1 }),
  member: scene(async (game) => {
    await entersCircle(game, { 1: 1 });
    for (const each of ['游戏圈', '领取奖励']) await game.taps(each);
  }),
  missions: after(['游戏圈', '每日任务'], { 4: 5 }),
  'sample-home': sample('首页', ({ shown }) => shown(GameCircleTaskPopMain).show(getMainPageInfo())),
  'sample-missions': sample('每日任务', ({ shown }) => shown(GameCircleTaskPopTask).show(getTaskPageInfo())),
  refused: after(['游戏圈'], {}, { getGameClubData: refuse('auth deny') }),
  permission: after(['游戏圈', '获取授权'], {}, { getGameClubData: refuse('auth deny') }),
  'account-alone': scene(({ open }) => open(ResConfig.wxPublicAccount)),
  consent: scene(({ open }) => open(ResConfig.wxClubAuthPop)),
};
