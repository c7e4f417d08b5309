import { colours } from '../drawing';
import { face, fluff, foot, hand, leaf, stem } from '../mascot/body';
import { eyes, mouths } from '../mascot/looks';
import { at, light, mirrored, oval, patch, scallops, shade } from '../mascot/pen';
import { blossom, star, tones } from '../planet/pen';
import { aCoin } from '../shop/wares';
import { drum, each, line, painted, rect, solid } from './pen';

const { white, cream, coral, sun, lilac, lilacEdge, mint } = colours;
const STONE = '#C4C3D8';

/** A planet coin around 0, 0, 60 wide. */
export const coin = aCoin(0, 0, 60);

/** All colours of a drawing but its ink become that of stone. */
const petrified = (svg: string, stone = STONE): string =>
  svg.replace(/#[0-9a-f]{6}/gi, (colour) => (colour.toUpperCase() === colours.ink ? colour : stone));

const stoneMibo =
  petrified(stem + leaf(STONE) + mirrored(leaf(STONE)) + at(26, 0, foot()) + mirrored(at(26, 0, foot()))) +
  fluff(STONE, patch(scallops(58, -170, 34, 20, 8), tones.leaf) + line('M-66,-176l14,14l-8,10', shade(STONE, 0.4), 4)) +
  at(0, -16, petrified(face(), light(STONE, 0.55)) + eyes.happy + mouths.smile);

/** Its mouth is 84 above the ground; the needle turns around 0, -28. */
const jar =
  painted(
    'M-24,-72C-56,-62 -52,-6 -26,-2H26C52,-6 56,-62 24,-72z',
    coral,
    patch(oval(44, -26, 20, 50), colours.coralEdge),
  ) +
  each(
    [
      [-11, -79],
      [10, -80],
    ],
    () => at(0, 0, coin, 0, 0.42),
  ) +
  solid(rect(-31, -78, 62, 12, 6), sun, 3.5) +
  painted(
    'M-29,-22V-30a29,29 0 0 1 58,0V-22z',
    cream,
    line('M-19,-42A23,23 0 0 1 -8,-51', lilac, 6) +
      line('M-5,-52H5', mint, 6) +
      line('M8,-51A23,23 0 0 1 19,-42', sun, 6),
    3,
  );

const stoneHand = at(-22, 8, hand(STONE), 0, 0.62);

/** A stone mibo that hugs a jar. It stands on 0, 0. */
export const statue =
  drum(-6, 72, 20, 8, shade(STONE, 0.2), light(STONE, 0.3)) +
  at(0, -28, stoneMibo, 0, 0.66) +
  jar +
  stoneHand +
  mirrored(stoneHand) +
  at(-62, 4, blossom(tones.pink), 0, 0.8);

/** The box of the piece that is being raised, and its lid. It stands on 0, 0. */
export const box =
  painted(
    rect(-104, -150, 208, 150, 14),
    lilac,
    patch('M-110,-150H110V-118H-110zM72,-150H110V0H72z', lilacEdge) +
      each(
        [
          [-72, -34],
          [-78, -92, 20, 0.6],
          [52, -26, 0, 0.6],
        ],
        () => patch(star(0, 0, 14), white),
      ),
    6,
  ) +
  solid(oval(0, -68, 44), cream, 5) +
  line('M-15,-80C-14,-100 18,-100 16,-80C15,-70 0,-72 0,-60M0,-43v1', colours.coralEdge, 10);

export const lid =
  solid('M-96,-200H96L120,-168H-120z', light(coral, 0.3), 6) +
  solid(rect(-42, -189, 84, 10, 5), colours.ink, 2) +
  solid(rect(-122, -170, 244, 36, 10), coral, 6) +
  line('M-100,-153H-40', light(coral, 0.6), 6);
