/*
 * Plays through the dialogs in a running game and compares the videos that the simulated device
 * shows, by their numbers, with those expected. Both tests share one game, and each enters WeChat
 * anew, with answers of the host that it may set.
 */
import { expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { entersIn } from '#live/testing';
import { playing } from '#testing';

const game = await playing();
const { machine, open, taps } = game;
const videos = () => [...machine.films].map(({ address }) => address.match(/video(\d)/)![1]).sort();

async function opens(answers = {}) {
  const app = await entersIn(game, Platform.wx, answers);
  await open(ResConfig.veltraOtherGame);
  // A video starts one second after its shelf is enabled.
  await pass(1);
  return app;
}

test('videos loop on the current page, disappear beneath another dialog, and end with their own', async () => {
  await opens();
  expect(videos()).toEqual(['1', '2', '3']);
  const [first, second] = machine.films;
  first!.events.end();
  expect(first!.plays).toBe(2);
  second!.events.error();
  // Just over the second after which a failed video is tried again.
  await pass(1.1);
  expect([videos(), machine.films.has(second!)]).toEqual([['1', '2', '3'], false]);

  await open(ResConfig.toOtherGamePop);
  expect(videos()).toEqual([]);
  for (const each of ['dialog-to-other-game/panel/close', 'next']) await taps(each);
  await pass(1.1);
  expect(videos()).toEqual(['4']);
  await taps('close');
  await pass(2);
  expect(videos()).toEqual([]);
});

test('HarmonyOS has stills on both pages, and each button opens its own game', async () => {
  const app = await opens({ getDeviceInfo: { platform: 'ohos' } });
  // The first page has three games, so Zandor can be reached only after the page is turned.
  for (const each of ['Orrim/play', 'Quadrel/play', 'Fennix/play', 'next', 'Zandor/play']) await taps(each);
  await pass(2);
  const { orrim, quadrel, fennix, zandor } = release.otherGames;
  const wanted = [orrim, quadrel, fennix, zandor].map(({ appId, campaign }) => ({
    appId,
    path: `?wxgamecid=${campaign}`,
  }));
  expect([app.calls('navigateToMiniProgram'), videos()]).toMatchObject([wanted, []]);
  // If two games had the same id, a button that opens the wrong one could go unnoticed above.
  expect(new Set(wanted.map(({ appId }) => appId)).size).toBe(4);
});
