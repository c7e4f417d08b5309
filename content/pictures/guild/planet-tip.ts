/*
 * Paints a hill under a sky with two planets, and passes the scene through `porthole` to become a
 * single picture.
 */
import { colours, type Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { bush } from '../../planet/garden';
import { blossom, globe, ringed, tones } from '../../planet/pen';
import { hill, porthole } from '../../planet/porthole';

const { mint, sun, sky, white } = colours;

/**
 * The hill comes after the bushes and so covers whatever of them reaches below its edge; the
 * blossoms come after the hill and lie on it.
 */
const scene =
  at(-186, -128, ringed(34, tones.pink, sun)) +
  at(206, -30, globe(20, sky)) +
  at(-216, 132, bush(58, 38, tones.leafEdge), -14) +
  at(224, 136, bush(50, 34, tones.leafEdge), 16) +
  hill(mint, 112) +
  at(-176, 194, blossom(white)) +
  at(160, 172, blossom(tones.pink)) +
  at(204, 208, blossom(sun), 0, 0.8);

/** The hill from which the saucer fetches a mibo. */
export const pictures: Pictures = { 'planet-tip/hill': porthole(scene, 490) };
