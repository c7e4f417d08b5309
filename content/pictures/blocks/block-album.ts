/*
 * Draws the pictures for an album of stickers and for cards with recipes. Each drawing is a string
 * of shapes in which later ones cover earlier ones, so the order of every sum matters. Functions
 * build the book, the cork board and both sizes of recipe card; the smaller scenes are plain
 * constants. The last record gives each drawing the key under which it is found.
 */
import { baker, biscuit, CRUST, DOUGH, dashed, pin } from '../../blocks/kitchen';
import { box, colours, type Drawing, disc, outlined, type Pictures, piped, slab, stroke } from '../../drawing';
import { star } from '../../items/drawings';
import { at, inside, light, oval, patch, rounded, shade, shape } from '../../mascot/pen';

const { ink, white, cream, sand, edge, mint, mintEdge, coral, coralEdge, sun, sunEdge, lilac, sky } = colours;

const part = (width: number, height: number, svg: string): Drawing => ({ width, height, svg });

/** A ring book that lies open: cover, a pile of leaves, and dotted paper. */
function book(): Drawing {
  const [width, height] = [724, 1190];
  // The same box is drawn twice, 14 apart, so that the darker one shows below as the thickness of
  // the cover.
  const cover = (drop: number, fill: string) => box(18, 2.5 + drop, width - 21, height - 19, 40, outlined(fill));
  const leaf = (by: number, fill: string) => box(48, 22 + by, 648 + by, 1120, 22, outlined(fill, 4));
  // Dashes of length 0 leave only a dot every 40, and the rows are 40 apart too, which makes a
  // square grid from 48 down to 1128.
  const dots = Array.from({ length: 28 }, (_, row) => dashed(`M92 ${48 + row * 40}H680`, edge, 5, '0 40'));
  const rings = Array.from({ length: 11 }, (_, index) => {
    const y = 82 + index * 100;
    // The wire starts in the hole at 64 and ends at 11, left of the cover's edge at 18, so it
    // seems to go round the back.
    return disc(64, y, 8, `fill="${ink}"`) + piped(`M62 ${y}C44 ${y - 16} 6 ${y - 14} 11 ${y + 6}`, sun, 8, 3.5);
  });
  const doodles =
    at(112, 88, star(0, 0, 24, outlined(sun, 4)), -14) +
    at(636, 1080, star(0, 0, 20, outlined(mint, 4)), 12) +
    biscuit(128, 1076, 30, coralEdge);
  return part(
    width,
    height,
    cover(14, coralEdge) + cover(0, coral) + leaf(10, sand) + leaf(0, cream) + dots.join('') + rings.join('') + doodles,
  );
}

/** An index card: a coloured head, ruled lines, and a pin in each upper corner. */
function recipe(width: number, height: number, head: number, rule: number, doodles = ''): Drawing {
  // The paper ends 8.5 above the lower edge of the picture, which leaves room for the copy that
  // lies 6 lower as its edge.
  const paper = rounded(2.5, 2.5, width - 5, height - 11, 14);
  // The lines must end above the paper's lower edge: with a head of 80 and a rule of 68 they lie
  // at 155, 223, 291 and 359, and the paper ends at 371.5.
  const lines = Array.from({ length: 4 }, (_, index) => `M16 ${head + 7 + (index + 1) * rule}H${width - 16}`);
  const print = patch(`M0 0H${width}V${head}H0z`, light(mint, 0.15)) + stroke(`M0 ${head}H${width}`, mintEdge, 4);
  // The outline comes after the print, which would otherwise cover its inner half. The single pin
  // is last, in the middle of the upper edge.
  return part(
    width,
    height,
    at(0, 6, shape(paper, edge, 4)) +
      patch(paper, white) +
      inside(paper, print + stroke(lines.join(''), light(sky, 0.3), 2.5)) +
      stroke(paper, ink, 4) +
      doodles +
      pin(width / 2, 14, coral),
  );
}

function cork(): Drawing {
  const [width, height] = [648, 826];
  // Remainders scatter the grains without chance, so each build draws the same board. Grain 1 lies
  // at 57, 133 and grain 2 at 168, 246; none has its middle nearer than 20 to an edge.
  const grains = Array.from({ length: 260 }, (_, index) =>
    disc(
      20 + ((index * index * 37) % 609),
      20 + ((index * 113) % 787),
      2 + (index % 3),
      `fill="${index % 2 ? CRUST : cream}" opacity=".5"`,
    ),
  );
  const frame =
    box(2.5, 2.5, width - 5, height - 5, 26, outlined(CRUST)) +
    box(11, 11, width - 22, height - 22, 18, `fill="${DOUGH}"`);
  return part(width, height, frame + grains.join(''));
}

/** The baker on a shelf. */
const cook = part(
  280,
  330,
  shape('M50 296h26v26zM230 296h-26v26z', shade(CRUST), 4) +
    box(6, 278, 268, 22, 8, outlined(CRUST)) +
    at(8, 36, baker({ looks: 'wink', says: 'cat', mark: 'note' }, 250)) +
    biscuit(240, 252, 28, coralEdge),
);

/** An empty mixing bowl, for a player without a plan. */
const bowl = part(
  180,
  190,
  patch(oval(90, 178, 66, 9), ink, 0.12) +
    box(60, 164, 60, 14, 6, outlined(shade(sky), 4)) +
    shape('M12 104H168C168 148 134 168 90 168S12 148 12 104z', sky, 5) +
    dashed('M36 132Q90 152 144 132', white, 8, '0 18') +
    box(6, 94, 168, 18, 9, outlined(light(sky), 5)),
);

/**
 * The shackle is drawn first, so that the body, which starts at 54, hides its ends at 62.
 */
const lock = part(
  120,
  130,
  piped('M36 62V40a24 24 0 0 1 48 0V62', lilac, 12) +
    box(14, 62, 92, 64, 18, outlined(sunEdge)) +
    box(14, 54, 92, 64, 18, outlined(sun)) +
    disc(60, 80, 9, `fill="${ink}"`) +
    stroke('M60 84V100', ink, 8),
);

/**
 * The gap between 170 and 370 keeps the sweets clear of the pin at 270 on the large card. The
 * first and last get the coral edge.
 */
const sweets = [70, 170, 370, 470].map((x, index) => biscuit(x, 39, 26, index % 3 ? undefined : coralEdge)).join('');

/** The sticker album of themes, and the recipe cards of plans. */
export const pictures: Pictures = {
  'block-album/book': book(),
  'block-album/sheet': slab({
    width: 296,
    height: 380,
    radius: 22,
    face: colours.haze,
    edge: lilac,
    thick: 8,
    line: 4,
  }),
  /** White, so that the game can tint it. */
  'block-album/banner': part(250, 52, shape('M2 2H248L234 26L248 50H2L16 26z', white, 4)),
  'block-album/gap': part(110, 110, dashed(rounded(6, 6, 98, 98, 20), colours.lilacEdge, 3.5, '9 10')),
  'block-album/sticker': part(
    110,
    110,
    box(2, 5, 106, 104, 22, `fill="${ink}" opacity=".25"`) + box(2, 2, 106, 102, 22, outlined(white, 3.5)),
  ),
  'block-album/recipe': recipe(296, 380, 80, 68),
  'block-album/recipe-large': recipe(540, 580, 74, 119, sweets),
  'block-album/cork': cork(),
  'block-album/cook': cook,
  'block-album/bowl': bowl,
  'block-album/lock': lock,
};
