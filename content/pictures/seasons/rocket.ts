import { colours, type Pictures } from '../../drawing';
import { oval, patch, shape } from '../../mascot/pen';
import { around, centred, glow, sparkle, star, tones } from '../../planet/pen';
import { cabin, flame, hull } from '../../sign-in/pen';

/** What the flights by night and at dusk have in common. */
export const pictures: Pictures = {
  'rocket/hull': centred(220, 400, hull()),
  'rocket/cabin': centred(120, 184, cabin()),
  'rocket/flame': around(90, 122, 45, 0, flame()),
  'rocket/star': centred(30, 30, patch(sparkle(0, 0, 14), tones.glow)),
  'rocket/point': centred(40, 40, shape(oval(0, 0, 15), colours.haze, 4) + patch(oval(0, 0, 6), colours.lilacEdge)),
  'rocket/today': centred(110, 110, glow(0, 0, 54, 54, tones.glow, 0.9) + shape(star(0, 0, 30), colours.sun, 4)),
};
