/*
 * Checks nodes on a stage without a screen: drawing order, places among siblings, changes between
 * spaces, copies, and destruction in the middle of hooks. The tests share one stage, which is
 * cleared after each of them. Trees are built under its root where they must be live, since only
 * then do component hooks run.
 */
import { afterEach, expect, test } from 'vitest';
import { Component, Emitter, Node, type NodeFields, type Point, stage } from '#engine';
import { clearStage, headless, run } from '#engine/testing';
import { settleOrder } from './node';

headless();
afterEach(clearStage);

const names = (nodes: readonly Node[]) => nodes.map((node) => node.name).join('');

/** A node with children named by letters. */
function row(letters: string): Node {
  const parent = stage.root.addChild(new Node('row'));
  for (const letter of letters) parent.addChild(new Node(letter));
  return parent;
}

/** What PixiJS draws, from back to front. */
function drawn(parent: Node): string {
  // Changes of order are only noted at first. Without this call the display children would still
  // have their old order.
  settleOrder();
  const faces = new Map(parent.children.map((child) => [child.display as object, child.name]));
  return parent.display.children.map((display) => faces.get(display)).join('');
}

test('z-order: fractions, negative and large values, ties in child order', () => {
  const parent = row('abcdef');
  const depths = { a: 1e6, b: 0.5, c: 0.25, d: -1, f: 0.5 };
  // `e` keeps 0 and so comes between `d` at −1 and `c` at 0.25. `b` and `f` tie at 0.5 and follow
  // the child order.
  for (const [name, depth] of Object.entries(depths)) parent.find(name)!.zIndex = depth;
  expect(drawn(parent)).toBe('decbfa');
  // Now `f` comes before `b` among the children, so it wins the tie and is drawn first of the two.
  parent.find('f')!.siblingIndex = 0;
  expect([names(parent.children), drawn(parent)]).toEqual(['fabcde', 'decfba']);
  parent.addChild(new Node('g'));
  // `a` ties with `e` and `g` at 0 and is drawn before them, as it comes first among the children.
  parent.find('a')!.zIndex = 0;
  parent.find('b')!.destroy();
  expect(drawn(parent)).toBe('daegcf');
});

test('places among the siblings', () => {
  const parent = row('abcd');
  const a = parent.find('a')!;
  // Negative places count from the end after the node is taken out: three siblings are left, and 3
  // + 1 − 1 is the last place.
  a.siblingIndex = -1;
  expect([drawn(parent), a.siblingIndex]).toEqual(['bcda', 3]);
  a.siblingIndex = 1;
  parent.addChild(new Node('e'), 0);
  expect(drawn(parent)).toBe('ebacd');
  // Adding a child again moves it to the end. The default index, 5, is read before `a` is taken
  // out; `splice` cuts it down to the four that are left.
  parent.addChild(a);
  expect([drawn(parent), names(parent.children)]).toEqual(['ebcda', 'ebcda']);
});

const corners: Point[] = [
  { x: 0, y: 0 },
  { x: 10, y: 0 },
  { x: 0, y: 10 },
];

// Within each parent both scales are equally large, apart from their sign. Uneven ones could slant
// the turned child, and a node can't keep a slant.
test.each<[string, NodeFields, NodeFields]>([
  ['turned', { x: 30, angle: 30 }, { y: -40, angle: 100 }],
  ['mirrored', { scaleX: -1 }, { angle: 30, scale: 2 }],
  ['mirrored upside down', { scaleX: 2, scaleY: -2, angle: 20 }, { scaleX: -1, angle: -70 }],
])('a node keeps its place on the screen between parents that are %s', (_, from, to) => {
  const [one, two] = [from, to].map((fields) => stage.root.addChild(new Node(fields))) as [Node, Node];
  // The negative `scaleX` matters: a mirrored node has two descriptions, and `place` keeps the one
  // with the present sign.
  const node = one.addChild(new Node({ x: 7, y: 8, angle: 15, scaleX: -3, scaleY: 2 }));
  // Three corners that aren't in one line fix position, turn, size and mirroring together.
  const before = corners.map((corner) => node.toWorld(corner));
  node.moveTo(two, { keepPlace: true });
  corners.forEach((corner, index) => {
    const { x, y } = node.toWorld(corner);
    expect(x).toBeCloseTo(before[index]!.x);
    expect(y).toBeCloseTo(before[index]!.y);
    expect(node.toLocal({ x, y }).x).toBeCloseTo(corner.x);
  });
  // The way back must give the very fields of the start, not just the same picture. Rounding to
  // six decimals hides the errors of floating-point sums.
  node.moveTo(one, { keepPlace: true });
  const { x, angle, scaleX, scaleY } = node;
  expect([x, angle, scaleX, scaleY].map((value) => Math.round(value * 1e6) / 1e6)).toEqual([7, 15, -3, 2]);
});

