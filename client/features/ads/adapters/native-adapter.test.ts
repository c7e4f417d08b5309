/*
 * Checks what a caller gets when the partner's video ends in different ways, or when there is no
 * app around the game. watch() builds the adapter for the current platform, so playInApp() or
 * playIn() has to run before it. It collects every answer, so a request that answered twice would
 * fail the test.
 */
import { expect, test } from 'vitest';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { headless, pass } from '#engine/testing';
import { playInApp } from '#host/native/testing/play-in-app';
import { playIn } from '#host/testing';
import { adConfigProvider } from '../ad-service-config';
import { AdActionType, AdSource, AdState } from '../ads.api';
import { AdAdapterFactory } from './ad-adapter-factory';

headless();

/** Asks for a video, and returns all answers. */
async function watch(): Promise<unknown[]> {
  const answers: unknown[] = [];
  AdAdapterFactory.create(adConfigProvider.getAdConfig(getPlatform())).showAdVideoWithSource({
    source: AdSource.getProp,
    source_extra: { action: AdActionType.general },
    success: () => answers.push('reward'),
    fail: (...why) => answers.push(why),
  });
  await pass(1.1);
  return answers;
}

// Code 2 has no entry in the adapter's outcomes table, so it ends as AdState.Error. Each failure
// keeps the partner's code.
test.each([
  ['android', 'watched', 'reward'],
  ['android', 'closed', [AdState.Exit, 1]],
  ['android', 6, [AdState.AdToShare, 6]],
  ['android', 2, [AdState.Error, 2]],
  ['ios', 'watched', 'reward'],
  ['ios', 'closed', [AdState.Exit, 1]],
  ['ios', 1004, [AdState.AdToShare, 1004]],
] as const)('the partner’s video on %s: %s', async (os, end, answer) => {
  playInApp(os, { videos: [end] });
  expect(await watch()).toEqual([answer]);
});

test('without the app around the game, a request fails at once', async () => {
  playIn(Platform.android);
  expect(await watch()).toEqual([[AdState.Error, -1]]);
});
