/*
 * Runs the analytics module against a headless machine, with a fake `post` that collects what
 * would go to the server. Nearly all tests share the one queue `reports`, and engine time has to
 * pass before it posts. The module keeps its state between tests: added sources, the last known
 * player information and the current match stay, so a test may rely only on what it sets itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { headless, page, run } from '#engine/testing';
import { getUserData } from '../save/save';
import { setBaseConfig } from '../switches/base-config';
import {
  addPublicInfo,
  initTA,
  reportFatalError,
  reportMatchEvent,
  reportMatchStart,
  reports,
  reportTACommon,
} from './analytics';
import { type Report, ReportQueue } from './report-queue';

const machine = headless();

let received: Report[];
const post = vi.fn(async (batch: Report[]) => void received.push(...batch));
reports.post = post;
initTA();

/**
 * `user_set` is left out, because whether one is sent depends on what earlier reports have already
 * told about the player.
 */
const events = () => received.filter(({ name }) => name !== 'user_set').map(({ name }) => name);
const latest = (name: string) => received.findLast((report) => report.name === name)?.properties;

beforeEach(() => {
  received = [];
  post.mockClear();
  machine.host = 'browser';
  setBaseConfig({ report: { beta: 1 } });
});

test('events before the login wait for it', () => {
  // A queue of its own, because `initTA` has already opened `reports`.
  const queue = new ReportQueue();
  queue.post = post;
  queue.add({ name: 'fatal_error', time: 1, properties: {} });
  run(2);
  expect(post).not.toHaveBeenCalled();
  queue.open();
  run(2);
  expect(events()).toEqual(['fatal_error']);
});

test('only environments that are switched on send events, fatal errors aside; iOS sends none', () => {
  // With the switch at 0, missing, or without any configuration, only the forced fatal error
  // passes. The last round lets both through, which gives three fatal errors, then a click and a
  // fourth.
  for (const report of [{ beta: 0 }, { wx: 1 }, undefined, { beta: 1 }]) {
    setBaseConfig({ report });
    reportTACommon('click');
    reportFatalError({ payload: 'no' });
  }
  machine.host = 'ios';
  reportFatalError({ payload: 'no' });
  run(2);
  expect(events()).toEqual(['fatal_error', 'fatal_error', 'fatal_error', 'click', 'fatal_error']);
  expect(post).toHaveBeenCalledOnce();
});

test('a report carries the public information, but its own values win', () => {
  Object.assign(getUserData(), { userID: '42', token: 'secret', nickName: 'Mo' });
  // The milliseconds are dropped and a fixed `.000` is appended, so 09.700 becomes 09.000.
  getUserData().registerTime = String(Date.parse('2024-03-01T08:05:09.700'));
  let coin = 7;
  addPublicInfo(() => ({ coin }));
  // The event takes `coin` 5 from here, but `user_set` is built from the public information and
  // keeps 7. Of the event's own values it copies `gold_num` and `daily_win_num`, and these only
  // when they aren't zero.
  reportTACommon('game_end', { coin: 5, gold_num: 0, daily_win_num: 3 });
  run(2);
  const known = { user_id: '42', env: 'beta', segment: 1, registerTime: '2024-03-01 08:05:09.000' };
  expect(latest('game_end')).toMatchObject({ ...known, coin: 5 });
  expect(latest('user_set')).toMatchObject({ ...known, coin: 7, daily_win_num: 3, role_id: '42' });
  expect(latest('user_set')).not.toHaveProperty('gold_num');
  expect(JSON.stringify(received)).not.toMatch(/secret|Mo"/);

  received = [];
  // Nothing about the player has changed since the last `user_set`, so none is sent. Once `coin`
  // is 8 a new one goes out, and it still carries the 3 wins remembered from before.
  reportTACommon('click');
  run(2);
  expect(latest('user_set')).toBeUndefined();
  coin = 8;
  reportTACommon('click');
  run(2);
  expect(latest('user_set')).toMatchObject({ coin: 8, daily_win_num: 3 });
});

test('events that could not be sent go along with the next report; leaving the page sends at once', async () => {
  post.mockRejectedValueOnce(new Error('offline'));
  reportTACommon('ad_start');
  run(2);
  await vi.waitFor(() => expect(post).toHaveBeenCalledOnce());
  reportTACommon('ad_end');
  // `send` calls `post` before its first pause, so the events are here without `run`. The failed
  // `ad_start` must be back in the queue by now, and it goes first.
  page.emit('hide');
  expect(events()).toEqual(['ad_start', 'ad_end', 'app_hide']);
  page.emit('show');
  run(2);
  expect(events().at(-1)).toBe('app_show');
});

test('the events of a game say which game it is', () => {
  reportMatchStart({ matchType: 'GAME_WORLD', mapMd5: 'a,b' });
  reportMatchEvent('revive', { mapMd5: 'b' });
  run(2);
  expect(latest('revive')).toMatchObject({ matchType: 'GAME_WORLD', mapMd5: 'b' });
});
