import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { Node, stage } from '#engine';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import type { FlyItemData } from './fly-item-pop';

const { taps } = await playing({
  hall: false,
  plugIns: [{ prefabs: { 'pop-dialog/dialog-fly-item/prefab/fly-card': () => Promise.reject(new Error('offline')) } }],
});
const dialogs = PopManagerNew.instance;
vi.spyOn(console, 'error').mockReturnValue();

test.each<[string, Partial<FlyItemData>, () => unknown]>([
  ['by itself', {}, () => pass(2)],
  ['by a tap', {}, () => taps('flights')],
  ['from outside', {}, () => dialogs.closeAll()],
  ['without a target', { tarNode: null }, () => {}],
  ['without its prefab', { pfName: 'fly-card' }, () => {}],
])('a flight that ends %s hands the blocks out once', async (_, differences, end) => {
  const tarNode = stage.root.addChild(new Node({ x: 100, y: 100, scale: 0.8 }));
  const cb = vi.fn();
  const showPopData = { pfName: 'fly-block', dataList: [30017, 30018, 30019], tarNode, cb, ...differences } as const;
  dialogs.open(ResConfig.flyItemPop, { showPopData });
  await pass(0.6);
  await end();
  await pass(0.1);
  expect([cb.mock.calls.length, dialogs.hasAnyPop(), tarNode.scale]).toEqual([1, false, 0.8]);
});
