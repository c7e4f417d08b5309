/*
 * Describes three animated toys as skeletons: the present, the lucky bag and the card of fortunes.
 * For each, rig gives every name a joint and a slot, the skins put pictures into the slots, and
 * the films move them. The same names have to be used in all three places. The order of names in
 * rig sets the depth, with the light at the back. Later films take up the state in which the
 * earlier ones end, such as the crouch of the present.
 */
import type { Part, Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { lettering } from '../lettering';
import { at, oval, scallops, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { glow, many, rays, sparkle, star, tones } from '../planet/pen';
import { film, type Stand } from '../toys/film';
import { bags, card, curl } from './festival';
import { festive, present, thingAt } from './pen';

const { cream, coral, sun, mint, sky } = colours;
const { red, gold } = festive;

/**
 * Moves by the name of the part. A moment is a fraction of the film, from 0 to 1, not a time in
 * seconds. In a stand y counts upwards, unlike in the drawings.
 */
type Moves = Record<string, (moment: number) => Stand>;

/**
 * Slot and picture share a name here. A second picture for the same slot has to be written out, as
 * the blank face of the card is.
 */
const part = (name: string, svg: string): Part => ({ slot: name, name, svg });
const bitNames = (count: number): string[] => Array.from({ length: count }, (_, index) => `bit${index}`);
const each = (names: string[], move: (moment: number, index: number) => Stand): Moves =>
  Object.fromEntries(names.map((name, index) => [name, (moment: number) => move(moment, index)]));
/**
 * For films in which these parts must not be seen, though the skin contains them.
 */
const hidden = (names: string[]): Moves => each(names, () => ({ alpha: 0 }));

/** Every part on a joint of its own, in this order. Joints are at 0, 0 unless they have a height. */
const rig = (names: string[], heights: Record<string, number> = {}): Pick<Skeleton, 'joints' | 'slots'> => ({
  joints: names.map((name) => ({ name, x: 0, y: heights[name] ?? 0 })),
  slots: Object.fromEntries(names.map((name) => [name, { joint: name, shows: name }])),
});

/** Bits that are thrown up from a moment on, in a fan. */
const fountain = (names: string[], from: number, reach: number): Moves =>
  each(names, (moment, index) => {
    // Stays 0 until the start, then grows to 1 at the end of the film: with a start of 0.46, the
    // moment 0.73 gives 0.5.
    const way = Math.max(0, (moment - from) / (1 - from));
    // From -1 for the first bit to 1 for the last. It needs at least two names, since a single one
    // would divide 0 by 0.
    const across = (index / (names.length - 1)) * 2 - 1;
    // Odd bits fly higher than even ones, and those at the sides 40 percent lower than in the
    // middle. With a reach of 190, the middle one of eleven gets 285 and the first 125.4.
    const height = reach * (index % 2 ? 1.5 : 1.1) * (1 - 0.4 * across ** 2);
    // Bits are invisible before the start and fade during the last fifth of their way. Multiplying
    // the angle by the side makes the two halves of the fan spin in opposite directions.
    return {
      x: across * reach * way,
      y: reach * 0.4 + height * flight(way * 0.75, 0, 1),
      angle: way * 300 * across,
      alpha: way > 0 ? through([0.8, 1], [1, 0])(way) : 0,
    };
  });

const confetti = bitNames(11);
/**
 * Body and lid are enlarged by the same 1.6 around the same origin, so they still fit. Every
 * wrapping uses these two part names, which lets one film play with any skin.
 */
const wrapping = (name: string, isCostume: boolean, paper: string, band: string) => {
  const { body, lid } = present(isCostume, paper, band);
  return { name, page: 'present', parts: [part('body', at(0, 0, body, 0, 1.6)), part('lid', at(0, 0, lid, 0, 1.6))] };
};
/**
 * It drops from 560 and speeds up: at 0.11, halfway down in time, it is still at 420. A small hop
 * and some shaking follow, and at the end it crouches to 0.78. Body and lid share this function,
 * so they move as one.
 */
const arriving = (moment: number): Stand => ({
  y: 560 * (1 - Math.min(1, moment / 0.22) ** 2) + 30 * flight(moment, 0.28, 0.44),
  tall: through([0.2, 1.1], [0.26, 0.74], [0.35, 1.08], [0.46, 0.94], [0.54, 1], [0.88, 1], [1, 0.78])(moment),
  angle: 9 * swing(moment, 9) * flight(moment, 0.5, 0.95),
});

/** The anniversary's present: it falls and shakes, then it bursts. One skin holds a costume, the other blocks. */
export const openingPresent: Skeleton = {
  path: 'sign-in/present',
  ...rig(['light', ...confetti, 'body', 'lid'], { light: -110 }),
  skins: [
    {
      name: 'default',
      page: 'present',
      parts: [
        part('light', rays(-110, 200)),
        ...confetti.map((name, index) =>
          part(name, shape(star(0, 0, 13 + (index % 3) * 4), [sun, coral, mint, sky][index % 4]!, 3)),
        ),
      ],
    },
    wrapping('Gift1', true, '#FF8FAE', sun),
    wrapping('Gift2', false, '#6FD0AE', coral),
  ],
  animations: {
    Gift1: film(1.67, { body: arriving, lid: arriving, ...hidden(['light', ...confetti]) }),
    Gift3: film(1.5, {
      // Begins at 0.78, the crouch in which the other film ends, so there is no jump between them.
      body: (moment) => ({ tall: through([0, 0.78], [0.1, 1.16], [0.22, 0.95], [0.32, 1])(moment) }),
      // The lid is not squashed here, so it starts 26 lower to rest on the crouching body. A
      // costume's box, 128 high when enlarged, loses about 28 at that point, and the box of blocks
      // about 22.
      lid: (moment) => ({
        x: 60 * moment,
        y: through([0, -26], [0.25, 170], [1, 200])(moment),
        angle: -34 * moment,
        alpha: through([0.6, 1], [0.9, 0])(moment),
      }),
      light: (moment) => ({ scale: through([0, 0], [0.25, 1.3], [1, 1.5])(moment), angle: 50 * moment, alpha: 1 }),
      ...fountain(confetti, 0.04, 190),
    }),
  },
  view: { left: -210, top: -320, right: 210, bottom: 100 },
  sharpness: 1.3,
};

const coins = bitNames(5);
/**
 * Belly, frill and cord all sway by this one function, so the bag does not come apart.
 */
const swaying = (moment: number): Stand => ({
  angle: 2.5 * swing(moment),
  tall: 1 + 0.02 * swing(moment, 2),
  alpha: 1,
});
/**
 * The shaking is over by 0.42, just when the bag is pressed down furthest. From there it springs
 * up, and the other parts time their opening to the same moment.
 */
const wriggling = (moment: number): Stand => ({
  angle: 10 * swing(moment, 8) * flight(moment, 0, 0.42),
  tall: through([0.3, 1], [0.42, 0.8], [0.54, 1.16], [0.7, 1])(moment),
});

/** A lucky bag, with a skin for each day. It sways, or wriggles and opens. */
export const luckyBag: Skeleton = {
  path: 'sign-in/bag',
  ...rig(['light', ...coins, 'frill', 'belly', 'cord'], { light: -120 }),
  skins: [
    {
      name: 'default',
      page: 'bag',
      parts: [
        part('light', glow(0, -120, 76, 76, tones.glow, 1)),
        ...coins.map((name) => part(name, thingAt('coin', 0, 0, 30))),
        part('cord', bags[0]!.cord),
      ],
    },
    ...bags.map(({ belly, frill }, day) => ({
      name: `bag${day}`,
      page: 'bag',
      parts: [part('belly', belly), part('frill', frill)],
    })),
  ],
  animations: {
    animation: film(2.4, { belly: swaying, frill: swaying, cord: swaying, ...hidden(['light', ...coins]) }),
    animation2: film(1.2, {
      belly: wriggling,
      // The mouth of the bag widens from 0.42 on, while the cord fades and the light comes up. The
      // coins follow at 0.46, when it is already partly open.
      frill: (moment) => ({ ...wriggling(moment), wide: through([0.42, 1], [0.56, 1.45])(moment) }),
      cord: (moment) => ({ ...wriggling(moment), alpha: through([0.42, 1], [0.54, 0])(moment) }),
      light: (moment) => ({ alpha: through([0.42, 0], [0.6, 1])(moment) }),
      ...fountain(coins, 0.46, 110),
    }),
  },
  view: { left: -80, top: -200, right: 80, bottom: 20 },
};

const glints = bitNames(6);
/**
 * Used both for the end of the turn and for the event, so they cannot drift apart. In a film of
 * 2.4 seconds it falls at 2.04.
 */
const APPEARS = 0.85;
/**
 * The side that shows while the card flies in. The curls stand in two columns, and every two in a
 * row share a height: index 5 is at 110, 160.
 */
const back =
  card(gold, red, '') +
  many(8, (index) => at(index % 2 ? 110 : -110, [-240, -150, 160, 250][Math.floor(index / 2)]!, curl(gold))) +
  shape(scallops(0, 0, 112, 112, 14), gold, 5) +
  shape(oval(0, 0, 94), red, 4) +
  lettering('福', { size: 124, fill: gold });

/** The card of fortunes: it whirls out of the bag and turns its blank face up, around which it then glitters. */
export const fortuneCard: Skeleton = {
  path: 'sign-in/card',
  ...rig(['card', ...glints]),
  skins: [
    {
      name: 'default',
      page: 'card',
      parts: [
        part('card', back),
        { slot: 'card', name: 'blank', svg: card(gold, cream, '') },
        ...glints.map((name) => part(name, shape(sparkle(0, 0, 26), tones.glow, 3))),
      ],
    },
  ],
  animations: {
    animation: {
      ...film(2.4, {
        card: (moment) => {
          const size = through([0, 0.1], [0.4, 1.06], [0.5, 1])(moment);
          // A flat picture seems to turn when its width follows a cosine: 1 at 0.55, 0 at 0.7 and
          // -1 at 0.85.
          const turn = Math.cos(Math.PI * through([0.55, 0], [APPEARS, 1])(moment));
          const y = through([0, -300], [0.4, 0])(moment);
          // The faces are swapped when the width passes through 0, so the change is not seen. The
          // width is taken without its sign, or the blank face would be mirrored.
          return {
            shows: turn < 0 ? 'blank' : 'card',
            wide: size * Math.abs(turn),
            tall: size,
            y,
            angle: through([0, 200], [0.4, 0])(moment),
          };
        },
        ...hidden(glints),
      }),
      events: [{ time: 2.4 * APPEARS, name: 'appear' }],
    },
    animation2: film(2, {
      // Keeps the face with which the first film ends. The glints stand beside the card, to the
      // left and right by turns, from -300 to 300 in steps of 120, and each pulses a little later
      // or earlier than the next.
      card: () => ({ shows: 'blank' }),
      ...each(glints, (moment, index) => ({
        x: (index % 2 ? 1 : -1) * (272 + (index % 3) * 14),
        y: index * 120 - 300,
        scale: 0.6 + 0.4 * swing(moment, 1, index * 0.37),
        alpha: 1,
      })),
    }),
  },
  events: ['appear'],
  view: { left: -244, top: -344, right: 244, bottom: 344 },
};
