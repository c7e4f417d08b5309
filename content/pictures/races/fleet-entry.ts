/*
 * Draws the poster that leads to the star fleet, its ship and four signs, with the poster's scene
 * composed separately from its window.
 */
import { colours, emoji, type Pictures } from '../../drawing';
import { at, curve } from '../../mascot/pen';
import { flyingShip } from '../../star-fleet/entrances';
import { centred, PINK, planet, ringed, spaceWindow } from '../../star-fleet/space';

const { sun, mint, lilac } = colours;

/**
 * The mint planet's centre lies on the window's lower edge, 310, so its lower half falls outside.
 * The streaks come last and cross the planets.
 */
const scene =
  at(452, 64, ringed(planet(44, PINK, 'bands'), 74, sun)) +
  at(40, 310, planet(110, mint, 'craters')) +
  at(110, 52, planet(20, sun, 'craters')) +
  `<g opacity=".5">${curve('M150,250L560,206M250,280L560,248M0,124L120,110', lilac, 4)}</g>`;

/** What leads to the star fleet: its poster, and the signs of its rules. */
export const pictures: Pictures = {
  'star-fleet/entry/window': spaceWindow(550, 310, scene),
  'star-fleet/entry/ship': centred(430, 220, at(24, 14, flyingShip, 0, 0.74)),
  'star-fleet/entry/clock': emoji('alarm-clock', 72),
  'star-fleet/entry/task': emoji('clipboard', 72),
  'star-fleet/entry/trophy': emoji('trophy', 72),
  'star-fleet/entry/chest': emoji('wrapped-gift', 72),
};
