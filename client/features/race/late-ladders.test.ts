/*
 * Checks that a wrong answer for the player's season and a hanging table of ladders don't stop the
 * hall, and that the awards page still fills itself once both are mended.
 */
import { test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { hangFiles } from '../../testing/hold-files';

let mendLine = () => {};
const { server, open, sees, taps } = await playing({
  activities: ['race-car'],
  before: ({ failures }) => {
    failures.set({ '/mibo/v1/game/race/info': { body: 'Who are you? This is the hotel.' } });
    mendLine = hangFiles(/segment_data/);
  },
});

test('the hall works while the table of divisions hangs and a hotel’s login page answers; later they are listed', async () => {
  await taps('dialog-race-car-welcome/panel/close');
  await sees('拉力赛/body');
  await open(ResConfig.raceHelpPop, { index: 1 });
  // The table comes back first while the season still fails, so the open page has to keep asking
  // until the failures are cleared.
  mendLine();
  await pass(25);
  server.failures.set({});
  await sees('divisions/list/content/main/row/trophy');
});
