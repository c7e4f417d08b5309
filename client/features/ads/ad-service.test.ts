/*
 * Drives the service through an adapter that never finishes a video, so the tests decide how each
 * request goes on. Each test builds a fresh service with `serve`, asks for videos, and then moves
 * the collected contexts or the device's time by hand. What counts is which callback is called and
 * which reports go to the spied analytics. The last test checks the filter of the log by itself.
 */
import { afterEach, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { headless } from '#engine/testing';
import { SECOND } from '#schema/times';
import { AdLogger, LogLevel, setAdLogEnabled, setAdLogger, setAdLogLevel } from './ad-logger';
import { AdService } from './ad-service';
import { adConfigProvider } from './ad-service-config';
import { AdLoadState } from './ad-types';
import { AdAdapterFactory } from './adapters/ad-adapter-factory';
import type { AdContext } from './adapters/ad-context';
import { BaseAdapter } from './adapters/base-adapter';
import { AdActionType, AdSource, AdState } from './ads.api';

const machine = headless();
const sinks = { debug: vi.fn(), info: vi.fn(), warn: vi.fn(), error: vi.fn() };
const report = vi.spyOn(analytics, 'reportTACommon').mockReturnValue();
afterEach(() => vi.clearAllMocks());

/** The requests in an app that never answers them by itself. */
let contexts: AdContext[] = [];
// Takes the browser's entry in the factory's map, which must happen before `serve` lets the
// factory create an adapter.
AdAdapterFactory.registerAdapter(
  Platform.web,
  class extends BaseAdapter {
    /**
     * Leaves the request open and its state untouched, so only the tests move it on.
     */
    protected async doShow(context: AdContext): Promise<void> {
      contexts.push(context);
    }
  },
);

/**
 * `init` keeps its first adapter, so each test needs a service of its own. Each call of the
 * returned function has new spies, which tells the answers of two requests apart.
 */
function serve(provider = adConfigProvider) {
  const service = new AdService();
  service.init(provider, sinks);
  contexts = [];
  return () => {
    const answers = { success: vi.fn(), fail: vi.fn() };
    service.showAdVideo({ source: AdSource.getProp, source_extra: { action: AdActionType.general }, ...answers });
    return answers;
  };
}

const failures = () => report.mock.calls.flatMap(([key, told]) => (key === 'ad_fail' ? told!.err_code : []));

// At 9999 ms the first request still blocks the second, at 10 seconds it is dropped and -106 is
// reported. A null refusal means that the second request goes through. A request in RETRY gives
// way at once, even at age 0, and without a report.
test.each([
  [AdLoadState.LOADING, 9999, -101, [-101]],
  [AdLoadState.PLAYING, 9999, -102, [-102]],
  [AdLoadState.PLAYING, 10 * SECOND, null, [-106]],
  [AdLoadState.RETRY, 0, null, []],
])('only one of two requests is rewarded when the first has been %s for %i ms', (state, age, refusal, reported) => {
  const request = serve();
  const first = request();
  contexts[0]!.setState(state);
  // No frame passes while a video covers the game.
  machine.time += age;
  const second = request();
  expect([second.fail.mock.calls, failures()]).toEqual([refusal ? [[AdState.Processing, refusal]] : [], reported]);
  // Only one of the two is rewarded.
  for (const context of contexts) context.notifySuccess();
  // A refused request has no context, so the loop rewards the first. Otherwise there are two
  // contexts, but the first is already over and its success has no effect.
  expect([first, second].map(({ success }) => success.mock.calls.length)).toEqual(refusal ? [1, 0] : [0, 1]);
});

test('a request is answered and reported once', () => {
  const { success, fail } = serve()();
  contexts[0]!.notifyFail(AdState.Exit);
  contexts[0]!.notifySuccess();
  expect([fail.mock.calls.length, success.mock.calls.length]).toEqual([1, 0]);
  // `notifyFail` got no code, so the report says -1. The late success adds neither an answer nor a
  // third report.
  expect(report.mock.calls).toEqual([
    ['ad_start', expect.objectContaining({ source: 1, action: 7, retry_count: 0 })],
    ['ad_end', expect.objectContaining({ session_id: `${machine.date()}`, result: 1, err_code: -1 })],
  ]);
});

// No video place is listed for this platform, so `init` leaves the adapter null. No context is
// ever made, hence not even an `ad_start`.
test('without a place of ours in the app every request fails at once', () => {
  const request = serve({ ...adConfigProvider, getAdConfig: () => adConfigProvider.getAdConfig(13 as Platform) });
  expect([request().fail.mock.calls, report.mock.calls]).toEqual([[[AdState.Error, -105]], []]);
});

// The switch and the level hold back only debug and info. Warnings and errors come through even at
// level ERROR or with the log off.
test.each([
  [true, LogLevel.INFO, [0, 1, 1, 1]],
  [true, LogLevel.ERROR, [0, 0, 1, 1]],
  [false, LogLevel.DEBUG, [0, 0, 1, 1]],
])('a log that is on (%s) at level %i lets through %j', (isEnabled, level, heard) => {
  setAdLogger(sinks);
  setAdLogEnabled(isEnabled);
  setAdLogLevel(level);
  const kinds = ['debug', 'info', 'warn', 'error'] as const;
  for (const kind of kinds) AdLogger[kind]('wx', 1);
  expect(kinds.map((kind) => sinks[kind].mock.calls.length)).toEqual(heard);
});
