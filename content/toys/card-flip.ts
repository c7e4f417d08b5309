/*
 * Builds the skeleton of a card that flips, with a flap and an idle animation for each of five
 * star ratings. A rating picks its row in `flips`. `flap` and `idle` turn that row into a function
 * from seconds to the pose of the parts, which `filmOf` splits into one track for each part. Both
 * take their light from `lights`, so that the end of a flap meets the start of the idle. The
 * animations are computed while the module loads, so the tables must stand above `cardFlip`.
 */
import { faceDown } from '../album/frames';
import type { Joint, Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, oval, patch } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { film, type Stand } from './film';
import { sparkle } from './home';

/** How a card turns over, the grander the more stars it has. The game keeps its face on the joint `face`. */

const { white, sun, cream } = colours;
const RAINBOW = ['#FF9FC4', '#FFC98A', '#FFF09A', '#9AEBC0', '#8FD0FF', '#C4A5FF'];

interface Flip {
  /** Seconds in which it rises and trembles, face down. */
  suspense: number;
  /** How often it then turns edge-on. After the last time it shows its face. */
  turns: number;
  /**
   * Share by which the card grows at its highest: 0.5 makes it 1.5 times its size.
   */
  lift: number;
  /**
   * At most 12, the number of spark joints. The idle keeps 60% of them, so 12 become 7.
   */
  sparks: number;
  glow: string;
  /**
   * Handed out in turn to 12 rays. Their number must divide 6, or the idle's half turn would not
   * bring the colours back to their places.
   */
  rays?: readonly string[];
}

const flips: Flip[] = [
  { suspense: 0, turns: 1, lift: 0.1, sparks: 0, glow: cream },
  { suspense: 0, turns: 1, lift: 0.18, sparks: 4, glow: '#F7B083' },
  { suspense: 0.15, turns: 1, lift: 0.26, sparks: 6, glow: '#CFDBFF' },
  { suspense: 0.45, turns: 3, lift: 0.34, sparks: 9, glow: sun, rays: [sun] },
  // Its face comes at 1.8 s, with the sound.
  { suspense: 1.3, turns: 5, lift: 0.5, sparks: 12, glow: '#FFD9F2', rays: RAINBOW },
];
const LANDING = 0.6;

const fading = (id: string, colour: string, from: number) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="130"><stop offset="${from}" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;
const glowOf = (colour: string) => fading('glow', colour, 0.45) + patch(oval(0, 0, 130), 'url(#glow)');
const raysOf = (paints: readonly string[]) =>
  paints.map((paint, place) => fading(`ray${place}`, paint, 0.55)).join('') +
  Array.from({ length: 12 }, (_, ray) =>
    at(0, 0, patch('M0,0L-19,-130H19z', `url(#ray${ray % paints.length})`), ray * 30),
  ).join('');

const sparks = Array.from({ length: 12 }, (_, place) => `spark${place}`);
type Parts = Record<string, Stand>;

/** `reach` 1 is just beside the card. */
function sparkAt(place: number, count: number, reach: number, scale: number): Stand {
  // Surplus sparks shrink to nothing instead of being left out, since `filmOf` needs the same
  // names at each moment.
  if (place >= count) return { scale: 0 };
  // The half step and the 0.3 keep sparks off the axes. Spark 0 of 4 stands at 0.785 + 0.3 = 1.085
  // radians, so at reach 1 it lies near x 64, y 152.
  const turn = ((place + 0.5) / count) * 2 * Math.PI + 0.3;
  const far = reach * (1 + (place % 3) * 0.07);
  return { x: Math.cos(turn) * 138 * far, y: Math.sin(turn) * 172 * far, scale };
}

/**
 * `parts` works in seconds, while a track is asked in shares of the film from 0 to 1. The track
 * names come from the pose at 0 alone, so a part that is missing there would not move at all.
 */
function filmOf(seconds: number, parts: (time: number) => Parts): object {
  const tracks = Object.keys(parts(0)).map((name) => [name, (moment: number) => parts(moment * seconds)[name]!]);
  return film(seconds, Object.fromEntries(tracks));
}

/** The light around a card. A `strength` of 1 is how it stays. */
function lights(stars: number, strength: number, angle: number): Parts {
  const size = 1 + strength * (0.2 + stars * 0.08);
  const hasRays = flips[stars - 1]!.rays !== undefined;
  // Only ratings 4 and 5 have drawn rays. Lower ones name `rays4`, which exists, and hide it with
  // an alpha of 0.
  return {
    glow: { shows: `glow${stars}`, wide: size, tall: size * 1.2, alpha: strength * (0.2 + stars * 0.1) },
    rays: { shows: `rays${Math.max(4, stars)}`, scale: strength * 2, angle, alpha: Number(hasRays) * 0.8 },
  };
}

