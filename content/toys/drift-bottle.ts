/*
 * Draws a bottle with a paper roll in it and animates how it drifts, is fished out, opens, closes
 * and floats away. The films are written as functions from a moment to a `Pose`, a few numbers
 * between 0 and 1. `animation` fills in the missing ones and works out from them where each joint
 * stands, so the films share one set of movements. `closing`, `fishing` and `sending` are built on
 * `opening`, and a change to its timing shifts them too. Heights in the films count upward, those
 * in the drawings downward.
 */
import type { Joint, Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, INK, inside, light, oval, patch, shade, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { film, type Stand } from './film';
import { sparkle } from './home';

/** The wishing bottle with the paper that comes out of it. 0, 0 is the middle of the screen. */

const { cream, sand, edge, coral, sun, white } = colours;
const GLASS = '#BDF0E6';

const body =
  'M-34,-150H34V-104C34,-84 96,-78 96,-20V108Q96,146 58,146H-58Q-96,146 -96,108V-20C-96,-78 -34,-84 -34,-104z';
/**
 * The tint is sheer, so that the roll, which is drawn before the glass, shows through.
 */
const glass =
  patch(body, GLASS, 0.38) +
  inside(body, patch('M-100,112Q0,140 100,104V150H-100z', GLASS, 0.7) + patch('M64,-90H100V150H64z', GLASS, 0.3)) +
  curve('M-70,-10C-70,-36 -56,-52 -40,-60', white, 10) +
  curve('M-70,16V78', white, 10) +
  curve(body) +
  shape('M-38,-164H38a11,11 0 0 1 0,24H-38a11,11 0 0 1 0,-24z', light(GLASS, 0.3)) +
  curve('M-34,-112Q0,-100 34,-112M30,-110Q62,-104 66,-78', sun, 6) +
  at(68, -62, shape('M0,-21L6,-7L21,-6L10,5L13,20L0,12L-13,20L-10,5L-21,-6L-6,-7z', sun, 4.5), 12);
const cork =
  shape('M-27,-160L-32,-198Q-32,-206 -24,-206H24Q32,-206 32,-198L27,-160z', '#E2A876') +
  [oval(-12, -190, 4, 3), oval(12, -178, 5, 3)].map((hole) => patch(hole, shade('#E2A876', 0.3))).join('');
const roll = at(
  0,
  34,
  shape('M-26,-84H26V80Q0,94 -26,80z', cream, 5) +
    shape(oval(0, -84, 26, 10), sand, 5) +
    curve('M-8,-84a8,3 0 1 1 14,1', INK, 3) +
    shape('M-26,-10Q0,0 26,-10V10Q0,20 -26,10z', coral, 4.5) +
    shape('M0,4L-34,-16V22zM0,4L34,-16V22z', coral, 4.5) +
    shape(oval(0, 4, 8), light(coral, 0.3), 4.5),
  -12,
);

/** The bottle as a still picture, about 200 × 360. */
export const bottle = roll + cork + glass;

const PAPER = 690;
/** The paper is drawn this low, and stretched. Its rolled ends hide the edges. */
const STRIP = 100;
const side = PAPER / 2 - 12;
/**
 * Only the long sides have an outline. Their upright lines keep their width when the sheet is
 * stretched in height; a line across would grow thick.
 */
const sheet =
  patch(`M${-side},-50H${side}V50H${-side}z`, cream) +
  patch(`M${-side},-50h14V50h-14zM${side},-50h-14V50h14z`, sand) +
  `<path d="M${-side},-50V50M${side},-50V50" stroke="${INK}" stroke-width="6"/>`;
const tube = `M${12 - PAPER / 2},-25H${PAPER / 2 - 12}a12,25 0 0 1 0,50H${12 - PAPER / 2}a12,25 0 0 1 0,-50z`;
const rolledEnd =
  patch(tube, sand) +
  inside(tube, patch('M-400,10H400V30H-400z', edge) + curve('M-300,-11H300', cream, 8)) +
  curve(tube) +
  shape(oval(PAPER / 2 - 12, 0, 12, 25), edge, 5) +
  curve(`M${PAPER / 2 - 12},-10a5,10 0 1 1 -3,16`, INK, 3.5);

/** Where the sea is, seen from the bottle's middle, and the bottle from the screen's. */
const WATER = 96;
const AFLOAT = -70;
/**
 * The steps to the right add up to 300, from -150 to 150, where the fill of the wave takes over.
 * If they change, the closing curve must change too.
 */
const foam = 'M-150,0q18,-22 38,-6q20,-22 44,-4q22,-20 46,-2q24,-20 46,0q24,-18 44,2q22,-16 42,4q24,-12 40,8';
/** The wave has the colours of the sea behind it, so that only its foam is seen. */
const wave =
  `<linearGradient id="deep" x2="0" y2="1"><stop stop-color="#675BB5"/><stop offset=".68" stop-color="#6054AE"/><stop offset="1" stop-color="#5D52AB" stop-opacity="0"/></linearGradient>` +
  `<path d="${foam}Q140,140 0,140Q-140,140 -150,0z" fill="url(#deep)"/>` +
  curve(foam, '#E9DDFF', 8);
const mesh = [-120, -60, 0, 60, 120].map((x) => `M${x},20Q${x * 0.9},150 ${x * 0.3},205`).join('');
/**
 * The pole and the rim are each drawn twice, broad in ink and then narrower in colour, which
 * leaves an ink outline.
 */
const net =
  curve(`${mesh}M-146,80Q0,130 146,80M-112,150Q0,196 112,150M-156,20Q-140,206 0,208Q140,206 156,20`, cream, 5) +
  curve('M156,20L420,-190', INK, 24) +
  curve('M156,20L420,-190', '#E2A876', 13) +
  curve('M-156,20Q0,84 156,20', INK, 22) +
  curve('M-156,20Q0,84 156,20', coral, 11);

/** The glow ends above the water: further down the wave would cut a bowl out of it. */
const glow =
  `<linearGradient id="halo" gradientUnits="userSpaceOnUse" x1="0" x2="0" y2="${WATER}"><stop stop-color="#FFF3C4"/><stop offset="1" stop-color="#FFF3C4" stop-opacity="0"/></linearGradient>` +
  [210, 165, 125].map((radius) => patch(oval(0, 0, radius), 'url(#halo)', 0.12)).join('');

const stars = ['star0', 'star1', 'star2', 'star3', 'star4', 'star5'];
/**
 * The order is that of the slots: roll and cork come before the glass, and the rolled ends after
 * the sheet whose edges they hide.
 */
const drawings: Record<string, string> = {
  glow,
  ripple: curve(oval(0, 0, 190, 30), '#E9DDFF', 6),
  roll,
  cork,
  bottle: glass,
  net,
  wave,
  ...Object.fromEntries(stars.map((name, place) => [name, sparkle(20, place % 2 ? white : sun)])),
  sheet,
  foot: rolledEnd,
  head: rolledEnd,
};
const names = Object.keys(drawings);
/**
 * Joints not named here hang on the root. The roll and the cork follow the bottle's tilt; the
 * sheet and its two ends travel as one paper.
 */
const parents: Record<string, string> = {
  roll: 'bottle',
  cork: 'bottle',
  sheet: 'paper',
  foot: 'paper',
  head: 'paper',
};

/** All that differs between the moments of all animations. */
interface Pose {
  /** 0 in the water, 1 held above it. */
  lifted?: number;
  /** 0 corked, 1 open. */
  uncorked?: number;
  /** 0 the paper is in the bottle, 1 before the player's eyes. */
  out?: number;
  /** 0 rolled up, 1 spread. */
  spread?: number;
  /** 0 here, 1 on the horizon. */
  away?: number;
  /** 0 out of sight, 1 beneath the bottle. */
  net?: number;
  /**
   * How visible the bottle, its water, glow and stars are, 1 if left out. The net and the unrolled
   * paper ignore it, so a film can show the paper alone with 0.
   */
  seen?: number;
  /** From 0 to 1 while stars fly out. */
  burst?: number;
}

/** The upper and the lower edge of a spread paper. */
type Paper = readonly [top: number, bottom: number];
/**
 * Together they span 545 + 575 = 1120, so the sheet, 100 tall as drawn, is stretched 11.2 times.
 * The note's 600 needs 6 times.
 */
const LETTER: Paper = [545, -575];
const NOTE: Paper = [400, -200];

/**
 * `rounds` is how often the floating repeats within the film. It must be whole, or a looping film
 * would jump at its seam.
 */
function animation(seconds: number, [top, bottom]: Paper, poseAt: (moment: number) => Pose, rounds = 1): object {
  const half = (top - bottom) / 2;
  const parts = (moment: number): Record<string, Stand> => {
    const { lifted = 0, uncorked = 0, out = 0, spread = 0, away = 0, net = 0, seen = 1, burst = 0 } = poseAt(moment);
    const afloat = 1 - lifted;
    // On the horizon the bottle has 0.14 of its size. The same factor shrinks its bobbing, the
    // wave and the reach of the stars.
    const scale = 1 - away * 0.86;
    const x = away * 150;
    const level = AFLOAT + away * 240;
    const y = level + lifted * 170 + swing(moment, rounds) * 9 * afloat * scale;
    // The scene around the bottle fades as the paper spreads and is gone once that is fully open.
    const alpha = seen * (1 - spread);
    // Follows the water level and not the bottle, so the sea stays down when the bottle is lifted.
    const water = { x, y: level - WATER * scale, scale };
    const spreading = (moment * rounds) % 1;
    // Swaps the roll in the bottle for the paper as soon as that sets off. The paper then still
    // lies where the roll was, small and turned by 90 degrees, which hides the change.
    const paper = Number(out > 0.02);
    // Six steps of 1.05 radians come to 6.3, about a full circle. The distances 165, 187 and 209
    // alternate, and a burst adds up to 150.
    const star = (place: number): Stand => {
      const turn = place * 1.05 + 0.4;
      const reach = (165 + (place % 3) * 22 + burst * 150) * scale;
      const twinkle = Math.max(0, swing(moment, rounds * 2, place * 0.37), flight(burst, 0, 1) * 1.5);
      return { x: x + Math.cos(turn) * reach, y: y + 30 + Math.sin(turn) * reach, scale: twinkle * scale, alpha };
    };
    // The wave is gone once the bottle is a third of the way up. The paper's ends move apart from
    // its middle by half its height each: for the letter the middle is at 545 - 560 = -15, and the
    // ends reach 545 and -575.
    return {
      glow: { x, y, scale: scale * (1 + swing(moment, rounds) * 0.05), alpha },
      ripple: { ...water, scale: scale * (0.7 + spreading * 0.7), alpha: alpha * flight(spreading, 0, 1) * 0.7 },
      bottle: { x, y, scale, angle: afloat * (-18 + swing(moment, rounds, 0.2) * 6), alpha },
      roll: { alpha: alpha * (1 - paper) },
      cork: { x: uncorked * 110, y: uncorked * 40 + flight(uncorked, 0, 1.2) * 90, angle: uncorked * -24, alpha },
      net: { x: (1 - net) * 260, y: y - (1 - net) * 120, angle: (1 - net) * 24, alpha: Math.min(1, net * 2) },
      wave: { ...water, x: x + swing(moment, rounds, 0.4) * 8 * scale, alpha: alpha * Math.max(0, 1 - lifted * 3) },
      ...Object.fromEntries(stars.map((name, place) => [name, star(place)])),
      paper: {
        y: (1 - out) * (y - 30) + out * (top - half) + flight(out, 0, 1) * 260,
        angle: (1 - out) * 90,
        scale: 0.25 + out * 0.75,
      },
      sheet: { tall: Math.max(0.01, (spread * 2 * half) / STRIP), alpha: paper },
      head: { y: spread * half, alpha: paper },
      foot: { y: -spread * half, alpha: paper },
    };
  };
  // The pose at 0 supplies the track names, so `parts` must return the same names at each moment.
  const tracks = Object.keys(parts(0)).map((name) => [name, (moment: number) => parts(moment)[name]!]);
  return film(seconds, Object.fromEntries(tracks));
}

const rising = (from: number, to: number) => through([from, 0], [to, 1]);

/** The bottle rises, gives its paper, and that unrolls. */
const opening = (moment: number): Pose => ({
  lifted: rising(0, 0.25)(moment),
  uncorked: rising(0.15, 0.4)(moment),
  burst: rising(0.2, 0.7)(moment),
  out: rising(0.3, 0.65)(moment),
  spread: rising(0.62, 1)(moment),
});
/**
 * Plays the opening backwards from its last pose. The burst is set to 0, or the stars would be
 * sucked back in.
 */
const closing = (moment: number): Pose => ({ ...opening(1 - moment), burst: 0 });
/**
 * Holds the last pose of the opening, with the paper spread and the bottle faded out.
 */
const spreadOut = (): Pose => opening(1);

/** A bottle comes in from the horizon, and a net lifts it. */
const fishing = (moment: number): Pose => ({
  ...opening(Math.max(0, (moment - 0.45) / 0.55)),
  seen: through([0, 1], [0.06, 0], [0.08, 0], [0.16, 1])(moment),
  away: moment < 0.07 ? 0 : 1 - rising(0.07, 0.38)(moment),
  net: through([0.26, 0], [0.44, 1], [0.6, 1], [0.72, 0])(moment),
});

/** The bottle is corked and drifts away, and the next one comes up. */
const sending = (moment: number): Pose => ({
  ...closing(Math.min(1, moment / 0.4)),
  burst: rising(0.34, 0.6)(moment),
  away: moment < 0.9 ? rising(0.42, 0.88)(moment) : 0,
  seen: through([0.8, 1], [0.88, 0], [0.92, 0], [1, 1])(moment),
});

/**
 * `bottle` and `paper` are put first among the joints so that parents precede their children,
 * though the slots need the roll and the cork before the glass. The set drops the second `bottle`.
 * The cork's joint lies at -180, in its own middle, so that it tumbles about itself.
 */
export const driftBottle: Skeleton = {
  path: 'wish-bottle/driftbottle',
  joints: [
    { name: 'root', x: 0, y: 0 },
    ...[...new Set(['bottle', 'paper', ...names])].map(
      (name): Joint => ({ name, parent: parents[name] ?? 'root', x: 0, y: name === 'cork' ? -180 : 0 }),
    ),
  ],
  slots: {
    paper: { joint: 'paper', shows: null },
    ...Object.fromEntries(names.map((name) => [name, { joint: name, shows: name }])),
  },
  skins: [
    { name: 'default', page: 'driftbottle', parts: names.map((name) => ({ slot: name, name, svg: drawings[name]! })) },
  ],
  animations: {
    idle_01: animation(3, LETTER, () => ({})),
    active_01a: animation(2, LETTER, fishing),
    active_01b: animation(0.5, LETTER, spreadOut),
    active_01d: animation(0.5, LETTER, (moment) => ({ ...opening(0.4 + moment * 0.6), seen: 0 })),
    active_01e: animation(0.7, LETTER, closing),
    active_02a: animation(1, NOTE, opening),
    active_02b: animation(0.5, NOTE, spreadOut),
    active_02c: animation(2.2, NOTE, sending),
    active_02d: animation(0.7, NOTE, closing),
  },
  view: { left: -360, top: -220, right: 440, bottom: 220 },
  sharpness: 1.25,
};
