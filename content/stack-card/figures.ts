/*
 * Builds three figures, an animal, a swim ring and the glints on the water, each with its joints,
 * skins and animations. A skin fills the slots with drawings from the modules for animals and
 * rings. An animation is a film of some seconds that gets a `Move` for every joint it touches, and
 * the `Move` gives the pose for a moment. Small moves are shared, so that several animations rest
 * in the same pose. A name in `shows` has to match a part of that slot.
 */
import type { Part, Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, light, mirrored } from '../mascot/pen';
import { between, flight, swing, through } from '../mascot/steps';
import { film, type Stand } from '../toys/film';
import { animals, eyesOf, PAW, pawAt } from './animals';
import { closedRing, looks, ripple, sparkle, swimRing } from './rings';

/**
 * The moment runs from 0 to 1 over the whole film, whatever its length, so a change of the seconds
 * stretches the movement without touching the curve.
 */
type Move = (moment: number) => Stand;

const view = { left: -100, top: -100, right: 100, bottom: 100 };
/** Seconds of the beat on which all animals bob. */
const BEAT = 1.6;

/** `height` is 0 with the paw on the ring, and 1 with it in the air. */
const raised = (height: number, wave = 0): Stand => ({
  x: height * 20 + wave * 4,
  y: height * 58,
  angle: height * 170 - wave * 22,
  scale: 1 + height * 0.25,
});
/**
 * Turns a choice of picture into a `Move` that changes nothing but the picture. The names to
 * choose from are `eyes`, `happy` and `sad`, the parts of the eye slot.
 */
const eyes =
  (mood: (moment: number) => string): Move =>
  (moment) => ({ shows: mood(moment) });
const happy = eyes(() => 'happy');
const sad = eyes(() => 'sad');
/**
 * Shared by both idle animations, so an animal with its paw up bobs just like the rest. The closed
 * happy eyes serve as a blink: from 0.7 to 0.8 of 1.6 seconds, that is from 1.12 to 1.28.
 */
const bobbing = {
  head: (moment: number): Stand => ({ y: swing(moment) * 2.5, angle: swing(moment, 1, 0.5) * 3 }),
  eyes: eyes((moment) => (between(moment, 0.7, 0.8) ? 'happy' : 'eyes')),
};
/**
 * Grows from nothing past full size and settles. In a film of 0.4 seconds it is largest, at 1.2,
 * after 0.2 seconds and dips to 0.94 after 0.3.
 */
const surfacing: Move = (moment) => ({
  scale: through([0, 0], [0.5, 1.2], [0.75, 0.94], [1, 1])(moment),
  y: flight(moment, 0.1, 0.8) * 16,
});
/**
 * The pose in which `Ani/Over` ends and around which `Ani/Over2` sways, kept in one place so that
 * the second takes over without a jump. A negative y is down here.
 */
const slumped = { y: -7, tall: 0.9, wide: 1.04 };

