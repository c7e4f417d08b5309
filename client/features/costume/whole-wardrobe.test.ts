/*
 * Checks that the device takes its wardrobe from the server, and that the server refuses costumes
 * it never gave.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import { playing } from '#testing';
import { Costume } from './costume.api';

const { server } = await playing();

test('the whole wardrobe comes in one answer; the server doesn’t believe a device that names more', async () => {
  const costumes = use(Costume)!;
  const { userID } = getUserData();
  // Costume 30 is added and worn on the server alone, so the device can learn of it only through
  // `updateNetworkSkin`.
  server.costumes.add(userID, 30, 'daily');
  server.costumes.change(userID, (wardrobe) => Object.assign(wardrobe, { worn: 30 }));
  await costumes.updateNetworkSkin();
  expect([costumes.getCurrentSkinId(), costumes.getHaveSkin(30)]).toEqual([30, true]);
  expect(await costumes.uploadData()).toBe(true);

  // Costume 31 exists only on the device: the upload fails and the server still lacks it.
  costumes.addNewSkin(31);
  expect([await costumes.uploadData(), server.costumes.has(userID, 31)]).toEqual([false, false]);
});
