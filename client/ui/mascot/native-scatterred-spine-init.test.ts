/*
 * Preloads the mascot on a headless machine, counting file reads and picture decodes, and then
 * dresses two mibos from the bytes that were kept. The steps share one run, so the second half
 * relies on the skeleton that the preload put into `skeletonDataMap`.
 */
import { expect, test, vi } from 'vitest';
import { assets, stage } from '#engine';
import { answers, headless, pass, until } from '#engine/testing';
import { miboFigure } from './figure';
import { NativeScatterredSpineInit } from './native-scatterred-spine-init';
import { MASCOT, skeletonDataMap } from './wardrobe';

const machine = headless();
await assets.open('content/resources.json');

test('the app reads five pages a frame, goes on without a lost one, and decodes only what is worn', async () => {
  const reads = vi.spyOn(machine, 'read');
  const decodes = vi.spyOn(machine, 'decodePicture');
  let bar = [0, 0];
  const preload = NativeScatterredSpineInit.preload((...told) => {
    bar = told;
  });
  await answers();
  // Both texts have been read by now, so the failure hits a page. It still counts in the bar: two
  // frames of five give 10.
  reads.mockRejectedValueOnce(new Error('lost'));
  await pass(2 / 60);
  expect(bar[0]).toBe(10);
  await until(() => expect(bar[0]).toBe(bar[1]));
  await preload;
  // The page that all costumes have in common.
  expect(decodes).toHaveBeenCalledOnce();
  const mascot = assets.find(MASCOT, skeletonDataMap.get('native-skin')!.mascot)!;
  await NativeScatterredSpineInit.preload(() => {});

  reads.mockClear();
  const mibos = [miboFigure(stage.root), miboFigure(stage.root)];
  const names = mascot.skinNames.filter((name) => name !== 'default').slice(2, 4);
  for (const [index, mibo] of mibos.entries()) mibo.setSkin(names[index]!);
  await answers();
  expect(mibos.map(({ spine }) => [spine.data === mascot, spine.skin])).toEqual(names.map((name) => [true, name]));
  // `decodes` wasn't cleared, so 3 is the shared page and one page for each costume.
  expect([reads.mock.calls.length, decodes.mock.calls.length]).toEqual([0, 3]);
});