/** The animal in a ring. Its skins are "Ani001" to "Ani012", and "Ani0" for an empty ring. */
export const animalFigure: Skeleton = {
  path: 'stack-card/spine/animal',
  joints: [
    { name: 'body', x: 0, y: 10 },
    { name: 'head', parent: 'body', x: 0, y: 20 },
    { name: 'eyes', parent: 'head', x: 0, y: 0 },
    { name: 'left', parent: 'body', x: -PAW.x, y: PAW.y },
    { name: 'right', parent: 'body', ...PAW },
  ],
  slots: Object.fromEntries(
    ['body', 'head', 'eyes', 'left', 'right'].map((name) => [name, { joint: name, shows: name }]),
  ),
  skins: [
    { name: 'Ani0', page: 'animal-page', parts: [] },
    ...animals.map((animal, index) => ({
      name: `Ani${String(index + 1).padStart(3, '0')}`,
      page: 'animal-page',
      parts: [
        { slot: 'head', name: 'head', svg: animal.head },
        { slot: 'eyes', name: 'eyes', svg: eyesOf(animal, 'open') },
        { slot: 'eyes', name: 'happy', svg: eyesOf(animal, 'happy') },
        { slot: 'eyes', name: 'sad', svg: eyesOf(animal, 'sad') },
        { slot: 'left', name: 'left', svg: mirrored(pawAt(animal)) },
        { slot: 'right', name: 'right', svg: pawAt(animal) },
      ],
    })),
  ],
  animations: {
    'Ani/Idle': film(BEAT, bobbing),
    'Ani/Idle2': film(BEAT, { ...bobbing, right: (moment) => raised(1, swing(moment, 2)) }),
    'Ani/Open': film(0.4, { body: surfacing }),
    'Ani/Open2': film(0.4, { body: surfacing, right: (moment) => raised(through([0.3, 0], [0.9, 1])(moment)) }),
    'Ani/Switch': film(0.3, { body: (moment) => ({ scale: through([0, 1], [0.3, 1.12], [1, 0])(moment) }) }),
    'Ani/Action2_0': film(0.25, { right: (moment) => raised(through([0, 1], [1, 0])(moment)) }),
    'Ani/Action2_1': film(0.35, {
      head: (moment) => ({ y: flight(moment, 0, 1) * 9 }),
      // Overshoots before it rests. At 0.6 the height is 1.12, which gives y 64.96, an angle of
      // 190.4 and a scale of 1.28, and it ends at `raised(1)`, the pose around which `Ani/Idle2`
      // waves.
      right: (moment) => raised(through([0, 0], [0.6, 1.12], [1, 1])(moment)),
    }),
    'Ani/Over': film(0.4, {
      // The y has to follow the spread, or the fixed -7 would replace the movement. The head first
      // jumps up to 8 and then drops to -7, while its squashed shape holds from the start.
      head: (moment) => ({ ...slumped, y: through([0, 0], [0.3, 8], [1, slumped.y])(moment) }),
      eyes: sad,
    }),
    'Ani/Over2': film(1.2, { head: (moment) => ({ ...slumped, angle: swing(moment) * 6 }), eyes: sad }),
    'Ani/Partytime': film(0.8, {
      // The swing goes below 0 for part of its round, and `Math.abs` turns that part into another
      // hop instead of a dive.
      body: (moment) => ({ y: Math.abs(swing(moment)) * 16, angle: swing(moment) * 8 }),
      eyes: happy,
      right: (moment) => raised(flight(moment, 0, 1)),
      // `raised` moves a paw to the right as it lifts, so the left paw gets its own move with the
      // sign of x turned round.
      left: (moment) => ({ x: flight(moment, 0, 1) * -20, y: flight(moment, 0, 1) * 58 }),
    }),
  },
  view,
  sharpness: 1.5,
};

/**
 * Hides the ring while the box or the splash has the stage to itself.
 */
const unseen: Move = () => ({ alpha: 0 });
/**
 * The slot of the splash starts out empty, so the move has to name the picture. It grows from 0.9
 * to 1.45 as it fades, and halfway it has a scale of 1.175 and an alpha of 0.5. The `Remove`
 * animations overwrite `shows` with the splash in the colour of their ring.
 */
const spreading: Move = (moment) => ({ shows: 'splash', scale: 0.9 + moment * 0.55, alpha: 1 - moment });
/**
 * The box also starts out empty and must be named. Only its size differs between the animations
 * that use this.
 */
const closed =
  (size: (moment: number) => number): Move =>
  (moment) => ({ shows: 'box', scale: size(moment) });
/**
 * Starts and ends at 1, so it can be laid over a resting ring without a jump. `Ring/Over1` takes
 * it from 2, which turns the bulge of 1.18 into a squeeze to 0.82.
 */
const swell = through([0, 1], [0.35, 1.18], [0.7, 0.95], [1, 1]);

