/*
 * Checks how the manager of activities keeps and renews what the server tells, with a server clock
 * that stands still while `run` and `pass` move the client's. Status requests tell which runs
 * exist and in which phase; data requests fetch the stages of one activity, from which the manager
 * picks. The calendar is shared and not emptied after a test, so tests replace a run under the
 * same key, delete it, or clear all through `enter`.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { answers, pass, run } from '#engine/testing';
import { playIn } from '#host/testing';
import {
  EActivityStatus,
  EActivityType,
  GetActivityStatusAck,
  GetUserActivityDataAck,
  type UserActivityInfo,
} from '#messages/activity';
import { ReturnStatusEvent } from '#net/join-game';
import { enterServer } from '#net/testing';
import { bytesOf, type Values } from '#schema/message';
import { holdNextAnswer } from '../testing/line-trouble';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from './activity-data-mgr';

const now = Date.parse('2025-03-07T12:00') / 1000;
const { server, machine } = await enterServer({ clock: { time: now * 1000, stopped: true } });
machine.time = now * 1000;
const runs = server.calendar.singles;
const { SprintActivity, CardActivity, CelebrationActivity, DragonBoatActivity } = EActivityType;

let activities: ActivityDataMgr;
// A new manager has no answer to share yet, so its first request really is sent. The client's
// clock goes back too, because `run` moves it.
beforeEach(() => {
  activities = new ActivityDataMgr();
  machine.time = now * 1000;
});
afterEach(() => server.failures.set({}));

/**
 * Effective, with ten seconds left. As the server's clock stands still, its answers stay the same
 * however far a test moves the client's.
 */
const open = { announced: now - 20, opens: now - 10, closes: now + 10, ends: now + 20 };

test('an activity goes through its phases', async () => {
  runs.set('7', { type: SprintActivity, announced: now, opens: now + 10, closes: now + 20, ends: now + 30 });
  const seen = [];
  for (const time of [now - 1, now, now + 10, now + 20, now + 30]) {
    server.clock.set({ time: time * 1000, stopped: true });
    const manager = new ActivityDataMgr();
    await manager.reqActivityStatus();
    const info = manager.getActivityStatus(SprintActivity);
    expect(manager.getActivityStatusById(7)).toBe(info);
    seen.push([info?.status, info?.endTime]);
  }
  const { Pre, Effective, Settle } = EActivityStatus;
  // A phase begins at the very second the one before it ends, and `endTime` belongs to the phase,
  // not to the run: at now + 10 the activity is already effective, until now + 20.
  expect(seen).toEqual([
    [undefined, undefined],
    [Pre, now + 10],
    [Effective, now + 20],
    [Settle, now + 30],
    [undefined, undefined],
  ]);
  server.clock.set({ time: now * 1000, stopped: true });
});

test('a day begins with an answer of its own, however fresh the last one is', async () => {
  await activities.reqActivityStatus();
  // Listens only from here, so the first answer isn't counted. No time passes before the second
  // request, which would share that answer if the day hadn't changed.
  const heard = vi.fn();
  onTestFinished(ActivityInfoUpdateEvent.on(heard)!);
  OnDayPassedEvent.emit();
  await activities.reqActivityStatus();
  expect(heard).toHaveBeenCalledOnce();
});

test('players who turn out to be returning get their activities, also when the earlier answer comes last', async () => {
  // Holds back an answer from before the cards are in the calendar. When it arrives at last, it
  // must not replace the newer one that knows them.
  const arrives = holdNextAnswer('activity/status');
  const first = activities.reqActivityStatus();
  await answers();
  runs.set('7', { type: CardActivity, ...open });
  onTestFinished(() => void runs.delete('7'));
  ReturnStatusEvent.emit();
  await answers();
  expect(activities.checkActivityOpen(CardActivity)).toBe(true);
  await arrives();
  await first;
  expect(activities.checkActivityOpen(CardActivity)).toBe(true);
});

test('callers within three seconds share one answer', async () => {
  runs.set('7', { type: SprintActivity, ...open });
  const heard = vi.fn();
  const leave = ActivityInfoUpdateEvent.on(heard)!;
  await Promise.all([activities.reqActivityStatus(), activities.reqActivityStatus()]);
  run(2);
  runs.delete('7');
  // Two seconds after the answer it is still shared, so the deleted run counts as open. Two more
  // seconds pass the limit of three, and the next request fetches a new answer.
  await activities.reqActivityStatus();
  expect(activities.checkActivityOpen(SprintActivity)).toBe(true);
  run(2);
  await activities.reqActivityStatus();
  expect(activities.checkActivityOpen(SprintActivity)).toBe(false);
  // Two answers for four requests. The 0 means that the news concerns all types.
  expect(heard.mock.calls).toEqual([[0], [0]]);
  leave();
});

test.each([{ reply: 'cut' }, { status: 502 }, { code: 10001 }] as const)(
  'known activities stay while the server fails with %o, and its next answer counts',
  async (failure) => {
    runs.set('7', { type: DragonBoatActivity, ...open });
    await activities.reqActivityStatus();
    await activities.reqActivityInfo(DragonBoatActivity);
    const stage = activities.getActivityData(DragonBoatActivity);
    const paths = ['status', 'info'].map((name) => `/mibo/v1/game/activity/${name}`);
    // Each path fails twice. The requests are repeated without another call from the test, and the
    // third try gets through within the seven seconds below.
    server.failures.set(Object.fromEntries(paths.map((path) => [path, { ...failure, times: 2 }])));
    runs.set('8', { type: CardActivity, ...open });
    run(4);
    await Promise.all([activities.reqActivityStatus(), activities.reqActivityInfo(DragonBoatActivity)]);
    expect(stage).toBeDefined();
    expect(activities.getActivityData(DragonBoatActivity)).toBe(stage);
    expect([DragonBoatActivity, CardActivity].map((type) => activities.checkActivityOpen(type))).toEqual([true, false]);
    await pass(7);
    expect(activities.checkActivityOpen(CardActivity)).toBe(true);
    expect(activities.getActivityData(DragonBoatActivity)).not.toBe(stage);
    runs.delete('8');
  },
);

