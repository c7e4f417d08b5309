/*
 * Pairs an owned and a missing frame for each count of one to five stars. The common icon is two
 * small copies of `faceDown`, tilted against each other.
 */
import { blank, cardBack, faceDown, frame, paleFrame } from '../../album/frames';
import type { Pictures } from '../../drawing';
import { at } from '../../mascot/pen';

export const pictures: Pictures = {
  ...Object.fromEntries(
    [1, 2, 3, 4, 5].flatMap((stars) => [
      [`card/image/frame/owned-${stars}`, frame(stars)],
      [`card/image/frame/missing-${stars}`, paleFrame(stars)],
    ]),
  ),
  'card/image/frame/back': cardBack,
  'card/image/frame/blank': blank,
  'card/image/ui/card-common-icon': {
    width: 100,
    height: 100,
    svg: at(38, 50, faceDown, -14, 0.29) + at(60, 52, faceDown, 10, 0.3),
  },
};