/** A swim ring. Its skins are "Ring1" to "Ring5"; with "Remove1" to "Remove5" only the water moves where it was. */
export const ringFigure: Skeleton = {
  path: 'stack-card/spine/ring',
  joints: ['splash', 'ring', 'box'].map((name) => ({ name, x: 0, y: 0 })),
  slots: {
    splash: { joint: 'splash', shows: null },
    ring: { joint: 'ring', shows: 'ring' },
    box: { joint: 'box', shows: null },
  },
  skins: [
    {
      name: 'default',
      page: 'ring-page',
      parts: [colours.white, ...looks.map(({ colour }) => light(colour, 0.4))].map(
        (colour, index): Part => ({ slot: 'splash', name: `splash${index || ''}`, svg: ripple(colour) }),
      ),
    },
    ...looks.map((look, index) => ({
      name: `Ring${index + 1}`,
      page: 'ring-page',
      parts: [
        { slot: 'ring', name: 'ring', svg: swimRing(look) },
        { slot: 'box', name: 'box', svg: closedRing(look) },
      ],
    })),
  ],
  animations: {
    'Ring/Idle': film(BEAT, { ring: () => ({}) }),
    'Ring/Rise': film(0.4, {
      splash: spreading,
      ring: (moment) => ({ scale: swell(moment) }),
      // The closed ring fades four times as fast as the film runs: its alpha reaches 0 at moment
      // 0.25, after 0.1 of the 0.4 seconds, while the open ring is still swelling.
      box: (moment) => ({ shows: 'box', alpha: 1 - moment * 4 }),
    }),
    'Ring/Rise0': film(0.3, { ring: unseen, box: closed(through([0, 0.8], [0.6, 1.08], [1, 1])) }),
    'Ring/Switch': film(0.3, { splash: spreading, ring: (moment) => ({ scale: swell(moment) }) }),
    'Ring/Action2': film(0.45, {
      splash: spreading,
      ring: (moment) => ({ scale: swell(moment), angle: swing(moment, 2) * 10 }),
    }),
    'Ring/SP': film(2.4, { ring: (moment) => ({ angle: -360 * moment, scale: 1 + swing(moment, 3) * 0.03 }) }),
    'Ring/Random1': film(0.25, { ring: (moment) => ({ angle: -180 * moment, scale: 1 - 0.8 * moment ** 2 }) }),
    'Ring/Random2': film(0.25, {
      splash: spreading,
      // Takes over where `Ring/Random1` stops. That one ends at a scale of 0.2 and an angle of
      // -180, which looks the same as the 180 here, and this one turns on in the same direction to
      // 0.
      ring: (moment) => ({ angle: 180 * (1 - moment), scale: through([0, 0.2], [0.7, 1.12], [1, 1])(moment) }),
    }),
    'Ring/Over0': film(0.3, { ring: unseen, box: closed(swell) }),
    'Ring/Over1': film(0.3, { splash: spreading, ring: (moment) => ({ scale: 2 - swell(moment) }) }),
    ...Object.fromEntries(
      looks.map((_, index) => [
        `Remove${index + 1}`,
        film(0.5, { ring: unseen, splash: (moment) => ({ ...spreading(moment), shows: `splash${index + 1}` }) }),
      ]),
    ),
  },
  view,
  sharpness: 1.5,
};

/** Where the sun glints, from -1 to 1 across the water and down it. */
const GLINTS = Array.from({ length: 14 }, (_, index) => ({
  name: `glint${index}`,
  across: ((index * 0.618) % 1) * 2 - 1,
  down: (index / 13) * 2 - 1,
}));
/**
 * Takes half the width and half the height of a pool, since the places run from -1 to 1. For 275
 * by 465, glint 1 lies near x 64.9 and y -393.5. The index shifts the phase, so the glints don't
 * flash together, and `Math.max` keeps them gone while the swing is below 0, where a negative
 * scale would show them flipped.
 */
const glinting = (width: number, height: number): object =>
  film(
    3,
    Object.fromEntries(
      GLINTS.map(({ name, across, down }, index): [string, Move] => [
        name,
        (moment) => ({
          x: across * width + swing(moment, 1, index / 5) * 8,
          y: down * height,
          scale: Math.max(0, swing(moment, 2, index * 0.37)),
        }),
      ]),
    ),
  );
/**
 * One drawing for all 14 slots. Their parts name the same region, `glint`, and differ only in slot
 * and name.
 */
const glint = sparkle(34) + at(20, 14, curve('M-8,0q6,-5 12,0t12,0', colours.white, 3.5));

/** The sun on the large pool, and with "animation2" on the small one. */
export const waterFigure: Skeleton = {
  path: 'stack-card/spine/water',
  joints: GLINTS.map(({ name }) => ({ name, x: 0, y: 0 })),
  slots: Object.fromEntries(GLINTS.map(({ name }) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'water-page',
      parts: GLINTS.map(({ name }) => ({ slot: name, name, region: 'glint', svg: glint })),
    },
  ],
  animations: { animation: glinting(275, 465), animation2: glinting(180, 185) },
  view,
  sharpness: 1.5,
};
