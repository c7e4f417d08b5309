/*
 * Opens the title dialog with different holders and looks for the expected texts in it.
 */
import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { StagePop } from './stage-pop';

const { open, shown, texts } = await playing({ hall: false });

const ts = new Date(2026, 0, 4, 0, 7, 9).getTime() / SECOND;
/**
 * 3725 seconds are 1:02:05, of which the dialog shows just the minutes and seconds.
 */
const holder = { nick_name: '小团', avatar: '', city: '杭州市', gender: 0, ts, time: 3725 };

// The last case has an entry with an empty name, which counts as no holder.
test.each([
  [1, { firstWin: holder }, ['全球领头咪波', '小团', '男', '00:07:09']],
  [3, { timeWin: { ...holder, gender: 1 } }, ['秋名山咪波神', '女', '02分05秒']],
  [2, { iqWin: { ...holder, nick_name: '' } }, ['最强王者', '昨日无人达成此称号']],
] as const)('title %i names its holder, or says that it has none', async (idx, stageInfo, seen) => {
  await open(ResConfig.stagePop, { idx, stageInfo });
  expect(texts(shown(StagePop).node)).toEqual(expect.arrayContaining([...seen]));
});