test('spaces: positions are relative to the anchor point of the parent, y points up', () => {
  // Anchor 0, 1 is the upper left corner, so the box reaches from y = 200 down to 120. The child's
  // place counts from that corner: 100 + 10 and 200 + 20.
  const parent = stage.root.addChild(new Node({ x: 100, y: 200, width: 50, height: 80, anchorX: 0, anchorY: 1 }));
  const child = parent.addChild(new Node({ x: 10, y: 20, angle: 90, width: 4, height: 2 }));
  expect(child.worldPosition).toEqual({ x: 110, y: 220 });
  expect(parent.worldBox).toEqual({ x: 100, y: 120, width: 50, height: 80 });
  const { x, y, width, height } = child.worldBox;
  // A quarter turn makes the 4 by 2 box 2 wide and 4 high around 110, 220, which puts its lower
  // left corner at 109, 218.
  expect([x, y, width, height].map(Math.round)).toEqual([109, 218, 2, 4]);
});

class Row extends Component {
  readonly chosen = new Emitter<{ chosen: [] }>();
  title = '';
  button: Node | null = null;
  partner: Row | null = null;
  outside: Node | null = null;
  readonly cells: Node[] = [];
  readonly byName = new Map<string, { node: Node; self: unknown }>();
  loads = 0;
  /**
   * This function is bound to its own instance. A copy that took over the original's would destroy
   * the original's node, which `own.close()` below would reveal.
   */
  readonly close = () => this.node.destroy();

  protected override onLoad(): void {
    this.loads++;
    this.button?.on('touchend', this.close, this);
  }
}

test('a copy of a live tree points into itself and hears nothing of the original', () => {
  const source = row('ab');
  const [a, b] = source.children as [Node, Node];
  b.active = false;
  a.letsTouchesThrough = true;
  const partner = b.add(Row);
  const record = { node: b, self: null as unknown };
  // The record contains itself, so copying must remember what it has copied already, or it would
  // never end.
  record.self = record;
  const original = source.add(Row, { title: 'first', button: a, partner, outside: stage.root });
  original.cells.push(a, b);
  original.byName.set('b', record);
  original.chosen.on('chosen', () => expect.fail('the copy told a listener of the original'));
  // The original loaded when it was added to a live node. From 0, the copy's count of 1 can only
  // come from its own load.
  original.loads = 0;

  const copy = source.clone();
  const own = copy.get(Row)!;
  const [copyOfA, copyOfB] = copy.children as [Node, Node];
  expect([own.title, own.outside, own.button, own.partner]).toEqual(['first', stage.root, copyOfA, copyOfB.get(Row)]);
  expect([copyOfA.letsTouchesThrough, copyOfB.active, copy.parent]).toEqual([true, false, null]);
  expect(own.cells).toEqual([copyOfA, copyOfB]);
  expect(original.cells).toEqual([a, b]);
  const copiedRecord = own.byName.get('b')!;
  expect(copiedRecord.node).toBe(copyOfB);
  expect(copiedRecord.self).toBe(copiedRecord);
  // This must be asked before the copy goes on the stage, where its own `onLoad` adds a listener.
  expect(copyOfA.hears('touchend')).toBe(false);

  stage.root.addChild(copy);
  own.chosen.emit('chosen');
  // The partner's count stays 0 because the copy of `b` is inactive.
  expect([own.loads, copyOfB.get(Row)!.loads, original.loads]).toEqual([1, 0, 0]);
  own.close();
  expect([copy.isValid, source.isValid]).toEqual([false, true]);
});

test('nodes are destroyed from inside any hook and update', () => {
  const ends: string[] = [];
  class Fragile extends Component {
    /**
     * The hook in which the node destroys itself. A child's value, such as "load's child", matches
     * no hook, so children fall only with their parent.
     */
    when = '';
    private fall(hook: string): void {
      if (hook === this.when) this.node.destroy();
    }
    protected override onLoad = () => this.fall('load');
    protected override onEnable = () => this.fall('enable');
    protected override onStart = () => this.fall('start');
    protected override onUpdate = () => this.fall('update');
    protected override onDisable = () => {
      ends.push(`${this.when} disabled`);
      this.fall('disable');
    };
    protected override onDestroy = () => void ends.push(this.when);
  }
  for (const when of ['load', 'enable', 'start', 'update', 'disable']) {
    const node = new Node(when);
    node.add(Fragile, { when });
    node.addChild(new Node()).add(Fragile, { when: `${when}'s child` });
    stage.root.addChild(node);
  }
  // One frame is enough to start and update everything; only the node that waits to be disabled is
  // left.
  run(1 / 60);
  expect(stage.root.children.map((child) => child.name)).toEqual(['disable']);
  stage.root.children[0]!.active = false;
  expect(stage.root.children).toEqual([]);
  // A component that never loaded leaves no trace, like the child of `load`. One that loaded but
  // wasn't enabled yet is destroyed without being disabled, like the child of `enable`.
  expect(ends).toEqual([
    'load',
    ...['enable disabled', 'enable', "enable's child"],
    ...['start disabled', "start's child disabled", 'start', "start's child"],
    ...['update disabled', "update's child disabled", 'update', "update's child"],
    ...['disable disabled', 'disable', "disable's child disabled", "disable's child"],
  ]);
});
