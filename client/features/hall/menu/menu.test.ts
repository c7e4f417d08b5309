/*
 * Plays the hall with a server and checks that entries open their dialogs, how the menu closes,
 * and on which devices codes can be redeemed.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { HideMenuEvent } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { pass, touches } from '#engine/testing';
import { playIn } from '#host/testing';
import { UserDataManager } from '#net/user-data-manager';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { mayRedeem } from '../exchange/may-redeem';

const { server, taps, sleeps } = await playing();
const isOpen = (name: keyof typeof ResConfig) => PopManagerNew.instance.isPopExist(ResConfig[name]);

/**
 * The panel is 430 wide and stands at the left edge, so this touch lands on the veil.
 */
function tapBeside(): void {
  touches.press(1, { x: 700, y: 600 });
  touches.lift(1, { x: 700, y: 600 });
}

test.each([
  ['公告', 'boardPop'],
  ['兑换码', 'exchangePop'],
  ['设置', 'setupPop'],
] as const)('%s opens its dialog and closes the menu', async (entry, dialog) => {
  await pass(0.1);
  await taps('menu');
  await taps(entry);
  // Longer than the 0.15 seconds in which the menu slides out, since it only closes after that.
  await pass(0.3);
  expect([isOpen('mainMenuPop'), isOpen(dialog)]).toEqual([false, true]);
});

test.each([
  ['a tap beside it', tapBeside],
  ['a guest', () => HideMenuEvent.emit()],
])('%s closes the menu, but not while it slides in', async (_, close) => {
  await taps('menu');
  const after: boolean[] = [];
  // The first call comes while `moving` is active and is ignored, so the menu is still open half a
  // second later. The second one closes it.
  for (const _ of ['sliding', 'open']) {
    close();
    await pass(0.5);
    after.push(isOpen('mainMenuPop'));
  }
  expect(after).toEqual([true, false]);
});

// The list may name the platform, as `tt`, or the app, as `Toutiao`, and counts on iOS but not on
// Android. Another app's name, as `Douyin`, forbids nothing here. With the switch off, an empty
// list doesn't help.
test.each([
  [true, 'tt', 'ios', false],
  [true, 'ks,Toutiao', 'ios', false],
  [true, 'ks,Douyin', 'ios', true],
  [true, 'tt', 'android', true],
  [false, '', 'android', false],
])("with codes %s and forbidden in %j, Douyin's Toutiao on %s offers them: %s", async (on, list, platform, offers) => {
  server.switches.force({ redeem_code: on, redeem_forbid_channel_c: list });
  await sleeps(1);
  // Fetches the switches anew, so that `mayRedeem` judges by those just forced.
  await GameModelDataManager.instance.getServerGameModel(true);
  playIn(Platform.tt, { getSystemInfoSync: { platform }, getSystemInfo: { appName: 'Toutiao' } });
  await UserDataManager.instance.getSystemInfo();
  expect(mayRedeem()).toBe(offers);
});
