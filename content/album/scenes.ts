import { type Actor, glints, posed } from '../cards/props';
import { colours } from '../drawing';
import type { Look } from '../mascot/costume';
import { costumes } from '../mascot/costumes';
import { lilac, lime, mint, peach, pink, sky, sun } from '../mascot/dyes';
import { at, curve, INK, inside, oval, patch, scallops, shape } from '../mascot/pen';
import { block, emblem, fanned, heartPath } from '../mascot/wear/tailor';
import { backdrop, openSea } from './backdrops';
import type { Card, Meeting } from './bags';
import { WINDOW } from './frames';
import type { Season } from './seasons';

/** The picture of a card: a mibo meets the card's thing, in the place of its bag. */

interface Cast {
  /** Draws the hero with its feet at x, y. With `isFriend` it is another mibo. */
  mibo(
    x: number,
    y: number,
    mood: Actor[1],
    pose?: { turn?: number; size?: number; isFriend?: boolean; bare?: boolean; isAloft?: boolean },
  ): string;
  /** Draws the thing with its middle at x, y. */
  thing(x: number, y: number, size: number, turn?: number): string;
  /** Where the thing's rider has its feet. */
  seat: Seat;
}

type Seat = readonly [x: number, y: number];

/** Most things carry their rider at the same height. These are lower. */
const seats: Record<string, Seat> = {
  bathtub: [92, 120],
  bed: [98, 138],
  broom: [100, 124],
  bug: [104, 132],
  canoe: [66, 146],
  'couch-and-lamp': [72, 154],
  'crescent-moon': [78, 150],
  custard: [86, 132],
  'kick-scooter': [94, 160],
  'motor-scooter': [104, 138],
  'pickup-truck': [114, 134],
  sauropod: [100, 126],
  sled: [92, 124],
  speedboat: [108, 138],
  turtle: [94, 128],
  watermelon: [102, 124],
};

type Staging = (cast: Cast) => string;

const shadow = (x: number, y: number, reach: number) => patch(oval(x, y, reach, reach * 0.16), INK, 0.16);
const heart = (x: number, y: number, size: number, turn: number) =>
  at(x, y, shape(heartPath, colours.coral, 4), turn, size);
const whoosh = (path: string) => curve(path, colours.white, 3);

const games: Staging[] = [
  // The mibo holds the thing high.
  ({ mibo, thing }) =>
    mibo(88, 180, 'glad', { bare: true, size: 0.42 }) +
    thing(88, 56, 92, -6) +
    whoosh('M28,58l-10,-4M32,38l-9,-9M148,58l10,-4M144,38l9,-9'),
  // It leans against the thing.
  ({ mibo, thing }) => mibo(48, 172, 'keen', { turn: 7 }) + shadow(122, 174, 42) + thing(122, 128, 98, 6),
  // It dreams of the thing.
  ({ mibo, thing }) =>
    shape(scallops(108, 62, 54, 48, 11), colours.white, 2.5) +
    shape(oval(112, 128, 7) + oval(99, 143, 4), colours.white, 2.5) +
    thing(108, 62, 76) +
    mibo(46, 180, 'tired', { turn: -8 }),
  // It hides behind the thing.
  ({ mibo, thing }) =>
    mibo(112, 128, 'sly', { turn: 16, size: 0.38, isAloft: true }) + shadow(72, 177, 50) + thing(72, 126, 110, -5),
  // It juggles three of them.
  ({ mibo, thing }) =>
    whoosh('M34,112Q26,44 88,38Q150,44 142,112') +
    thing(30, 84, 48, -24) +
    thing(146, 84, 48, 24) +
    mibo(88, 182, 'glad', { bare: true }) +
    thing(88, 48, 76),
  // Two mibos share the thing.
  ({ mibo, thing }) =>
    shadow(88, 146, 44) +
    thing(88, 90, 112) +
    mibo(32, 184, 'amazed', { turn: 6, size: 0.29 }) +
    mibo(144, 184, 'glad', { turn: -6, size: 0.29, isFriend: true }),
];

