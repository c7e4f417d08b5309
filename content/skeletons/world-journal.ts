/*
 * Draws a wheel of fading beams and makes it a slowly turning build step.
 */
import { skeletonStep } from '../build/skeleton';
import { at, patch } from '../mascot/pen';
import { glow, many } from '../planet/pen';
import { film } from '../toys/film';

/**
 * The film turns the wheel by 360 / 12 = 30 degrees, one beam's place, so its last picture matches
 * its first and it can repeat without a jump.
 */
const BEAMS = 12;
/**
 * The gradient ends at 300, the length of a beam.
 */
const fading =
  '<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="300"><stop stop-color="#FFF6B8" stop-opacity=".85"/><stop offset="1" stop-color="#FFF6B8" stop-opacity="0"/></radialGradient>';
const rays =
  fading +
  many(BEAMS, (index) => at(0, 0, patch('M0,0L-44,-300H44z', 'url(#beam)'), (index * 360) / BEAMS)) +
  glow(0, 0, 90, 90, '#FFFFFF', 0.5);

/** The light behind a set that is complete. */
export const steps = [
  skeletonStep({
    path: 'mibo-move/spine/Ray',
    joints: [{ name: 'rays', x: 0, y: 0 }],
    slots: { rays: { joint: 'rays', shows: 'rays' } },
    skins: [{ name: 'default', page: 'set-rays', parts: [{ slot: 'rays', name: 'rays', svg: rays }] }],
    animations: { '4Ray2': film(2, { rays: (moment) => ({ angle: (-moment * 360) / BEAMS }) }) },
    view: { left: -304, top: -304, right: 304, bottom: 304 },
  }),
];
