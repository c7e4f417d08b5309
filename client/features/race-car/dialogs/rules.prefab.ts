/*
 * Defines the race's rule page as three cards: earning batteries, driving for prizes, and the
 * final ranking.
 */
import { rulePage } from '#live/panel/rule-page';
import { GAS_ICON } from '../race-car-res';

/**
 * The figures are plain text and not read from the race's tables, so a change there has to be
 * repeated here.
 */
export default rulePage(
  [
    {
      picture: GAS_ICON,
      title: '做任务，攒电池',
      words: '比赛共7天。每天有5个任务，一天最多可得1680节电池。拿到第一节电池，就会加入一个20人的房间。',
    },
    {
      picture: 'race-car/image/entrance',
      title: '一节电池跑1米',
      words: '每300米有一份奖励：金币、砖块和装扮。终点在9600米。',
    },
    {
      picture: 'race-car/image/crown',
      title: '比名次，领大奖',
      words: '结束后按里程排名，先到者在前；冲线的人都拿第1名的奖励。结算2天后，没领的奖励会寄到邮箱。',
    },
  ],
  'race-car',
  'race-car-entrance',
);
