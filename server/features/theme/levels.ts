import type { DayPlan } from '#rules/level-generator';
import { lazy } from '../../frame/lazy';
import { inTurn } from '../../services/calendar/run';
import { Levels } from '../../services/day-levels';

/** The levels, each with its picture and its relief. */
const table: readonly [string, DayPlan['relief']][] = [
  ['甜蜜蛋糕', 'rings'],
  ['夏日甜筒', 'checks'],
  ['棒棒糖圈', 'waves'],
  ['生日快乐', 'stripes'],
  ['甜甜圈圈', 'checks'],
  ['冰棒一根', 'rings'],
  ['一颗糖果', 'waves'],
];

/** So few types of blocks that players can afford detours to the cookies. */
const TYPES = 10;

// Clients place the cakes without a seed. Only among plain blocks does that change nothing for the replay.
const week = table.map(([title, relief], index) =>
  lazy(() => new Levels({ number: 20 + index, title, relief, extra: 'none', types: TYPES, rare: 0 })),
);

export const themeLevels = (dayNumber: number): Levels => week[inTurn(dayNumber, week.length)]!();
