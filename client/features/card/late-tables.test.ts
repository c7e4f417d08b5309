import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { machine } from '#engine';
import type { HeadlessMachine } from '#engine/machine/headless';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { holdFiles } from '../../testing/hold-files';
import { popConfig } from './pop-config';
import { SEASON_CARDS } from './testing';

let isBack = false;
const { open, taps, isSeen } = await playing({
  activities: ['cards'],
  before: () =>
    holdFiles(
      machine() as HeadlessMachine,
      async (file) => isBack || !/gd_card_data/.test(file) || new Promise(() => {}),
    ),
});

test('while the table of the cards hangs on the line, a bag can be left; the album is full as soon as that is back', async () => {
  await open(ResConfig.getCard, { cards: SEASON_CARDS.slice(0, 1) });
  await taps('确定');
  await pass(2);
  isBack = true;
  await open(popConfig.seasonMainPop);
  await pass(0.5);
  expect(isSeen('果园丰收')).toBe(true);
});
