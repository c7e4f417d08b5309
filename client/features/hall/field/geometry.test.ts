/*
 * Pins the layout of flocks and the meaning of finger movements to exact numbers, many of them
 * just on either side of a threshold. The layout tests share one stateless page with no extra
 * height, while each gesture case builds its own object.
 */
import { expect, test } from 'vitest';
import { PageGeometry, slotOffsets, topEntryHeight } from './geometry';
import { Drag, fling, PageRow, TurnDirection } from './gestures';

const page = new PageGeometry(1334);
const { left, none, right } = TurnDirection;

test.each([
  [0, -45, -78],
  [5, -90, 0],
  [13, 0, 180],
  [18, -135, -234],
])('place %i of a flock is at %i, %i', (slot, x, y) => {
  expect(slotOffsets[slot]).toEqual({ x: expect.closeTo(x, 0), y: expect.closeTo(y, 0) });
});

// Flock 1 of the first case lies at -1566, just inside the limit of -1334 - 700 / 3, about -1567.
test.each([
  [0, 0, [0, 1]],
  [topEntryHeight, 0, [0]],
  [0, 700, [0, 1, 2]],
])('with %i units above the flocks, and moved up by %i, the screen shows the flocks %j', (extra, moved, flocks) => {
  expect(new PageGeometry(1334, extra).flocksOnScreen(moved)).toEqual(flocks);
});

test('a page ends half a row below its last flock, and the tallest screen has no more than four', () => {
  expect([page.getMaxVerticalHeight(10), page.getMaxVerticalHeight(0), page.centring(5)]).toEqual([6532, 0, 3699]);
  // Flocks 2 to 7 would pass the check here, so the cap cuts the list.
  expect(new PageGeometry(4000).flocksOnScreen(2000)).toHaveLength(4);
});

// At 314 the ring is round(3.49) - 1 = 2, whose slots start at 18. At 315 the quotient rounds to
// 4, past the last ring.
test.each([
  [-79, 'board'],
  [-80, 5],
  [314, 24],
  [315, undefined],
])('a finger %i beside the middle of the board touches %s', (x, slot) => {
  expect(page.hit({ x, y: page.flockY(2) + 40 })?.slot).toBe(slot);
});

// A lead of 3 is ignored, and a pull of exactly 30 isn't enough, but 16 + 16 is.
test.each<[steps: [number, number][], Drag['scrollType']]>([
  [[[20, 17]], 'none'],
  [[[30, 0]], 'none'],
  [
    [
      [16, 0],
      [16, 2],
    ],
    'horizontal',
  ],
  [
    [
      [25, 0],
      [0, -5],
    ],
    'vertical',
  ],
])('the steps %j make a drag %s', (steps, scrollType) => {
  const drag = new Drag();
  for (const [x, y] of steps) drag.judgeMove({ x, y });
  expect(drag.scrollType).toBe(scrollType);
});

// The last two drags are quick, but no page lies that way.
test.each([
  [1, -376, 9, right],
  [1, 300, 1, left],
  [1, -150, 1, none],
  [0, 150, 0.1, none],
  [2, -150, 0.1, none],
])('page %i, dragged by %i in %f s, turns by %i', (index, way, seconds, direction) => {
  expect(new PageRow(750, 3).release(way - 750 * index, index, seconds).direction).toBe(direction);
});

test('beyond the outer pages a drag moves them less and less, and the way back is free', () => {
  const row = new PageRow(750, 2);
  const pulled = (from: number, step: number) =>
    Array(200)
      .fill(step)
      .reduce((x) => row.horizontalMove(x, step), from);
  // Steps of 10 shrink to nothing once the next would reach 200 beyond the edge, so the row rests
  // at 190.
  expect([pulled(0, 10), pulled(-750, -10)]).toEqual([expect.closeTo(190, 0), expect.closeTo(-940, 0)]);
  expect([row.horizontalMove(150, -10), row.horizontalMove(150, 900)]).toEqual([140, 150]);
});

test.each([
  [80, 'left', 100, 1],
  [180, 'left', 200, 3.5],
  [-830, 'right', 127.5, -1],
  [-830, 'left', 0, 0],
] as const)('at %i the %s tip has the opacity %f and the width %f', (x, side, opacity, scaleX) => {
  expect(new PageRow(750, 2).edgeTip(x, side)).toEqual({ opacity, scaleX });
});

// The second glide would take 3 s. Only its time is capped, not its distance.
test.each([
  [700, 0.5, 700, 1],
  [-4200, 1, -6300, 2],
  [50, 0, 0, 0],
])('after a drag of %i in %f s, a page glides on by %i in %i s', (way, time, distance, seconds) => {
  expect(fling(way, time)).toEqual({ distance, seconds });
});