function flap(stars: number): object {
  const { suspense, turns, lift, sparks: count } = flips[stars - 1]!;
  // Five stars give 1.3 + 0.1 + 5 × 0.08 = 1.8 s. A change to `suspense` or `turns` shifts this
  // moment against the sound.
  const shown = suspense + 0.1 + turns * 0.08;
  return filmOf(shown + LANDING, (time) => {
    const isUp = time >= shown;
    const tension = suspense > 0 && time < suspense ? time / suspense : 0;
    const after = Math.max(0, (time - shown) / LANDING);
    const size =
      1 + lift * through([0, 0], [shown, 0.8], [shown + 0.2, 1], [shown + 0.45, -0.1], [shown + LANDING, 0])(time);
    // Runs from 0 to 1 between the suspense and the reveal. The power makes the turning start
    // slowly and speed up. One of `turns` is a quarter turn: with 5, the back is edge-on at 0.2,
    // 0.6 and 1. The number must be odd, or the back would be at full width when the face replaces
    // it.
    const spin = Math.max(0, (time - suspense) / (shown - suspense)) ** 1.3;
    // Runs twice from 0 to 1 during the suspense, in four staggered groups, and draws each spark
    // inward from reach 2.1 to 0.7.
    const gathering = (place: number) => (tension * 2 + place / 4) % 1;
    const spark = (place: number) =>
      isUp
        ? sparkAt(place, count, 0.7 + Math.sqrt(after) * (0.5 + stars * 0.2), flight(after, 0, 1) * 1.5)
        : sparkAt(
            place,
            count,
            2.1 - gathering(place) * 1.4,
            stars > 3 ? tension * flight(gathering(place), 0, 1) * 1.3 : 0,
          );
    // Builds up with the suspense, dims just before the reveal, flashes to 1.7 and settles at the
    // idle's 1. Without suspense it stays 0 until the face shows.
    const strength = through(
      [0, 0],
      [suspense, suspense * 0.7],
      [shown, suspense * 0.3],
      [shown + 0.15, 1.7],
      [shown + LANDING, 1],
    );
    // The angle of the rays reaches 0 as the flap ends, which is where the idle begins to turn
    // them.
    return {
      ...lights(stars, strength(time), (time - shown - LANDING) * -50),
      ring: { scale: 1 + Math.sqrt(after) * stars * 0.55, alpha: isUp && stars > 2 ? 1 - after : 0 },
      ...Object.fromEntries(sparks.map((name, place) => [name, spark(place)])),
      back: {
        angle: swing(time, 8) * tension * (1 + stars),
        wide: isUp ? 0 : size * Math.abs(Math.cos((spin * turns * Math.PI) / 2)),
        tall: size,
      },
      face: { wide: size * through([shown, 0], [shown + 0.16, 1])(time), tall: size },
    };
  });
}

function idle(stars: number): object {
  const count = Math.round(flips[stars - 1]!.sparks * 0.6);
  // In 6 s the swings of 1/3 and 0.5 make 2 and 3 whole rounds, so the loop closes without a jump.
  // Another length needs other rates.
  return filmOf(6, (time) => ({
    // After half a turn the rainbow's colours are where they were.
    ...lights(stars, 1 + swing(time, 1 / 3) * 0.06, time * -30),
    ring: { alpha: 0 },
    ...Object.fromEntries(
      sparks.map((name, place) => [name, sparkAt(place, count, 1, Math.max(0, swing(time, 0.5, place * 0.37)) * 0.8)]),
    ),
    back: { wide: 0 },
    face: {},
  }));
}

const slots = ['glow', 'rays', 'ring', ...sparks, 'back', 'face'];
const part = (slot: string, svg: string, name = slot) => ({ slot, name, svg });

export const cardFlip: Skeleton = {
  path: 'card/spine/card-flip',
  joints: [{ name: 'root', x: 0, y: 0 }, ...slots.map((name): Joint => ({ name, parent: 'root', x: 0, y: 0 }))],
  slots: Object.fromEntries(
    slots.map((name) => [name, { joint: name, shows: /glow|rays|face/.test(name) ? null : name }]),
  ),
  skins: [
    {
      name: 'default',
      page: 'card-flip',
      parts: [
        ...flips.flatMap(({ glow, rays }, place) => [
          part('glow', glowOf(glow), `glow${place + 1}`),
          ...(rays ? [part('rays', raysOf(rays), `rays${place + 1}`)] : []),
        ]),
        part('ring', curve(oval(0, 0, 120), white, 5)),
        ...sparks.map((name, place) => part(name, sparkle(20, place % 2 ? white : sun))),
        part('back', faceDown),
      ],
    },
  ],
  animations: Object.fromEntries(
    [1, 2, 3, 4, 5].flatMap((stars) => [
      [`lv${stars}flap`, flap(stars)],
      [`lv${stars}idle`, idle(stars)],
    ]),
  ),
  view: { left: -140, top: -140, right: 140, bottom: 140 },
  sharpness: 1.5,
};
