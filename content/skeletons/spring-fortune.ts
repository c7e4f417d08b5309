/*
 * Draws two puppets for the spring festival and makes them build steps: a fortune that jumps from
 * one look to the next, and a chest that rattles until its lid gives way. Both swap a drawing in
 * the middle of a film, and the movement around the swap is timed to fit it.
 */
import { skeletonStep } from '../build/skeleton';
import { box, outlined } from '../drawing';
import { at, curve, shape } from '../mascot/pen';
import { between, flight, swing, through } from '../mascot/steps';
import { many } from '../planet/pen';
import { aCoin, glint } from '../shop/wares';
import { curl } from '../sign-in/festival';
import { festive, twice } from '../sign-in/pen';
import { ingot, looks, luck } from '../spring-fortune/pen';
import { film, type Stand } from '../toys/film';
import { puppet } from '../toys/puppet';

const { red, deep, gold } = festive;
const hidden = (): Stand => ({ alpha: 0 });

/**
 * Looks are counted from 1 here, as in the names look1, look2 and so on.
 */
const idle = (look: number) =>
  film(2, {
    body: (moment) => ({ shows: `look${look}`, tall: 1 + 0.03 * swing(moment, 2), angle: 2 * swing(moment) }),
    sparks: hidden,
  });

/** It jumps, turns round, and lands in its next look. */
const change = (from: number) =>
  film(1, {
    // The look changes at 0.45, just when the body is only 0.05 wide, so the swap is hardly seen.
    // Move one of the two and the other must follow.
    body: (moment) => ({
      shows: `look${moment < 0.45 ? from : from + 1}`,
      y: 40 * flight(moment, 0.15, 0.75),
      wide: through([0.2, 1], [0.45, 0.05], [0.7, 1])(moment),
      tall: through([0, 1], [0.15, 0.85], [0.3, 1.08], [0.75, 1], [0.85, 0.88], [1, 1])(moment),
    }),
    // The sparks only light up from 0.35 on, and grow from 0.4 to 1.4 over the whole film.
    sparks: (moment) => ({ scale: 0.4 + moment, alpha: flight(moment, 0.35, 1) }),
  });

/**
 * The last look has nothing to turn into, so there is one change fewer than there are looks. With
 * four looks, active_01 leads from look1 to look2, and active_03 is the last.
 */
const fortune = puppet(
  'spring-fortune/spine/Fortune',
  { left: -120, top: -190, right: 120, bottom: 24 },
  {
    parts: {
      body: [0, 0, looks[0]!, Object.fromEntries(looks.map((svg, index) => [`look${index + 1}`, svg]))],
      sparks: [0, -84, many(8, (index) => at(0, -84, glint(84, 0, 28, gold), index * 45))],
    },
    sharpness: 1.25,
    animations: Object.fromEntries([
      ...looks.map((_, index) => [`idle_0${index + 1}`, idle(index + 1)]),
      ...looks.slice(1).map((_, index) => [`active_0${index + 1}`, change(index + 1)]),
    ]),
  },
);

const lid =
  shape('M-124,-108Q-128,-182 -70,-186H70Q128,-182 124,-108z', red, 7) +
  twice(shape('M70,-108V-186Q86,-185 98,-178V-108z', gold, 6)) +
  at(-4, -152, curl(gold, 5), 0, 0.8);
/**
 * It ends at -108 like the closed lid, so it still sits on the trunk after the swap.
 */
const raised =
  shape('M-116,-108L-128,-196Q-126,-240 -70,-242H70Q126,-240 128,-196L116,-108z', gold, 7) +
  shape('M-96,-108L-104,-192Q-102,-220 -64,-220H64Q102,-220 104,-192L96,-108z', deep, 5);
/**
 * The feet are drawn first, so that the trunk covers their upper edge.
 */
const trunk =
  twice(box(78, -14, 40, 18, 6, outlined(gold, 6))) +
  box(-122, -112, 244, 104, 14, outlined(red, 7)) +
  twice(box(70, -112, 28, 104, 2, outlined(gold, 6))) +
  curve('M-62,-24H62', deep, 7) +
  luck(0, -84, 112);

/** The part of the opening at which the lid gives way. */
const BURST = 0.55;

/**
 * The gold stands between lid and trunk, so it comes up behind the trunk's front. Its joint at
 * -110 is the mouth of the chest, from where it grows.
 */
const chest = puppet(
  'spring-fortune/spine/Chest_SpringFestival',
  { left: -190, top: -270, right: 190, bottom: 14 },
  {
    parts: {
      lid: [0, 0, lid, { raised }],
      gold: [
        0,
        -110,
        twice(aCoin(140, -200, 56) + ingot(66, -150, 1.3) + glint(90, -236, 44, gold)) + ingot(0, -196, 1.6),
      ],
      trunk: [0, 0, trunk],
    },
    sharpness: 1.25,
    animations: {
      Close: film(0.1, { gold: hidden }),
      Open: film(0.1, { gold: hidden, lid: () => ({ shows: 'raised' }) }),
      Chest1: film(1, {
        gold: hidden,
        ...Object.fromEntries(
          ['lid', 'trunk'].map((part) => [
            part,
            (moment: number) => ({
              y: 26 * flight(moment, 0, 0.45),
              angle: 6 * swing(moment, 4) * flight(moment, 0, 0.6),
            }),
          ]),
        ),
      }),
      Chest2: film(1.7, {
        // The lid shares the trunk's rattle, so the two shake as one.
        lid: (moment) => ({ ...rattle(moment), shows: moment > BURST ? 'raised' : 'lid' }),
        trunk: rattle,
        // The gold appears by the same test as the raised lid. It starts at 0.2 of its size,
        // shoots over to 1.2 and settles at 1.
        gold: (moment) => ({
          scale: through([BURST, 0.2], [0.7, 1.2], [0.8, 1])(moment),
          alpha: Number(moment > BURST),
        }),
      }),
    },
  },
);

/**
 * The shaking grows with the moment, up to 7 degrees at 0.5, and stops at the burst. There the
 * chest is squashed to 0.82, then springs up to 1.14.
 */
function rattle(moment: number): Stand {
  return {
    angle: between(moment, 0, BURST) ? 14 * moment * swing(moment, 8) : 0,
    tall: through([0.4, 1], [BURST, 0.82], [BURST + 0.08, 1.14], [0.76, 1])(moment),
  };
}

export const steps = [fortune, chest].map(skeletonStep);
