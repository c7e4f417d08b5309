/*
 * Checks how long items, daily counters and unsent results last on the headless engine's storage.
 * The tests write through the item functions, move the server clock with `at` and read again,
 * sometimes looking into `storage` itself to see what is really left there. Before each test the
 * host, the texts, the player and the clock are set back, because all tests share one machine and
 * one save.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { headless } from '#engine/testing';
import { GAMETYPE } from '../game/game-type';
import { loadGamePassData, saveGamePassData } from '../game/pass-data';
import { DateManager } from '../time/date-manager';
import {
  addWorldEat,
  addWorldFail,
  getDayEndTime,
  getItem,
  getWorldEat,
  getZeroItem,
  removeItem,
  setItem,
  setZeroItem,
} from './items';
import { getUserData, removeUserData } from './save';
import { STORAGEKEY } from './storage-key';

const machine = headless();
const { storage } = machine;

/** The server's clock, in local time. */
async function at(time: string): Promise<void> {
  // The clock moves only once `reqServerTime` has taken this answer, so callers must await `at`.
  DateManager.instance.askServer = async () => Date.parse(time);
  await DateManager.instance.reqServerTime();
}

beforeEach(async () => {
  machine.host = 'browser';
  for (const key of storage.keys()) storage.remove(key);
  getUserData().userID = '42';
  await at('2025-03-07T12:00');
});

test('an item is kept for as long as it was asked to', async () => {
  // A stored 0 must come back as 0, not as missing.
  setItem('short', 0, 60);
  setItem('long', { kept: true });
  await at('2025-03-07T12:01');
  expect(getItem('short')).toBe(0);
  // The end itself still counts: 60 seconds last through 12:01:00.000, and one millisecond more is
  // too late.
  await at('2025-03-07T12:01:00.001');
  expect(getItem('short')).toBeNull();
  // It is the read above that removes the expired text, so this check has to come after it.
  expect(storage.get('short')).toBeNull();
  await at('2035-03-07T12:00');
  expect(getItem('long')).toEqual({ kept: true });
  removeItem('long');
  expect(getItem('long')).toBeNull();
  storage.set('strange', 'no item');
  expect(getItem('strange')).toBeNull();
});

// Parts of a second are cut off: 1.799 gives 1 and 599.999 gives 599. With 0.499 left the result
// would be 0, so it is raised to 1.
test.each([
  ['2025-03-07T23:59:58.200', 1],
  ['2025-03-07T23:59:59.500', 1],
  ['2025-03-07T23:50:00.000', 599],
])('at %s the day has %i seconds left', async (time, seconds) => {
  await at(time);
  expect(getDayEndTime()).toBe(seconds);
  setItem(STORAGEKEY.TtSidebarClick, 1);
  expect(getItem(STORAGEKEY.TtSidebarClick)).toBe(1);
  await at('2025-03-08T00:00:01');
  expect(getItem(STORAGEKEY.TtSidebarClick)).toBe(0);
});

test('tiles and failures of the world map count for the day, not for the same day of other months', async () => {
  addWorldEat('1_2');
  addWorldEat('3_4');
  addWorldFail();
  addWorldFail();
  expect([getWorldEat(), getItem(STORAGEKEY.WorldFail)]).toEqual([['1_2', '3_4'], { selfFail: 2 }]);
  // The day of the month is 7 again, so the stored `date` matches; only the expiry at midnight
  // empties the list.
  await at('2025-04-07T12:00');
  expect([getWorldEat(), getItem(STORAGEKEY.WorldFail)]).toEqual([[], { selfFail: 0 }]);
});

test('a race, and items for all players of the device, end with the day', async () => {
  await at('2025-03-07T23:59');
  setItem(STORAGEKEY.ZodiacRace, { place: 3 });
  // Cut from 3600 to the 59 whole seconds that are left of the day.
  setZeroItem('hour', 1, 3600);
  // Without seconds `expire` becomes 0, which `read` takes for no item.
  setZeroItem('never', 1);
  const kept = () => [getItem(STORAGEKEY.ZodiacRace), getZeroItem('hour'), getZeroItem('never')];
  expect(kept()).toEqual([{ place: 3 }, 1, null]);
  await at('2025-03-08T00:00');
  expect(kept()).toEqual([{}, null, null]);
});

test('in our own apps each player has items of their own', () => {
  machine.host = 'android';
  setItem('gift', 'mine');
  getUserData().userID = '43';
  expect(getItem('gift')).toBeNull();
  getUserData().userID = '42';
  expect(getItem('gift')).toBe('mine');
  removeItem('gift');
  expect(storage.keys()).toEqual([]);
});

test('a device that refuses an item is logged, and the game goes on', () => {
  const complaint = vi.spyOn(console, 'error');
  // It has to refuse every time, because a single refusal is made good by the second try.
  const full = vi.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  setItem('gift', 1);
  saveGamePassData(GAMETYPE.GAMEDAILY, { rank_state: 1 });
  full.mockRestore();
  expect(complaint).toHaveBeenCalledTimes(2);
  expect(getItem('gift')).toBeNull();
  complaint.mockRestore();
});

test('an unsent result waits for its player and its day, even after a wipe', async () => {
  const result = { rank_state: 1 };
  saveGamePassData(GAMETYPE.GAMEDAILY, result);
  // The wipe spares the result but forgets the player, so nothing is found until 42 is back.
  removeUserData();
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toBeUndefined();
  getUserData().userID = '43';
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toBeUndefined();
  getUserData().userID = '42';
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toEqual(result);
  expect(loadGamePassData(GAMETYPE.GAMETOPIC)).toBeUndefined();

  // A week later it is Friday again, so the weekday alone wouldn't tell the two days apart.
  await at('2025-03-14T12:00');
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toBeUndefined();
  expect(storage.get('GameDailyPassData')).toBeNull();

  saveGamePassData(GAMETYPE.GAMEDAILY, result);
  saveGamePassData(GAMETYPE.GAMEDAILY, null);
  expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toBeUndefined();
});

test('a result that an older client left counts on its day of the week', () => {
  const passData = { rank_state: 1 };
  const FRIDAY = 5;
  for (const [date, found] of [
    [FRIDAY, passData],
    [FRIDAY - 1, undefined],
  ]) {
    storage.set('GameDailyPassData', JSON.stringify({ date, passData }));
    expect(loadGamePassData(GAMETYPE.GAMEDAILY)).toEqual(found);
  }
});
