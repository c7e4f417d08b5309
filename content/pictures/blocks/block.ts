import { dailyFaces } from '../../blocks/faces';
import { box, colours, type Drawing, disc, outlined, type Pictures, slab } from '../../drawing';
import { star } from '../../items/drawings';
import { mix } from '../../mascot/pen';

/** A tile: the lower edge of one shows above the face of the next. */
const tile = { width: 114, height: 135, radius: 22, thick: 20 } as const;

export function back(face: string, edge: string): Drawing {
  const light = `<path d="M13 20Q13 11 23 11H62" fill="none" stroke="#fff" stroke-width="7.5" stroke-linecap="round"/>`;
  const { svg } = slab({ ...tile, face, edge, detail: light });
  return { width: 120, height: 135, svg: `<g transform="translate(3)">${svg}</g>` };
}

/** What lies over a covered tile, in its outline. */
export function shade(): Drawing {
  const { width, height, radius } = tile;
  return { width: 120, height: 135, svg: box(3, 0, width, height, radius + 2.5, 'fill="#45337A" fill-opacity=".42"') };
}

/** Hollows side by side in the middle of a width, each for a tile of that scale. */
export function wells(
  count: number,
  pitch: number,
  scale: number,
  middle: { x: number; y: number },
  floor: string,
): string {
  const [width, height, radius] = [110 * scale, 126 * scale, 22 * scale];
  return Array.from({ length: count }, (_, index) => {
    const [x, y] = [middle.x + (index - (count - 1) / 2) * pitch - width / 2, middle.y - height / 2];
    const wall = box(x, y, width, height, radius, `fill="${mix(floor, colours.ink, 0.75)}"`);
    return wall + box(x, y + 9 * scale, width, height - 9 * scale, radius, `fill="${mix(floor, colours.ink, 0.38)}"`);
  }).join('');
}

/** Where taken tiles wait: a well for each of seven. */
function tray(floor: string, frame: string, edge: string): Drawing {
  const { width, height, svg } = slab({ width: 716, height: 151, radius: 36, face: frame, edge, thick: 10 });
  const bed = box(13.5, 12.5, width - 27, 118, 26, outlined(floor, 4));
  return { width, height, svg: svg + bed + wells(7, 96, 0.8, { x: width / 2, y: 71.5 }, floor) };
}

/** What spreads from a triple. */
function ring(): Drawing {
  const line = (colour: string, width: number) =>
    disc(80, 80, 68, `fill="none" stroke="${colour}" stroke-width="${width}"`);
  return { width: 160, height: 160, svg: line(colours.sun, 18) + line(colours.white, 9) };
}

/** The edge of a tile that changes its face: every corner has another colour. */
function rainbow(): Drawing {
  const arcs = [colours.coral, colours.sun, colours.mint, colours.lilac].map((colour, corner) => {
    const turn = `rotate(${corner * 90} 60 57.5)`;
    return `<path d="M11 57.5V31Q11 9.500 32.500 9.500H60" transform="${turn}" fill="none" stroke="${colour}" stroke-width="8"/>`;
  });
  return { width: 120, height: 135, svg: arcs.join('') };
}

/** The power in a golden tile: four pieces, one on top of the other. */
const charge = { width: 18, height: 84 };
const charged = box(3, 3, 12, 78, 6, `fill="${colours.coral}"`);
const pieces = [22, 41, 60].map((y) => `<path d="M3 ${y + 1}H15" stroke="${colours.ink}" stroke-width="3"/>`).join('');

/** One moment of the light that runs over a tile; the first is the last to be seen. */
function gleam(moment: number): Drawing {
  const x = 150 - moment * 17;
  const face = `<clipPath id="face">${box(5.5, 2.5, 109, 110, 20, '')}</clipPath>`;
  const ray = `<path d="M${x} -10h26l-50 140h-26zM${x + 36} -10h8l-50 140h-8z" fill="#fff" fill-opacity=".75"/>`;
  return { width: 120, height: 135, svg: `${face}<g clip-path="url(#face)">${ray}</g>` };
}

const gleams = Array.from({ length: 11 }, (_, index) => [`block/daily/ref${index + 1}`, gleam(index + 1)]);

/** The tiles of the daily game. */
export const pictures: Pictures = {
  'block/daily/block_bg': back(colours.cream, colours.edge),
  'block/daily/block_bg_change': back('#F4EDFF', colours.lilac),
  'block/daily/block_bg_gold': back('#FFE7A3', colours.sunEdge),
  'block/daily/block_bg_top': rainbow(),
  'block/daily/gold_pro': { ...charge, svg: charged },
  'block/daily/gold_line': { ...charge, svg: box(2, 2, 14, 80, 7, outlined('none', 4)) + pieces },
  ...Object.fromEntries(gleams),
  'block/daily/blackMask': shade(),
  /** White, so that the game can tint it. */
  'block/spark': { width: 48, height: 48, svg: star(24, 26, 21, outlined(colours.white, 4)) },
  'block/ring': ring(),
  'block/tray': tray('#8E70A6', colours.sun, colours.sunEdge),
  'block/tray-world': tray('#5F8F7A', colours.coral, colours.coralEdge),
  'block/tray-night': tray('#5E5296', colours.lilac, colours.lilacEdge),
  ...Object.fromEntries(Object.entries(dailyFaces).map(([type, face]) => [`block/daily/block_${type}`, face])),
};
