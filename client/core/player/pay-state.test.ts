/*
 * Checks where payment is open and what a small payment costs on each host. The tests share one
 * `PayState`, and only the host and the `tt` stub are set anew before each test, so hooks and
 * flags that a test sets stay for the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { headless } from '#engine/testing';
import { GameModelDataManager } from '../switches/game-model-data-manager';
import { PayState } from './pay-state';

const machine = headless();
const pay = PayState.instance;
const isOpen = vi.spyOn(GameModelDataManager.instance, 'isOpen');

beforeEach(() => {
  machine.host = 'browser';
  vi.stubGlobal('tt', { getSystemInfoSync: () => ({ platform: 'android' }) });
});

test('players pay where the server, this version and our app let them', () => {
  pay.canPay = true;
  isOpen.mockReturnValue(false);
  expect(pay.payOpen).toBe(false);
  isOpen.mockReturnValue(true);
  expect(pay.payOpen).toBe(true);
  machine.host = 'ios';
  expect(pay.payOpen).toBe(false);
  pay.appLetsPay = () => true;
  expect(pay.payOpen).toBe(true);
});

// The second call adds to the first instead of replacing it, and an empty list clears both. The
// price 0 of `relive` falls back to the default 600, while `other` has no entry and stays 0. The
// stub reports Android, so the API is needed too.
test('in Douyin a small payment may take the place of a video', () => {
  const prices = () => ['default', 'relive', 'other'].map((point) => pay.getSeeTTSmallPay(point));
  const switches = GameModelDataManager.instance;
  switches.setSeeTTSmallPay([{ point: 'default', price: 600 }]);
  switches.setSeeTTSmallPay([{ point: 'relive', price: 0 }]);
  expect(prices()).toEqual([0, 0, 0]);
  machine.host = 'douyin';
  expect(prices()).toEqual([0, 0, 0]);
  pay.canIUse = (api) => api === 'requestGamePayment.object.goodType';
  expect(prices()).toEqual([600, 600, 0]);
  switches.setSeeTTSmallPay([]);
  expect(prices()).toEqual([0, 0, 0]);
});
