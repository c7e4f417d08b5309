/*
 * Checks the flight components by running the engine's clock by hand and looking at places, scales
 * and callbacks in between. Every test gets a fresh `home`, where things start, and a fresh
 * `target`, and things are told apart from other children by the name "dot". Many of the times lie
 * just before or just after an expected event, so a change to a duration or delay in the
 * components shows up here.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assets, Node, type Point, Skeleton, SkeletonData } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { DeterminateBezier } from './determinate-bezier';
import { FlyBezierAction } from './fly-bezier-action';
import { FlyItem } from './fly-item';
import { FlyItemsManager } from './fly-items-manager';
import { FlyingItemPopCoin } from './flying-item-pop-coin';

headless();
const dot = (parent: Node): Node => parent.addChild(new Node('dot'));
/**
 * Counts only visible things: those that rest in a pool stay children of the same parent but are
 * inactive.
 */
const dots = (parent: Node): Node[] => parent.children.filter(({ name, active }) => name === 'dot' && active);

let home: Node;
let target: Node;
beforeEach(() => {
  home = stage.root.addChild(new Node({ name: 'home', x: 100, y: 100 }));
  // Seen from `home` at (100, 100), the target lies at (0, 300), which is where arrived things are
  // expected below.
  target = stage.root.addChild(new Node({ name: 'target', x: 100, y: 400 }));
});
afterEach(() => {
  clearStage();
  // One test pins `Math.random` to 0; without this, later tests would go on with that value.
  vi.restoreAllMocks();
});

/**
 * The pool holds just 3 things, so larger flights also have to make new ones.
 */
const manager = (fields?: Partial<FlyItemsManager>): FlyItemsManager =>
  home.add(FlyItemsManager, { itemPrefab: dot, itemAmountInNodePool: 3, targetPosNode: target, ...fields });

// Items below 1 are a part of the whole, rounded down: 0.25 of 10 gives 2 at a time. For 0.01 that
// would be 0, so at least one goes. Batches of 3 end with a single thing, and nothing more comes
// after the tenth.
test.each([
  [{ pause: 0, items: 0 }, [10, 10, 10]],
  [{ pause: 0.5, items: 0.25 }, [0, 2, 4, 6, 8, 10]],
  [{ pause: 0.5, items: 3 }, [0, 3, 6, 9, 10, 10]],
  [{ pause: 0.5, items: 0.01 }, [0, 1, 2, 3]],
])('ten things leave as %o says', (spawnInterval, shown) => {
  const eachShowCb = vi.fn();
  manager({ spawnInterval }).flyItems({ amount: 10, eachShowCb });
  // The first count is taken before any time runs: without a pause all ten are out already, with
  // one the first batch is still waiting.
  const counts = shown.map((_, index) => {
    if (index > 0) run(0.5);
    return eachShowCb.mock.calls.length;
  });
  expect(counts).toEqual(shown);
});

test('a shot thing swells on its way out and flies as long as the way takes', () => {
  const whenThere = vi.fn();
  // Random 0 means angle 0 and the inner radius, so the thing is shot to exactly (100, 0). From
  // there to (0, 300) is the length that `flySpeed` covers in a second, so the flight lasts 1
  // second after the 0.4 of appearing.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  manager({
    disappearScale: { from: 0, to: 1 },
    disappearAniDuration: 0.4,
    spawnRaduis: { inner: 100, width: 0 },
    flyRoutType: 'line',
    flySpeed: Math.hypot(100, 300),
    targetScale: 0.5,
  }).flyItems({ amount: 1, eachCb: whenThere });
  const [item] = dots(home) as [Node];
  // The swelling peaks after a quarter of the 0.4 seconds and is over after three quarters, while
  // the way out takes all of it.
  run(0.1);
  expect(item.scale).toBeCloseTo(1.5);
  run(0.2);
  expect([item.scale, item.x < 100]).toEqual([1, true]);
  run(0.1);
  expect([item.x, item.y]).toEqual([100, 0]);
  // This makes 1.35 of 1.4 seconds, so the thing must still be on its way.
  run(0.95);
  expect(whenThere).not.toHaveBeenCalled();
  run(0.05);
  expect(whenThere).toHaveBeenCalledExactlyOnceWith(0, target);
  expect([item.x, item.y, item.scale]).toEqual([0, 300, 0.5]);
});

test.each(['line', 'bezier', 'arcaneMissiles'] as const)(
  'all arrive at the target by %s, and fly again',
  (flyRoutType) => {
    const finishCb = vi.fn();
    const manage = manager({
      flyRoutType,
      arcaneMissilesA: 200,
      disappearType: 'inSitu',
      spawnRaduis: { inner: 10, width: 90 },
    });
    // The second round has to take its things from the pool, which is why `home` still has just 5
    // children at the end: 3 made ahead and 2 added by the first flight.
    for (let flight = 1; flight <= 2; flight++) {
      const ends: Point[] = [];
      manage.flyItems({ amount: 5, eachCb: () => ends.push({ x: 0, y: 0 }), finishCb });
      const flying = dots(home);
      // Long enough for any random place: 0.5 seconds of growing, then at most 400 units at 300 a
      // second, about 1.83 in all.
      run(3);
      expect([ends.length, finishCb.mock.calls.length, dots(home).length]).toEqual([5, flight, 0]);
      // Resting only hides a thing, so its last place can still be read.
      for (const { x, y } of flying) expect([x, y]).toEqual([0, 300]);
    }
    expect(home.children).toHaveLength(5);
  },
);

