import { ResConfig } from '#core/res-config';
import { refuse } from '#host/testing';
import { scene } from '#testing';
import { entersCircle } from './testing';

const vote = { activities: ['skin-vote'] };
const toBoard = ['menu', '咪波咪波社区'];

const after = (steps: string[], counts = {}, answers = {}) =>
  scene(vote, async (game) => {
    await entersCircle(game, counts, answers);
    for (const each of steps) await game.taps(each);
  });

export default {
  vote: after(toBoard),
  account: after([...toBoard, '公众号']),
  joined: after(['游戏圈'], { 1: 1 }),
  missions: after(['游戏圈', '每日任务'], { 4: 5 }),
  permission: after(['游戏圈', '获取授权'], {}, { getGameClubData: refuse('auth deny') }),
  'account-alone': scene(({ open }) => open(ResConfig.wxPublicAccount)),
  consent: scene(({ open }) => open(ResConfig.wxClubAuthPop)),
};
