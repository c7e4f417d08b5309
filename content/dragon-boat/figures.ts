/*
 * Describes the moving figures of the boat race: drawings by part name, the joints on which parts
 * turn, and films that move them. A film has a function for each moving part, which takes the
 * moment as a share of the film's length and returns how the part stands then. The part name ties
 * drawing, joint and motion together, so it has to be changed in all of them at once. Drawings and
 * joints count y downwards, but in a film a larger y is higher. The horse's joints and gallop are
 * used twice, for the single horses and for the parade.
 */
import { colours, piped } from '../drawing';
import { at, curve, oval, patch, scallops, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { type Figure, figure, glory, numbered, unseen } from '../toys/figure';
import { film, type Stand } from '../toys/film';
import { sparkle } from '../toys/home';
import { chest, heap } from './prizes';
import { coachBack, coachFront, coats, dragonHead, HIPS, horse, liveries, oar, spray, wheel } from './train';

const { sun, coral, white, sky, lilac } = colours;

type Tracks = Record<string, (moment: number) => Stand>;

const FOLDER = 'dragon-boat/spine';

const horseJoints: Figure['joints'] = {
  body: [0, -38],
  head: [16, -52, 'body'],
  tail: [-28, -40, 'body'],
  hind: [HIPS.hind, HIPS.y, 'body'],
  fore: [HIPS.fore, HIPS.y, 'body'],
  farHind: [HIPS.hind + 7, HIPS.y, 'body'],
  farFore: [HIPS.fore + 7, HIPS.y, 'body'],
};

/**
 * Fore and hind legs swing in opposite directions, so the horse stretches and gathers. The legs,
 * head and tail hang from the body joint, and their angles add to its own tilt.
 */
const gallop: Tracks = {
  // The tilt runs a quarter of a stride apart from the bob, so the two do not peak together. With
  // 7 added to a swing of 7, the body rises from its resting height and does not sink below it.
  body: (moment) => ({ y: 7 + swing(moment) * 7, angle: swing(moment, 1, 0.25) * 7 }),
  head: (moment) => ({ angle: swing(moment, 1, 0.6) * 7 }),
  tail: (moment) => ({ angle: -18 + swing(moment, 1, 0.4) * 18 }),
  fore: (moment) => ({ angle: 14 + swing(moment) * 42 }),
  // The far leg is 0.12 of a stride out of step with the near one; in step, it would stay hidden
  // behind it.
  farFore: (moment) => ({ angle: 14 + swing(moment, 1, -0.12) * 42 }),
  hind: (moment) => ({ angle: -14 - swing(moment) * 42 }),
  farHind: (moment) => ({ angle: -14 - swing(moment, 1, -0.12) * 42 }),
};

/**
 * Spray starts at x 0, so the shift of -44 lays its 84 units from -44 to 40, beneath the whole
 * horse.
 */
const puddle = at(-44, 2, spray(84, white));
/**
 * The three skins share part names, joints and films. That is why the ridden horse keeps a rein,
 * shrunk to a dot in the middle of its trunk, instead of going without the part.
 */
const horses = figure(`${FOLDER}/horse`, {
  skins: {
    // This horse is ridden, and pulls nothing.
    default: { ...horse(liveries.own, coats.own), rein: patch(oval(0, -38, 2), white), puddle },
    Skin_1: { ...horse(liveries.own, coats.own), puddle },
    Skin_2: { ...horse(liveries.other, coats.other), puddle },
  },
  joints: horseJoints,
  animations: {
    Run1: film(0.6, { ...gallop, puddle: (moment) => ({ tall: 1.1 - swing(moment) * 0.5, x: -6 }) }),
    Idle1: film(2, {
      head: (moment) => ({ angle: swing(moment) * 5 }),
      tail: (moment) => ({ angle: swing(moment, 2) * 12 }),
      // The horse paws once in each round: in a film of 2 s, the hoof is up from 1 s to 1.6 s.
      fore: (moment) => ({ angle: flight(moment, 0.5, 0.8) * 40 }),
      puddle: () => ({ tall: 0.6 }),
    }),
  },
  reach: 120,
  sharpness: 2.5,
});

/** The oar follows the rower's hands, which are a little above and behind the place that it is given. */
const HANDS = [-14, -26] as const;
/**
 * The offset sets the two kinds of rower apart while they idle and cheer. The rowing film leaves
 * it out, so that both kinds pull in time.
 */
const oarMoves = (type: number, offset: number) => ({
  [`5Idle${type}`]: film(2.4, { oar: (moment) => ({ angle: -14 + swing(moment, 1, offset) * 4 }) }),
  [`5Rowing${type}`]: film(0.9, {
    // The sideways and the upward shift are a quarter of a stroke apart, so the grip goes round in
    // a flat loop and not to and fro on a line.
    oar: (moment) => ({ angle: -swing(moment) * 30, x: -swing(moment) * 7, y: swing(moment, 1, 0.25) * 5 }),
  }),
  [`5Cheer${type}`]: film(0.8, { oar: (moment) => ({ angle: 176 + swing(moment, 1, offset) * 18, x: 26, y: 26 }) }),
});
/**
 * The drawing is moved to the same point as the joint, so the oar turns around its grip. Both have
 * to come from HANDS, or it would swing around a spot beside the hands.
 */
const oars = figure(`${FOLDER}/oar`, {
  skins: { default: { oar: at(...HANDS, oar) } },
  joints: { oar: [...HANDS] },
  animations: { ...oarMoves(1, 0), ...oarMoves(2, 0.35) },
  reach: 110,
  sharpness: 1,
});

const drop = shape('M0,-20Q16,2 11,10Q0,22 -11,10Q-16,2 0,-20z', sky, 3.5) + curve('M-5,4q0,5 4,7', white, 3);
/**
 * Drops and stars share one skin, so each film has to hide the set that it does not use.
 */
const effects = figure(`${FOLDER}/effect`, {
  skins: {
    default: {
      ...numbered('drop', 6, () => drop),
      ...numbered('star', 14, (index) => sparkle(18, [sun, white, coral, lilac][index % 4]!)),
    },
  },
  animations: {
    /** The crew sweats. */
    '6Eff1': film(2, {
      ...numbered('drop', 6, (index) => (moment: number) => {
        // A drop makes 2.4 runs in a film, and each starts 0.08 of a run after the one before. The
        // maximum holds it at its start until then: drop 5 waits until moment 0.4 / 2.4, about
        // 0.17.
        const way = Math.max(0, moment * 2.4 - index * 0.08) % 1;
        const x = -190 + index * 42 - way * 60;
        // After 0.83 the drops are hidden, just as the first one ends its second run (0.83 × 2.4 ≈
        // 2). This leaves a pause before the film starts again.
        return { x, y: 50 + flight(way, 0, 1.3) * 60, angle: -130, alpha: moment > 0.83 ? 0 : flight(way, 0, 1) * 2 };
      }),
      ...numbered('star', 14, () => unseen),
    }),
    /** The crew has won. */
    '6Eff2': film(1.6, {
      ...numbered('drop', 6, () => unseen),
      ...numbered('star', 14, (index) => (moment: number) => {
        // Each star makes exactly one run per film, so the end meets the beginning. The step of
        // 0.37 scatters neighbours: stars 0 to 3 begin at 0, 0.37, 0.74 and 0.11.
        const way = (moment + index * 0.37) % 1;
        return { x: -250 + index * 36, y: -30 + way * 170, angle: way * 120, scale: flight(way, 0, 1) * 1.4, alpha: 1 };
      }),
    }),
  },
  reach: 60,
});

/**
 * The word is drawn as lines, for piped to thicken. The O ends 0.1 beside its start, because an
 * arc between two equal points draws nothing; the last stroke, 1 unit long, becomes a dot through
 * its round ends.
 */
const GO = 'M-62,-34A44,48 0 1 0 -56,28V4H-84M32,-48a42,48 0 1 0 0.1,0M118,-48V12M118,46v1';
/**
 * It shoots past full size to 1.2, settles, and swells again from 0.8 on, which is where the
 * fading begins.
 */
const popping = through([0, 0], [0.2, 1.2], [0.32, 1], [0.8, 1.05], [1, 1.6]);
const fading = through([0.8, 1], [1, 0]);
const start = figure(`${FOLDER}/start`, {
  skins: {
    default: {
      glory: glory(300),
      cloud: shape(scallops(0, 0, 196, 108, 13), coral),
      word: at(6, 0, piped(GO, white, 20, 7)),
    },
  },
  animations: {
    start: film(1, {
      glory: (moment) => ({ scale: popping(moment), angle: moment * 40, alpha: fading(moment) }),
      cloud: (moment) => ({ scale: popping(moment), angle: 6, alpha: fading(moment) }),
      // The word grows a little after its cloud, and the maximum keeps the delayed moment from
      // going below 0. Its fading is not delayed, so both vanish together.
      word: (moment) => ({ scale: popping(Math.max(0, moment - 0.05)), angle: 6, alpha: fading(moment) }),
    }),
  },
  reach: 310,
  sharpness: 1,
});

/** The box rattles and bursts open; at 2.5 s its piece of furniture rises on "Table2". */
const opened = through([0.6, 0], [0.7, 1]);
/**
 * Fourteen swings per film grow to 11 degrees at 0.55 and die down by 0.62, as the furniture
 * begins to rise.
 */
const rattle = (moment: number) => swing(moment, 14) * through([0, 0], [0.55, 11], [0.62, 0])(moment);
const voucherBox = figure(`${FOLDER}/box`, {
  skins: { default: { glory: at(0, -110, glory(150)), ...chest } },
  joints: { body: [0, 0], lid: [0, -100, 'body'], glory: [0, -110], Table2: [0, -70] },
  animations: {
    idle: film(2, { glory: unseen, lid: (moment) => ({ y: flight(moment, 0, 0.2) * 8 }) }),
    GettoPlanet: film(4, {
      glory: (moment) => ({ scale: opened(moment) * 1.3, angle: moment * 120, alpha: 1 }),
      // The box is pressed down to 0.8 of its height, springs up to 1.12 while the lid comes off,
      // and fades only after it has settled.
      body: (moment) => ({
        angle: rattle(moment),
        tall: through([0.45, 1], [0.58, 0.8], [0.64, 1.12], [0.72, 1])(moment),
        alpha: through([0.8, 1], [0.95, 0])(moment),
      }),
      // The lid hangs from the body joint and shares its rattle. Its own flight starts at 0.6, and
      // it has faded out by 0.7.
      lid: (moment) => ({
        x: opened(moment) * 110,
        y: opened(moment) * 150,
        angle: opened(moment) * -70,
        alpha: 1 - opened(moment),
      }),
      // Table2 is a joint without a drawing in this skin, a place to hang the furniture on. It
      // climbs to 110 and comes down to rest at 20.
      Table2: (moment) => ({ y: through([0.62, 0], [0.76, 110], [1, 20])(moment) }),
    }),
  },
  reach: 270,
});

/** The figure on the sticker in the hall. */
const entrance = figure(`${FOLDER}/entrance`, {
  skins: { default: { head: at(-26, 42, dragonHead(liveries.own), 0, 0.8), wave: at(-36, 36, spray(72, white)) } },
  joints: { head: [-10, 36] },
  animations: {
    idle: film(1.6, {
      head: (moment) => ({ angle: swing(moment) * 6, y: swing(moment, 1, 0.25) * 2 }),
      wave: (moment) => ({ x: swing(moment) * 3 }),
    }),
  },
  reach: 70,
  sharpness: 2,
});

/**
 * The coach, both wheels and their joints are placed from this x, so that the wheels keep turning
 * around their own hubs when it changes.
 */
const COACH = -180;
const own = liveries.own;
/** A horse with a coach full of zongzi, for the dialogs that invite to the race. */
const parade = figure(`${FOLDER}/parade`, {
  skins: {
    default: {
      coach: at(
        COACH,
        -18,
        coachBack(own) + at(0, -34, heap([3, 2], 54)) + at(76, -8, dragonHead(own)) + coachFront(own),
      ),
      wheel0: at(COACH - 46, -18, wheel),
      wheel1: at(COACH + 46, -18, wheel),
      ...Object.fromEntries(Object.entries(horse(own, coats.own)).map(([name, svg]) => [name, at(20, 0, svg)])),
      foam: at(-270, 2, spray(340, white)) + patch(oval(-100, 8, 150, 4), white, 0.5),
    },
  },
  joints: {
    ...Object.fromEntries(Object.entries(horseJoints).map(([name, [x, y, parent]]) => [name, [x + 20, y, parent]])),
    coach: [COACH, -18],
    wheel0: [COACH - 46, -18],
    wheel1: [COACH + 46, -18],
  },
  animations: {
    run: film(0.6, {
      ...gallop,
      // The load and the figurehead are part of the coach drawing and rock with it, while the
      // wheels are parts of their own and stay on the ground. Half a turn per film is enough for
      // them, as their spokes run through the hub and look the same after it.
      coach: (moment) => ({ y: 2 + swing(moment, 1, 0.3) * 2, angle: swing(moment) }),
      ...numbered('wheel', 2, () => (moment: number) => ({ angle: moment * -180 })),
      foam: (moment) => ({ tall: 1 + swing(moment) * 0.25 }),
    }),
  },
  reach: 300,
  sharpness: 2,
});

export const figures = [horses, oars, effects, start, voucherBox, entrance, parade];
