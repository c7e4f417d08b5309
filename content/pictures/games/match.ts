import { box, colours, type Drawing, emoji, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { parked } from '../../toys/ufo';
import { wells } from '../blocks/block';

const FLOOR = '#8E70A6';
const rim = slab({ width: 424, height: 108, radius: 32, face: colours.sun, edge: colours.sunEdge, thick: 9 });

/** A strip of cloth with forked ends, and arrows that point up (1) or down (−1) beside the room for its words. */
function banner(face: string, edge: string, way: 1 | -1): Drawing {
  const chevrons = [62, 94].map((y) => piped(`M92 ${y + 10 * way}l22 ${-20 * way}l22 ${20 * way}`, colours.sun, 11));
  const end =
    `<path d="M110 44H6L38 108L6 174H110z" ${outlined(edge)}/>` +
    `<path d="M62 142L110 174V142z" ${outlined(colours.plum)}/>`;
  const both = (half: string) => `${half}<g transform="matrix(-1 0 0 1 720 0)">${half}</g>`;
  const cloth = box(60, 4, 600, 142, 18, outlined(face)) + stroke('M86 19H420M444 19H470', '#ffffff8c', 7);
  return { width: 720, height: 180, svg: both(end) + cloth + both(chevrons.join('')) };
}

/** What the dialogs of a game show. */
export const pictures: Pictures = {
  /** A short row of slots, for tiles that show something. */
  'match/tray': {
    ...rim,
    borders: undefined,
    svg: rim.svg + box(13, 13, 398, 74, 22, outlined(FLOOR, 4)) + wells(5, 78, 0.52, { x: 212, y: 50 }, FLOOR),
  },
  /** From one scene of an explanation down to the next. */
  'match/arrow': {
    width: 56,
    height: 40,
    svg: `<path d="M6 7H50L28 34z" ${outlined(colours.sun, 5)}/>`,
  },
  'match/ufo-icon': { width: 96, height: 84, svg: `<g transform="translate(48 57) scale(.3)">${parked}</g>` },
  'match/banner-harder': banner(colours.coral, colours.coralEdge, 1),
  'match/banner-easier': banner(colours.mint, colours.mintEdge, -1),
  'match/bolt': emoji('high-voltage', 64),
};
