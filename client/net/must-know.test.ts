/*
 * Checks when a question without an answer is asked again, and how questions refused for an ended
 * session share a login. Failures are set per path, `pass` lets seconds go by, and a spy on
 * `fetch` counts the tries. The tests share one server, so failures and counts are cleared before
 * each.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { getUserData } from '#core/save/save';
import { events, Layout, Node } from '#engine';
import { answers, pass } from '#engine/testing';
import { ServerBackEvent } from './doubt';
import { mustKnow } from './must-know';
import { askAhead, get } from './server';
import { enterServer } from './testing';

const { server } = await enterServer();
const url = '/mibo/v1/game/get_user_setting';
const sent = vi.spyOn(globalThis, 'fetch');
const sentTo = (part: string) => sent.mock.calls.filter(([address]) => `${address}`.includes(part)).length;
/**
 * Turns a refusal into false, which `mustKnow` takes for no answer. That is why code 777 is asked
 * again.
 */
const isKnown = async (): Promise<boolean> => (await get({ url }))?.err_code === 0;

beforeEach(() => {
  server.failures.set({});
  sent.mockClear();
});

test.each([
  [{ reply: 'cut', times: 1 }, 2],
  [{ status: 502, times: 2 }, 3],
  [{ code: 777, times: 1 }, 2],
] as const)('a question that meets %o is asked until there is an answer, and then no more', async (failure, times) => {
  server.failures.set({ [url]: failure });
  await mustKnow(isKnown)();
  await pass(60);
  expect(sentTo(url)).toBe(times);
});

test('a path that fails for long is asked ever less often, but at once when the whole server was away', async () => {
  server.failures.set({ [url]: { status: 502 } });
  await mustKnow(isKnown)();
  await pass(600);
  // Pauses of 2, 4, 8, 16, 32, 64 and then 120 seconds put the tries at 0, 2, 6, 14, 30, 62, 126,
  // 246, 366 and 486 seconds: ten.
  expect(sentTo(url)).toBeLessThan(12);
  server.failures.set({});
  sent.mockClear();
  // 61 is just over the 60 seconds that count as away. The next try by timer is due at about 606
  // seconds, so the one counted below comes from this event.
  ServerBackEvent.emit(61);
  await pass(1);
  expect(sentTo(url)).toBe(1);
  await pass(600);
  expect(sentTo(url)).toBe(1);
});

test('a question of a view is not asked again when the view is gone', async () => {
  server.failures.set({ [url]: { status: 502 } });
  const view = new Node().add(Layout);
  await mustKnow(isKnown, view)();
  await pass(3);
  view.node.destroy();
  await pass(60);
  // The tries at 0 and 2 seconds. The one due at 6 finds the view gone.
  expect(sentTo(url)).toBe(2);
});

test('all questions that are refused for an ended session share one login, and are answered', async () => {
  const alarm = vi.fn();
  events.on(EMITKEY.TOKENINVALIDMSG, alarm);
  onTestFinished(() => void events.offAll(EMITKEY.TOKENINVALIDMSG));
  const { token } = getUserData();
  server.failures.set({ [url]: { code: 10006, times: 3 } });
  expect(await Promise.all([isKnown(), isKnown(), isKnown()])).toEqual([true, true, true]);
  expect([sentTo('login_'), alarm.mock.calls.length]).toEqual([1, 0]);
  expect(getUserData().token).not.toBe(token);

  // When the new session is refused too, the game doesn't log in again at once.
  server.failures.set({ [url]: { code: 10006 } });
  expect(await Promise.all([isKnown(), isKnown()])).toEqual([false, false]);
  expect([sentTo('login_'), alarm.mock.calls.length]).toEqual([1, 2]);
  await pass(31);
  expect(await isKnown()).toBe(false);
  // The counts run on from above. After 31 seconds the 30-second pause is over, so one more login
  // goes out, but its session is refused too.
  expect([sentTo('login_'), alarm.mock.calls.length]).toEqual([2, 3]);
});

test('an answer that was asked for ahead with an ended session doesn’t count', async () => {
  server.failures.set({ [url]: { code: 10006, times: 1 } });
  await askAhead(1069);
  await answers();
  expect([await isKnown(), sentTo(url)]).toEqual([true, 2]);
});

test('a refusal is an answer, unless it was for an ended session', async () => {
  // Here `mustKnow` sees whole replies: 10006 leads to a second try, and 3 settles the question.
  const question = vi.fn().mockResolvedValueOnce({ err_code: 10006 }).mockResolvedValue({ err_code: 3 });
  await mustKnow(question)();
  await pass(60);
  expect(question).toHaveBeenCalledTimes(2);
});
