/*
 * Draws trophies of eight grades, each in a small and a large picture. One function assembles a
 * trophy from shared parts, and the level decides which parts appear, in which colours and at what
 * scale. Parts that come in pairs are drawn for the right side only and mirrored.
 */
import { box, colours, type Drawing, outlined, piped } from '../drawing';
import { at, curve, inside, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { sparkle } from '../toys/home';
import { around, PINK, ringed, star } from './space';

const { sun, coral, mint, sky, lilac, lilacEdge, white, cream, plum, alarm } = colours;

/** From bronze to king. */
const grades: readonly { metal: string; accent: string }[] = [
  { metal: '#E0A070', accent: cream },
  { metal: '#DDE3F2', accent: sky },
  { metal: sun, accent: coral },
  { metal: '#B5EBDD', accent: sun },
  { metal: '#9CD8FF', accent: PINK },
  { metal: lilac, accent: mint },
  { metal: '#FF9DB0', accent: sun },
  { metal: '#FFC93F', accent: alarm },
];

const both = (svg: string): string => svg + mirrored(svg);
/**
 * The same path fills the bowl, clips its shadow and draws its outline, so the three stay aligned
 * when it changes.
 */
const BOWL = 'M-72,-214H72C76,-140 48,-102 0,-102C-48,-102 -76,-140 -72,-214z';

/**
 * The inner end lies within the bowl, which is painted later and hides it.
 */
const wing = (fill: string): string =>
  shape('M60,-196Q104,-204 140,-246Q156,-214 136,-192Q148,-170 118,-156Q118,-130 50,-128z', fill) +
  curve('M136,-192Q114,-180 92,-178M118,-156Q100,-150 82,-153', shade(fill, 0.4), 4);

const gem = (fill: string): string =>
  shape('M-24,-26H24L40,-6L0,36L-40,-6z', fill, 5.5) +
  curve('M-36,-6H36M-10,-24L-16,-6L0,30L16,-6L10,-24', light(fill, 0.7), 3.5);

const crown =
  shape('M-44,0Q-44,-56 0,-56Q44,-56 44,0z', alarm) +
  shape('M-54,6L-66,-52L-30,-26L0,-70L30,-26L66,-52L54,6z', sun) +
  both(shape(oval(66, -56, 9), white, 4.5) + shape(oval(32, -10, 6), mint, 3.5)) +
  shape(oval(0, -74, 11), white, 4.5) +
  at(0, -22, gem(sky), 0, 0.42);

/**
 * The leaves climb outwards, from 66,-44 turned by 20 to 103.5,-104 turned by -28. Reversing them
 * paints the lowest leaf last, on top of its neighbour.
 */
const laurel = [0, 1, 2, 3]
  .map((leaf) =>
    at(
      66 + leaf * 17 - leaf * leaf * 1.5,
      -44 - leaf * 20,
      shape('M0,0Q4,-28 34,-30Q32,-2 0,0z', mint, 5),
      20 - leaf * 16,
    ),
  )
  .reverse()
  .join('');

/** It stands on 0, 0. Each grade is larger than the last, and has one ornament more. */
export function trophy(level: number): string {
  // The level must be a whole number from 1 to 8; for others there is no grade, and taking it
  // apart throws.
  const { metal, accent } = grades[level - 1]!;
  const from = (grade: number, svg: string): string => (level >= grade ? svg : '');
  const bowl =
    patch(BOWL, metal) +
    inside(BOWL, patch('M44,-220Q52,-130 -10,-100H90V-220z', shade(metal))) +
    curve(BOWL) +
    curve('M-52,-186Q-50,-154 -38,-136', light(metal, 0.75), 8) +
    box(-84, -228, 168, 26, 13, outlined(light(metal, 0.3), 6.5)) +
    at(0, -158, level > 1 ? star(30, accent, 5) : shape(oval(0, 0, 18), accent, 5));
  // What stands on top, from level 3 to 8. Levels 1 and 2 look up -2 and -1, find nothing and get
  // an empty text.
  const tops = [
    at(0, -250, star(32, accent, 5.5)),
    at(0, -250, star(32, accent, 5.5)),
    at(0, -262, gem(white)),
    at(0, -262, gem(accent)),
    both(at(54, -246, star(20, accent, 5), 18)) + at(0, -270, gem(sky), 0, 1.2),
    at(0, -230, crown, 0, 1.1),
  ];
  // Painted from back to front. Wings replace the handles from level 4. From level 6 a ring
  // surrounds the bowl: the bowl moves down by 128 so that the ring's centre meets it, and both
  // move back up together.
  const drawing =
    from(7, both(at(-6, 56, wing(accent), -4, 1.12))) +
    from(7, both(laurel)) +
    (level >= 4 ? both(wing(white)) : from(2, both(piped('M68,-190C122,-200 116,-134 50,-130', metal, 11, 6)))) +
    shape('M-14,-108H14Q12,-70 40,-54H-40Q-12,-70 -14,-108z', shade(metal)) +
    (level >= 6 ? at(0, -128, ringed(at(0, 128, bowl), 104, accent, -10)) : bowl) +
    (tops[level - 3] ?? '') +
    box(-54, -58, 108, 44, 10, outlined(level > 4 ? lilacEdge : plum, 6.5)) +
    box(-26, -45, 52, 15, 6, `fill="${metal}"`) +
    box(level > 2 ? -80 : -66, -20, level > 2 ? 160 : 132, 20, 9, outlined(metal, 6.5)) +
    from(5, at(-112, -278, sparkle(16, sun)) + at(106, -292, sparkle(12, sun)));
  // Scales around the foot, from 0.825 at level 1 to 1 at level 8, so every grade still stands on
  // 0, 0.
  return at(0, 0, drawing, 0, 0.8 + level * 0.025);
}

const levels = grades.map((_, index) => index + 1);

/**
 * The frame ends 4 below the foot, which leaves room for the outline of the base.
 */
export const trophyIcons: Record<string, Drawing> = Object.fromEntries(
  levels.map((level) => [`icon/${level}`, around(-62, -124, 124, 128, at(0, 0, trophy(level), 0, 0.37))]),
);

export const bigTrophies: Record<string, Drawing> = Object.fromEntries(
  levels.map((level) => [`icon-big/trophy${level}`, around(-200, -412, 400, 420, at(0, 0, trophy(level), 0, 1.22))]),
);
