// Nothing in the game uses this.

import { Item } from '#messages/common';
import { ItemId, ItemType } from '#schema/items';
import {
  backgroundOf,
  type GameCircleMainPageInfo,
  type GameCircleTaskInfo,
  type GameCircleTaskPageInfo,
  GameCircleTaskPopData_TaskState as State,
  WXGameCirclePageLink,
} from './game-circle-task-pop-data';

/** Pages for working on the circle's view without a host or a server. Only scenes show them. */

const kinds = [
  { ItemId: ItemId.PlanetCoin, ItemCount: 80 },
  { ItemId: ItemId.AdCard, ItemCount: 1 },
  { ItemId: ItemId.AdCard, ItemCount: 3 },
];

/**
 * `Math.random` stays below 1, so the index stays within the list: 0.5 gives floor(1.5) = 1, a
 * single `AdCard`.
 */
export const randomAFakeRewardItem = (): Item =>
  new Item({ ItemType: ItemType.prop, ...kinds[Math.floor(Math.random() * kinds.length)] });

/**
 * Joining is left to chance, so the page comes up either with the join button alone or with the
 * visit and reward buttons side by side.
 */
export const getMainPageInfo = (): GameCircleMainPageInfo => ({
  id: 1,
  isAlreadyGetReward: false,
  isAlreadyJoined: Math.random() < 0.5,
  rewardArray: [randomAFakeRewardItem(), randomAFakeRewardItem()],
  rewardIntroduce: '加入游戏圈',
  rewardPicUrl: '',
  backgroundPicUrl: backgroundOf('joined'),
  functionBtnJumpUrl: WXGameCirclePageLink,
});

/**
 * The defaults make a mission of one step, and `fields` comes last to override them. `sort`
 * follows the id, which puts higher ids further up.
 */
const task = (id: number, taskIntroduce: string, fields: Partial<GameCircleTaskInfo>): GameCircleTaskInfo => ({
  id,
  taskIntroduce,
  rewardArray: [randomAFakeRewardItem()],
  rewardPicUrl: '',
  curProgress: 1,
  needAmount: 1,
  maxTimes: 1,
  finishTimes: 0,
  curState: State.READY_DO,
  sort: id,
  isValid: true,
  ...fields,
});

/**
 * Mission 8 has two rewards and so shows the gift, with its bar at 2/5 = 0.4. Mission 10 is
 * invalid and gets no row. `getTime` counts milliseconds, hence the division into seconds.
 */
export const getTaskPageInfo = (): GameCircleTaskPageInfo => ({
  tasksEndTime: new Date(2026, 0, 12).getTime() / 1000,
  taskList: [
    task(7, '发布 1 个视频', { curState: State.FINISH_TASK, finishTimes: 1 }),
    task(8, '给官方的 5 个帖子点赞', {
      rewardArray: [randomAFakeRewardItem(), randomAFakeRewardItem()],
      curProgress: 2,
      needAmount: 5,
      maxTimes: 3,
    }),
    task(10, '参与本周话题', { isValid: false }),
  ],
});
