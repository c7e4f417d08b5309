import type { Source } from '../source';

type Task = [type: number, desc: string, percent: number, star: number];

/** A percent of 0 asks for one win. */
const oddDays: Task[] = [
  [1, '常规关卡进度60%', 60, 1],
  [2, '大世界进度80%', 80, 3],
  [3, '通关Zandor', 0, 1],
  [1, '常规关卡通关', 100, 5],
];
const evenDays: Task[] = [
  [1, '常规关卡进度80%', 80, 3],
  [2, '大世界进度60%', 60, 1],
  [6, '通关泳池救援', 0, 1],
  [2, '大世界通关', 100, 5],
];

/** Four for each day from Monday on. `week` is the day of the week, and 0 on Sunday. */
const missions = [1, 2, 3, 4, 5, 6, 7]
  .flatMap((day) => (day % 2 ? oddDays : evenDays).map((task) => [day % 7, ...task] as const))
  .map(([week, type, desc, param2, star], index) => ({
    ...{ id: index + 1, type, week, star, desc, param1: 1, param2 },
    ...{ exp: (5 * (star + 1)) / 2, contribution: star, active: 1 },
  }));

export const files: Source['files'] = { 'data/gd_planet_mission_data.json': missions };
