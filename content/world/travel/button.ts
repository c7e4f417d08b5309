/*
 * Builds a skeleton with one joint and one slot for each drawing, all at 0, 0 and hidden until an
 * animation shows them. The keys of `drawings` name joint, slot and part alike, and the `shows`
 * values have to match them.
 */
import type { Skeleton } from '../../build/skeleton';
import { colours } from '../../drawing';
import { at, patch } from '../../mascot/pen';
import { film } from '../../toys/film';
import { earth, pin, saucer } from './things';

const drawings = {
  earth,
  pin: at(0, 0, pin, 0, 0.8),
  beam: patch('M-10,6H10L24,44H-24z', colours.sun, 0.7),
  saucer,
};
const names = Object.keys(drawings);

/**
 * A whole number of `times` gives the same value at moments 0 and 1, so a repeated film has no
 * jump.
 */
const wave = (moment: number, times = 1): number => Math.sin(2 * Math.PI * times * moment);
const rocking = (moment: number) => ({ shows: 'earth', angle: 10 * wave(moment) });

const visiting = (y: number, scale: number) => ({
  // The beam shares the saucer's sideways path and scale, so it stays with it, while its alpha
  // flickers between 0.2 and 1.
  beam: (moment: number) => ({ shows: 'beam', x: 9 * wave(moment), y, scale, alpha: 0.6 + 0.4 * wave(moment, 3) }),
  saucer: (moment: number) => ({
    shows: 'saucer',
    x: 9 * wave(moment),
    y: y + 3 * wave(moment, 2),
    scale,
    angle: -7 * wave(moment),
  }),
});

/** The world in small, around 0, 0: with a pin that hops, or visited by a saucer. The third is the saucer alone. */
export const worldButton: Skeleton = {
  path: 'mibo-move/spine/Button',
  joints: names.map((name) => ({ name, x: 0, y: 0 })),
  slots: Object.fromEntries(names.map((name) => [name, { joint: name, shows: null }])),
  skins: [
    {
      name: 'default',
      page: 'Button',
      parts: Object.entries(drawings).map(([name, svg]) => ({ slot: name, name, svg })),
    },
  ],
  animations: {
    '10Button1': film(3, {
      earth: rocking,
      // `Math.max` drops the lower half of the wave, so the pin rests at 8 between its two hops.
      // At moment 0.125 it is at 17.
      pin: (moment) => ({ shows: 'pin', x: 8, y: 8 + 9 * Math.max(0, wave(moment, 2)) }),
    }),
    '10Button2': film(3, { earth: rocking, ...visiting(34, 0.7) }),
    '10Button3': film(3, visiting(10, 1.3)),
  },
  events: [],
  view: { left: -60, top: -60, right: 60, bottom: 60 },
};
