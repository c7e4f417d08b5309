/*
 * Draws the eleven rings as SVG strings around 0, 0 and centres each in a picture of 300 by 300.
 * An entry is a plain sum of strings, in which later ones cover earlier ones: usually a band
 * first, then the wreaths on it. The position in the list is what identifies a ring, so a new one
 * in the middle would shift those after it. Drawings have to stay within 150 of the centre to fit
 * the picture.
 */
import { colours, type Drawing } from '../../drawing';
import { at, curve, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { block, emblem, heartPath, spikes, starPath } from '../../mascot/wear/tailor';
import { blossom, centred, sparkle } from '../../planet/pen';
import { inTurn, stitch, sweet, sweets, wreath } from './pen';

const { ink, white, cream, coral, sun, mint, lilac, night, alarm, sky } = colours;
const { pink, berry, leaf, lime, pine, blue, ice, lemon, wafer, cocoa, orange } = sweets;

/** A band around the clearing, whose middle stays open. */
const band = (colour: string, radius = 122, width = 40) =>
  curve(oval(0, 0, radius), ink, width + 8) + curve(oval(0, 0, radius), colour, width);
/**
 * The names start again when they run out, so a count that is a multiple of their number closes
 * the circle without a break in the pattern. Ten places for five names go round twice.
 */
const emblems = (names: string[], count: number, radius: number, size: number) =>
  wreath(count, radius, (index) => emblem(inTurn(names, index), 0, 0, size));

const constellation = (index: number) => {
  // The heights come from the index alone, so the ring is the same each time it is drawn. They are
  // steps of 5 from -10 to 10: index 0 gives -10, -5, 0, 5 and index 1 gives 0, 5, 10, -10. The
  // pattern repeats after five.
  const heights = [0, 1, 2, 3].map((star) => (((index * 7 + star * star * 5 + star) % 5) - 2) * 5);
  // The stars are 12 apart, from -18 to 18, which leaves room for the bars between neighbouring
  // constellations.
  const points = heights.map((y, star) => `${star * 12 - 18},${y}`);
  return (
    curve(`M${points.join('L')}`, sky, 2) +
    heights.map((y, star) => patch(sparkle(star * 12 - 18, y, 6), lemon)).join('')
  );
};

/**
 * The six arms are drawn in wide ink first and then all again in narrow white. Were each arm
 * finished by itself, the ink of the next would cut across the white where they meet in the
 * middle.
 */
const flake = (size: number) =>
  at(
    0,
    0,
    [ink, white]
      .map((colour, index) => wreath(6, 0, () => curve('M0,0V-20M-6,-17L0,-11L6,-17', colour, index ? 3.5 : 8)))
      .join(''),
    0,
    size,
  );

/** The rings of titles, in the order in which the ground counts them. */
export const rings: Drawing[] = [
  // Stars
  band(night) +
    wreath(12, 122, constellation) +
    wreath(12, 122, () => curve('M0,-19v38', sun, 2.5), 15) +
    curve(spikes(0, 0, 98, 52, 8, 0), lilac, 3),
  // Weather
  [coral, sun, mint, blue].map((colour, index) => band(colour, 134 - index * 11, 8)).join('') +
    emblems(['sun', 'cloud', 'umbrella', 'cloud-with-rain'], 8, 120, 54),
  // Characters
  band(lemon, 120, 22) +
    emblems(
      [
        'grinning-face',
        'smiling-face-with-sunglasses',
        'thinking-face',
        'star-struck',
        'sleeping-face',
        'winking-face',
      ],
      12,
      120,
      50,
    ),
  // Outfits
  band(pink) +
    stitch(`${oval(0, 0, 136)}${oval(0, 0, 108)}`, white, 3, 7) +
    emblems(['dress', 'womans-hat', 't-shirt', 'running-shoe', 'handbag'], 10, 122, 46),
  // Flowers
  wreath(24, 120, (index) =>
    at(0, 0, shape('M0,-24Q16,0 0,24Q-16,0 0,-24z', index % 2 ? lime : leaf, 3), index % 2 ? 55 : 125),
  ) + wreath(12, 120, (index) => at(0, 0, blossom(inTurn([pink, white, sun, lilac], index)), 0, index % 2 ? 1.4 : 1.9)),
  // A painter's frame
  band(wafer, 126, 32) +
    wreath(9, 126, (index) =>
      shape(scallops(0, 0, 13, 10, 6, index * 20), inTurn([coral, blue, sun, mint, lilac], index), 2.5),
    ) +
    emblem('paintbrush', 100, 100, 70),
  // Lovers
  curve(scallops(0, 0, 116, 116, 16), berry, 5) +
    wreath(16, 124, (index) =>
      at(0, 0, shape(index % 2 ? starPath : heartPath, index % 2 ? lemon : pink, 3), 0, index % 2 ? 0.7 : 1.3),
    ),
  // Snow
  `<g opacity=".7">${curve(oval(0, 0, 104), ice, 34)}</g>${wreath(8, 120, () => flake(1.1))}${wreath(8, 96, () => flake(0.6), 22.5)}`,
  // Presents
  shape(scallops(0, 0, 134, 134, 22), pine, 4) +
    shape(scallops(0, 0, 98, 98, 18), cream, 4) +
    wreath(12, 119, (index) =>
      index % 3
        ? shape(oval(0, 0, 8), index % 3 === 1 ? alarm : sun, 3)
        : emblem(index % 2 ? 'bell' : 'wrapped-gift', 0, 0, 50),
    ),
  // New year
  band(alarm, 110, 30) +
    wreath(16, 110, () => curve('M-10,7V-7H10V7H-3V0H3', sun, 2.5)) +
    emblems(['red-paper-lantern', 'coin', 'red-envelope', 'coin'], 8, 122, 46),
  // A hot spring in the snow
  wreath(15, 124, (index) =>
    sweet(
      block(-26, -18, 26, 18, 16),
      inTurn([light(cocoa), light(lilac, 0.2), wafer], index),
      patch(oval(0, -16, 24, 12), white),
    ),
  ) +
    shape(oval(0, 0, 108), '#9FE3EA', 4) +
    curve(`${oval(0, 0, 88)}`, ice, 4) +
    stitch(oval(0, 0, 66), white, 3, 26) +
    emblem('duck', 70, 58, 36) +
    shape(oval(-74, -46, 9), orange, 3),
].map((svg) => centred(300, 300, svg));
