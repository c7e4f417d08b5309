/*
 * Checks which nodes hear a touch or the wheel, in what order, and how a touch ends. Named boxes
 * write their events into one shared list; the tests press, move and lift fingers at world points
 * and compare the list as text. Boxes are centred on their position by default, so one at 0
 * reaches from -50 to 50. Reading the list empties it, so each comparison covers only what came
 * since the last one.
 */
import { afterEach, expect, test } from 'vitest';
import { Node, type NodeEvents, type NodeFields, stage, type Touch, TouchBlocker } from '#engine';
import { clearStage, headless, touches } from '#engine/testing';

const machine = headless();
const heard: string[] = [];
const read = () => heard.splice(0).join(', ');
afterEach(() => {
  clearStage();
  // Throws away what is still in the list, including anything heard during the clearing, so that
  // it can't show up in the next test.
  read();
});

const EVENTS = ['touchstart', 'touchmove', 'touchend', 'touchcancel', 'wheel'] as const;

function listen(node: Node): Node {
  // Listening is also what makes a node a candidate for touches: one that neither hears them nor
  // blocks them is passed over.
  for (const event of EVENTS) node.on(event, () => heard.push(`${node.name} ${event.replace('touch', '')}`));
  return node;
}

/** A node of 100 by 100 that writes down its touches. */
const box = (fields: NodeFields, parent = stage.root) =>
  parent.addChild(listen(new Node({ width: 100, height: 100, ...fields })));

/** A finger that touches down and lifts again. */
function touch(from: [x: number, y: number], to = from): string {
  touches.press(1, { x: from[0], y: from[1] });
  touches.lift(1, { x: to[0], y: to[1] });
  return read();
}

const turn = (x: number, y: number): string => {
  touches.wheel({ x, y }, 1);
  return read();
};

// A higher `zIndex` beats child order, and among equals the later child wins: at 0.5 each,
// `middle` lies above `back`. A node that is fully transparent still takes touches, an inactive
// one doesn't.
test('the uppermost node takes the touch, by z-order first and then by child order', () => {
  const [back, middle] = [box({ name: 'back' }), box({ name: 'middle' }), box({ name: 'front' })];
  expect(touch([0, 0])).toBe('front start, front end');
  back.zIndex = 0.5;
  expect(touch([0, 0])).toBe('back start, back end');
  middle.zIndex = 0.5;
  expect(touch([0, 0])).toBe('middle start, middle end');
  middle.opacity = 0;
  expect(touch([0, 0])).toBe('middle start, middle end');
  middle.active = false;
  expect(touch([0, 0])).toBe('back start, back end');
});

test('lifting outside is a cancel, and moves are heard wherever the finger is', () => {
  box({ name: 'box' });
  touches.press(1, { x: 0, y: 0 });
  touches.move(1, { x: 200, y: 0 });
  touches.lift(1, { x: 200, y: 0 });
  expect(read()).toBe('box start, box move, box cancel');
  // The touch was forgotten when the finger lifted, so a move without a new press reaches nobody.
  touches.move(1, { x: 0, y: 0 });
  expect(read()).toBe('');
});

test('leaving the game ends a drag, though the host never says that the finger was lifted', () => {
  box({ name: 'box' });
  touches.press(1, { x: 0, y: 0 });
  touches.move(1, { x: 20, y: 0 });
  // Hiding has to cancel the touch by itself, as no lift follows. The move after the return then
  // finds no touch to continue.
  machine.events.hide();
  expect(read()).toBe('box start, box move, box cancel');
  machine.events.show();
  touches.move(1, { x: 40, y: 0 });
  expect(read()).toBe('');
});

// Points are in the parent's space. Turned by 45 degrees, the box has a corner at about 70.7 on
// the x axis, so 68 is inside, while 48, 48 lies beyond an edge that is 50 from the centre.
// Stretched, it reaches 100 sideways and 25 up and down. Nodes without an area have no inside
// point.
test.each<[string, NodeFields, inside: [number, number] | null, outside: [number, number]]>([
  ['turned', { angle: 45 }, [68, 0], [48, 48]],
  ['stretched', { scaleX: 2, scaleY: 0.5 }, [98, 20], [0, 30]],
  ['mirrored around its edge', { scaleX: -1, anchorX: 0 }, [-98, 0], [2, 0]],
  ['scaled to nothing', { scale: 0 }, null, [0, 0]],
  ['without a size', { width: 0, height: 0 }, null, [0, 0]],
])('a node that is %s is touched where it is seen', (name, fields, inside, outside) => {
  const parent = stage.root.addChild(new Node({ x: 300, y: 300, scale: 2 }));
  box({ name, ...fields }, parent);
  // From the parent's space to the world: a local 68, 0 becomes 436, 300.
  const at = ([x, y]: [number, number]): [number, number] => [300 + 2 * x, 300 + 2 * y];
  expect(touch(at(outside))).toBe('');
  if (inside) expect(touch(at(inside))).toBe(`${name} start, ${name} end`);
});

