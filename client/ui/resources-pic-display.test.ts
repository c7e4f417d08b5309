/*
 * Checks that a view takes and releases its picture properly, and keeps asking for one that fails
 * to load. Loads are answered by the test's engine, and failures come from a spy on
 * `Picture.load`. Time passes only as far as a test lets it, so each step of a retry can be
 * observed.
 */
import { expect, test, vi } from 'vitest';
import { assets, Node, Picture, stage } from '#engine';
import { answers, headless, pass } from '#engine/testing';
import { showPicture } from './loaded-picture';
import { ResourcesPicDisplay } from './resources-pic-display';

headless();
await assets.open('content/resources.json');

test('a view holds its picture once, however often it is asked, and gives it back', async () => {
  const display = new Node().add(ResourcesPicDisplay);
  for (let times = 0; times < 2; times++) {
    display.setPic('head/rank_icon_default');
    await answers();
  }
  // Kept in a constant, because the sprite has let go of it when its validity is checked.
  const picture = display.imgSprite.picture!;
  expect(picture.refCount).toBe(1);
  display.setPic();
  expect([picture.isValid, display.imgSprite.picture]).toEqual([false, null]);
});

test('a picture that fails is asked for until it is here, also for a hidden view, unless another one is wanted', async () => {
  const load = vi.spyOn(Picture, 'load');
  const display = stage.root.addChild(new Node()).add(ResourcesPicDisplay);
  for (const [isWanted, isShown] of [
    [true, true],
    [true, false],
    [false, true],
  ]) {
    display.node.active = isShown!;
    load.mockClear();
    // Only the first two loads fail, so a wanted picture arrives with the third. One cleared after
    // half a second, before the first retry, is asked for just once.
    for (let times = 0; times < 2; times++) load.mockRejectedValueOnce(new Error('offline'));
    display.setPic('head/rank_icon_default');
    await pass(0.5);
    if (!isWanted) display.setPic();
    await pass(4);
    expect([display.imgSprite.picture !== null, load.mock.calls.length]).toEqual(isWanted ? [true, 3] : [false, 1]);
    load.mockReset();
    display.setPic();
  }
});

test('nobody waits for a picture that the game does not have', async () => {
  expect(await showPicture(new Node(), 'item/image/0')).toBe(false);
});

test('a picture that comes in the moment in which its view is cleared is not shown', async () => {
  const display = new Node().add(ResourcesPicDisplay);
  // Clears the view 0 to 19 microtasks after the load, to meet each moment between arrival and
  // display.
  for (let steps = 0; steps < 20; steps++) {
    display.setPic('head/rank_icon_default');
    await assets.load('head/rank_icon_default', Picture);
    for (let step = 0; step < steps; step++) await null;
    display.setPic();
    await answers();
    expect([steps, display.imgSprite.picture]).toEqual([steps, null]);
  }
});
