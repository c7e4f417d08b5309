/*
 * Collects the pictures of the dragon boat race under short names and adds the common prefix in
 * one last step. Parts drawn around 0,0 pass through `around`, which gives them a size and moves
 * them to the middle, while others arrive as finished drawings. Series and liveries are expanded
 * into numbered or named entries before they are spread into the record.
 */
import { carBottom, carDoor, carTop, tyre } from '../../dragon-boat/car';
import {
  buoys,
  chequers,
  crowd,
  farLayers,
  flag,
  floats,
  gradient,
  pennant,
  tape,
  waters,
} from '../../dragon-boat/lagoon';
import { marker, voucher, zongzi } from '../../dragon-boat/prizes';
import { coachBack, coachFront, dragonHead, liveries, splash, spray, wheel } from '../../dragon-boat/train';
import { box, colours, type Drawing, disc, outlined, type Pictures, piped, stroke } from '../../drawing';
import { drinks } from '../../items/drinks';
import { at, patch, scallops, shape } from '../../mascot/pen';
import { sparkle } from '../../toys/home';

const { white, cream, sun, coral, ink } = colours;

/** A drawing around its 0, 0, which becomes the picture's middle. */
const around = (width: number, height: number, svg: string): Drawing => ({
  width,
  height,
  svg: at(width / 2, height / 2, svg),
});

/**
 * Strokes for 1, 2 and 3, drawn around 0,0 to sit in the middle of a medal.
 */
const DIGITS = ['M-4,-5L1,-9V9', 'M-6,-4C-5,-12 8,-11 5,-2L-6,9H6', 'M-5,-7C4,-13 10,-2 -1,-1C11,-1 6,14 -6,7'];
/**
 * Serves as a callback for `map`, so the metal's position picks the digit: the second metal gets a
 * 2 but is named `place-1`. A fourth metal would need a fourth digit.
 */
const place = (metal: string, index: number): Drawing =>
  around(52, 52, shape(scallops(0, 0, 20, 20, 10), metal, 3.5) + stroke(DIGITS[index]!, ink, 4));

/**
 * Numbers start at 0 and follow the order of the list, so reordering the drawings changes what a
 * name shows.
 */
const each = (name: string, drawings: readonly Drawing[]) =>
  Object.fromEntries(drawings.map((drawing, index) => [`${name}-${index}`, drawing]));

/**
 * Each livery yields five pictures, and a new livery gets its set without changes here. The car
 * halves are complete drawings and are not wrapped.
 */
const inLiveries = Object.entries(liveries).flatMap(([name, livery]) => [
  [`coach-front-${name}`, around(170, 124, coachFront(livery))],
  [`coach-back-${name}`, around(204, 216, coachBack(livery))],
  [`head-${name}`, around(176, 212, dragonHead(livery))],
  [`car-top-${name}`, carTop(livery)],
  [`car-bottom-${name}`, carBottom(livery)],
]);

/**
 * A name that appears twice keeps the later drawing, which matters for the spread records. The
 * voucher is doubled to 200 by 144, and the drink shrinks from 100 to 64.
 */
const drawings: Pictures = {
  sky: gradient('#A995E8', '#D3AEE6', '#FFB9A8', '#FFD9A8', '#FFEBC0'),
  water: gradient(
    '#FFE9C8',
    '#B4E8CC',
    '#A4E0C6',
    '#9ADBC0',
    '#92D8BF',
    '#8AD6BE',
    '#83D1BC',
    '#7CCDB9',
    '#72C6B6',
    '#68BFB2',
  ),
  road: gradient('#D9C9EE', '#B9A8DE', '#A898D4'),
  sun: around(
    260,
    260,
    [128, 104].map((radius) => disc(0, 0, radius, `fill="${cream}" opacity=".25"`)).join('') +
      disc(0, 0, 78, `fill="#FFF0B8"`),
  ),
  cloud: {
    width: 200,
    height: 54,
    svg: patch('M18,52a17,17 0 0 1 8,-32a30,22 0 0 1 56,-4a28,20 0 0 1 52,8a34,17 0 0 1 50,28z', '#FFE9E0', 0.7),
  },
  ...each('far', farLayers),
  ...waters,
  crowd,
  ...each('float', floats),
  'start-flag': flag(pennant),
  'end-flag': flag(chequers),
  buoys,
  tape,
  ...Object.fromEntries(inLiveries),
  wheel: around(42, 42, wheel),
  spray: { width: 490, height: 32, svg: at(0, 20, spray(490, white)) },
  splash: around(44, 72, splash),
  'car-door': carDoor,
  tyre,
  ...each('place', ['#FFC233', '#D5DAEE', '#EE9B63'].map(place)),
  ...each('marker', [[3, 2], [2, 1], [1]].map(marker)),
  zongzi: { width: 100, height: 100, svg: zongzi },
  voucher: { width: 200, height: 144, svg: at(0, 0, voucher, 0, 2) },
  drink: { width: 64, height: 64, svg: at(0, 0, drinks.melon, 0, 0.64) },
  streak: { width: 120, height: 5, svg: box(0, 0, 120, 5, 2.5, `fill="${white}"`) },
  spark: around(32, 32, sparkle(15, white)),
  like: around(
    84,
    84,
    disc(0, 0, 39, outlined(sun)) +
      shape('M0,22C-38,-2 -16,-32 0,-12C16,-32 38,-2 0,22z', coral, 4) +
      piped('M-13,-8v1', white, 4, 0),
  ),
};

/** The race of the dragon boats: lagoon, trains and cars, and what they win. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(drawings).map(([name, drawing]) => [`dragon-boat/${name}`, drawing]),
);
