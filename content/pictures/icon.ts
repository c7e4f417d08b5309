/*
 * Composes a square SVG of a mibo over a planet and offers one build step that turns it into a
 * PNG. The planet's centre lies far below the picture, so that just its top, from y = 160 down, is
 * seen.
 */
import { drawSvg } from '../build/page';
import { box, colours, disc, outlined } from '../drawing';
import { portrait } from '../mascot/portrait';
import type { Source } from '../source';

const SIZE = 192;
const { sky, sun, mint, white } = colours;
const mibo = portrait('#FFC3D6', { looks: 'happy', says: 'laugh' }, 168);

/** A mibo on its planet. Hosts round the corners themselves. */
const icon = [
  box(0, 0, SIZE, SIZE, 0, `fill="${sky}"`),
  disc(SIZE / 2, 104, 86, `fill="${white}" fill-opacity="0.45"`),
  disc(160, 38, 13, outlined(sun, 4)),
  disc(SIZE / 2, 360, 200, outlined(mint, 4)),
  `<g transform="translate(${(SIZE - mibo.width) / 2} 10)">${mibo.svg}</g>`,
].join('');

/** The icon that the packages' manifests name. */
export const steps: Source['steps'] = [
  {
    name: 'icon',
    input: icon,
    // Nothing is rendered until the step is made.
    make: async () => ({
      files: { 'hosts/icon.png': await drawSvg(icon, { width: SIZE, height: SIZE }).png().toBuffer() },
    }),
  },
];