const stagings: Record<Meeting, Staging[]> = {
  play: games,
  ride: [
    ({ mibo, thing, seat }) =>
      shadow(88, 178, 58) +
      thing(84, 126, 116) +
      mibo(...seat, 'glad', { turn: 8, size: 0.32, isAloft: true }) +
      whoosh('M152,112h14M156,126h14'),
  ],
  fly: [
    ({ mibo, thing }) =>
      whoosh('M14,58Q36,74 58,66M24,40Q40,50 54,48') +
      thing(112, 62, 104, 6) +
      mibo(50, 182, 'amazed', { turn: 8, size: 0.33 }),
    ({ mibo, thing }) =>
      thing(66, 64, 104, -8) + whoosh('M128,40h24M134,56h26') + mibo(124, 176, 'keen', { turn: -12, size: 0.34 }),
  ],
  visit: [
    ({ mibo, thing }) => shadow(106, 152, 58) + thing(106, 90, 130) + mibo(42, 184, 'keen', { size: 0.31 }),
    ({ mibo, thing }) => shadow(72, 152, 58) + thing(72, 90, 130) + mibo(136, 184, 'amazed', { size: 0.31 }),
  ],
  befriend: [
    ({ mibo, thing }) =>
      mibo(44, 176, 'glad', { turn: 5, size: 0.34 }) +
      shadow(122, 174, 42) +
      thing(122, 126, 100) +
      heart(92, 52, 0.8, 10) +
      heart(118, 36, 0.5, 20),
    ({ mibo, thing }) =>
      shadow(108, 158, 48) +
      thing(108, 102, 118, 4) +
      mibo(42, 184, 'sly', { turn: -5, size: 0.32 }) +
      heart(30, 62, 0.7, -14),
  ],
};

const headgear = ['stem', 'leftLeaf', 'rightLeaf', 'hat'] as const;
const fluffs = [sky, pink, sun, mint, lilac, peach, lime];
const rays =
  fanned(88, 84, [0, 40, 80, 120, 160, 200, 240, 280, 320], patch('M0,0L-30,-170H30z', '#FFE58F', 0.8)) +
  patch(oval(88, 84, 58), '#FFF3C4', 0.8);

/** The rarer the card, the more its mibo wears of the costume that a full bag wins. Its hands stay free. */
function heroOf({ id, stars, meeting }: Card, prize: Look): Look {
  const fluff = fluffs[id % fluffs.length]!;
  const wears = (prize.wears ?? []).filter(({ hold, holdLeft, seat, stand }) => !(hold || holdLeft || seat || stand));
  // Parts of the costume that stand behind the mibo would ride along with it.
  const worn = meeting === 'ride' ? wears.filter(({ behind }) => !behind) : wears;
  if (stars === 5) return { ...prize, wears: worn };
  return { fluff, wears: stars < 3 ? [] : worn.filter(({ back, ball }) => !(back || ball)) };
}

export function sceneOf(card: Card, bag: Season['bags'][number]): string {
  const { id, stars, slot } = card;
  const hero = heroOf(card, costumes.find((each) => each.id === bag.prize.costume)!);
  const friend = { fluff: fluffs[(id + 3) % fluffs.length]! };
  const cast: Cast = {
    mibo: (x, y, mood, { turn = 0, size = 0.36, isFriend, bare, isAloft } = {}) =>
      at(
        x,
        y,
        posed(isFriend ? friend : hero, mood, [...(bare ? headgear : []), ...(isAloft ? (['shadow'] as const) : [])]),
        turn,
        size,
      ),
    thing: (x, y, size, turn) => emblem(card.thing, x, y, size, turn),
    seat: seats[card.thing] ?? [104, 112],
  };
  const ways = stagings[card.meeting];
  const place = backdrop(bag.backdrop, { pan: slot * 47, isEvening: stars >= 4, glow: stars === 5 ? rays : '' });
  const water = bag.backdrop === 'harbour' && card.meeting === 'ride' ? openSea : '';
  const sparks = stars >= 4 ? glints([18, 22, 0.7], [160, 20, 0.5], [164, 108, 0.55]) : '';
  return inside(
    block(0, 0, WINDOW.width, WINDOW.height, 12),
    place + water + ways[(slot + bag.id) % ways.length]!(cast) + sparks,
  );
}
