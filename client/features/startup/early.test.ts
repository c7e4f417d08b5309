/*
 * Starts the game while files whose names begin with list. or ui- are held back, checks that the
 * hall is complete without them, then releases them and expects the menu.
 */
import { expect, test } from 'vitest';
import { assets } from '#engine';
import { pass } from '#engine/testing';
import { holdFiles } from '../../testing/hold-files';
import { startGame } from '../../testing/running-game';

test('the first screen and the hall don’t wait for the rest of the file list and of the kit', async () => {
  let rest = () => {};
  const isHere = new Promise<void>((done) => {
    rest = done;
  });
  const game = await startGame({
    emptyMeadow: false,
    furnished: true,
    before: () => holdFiles(async (file) => /\/(list\.|ui-)/.test(file) && isHere),
  });
  // Time for the flocks to come and go.
  await pass(5);
  for (const each of ['咪波三合一', '装扮', '星球', '世界', '排行', '菜单']) await game.sees(each);
  // Shows that the kit is really still held back.
  expect(() => assets.picture('ui/panel')).toThrow();
  await game.taps('menu');
  rest();
  await game.sees('邮件');
  await game.sees('咪波友');
});
