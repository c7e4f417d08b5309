import { box, colours, emoji, outlined, type Pictures, slab } from '../drawing';
import { parked } from '../toys/ufo';

const rim = slab({ width: 424, height: 108, radius: 32, face: colours.sun, edge: colours.sunEdge, thick: 9 });

/** What the dialogs of a game show. */
export const pictures: Pictures = {
  /** A short row of slots, for tiles that show something. */
  'match/tray': { ...rim, svg: rim.svg + box(13, 13, 398, 74, 22, outlined(colours.plum, 4)) },
  /** From one scene of an explanation down to the next. */
  'match/arrow': {
    width: 56,
    height: 40,
    svg: `<path d="M6 7H50L28 34z" ${outlined(colours.sun, 5)}/>`,
  },
  'match/ufo-icon': { width: 96, height: 84, svg: `<g transform="translate(48 57) scale(.3)">${parked}</g>` },
  'match/bolt': emoji('high-voltage', 64),
};
