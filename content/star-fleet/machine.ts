/*
 * Draws a capsule machine and a large capsule that bursts, each in four looks, and animates both.
 * The functions that take a `Look` give the parts that differ; `twoHalves` joins them with the
 * shared parts and makes each show twice, with the back parts as `down` and the front parts as
 * `up`. The same heights and the same `heap` feed both the drawings and the joints, so that parts
 * turn where they are drawn. `toyMachine` is a still of the first look.
 */
import type { Skeleton } from '../build/skeleton';
import { box, colours, disc, outlined } from '../drawing';
import { lettering } from '../lettering';
import { heartPath } from '../marks';
import { at, curve, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { type Figure, figure, glory, numbered, unseen } from '../toys/figure';
import { film, type Stand } from '../toys/film';
import { DEEP, PINK, planet, ringed, star } from './space';

const { coral, mint, sun, sky, lilac, cream, white, ink, plum } = colours;
const LINE = 6;
const CANDY = [coral, mint, sun, sky, PINK, lilac];

/** The machine is drawn around its middle. These are the heights of its parts. */
const [GLOBE, KNOB, CHUTE, FOOT] = [-110, 262, 384, 440];
const RADIUS = 250;

/** Its four looks: a colour, the pattern on it, and what it wears on top. */
const looks = [
  { colour: coral, mark: star(11, white, 0), topper: star(50, sun, LINE) },
  { colour: mint, mark: disc(0, 0, 9, `fill="${white}"`), topper: ringed(planet(38, sun, 'bands'), 64, PINK) },
  {
    colour: PINK,
    mark: at(0, 0, patch(heartPath, white), 0, 0.55),
    topper: at(0, 0, shape(heartPath, coral, 2.5), 0, 2.5),
  },
  {
    colour: sky,
    mark: curve('M-11,3q5,-10 11,-3t11,-3', white, 5),
    topper: shape('M14,-46A46,46 0 1 0 44,18A36,36 0 0 1 14,-46z', sun, LINE),
  },
];
type Look = (typeof looks)[number];

const dome = (radius: number, side: 0 | 1) => `M${-radius},0A${radius},${radius} 0 0 ${side} ${radius},0z`;

const capsuleTop = (radius: number, line: number): string =>
  shape(dome(radius, 1), cream, line) + at(0, 0, curve('M-68,-34Q-56,-66 -24,-76', white, 12), 0, radius / 100);

/**
 * The marks are laid out for a radius of 100 and scaled: by 1.5 at 150. The rim, there 312 wide
 * and from -12 to 18, comes last to cover the seam, so the capsule's top has to be drawn before
 * the cup.
 */
function capsuleCup(radius: number, colour: string, line: number, mark = ''): string {
  const marks = [-52, 0, 52].map((x) => at(x, x ? 42 : 58, mark)).join('');
  return (
    shape(dome(radius, 0), colour, line) +
    at(0, 0, marks, 0, radius / 100) +
    box(-radius * 1.04, -radius * 0.08, radius * 2.08, radius * 0.2, radius * 0.1, outlined(shade(colour), line))
  );
}

/** A closed capsule around 0, 0. */
export const capsule = (radius: number, colour: string, line = 5, mark = ''): string =>
  capsuleTop(radius, line) + capsuleCup(radius, colour, line, mark);

const BODY = `M-176,150H176Q204,150 208,180L236,${FOOT - 34}H-236L-208,180Q-204,150 -176,150z`;

/**
 * Drawn from back to front. The foot, from 396 down, hides the lower edge of `BODY` at 406. The
 * two arches of the chute end at 426 and 420, behind the tray that spans 414 to 436.
 */
function body({ colour, mark }: Look): string {
  const pattern = [-1, 1].flatMap((side) => [
    at(side * 176, 330, mark),
    at(side * 126, 364, mark),
    at(side * 196, 376, mark),
  ]);
  return (
    patch(BODY, colour) +
    inside(BODY, patch('M150,140H260V440H186z', shade(colour, 0.16)) + pattern.join('')) +
    curve(BODY, ink, LINE) +
    curve('M-186,204L-194,280', light(colour, 0.6), 9) +
    box(-256, FOOT - 44, 512, 44, 20, outlined(shade(colour, 0.3), LINE)) +
    shape(`M-72,${FOOT - 14}V${CHUTE}a72,46 0 0 1 144,0V${FOOT - 14}z`, cream, LINE) +
    shape(`M-54,${FOOT - 20}V${CHUTE + 2}a54,32 0 0 1 108,0V${FOOT - 20}z`, DEEP, 4) +
    box(-84, FOOT - 26, 168, 22, 11, outlined(sun, 5)) +
    box(-160, KNOB - 36, 48, 68, 14, outlined(cream, 5)) +
    curve(`M-136,${KNOB - 18}v32`, ink, 9) +
    shape(scallops(0, KNOB, 62, 62, 14), cream, 5)
  );
}

/**
 * It spans 104 to 182 and so hides the bottom of the globe at 140 and the top of the body at 150.
 */
const collar =
  box(-196, 104, 392, 78, 30, outlined(plum, LINE)) + at(0, 143, lettering('星星扭蛋机', { size: 48, fill: sun }));

const lid = ({ colour, topper }: Look): string =>
  curve('M0,-380V-420', ink, 10) +
  at(0, -440, topper) +
  shape('M-126,-334Q-110,-396 0,-396Q110,-396 126,-334z', colour, LINE) +
  curve('M-84,-358Q-66,-376 -34,-379', light(colour, 0.65), 7) +
  box(-146, -342, 292, 30, 15, outlined(shade(colour, 0.3), LINE));

const globe = patch(oval(0, GLOBE, RADIUS), '#E4F4FF') + patch(oval(14, GLOBE + 22, RADIUS - 44), '#CFE3FB');
/**
 * Kept apart from `globe` so that the balls can lie between the two.
 */
const glass =
  `<g opacity=".8">${curve(`M-212,${GLOBE - 50}A218,218 0 0 1 -110,${GLOBE - 188}M-218,${GLOBE - 6}v2`, white, 16)}</g>` +
  curve(oval(0, GLOBE, RADIUS), ink, LINE + 1);

const knob = at(
  0,
  KNOB,
  shape(oval(0, 0, 48), sun, LINE) + box(-58, -15, 116, 30, 15, outlined(white, LINE)) + star(12, coral, 0),
);

/** The small capsules lie in a heap: how far each is from the globe's middle, and at which angle from straight down. */
const heap: (readonly [far: number, angle: number])[] = [
  ...[-112, -88, -64, -40, -14, 12, 38, 62, 86, 110].map((angle) => [204, angle] as const),
  ...[-70, -24, 24, 70].map((angle) => [128, angle] as const),
  [36, 0] as const,
];
/**
 * The angle grows to the right, and y grows downwards as in SVG: `[36, 0]` gives 0, -74. A ball
 * has a radius of 40 and the globe one of 250, so `far` has to stay under 210.
 */
const pointAt = (far: number, angle: number): [x: number, y: number] => [
  Math.sin((angle * Math.PI) / 180) * far,
  GLOBE + Math.cos((angle * Math.PI) / 180) * far,
];
const placeOf = (index: number) => pointAt(heap[index]![0], heap[index]![1]);
const balls = numbered('ball', heap.length, (index) =>
  at(...placeOf(index), capsule(40, CANDY[index % CANDY.length]!), index * 67),
);

/**
 * The joints of `machine` work out these places, 228, 260 and 292 down, once more. Change both
 * together.
 */
const lamps = numbered('lamp', 3, (index) => shape(oval(136, KNOB - 34 + index * 32, 11), CANDY[index]!, 4));

/** The machine in one piece, for its entrance. */
export const toyMachine =
  globe +
  Object.values(balls).join('') +
  curve(oval(0, GLOBE, RADIUS), ink, 28) +
  curve(BODY, ink, 50) +
  body(looks[0]!) +
  collar +
  lid(looks[0]!) +
  knob;

type Moves = Record<string, (moment: number) => Stand>;

/** A figure that is drawn twice: its `front` parts, and the others. Its `default` skin has what all looks share. */
function twoHalves(
  name: string,
  {
    shared,
    dressed,
    front,
    shows,
    ...rest
  }: Pick<Figure, 'joints' | 'reach' | 'events'> & {
    /** All parts in their order, those of the looks too. */
    shared: Record<string, string>;
    dressed(look: Look): Record<string, string>;
    front: readonly string[];
    shows: Record<string, { seconds: number; moves: Moves; events?: object[] }>;
  },
): Skeleton {
  // Makes the animations of one half. `down` hides the front parts and `up` the others, and the
  // side ends the name, as in `idle_01down`.
  const half = (side: 'down' | 'up') =>
    Object.entries(shows).map(([show, { seconds, moves, events }]) => {
      const hidden = Object.keys(shared).filter((part) => front.includes(part) === (side === 'down'));
      // The hidden parts are spread last, so they beat a move of the same part. Joints without a
      // drawing, such as `all`, keep their moves in both halves, which holds the halves together.
      const tracks = { ...moves, ...Object.fromEntries(hidden.map((part) => [part, unseen])) };
      // Events go with the `down` half alone, so that playing both halves doesn't send them twice.
      return [`${show}${side}`, { ...film(seconds, tracks), ...(side === 'down' && events && { events }) }];
    });
  const skins = {
    default: shared,
    ...Object.fromEntries(looks.map((look, index) => [`skin_0${index + 1}`, dressed(look)])),
  };
  const animations = Object.fromEntries([...half('down'), ...half('up')]);
  const made = figure(`star-fleet/gacha/spine/${name}`, { skins, animations, sharpness: 1.2, ...rest });
  // An empty string in `shared` keeps a part's place in the order and makes its name known to
  // `half`; the looks bring the drawing. The empty parts themselves are dropped here.
  return { ...made, skins: made.skins.map((skin) => ({ ...skin, parts: skin.parts.filter(({ svg }) => svg) })) };
}

const turning = through([0.08, 0], [0.3, 180], [0.36, 180], [0.58, 360]);
/**
 * The balls go round the globe by 720 degrees and spin by 360 as this goes from 0 to 1. Both are
 * whole turns, so they end where they began.
 */
const whirl = through([0.12, 0], [0.66, 1]);
const storm = (moment: number) => flight(moment, 0.1, 0.68);
const ROLLS = 0.7;

const machine = twoHalves('machine', {
  shared: { globe, ...balls, glass, body: '', collar, lid: '', ...lamps, knob, prize: '' },
  dressed: (look) => ({
    body: body(look),
    lid: lid(look),
    prize: at(0, CHUTE + 14, capsule(60, look.colour, 5, look.mark)),
  }),
  front: ['glass', 'body', 'collar', 'lid', 'lamp0', 'lamp1', 'lamp2', 'knob', 'prize'],
  joints: {
    all: [0, FOOT],
    ...Object.fromEntries(['globe', 'glass', 'body', 'collar'].map((part) => [part, [0, 0, 'all']])),
    ...numbered('ball', heap.length, (index) => [...placeOf(index), 'all']),
    ...numbered('lamp', 3, (index) => [136, KNOB - 34 + index * 32, 'all']),
    lid: [0, -320, 'all'],
    knob: [0, KNOB, 'all'],
    prize: [0, CHUTE + 14],
  },
  shows: {
    idle_01: { seconds: 0.1, moves: { prize: unseen } },
    active_01: {
      seconds: 2.2,
      moves: {
        all: (moment) => {
          // A squeeze also widens: `tall` 0.93 gives `wide` 1.04. The joint `all` sits at the
          // foot, so the machine stays on its ground.
          const tall = through([0, 0.94], [0.08, 1], [0.62, 1], [ROLLS, 0.93], [0.77, 1.03], [0.84, 1])(moment);
          return { tall, wide: 1 / Math.sqrt(tall), angle: swing(moment, 11) * storm(moment) * 1.2 };
        },
        knob: (moment) => ({ angle: -turning(moment) }),
        // The absolute value lets the lid jump off its seat but not sink below it, while the angle
        // swings both ways.
        lid: (moment) => ({
          y: Math.abs(swing(moment, 5)) * 18 * storm(moment),
          angle: swing(moment, 5) * 4 * storm(moment),
        }),
        ...numbered('lamp', 3, (index) => (moment: number) => ({
          scale: 1 + Math.max(0, swing(moment, 6, -index / 3)) * 0.5 * storm(moment),
        })),
        ...numbered('ball', heap.length, (index) => (moment: number) => {
          // The storm pulls the balls inwards by 0, 20 or 40 percent, by turns, and doesn't push
          // them out through the glass. With `storm` at 1, the ball with index 2 goes from 204 to
          // 122.
          const [far, angle] = heap[index]!;
          const [[x, y], [toX, toY]] = [
            pointAt(far, angle),
            pointAt(far * (1 - storm(moment) * (index % 3) * 0.2), angle + whirl(moment) * 720),
          ];
          // A stand is an offset from the joint with y growing upwards, against SVG, hence the
          // other order for y.
          return { x: toX - x, y: y - toY, angle: whirl(moment) * 360 };
        }),
        // Unseen until `ROLLS`, it then hops twice while it sinks to 40 below its joint, and grows
        // to a radius of 60 × 1.3 = 78. It doesn't hang on `all`, so the machine's squeezing
        // leaves its shape alone.
        prize: (moment) => ({
          scale: through([ROLLS, 0.3], [0.82, 1], [1, 1.3])(moment),
          y: flight(moment, ROLLS, 0.86) * 70 + flight(moment, 0.86, 1) * 26 - through([ROLLS, 0], [0.86, 40])(moment),
          angle: through([ROLLS, 200], [1, 0])(moment),
          alpha: moment < ROLLS ? 0 : 1,
        }),
      },
    },
  },
  reach: 510,
});

const SECONDS = 1.5;
const BURSTS = 0.42;
const STARS = 14;
/**
 * It is 0 up to the burst, then fast at first and slow at the end: halfway, at 0.71, it is already
 * 0.875. Until the burst it keeps cup and top together and the glory and stars at size 0.
 */
const flown = (moment: number) => 1 - (1 - Math.max(0, (moment - BURSTS) / (1 - BURSTS))) ** 3;
/**
 * Fractions of the show: the parts start to fade at 0.8 × 1.5 = 1.2 seconds, just after the `fade`
 * event. That event's 1.15 is in plain seconds and won't follow a change of `SECONDS`.
 */
const fading = through([0.8, 1], [0.96, 0]);

/** A capsule comes from the machine's chute, shivers, and bursts. */
const opening = twoHalves('capsule', {
  shared: {
    glory: glory(300),
    cup: '',
    top: capsuleTop(150, 7),
    ...numbered('star', STARS, (index) => star(26, CANDY[index % CANDY.length]!)),
  },
  dressed: ({ colour, mark }) => ({ cup: capsuleCup(150, colour, 7, mark) }),
  front: ['top', ...Object.keys(numbered('star', STARS, () => ''))],
  joints: { glory: [0, 0], ball: [0, 0], cup: [0, 0, 'ball'], top: [0, 0, 'ball'] },
  events: ['white', 'fade'],
  shows: {
    active_02: {
      seconds: SECONDS,
      events: [
        { time: BURSTS * SECONDS, name: 'white' },
        { time: 1.15, name: 'fade' },
      ],
      moves: {
        // It starts with a radius of 150 × 0.52 = 78, the one that the prize in `machine` ends
        // with. Cup and top both hang on this joint, and their own moves add to it after the
        // burst.
        ball: (moment) => ({
          y: through([0, -368], [0.18, 30], [0.24, 0])(moment),
          scale: through([0, 0.52], [0.18, 1.05], [0.36, 1], [BURSTS, 0.86], [0.5, 1.15])(moment),
          angle: swing(moment, 12) * 14 * flight(moment, 0.18, BURSTS),
        }),
        top: (moment) => ({
          x: flown(moment) * 120,
          y: flown(moment) * 280,
          angle: flown(moment) * -40,
          alpha: fading(moment),
        }),
        cup: (moment) => ({
          x: flown(moment) * -50,
          y: flown(moment) * -220,
          angle: flown(moment) * -14,
          alpha: fading(moment),
        }),
        glory: (moment) => ({ scale: flown(moment) * 2.2, angle: moment * 70, alpha: fading(moment) }),
        ...numbered('star', STARS, (index) => (moment: number) => {
          const [angle, far] = [(index / STARS) * 2 * Math.PI, flown(moment) * (index % 2 ? 380 : 250)];
          return {
            x: Math.cos(angle) * far,
            y: Math.sin(angle) * far,
            angle: far,
            scale: flown(moment) * 1.2,
            alpha: fading(moment),
          };
        }),
      },
    },
  },
  reach: 310,
});

export const machineFigures = [machine, opening];
