/*
 * Draws an emoji for each way and two marks for a chosen card. Both marks take their size from
 * `CARD`, so they follow it when it changes.
 */
import { CARD } from '../../album/frames';
import { colours, emoji, type Pictures } from '../../drawing';
import { curve } from '../../mascot/pen';
import { block } from '../../mascot/wear/tailor';

const ways = {
  daily: 'puzzle-piece',
  world: 'world-map',
  zandor: 'framed-picture',
  'stack-card': 'ring-buoy',
  wheel: 'ferris-wheel',
  friends: 'love-letter',
  guild: 'ringed-planet',
};

const MARGIN = 22;
/**
 * The margin is added on both sides, so a mark is 44 wider and higher than the card.
 */
const [width, height] = [CARD.width + 2 * MARGIN, CARD.height + 2 * MARGIN];
const [right, bottom] = [width - 14, height - 14];
/**
 * Four open corners, 14 from the edge. The thicker line reaches 9.5 to each side and so stays
 * inside the picture; the coral one over it leaves 4 of ink on both sides.
 */
const corners = `M14,66V40Q14,14 40,14H66M${right - 52},14h26q26,0 26,26v26M${right},${bottom - 52}v26q0,26 -26,26h-26M66,${bottom}h-26q-26,0 -26,-26v-26`;

export const pictures: Pictures = {
  ...Object.fromEntries(Object.entries(ways).map(([way, name]) => [`card/image/ways/${way}`, emoji(name, 76)])),
  'card/image/ways/chosen': { width, height, svg: curve(corners, colours.ink, 19) + curve(corners, colours.coral, 11) },
  'card/image/ways/chosen-ground': {
    width,
    height,
    svg: `<path d="${block(10, 10, width - 10, height - 10, 32)}" fill="${colours.sun}"/><path d="${block(26, 26, width - 26, height - 26, 20)}" fill="${colours.cream}"/>`,
  },
};
