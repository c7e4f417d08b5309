/*
 * Plays the console of fleet tasks through taps and a simulated server, in one game that starts
 * once and serves all tests. Most tests put offers into the fleet's slots on the server, open the
 * console, act, and compare the row of members, the visible texts and the toasts. What a test
 * leaves in the fleet is reset before the next one, except the slots.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { pass, until } from '#engine/testing';
import {
  PS2C_GetRefreshSlotInfo_Ack as SlotAck,
  PS2C_GetSpaceshipTaskInfo_Ack as Snapshot,
  SpaceshipTask,
  SpaceshipTaskAckCode,
  ESpaceshipTaskType as Type,
} from '#messages/star-fleet';
import { bytesOf } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { playing, watchLimits } from '#testing';
import type { Fleet } from '../../../../server/features/star-fleet/fleet';
import { changeFleet, offerTask } from '../../../../server/features/star-fleet/testing';
import { onSlotExitEvent } from '../../planet-wheel/planet-wheel.api';
import { StarFleetDataManager } from '../data-manager';
import { StarFleetScoreUpdateEvent } from '../events';
import { flying } from '../race/testing';
import { opensTasks } from '../testing';
import { StarPeopleReceiveTaskItem } from './member-item';
import { StarFleetTaskList } from './task-list';

const game = await playing({ ...flying({ sizes: [3], job: 'chief' }), activities: ['star-fleet', 'cards'] });
const { server, uid, does, taps, sees, isSeen, shown, toasts } = game;
const manager = StarFleetDataManager.instance;
const mates = server.guilds.of(uid)!.members.filter((member) => member.uid !== uid);

const change = (fields: Partial<Fleet>) => changeFleet(server, uid, (fleet) => Object.assign(fleet, fields));
const offers = (TaskType: Type, slot = 0, fields = {}) => offerTask(server, uid, { TaskType, ...fields }, slot);
/**
 * The spread comes last, so a failure strikes one request unless the caller passes a count of its
 * own.
 */
const fails = (failure: object) => server.failures.set({ [messagePaths.planet]: { times: 1, ...failure } });

/** The members in their row from left to right, the selected one with a star. */
function row(): string[] {
  const items = shown(StarFleetTaskList).node.getAllBelow(StarPeopleReceiveTaskItem);
  // The order in the tree need not be the order on the screen, so x decides.
  items.sort((one, other) => one.node.x - other.node.x);
  return items.map(({ task, bg }) => `${task?.ReceiveUserId}${bg.tint === 0xffffff ? '' : '*'}`);
}
const others = mates.map((mate) => mate.uid);

beforeEach(() => {
  // Times are in seconds. An hour ahead, the mates' tasks outlast the ten minutes that the first
  // test sleeps.
  const times = { RefreshTime: 1, ExpireTime: server.clock.seconds + 3600 };
  const task = { TaskType: Type.ESpaceshipZandor, ItemId: 0, MaxProgress: 1, Progress: 0, Score: 100, ...times };
  change({
    sailors: {},
    tasksDone: 0,
    taken: others.map((id, at) => ({ ...task, TaskId: 900 + at, ReceiveUserId: id })),
  });
  // Abandonments live in a table of their own, which resetting the fleet doesn't clear.
  server.store.table('starFleet/abandons').delete(uid);
});

