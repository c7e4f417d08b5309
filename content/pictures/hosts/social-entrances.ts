import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { heartPath } from '../../marks';
import { at, scallops, shape } from '../../mascot/pen';

const { white, night, sun, coral, cream, ink } = colours;

const sign = (svg: string): Drawing => ({ width: 96, height: 96, svg });

const photo =
  box(0, 0, 30, 34, 6, outlined(sun, 3)) + disc(10, 15, 2.5, `fill="${ink}"`) + disc(20, 15, 2.5, `fill="${ink}"`);
const card =
  box(0, 0, 82, 62, 11, outlined(night, 4)) +
  box(6, 6, 70, 50, 6, `fill="${cream}"`) +
  at(11, 14, photo + stroke('M11 23Q15 27 19 23', ink, 2.5)) +
  stroke('M50 20H68', coral, 5) +
  stroke('M50 32H68M50 43H62', night, 4);

/** A mibo's head, bold enough for a small sign. */
const pal = (colour: string): string =>
  shape(scallops(0, 0, 22, 22, 9), colour, 4) +
  disc(0, 1, 14, `fill="${cream}"`) +
  stroke('M-6 -3v2M6 -3v2', ink, 4.5) +
  stroke('M-4 6Q0 10 4 6', ink, 3);

/** The signs of the player's card and of their friends, in the hall and its menu. */
export const pictures: Pictures = {
  'social/card': sign(at(4, 24, card, -9) + disc(76, 20, 5, outlined(white, 3))),
  'social/friends': sign(
    at(28, 64, pal('#A9DFF8'), 8) + at(68, 64, pal(sun), -8) + at(48, 22, shape(heartPath, coral, 4)),
  ),
};
