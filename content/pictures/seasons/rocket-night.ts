/*
 * Draws the flight by night: sky, land, station, the moon as its goal, floating things and a
 * postcard of the whole. It hands its own colours and village to the shared flight parts. The moon
 * is a function of its mood, for it smiles as the goal and sleeps on the postcard.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { at, oval, patch, shade, shape } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { centred, globe, glow, many, ringed, scatter, sparkle, star, tones } from '../../planet/pen';
import { cottage, islet, land, pennant, station } from '../../sign-in/flight';
import { cabin, cloud, face, flame, gradient, hull, thingAt } from '../../sign-in/pen';

const { coral, lilac, mint, sun, sky } = colours;
const [GRASS, CHEESE] = ['#7FC9AE', '#FFE9A0'];

/**
 * One patch made of five ovals, so they share a colour, which is derived from CHEESE and follows
 * it. They stay within the moon's radius of 184.
 */
const craters = patch(
  oval(-96, -84, 34, 28) + oval(104, -52, 24) + oval(70, 112, 36, 26) + oval(-120, 62, 18) + oval(14, -136, 16, 12),
  shade(CHEESE, 0.16),
);
/**
 * The craters come before the face, so that they never cover it.
 */
const moon = (mood: 'asleep' | 'smiling') => globe(184, CHEESE, craters + at(10, -22, face(mood), 0, 2.1), 6);
const village =
  at(-330, -398, cottage(coral), -4) + at(-250, -376, cottage(lilac), 8, 0.75) + at(290, -402, cottage(sun));

/**
 * The postcard's rocket is built from flame, cabin, mibo and hull in that order, so the hull lies
 * over the passenger. The four are turned by 66 degrees and shrunk as one group, which keeps them
 * fitted together. Its sparkles take the sizes 4, 7 and 10 in turn.
 */
export const pictures: Pictures = {
  'rocket-night/sky': gradient([0.15, '#221E52'], [0.45, '#39338A'], [0.68, '#6559B8'], [0.77, '#B39CE6']),
  'rocket-night/land': land(GRASS, '#5E8FB0', village),
  'rocket-night/soil': gradient([0, GRASS], [1, GRASS]),
  'rocket-night/goal': centred(
    600,
    600,
    glow(0, 0, 298, 298, tones.glow, 0.6) + at(128, -128, pennant(), 42) + moon('smiling'),
  ),
  'rocket-night/station': station(lilac, islet()),
  'rocket-night/float1': centred(
    220,
    170,
    at(26, -40, shape(star(0, 0, 38), sun, 4.5) + at(0, 2, face('asleep'), 0, 0.5), 14) +
      at(0, 24, cloud(80, 32, colours.haze)),
  ),
  'rocket-night/float2': centred(200, 150, ringed(54, tones.pink, sun, at(0, -12, face('smiling'), 0, 0.7))),
  'rocket-night/float3': centred(
    200,
    180,
    thingAt('flying-saucer', -10, -14, 130, -8) + at(62, 58, globe(20, mint)) + at(-68, 66, globe(12, sky)),
  ),
  /** For the rules: the whole flight at a glance. */
  'rocket-night/postcard': centred(
    510,
    270,
    box(-250, -130, 500, 260, 28, outlined('#39338A', 5)) +
      many(22, (index) =>
        patch(sparkle(scatter(index, 3) * 450 - 225, scatter(index, 4) * 220 - 110, 4 + (index % 3) * 3), tones.glow),
      ) +
      at(150, -22, moon('asleep'), 10, 0.44) +
      at(-180, -62, ringed(26, tones.pink, sun, '', 3.5)) +
      at(-50, 20, at(0, 118, flame()) + cabin() + miboAt(0, 30, 150, '#FFE08A') + hull(), 66, 0.62),
  ),
};
