/*
 * Checks when the entrance appears and how the race dialog gives up if its course or its room is
 * missing. The tests share one running game, in which the room request is cut from the start. The
 * last test ends that failure in two steps, so it has to stay behind the others.
 */
import { expect, test, vi } from 'vitest';
import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { assets } from '#engine';
import { pass, until } from '#engine/testing';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { DragonBoatRaceUI } from './dialogs';
import { DragonBoatDataMgr, EDragonBoatActivityMaskValue } from './dragon-boat-data-mgr';

const { server, isSeen, sees, taps, toasts } = await playing({
  activities: ['dragon-boat'],
  with: ['returning', 'guild-member'],
  failures: { '/mibo/v1/game/dragon_boat/info': { reply: 'cut' } },
});

test('a player who has just come back sees the entrance with their first points', async () => {
  // The list without 90001 leaves the entrance hidden for 3 seconds; the list that adds it brings
  // the entrance and sets the mask value.
  GetRaceRushActResItemsEvent.emit([100001]);
  await pass(3);
  expect(isSeen('top-right/骏马飞驰')).toBe(false);
  GetRaceRushActResItemsEvent.emit([100001, 90001]);
  await sees('top-right/骏马飞驰');
  expect(
    DragonBoatDataMgr.instance.maskValueMgr!.getValueAt(EDragonBoatActivityMaskValue.isReturnPlayerGetResItem),
  ).toBe(true);
});

// A rejected load closes the dialog within 1 second. A load that never settles is given up after
// the dialog's 10 seconds of patience, hence the wait of 11.
test.each([
  ['fails', 1, () => Promise.reject(new Error('lost'))],
  ['takes for ever', 11, () => new Promise<never>(() => {})],
])('a race whose course %s to load says so and closes', async (_, seconds, answer) => {
  const hold = vi.spyOn(assets, 'hold').mockImplementation(answer);
  openDialog(DragonBoatRaceUI);
  await pass(seconds);
  // Restored before the expectation, so that a failed check can't leave the mock to the next test.
  hold.mockRestore();
  expect([toasts, PopManagerNew.instance.isPopExist(DragonBoatRaceUI)]).toEqual([['活动资源加载失败！'], false]);
});

test('a race whose room never came says so and closes; when the network is back, the entrance leads there', async () => {
  openDialog(DragonBoatRaceUI);
  await pass(1);
  expect([toasts, PopManagerNew.instance.isPopExist(DragonBoatRaceUI)]).toEqual([['活动数据无效'], false]);
  // When the server refuses the room, the game still asks for the player's own data.
  server.failures.set({ '/mibo/v1/game/dragon_boat/info': { code: 10001 } });
  await until(() => DragonBoatDataMgr.instance.getRaceInfo().isInRoom, 120);
  // Only now can the room arrive. Until here the player's own data said that they are in a room,
  // while the room itself was still refused.
  server.failures.set({});
  await until(() => DragonBoatDataMgr.instance.getRoomInfo() !== null, 120);
  await taps('骏马飞驰/body');
  await sees('dragon-boat-race');
});