test('ancestors capture on the way down and hear on the way up, until somebody stops it', () => {
  const parent = box({ name: 'parent' });
  const child = box({ name: 'child', x: 80 }, parent);
  parent.onCapture('touchstart', () => heard.push('parent captures'));
  // The point is on the child, which reaches from 30 to 130, but outside the parent. The parent
  // hears the touch all the same, because events travel along the ancestors of the node that was
  // hit.
  expect(touch([100, 0])).toBe('parent captures, child start, parent start, child end, parent end');
  child.on('touchend', (touch) => touch.stop());
  expect(touch([100, 0])).toBe('parent captures, child start, parent start, child end');
  parent.onCapture('touchstart', (touch) => touch.stop());
  // Stopping lasts for one event only: the start reaches neither node, but the end is still sent
  // to the child, whose own listener then keeps it from the parent.
  expect(touch([100, 0])).toBe('parent captures, child end');
});

test('a touch knows where it began, where it is and how far it has just moved', () => {
  const seen: object[] = [];
  // Takes the values out at once, since the same touch object comes with each event and its
  // `point` and `delta` are replaced on every move.
  const note = ({ id, start, point, delta }: Touch) => seen.push({ id, start, point, delta });
  const node = box({});
  node.on('touchmove', note);
  node.on('touchend', note);
  touches.press(7, { x: 1, y: 2 });
  touches.move(7, { x: 5, y: 5 });
  touches.lift(7, { x: 4, y: 9 });
  const start = { x: 1, y: 2 };
  expect(seen).toEqual([
    { id: 7, start, point: { x: 5, y: 5 }, delta: { x: 4, y: 3 } },
    { id: 7, start, point: { x: 4, y: 9 }, delta: { x: -1, y: 4 } },
  ]);
});

// The search goes on beneath `child` and ends at `back`, which lets nothing through, so `bottom`
// hears nothing. `parent` is already on the child's way and isn't called twice. As a blocker it
// still hears the touch itself, but ends the search before `back`.
test('a node that lets touches through shares them with what lies beneath it and its ancestors', () => {
  box({ name: 'bottom' });
  box({ name: 'back' });
  const parent = box({ name: 'parent' });
  const child = box({ name: 'child', letsTouchesThrough: true }, parent);
  expect(touch([0, 0])).toBe('child start, parent start, back start, child end, parent end, back end');
  parent.add(TouchBlocker);
  expect(touch([0, 0])).toBe('child start, parent start, child end, parent end');
  child.letsTouchesThrough = false;
  expect(touch([0, 0])).toBe('child start, parent start, child end, parent end');
});

// The cover reaches from -30 to 30 and the button from 15 to 25. At 20 the button hears the event,
// which then stops at the cover on its way up, so that even its parent `back` stays silent. At 40
// the cover is already left behind.
test('a blocker keeps touches and wheel from all beneath it, not from its children', () => {
  const back = box({ name: 'back' });
  const cover = back.addChild(new Node({ width: 60, height: 60 }));
  const blocker = cover.add(TouchBlocker);
  box({ name: 'button', x: 20, width: 10 }, cover);
  expect([touch([0, 0]), turn(0, 0)]).toEqual(['', '']);
  expect([touch([20, 0]), turn(20, 0)]).toEqual(['button start, button end', 'button wheel']);
  expect(touch([40, 0])).toBe('back start, back end');
  blocker.enabled = false;
  expect([touch([0, 0]), turn(0, 0)]).toEqual(['back start, back end', 'back wheel']);
});

test('a list takes a touch over from everything inside it', () => {
  const page = box({ name: 'page' });
  const list = box({ name: 'list' }, page);
  box({ name: 'button' }, box({ name: 'row' }, list));
  list.onCapture('touchmove', (touch) => touch.takeOver(list));
  touches.press(1, { x: 0, y: 0 });
  read();
  touches.move(1, { x: 0, y: 9 });
  // The move that causes the takeover is used up by it: the nodes below the list hear a cancel,
  // and nobody hears that move.
  expect(read()).toBe('button cancel, row cancel');
  touches.move(1, { x: 0, y: 20 });
  touches.lift(1, { x: 0, y: 20 });
  // The capture listener asks for the touch again here, which does nothing as the list already
  // owns it, so this move goes through.
  expect(read()).toBe('list move, page move, list end, page end');
});