test('accepting, abandoning, revoking and a refill in quick turns keep the row whole', async () => {
  offers(Type.ESpaceshipMahjong, 0, { MaxProgress: 2 });
  offers(Type.ESpaceshipFennix, 1);
  await opensTasks(game);
  await does('offer-0', '接受');
  await sees('在麻将中获胜2局');
  expect([row(), isSeen('前往'), isSeen('待刷新')]).toEqual([[`${uid}*`, ...others], true, true]);

  await does('offer-1');
  expect([row(), isSeen('接受')]).toEqual([[uid, ...others], false]);
  // The button acts on what is selected: here it revokes the offer, and after the look at the
  // player's own task below it abandons that task.
  await does('give-up', 'confirm');
  await sees('今日单人任务可撕毁：1/5');

  shown(StarFleetTaskList)
    .node.getAllBelow(StarPeopleReceiveTaskItem)
    .find(({ index }) => index === 0)!
    .look();
  await does('give-up', 'confirm');
  await sees('我的任务完成次数：1/5');
  expect([row(), isSeen('任务进度:')]).toEqual([others, false]);

  // The sleep is in hours: 0.17 × 3600 = 612 seconds, after which the waiting slots have offers
  // again.
  await game.sleeps(0.17);
  await until(() => !isSeen('待刷新'));
  expect(toasts).toEqual(['领取任务成功', '撕毁任务成功', '放弃任务成功', '任务已更新']);

  // At midnight the list asks again, though the first answer is lost.
  server.store.table('starFleet/revokes').delete(server.guilds.of(uid)!.id);
  fails({ reply: 'cut' });
  // The event alone stands for midnight, as the clock isn't moved on. The count falls from 1/5 to
  // 0/5 because the guild's revocations were deleted above.
  OnDayPassedEvent.emit();
  await sees('今日单人任务可撕毁：0/5');

  // After a refusal it doesn't ask again.
  const asks = vi.spyOn(manager, 'reqGetSpaceshipTaskInfo');
  onTestFinished(() => asks.mockRestore());
  const refusal = new Snapshot({ code: SpaceshipTaskAckCode.Fail });
  fails({ body: Buffer.from(bytesOf(refusal)).toString() });
  OnDayPassedEvent.emit();
  await pass(5);
  expect(asks).toHaveBeenCalledTimes(1);
});

test('after a step whose answer is lost the cover goes, and the console shows what the server has', async () => {
  const runOut = watchLimits();
  offers(Type.ESpaceshipMahjong);
  await opensTasks(game);
  await does('offer-0');
  // With a cut reply the server still takes the step and just its answer is lost, so the player's
  // task shows in the row afterwards.
  fails({ reply: 'cut' });
  await does('接受');
  expect([row(), isSeen('前往')]).toEqual([[`${uid}*`, ...others], true]);

  await does('give-up');
  fails({ reply: 'never' });
  await does('confirm');
  expect(isSeen('loading')).toBe(true);
  await runOut();
  await pass(1);
  // Both steps took effect on the server, yet no toast announces them, since neither answer
  // arrived.
  expect([row(), isSeen('loading'), manager.myTask, toasts]).toEqual([others, false, undefined, []]);
});

test('an offer that a mate was quicker to take leaves the console', async () => {
  offers(Type.ESpaceshipMahjong);
  await opensTasks(game);
  await does('offer-0');
  // The slot changes on the server after the console has drawn the offer, so the tap tries to
  // accept something that is gone.
  changeFleet(server, uid, ({ slots }) => slots.splice(0, 1, { refillAt: server.clock.seconds + 600 }));
  await does('接受');
  expect([row(), isSeen('待刷新'), isSeen('接受'), isSeen('loading')]).toEqual([others, true, false, false]);
});

// Each limit is a function, because the table is built before beforeEach resets the fleet. 88
// finished tasks are enough: with the two that the mates still hold they make 90, the planet's
// total.
test.each([
  ['您的任务次数已用完，无法再次接取任务！', () => change({ sailors: { [uid]: { score: 0, chancesUsed: 5 } } })],
  ['星球领取任务次数已达上限！', () => change({ tasksDone: 88 })],
  [
    '您今日放弃次数已达上限，无法再次接取！',
    () => server.store.table('starFleet/abandons').set(uid, { day: server.clock.day, record: { count: 2 } }),
  ],
])('a player who has reached a limit reads %s', async (text, reach) => {
  offers(Type.ESpaceshipMahjong);
  reach();
  await opensTasks(game);
  await does('offer-0', '接受');
  expect([toasts, isSeen('loading')]).toEqual([[text], false]);
});

