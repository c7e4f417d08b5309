/*
 * Draws the pictures with which titles are decorated, from flags and wings to clouds and tiny
 * flakes, and collects them under their names in one record. Nearly all are drawn around 0, 0, and
 * `centred` is told the width and height to keep around that point. A drawing that outgrows this
 * pair needs larger numbers.
 */
import { emoji, type Pictures } from '../../drawing';
import { at, curve, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { block, dots, heartPath, twin } from '../../mascot/wear/tailor';
import { centred, glow, sparkle, star } from '../../planet/pen';
import { body, cloud, curl, flat, paints, rod, wheel } from './pen';

const { ink, white, cream, sun, sunEdge, coral, lilac, sky, pink, red, wood, ice } = paints;

/** The cloth of each grade grows richer; its pole stands in the middle, on the sprout. */
const cloths = [
  shape('M0,-20L40,-6L0,8z', cream, 3.5),
  shape('M0,-20H42L31,-6L42,8H0z', sky, 3.5) + dots('15,-6', white),
  shape('M0,-20Q12,-26 23,-20T46,-20V8Q34,14 23,8T0,8z', lilac, 3.5) + patch(sparkle(23, -6, 11), white),
  shape('M0,-21H48L40,-13L48,-6L40,1L48,9H0z', coral, 3.5) + patch(star(20, -6, 11), cream),
  glow(22, -5, 34, 24, white, 0.9) +
    shape('M0,-21H44Q54,-14 46,-6Q54,2 44,10H0z', sun, 3.5) +
    shape('M12,3L10,-13L18,-7L24,-15L30,-7L38,-13L36,3z', red, 2.5),
];
/**
 * The pole is drawn after the cloth and covers its edge at x = 0. The picture is 116 wide although
 * the cloth hangs on one side only, because the pole has to be in the middle: 58 to the right just
 * holds the glow of the last cloth, which ends at 56.
 */
const flag = (cloth: string) =>
  centred(
    116,
    60,
    cloth + curve('M0,-22V26', ink, 7) + curve('M0,-22V26', wood, 2.5) + shape(oval(0, -23, 4.5), sun, 3),
  );

/**
 * Only the right rod and its tassel are drawn here, just past the board's edge at 110; `twin` adds
 * the left ones.
 */
const couplet =
  flat(block(-110, -40, 110, 38, 6), red) +
  shape(block(-100, -33, 100, 31, 5), cream, 2.5) +
  twin(rod('M112,-40V38', sun, 6), shape('M112,44l6,14h-12z', red, 3));

/**
 * The right wing. It starts at x = 30, so a pair leaves a gap of 60 in the middle. The two lilac
 * lines begin at notches of the outline, 94, -24 and 88, -2, and have to move with them.
 */
const wing = body(
  'M30,6Q44,-44 100,-52Q108,-36 94,-24Q106,-16 88,-2Q94,12 72,16Q66,34 30,24z',
  white,
  curve('M94,-24Q76,-16 62,-16M88,-2Q74,2 60,0', lilac, 3.5),
);

/** White with a fine line, to be tinted. */
const speck = (path: string, more = '') => centred(48, 48, shape(path, white, 3.5) + more);
/**
 * One arm of the flake, pointing up from the centre. The flake lays all six wide arms down first
 * and the six white ones over them; drawn arm by arm, the dark edge of one would cross the white
 * of another at the centre.
 */
const arm = 'M0,0V-19M-6,-16L0,-10L6,-16';

/**
 * The number of a flag is its place in `cloths` plus one, so the order there decides the grade.
 */
export const titlePictures: Pictures = {
  ...Object.fromEntries(cloths.map((cloth, index) => [`world-titles/flag-${index + 1}`, flag(cloth)])),
  'world-titles/couplet': centred(244, 124, couplet),
  'world-titles/halo': centred(
    120,
    64,
    glow(0, 0, 60, 32, white, 0.8) + rod(oval(0, 0, 36, 11), sun, 6) + shape(star(36, -8, 11), white, 3),
  ),
  'world-titles/wings': centred(230, 130, twin(wing, shape(star(84, -34, 8), sun, 2.5))),
  'world-titles/cloud': centred(
    170,
    70,
    body(scallops(0, 2, 66, 17, 10), cream, at(-28, 2, curl(sunEdge), 0, 0.8) + at(32, 4, curl(coral), 0, 0.8)),
  ),
  'world-titles/cloud-tail': centred(
    76,
    44,
    flat('M-32,-10Q-18,4 -4,-6a14,14 0 1 1 16,18Q-20,22 -32,-10z', light(sun)),
  ),
  'world-titles/snow-cloud': centred(176, 84, at(-30, 2, cloud(ice), 0, 0.8) + at(22, 8, cloud(), 0, 0.9)),
  'world-titles/paint': centred(
    260,
    130,
    flat(
      'M-70,-22Q-74,-48 -40,-36Q-14,-28 6,-42Q34,-54 44,-30Q52,-20 82,-24Q116,-20 92,2Q78,12 88,28Q86,48 50,36Q28,28 8,44Q-20,58 -34,36Q-42,26 -72,32Q-108,30 -88,8Q-66,-6 -70,-22z',
      white,
    ) + [oval(-108, -18, 10, 7), oval(110, 30, 9, 6), oval(84, -44, 7, 5)].map((drop) => flat(drop, white)).join(''),
  ),
  'world-titles/sparkle': speck(sparkle(0, 0, 21)),
  'world-titles/petal': speck('M0,20Q-22,0 -9,-19L0,-11L9,-19Q22,0 0,20z', curve('M0,12V2', pink, 3)),
  'world-titles/streamer': speck('M-19,-2Q-10,-18 0,-8T19,-12V2Q10,18 0,8T-19,12z'),
  'world-titles/note': speck('M0,-20Q6,-12 18,-10V-1Q11,-2 6,-6V11A11,9 0 1 1 0,3z'),
  'world-titles/heart': centred(48, 48, at(0, 0, shape(heartPath, white, 2.6), 0, 1.3)),
  'world-titles/dumpling': emoji('dumpling', 56),
  'world-titles/flake': centred(48, 48, wheel(6, curve(arm, paints.lilacEdge, 7)) + wheel(6, curve(arm, white, 3.5))),
  'world-titles/dot': centred(20, 20, patch(oval(0, 0, 9), paints.lilacEdge) + patch(oval(0, 0, 7), white)),
  'world-titles/steam': centred(72, 72, at(0, 4, cloud(), 0, 0.54)),
};
