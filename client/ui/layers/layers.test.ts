/*
 * Puts one layer at a time on a headless stage, speaks to it through global events as the rest of
 * the program does, and reads the result from its nodes after `run` has moved time on. The layers
 * listen from their `onLoad`, so a test must build its layer before it emits. The parent stands at
 * 375, 667, from which the expected heights are reckoned.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { UpdateVersionEvent } from '#core/events/event-bus';
import { assets, events, Node, stage } from '#engine';
import { clearStage, headless, pass, run, tap } from '#engine/testing';
import { FontTipsLayer, fontTipsLayer } from './font-tips-layer';
import { maskLayer } from './mask-layer';
import { transitionsLayer } from './transitions-layer';

headless();
await assets.open('content/resources.json');

let scene: Node;
beforeEach(() => {
  scene = stage.root.addChild(new Node({ x: 375, y: 667, width: 100, height: 100 }));
});
afterEach(clearStage);

test('a message replaces the one before it, and has its full time', () => {
  const { toast, version } = fontTipsLayer(scene).get(FontTipsLayer)!;
  events.emit(EMITKEY.SHOWMAINTIPS, '第一条');
  run(0.5);
  events.emit(EMITKEY.SHOWMAINTIPS, '第二条', 450);
  events.emit(EMITKEY.SHOWMAINTIPS, '');
  // The second message starts at 450 - 50 = 400, and the empty one after it changes nothing.
  expect([toast.label.text, toast.node.y]).toEqual(['第二条', 400]);
  run(1.2);
  // Up by 150 and still opaque, as rise and rest take 1.3 s. Had the first message's tween gone
  // on, it would have hidden the node by now.
  expect([toast.node.y, toast.node.opacity]).toEqual([550, 255]);
  run(0.5);
  expect(toast.node.active).toBe(false);
  UpdateVersionEvent.emit('7');
  expect(version.text).toBe('7:1069');
});

test.each([
  ['短的', 0],
  ['很长的话要写成好几行，'.repeat(3), 450],
])('the message “%s” rests on the screen, above what dialogs say', (message, offset) => {
  const { toast } = fontTipsLayer(scene).get(FontTipsLayer)!;
  events.emit(EMITKEY.SHOWMAINTIPS, message, offset);
  run(0.5);
  // An offset lowers the lane and raises the node within it by the same amount, so that both
  // messages come to rest at the height they would have without one.
  const { y, height } = toast.node.worldBox;
  expect([y > 1100, y + height < 1334]).toEqual([true, true]);
});

test('messages rest above the height that a screen asks for', () => {
  const { toast } = fontTipsLayer(scene, -92).get(FontTipsLayer)!;
  for (const message of ['短的', '很长的话要写成好几行，'.repeat(3)]) {
    events.emit(EMITKEY.SHOWMAINTIPS, message);
    run(0.5);
    // The message's lower edge meets the floor whatever its number of lines, because half its
    // height is added to the floor.
    expect(toast.node.worldBox.y).toBeCloseTo(667 - 92);
  }
});

test('nothing beneath the mask can be touched while it is there', () => {
  const touched = vi.fn();
  scene.on('touchend', touched);
  maskLayer(stage.root);
  const tries = (...keys: (EMITKEY.SHOWMASKLAYER | EMITKEY.HIDEMASKLAYER)[]) => {
    for (const key of keys) events.emit(key);
    tap(scene);
    return touched.mock.calls.length;
  };
  expect(tries()).toBe(1);
  // Showing twice doesn't add up: a single hide would be enough to let touches through again.
  expect(tries(EMITKEY.SHOWMASKLAYER, EMITKEY.SHOWMASKLAYER)).toBe(1);
  expect(tries(EMITKEY.HIDEMASKLAYER, EMITKEY.HIDEMASKLAYER)).toBe(2);
});

test('a change happens once, behind the mascot; without one it happens at once', async () => {
  const layer = transitionsLayer(scene);
  const change = vi.fn();
  events.emit(EMITKEY.SHOWTRANSITLAYER, change);
  // The skeleton's data hasn't arrived yet, so the layer calls back at once.
  expect(change).toHaveBeenCalledTimes(1);
  await pass(0.1);
  events.emit(EMITKEY.SHOWTRANSITLAYER, change);
  const mibo = layer.find('mibo')!;
  run(0.5);
  // With the data there, the change waits for an event inside the animation, which comes between
  // 0.5 and 1.2 s; the animation's end then hides the mascot.
  expect([change.mock.calls.length, mibo.active]).toEqual([1, true]);
  run(0.7);
  expect([change.mock.calls.length, mibo.active]).toEqual([2, true]);
  run(1);
  expect([change.mock.calls.length, mibo.active]).toEqual([2, false]);
});
