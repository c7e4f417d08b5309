/*
 * Draws the anniversary pictures as SVG text and gathers them in one table, from picture key to
 * drawing. Small functions make the repeated parts around an origin of their own, so that `at` can
 * shift, turn and shrink them. The day stars are worked out first as pairs of key and drawing,
 * then spread into the table beside the pictures written out by hand. Later pieces of a string
 * paint over earlier ones, so the order of each sum is part of the picture.
 */
import { box, colours, outlined, type Pictures, piped } from '../../drawing';
import { at, curve, light, oval, patch, shaded, shape } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { spikes } from '../../mascot/wear/tailor';
import { around, centred, glow, many, scatter, sparkle, tones } from '../../planet/pen';
import { cake, cloud, face, gradient, present, thingAt, twice } from '../../sign-in/pen';

const { ink, white, cream, coral, sun, mint, lilac, sky } = colours;
const IMAGES = 'pop-dialog/dialog-anniversary-3nd-sign/image';
const CLOTH = '#FFF1DC';
/**
 * Stars and flags wrap round this list with a remainder, but the balloons and the beads on the
 * bend read it by plain index and need five entries.
 */
const gay = [coral, sun, mint, sky, tones.pink];

/** What each day's star wears. */
const finery = [
  'ribbon',
  'top-hat',
  'cherry-blossom',
  'sunflower',
  'womans-hat',
  'strawberry',
  'graduation-cap',
  'butterfly',
  'rainbow',
  'crown',
];

/** A star sleeps until its day, beams on it, and smiles ever after. */
const stars = finery.flatMap((thing, day) =>
  (['asleep', 'beaming', 'smiling'] as const).map((mood, look) => {
    // The look picks the colour: 0 is pale lilac, 1 is sun, 2 is the day's own colour made
    // lighter. Day 7 gives 7 % 5 = 2, so its smiling star is a light mint.
    const colour = ['#CFC6EE', sun, light(gay[day % gay.length]!, 0.3)][look]!;
    const svg =
      shaded(spikes(0, 4, 82, 46, 5, 12), colour) + at(0, 6, face(mood), 0, 0.9) + thingAt(thing, 30, -46, 52, 20);
    return [`${IMAGES}/star/star_${day}_${look}`, centred(170, 170, at(0, 0, svg, day % 2 ? 6 : -6))];
  }),
);

function wrapped(isCostume: boolean, paper: string, band: string) {
  const { body, lid } = present(isCostume, paper, band);
  return around(130, 132, 65, 127, body + lid);
}

const rope = (path: string): string => piped(path, cream, 5, 3);
const flag = (x: number, y: number, turn: number, index: number) =>
  at(x, y, shape('M-15,0H15L0,36z', gay[index % gay.length]!, 3.5), turn);
/** The string between two stars, with three flags. */
const swag = (x: number, index: number): string =>
  at(
    x,
    -20,
    flag(-36, 26, 12, index) + flag(0, 30, 0, index + 1) + flag(36, 26, -12, index + 2) + rope('M-108,0Q0,60 108,0'),
  );
/**
 * Starts at 216,-20, just where a swag placed at 108 ends, since a swag reaches 108 to either
 * side. Move one and the rope breaks. The last string shifts both together by -108.
 */
const end = rope('M216,-20Q270,-34 320,-20');

/**
 * The thread starts under the balloon and ends at 0,130 whatever x is, so the threads of a bunch
 * meet in one point. The body is painted last and covers the upper ends of thread and knot.
 */
const balloon = (x: number, y: number, colour: string): string =>
  curve(`M${x},${y + 40}Q${x * 0.6},60 0,130`, ink, 2.5) +
  shape(`M${x},${y + 36}l8,12h-16z`, colour, 3) +
  shaded(oval(x, y, 34, 40), colour, curve(`M${x - 20},${y - 8}q2,-14 13,-19`, white, 5), 4);
/**
 * Takes three neighbouring colours without wrapping, so `from` may be 2 at most; 3 would reach
 * past the end of the list.
 */
