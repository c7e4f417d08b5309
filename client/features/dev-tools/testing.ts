import { assets, type PrefabSource, scenes } from '#engine';
import { answers } from '#engine/testing';

let opened = 0;

/** Puts a test scene in the place of the hall. */
export async function enters(source: PrefabSource): Promise<void> {
  const name = `test-${++opened}`;
  assets.prefabs[`scene/${name}`] = async () => ({ default: source });
  await scenes.load(name);
  await answers();
}
