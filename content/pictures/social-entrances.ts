/*
 * Builds two square signs from parts that are drawn at their own origin and then moved into place.
 * The friends are one portrait in two colours, with the heart painted last, over both.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../drawing';
import { heartPath } from '../marks';
import { at, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';

const { white, night, sun, coral, cream, ink } = colours;

const sign = (svg: string): Drawing => ({ width: 96, height: 96, svg });

const photo =
  box(0, 0, 30, 34, 6, outlined(sun, 3)) + disc(10, 15, 2.5, `fill="${ink}"`) + disc(20, 15, 2.5, `fill="${ink}"`);
/**
 * The mouth lies in the same group as the photo and so uses its coordinates: it centres on 15,
 * between the eyes at 10 and 20.
 */
const card =
  box(0, 0, 82, 62, 11, outlined(night, 4)) +
  box(6, 6, 70, 50, 6, `fill="${cream}"`) +
  at(11, 14, photo + stroke('M11 23Q15 27 19 23', ink, 2.5)) +
  stroke('M50 20H68', coral, 5) +
  stroke('M50 32H68M50 43H62', night, 4);

const pal = (colour: string): string => portrait(colour, { looks: 'happy' }, 70).svg;

/** The signs of the player's card and of their friends, in the hall and its menu. */
export const pictures: Pictures = {
  'social/card': sign(at(4, 24, card, -9) + disc(76, 20, 5, outlined(white, 3))),
  'social/friends': sign(
    at(-4, 24, pal('#A9DFF8')) + at(38, 24, pal('#FFE08A')) + at(48, 20, shape(heartPath, coral, 5), 0, 0.75),
  ),
};