const bunch = (from: number) =>
  centred(170, 270, balloon(-42, -48, gay[from]!) + balloon(42, -40, gay[from + 1]!) + balloon(0, -88, gay[from + 2]!));

/**
 * Joins the parts of the present in the order of its keys, so that order decides what lies on top.
 */
const heap = (x: number, isCostume: boolean, paper: string, scale: number) =>
  at(x, -128, Object.values(present(isCostume, paper, cream)).join(''), 0, scale);

/**
 * Eighteen arcs of 60 make the 1080 of the table's scalloped edge, so their count and width change
 * together. In the confetti, index % 3 picks the shape and index % 6 the colour; as 3 divides 6,
 * the sparkles come out white or mint and the strips take the other four colours.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(stars),
  [`${IMAGES}/reward-block-0`]: wrapped(false, '#C9DCE6', '#F1EDF8'),
  [`${IMAGES}/reward-block-1`]: wrapped(false, '#6FD0AE', coral),
  [`${IMAGES}/reward-skin-0`]: wrapped(true, '#E3CCE6', '#F1EDF8'),
  [`${IMAGES}/reward-skin-1`]: wrapped(true, '#FF8FAE', sun),
  'anniversary/sky': gradient([0.1, '#7F6FCB'], [0.55, '#B9A2EC'], [0.9, '#FFC9D9']),
  'anniversary/light': centred(
    220,
    220,
    glow(0, 0, 108, 108, tones.glow, 0.95) +
      patch(sparkle(-76, -56, 12) + sparkle(84, 34, 10) + sparkle(-66, 66, 7), white),
  ),
  'anniversary/swing': centred(
    200,
    210,
    twice(curve('M16,-100L86,80', ink, 7) + curve('M16,-100L86,80', cream, 2.5)) +
      box(-96, 76, 192, 20, 10, outlined(tones.wood, 4.5)),
  ),
  'anniversary/tick': centred(
    50,
    50,
    shape(oval(0, 0, 21), colours.mintEdge, 4) + curve('M-10,0L-3,8L10,-8', white, 6),
  ),
  'anniversary/string': centred(660, 150, swag(-108, 0) + swag(108, 3) + twice(end)),
  'anniversary/last-string': centred(444, 150, at(-108, 0, swag(108, 1) + end)),
  'anniversary/tail': around(204, 160, 204, 120, rope('M0,0Q-110,-20 -210,-110')),
  'anniversary/bend': centred(
    110,
    400,
    rope('M0,-190C52,-172 52,172 0,190') +
      many(5, (index) => shape(oval(39 - (index - 2) ** 2 * 2.4, (index - 2) * 62, 10), gay[index]!, 3.5)),
  ),
  'anniversary/cloud': centred(240, 110, `<g opacity=".45">${cloud(100, 32, white).replaceAll(ink, white)}</g>`),
  'anniversary/balloon1': bunch(0),
  'anniversary/balloon2': bunch(2),
  'anniversary/confetti': centred(
    700,
    540,
    many(46, (index) =>
      at(
        scatter(index, 5) * 670 - 335,
        scatter(index, 6) * 510 - 255,
        patch(index % 3 ? 'M-5,-2.5h10v5h-10z' : sparkle(0, 0, 7), [white, ...gay][index % 6]!, 0.75),
        index * 47,
      ),
    ),
  ),
  'anniversary/cloth': gradient([0, CLOTH], [1, CLOTH]),
  'anniversary/table': around(
    1040,
    350,
    520,
    350,
    shape('M-530,-170H530V10H-530z', CLOTH, 5) +
      shape(`M-540,-76H540v14${many(18, () => 'a30,26 0 0 1 -60,0')}z`, coral, 4.5) +
      twice(heap(440, true, sky, 1)) +
      heap(-336, false, sun, 0.8) +
      heap(336, false, lilac, 0.8) +
      at(0, -112, cake()) +
      miboAt(-240, -102, 170, '#BFE6FF') +
      miboAt(240, -102, 170, '#FFE08A', 'shining'),
  ),
};
