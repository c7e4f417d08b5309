import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { star } from '../items/drawings';
import { curve, light, oval, patch, shape } from '../mascot/pen';
import { film } from './film';

const heart = 'M0,26C-44,-4 -22,-36 0,-14C22,-36 44,-4 0,26z';

function parts(face: string, edge: string, stamp: string) {
  const disc =
    shape(oval(0, 0, 56), face) + patch(oval(0, 0, 41), edge) + curve('M-46,-16A48,48 0 0 1 -18,-45', light(face, 0.8));
  return Object.entries({ edge: shape(oval(0, 0, 56), edge), disc, stamp }).map(([name, svg]) => ({
    slot: name,
    name,
    svg,
  }));
}

/** How much of its face a turning coin shows. Seen from the side it still has a thickness. */
const across = (moment: number): number => Math.max(0.14, Math.abs(Math.cos(Math.PI * moment)));
const aside = (moment: number): number => 7 * Math.sin(2 * Math.PI * moment);

/** A thick coin that spins: one of gold with a star, and one of silver with a heart. */
export const coin: Skeleton = {
  path: 'reward/coin',
  joints: [
    { name: 'coin', x: 0, y: 0 },
    ...['edge', 'disc'].map((name) => ({ name, parent: 'coin', x: 0, y: 0 })),
    { name: 'stamp', parent: 'disc', x: 0, y: 0 },
  ],
  slots: Object.fromEntries(['edge', 'disc', 'stamp'].map((name) => [name, { joint: name, shows: name }])),
  skins: [
    { name: 'default', page: 'coin', parts: parts(colours.sun, '#EDB13B', star(0, 1, 30, 'fill="#FFF3C4"')) },
    { name: 'silver', page: 'coin', parts: parts('#E6E0F7', '#B4A8DA', patch(heart, colours.coral)) },
  ],
  animations: {
    '1Main_Coin1': film(0.5, {
      edge: (moment) => ({ wide: across(moment), x: aside(moment) }),
      disc: (moment) => ({ wide: across(moment), x: -aside(moment) }),
    }),
  },
  view: { left: -64, top: -64, right: 64, bottom: 64 },
};