test('an overdue slot asks every three seconds, and the player is told only of its new offer', async () => {
  changeFleet(server, uid, ({ slots }) => slots.splice(0, 1, { refillAt: server.clock.seconds + 4 }));
  await opensTasks(game);
  const asks = vi.spyOn(manager, 'reqUpdateTask');
  onTestFinished(() => asks.mockRestore());
  const late = new SlotAck({ code: SpaceshipTaskAckCode.Success, taskInfo: { RefreshTime: 1 } });
  fails({ body: Buffer.from(bytesOf(late)).toString(), times: 2 });
  // Due after 4 seconds, the slot asks at about 4 and 7 and gets an answer without a task both
  // times. The third request, at about 10, brings an offer and ends the asking.
  await pass(8);
  expect([asks.mock.calls.length, toasts]).toEqual([2, []]);
  await pass(10);
  expect([asks.mock.calls.length, toasts]).toEqual([3, ['任务已更新']]);
});

test('a task that runs out while its owner looks at it makes room for the next', async () => {
  offers(Type.ESpaceshipMahjong);
  offers(Type.ESpaceshipFennix, 1);
  await opensTasks(game);
  await does('offer-0', '接受');
  // Twelve hours, longer than the task lives. The mates' tasks last just one, so only the player's
  // entries are compared below.
  await game.sleeps(12);
  expect(manager.myTask).toBeUndefined();
  await does('offer-1', '接受');
  expect(row().filter((each) => each.startsWith(uid))).toEqual([`${uid}*`]);
});

test('prizes of the wheel count towards the task, but only after all listeners have heard of them', async () => {
  offers(Type.ESpaceshipWheel, 0, { ItemId: 160002, MaxProgress: 5 });
  await opensTasks(game);
  await does('offer-0', '接受');
  await sees('在转盘中获得5个铃铛');
  const heard: number[] = [];
  onTestFinished(onSlotExitEvent.on(() => heard.push(manager.myTask!.Progress))!);
  // The goal is 5 and a bell prize counts 3. The listener notes the progress from before each
  // prize is counted: 0, then 3, still 3 because 160001 is another item, then 5 because 3 + 3 is
  // capped at the goal.
  for (const ItemId of [160002, 160001, 160002, 160002]) {
    onSlotExitEvent.emit([{ ItemId, ItemType: 16, ItemCount: 3 }]);
    await pass(0.1);
  }
  expect(heard).toEqual([0, 3, 3, 5]);
});

test('a task that a game has finished is celebrated once, though the wheel has asked for it before', async () => {
  offers(Type.ESpaceshipZandor);
  await opensTasks(game);
  await does('offer-0', '接受', 'console/close');
  server.store.transaction(() => server.gameEnded.tell({ uid, kind: 'zandor', won: true }));
  // This request learns of the finished task while the console is closed, and must not use up the
  // celebration due at the next opening.
  await manager.reqGetSpaceshipTaskInfo();
  for (const _ of ['first', 'again']) {
    await opensTasks(game);
    await pass(2);
    await does('console/close');
  }
  expect(toasts).toEqual(['领取任务成功', '任务已完成']);
});

test('a task whose goal is reached already is finished at once, and the closing console tells the race', async () => {
  server.store.transaction(() => server.gameEnded.tell({ uid, kind: 'daily', won: false, percent: 60 }));
  offers(Type.ESpaceshipMainGame, 0, { MaxProgress: 50 });
  await opensTasks(game);
  await does('offer-0');
  await taps('接受');
  await taps('offer-1');
  await sees('100%');
  await sees('星球任务完成次数：1/90');
  expect([row(), toasts]).toEqual([others, ['领取任务成功', '任务已完成']]);
  await does('成员贡献');
  await sees('150');
  // Listening starts before the tap, since the event may come while the console closes.
  const heard = StarFleetScoreUpdateEvent.once();
  await taps('console/close');
  expect(await heard).toBe(150);
});

test('placeholders without a value stay in the description', () => {
  const desc = (fields: Partial<SpaceshipTask>) =>
    manager.getTaskDesc(new SpaceshipTask({ Desc: '{0}/{1}/{2}', ...fields }));
  // {0} takes MaxProgress and {1} the item, which for a card task is its bare number, 2. {2} has
  // no value in either case.
  expect([desc({ ItemId: 7 }), desc({ MaxProgress: 3, ItemId: 2, TaskType: Type.ESpaceshipCard })]).toEqual([
    expect.stringMatching(/^\{0\}\/.+\/\{2\}$/),
    '3/2/{2}',
  ]);
});
