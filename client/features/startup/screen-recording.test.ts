/*
 * Runs ScreenRecording against a made-up recorder and checks what is shared, cut and told. The
 * tests move the clock by hand, and the expected films follow from the waits in the component: a
 * second at first, then a tenth before each film.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { events, Node } from '#engine';
import { clearStage, headless, pass, stage } from '#engine/testing';
import { playIn, refuse } from '#host/testing';
import { ScreenRecording } from './screen-recording';

headless();
afterEach(clearStage);
const toasts: string[] = [];
// Listens for the whole file, so toasts add up over the tests.
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));

test('Douyin films all the time, and players can share the film', async () => {
  let stopped = (_film: { videoPath: string }): void => {};
  const recorder = {
    start: vi.fn(),
    onStop: (call: typeof stopped) => {
      stopped = call;
    },
    // Names a film after the number of starts so far, so the first is film1 and the next one
    // film2.
    stop: () => stopped({ videoPath: `film${recorder.start.mock.calls.length}` }),
    clipVideo: vi.fn(({ path, success }) => success({ videoPath: `${path}-cut` })),
  };
  // Sharing is refused, yet each attempt is noted, so shared() lists the films that the game tried
  // to share.
  const { calls } = playIn(Platform.tt, { getGameRecorderManager: () => recorder, shareAppMessage: refuse('no') });
  const shared = () => calls('shareAppMessage').map(({ extra }) => (extra as { videoPath: string }).videoPath);
  stage.root.addChild(new Node()).add(ScreenRecording);
  const clip = vi.fn();
  // The first film begins after 1.1 seconds, so it is 0.9 seconds old here: too short to share,
  // and with no finished film there is no clip to give either.
  await pass(2);
  events.emit(EMITKEY.TT_RECORD_CLIP_PATH, { cb: clip });
  events.emit(EMITKEY.TTSHARERECORD);
  expect(toasts).toEqual(['录屏小于3s，无法分享']);

  // Now the film is about 4.9 seconds old, more than the 3.1 that sharing needs.
  await pass(4);
  events.emit(EMITKEY.TTSHARERECORD);
  await pass(1);
  expect(shared()).toEqual(['film1']);
  expect(toasts.at(-1)).toBe('视频分享失败');
  expect(recorder.start).toHaveBeenCalledTimes(2);

  // The app ends each film after five minutes.
  recorder.stop();
  await pass(1);
  events.emit(EMITKEY.TT_RECORD_CLIP_PATH, { cb: clip });
  await pass(1);
  events.emit(EMITKEY.TT_RECORD_CLIP_NEAR_SHARE);
  expect(shared()).toEqual(['film1', 'film2-cut']);
  expect(clip.mock.calls).toEqual([[undefined], ['film2-cut']]);
  expect(recorder.clipVideo.mock.calls[0]![0].timeRange).toEqual([120, 0]);

  // At first the current film is too short, so the one before is cut.
  for (const seconds of [1, 10]) {
    await pass(seconds);
    events.emit(EMITKEY.TT_RECORD_CLIP_NEAR);
    await pass(0.1);
    events.emit(EMITKEY.TT_RECORD_CLIP_NEAR_SHARE);
  }
  expect(shared().slice(2)).toEqual(['film2-cut', 'film3-cut']);
});

test('after a film that is refused, or that never begins, comes the next one', async () => {
  const onStop = vi.fn();
  const getGameRecorderManager = vi.fn(() => ({ start() {}, onStop }));
  playIn(Platform.tt, { getGameRecorderManager });
  // The first film fails at once. The later ones begin without an error, but never report an end.
  getGameRecorderManager.mockImplementationOnce(() => {
    throw new Error('busy');
  });
  stage.root.addChild(new Node()).add(ScreenRecording);
  // The failure at 1.1 seconds is followed by pauses of 1 and 0.1, so the second film is tried at
  // about 2.2.
  await pass(3);
  expect(onStop).toHaveBeenCalledTimes(1);
  // The second film is given up after 330 seconds, at about 332, and the third follows 1.1 seconds
  // later.
  await pass(335, 1);
  expect(onStop).toHaveBeenCalledTimes(2);
});
