import { box, colours, type Drawing, emoji, outlined, type Pictures, slab } from '../drawing';

/** The faces of types 1 to 16, and of the coin block. */
const faces: Record<number, string> = {
  1: 'rainbow',
  2: 'star',
  3: 'doughnut',
  4: 'strawberry',
  5: 'tulip',
  6: 'cupcake',
  7: 'avocado',
  8: 'rocket',
  9: 'lollipop',
  10: 'watermelon',
  11: 'blueberries',
  12: 'spiral-shell',
  13: 'crescent-moon',
  14: 'teacup-without-handle',
  15: 'kite',
  16: 'lemon',
  24: 'coin',
};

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
  return { width: 120, height: 135, svg: box(3, 0, width, height, radius + 2.5, 'fill="#4C3C71" fill-opacity=".46"') };
}

/** Where taken tiles wait. */
function tray(well: string, frame: string, edge: string): Drawing {
  const rim = slab({ width: 100, height: 151, radius: 36, face: frame, edge, thick: 10 });
  return { ...rim, svg: rim.svg + box(14.5, 14.5, 71, 112, 28, outlined(well, 4)) };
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
  'block/spark': { ...emoji('star', 32) },
  'block/tray': tray(colours.plum, colours.sun, colours.sunEdge),
  'block/tray-night': tray('#463C70', colours.lilac, colours.lilacEdge),
  ...Object.fromEntries(Object.entries(faces).map(([type, name]) => [`block/daily/block_${type}`, emoji(name, 80)])),
};
