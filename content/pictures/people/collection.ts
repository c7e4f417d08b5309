/*
 * Draws the two tabs of the collection and the icons for blocks and cards. The tabs differ in
 * colour alone, so switching between them moves nothing.
 */
import { box, colours, type Drawing, emojiAt, outlined, type Pictures, slab } from '../../drawing';

const { cream, edge, lilac, sand, sky, white } = colours;

const tab = (face: string): Drawing => slab({ width: 76, height: 128, radius: 30, face });
/**
 * Both cards turn around the same point, low in the middle of the icon, by -14 and 12 degrees, so
 * they spread like a fan.
 */
const turned = (degrees: number, svg: string): string => `<g transform="rotate(${degrees} 32 50)">${svg}</g>`;

const tile = slab({ width: 54, height: 60, radius: 13, face: cream, edge, thick: 8, line: 4 });

/** The frame of the collection. */
export const pictures: Pictures = {
  'collection/tab-idle': tab(sand),
  'collection/tab-selected': tab(lilac),
  'collection/block': {
    width: 64,
    height: 64,
    svg: `<g transform="translate(5 2)">${tile.svg}${emojiAt('strawberry', 9, 8, 36)}</g>`,
  },
  'collection/card': {
    width: 64,
    height: 64,
    svg:
      turned(-14, box(13, 9, 34, 46, 6, outlined(sky, 4))) +
      turned(12, box(17, 9, 34, 46, 6, outlined(white, 4)) + emojiAt('star', 21, 19, 26)),
  },
};
