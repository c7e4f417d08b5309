/*
 * Draws the moon scene of the rally and the small things that move or shine on it. Parts used in
 * more than one picture, such as the driver, are made once at the top. The drawings then get short
 * names, and the last step puts the common path in front of each.
 */
import { colours, type Pictures, slab } from '../../drawing';
import { lettering } from '../../lettering';
import { at, curve, INK, light, oval, patch, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { rope } from '../../rally/figures';
import { crater, hopper, moon, ore, sign, signBulbs, stars, tractorBody, wheel } from '../../rally/moon';
import { bubble, centred, ingot } from '../../rally/treasures';

const { white, cream, sand, edge, sun, mint, coral } = colours;

/**
 * Repeats a shape in a ring by turning it around the origin: 10 copies stand 36 degrees apart. The
 * shape has to be drawn away from the origin, as the rays are from y = −34 outwards, or the copies
 * would pile up in the middle.
 */
const around = (count: number, svg: string): string =>
  Array.from({ length: count }, (_, step) => at(0, 0, svg, (360 * step) / count)).join('');

/**
 * Both the tractor and its icon use this, in the coordinates of the tractor's body. The large
 * picture adds no wheels, because the wheel is a picture of its own, but the icon draws two of
 * them in.
 */
const driver = at(-62, -104, portrait('#FFC3D6', { looks: 'happy', says: 'laugh' }, 136).svg);
/**
 * Two small ingots, tilted against each other, that fill the hopper of the large tractor. The icon
 * has no hopper.
 */
const seed = at(-112, -2, ingot('', 8), -16, 0.42) + at(-80, -4, ingot('', 8), 14, 0.42);
/**
 * The foot is at the origin, so a smaller copy shrinks towards it. The inner flame is scaled by
 * 0.8 and raised by 4: its tip is 114.4 above the foot of the outer one, whose own tip is at 138.
 */
const FLAME =
  'M0,0C-58,0 -66,-44 -52,-78L-40,-62C-42,-90 -30,-106 -18,-118L-12,-96C-6,-116 4,-128 14,-138C16,-112 28,-104 34,-88L46,-104C70,-60 62,0 0,0z';

/**
 * These names get the same path as those in rally-parts.ts, so a new one must differ from the
 * names there, such as bubble and ingot.
 */
const drawings: Pictures = {
  moon,
  stars,
  crater: crater(),
  'ore-1': ore('#8FDDF0'),
  'ore-2': ore('#FFB8DA'),
  sign,
  'sign-bulbs': signBulbs,
  title: { width: 290, height: 90, svg: at(145, 42, lettering('咪波咪波矿场', { size: 54, fill: sun, width: 266 })) },
  tip: slab({ width: 100, height: 92, radius: 30, face: cream, edge, thick: 8 }),

  tractor: { width: 280, height: 220, svg: at(140, 110, hopper(seed) + tractorBody(driver)) },
  wheel: centred(96, wheel(47)),
  'tractor-icon': centred(72, at(-34, -14, tractorBody(driver) + at(-16, 68, wheel(47)) + at(88, 84, wheel(31))), 0.33),
  worker: centred(72, at(-31, -37, portrait(mint, {}, 72).svg)),
  raider: centred(72, at(-31, -37, portrait(light(coral, 0.25), { looks: 'wink', says: 'cat' }, 72).svg)),

  'bubble-big': centred(268, bubble(134)),
  rope: { width: 16, height: 100, svg: rope('M8,0V100', 8) },
  flame: {
    width: 132,
    height: 146,
    svg: at(66, 142, shape(FLAME, '#FFA94D', 4) + at(0, -4, patch(FLAME, light(sun, 0.3)), 0, 0.8)),
  },
  rays: centred(160, around(10, patch('M-5,-34L-11,-78H11L5,-34z', light(sun, 0.4), 0.9))),
  clods: centred(130, around(7, shape(oval(0, -52, 9, 7), '#C8967A', 3) + patch(oval(20, -40, 4), cream))),
  light: { width: 24, height: 64, svg: curve('M18,7L6,32L18,57', white, 11) },
  /** White takes the colour of the side that is winning. */
  count: slab({ width: 44, height: 34, radius: 15, face: white, line: 3 }),
  arrow: centred(
    16,
    `<path d="M-5,-4H5L0,6z" fill="${INK}" stroke="${INK}" stroke-width="3" stroke-linejoin="round"/>`,
  ),
  stop: centred(20, curve('M-4,-6V6M4,-6V6', INK, 5)),
  'cheer-card': slab({ width: 50, height: 50, radius: 16, face: cream, line: 4 }),
  'cheer-slot': centred(44, `<path d="${oval(0, 0, 18)}" fill="${sand}" stroke="${edge}" stroke-width="3"/>`),
};

/** A ground of the rally: the moon, its crater, the tractor, and the small things on a track. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(drawings).map(([name, drawing]) => [`mibo-rally/image/${name}`, drawing]),
);
