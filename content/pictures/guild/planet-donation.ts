/*
 * Draws the stage and the three rules of the fundraising dialogs as scenes in one night garden,
 * and beside them some rays and the frame of a meter. `garden` paints the window and moves the
 * things it is given down to the ground, so the scenes in `rules` count y from there, and a larger
 * y is nearer to the viewer. A rule's place in the list becomes the number in its name.
 */
import { colours, type Pictures, piped } from '../../drawing';
import { box, coin, lid, statue } from '../../furniture/fundraising';
import { ornaments } from '../../furniture/ornaments';
import { each, line, painted, rect } from '../../furniture/pen';
import { tables } from '../../furniture/tables';
import { at, oval, patch } from '../../mascot/pen';
import { bush } from '../../planet/garden';
import { centred, many, rays, scatter, sparkle, tones } from '../../planet/pen';
import { giver } from '../../toys/donation';

const { ink, white, cream, night, mint, sun, lilac } = colours;

/** A window on the garden by night. Things stand 60 above its lower edge. */
function garden(width: number, height: number, things = '') {
  // 0, 0 is the middle of the window, so a height of 240 puts the ground at 60, and 420 puts it at
  // 150.
  const [left, top, ground] = [-width / 2, -height / 2, height / 2 - 60];
  const stars = many(16, (index) =>
    patch(
      sparkle(left + width * scatter(index, 0), top + (height - 130) * scatter(index, 1), 4 + 6 * scatter(index, 2)),
      cream,
    ),
  );
  // The bushes form an arch, 42 above the ground in the middle and about 22 at the ends. Their
  // step of 80 is fixed and fits a width of 570; a wider window would need more of them.
  const hedge = many(8, (index) =>
    at(
      left + 10 + index * 80,
      ground - 42 + Math.abs(index - 3.5) ** 2 * 1.6,
      bush(46, 26, tones.leafEdge, index * 20),
    ),
  );
  const lawn = patch(oval(0, ground + 110, width, 146), mint) + line(oval(0, ground + 110, width, 146), ink, 4);
  const frame = rect(left + 3, top + 3, width - 6, height - 6, 32);
  return centred(width, height, painted(frame, night, stars + hedge + lawn + at(0, ground, things), 5));
}

const onward = piped('M-22,0H20M6,-16L22,0L6,16', sun, 7, 3.5);

/**
 * Tables and ornaments are picked by their place from 0, so another order in those lists changes
 * these scenes.
 */
const rules = [
  at(-150, 34, giver(tones.pink)) +
    each(
      [
        [-76, -98, 0, 0.7],
        [-10, -132, 0, 0.7],
        [58, -116, 0, 0.7],
      ],
      () => coin,
    ) +
    at(140, 26, statue, 0, 0.9),
  at(-150, 30, box + lid, 0, 0.72) +
    at(0, -50, onward) +
    at(150, 0, rays(-50, 130)) +
    at(150, 26, ornaments[5]!, 0, 1.1),
  at(-180, 26, tables[0]!, 0, 0.8) + at(-70, -20, onward) + at(70, 24, tables[11]!) + at(206, 36, giver(lilac)),
];

/** The dialogs of fundraising. */
export const pictures: Pictures = {
  'planet-donation/stage': garden(570, 420),
  'planet-donation/rays': centred(340, 340, rays(0, 168)),
  /** It lies over a bar of 445 by 40, and hides its corners. */
  'planet-donation/meter': centred(
    470,
    64,
    line(rect(-228, -25, 456, 50, 25), cream, 12) +
      line(rect(-223, -20, 446, 40, 20), ink, 5) +
      line('M-196,-10H196', `${white}55`, 4),
  ),
  ...Object.fromEntries(rules.map((things, index) => [`planet-donation/rule-${index}`, garden(570, 240, things)])),
};
