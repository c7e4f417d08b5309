/*
 * Presses points on a child larger than its masked parent and counts the touches that arrive.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Mask, Node, stage, touches } from '#engine';
import { clearStage, headless } from '#engine/testing';

headless();
afterEach(clearStage);

test('a touch reaches only what the mask shows, and everything once it is off', () => {
  const window = stage.root.addChild(new Node({ x: 300, y: 300, width: 100, height: 100, angle: 90 }));
  const mask = window.add(Mask, { corners: 'ellipse' });
  const wide = window.addChild(new Node({ width: 400, height: 400 }));
  const touched = vi.fn();
  wide.on('touchstart', touched);
  const press = (x: number, y: number): number => {
    touched.mockClear();
    touches.press(1, { x, y });
    touches.lift(1, { x, y });
    return touched.mock.calls.length;
  };
  // The ellipse is a circle of radius 50 around (300, 300). The first point is 45 away; the second
  // is inside the box but some 64 away; the third, 60 away, counts again once the radius is 100.
  expect([press(300, 345), press(345, 345), press(300, 360)]).toEqual([1, 0, 0]);
  mask.enabled = false;
  expect(press(300, 360)).toBe(1);
  mask.enabled = true;
  window.setSize(200, 200);
  expect(press(300, 360)).toBe(1);
});
