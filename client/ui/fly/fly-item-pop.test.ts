/*
 * Opens flight dialogs in a running app without the hall and checks that the callback is called
 * exactly once, however a flight ends or fails to begin. The target node is made anew for each
 * flight and shared through `tarNode`, while the dialog manager is shared by the tests, so each of
 * those cases also checks that no dialog stays open. The last test follows one thing through the
 * showcase dialog instead and checks places and times.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { ResConfig, type ResStruct } from '#core/res-config';
import { assets, Node, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import type { FlyItemData } from './fly-item-pop';
import { Showcase, withShowcase } from './testing';

const { taps, shown, isSeen } = await playing({
  hall: false,
  plugIns: [
    withShowcase,
    { prefabs: { 'pop-dialog/dialog-fly-item/prefab/fly-card': () => Promise.reject(new Error('offline')) } },
  ],
});
const dialogs = PopManagerNew.instance;

let tarNode: Node;

/**
 * Three blocks keep the dialog open for 1.7 + 0.03 * 2 = 1.76 seconds, so the default 0.6 stops in
 * mid-flight, and a further `pass(2)` outlasts it.
 */
async function flies(differences: Partial<FlyItemData>, seconds = 0.6): Promise<void> {
  const data = { pfName: 'fly-block', dataList: [30017, 30018, 30019], tarNode, ...differences } as const;
  openDialog(ResConfig.flyItemPop, data);
  await pass(seconds);
}

test.each<[string, Partial<FlyItemData>, () => unknown]>([
  ['by itself', {}, () => pass(2)],
  ['by a tap', {}, () => taps('flights')],
  ['from outside', {}, () => dialogs.closeAll()],
  ['for another one', {}, () => flies({ cb: undefined }).then(() => pass(2))],
  ['without a target', { tarNode: null }, () => {}],
  ['without its prefab', { pfName: 'fly-nothing' as 'fly-card' }, () => {}],
])('a flight that ends %s hands the blocks out once', async (_, differences, end) => {
  // With a scale other than 1, the last check can tell a target that got its own scale back from
  // one that was merely set to 1.
  tarNode = stage.root.addChild(new Node({ x: 100, y: 100, scale: 0.8 }));
  const cb = vi.fn();
  await flies({ cb, ...differences });
  await end();
  await pass(0.1);
  expect([cb.mock.calls.length, dialogs.hasAnyPop(), tarNode.scale]).toEqual([1, false, 0.8]);
});

describe.each([ResConfig.flyItemPop, ResConfig.propFlyPop] as ResStruct<object>[])('$path hands out once', (res) => {
  const ask = (cb?: () => void) => openDialog(res, { cb, targetNode: stage.root });

  test.each<[string, () => unknown]>([
    ['never loads', () => {}],
    ['is closed while it loads', () => dialogs.closeAll()],
    ['gets other data while it loads', () => ask()],
  ])('when it %s', async (_, meddle) => {
    // Bound before the spy is set, so that other paths reach the real loader; looked up
    // afterwards, it would call the mock again without end.
    const load = assets.load.bind(assets);
    const loads = vi.spyOn(assets, 'load');
    onTestFinished(() => loads.mockRestore());
    loads.mockImplementation((path, kind) =>
      path === res.path ? Promise.reject(new Error('lost')) : load(path, kind),
    );
    const cb = vi.fn();
    ask(cb);
    // The third case asks again without a callback, which must not cost the first request its own.
    meddle();
    await pass(2);
    expect([cb.mock.calls.length, dialogs.hasAnyPop()]).toEqual([1, false]);
  });
});

test('a thing flies from its place on the screen into the middle, while that darkens', async () => {
  openDialog(Showcase.res, { startWorldPos: { x: 675, y: 207 } });
  await answers();
  const { flyItemNode: thing, bgNode } = shown(Showcase);
  // One frame in, the thing has hardly left its start, which on the panel is (675 - 375, 207 -
  // 707) = (300, -500).
  await pass(1 / 60);
  // The panel stands at (375, 707).
  expect(Math.hypot(thing.x - 300, thing.y + 500)).toBeLessThan(5);
  // The flight takes 0.5 seconds: after about 0.42 the caption must still be missing, after about
  // 0.62 everything is at its end value.
  await pass(0.4);
  expect(isSeen('一份礼物')).toBe(false);
  await pass(0.2);
  expect([thing.x, thing.y, thing.scale, bgNode.opacity]).toEqual([0, 80, 1, 225]);
  expect(isSeen('一份礼物')).toBe(true);
});
