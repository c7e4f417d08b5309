import { colours, slab } from '../drawing';
import { sign } from '../icons';
import { plainLettering } from '../lettering';
import { at } from '../mascot/pen';
import type { Source } from '../source';

const { white, edge } = colours;
const line = slab({ width: 364, height: 84, radius: 28, face: white, edge, thick: 6, line: 4 });

/** Douyin draws the menu's line of its customer service itself, over ours, from this file in the root of its package. */
export const images: Source['images'] = {
  'hosts/tt-sever-btn.png': {
    ...line,
    svg: line.svg + at(23, 10, sign('service', 58).svg) + at(98, 39, plainLettering('咪波咪波客服', 32)),
  },
};
