import { box, colours, disc, outlined, type Pictures } from '../../drawing';
import { framed } from '../../frames';
import { at, curve, INK, oval, patch, shape } from '../../mascot/pen';
import { many } from '../../planet/pen';
import { crackers, curl } from '../../sign-in/festival';
import { festive, twice } from '../../sign-in/pen';
import { lantern, luck } from '../../spring-fortune/pen';

const { red, deep, gold } = festive;

/** A little temple gate on a red carpet. */
const gate =
  shape(oval(0, 92, 190, 24), deep, 4.5) +
  box(-120, -90, 240, 180, 0, 'fill="#FFE9B8"') +
  twice(at(66, -56, curl(gold, 4), 0, 0.6) + box(108, -92, 22, 186, 5, outlined(red, 4.5)) + lantern(166, -96, 0.95)) +
  shape('M-190,-116Q-140,-104 -112,-138H112Q140,-104 190,-116Q180,-84 140,-86H-140Q-180,-84 -190,-116z', gold, 4.5) +
  twice(
    many(4, (tile) =>
      curve(
        `M${78 + tile * 20},${-128 + tile * tile * 1.6}l${6 + tile * 3},${34 - tile * tile * 1.6}`,
        colours.sunEdge,
        3,
      ),
    ),
  ) +
  box(-66, -140, 132, 48, 10, outlined(red, 4.5));

/** The fortune's display in the hall. */
export const pictures: Pictures = {
  'spring-fortune/image/gate': framed(410, 290, gate),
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
