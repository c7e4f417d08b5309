/*
 * Builds SVG strings when the module loads and exports them as drawings under
 * 'spring-fortune/image/' keys. The gate, like the other framed pieces, is drawn around a middle
 * at 0,0, while the crackers give their own width and height and count from the top left corner.
 * Later strings paint over earlier ones, so the red board must come last in the gate. Track and
 * rim share a frame of 376 by 46, which lets one lie exactly on the other. The glow turns 12 rays
 * by 30 degrees each, a full circle, and its rays and disc need the gradient with the id "glow".
 */
import { box, disc, outlined, type Pictures } from '../../drawing';
import { framed } from '../../frames';
import { at, curve, INK, oval, patch, shape } from '../../mascot/pen';
import { many } from '../../planet/pen';
import { crackers, curl } from '../../sign-in/festival';
import { festive, twice } from '../../sign-in/pen';
import { lantern, luck } from '../../spring-fortune/pen';

const { red, deep, gold } = festive;

/** A slender gate over a red carpet. It is open: the crowd in the hall's middle is seen through it. */
const gate =
  shape(oval(0, 92, 124, 17), deep, 4.5) +
  twice(at(84, -62, curl(gold, 4), 0, 0.5) + box(100, -76, 14, 166, 5, outlined(red, 4)) + lantern(142, -80, 0.62)) +
  shape('M-156,-92Q-124,-84 -100,-106H100Q124,-84 156,-92Q148,-68 118,-68H-118Q-148,-68 -156,-92z', gold, 4.5) +
  box(-62, -118, 124, 44, 10, outlined(red, 4.5));

/** The fortune's display in the hall. */
export const pictures: Pictures = {
  'spring-fortune/image/gate': framed(340, 250, gate),
  'spring-fortune/image/crackers': {
    width: 40,
    height: 124,
    svg: curve('M0,6H20', INK, 4) + at(20, 4, crackers(), 0, 0.52),
  },
  'spring-fortune/image/track': framed(376, 46, box(-184, -19, 368, 38, 12, `fill="${deep}"`)),
  'spring-fortune/image/rim': framed(376, 46, box(-182, -17, 364, 34, 10, outlined('none', 7))),
  'spring-fortune/image/card': framed(52, 66, box(-22, -29, 44, 58, 7, outlined(gold, 4)) + luck(0, 0, 42)),
  'spring-fortune/image/glow': framed(
    360,
    360,
    '<radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="180"><stop offset=".3" stop-color="#FFE9A8"/><stop offset="1" stop-color="#FFE9A8" stop-opacity="0"/></radialGradient>' +
      many(12, (ray) => at(0, 0, patch('M0,0L-24,-178H24z', 'url(#glow)'), ray * 30)) +
      disc(0, 0, 180, 'fill="url(#glow)" opacity=".4"'),
  ),
};
