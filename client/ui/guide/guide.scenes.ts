/*
 * Sets up a scene with the tapping hand, 120 to the right of the node seen as "begin".
 */
import { scene } from '#testing';
import { pointingHand } from './guide-hand-ui';

/**
 * The tap rises for 0.45 seconds and falls for 0.25, so 0.7 is where the fingertip is back in
 * place.
 */
export default {
  hand: scene({ after: 0.7 }, async ({ sees }) => pointingHand(await sees('begin'), { x: 120 })),
};
