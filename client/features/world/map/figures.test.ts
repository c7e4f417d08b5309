/*
 * Checks that a map figure recovers from a failed load by itself and then counts as loaded.
 */
import { expect, test, vi } from 'vitest';
import { SkeletonData } from '#engine';
import { clearStage, headless, pass, stage } from '#engine/testing';
import { FIGURES, mapFigure } from './figures';

headless();

test('a figure that failed to load comes a moment later, and the next play doesn’t load it again', async () => {
  const turn = { bones: { root: { rotate: [{ angle: 0 }, { time: 1, angle: 90 }] } } };
  const data = new SkeletonData({ bones: [{ name: 'root' }], animations: { turn } }, '', () => null);
  const load = vi.spyOn(SkeletonData, 'load').mockRejectedValueOnce(new Error('offline')).mockResolvedValue(data);
  const figure = mapFigure(stage.root, FIGURES.gift, {});
  figure.play('turn', 0);
  await pass(2);
  // By now the retry has succeeded and noted the path, so this play must not load. That leaves two
  // loads: the failed one and its retry.
  figure.play('turn', 0);
  expect([figure.spine.data === data, load.mock.calls.length]).toEqual([true, 2]);
  clearStage();
});
