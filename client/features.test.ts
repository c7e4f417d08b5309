import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { openFeatures } from './open-features';

test('each name in the registry has its prefab', () => {
  openFeatures();
  expect(Object.entries(ResConfig).filter(([, { path }]) => !assets.prefabs[path])).toEqual([]);
});
