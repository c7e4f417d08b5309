import { expect, test } from 'vitest';
import { assets, Node } from '#engine';
import { answers, headless } from '#engine/testing';
import { ResourcesPicDisplay } from './resources-pic-display';

headless();
await assets.open('content/resources.json');

test('it holds its picture once, however often it is asked, and gives it back', async () => {
  const display = new Node().add(ResourcesPicDisplay);
  for (let times = 0; times < 2; times++) {
    display.setPic('head/rank_icon_default');
    await answers();
  }
  const picture = display.imgSprite.picture!;
  expect(picture.refCount).toBe(1);
  display.setPic();
  expect([picture.isValid, display.imgSprite.picture]).toEqual([false, null]);
});
