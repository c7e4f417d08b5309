/*
 * Draws the frames for the three ranks of fortunes and the rays. A frame is a festival card with a
 * rim colour and a corner ornament, and a ribbon for the name painted over it. The ribbon's tails
 * start at x 170, hidden under a box that reaches to 186.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { at, shape } from '../../mascot/pen';
import { blossom, centred, rays, star, tones } from '../../planet/pen';
import { CARD, card, curl } from '../../sign-in/festival';
import { festive, thingAt, twice } from '../../sign-in/pen';

const { cream, edge } = colours;
const { red, deep, gold, jade } = festive;

/** The band for the fortune's name. */
const band = (colour: string): string =>
  twice(shape('M170,84H234L216,116L234,148H170z', colour, 4.5) + at(138, 282, curl(edge), 0, 0.5)) +
  box(-186, 64, 372, 84, 14, outlined(colour, 5));

/**
 * The corner ornament is drawn around 0,0, for `card` does the placing.
 */
const frame = (rim: string, bandColour: string, corner: string) =>
  centred(CARD.width, CARD.height, card(rim, cream, corner) + band(bandColour));

/** The three ranks of fortunes: jade with blossoms, red with coins, gold with stars. */
export const pictures: Pictures = {
  'fortune/frame1': frame(jade, '#3FA384', at(0, 0, blossom(tones.pink), 0, 2.2)),
  'fortune/frame2': frame(red, deep, thingAt('coin', 0, 0, 56)),
  'fortune/frame3': frame(gold, red, shape(star(0, 0, 34), gold, 4.5) + shape(star(0, 0, 14), red, 3)),
  'fortune/rays': centred(520, 520, rays(0, 256)),
};
