/*
 * Draws the lobby's buttons and its lights. The shapes lie around 0, 0, and `beam` ends there, on
 * the spot it lights; its picture leaves 28 below that point for the rounded foot, which reaches
 * about 23. In the arrow for going up, a last patch without an outline hides the seam between
 * shaft and head.
 */
import { colours, type Pictures, piped } from '../../drawing';
import { at, curve, oval, patch, scallops, shape } from '../../mascot/pen';
import { around, centred, glow, ringed, tones } from '../../planet/pen';

const { ink, white, sun, sky, mint } = colours;

/**
 * The sun-coloured bubble comes first, so the other overlaps it. The dots are centred on -5, the
 * middle of the front bubble, which spans -32 to 22.
 */
const chat =
  shape('M2,-28H22Q32,-28 32,-18V-6Q32,2 26,3L28,12L16,4H2z', sun, 4) +
  shape('M-20,-18H10Q22,-18 22,-6V8Q22,20 10,20H-8L-22,31L-20,20Q-32,20 -32,8V-6Q-32,-18 -20,-18z', sky, 4) +
  [-17, -5, 7].map((x) => patch(oval(x, 1, 3.4), ink)).join('');

/**
 * The pole starts at -12, the top of a planet of radius 20 around y 8.
 */
const home =
  curve('M2,-12V-33', ink, 3.5) +
  shape('M2,-33L21,-27L2,-20z', colours.coral, 3) +
  at(0, 8, ringed(20, mint, sun, '', 3.5));

/** A cone of light that widens on its way down to 0, 0. */
const beam = (top: number, foot: number, length: number): string =>
  `<linearGradient id="beam" x2="0" y2="1"><stop offset="0" stop-color="${tones.glow}" stop-opacity=".9"/>` +
  `<stop offset="1" stop-color="${tones.glow}" stop-opacity=".35"/></linearGradient>` +
  `<path d="M${-top},${-length}H${top}L${foot},0A${foot},${foot * 0.3} 0 0 1 ${-foot},0z" fill="url(#beam)"/>`;

/** What the lobby has beside its garden. */
export const pictures: Pictures = {
  'planet-lobby/chat': centred(72, 72, chat),
  'planet-lobby/info': centred(72, 72, home),
  'planet-lobby/up': centred(
    56,
    60,
    piped('M0,20V-4', sun, 14) + shape('M-23,0L0,-25L23,0z', sun, 4) + patch('M-7,-4h14v10h-14z', sun),
  ),
  'planet-lobby/own': centred(36, 32, shape('M-13,-11H13L0,11z', sun, 4)),
  'planet-lobby/dust': centred(44, 40, patch(scallops(0, 0, 14, 12, 6), white)),
  'planet-lobby/beam': around(160, 290, 80, 262, beam(22, 78, 262)),
  'planet-lobby/foot-light': centred(
    240,
    96,
    glow(0, 0, 120, 48, tones.glow, 0.9) + patch(oval(0, 0, 80, 25), white, 0.55),
  ),
};
