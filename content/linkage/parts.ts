import { posed } from '../cards/props';
import { colours } from '../drawing';
import { cream, gold, red, white } from '../mascot/dyes';
import { at, curve, INK, oval, patch, shape } from '../mascot/pen';
import * as wear from '../mascot/wear';
import { star } from '../planet/pen';

export const SCOOTER_BLUE = '#4FA8F0';

/** The linked game's star, 44 units from 0, 0. */
export const toyStar =
  shape(star(0, 3, 41), colours.sun, 5) +
  patch(oval(-9, 0, 3.4) + oval(9, 0, 3.4), INK) +
  patch(oval(-16, 9, 5, 3) + oval(16, 9, 5, 3), colours.coral) +
  curve('M-5,9Q0,15 5,9', INK, 3);

/** A red packet around 0, 0, 76 by 100 units, with a bowl on its seal. */
export const packet = (line: number): string =>
  shape('M-30,-50H30Q38,-50 38,-42V42Q38,50 30,50H-30Q-38,50 -38,42V-42Q-38,-50 -30,-50z', red, line) +
  shape('M-38,-42Q-38,-50 -30,-50H30Q38,-50 38,-42V-24Q0,2 -38,-24z', colours.coral, line) +
  shape(oval(0, -10, 17), gold, line) +
  shape('M-10,-11H10Q9,0 0,0T-10,-11z', SCOOTER_BLUE, line * 0.6) +
  curve('M-4,-15q-3,-3 0,-6M4,-15q-3,-3 0,-6', white, 2) +
  curve('M-26,30q6.5,-8 13,0t13,0t13,0t13,0M-26,39q6.5,-8 13,0t13,0t13,0t13,0', gold, 2.4);

/** The partner's rider on a blue scooter, whose wheels stand on 0, 0. */
export const rider =
  posed({ fluff: cream, wears: [wear.scooter(SCOOTER_BLUE), wear.crashHelmet(SCOOTER_BLUE)] }, 'glad') +
  at(140, -190, packet(5.5), 18, 0.8);
