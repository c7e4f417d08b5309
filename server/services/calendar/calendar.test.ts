/*
 * Checks the calendar end to end on test servers whose clocks are set by hand: which run of a plan
 * is current and with which id, how runs are opened by name, and when they are settled. Most cases
 * go through `start`, which adds one activity and records its settlements in a list. Restarts are
 * played by closing a server and starting another on the same data folder, so early openings and
 * settlements have to come from the store. Day 1 is Monday 2026-01-05, so day 8 is the Monday
 * after.
 */
import { expect, test } from 'vitest';
import { EActivityStatus, EActivityType, GetActivityStatusAck } from '#messages/activity';
import { DAY } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { ServerOptions } from '../../server';
import { TestPlayer, testFolder, testServer } from '../../testing';
import type { Feature } from '../feature';
import type { Activity, Plan } from './activity';

const { Default, Pre, Effective, Settle } = EActivityStatus;
// Types that no feature will ever have.
const { ProvinceActivity: type, JumpActivity: own } = EActivityType;
/**
 * Run 0 is announced on day 22, 26 January, opens on the 27th, closes on 3 February and ends on
 * the 5th. Run -1 began 28 days earlier and is open until 6 January; its id wraps round to 999
 * within the type's thousand.
 */
const fair: Plan = { type, from: 22, every: 28, pre: 1, effective: 7, settle: 2 };
/**
 * A string without an offset is read as local time, but a bare date would be read as UTC, so each
 * case gives a time of day too.
 */
const at = (time: string) => ({ time: new Date(time).getTime(), stopped: true });

/** A server with one more activity, "fair", which notes what it settles. */
async function start(plan: Plan, options: ServerOptions) {
  const settled: string[] = [];
  let activity!: Activity;
  const feature: Feature = ({ calendar }) => {
    activity = calendar.add('fair', plan);
    activity.when('closes', ({ id }) => settled.push(`${id} closes`));
    activity.when('ends', ({ id }) => settled.push(`${id} ends`));
  };
  // Options come last, so a `features` among them would replace the activity instead of joining
  // it.
  const server = await testServer({ features: [feature], ...options });
  return { server, activity, settled };
}

/**
 * From Friday noon to Monday noon: 5.5 + 3 = 8.5.
 */
const weekend: Plan = { type, from: 5.5, every: 7, effective: 3 };
/**
 * Opens on Monday at 10:00, closes on Saturday at 15:00 and settles until the next Monday at
 * 10:00. The phases fill the whole week, so one run's end is the next one's opening.
 */
const weeks: Plan = { type, from: 1 + 10 / 24, every: 7, effective: 5 + 5 / 24, settle: 1 + 19 / 24 };
/**
 * Has no type, so `id` alone numbers the runs: run -1, which lasts until day 26, gets 36.
 */
const seasons: Plan = { from: 26, effective: 30, id: (number) => 37 + number };

test.each<[Plan, string, EActivityStatus, number?]>([
  [fair, '2026-01-25T23:59:59', Default],
  [fair, '2026-01-26T00:00', Pre, 2000],
  [fair, '2026-01-27T00:00', Effective, 2000],
  [fair, '2026-02-03T00:00', Settle, 2000],
  [fair, '2026-02-05T00:00', Default],
  [fair, '2026-02-24T12:00', Effective, 2001],
  [fair, '2026-01-05T12:00', Effective, 2999],
  [weekend, '2026-01-09T11:59', Default],
  [weekend, '2026-01-12T11:59', Effective, 2000],
  [weekend, '2026-01-12T12:00', Default],
  [weeks, '2026-07-04T15:00', Settle, 2025],
  [weeks, '2026-07-06T09:59', Settle, 2025],
  [weeks, '2026-07-06T10:00', Effective, 2026],
  [seasons, '2026-01-29T23:59', Effective, 36],
  [seasons, '2026-01-30T00:00', Effective, 37],
])('plan %# at %s', async (plan, time, status, id) => {
  const { activity } = await start(plan, { calendar: true, clock: at(time) });
  expect([activity.status, activity.current?.id]).toEqual([status, id]);
});

test('nothing runs in a test unless it is asked for; a player’s own run is listed for nobody else', async () => {
  const { server, settled } = await start(fair, {});
  const [ann, bob] = [await TestPlayer.enter(server, 'ann'), await TestPlayer.enter(server, 'bob')];
  const listed = async (player: TestPlayer) => {
    const bytes = await (await player.fetch('/mibo/v1/game/activity/status')).arrayBuffer();
    return GetActivityStatusAck.decode(new Uint8Array(bytes)).activityStatusInfo;
  };
  const { id } = server.calendar.beginFor(ann.uid, own, { effective: 7 });
  expect(await listed(ann)).toMatchObject([{ activityId: id, status: Effective, endTime: timeOf(8) / 1000 }]);
  expect(await listed(bob)).toEqual([]);
  server.clock.advance(7 * DAY);
  // Had the fair been on, its run -1 would have closed and ended within these seven days and left
  // two entries.
  expect([server.calendar.effective(own, ann.uid), settled]).toEqual([undefined, []]);
  expect(server.calendar.beginFor(ann.uid, own, { effective: 7 }).id).not.toBe(id);
});

test('an activity that is asked for opens today, stays over a restart, and doesn’t come a second time', async () => {
  const data = testFolder();
  const first = await start(fair, { data, activities: ['fair'], clock: at('2026-01-12T09:00') });
  // Run 0 is the next to open, so it is moved: announced on day 7, open from day 8 to day 15.
  const run = first.activity.effective;
  expect(run).toMatchObject({ id: 2000, opens: timeOf(8) / 1000, closes: timeOf(15) / 1000 });
  await first.server.close();

  const { server, activity, settled } = await start(fair, { data, with: ['fair'], clock: at('2026-01-14T09:00') });
  expect(server.calendar.effective(type)).toMatchObject(run!);
  // By plan run 0 would be open on this day, but its stored early times replace the planned ones.
  server.clock.set(at('2026-01-28T09:00'));
  expect([activity.current, settled]).toEqual([undefined, ['2000 closes', '2000 ends']]);
  server.clock.set(at('2026-02-24T09:00'));
  expect(activity.effective?.id).toBe(2001);
});

test('a variant opens a run of its own sort, in place of the one that is open', async () => {
  const plan: Plan = { effective: 28, id: (number) => 35 + number, variants: { 'fair-38': ({ id }) => id === 38 } };
  expect((await start(plan, { with: ['fair'] })).activity.effective?.id).toBe(35);
  // Run 3 has id 35 + 3. Moved to today it overlaps run 0, and wins because early runs are looked
  // at first.
  expect((await start(plan, { with: ['fair-38'] })).activity.effective?.id).toBe(38);
});

test('days and runs that ended while the server was down are settled once each, in their order', async () => {
  const data = testFolder();
  const settled: string[] = [];
  const books: Feature = ({ calendar }) => {
    calendar.atMidnight('fair', (day) => settled.push(`day ${day}`));
    calendar.add('fair', { effective: 1.5, every: 2 }).when('closes', ({ id }) => settled.push(`run ${id}`));
  };
  // Run 0 closes on 6 January at noon and run 1 on the 8th at noon, so the second start has all
  // five settlements to catch up on, and the third must add none.
  for (const time of ['2026-01-05T10:00', '2026-01-08T13:00', '2026-01-08T14:00'])
    await (await testServer({ data, calendar: true, features: [books], clock: at(time) })).close();
  expect(settled).toEqual(['day 1', 'run 0', 'day 2', 'day 3', 'run 1']);
});
