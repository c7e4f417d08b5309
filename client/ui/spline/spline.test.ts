/*
 * Checks the curve in two layers. The first test slices plain samples without any node, and the
 * others build a whole sprite with `snake` and change it through touches or control points.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Node, type Point } from '#engine';
import { clearStage, headless, stage, touches } from '#engine/testing';
import { sliceBand } from './band';
import { getSpriteFrameByColor } from './snake-ctrl-point';
import { sampleSpline } from './spline';
import { SplineSprite } from './spline-sprite';

headless();
afterEach(clearStage);

const down = (y: number) => ({ p: { x: 0, y }, t: { x: 0, y: -20 }, scale: 1 });

// Each mark reads "distance: row". With 175 units and a middle of 80 - 20 - 10 = 50 rows, two
// middles fit, with seams at 20, 70 and 120. The last 55 units then squeeze in rows 20 to 80.
test.each([
  ['long', 175, 20, 10, ['0: 0', '20: 20', '70: 70', '70: 20', '120: 70', '120: 20', '175: 80']],
  ['shorter than its picture', 64, 20, 10, ['0: 0', '64: 80']],
  ['without a middle', 200, 50, 30, ['0: 0', '200: 80']],
])('a band that is %s shows head and tail once, and only the middle again', (_, length, top, bottom, marks) => {
  const slices = sliceBand(sampleSpline([down(0), down(-length)]), { height: 80, top, bottom });
  const edges = slices.flatMap(({ from, to, firstRow, lastRow }) => [
    [from.distance, firstRow],
    [to.distance, lastRow],
  ]);
  const written = edges.map((edge) => edge.map((value) => +value.toFixed(3)).join(': '));
  expect(written).toEqual(expect.arrayContaining(marks));
  expect(written.at(-1)).toBe(marks.at(-1));
  // `before` is also the index of the preceding slice, because the filtered list starts one later.
  // Going from head to first middle is no jump, so the first "20: 20" mark isn't counted: the long
  // band has two jumps, the others none.
  const jumps = slices.slice(1).filter(({ firstRow }, before) => Math.abs(firstRow - slices[before]!.lastRow) > 0.1);
  expect(jumps).toHaveLength(marks.filter((mark) => /0: 20$/.test(mark)).slice(1).length);
});

function snake(): SplineSprite {
  const node = stage.root.addChild(new Node({ name: 'snake', x: 300, y: 900, width: 40 }));
  return node.add(SplineSprite, { autoSize: false, picture: getSpriteFrameByColor(0) });
}

function drag(from: Point, x: number): void {
  touches.press(1, from);
  touches.move(1, { ...from, x: from.x + x });
  touches.lift(1, { ...from, x: from.x + x });
}

test('in edit mode a drag moves inner points and all tangents, and the curve follows', () => {
  const band = snake();
  band.setCtrlPosList([0, -200, -400].map((y) => ({ p: { x: 0, y }, t: { x: 0, y: -40 } })));
  // With the node at y 900, these presses hit the first point, its tangent, the middle point and
  // the last point.
  const dragAll = () => [900, 860, 700, 500].forEach((y) => void drag({ x: 300, y }, 30));
  const xs = () => band.getCtrlPosList().map(({ p }) => p.x);
  dragAll();
  expect(xs()).toEqual([0, 0, 0]);
  band.setEditMode(true);
  dragAll();
  // The ends are still locked. The head's tangent went from (0, -40) to (30, -40), which is 50
  // long, hence 0.6 and -0.8.
  expect([xs(), band.getHeadDirection()]).toEqual([[0, 30, 0], { x: 0.6, y: -0.8 }]);
  expect(band.getCurvePoints()).toContainEqual({ x: 30, y: -200 });
  band.lockHeadAndTailCtrlNode(false);
  drag({ x: 300, y: 500 }, 50);
  expect(band.getCurvePoints().at(-1)).toEqual({ x: 50, y: -400 });
});

test('a new band hangs 100 units long; one that is far too long is cut, with a warning', () => {
  const warn = vi.spyOn(console, 'warn');
  const band = snake();
  expect(band.getCurvePoints().at(-1)).toEqual({ x: 0, y: -100 });
  // The picture is 2 rows high and has no borders, so 60,000 units take about 30,000 repeats, well
  // over the limit.
  band.updateCtrlNodeData(1, down(-60_000));
  expect(band.node.display._settled()).toHaveLength(16383);
  expect(`${warn.mock.lastCall}`).toContain('Spline(snake)的四边形数量');
});
