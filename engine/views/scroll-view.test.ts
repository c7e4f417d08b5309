/*
 * Checks how a ScrollView moves its content by calls, finger, wheel and momentum. list builds the
 * view on a column of rows and records some of its events, swipe drags a pressed finger through
 * ten frames, and the tests compare offsets, events and touches.
 */
import { afterEach, expect, test } from 'vitest';
import { Layout, Node, ScrollView, stage, touches } from '#engine';
import { clearStage, headless, run } from '#engine/testing';

headless();
afterEach(clearStage);

/** A view of 200 × 400 around 300, 500 on rows of 100 units each. */
function list(rows: number, anchorY = 1) {
  const node = stage.root.addChild(new Node({ x: 300, y: 500, width: 200, height: 400 }));
  const content = node.addChild(new Node({ width: 200, anchorY }));
  for (let row = 0; row < rows; row++) content.addChild(new Node({ name: `${row}`, width: 200, height: 100 }));
  content.add(Layout, { flow: 'column' });
  const view = node.add(ScrollView, { content });
  const heard: string[] = [];
  for (const name of ['rest', 'release', 'top', 'bottom'] as const) view.events.on(name, () => heard.push(name));
  return { view, content, heard };
}

/** Moves a finger by a way in ten frames. */
function swipe(x: number, y: number): void {
  // The way counts from 300, 500, so the finger should have been pressed there.
  for (let step = 1; step <= 10; step++) {
    touches.move(1, { x: 300 + (x * step) / 10, y: 500 + (y * step) / 10 });
    run(1 / 60);
  }
}

test.each([0, 0.5, 1])('content anchored at %d begins at its top and goes anywhere but beyond its ends', (anchor) => {
  const { view, content } = list(10, anchor);
  run(1 / 60);
  // The view spans 300 to 700 in height, so a first row at its top has its lower edge at 600.
  expect(content.find('0')!.worldBox.y).toBe(600);
  view.scrollTo({ y: 250 });
  expect(view.offset.y).toBe(250);
  view.scrollToBottom();
  expect([view.offset.y, content.find('9')!.worldBox.y]).toEqual([600, 300]);
  view.scrollToTop(0.5);
  run(0.25);
  expect(view.offset.y).toBeLessThan(300);
  run(0.25);
  expect(view.offset.y).toBe(0);
});

test('scrolling to the bottom counts what was added just before', () => {
  const { view, content } = list(5);
  content.addChild(new Node({ width: 200, height: 300 }));
  view.scrollToBottom();
  expect(view.offset.y).toBe(400);
  view.scrollToBottom(0.2);
  // The glide under way takes up the new limit: 900 units of rows less 400 make 500.
  content.addChild(new Node({ width: 200, height: 100 }));
  run(0.3);
  expect(view.offset.y).toBe(500);
});

test('a finger that moves takes the touch from the button beneath it', () => {
  const { view, content, heard } = list(10);
  const button = content.find('1')!;
  const pressed: string[] = [];
  for (const name of ['touchstart', 'touchend', 'touchcancel'] as const) button.on(name, () => pressed.push(name));
  run(1 / 60);
  touches.press(1, { x: 300, y: 550 });
  // 5 units are less than the 12 that begin a scroll, so the button gets its touchend.
  touches.move(1, { x: 300, y: 555 });
  touches.lift(1, { x: 300, y: 555 });
  expect([pressed.splice(0), view.offset.y]).toEqual([['touchstart', 'touchend'], 0]);
  touches.press(1, { x: 300, y: 500 });
  // The first step of 10 is too short; the second, at 20, takes the touch over without scrolling,
  // so 80 of the 100 units pull the content.
  swipe(0, 100);
  expect([pressed, view.offset.y > 70]).toEqual([['touchstart', 'touchcancel'], true]);
  const lifted = view.offset.y;
  touches.lift(1, { x: 300, y: 600 });
  run(0.1);
  expect(view.offset.y).toBeGreaterThan(lifted + 20);
  run(5);
  // The first release comes from the short tap, since lifting tells it even if nothing scrolled.
  expect(heard).toEqual(['release', 'release', 'rest']);
});

test('content that is pulled beyond its top tells it once and comes back', () => {
  const { view, heard } = list(10);
  run(2 / 60);
  // Empties the very array that the listeners push to.
  heard.length = 0;
  touches.press(1, { x: 300, y: 500 });
  swipe(0, -100);
  expect(view.offset.y).toBeLessThan(-30);
  touches.lift(1, { x: 300, y: 400 });
  run(2);
  expect([view.offset.y, heard]).toEqual([0, ['top', 'release', 'rest']]);
  view.bounces = false;
  touches.press(1, { x: 300, y: 500 });
  swipe(0, -100);
  // Without bouncing the content stays put, yet the pull is still told.
  expect([view.offset.y, heard.at(-1)]).toEqual([0, 'top']);
  touches.lift(1, { x: 300, y: 400 });
});

test('the wheel scrolls, and rows that come or go keep the rest in place', () => {
  const { view, content } = list(10);
  run(1 / 60);
  touches.wheel({ x: 300, y: 500 }, -150);
  expect(view.offset.y).toBe(150);
  content.addChild(new Node({ width: 200, height: 100 }));
  run(1 / 60);
  expect(view.offset.y).toBe(150);
  for (const row of content.children.slice(5)) row.active = false;
  run(1 / 60);
  // Five rows are left, 500 units in all, which allow an offset of 100 at most.
  expect(view.offset.y).toBe(100);
});

test('a list in a list scrolls in its own direction', () => {
  const { view, content } = list(10);
  const row = content.children[4]!;
  const strip = row.addChild(new Node({ width: 600, height: 100 }));
  const inner = row.add(ScrollView, { content: strip, horizontal: true, vertical: false });
  run(1 / 60);
  view.scrollTo({ y: 200 });
  touches.press(1, { x: 300, y: 500 });
  // The outer view lets go at the second step, when 20 units sideways outweigh 6 upwards; the
  // inner one takes the touch.
  swipe(-100, 30);
  touches.lift(1, { x: 200, y: 530 });
  expect([inner.offset.x > 50, view.offset.y]).toEqual([true, 200]);
});
