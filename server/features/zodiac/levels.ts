import type { DayPlan } from '#rules/level-generator';
import { lazy } from '../../frame/lazy';
import { Levels } from '../../services/day-levels';

/** The levels, each with its picture, its relief and the number of its types of blocks. */
const week: readonly [string, DayPlan['relief'], number][] = [
  ['灯笼高挂', 'rings', 9],
  ['大吉大利', 'stripes', 10],
  ['风筝高飞', 'waves', 10],
  ['铃声叮当', 'checks', 10],
  ['百发百中', 'rings', 11],
  ['小小王冠', 'stripes', 11],
  ['今日称王', 'waves', 12],
];

/** The boards for each day of a run. They are made when they are first played. */
export const zodiacLevels = week.map(([title, relief, types], day) =>
  lazy(() => new Levels({ number: 100 + day, title, relief, extra: 'none', types, rare: 0 })),
);
