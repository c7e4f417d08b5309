/*
 * Builds a treasure chest as a skeleton of flat drawings with three animations: it comes down
 * under a parachute, hops while shut, and opens with a spray of coins. One table of drawings gives
 * the names from which slots and parts are made, and the joints carry those names too. Most pieces
 * hang from the joint called chest, so moving it moves them together, while shadow and rays stay
 * where they are. The animations are functions of a moment from 0 to 1; they first hide the extras
 * and then bring back the ones they need.
 */
import type { Joint, Part, Skeleton, Slot } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, light, oval, patch, shade, shape } from '../mascot/pen';
import { between, flight, swing, through } from '../mascot/steps';
import { glow, rays, ringed, sparkle, star, tones } from '../planet/pen';
import { film, type Stand } from './film';

const { ink, white, sun, sunEdge, coral, coralEdge, lilac } = colours;

/**
 * The path maker gets the middle of a strap, -70 or 70, so the straps of box and lid line up while
 * the chest is shut.
 */
const straps = (path: (x: number) => string): string => [-70, 70].map((x) => shape(path(x), sun, 5)).join('');

const box =
  shape('M-112,-104H112L104,-16Q102,0 86,0H-86Q-102,0 -104,-16z', coralEdge) +
  patch('M-108,-100H108L102,-26H-102z', coral) +
  curve('M-104,-62H104', coralEdge, 4) +
  straps((x) => `M${x - 13},-104h26V0h-26z`) +
  shape('M-118,-116h236v20h-236z', sunEdge, 5);

/**
 * The strap tops slant with the dome: at x = -70 they go from -183 on the outer edge to -195 on
 * the inner one, and the strap at 70 mirrors that.
 */
const lid =
  shape('M-114,-116C-114,-178 -84,-200 0,-200S114,-178 114,-116z', coral) +
  curve('M-42,-182Q-10,-188 24,-185', light(coral, 0.6), 8) +
  straps((x) => `M${x - 13},-116V${x < 0 ? -183 : -195}L${x + 13},${x < 0 ? -195 : -183}V-116z`) +
  shape('M-120,-130h240v20h-240z', sun, 5) +
  at(0, -108, ringed(24, lilac, white, '', 4.5));

const coinAt = (x: number, y: number): string => shape(oval(x, y, 20), sun, 4.5) + patch(star(x, y + 1, 11), sunEdge);

/** The lid from within, and the heap before it. */
const open =
  shape('M-108,-116L-118,-206Q-118,-250 0,-250T118,-206L108,-116z', coral) +
  shape('M-90,-116L-98,-200Q-98,-230 0,-230T98,-200L90,-116z', shade(coralEdge, 0.45), 4) +
  glow(0, -140, 110, 90, tones.glow, 0.9) +
  [
    [-30, -146],
    [8, -154],
    [44, -140],
    [-72, -122],
    [-36, -118],
    [2, -124],
    [38, -116],
    [74, -122],
  ]
    .map(([x, y]) => coinAt(x!, y!))
    .join('');

/** The chest comes down under this parachute. */
const canopy =
  'M-150,-380C-150,-500 150,-500 150,-380Q112,-404 75,-380Q38,-404 0,-380Q-38,-404 -75,-380Q-112,-404 -150,-380z';
/**
 * The cords come first, so that the canopy covers their upper ends.
 */
const chute =
  curve('M-150,-380L-70,-190M-75,-380L-30,-196M75,-380L30,-196M150,-380L70,-190', white, 4) +
  shape(canopy, white) +
  shape('M0,-470C-50,-460 -72,-420 -75,-380Q-38,-404 0,-380Q38,-404 75,-380C72,-420 50,-460 0,-470z', colours.mint, 5);

const COINS = 7;
const coins = Array.from({ length: COINS }, (_, index) => `coin${index}`);

/**
 * The order is the painting order: open comes before box, so that the box's front hides the foot
 * of the heap. A new entry also needs a joint of its own name below.
 */
const drawings: Record<string, string> = {
  shadow: patch(oval(0, 0, 136, 24), ink, 0.3),
  rays: rays(-130, 270),
  chute,
  open,
  box,
  lid,
  ...Object.fromEntries(coins.map((name) => [name, coinAt(0, -130)])),
  glint: patch(sparkle(-112, -190, 24) + sparkle(134, -90, 16), white),
};

/**
 * The chest joint has no drawing and only carries others. Pieces with a joint at -116 stretch and
 * turn around the rim between box and lid, although they are drawn in the coordinates of the whole
 * chest.
 */
const joints: Joint[] = [
  { name: 'shadow', x: 0, y: 0 },
  { name: 'rays', x: 0, y: -130 },
  { name: 'chest', x: 0, y: 0 },
  { name: 'chute', parent: 'chest', x: 0, y: -190 },
  ...['open', 'box', 'lid', 'glint', ...coins].map((name) => ({ name, parent: 'chest', x: 0, y: -116 })),
];

