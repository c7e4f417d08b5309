/*
 * Pins down how the two kinds of event differ: a `TEvent` catches what its listeners throw, while
 * `EventSystem` lets an error out to the sender. The remaining tests concern `TEvent` alone,
 * namely when a listener stops hearing and when the event lets go of a destroyed target. `offAll`
 * serves there as a probe, since it tells how many listeners were still stored.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Node } from '#engine';
import { EventSystem } from './event-system';
import { TEvent } from './t-event';

afterEach(() => void vi.restoreAllMocks());

test("a failing listener doesn't stop the others, and the sender never hears of it", () => {
  const complaint = vi.spyOn(console, 'error');
  const event = new TEvent<[string]>();
  const heard: string[] = [];
  expect(event.emit('nobody')).toBe(false);
  event.on(() => {
    throw new Error('no');
  });
  event.on((word) => heard.push(word));
  expect(event.emit('hello')).toBe(true);
  expect(heard).toEqual(['hello']);
  expect(complaint).toHaveBeenCalledTimes(1);
});

test('a command ends at a failing listener, and its sender gets the error', () => {
  const commands = new EventSystem();
  const [before, after] = [vi.fn(), vi.fn()];
  commands.on('go', before);
  commands.on('go', () => {
    throw new Error('no');
  });
  commands.on('go', after);
  expect(() => commands.sendEvent('go', 'now')).toThrow('no');
  expect([before.mock.calls, after.mock.calls]).toEqual([[['now']], []]);
});

test('the same function listens once for each target', () => {
  const complaint = vi.spyOn(console, 'error');
  const event = new TEvent();
  const call = vi.fn();
  const target = {};
  // The pair of function and target counts, so `call` with `null` is a second listener.
  // `off(call)` without a target removes just that one, and `leave` the one for `target`.
  const leave = event.on(call, target);
  expect(event.on(call, target)).toBeUndefined();
  event.on(call, null);
  event.emit();
  expect(call).toHaveBeenCalledTimes(2);
  expect(complaint).toHaveBeenCalledTimes(1);
  expect(event.off(call)).toBe(true);
  leave!();
  expect(event.emit()).toBe(false);
});

test('a destroyed target hears nothing more', () => {
  const event = new TEvent();
  const call = vi.fn();
  const [node, other] = [new Node('listener'), new Node('other')];
  for (const target of [node, other]) event.on(call, target);
  node.destroy();
  expect(event.emit()).toBe(true);
  expect(call.mock.contexts).toEqual([other]);
  other.destroy();
  expect(event.emit()).toBe(false);
});

test('an event that is never emitted keeps no destroyed target', () => {
  const event = new TEvent();
  const view = new Node();
  event.on(() => {}, view);
  view.destroy();
  // Adding a listener first drops those with a destroyed target, so 1 is left here and not 2.
  event.on(() => {});
  expect(event.offAll()).toBe(1);
});

test('an event that gets no new listeners forgets destroyed targets when other events get some', () => {
  const [rare, common] = [new TEvent(), new TEvent()];
  const view = new Node();
  rare.on(() => {}, view);
  view.destroy();
  // The count of added listeners is shared by all events, so 50 more pass a multiple of 50
  // wherever earlier tests left it. That runs the sweep which `rare` joined through its listener
  // with a target.
  for (let views = 0; views < 50; views++) common.on(() => {});
  expect(rare.offAll()).toBe(0);
});

test('a once-listener hears one emit, also when it emits or listens again meanwhile', async () => {
  const event = new TEvent<[number]>();
  const heard: number[] = [];
  const again = (value: number): void => {
    heard.push(value);
    // Removes nothing, but replaces the list with a copy, while the outer emit still walks the old
    // one. The mark on the listener object holds in both: the inner emit(2) skips `again`, settles
    // the promise with 2 and gives 20 to the new listener.
    event.off(() => {});
    event.once((next) => void heard.push(next * 10));
    event.emit(value + 1);
  };
  event.once(again);
  const promise = event.once();
  event.emit(1);
  event.emit(5);
  expect(heard).toEqual([1, 20]);
  expect(await promise).toBe(2);
});

test('a listener that is removed during an emit still hears it, but none does after offAll', () => {
  const event = new TEvent();
  const heard: string[] = [];
  const second = () => void heard.push('second');
  event.on(() => void event.off(second));
  event.on(second);
  event.emit();
  event.emit();
  expect(heard).toEqual(['second']);
  event.offAll();
  // `offAll` empties the very array that the emit is walking, whereas `off` makes a new one.
  event.on(() => void event.offAll());
  event.on(second);
  event.emit();
  expect(heard).toEqual(['second']);
});
