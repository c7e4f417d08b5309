import { test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { machine } from '#engine';
import type { HeadlessMachine } from '#engine/machine/headless';
import { playing } from '#testing';
import { holdFiles } from '../../testing/hold-files';

let isBack = false;
const { open, sees, taps } = await playing({
  activities: ['race-car'],
  before: () =>
    holdFiles(
      machine() as HeadlessMachine,
      async (file) => isBack || !/segment_data/.test(file) || new Promise(() => {}),
    ),
});

test('while the ladders of the seasons hang on the line, the hall greets and shows its activities; later they are listed', async () => {
  await taps('dialog-race-car-welcome/panel/close');
  await sees('拉力赛/body');
  await open(ResConfig.raceHelpPop, { index: 1 });
  isBack = true;
  await sees('divisions/list/content/main/row/trophy');
});