test('a refusal of the message itself is an answer: no activity runs', async () => {
  runs.set('7', { type: SprintActivity, ...open });
  await activities.reqActivityStatus();
  // Unlike the failures above, this reply arrives whole, and its own code says no. That counts as
  // an answer, so the known run is dropped.
  const refusal = bytesOf(new GetActivityStatusAck({ code: GetActivityStatusAck.AckCode.Fail }));
  server.failures.set({ '/mibo/v1/game/activity/status': { body: String.fromCharCode(...refusal) } });
  run(4);
  await activities.reqActivityStatus();
  expect([activities.initEnd, activities.checkActivityOpen(SprintActivity)]).toEqual([true, false]);
});

/** Opens an activity of each type, for which the server tells these stages. */
async function enter(stages: Partial<Record<EActivityType, Values<UserActivityInfo>[]>>): Promise<void> {
  for (const [id] of runs.entries()) runs.delete(id);
  for (const type of Object.keys(stages)) runs.set(type, { type: Number(type), ...open });
  await activities.reqActivityStatus();
  for (const [type, activityData] of Object.entries(stages)) {
    const { Success } = GetUserActivityDataAck.AckCode;
    const answer = bytesOf(new GetUserActivityDataAck({ code: Success, activityData }));
    // The status has to come from the test server before this, because the platform's `request`
    // now gives the same data answer whatever is asked. It is replaced again for each type.
    playIn(Platform.wx, {
      request: ({ success }: { success(reply: object): void }) => success({ statusCode: 200, data: answer }),
    });
    await activities.reqActivityInfo(Number(type));
  }
}
/**
 * `progress` repeats the index, so a progress read later tells which stage it came from. The whole
 * activity ends only after 100 seconds, so `indexEndTime` decides in these tests.
 */
const stage = (activityIndex: number, end: number, realStartTime = 0) => ({
  activityIndex,
  realStartTime,
  indexEndTime: end,
  progress: activityIndex,
  activityConfig: { endTime: now + 100 },
});

test('the stage that counts is the first one that isn’t over', async () => {
  // Given out of order. Stage 1 ends at this very second and is over, so 2 counts. After 25
  // seconds 3 does, which ends at 30, and after 35 none is left.
  await enter({ [SprintActivity]: [stage(3, now + 30), stage(1, now), stage(2, now + 20)] });
  const current = () => activities.getActivityData(SprintActivity)?.activityIndex;
  expect(current()).toBe(2);
  run(25, 1);
  expect(current()).toBe(3);
  run(10, 1);
  expect(current()).toBeUndefined();
});

// The boolean says whether races are open. While they are closed, the earlier `realStartTime` wins
// between boats and celebration: 0 comes before now + 1, but now + 2 comes after it. Cards without
// a stage give 0, and no activity at all gives undefined.
test.each<[string, boolean, Parameters<typeof enter>[0], number | undefined]>([
  ['the sprint', true, { [SprintActivity]: [stage(1, now + 9)], [CelebrationActivity]: [stage(2, now + 9)] }, 1],
  [
    'the celebration while races are closed',
    false,
    { [SprintActivity]: [stage(1, now + 9)], [CelebrationActivity]: [stage(2, now + 9)] },
    2,
  ],
  [
    'the boats that begin first',
    false,
    { [DragonBoatActivity]: [stage(1, now + 9)], [CelebrationActivity]: [stage(2, now + 9, now + 1)] },
    1,
  ],
  [
    'the celebration to come',
    false,
    { [DragonBoatActivity]: [stage(1, now + 9, now + 2)], [CelebrationActivity]: [stage(2, now + 9, now + 1)] },
    2,
  ],
  ['the cards', false, { [CardActivity]: [] }, 0],
  ['nothing', false, {}, undefined],
])('the ends of games show %s', async (_, isOpen, stages, progress) => {
  vi.spyOn(GameModelDataManager.instance, 'isOpen').mockReturnValue(isOpen);
  await enter(stages);
  expect(activities.getRushData()?.progress).toBe(progress);
});

test('a game’s result tells the progress of today', async () => {
  await enter({ [SprintActivity]: [stage(1, now + 9)] });
  const progress = () => activities.getActivityData(SprintActivity)!.progress;
  activities.updateActivityProgress(SprintActivity, 0);
  expect(progress()).toBe(0);
  const boats = { today_old_progress: 3, today_highest_progress: 30 };
  const cards = { today_old_progress: 5, today_highest_progress: 50 };
  activities.gameRaceData = { dragon_boat: boats, card_activity: cards };
  expect(activities.getGameRaceData('common')).toEqual(cards);
  // With race data present, 0 gives way to the cards' highest of today, 50, while the 70 below is
  // taken as it is. Without such data, 0 stayed 0.
  activities.updateActivityProgress(SprintActivity, 0);
  expect(progress()).toBe(50);
  activities.updateActivityProgress(SprintActivity, 70);
  expect(progress()).toBe(70);
});
