import { skeletonStep } from '../build/skeleton';
import { toyStar } from '../linkage/parts';
import { film } from '../toys/film';

const wave = (moment: number) => Math.sin(moment * 2 * Math.PI);

/** The star on the hall's button moves in a way of its own for each linked game, and only breathes without one. */
export const steps = [
  skeletonStep({
    path: 'linkage/star',
    joints: [{ name: 'star', x: 0, y: 0 }],
    slots: { star: { joint: 'star', shows: 'star' } },
    skins: [{ name: 'default', page: 'linkage-star', parts: [{ slot: 'star', name: 'star', svg: toyStar }] }],
    animations: {
      game_0: film(2, { star: (moment) => ({ scale: 0.85 + 0.03 * wave(moment) }) }),
      game_2: film(1, { star: (moment) => ({ scale: 0.85, y: 5 * Math.abs(wave(moment)) }) }),
      game_3: film(4, { star: (moment) => ({ scale: 0.85, angle: -360 * moment }) }),
      game_4: film(1.5, { star: (moment) => ({ scale: 0.85, angle: 14 * wave(moment) }) }),
    },
    view: { left: -48, top: -48, right: 48, bottom: 48 },
  }),
];
