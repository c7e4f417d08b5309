import { test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { playing } from '#testing';
import { hangFiles } from '../../testing/hold-files';

let mendLine = () => {};
const { open, sees, taps } = await playing({
  activities: ['race-car'],
  before: () => {
    mendLine = hangFiles(/segment_data/);
  },
});

test('while the ladders of the seasons hang on the line, the hall greets and shows its activities; later they are listed', async () => {
  await taps('dialog-race-car-welcome/panel/close');
  await sees('拉力赛/body');
  await open(ResConfig.raceHelpPop, { index: 1 });
  mendLine();
  await sees('divisions/list/content/main/row/trophy');
});
