import { expect, onTestFinished, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { popRes } from '../features/race-car/race-car-res';

const { machine, uid, open, isSeen, sees } = await playing({ activities: ['race-car'], day: 23, furnished: true });

test.each<[string, { table: RegExp; opens(): Promise<unknown>; text: string }]>([
  ['a title', { table: /badge/, opens: () => open(ResConfig.personalPop, { uid }), text: '咪波咪波熟手' }],
  ["the maker's games", { table: /guide_act/, opens: () => open(ResConfig.veltraOtherGame), text: '1 / 2' }],
  ['missions', { table: /racecar_mission/, opens: () => open(popRes.taskPop), text: 'Zandor通关' }],
  ['prizes', { table: /dinner_prize/, opens: () => open(ResConfig.preNewYearRule), text: '云朵旅行社颈枕' }],
])('%s come to an open view though their table was lost for some seconds', async (_, { table, opens, text }) => {
  const { read } = machine;
  let isLost = true;
  const reading = vi
    .spyOn(machine, 'read')
    .mockImplementation((file) => (isLost && table.test(file) ? Promise.reject(new Error('lost')) : read(file)));
  onTestFinished(() => reading.mockRestore());
  await opens();
  await pass(2);
  expect(isSeen(text)).toBe(false);
  isLost = false;
  await sees(text);
});
