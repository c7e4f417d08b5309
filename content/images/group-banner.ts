import { box, colours, emojiAt } from '../drawing';
import { lettering } from '../lettering';
import { at } from '../mascot/pen';
import { qrCode } from '../planet/group';
import { ringed, tones } from '../planet/pen';
import type { Source } from '../source';

const { night, sun, white } = colours;

/** For the card that a guild's member sends to the game's service in WeChat, to get the code of the guild's group. */
export const images: Source['images'] = {
  'images/wx-group-qrcode-banner.png': {
    width: 500,
    height: 400,
    svg:
      box(0, 0, 500, 400, 0, `fill="${night}"`) +
      at(78, 84, ringed(34, tones.pink, sun)) +
      at(250, 150, qrCode(), -5, 3) +
      emojiAt('speech-balloon', 376, 40, 96) +
      at(250, 330, lettering('点我加群', { size: 76, fill: white })),
  },
};
