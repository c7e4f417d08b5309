/*
 * Plays a game in which the file of the card table is held back, to see that the dialogs cope with
 * it.
 */
import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { hangFiles } from '../../testing/hold-files';
import { popConfig } from './pop-config';
import { SEASON_CARDS } from './testing';

let mendLine = () => {};
const { open, taps, isSeen } = await playing({
  activities: ['cards'],
  before: () => {
    // Must be in place before the game asks for the table. Calling the result lets the file load.
    mendLine = hangFiles(/gd_card_data/);
  },
});

test('a bag can be closed though the table of the cards hangs, and the album shows once it has loaded', async () => {
  await open(ResConfig.getCard, { cards: SEASON_CARDS.slice(0, 1) });
  await taps('确定');
  await pass(2);
  mendLine();
  await open(popConfig.seasonMainPop);
  await pass(0.5);
  expect(isSeen('果园丰收')).toBe(true);
});
