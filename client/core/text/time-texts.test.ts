/*
 * Compares the duration texts side by side on the same inputs, since they differ in rounding, in
 * padding and in what they say at zero. Times ago are counted back from the server's clock.
 */
import { expect, test } from 'vitest';
import { headless } from '#engine/testing';
import { DAY, HOUR, MINUTE, SECOND } from '#schema/times';
import { DateManager } from '../time/date-manager';
import {
  countdownTime,
  formatChatDate,
  formatLastTimeStr,
  formatTime,
  formatTimeLeft,
  getCountdownCharacters,
  getRemainTime,
  getRemainTimeShort,
  getTimeStringDHMS,
} from './time-texts';

headless();

// 30 seconds have no whole minute: the first two ways show at least 1, the others 0.
test.each([
  [30, '00时01分', '1分', '0小时0分', '00天00时00分'],
  [3600, '01时01分', '1小时', '1小时0分', '00天01时00分'],
  [90_061, '01天01时', '1天', '1天1小时', '01天01时01分'],
])('%i seconds are %s, %s, %s or %s', (seconds, ...texts) => {
  const ways = [getRemainTime, getRemainTimeShort, formatTimeLeft, getCountdownCharacters];
  expect(ways.map((way) => way(seconds))).toEqual(texts);
});

test('what is over has no time left', () => {
  expect([getRemainTime(-1), getRemainTime(-1, '已售完'), getRemainTimeShort(-1)]).toEqual([
    '活动已结束',
    '已售完',
    '活动已结束',
  ]);
  // Here zero is already over, while `getRemainTime` ends only below zero.
  expect(getCountdownCharacters(0)).toBe('0');
});

// With no whole hour left over, the minutes follow the days: 1天1分.
test.each([
  [-1, undefined, undefined],
  [3 * SECOND, '0分', '0分3秒'],
  [HOUR + MINUTE, '1时', '1时1分'],
  [DAY + MINUTE, '1天', '1天1分'],
  [DAY + HOUR + MINUTE + SECOND, '1天', '1天1时'],
])('%i ms are %s, or %s', (ms, one, two) => {
  expect([getTimeStringDHMS(ms), getTimeStringDHMS(ms, true)]).toEqual([one, two]);
});

test('splits a time into its units', () => {
  expect(formatTime(DAY + HOUR + MINUTE + SECOND + 7)).toEqual([1, 1, 1, 1, 7]);
  expect(countdownTime(90_061)).toEqual([25, 1, 1]);
});

// Chats round: 86,399 s are 23.9997 hours, so 24 there but 23 elsewhere. 3,599 s would round to 60
// minutes and are held at 59. A stamp in the future counts as just now.
test.each([
  [-5, '刚刚', '刚刚'],
  [59, '刚刚', '刚刚'],
  [3599, '59分钟前', '59分钟前'],
  [86_399, '23小时前', '24小时前'],
  [90 * 86_400, '90天前', '30天前'],
])('%i seconds ago is %s, in chats %s', (ago, text, chat) => {
  const stamp = DateManager.instance.serverSeconds - ago;
  expect([formatLastTimeStr(stamp), formatChatDate(stamp)]).toEqual([text, chat]);
});
