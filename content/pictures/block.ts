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

/** The tiles of the daily game. */
export const pictures: Pictures = {
  'block/daily/block_bg': back(colours.cream, colours.edge),
  'block/daily/blackMask': shade(),
  'block/tray': tray(colours.plum, colours.sun, colours.sunEdge),
  'block/tray-night': tray('#463C70', colours.lilac, colours.lilacEdge),
  ...Object.fromEntries(Object.entries(faces).map(([type, name]) => [`block/daily/block_${type}`, emoji(name, 80)])),
};
