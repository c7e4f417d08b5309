/*
 * Builds two puppets from still drawings, which are moved by functions of the moment. A film names
 * parts and gives each a function that returns how the part stands then. In the guide the parts
 * are tied together only by equal times: the cookie on its tile vanishes, its double flies off,
 * and the tiers grow as it lands. A change to one of these times has to be made in the others too.
 */
import { faceOnTile } from '../blocks/faces';
import { colours, emojiAt } from '../drawing';
import { at } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { pictures as tiles } from '../pictures/games/cake-block';
import { film, type Stand } from '../toys/film';
import { puppet } from '../toys/puppet';
import { candle, cookie, flame, littleCake, pastry, stacked, strawberry, tier } from './pen';

/** The little cake of the entrance, whose candle flickers. */
export const entrance = puppet(
  'theme/spine/entrance',
  { left: -56, top: -60, right: 56, bottom: 46 },
  {
    parts: { cake: [0, 30, littleCake], flame: [0, -26, flame(0, -26, 0.6)] },
    sharpness: 2,
    animations: {
      idle: film(1.6, {
        cake: (moment) => ({ wide: 1 + 0.03 * swing(moment) }),
        flame: (moment) => ({ angle: 10 * swing(moment, 2), tall: 1 + 0.14 * swing(moment, 3) }),
      }),
    },
  },
);

const TILES = [-215, -95];
/**
 * The middle of the cake across. Its tiers stand at 120, then at 120 - 74 = 46, then at 46 - 68 =
 * -22.
 */
const CAKE = 150;
const tile = (x: number, ...layers: string[]) => at(x - 60, -58, layers.join(''));
const drawn = (name: string) => tiles[`block/daily/${name}`]!.svg;
/**
 * The pictures count from 0: four quarters are `cake3`, one is `cake0`.
 */
const cookieOn = (x: number, quarters: number) => tile(x, drawn('cake_frame'), drawn(`cake${quarters - 1}`));

/**
 * It grows too far and then settles: from 0.7, the scale is 0, then 1.15 at 0.77 and 1 at 0.8.
 */
const grown =
  (from: number) =>
  (moment: number): Stand => ({
    scale: through([from, 0], [from + 0.07, 1.15], [from + 0.1, 1])(moment),
  });
const hidden = (): Stand => ({ alpha: 0 });
const flown = through([0.52, 0], [0.7, 1]);

/** One cookie crumbles; the other is taken in time, and the cake grows. */
export const cakeGuide = puppet(
  'match/cake-guide',
  { left: -290, top: -180, right: 290, bottom: 180 },
  {
    parts: {
      tiles: [
        0,
        0,
        tile(TILES[0]!, drawn('block_bg_cake'), faceOnTile('doughnut')) +
          tile(TILES[1]!, drawn('block_bg_cake'), faceOnTile('strawberry')),
      ],
      crumbling: [
        0,
        0,
        cookieOn(TILES[0]!, 4),
        Object.fromEntries([1, 2, 3].map((left) => [`left${left}`, cookieOn(TILES[0]!, left)])),
      ],
      whole: [0, 0, cookieOn(TILES[1]!, 4)],
      base: [CAKE, 120, at(CAKE, 120, stacked([{ half: 100, height: 74, colour: pastry.sponge }]).svg)],
      middle: [CAKE, 46, at(CAKE, 0, tier(-22, { half: 78, height: 68, colour: pastry.pink, rim: 'hearts' }))],
      top: [
        CAKE,
        -22,
        at(
          CAKE,
          0,
          tier(-82, { half: 56, height: 60, colour: colours.mint }) +
            candle(0, -82, 44, colours.lilac) +
            strawberry(-30, -94, 0.8) +
            strawberry(30, -94, 0.8),
        ),
      ],
      cookie: [TILES[1]!, 0, at(TILES[1]!, 0, cookie(36))],
      hand: [-60, 60, emojiAt('backhand-index-pointing-up', -120, 14, 90)],
    },
    animations: {
      '1BG': film(3.2, {
        // A quarter goes at 0.1, 0.2 and 0.3, and the last at 0.4. After that `Math.max` keeps the
        // name at `left1`, as there is no `left0`.
        crumbling: (moment) => ({
          shows: moment < 0.1 ? 'crumbling' : `left${Math.max(1, 4 - Math.floor(moment * 10))}`,
          alpha: Number(moment < 0.4),
        }),
        // The hand rests from 0.5 to 0.56, so it is in place when the cookie leaves at 0.52.
        hand: (moment) => ({
          y: through([0.36, -60], [0.5, 0], [0.56, 0], [0.66, -60])(moment),
          alpha: through([0.34, 0], [0.42, 1], [0.58, 1], [0.66, 0])(moment),
        }),
        whole: (moment) => ({ alpha: Number(moment < 0.52) }),
        // It takes over from `whole` at 0.52 and moves by 150 + 95 = 245, to the middle of the
        // cake. It is gone at 0.71, just after `middle` starts to grow.
        cookie: (moment) => ({
          x: (CAKE - TILES[1]!) * flown(moment),
          y: 90 * flight(moment, 0.52, 0.7),
          angle: 360 * flown(moment),
          alpha: Number(moment >= 0.52 && moment < 0.71),
        }),
        middle: grown(0.7),
        top: grown(0.86),
      }),
      '2Idle': film(1.2, { cookie: hidden, hand: hidden, top: (moment) => ({ y: 14 * flight(moment, 0, 0.5) }) }),
    },
  },
);
