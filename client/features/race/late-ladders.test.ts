import { test } from 'vitest';
import { machine } from '#engine';
import type { HeadlessMachine } from '#engine/machine/headless';
import { playing } from '#testing';
import { holdFiles } from '../../testing/hold-files';

const { sees, taps } = await playing({
  activities: ['race-car'],
  before: () =>
    holdFiles(machine() as HeadlessMachine, async (file) => /segment_data/.test(file) && new Promise(() => {})),
});

test('the hall greets, and shows its activities, though the ladders of the seasons hang on the line', async () => {
  await taps('dialog-race-car-welcome/panel/close');
  await sees('拉力赛/body');
});