test('a caller who lets nothing fly still hears of the end', () => {
  const finishCb = vi.fn();
  manager().flyItems({ amount: 0, finishCb });
  // The callback is scheduled rather than called within `flyItems`, so the clock has to run first.
  run(0.1);
  expect(finishCb).toHaveBeenCalledOnce();
});

test('coins come up one after the other, and each makes the counter jump', async () => {
  const [firstCallBack, done] = [vi.fn(), vi.fn()];
  const flyer = home.addChild(new Node()).add(FlyItem, { coinFlyNode: new Node('dot') });
  const flight = flyer.flyTo(target, 5, { firstCallBack }).then(done);
  run(1.25);
  expect([firstCallBack.mock.calls.length, dots(home).length]).toEqual([1, 4]);
  run(0.1);
  expect(target.scale).toBeGreaterThan(1);
  // From here the clock closes in on the last coin: still there at 1.44 seconds, gone at 1.46.
  run(0.09);
  expect(dots(home)).toHaveLength(1);
  run(0.02);
  await flight;
  expect([dots(home).length, done.mock.calls.length]).toEqual([0, 1]);
  run(0.2);
  expect(target.scale).toBe(1);
  // Has to resolve even though no coin ever arrives; otherwise this test would hang.
  await flyer.flyTo(target, 0);
});

test('a handful of spinning coins comes from the middle of the parent, and trails only on its way to the counter', async () => {
  await assets.open('content/resources.json');
  const coin = dot(stage.root).set({ active: false });
  coin.addChild(new Node('goldPart'));
  coin.addChild(new Node('gold')).add(Skeleton, { data: await assets.load('reward/coin', SkeletonData) });
  // With its anchor in the upper left corner, the parent's box reaches from (0, -600) to (1000,
  // 0), so its middle is (500, -300) and not the origin.
  home.set({ width: 1000, height: 600, anchorX: 0, anchorY: 1 });
  const callBack = vi.fn();
  const flight = home.addChild(new Node()).add(FlyingItemPopCoin, { coinFlyNode: coin }).flyTo(target, { callBack });
  // Checked before any time runs: all 15 coins begin within 40 units of the middle on either axis.
  expect(dots(home).filter(({ x, y }) => Math.abs(x - 500) <= 40 && Math.abs(y + 300) <= 40)).toHaveLength(15);
  const [first] = dots(home) as [Node];
  run(0.3);
  expect([first.scale, first.find('goldPart')!.active]).toEqual([expect.closeTo(0.6), false]);
  run(0.8);
  expect(first.find('goldPart')!.active).toBe(true);
  run(1);
  await flight;
  expect([dots(home).length, callBack.mock.calls.length]).toEqual([0, 1]);
});

// A count of 0 doesn't mean none: ten things fly then.
test.each([
  [3, 3],
  [0, 10],
])('asked for %i, %i things jump up together and leave in a row, again and again', (flyImageCount, count) => {
  const action = new FlyBezierAction();
  const burst = { flyImageNode: new Node('dot'), flyImageCount, parentNode: home, startNodeOrPos: { x: 0, y: 150 } };
  // The same action runs twice, and the child count at the end shows that the second run takes up
  // the nodes of the first.
  for (const _ of [1, 2]) {
    const [intervalCall, afterFunc] = [vi.fn(), vi.fn()];
    action.runAction({ ...burst, endNode: target, intervalCall, afterFunc });
    run(0.99);
    expect(dots(home)).toHaveLength(0);
    run(0.3);
    expect([dots(home).length, afterFunc.mock.calls.length]).toEqual([count, 0]);
    run(0.17);
    // `afterFunc` comes with the first arrival and not with the last, whereas `intervalCall` comes
    // once for each thing.
    expect([intervalCall.mock.calls.length, afterFunc.mock.calls.length]).toEqual([1, 1]);
    run(0.3);
    expect([intervalCall.mock.calls.length, afterFunc.mock.calls.length, dots(home).length]).toEqual([count, 1, 0]);
  }
  expect(home.children).toHaveLength(count);
});

test('a path reaches out to the side at half time, gives way to the next, and ends with its node', () => {
  const bezier = home.add(DeterminateBezier);
  const way: Point[] = [];
  const path = { startPos: { x: 300, y: 900 }, targetPos: { x: 400, y: 700 }, edgePos: 40, expH: 200, maxTime: 0 };
  bezier.play({ ...path, onMove: ({ x, y }) => way.push({ x, y }) });
  run(0.5);
  // Halfway, x is at `edgePos`, outside the span from 300 to 400, while y is midway between 900
  // and 700.
  expect(way.at(-1)).toEqual({ x: expect.closeTo(40), y: expect.closeTo(800) });
  run(0.6);
  expect(way.at(-1)).toEqual(path.targetPos);
  const onMove = vi.fn();
  bezier.play({ ...path, onMove });
  // Replaces the path before it could take a step, so the first `onMove` must stay silent during
  // the next half second.
  bezier.play({ ...path, onMove: () => {} });
  run(0.5);
  bezier.play({ ...path, onMove });
  // Noted before the node goes, to tell a replaced path that still moves from one that outlives
  // its node. It also shows that `play` reports no place at once.
  const steps = onMove.mock.calls.length;
  home.destroy();
  run(0.5);
  expect([steps, onMove.mock.calls.length]).toEqual([0, 0]);
});
