/*
 * Draws an open book as one layered SVG, and a bookmark in each of several colours. The parts of
 * the book share fixed coordinates, with the spine at x = 108, so moving one means moving those
 * that touch it.
 */
import { box, colours, type Drawing, emoji, outlined, type Pictures } from '../drawing';

const { cream, sand, edge, ink, white } = colours;
/**
 * Each name ends up in a path, as in mark-coral.
 */
const paints = { coral: colours.coral, sun: colours.sun, mint: colours.mint, lilac: colours.lilac, white };

const line = (path: string, colour: string, width: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" ${more}/>`;

/** The right page, and what the screen shows of the left one. Beneath lie more leaves, and the cover. */
function book(): Drawing {
  // A leaf with a drop reaches further down and half as far to the right: a drop of 24 ends at 718
  // and 920 instead of 706 and 896.
  const leaves = (drop: number, fill: string) => {
    const [right, low] = [706 + drop / 2, 896 + drop];
    const left = `M0 22Q70 14 108 44V${low}Q70 ${low - 22} 0 ${low - 14}Z`;
    const page = `M108 44Q160 8 300 18H${right - 20}Q${right} 18 ${right} 40V${low - 36}Q${right} ${low - 14} ${right - 20} ${low - 14}H300Q160 ${low - 24} 108 ${low}Z`;
    return `<path d="${left}" ${outlined(fill, 4)}/><path d="${page}" ${outlined(fill, 4)}/>`;
  };
  // The darker box lies 12 lower, so a strip of it shows as the cover's thickness. Both start at
  // −40, beyond the left edge of the picture.
  const cover =
    box(-40, 50, 778, 896, 34, outlined(colours.lilacEdge)) + box(-40, 38, 778, 896, 34, outlined(colours.lilac));
  const fold = `<path d="M110 44Q122 35 136 30V882Q122 886 110 893Z" fill="${edge}" opacity=".4"/>`;
  // Dashes of 22 with gaps of 60 make nine stitches over the length of 720.
  const stitches = line('M108 110V830', cream, 3, 'stroke-dasharray="22 60"');
  const hills = `<path d="M140 876Q230 826 330 862Q470 822 560 858Q640 834 703 852Q702 879 686 880H300Q200 874 140 882Z" fill="${colours.mint}" opacity=".55"/>`;
  const corner = `<path d="M706 824Q660 826 654 882Q700 866 706 824Z" ${outlined(sand, 4)}/>`;
  const scribbles = [150, 200, 250, 300].map((y) => line(`M0 ${y}Q40 ${y - 4} 76 ${y + 8}`, edge, 8)).join('');
  // The leaf with the largest drop comes first, so that the edges of the lower ones peek out.
  const pages = leaves(24, edge) + leaves(12, sand) + leaves(0, cream);
  const spine = line('M108 44V896', ink, 5);
  // The stitches lie on the same x as the spine and must come after it to be seen.
  return { width: 742, height: 950, svg: cover + pages + fold + hills + corner + scribbles + spine + stitches };
}

/**
 * The lower corners take up 26 units from each side and from the bottom, just within the borders
 * of 28.
 */
const bookmark = (paint: string): Drawing => ({
  width: 60,
  height: 74,
  borders: [28, 10, 28, 28],
  svg: `<path d="M2 2H58V48Q58 72 34 72H26Q2 72 2 48Z" ${outlined(paint, 4)}/>`,
});

/** The book in which activities explain themselves. */
export const pictures: Pictures = {
  'rule-book/book': book(),
  'rule-book/empty': emoji('leaf-fluttering-in-wind', 150),
  ...Object.fromEntries(Object.entries(paints).map(([name, paint]) => [`rule-book/mark-${name}`, bookmark(paint)])),
};