const names = Object.keys(drawings);
const slots: Record<string, Slot> = Object.fromEntries(names.map((name) => [name, { joint: name, shows: name }]));
const parts: Part[] = names.map((name) => ({ slot: name, name, svg: drawings[name]! }));

const none = (): Stand => ({ alpha: 0 });
/**
 * Must be spread first in an animation: a later entry of the same name, such as chute in the first
 * one, then replaces the hiding one.
 */
const shut = Object.fromEntries(['rays', 'chute', 'open', 'glint', ...coins].map((name) => [name, none]));
/**
 * Height and width add up to 2, so a chest pressed down to 0.84 is 1.16 wide, and 1 is its shape
 * at rest.
 */
const squashed = (tall: number): Stand => ({ tall, wide: 2 - tall });

/**
 * A share of the animation and not a number of seconds: in a film of 1.6 seconds the chest lands
 * after 1.12.
 */
const LANDS = 0.7;
const OPENS = 0.3;

/** The daily chest: it sails down, hops until it is tapped, and bursts open. */
export const planetChest: Skeleton = {
  path: 'planet/chest',
  joints,
  slots,
  skins: [{ name: 'default', page: 'chest', parts }],
  animations: {
    '3Gift1': film(1.6, {
      ...shut,
      shadow: (moment) => ({ scale: Math.min(1, moment / LANDS) }),
      chute: (moment) => ({
        tall: through([LANDS, 1], [0.9, 0.2])(moment),
        alpha: through([LANDS, 1], [0.88, 0])(moment),
      }),
      // Here y counts upwards, unlike in the drawings. Halfway down, at 0.35, the height is 1100 *
      // 0.5 ** 1.4, about 417. Math.max is needed after the landing, where the base would be
      // negative and its power of 1.4 NaN.
      chest: (moment) => ({
        y: 1100 * Math.max(0, 1 - moment / LANDS) ** 1.4,
        angle: moment < LANDS ? swing(moment / LANDS, 1.5) * 9 : 0,
        ...squashed(through([LANDS, 1], [0.78, 0.84], [0.9, 1.06], [1, 1])(moment)),
      }),
    }),
    '3Gift2': film(1.6, {
      ...shut,
      glint: (moment) => ({ alpha: flight(moment, 0.45, 1) }),
      lid: (moment) => ({ y: flight(moment, 0.2, 0.46) * 12 }),
      chest: (moment) => ({
        y: flight(moment, 0.12, 0.4) * 34,
        angle: flight(moment, 0.12, 0.4) * swing(moment, 6) * 5,
        ...squashed(through([0, 1], [0.1, 0.9], [0.2, 1.06], [0.38, 1], [0.45, 0.92], [0.56, 1])(moment)),
      }),
    }),
    '3Gift3': film(2, {
      ...shut,
      // Lid and open change places at one moment without a fade, both by the same test, so exactly
      // one of them is visible.
      lid: (moment) => ({ alpha: moment < OPENS ? 1 : 0 }),
      open: (moment) => ({
        alpha: moment < OPENS ? 0 : 1,
        tall: through([OPENS, 0.6], [0.38, 1.12], [0.46, 1])(moment),
      }),
      rays: (moment) => ({ scale: through([OPENS, 0], [0.42, 1.3])(moment), angle: moment * -50 }),
      // The factor moment makes the shaking grow: 22 counts as 2.2 at 0.1 and as 5.5 at 0.25. It
      // stops as the lid goes.
      chest: (moment) => ({
        angle: moment < OPENS ? swing(moment, 14) * 22 * moment : 0,
        ...squashed(through([0, 1], [0.26, 0.8], [0.34, 1.16], [0.44, 0.95], [0.52, 1])(moment)),
      }),
      ...Object.fromEntries(
        coins.map((name, index) => [
          name,
          (moment: number): Stand => {
            // Steps of 3 around 7 coins give the delays 0, 3, 6, 2, 5, 1, 4, so no two coins leave
            // together. The last leaves at 0.48 and is done at 0.93, within the film. A COINS
            // divisible by 3 would make delays coincide.
            const from = OPENS + 0.03 * ((index * 3) % COINS);
            // Clamped, because x and y use it directly and would otherwise drift on. At 1, coin0
            // is at -3 * 76 = -228 and coin3 is still in the middle.
            const way = Math.min(1, Math.max(0, (moment - from) / 0.45));
            return {
              x: way * (index - (COINS - 1) / 2) * 76,
              y: flight(way, 0, 1) * (250 + 40 * (index % 3)) - way * 90,
              wide: Math.abs(swing(way, 1.5, 0.25)) * 0.8 + 0.2,
              alpha: between(moment, from, from + 0.45) ? 1 : 0,
            };
          },
        ]),
      ),
    }),
  },
  view: { left: -280, top: -490, right: 280, bottom: 150 },
  sharpness: 1.3,
};