test('when the node of a touch is destroyed, its parents still hear the touch', () => {
  const list = box({ name: 'list' });
  const row = box({ name: 'row' }, list);
  const other = box({ name: 'other' }, list);
  touches.press(1, { x: 0, y: 0 });
  touches.press(2, { x: 0, y: 0 });
  read();
  // Both fingers are on `other`, the uppermost row. The ancestors were recorded at the press, so
  // the list still hears the move, but the lift becomes a cancel because the node it began on is
  // gone.
  other.destroy();
  touches.move(1, { x: 0, y: 9 });
  touches.lift(1, { x: 0, y: 9 });
  expect(read()).toBe('list move, list cancel');
  // With the list hidden as well, no listening node is left for the second finger.
  list.active = false;
  touches.lift(2, { x: 0, y: 0 });
  expect(read()).toBe('');
  expect(row.isValid).toBe(true);
});

test('each finger has its own touch', () => {
  box({ name: 'left', x: 0 });
  box({ name: 'right', x: 200 });
  touches.press(1, { x: 0, y: 0 });
  touches.press(2, { x: 200, y: 0 });
  touches.lift(1, { x: 0, y: 0 });
  touches.lift(2, { x: 200, y: 0 });
  expect(read()).toBe('left start, right start, left end, right end');
});

// Whether a lift counts is decided by a fresh search at that moment. The first lift puts the cover
// on the stage, the second search ends at it without finding `right`, and so that node hears a
// cancel.
test('of two buttons that are pressed at once, the second does nothing when the first has opened something above it', () => {
  const cover = new Node({ width: 800, height: 800 });
  cover.add(TouchBlocker);
  box({ name: 'left' }).on('touchend', () => stage.root.addChild(cover));
  box({ name: 'right', x: 200 });
  for (const [id, x] of [0, 200].entries()) touches.press(id, { x, y: 0 });
  for (const [id, x] of [0, 200].entries()) touches.lift(id, { x, y: 0 });
  expect(read()).toBe('left start, right start, left end, right cancel');
});

test('a node stops taking touches when nobody listens to it any more', () => {
  box({ name: 'back' });
  const cover = stage.root.addChild(new Node({ width: 100, height: 100 }));
  const listener = cover.add(TouchBlocker);
  // The component serves only as the owner of the listener here. Enabled, it would block `back` by
  // itself, and the last check could not tell whether the listener was gone.
  listener.enabled = false;
  const call = (_: NodeEvents['touchstart'][0]) => heard.push('cover start');
  cover.on('touchstart', call, listener);
  expect(touch([0, 0])).toBe('cover start');
  listener.destroy();
  expect(touch([0, 0])).toBe('back start, back end');
});

// The margin widens a height of 20 to 80: `lower` takes y from -40 to 40 and `upper` from -10 to
// 70. At 5 both would do, but the point is right on `lower`, which wins although `upper` is above
// it. At -45 only the ground is left.
test('a small node has a margin for fingers, but not on its neighbour', () => {
  box({ name: 'ground', width: 400, height: 400 });
  box({ name: 'lower', height: 20, leastTouch: 80 });
  box({ name: 'upper', height: 20, y: 30, leastTouch: 80 });
  const takers = [65, 5, -35, -45].map((y) => touch([0, y]).split(', ')[1]);
  expect(takers).toEqual(['upper end', 'lower end', 'lower end', 'ground end']);
});

// The button reaches from -50 to 50 and the cover from 10 to 110, so 20 is on both and the blocker
// decides. At 300 there is nothing. Without `takesTaps` the button doesn't count, even though it
// listens.
test('a mouse learns where a tap would do something', () => {
  const button = box({ name: 'button' });
  const cover = stage.root.addChild(new Node({ x: 60, width: 100, height: 100 }));
  cover.add(TouchBlocker);
  const hands = () => [-20, 20, 300].map((x) => touches.takesTapAt({ x, y: 0 }));
  expect(hands()).toEqual([true, false, false]);
  button.takesTaps = false;
  expect(hands()).toEqual([false, false, false]);
});
