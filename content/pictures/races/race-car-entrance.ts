import { colours, emoji, emojiAt, type Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { kartBody, wheel } from '../../race-car/figures';

/** What the hall shows of the car race. */
export const pictures: Pictures = {
  'race-car/image/entrance': {
    width: 100,
    height: 90,
    svg:
      emojiAt('chequered-flag', 32, 0, 58) +
      at(51, 86, kartBody(colours.coral, colours.sun) + wheel(-29, 14) + wheel(36, 12), 0, 0.74),
  },
  'race-car/image/gas-small': emoji('battery', 60),
};
