/*
 * Runs activity masks against a simulated server that can be made to fail, and checks that flags
 * count at once in the game and reach the server in the end. The tests share one player, one
 * server and one ActivityDataMgr, so each mask of a run starts from what the server has stored,
 * with the local masks dropped.
 */
import { expect, test, vi } from 'vitest';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { answers, pass } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { playing } from '#testing';
import { ActivityDataMgr } from './activity-data-mgr';
import { ActivityMask } from './activity-mask';

const { server, uid } = await playing({ hall: false });
const type = EActivityType.ProvinceActivity;
const PATH = '/mibo/v1/game/activity/set_mask';

/** The mask that the game gets when it starts while this run is open. */
async function maskOfRun(id: number): Promise<ActivityMask> {
  const { singles } = server.calendar;
  for (const [other] of [...singles.entries()]) singles.delete(other);
  singles.set(`${id}`, { type, announced: 0, opens: 0, closes: 2 ** 31, ends: 2 ** 31 });
  // Outlasts the 3 seconds in which callers share an answer, so that the request below really goes
  // out.
  await pass(4);
  // Else markFlags would lay the local mask over the server's, and hide what was stored.
  ActivityDataMgr.instance.masks.clear();
  await ActivityDataMgr.instance.reqActivityStatus();
  const { mask, activityId } = ActivityDataMgr.instance.getActivityStatus(type)!;
  const flags = new ActivityMask(mask, type, activityId);
  await answers();
  return flags;
}

test('two flags set at once survive a failed first write and a restart; the next run starts clear', async () => {
  // The largest id that fits: 32767 << 16 is 0x7fff_0000, still positive.
  const mask = await maskOfRun(32767);
  server.failures.set({ [PATH]: { reply: 'cut', times: 1 } });
  mask.changeMaskValueAt(true, 0);
  mask.changeMaskValueAt(true, 15);
  await answers();
  await server.restart();

  const later = await maskOfRun(32767);
  expect([0, 1, 15].map((bit) => later.getValueAt(bit))).toEqual([true, false, true]);
  expect(later.changeMaskValueAt(false, 0)).toBe(0x7fff_8000);

  // The stored id is 32767, so the constructor starts over with 7 << 16. That overwrites the
  // earlier run's flags for good.
  expect((await maskOfRun(7)).maskValue).toBe(7 << 16);
  expect((await maskOfRun(32767)).maskValue16).toBe(0);
});

test('a flag whose write fails again and again counts at once, and for the server as soon as it is well', async () => {
  const mask = await maskOfRun(8);
  server.failures.set({ [PATH]: { status: 503, times: 6 } });
  mask.changeMaskValueAt(true, 1);
  expect(mask.maskValue16).toBe(0b10);
  // The server's next answer doesn't take the flag away.
  OnDayPassedEvent.emit();
  // Asks anew, because the event has dropped the shared request. markFlags then puts the local
  // mask over the one in the answer.
  await ActivityDataMgr.instance.reqActivityStatus();
  expect(ActivityDataMgr.instance.getActivityStatus(type)!.mask).toBe(mask.maskValue);
  expect((await maskOfRun(8)).maskValue16).toBe(0b10);
});

test('an ill server hears of all activities together, ever more seldom, and of each once it is well', async () => {
  const sent = vi.spyOn(globalThis, 'fetch');
  const told = () => sent.mock.calls.filter(([address]) => `${address}`.includes(PATH)).length;
  server.failures.set({ [PATH]: { status: 502 } });
  const types = [1, 2, 3, 4, 5, 6, 7, 8, 9];
  // The stored id is 7 already, so the constructor writes nothing and only the flag is sent.
  for (const each of types) new ActivityMask(7 << 16, each, 7).changeMaskValueAt(true, each);
  await pass(600, 5);
  expect(told()).toBeLessThan(90);
  server.failures.set({});
  await pass(130, 5);
  const kept = server.store.table<number>('activityMasks');
  // Type 3, for example, must have (7 << 16) | 8, which is 458760.
  expect(types.map((each) => kept.get(`${uid} ${each}`))).toEqual(types.map((each) => (7 << 16) | (1 << each)));
});

test('there is no flag among the bits of the id', () => {
  const mask = new ActivityMask(7 << 16, type, 7);
  expect(() => mask.getValueAt(16)).toThrow('范围溢出');
  // Bit 16 is the lowest of the id: clearing it would make run 7 into run 6. The error comes
  // before the mask is assigned.
  expect(() => mask.changeMaskValueAt(false, 16)).toThrow('范围溢出');
  expect(mask.getActivityId()).toBe(7);
});
