/*
 * Puts questions to one test server through `ask` and compares the ack or failure that comes back
 * with the texts that players were told. `server.failures` makes a path misbehave, and a listener
 * gathers the texts in `told`. The tests share the server and the listener, so both the failures
 * and the texts are cleared before each test.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { events } from '#engine';
import { pass } from '#engine/testing';
import { GetActivityStatusAck } from '#messages/activity';
import { C2LS_UseBlockPlan, LS2C_UseBlockPlan_Ack } from '#messages/costume';
import { C2LS_StatisticsGet, LS2C_StatisticsGet_Ack } from '#messages/player';
import { messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { ask, NO_ANSWER } from './ask';
import { ServerBackEvent } from './doubt';
import { enterServer } from './testing';

const { server } = await enterServer();

let told: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => told.push(text));

beforeEach(() => {
  server.failures.set({});
  told = [];
});

/**
 * Index 3 is the `options` parameter of `ask`, typed for the codes of this ack, so a table can use
 * a name such as `Success`.
 */
type Options = Parameters<typeof ask<LS2C_StatisticsGet_Ack, typeof LS2C_StatisticsGet_Ack.AckCode>>[3];
const statistics = (options?: Options) => ask('logic', new C2LS_StatisticsGet(), LS2C_StatisticsGet_Ack, options);
const noSuchPlan = new C2LS_UseBlockPlan({ planIndex: 99 });

// The cut answer makes `followed` call `doubt`, which plans a request for the time 20 seconds
// later. After 19 seconds nothing has happened. After 21 that request has been answered, because
// only the `logic` path fails, and its answer raises the event.
test('after a lost answer everything is asked anew soon, even if nothing else is asked of the server', async () => {
  const asksAnew = vi.fn();
  onTestFinished(ServerBackEvent.on(asksAnew)!);
  server.failures.set({ [messagePaths.logic]: { reply: 'cut' } });
  await statistics();
  await pass(19);
  expect(asksAnew).not.toHaveBeenCalled();
  await pass(2);
  expect(asksAnew).toHaveBeenCalledOnce();
});

test('questions to servers and to paths are answered', async () => {
  // A success looks up only the name and number of its code, so `else` stays unused here.
  expect((await statistics({ toasts: { Success: 'here', else: 'no' } })).ack?.totalAdNum).toBe(0);
  expect((await ask('GET /mibo/v1/game/activity/status', null, GetActivityStatusAck)).ack).toBeDefined();
  expect(told).toEqual(['here']);
});

// `answerOf` tries the code's name, its number, `refused` and `else`, and takes the first text
// that isn't undefined. An empty `Fail` therefore stops the search before `else`, and tells
// nothing.
test.each([
  [undefined, []],
  [{}, []],
  [{ Fail: 'by name', refused: 'by kind', else: 'else' }, ['by name']],
  [{ refused: 'by kind', else: 'else' }, ['by kind']],
  [{ else: 'else' }, ['else']],
  [{ Fail: '', else: 'else' }, []],
])('a refusal with the table %o tells %o', async (toasts, texts) => {
  const { ack, failure } = await ask('logic', noSuchPlan, LS2C_UseBlockPlan_Ack, { toasts });
  expect([ack, failure?.kind, failure?.code]).toEqual([undefined, 'refused', LS2C_UseBlockPlan_Ack.AckCode.Fail]);
  expect(told).toEqual(texts);
});

test('any code can count as a success', async () => {
  const success = [LS2C_UseBlockPlan_Ack.AckCode.Fail];
  expect((await ask('logic', noSuchPlan, LS2C_UseBlockPlan_Ack, { success })).ack).toBeDefined();
});

test.each([
  [{ code: 777 }, { kind: 'error', code: 777 }, 'seven'],
  [{ status: 502 }, { kind: 'unanswered' }, NO_ANSWER],
  [{ reply: 'cut' }, { kind: 'unanswered' }, NO_ANSWER],
  [{ body: '\x12\x7f' }, { kind: 'unreadable' }, 'garbled'],
] as const)('a server that fails with %o', async (way, failure, text) => {
  server.failures.set({ [messagePaths.logic]: way });
  // The table has neither `unanswered` nor `else`, so the two rows without an answer fall back to
  // `NO_ANSWER`.
  expect(await statistics({ toasts: { 777: 'seven', unreadable: 'garbled' } })).toEqual({ failure });
  expect(told).toEqual([text]);
});

test('a single question is not sent twice at once, and is free again after its limit', async () => {
  server.failures.set({ [messagePaths.logic]: { reply: 'never' } });
  // `ask` notes the class before it waits for anything, so the second call finds it and is `busy`,
  // without a text in this empty table. The first gives up after 30 milliseconds and frees the
  // class.
  const options = { single: true, limit: 0.03 * SECOND, toasts: {} };
  const answers = await Promise.all([statistics(options), statistics(options)]);
  expect(answers.map(({ failure }) => failure?.kind)).toEqual(['unanswered', 'busy']);
  expect(told).toEqual([NO_ANSWER]);
  server.failures.set({});
  expect((await statistics({ single: true })).ack).toBeDefined();
});
