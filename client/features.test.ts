/*
 * Opens the features and then looks for entries of `ResConfig` whose path has no prefab. A failure
 * lists these entries, since they are compared with an empty list.
 */
import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { plugIn } from '#live/feature-file';
import { ui } from '#ui/ui.feature';
import { startup } from './features/startup/startup.feature';
import { openFeatures } from './open-features';

test('each name in the registry has its prefab', () => {
  for (const feature of [ui, startup]) plugIn(feature);
  openFeatures();
  expect(Object.entries(ResConfig).filter(([, { path }]) => !assets.prefabs[path])).toEqual([]);
});
