/*
 * Makes four animated figures: a start title, chests that take off and open, a burst of light, and
 * a stand for a trophy. The first three share the star parts, the `burst` that scatters them and
 * the `starlight` behind them. The chest's animations hand its pose on from one to the next, and
 * `light` and `pedestal` keep the same time through `STEP` and `TURN`, so neither can be changed
 * alone.
 */
import { box, colours, outlined } from '../drawing';
import { lettering } from '../lettering';
import { at, curve, oval, patch, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { figure, numbered, unseen } from '../toys/figure';
import { film, type Stand } from '../toys/film';
import { chest, chestLooks } from './chests';
import { PINK, planet, ringed, star } from './space';

const { sun, coral, mint, sky, lilac, lilacEdge, white, night } = colours;
const FOLDER = 'star-fleet/rank/spine';
const STARS = 12;

/** Rays that fade into the night, where plain ones would look grey. */
function starlight(radius: number): string {
  // The gradient is measured in the drawing's own units, so each radius needs its own, and the
  // radius in the id keeps them apart.
  const id = `starlight${radius}`;
  const stops = `<stop offset=".1" stop-color="#FFFBE0"/><stop offset=".45" stop-color="#FFD98A" stop-opacity=".8"/><stop offset="1" stop-color="#F08AE0" stop-opacity="0"/>`;
  const ray = patch(`M0,0L${-radius * 0.14},${-radius}h${radius * 0.28}z`, `url(#${id})`);
  return (
    `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="${radius}">${stops}</radialGradient>` +
    at(0, 0, patch(oval(0, 0, radius), `url(#${id})`), 0, 0.7) +
    Array.from({ length: 12 }, (_, index) => at(0, 0, ray, index * 30)).join('')
  );
}

const stars = numbered('star', STARS, (index) => star(20, [sun, PINK, white, mint, sky][index % 5]!));

/** Stars fly out of a point from a moment on. */
const burst = (from: number, reach: number, y = 0, count = STARS) =>
  numbered('star', STARS, (index) => (moment: number): Stand => {
    // 0 until `from`, then up to 1 at the end. `from` has to stay below 1, or this divides by
    // zero.
    const way = Math.max(0, (moment - from) / (1 - from));
    const [angle, far] = [(index / count) * 2 * Math.PI + 0.3, reach * (1 - (1 - way) ** 3) * (index % 2 ? 1 : 0.74)];
    // Stars past `count` stay at size 0, since the skin holds all twelve. The root puts the middle
    // of the flight at a quarter of the way, so a star swells fast and shrinks slowly.
    const scale = index < count ? flight(Math.sqrt(way), 0, 1) * (reach / 260) : 0;
    return { x: Math.cos(angle) * far, y: y + Math.sin(angle) * far, angle: way * 200, scale, alpha: 1 };
  });

const popping = through([0, 0], [0.2, 1.2], [0.32, 1], [0.8, 1.05], [1, 1.5]);
const fading = through([0.8, 1], [1, 0]);

const start = figure(`${FOLDER}/start`, {
  skins: {
    default: {
      glory: starlight(320),
      ...stars,
      planet: ringed(planet(150, coral, 'bands'), 250, sun),
      word: lettering('出发!', { size: 132, fill: white }),
    },
  },
  animations: {
    '8Start': film(1, {
      glory: (moment) => ({ scale: popping(moment), angle: moment * 40, alpha: fading(moment) }),
      planet: (moment) => ({ scale: popping(moment), angle: 10 - moment * 14, alpha: fading(moment) }),
      word: (moment) => ({ scale: popping(Math.max(0, moment - 0.05)), angle: 6, alpha: fading(moment) }),
      ...burst(0.1, 400),
    }),
  },
  reach: 330,
  sharpness: 1,
});

const calm = { glory: unseen, ...numbered('star', STARS, () => unseen) };
/** The dialog lifts the chest by as much when it has taken off, and puts it back when it has opened. */
const RISE = 200;
const BURSTS = 0.2;

/**
 * A better place gets more: the glory swells to 1.55, 1.4 or 1.25 at first, among 12, 10 or 8
 * stars. Twelve is as many as there are.
 */
const opening = (place: number) =>
  film(1.8, {
    glory: (moment) => ({
      scale: through([BURSTS, 0], [0.32, 1.7 - place * 0.15], [0.75, 1.5], [0.9, 0])(moment),
      angle: moment * 120,
      alpha: 1,
    }),
    // It takes over from the end of `2Box`: still at scale 1.2, but at height 0, since the dialog
    // has lifted the chest by `RISE` meanwhile. It ends `RISE` lower at scale 1, ready to be put
    // back. At the deepest squash, 0.72, it is 1.41 wide and 0.86 tall.
    whole: (moment) => {
      const scale = through([0.75, 1.2], [1, 1])(moment);
      const squash = through([0, 1], [0.14, 0.72], [0.24, 1.2], [0.34, 1])(moment);
      return { y: through([0.75, 0], [1, -RISE])(moment), wide: scale / Math.sqrt(squash), tall: scale * squash };
    },
    // The lids swap in one step, on the way from the squash at 0.14 to the stretch at 0.24.
    lid: (moment) => ({ alpha: moment < BURSTS ? 1 : 0 }),
    raised: (moment) => ({ alpha: moment < BURSTS ? 0 : 1 }),
    ...burst(BURSTS, 260, 90, STARS + 2 - 2 * place),
  });

const chests = figure(`${FOLDER}/chest`, {
  skins: Object.fromEntries(
    chestLooks.map((look, index) => [`${index + 1}`, { glory: at(0, -80, starlight(150)), ...chest(look), ...stars }]),
  ),
  joints: { whole: [0, 0], glory: [0, -80], raised: [0, 0, 'whole'], body: [0, 0, 'whole'], lid: [0, 0, 'whole'] },
  animations: {
    '1Box_close': film(0.1, { ...calm, raised: unseen }),
    '2Box': film(0.9, {
      ...calm,
      raised: unseen,
      whole: (moment) => ({
        y: through([0.45, 0], [1, RISE])(moment),
        angle: swing(moment, 6) * through([0, 0], [0.4, 10], [1, 0])(moment),
        scale: through([0.45, 1], [1, 1.2])(moment),
      }),
    }),
    '3Box_open': film(0.1, { ...calm, lid: unseen }),
    ...Object.fromEntries([1, 2, 3].map((place) => [`4_${place}Chest_open`, opening(place)])),
  },
  reach: 250,
});

/** One step of the trophy: it leaps, turns edge-on at `TURN`, and comes down as the next one. */
const STEP = 1.6;
/**
 * At 0.375 × 1.6 = 0.6 seconds the cup is 0.02 wide and `riseup` is sent, so the trophy can be
 * exchanged while it can hardly be seen. The wave and stars of `light` set off at the same moment.
 */
const TURN = 0.375;

const light = figure(`${FOLDER}/rise`, {
  skins: { default: { glory: starlight(345), wave: curve(oval(0, 0, 200), white, 12), ...stars } },
  animations: {
    eff: film(STEP, {
      glory: (moment) => ({ scale: through([0, 1], [TURN, 0.5], [0.5, 1.25], [1, 1])(moment), angle: moment * 60 }),
      wave: (moment) => ({
        scale: through([TURN, 0.2], [0.8, 1.8])(moment),
        alpha: moment < TURN ? 0 : through([0.5, 1], [0.8, 0])(moment),
      }),
      ...burst(TURN, 370),
    }),
  },
  reach: 350,
  sharpness: 1,
});

/**
 * The studs follow the curve of the front: the middle one is at 50, the outer ones at about 39.
 */
const stand =
  patch(oval(0, 74, 190, 26), night, 0.6) +
  shape('M-170,0V44a170,34 0 0 0 340,0V0z', lilacEdge) +
  shape(oval(0, 0, 170, 34), lilac) +
  [-120, -60, 0, 60, 120].map((x) => box(x - 11, 50 - (x * x) / 1300, 22, 14, 7, outlined(sun, 3.5))).join('');

const pedestal = figure(`${FOLDER}/trophy`, {
  skins: { default: { stand } },
  joints: { cup: [0, 6] },
  animations: {
    trophy: {
      ...film(STEP, {
        // `cup` is a joint without a drawing in this figure, so these moves carry whatever is hung
        // on it.
        cup: (moment) => ({
          y: flight(moment, 0.14, 0.66) * 80,
          wide: through(
            [0, 1],
            [0.12, 1.12],
            [0.24, 1],
            [TURN, 0.02],
            [0.52, 1.1],
            [0.66, 1],
            [0.72, 1.1],
            [0.86, 1],
          )(moment),
          tall: through([0, 1], [0.12, 0.84], [0.24, 1.08], [0.66, 1.04], [0.72, 0.88], [0.86, 1])(moment),
        }),
      }),
      events: [{ time: STEP * TURN, name: 'riseup' }],
    },
  },
  events: ['riseup'],
  reach: 200,
});

export const shows = [start, chests, light, pedestal];
