/*
 * Draws the flight at dusk: sky, land, station, goal and things that float by. The scenery comes
 * from shared flight parts, which get the dusk colours and a garden here.
 */
import { colours, type Pictures } from '../../drawing';
import { at, curve } from '../../mascot/pen';
import { blossomTree, teaHouse } from '../../planet/garden';
import { centred, globe, glow, lantern, tones } from '../../planet/pen';
import { cottage, land, pennant, station } from '../../sign-in/flight';
import { cloud, face, gradient, skyLantern, thingAt, twice } from '../../sign-in/pen';

const { coral, cream, sun, ink } = colours;
/**
 * GRASS colours both the land and the soil. The soil is a gradient between two equal colours, thus
 * a flat fill that carries the land on without a seam.
 */
const [GRASS, BLUSH] = ['#A9D69A', '#FFE3DC'];

/**
 * The glow is part of the lantern and shrinks with it, as in the second float, where it appears at
 * full, three quarter and half size.
 */
const lit = glow(0, 0, 64, 64, tones.glow, 0.7) + skyLantern();
const garden =
  at(-320, -392, teaHouse(), 0, 0.7) + at(250, -396, blossomTree(), 0, 0.62) + at(340, -396, cottage(coral), 5, 0.85);

/**
 * The goal's pennant stands at 128,-128, about 181 from the middle. The globe has a radius of 184
 * and is painted later, so it hides the foot.
 */
export const pictures: Pictures = {
  'rocket-dusk/sky': gradient(
    [0.15, '#4F3F94'],
    [0.38, '#9A68BE'],
    [0.58, '#F08FA8'],
    [0.7, '#FFB98F'],
    [0.77, '#FFE3A3'],
  ),
  'rocket-dusk/land': land(GRASS, '#C489AE', garden),
  'rocket-dusk/soil': gradient([0, GRASS], [1, GRASS]),
  'rocket-dusk/goal': centred(
    600,
    600,
    glow(0, 0, 298, 298, '#FFD9B0', 0.7) +
      at(128, -128, pennant(), 42) +
      globe(184, '#FFD9A8', at(6, -34, face('beaming'), 0, 2.1), 6) +
      at(156, 130, cloud(92, 34, BLUSH)) +
      at(-176, -76, cloud(66, 26, BLUSH)),
  ),
  'rocket-dusk/station': station(coral, twice(at(70, 6, lantern(sun), 0, 0.82)) + at(0, -6, cloud(104, 24, BLUSH))),
  'rocket-dusk/lantern': centred(130, 130, lit),
  'rocket-dusk/float1': centred(
    230,
    170,
    at(-30, -26, cloud(58, 24, cream)) + at(10, 22, cloud(84, 32, BLUSH) + face('asleep')),
  ),
  'rocket-dusk/float2': centred(220, 230, at(-44, 36, lit, -6) + at(46, -40, lit, 8, 0.75) + at(56, 66, lit, 4, 0.5)),
  'rocket-dusk/float3': centred(
    200,
    200,
    thingAt('kite', 14, -10, 140) + curve('M-84,-60q10,-14 20,0q10,-14 20,0M34,82q8,-11 16,0q8,-11 16,0', ink, 4),
  ),
};
