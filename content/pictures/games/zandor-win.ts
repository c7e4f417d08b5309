/*
 * Draws the flag and the round stand for the winner, each around its own origin: the flag around
 * the foot of its pole, the stand around the middle of its upper face.
 */
import { colours, type Pictures } from '../../drawing';
import { curve, light, oval, patch, shape } from '../../mascot/pen';
import { around, centred, star, tones } from '../../planet/pen';

/**
 * The wide ink line under the narrower wooden one leaves 4 of ink on either side as the pole's
 * outline.
 */
const flag =
  curve('M0,0V-250', colours.ink, 15) +
  curve('M0,0V-250', tones.wood, 7) +
  shape('M-4,-240Q-40,-256 -70,-238T-124,-236L-104,-198L-124,-160Q-98,-146 -70,-162T-4,-164z', colours.coral, 5) +
  patch(star(-52, -203, 23), colours.cream) +
  shape(oval(0, -256, 11), colours.sun, 4);

/**
 * The side goes first, 26 deep, and the top covers its upper part.
 */
const stand =
  shape('M-310,0v26a310,56 0 0 0 620,0v-26z', tones.woodEdge, 5) +
  shape(oval(0, 0, 310, 56), tones.wood, 5) +
  curve(oval(0, 0, 276, 42), light(tones.wood, 0.45), 4);

/** Where the winner of the block-moving game stands. The flag's foot is its lower right corner. */
export const pictures: Pictures = {
  'zandor-win/flag': around(146, 280, 130, 272, flag),
  'zandor-win/stand': centred(630, 176, stand),
};
