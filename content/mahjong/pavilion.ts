/*
 * Draws the parts of a mahjong pavilion as pictures keyed by path. Each function builds one
 * picture from SVG text, and the record at the end calls them while the module loads, so the
 * colour constants must come first. Parts are joined back to front: what is added later covers
 * what came before.
 */
import { box, colours, type Drawing, outlined, type Pictures } from '../drawing';
import { at, curve, inside, light, oval, patch, shade, shape } from '../mascot/pen';
import { around, blossom, centred, glow, lantern, many, scatter, tones } from '../planet/pen';

/** Jade felt, and the red lacquer of the pavilion. */
export const JADE = '#3F9C86';
export const LACQUER = '#D9574F';
const SLATE = '#4C5C9E';

/** Eaves of round tiles over a painted beam. The roof goes on above the picture. */
function eaves(): Drawing {
  // Thirteen arcs of 60 lead back from x 770 to -10, where z closes the shape. Each hangs 22 below
  // y 150, so the tiles reach down to 172.
  const edge = `M-10,-10H770V150${many(13, () => 'a30,22 0 0 1 -60,0')}z`;
  // Ribs are 60 apart at the foot but 56 at the top, so they lean towards x 380, the middle of the
  // picture.
  const ribs = many(14, (rib) => curve(`M${rib * 60 - 10},150L${rib * 56 + 16},-10`, shade(SLATE, 0.7), 5));
  const rows = many(4, (row) => curve(`M-10,${row * 36 + 6}${many(13, () => 'q30,22 60,0')}`, light(SLATE, 0.22), 4));
  const studs = many(7, (stud) => at(stud * 120 + 20, 190, blossom(colours.sun), 0, 0.9));
  // The tiles come after the beam, which starts at y 140, else it would hide their round ends. The
  // blossoms at 190 stay clear below them.
  return {
    width: 760,
    height: 214,
    svg: box(-10, 140, 780, 70, 0, outlined(LACQUER)) + studs + shape(edge, SLATE, 5) + inside(edge, ribs + rows),
  };
}

/**
 * Posts run from y 20 to 90 and are drawn first, so that the rails, at 6 to 24 and 78 to 96, cover
 * both their ends.
 */
function railing(): Drawing {
  const posts = many(13, (post) => box(post * 60 + 12, 20, 16, 70, 0, outlined(shade(LACQUER, 0.3), 4)));
  const rail = (y: number) => box(-10, y, 780, 18, 0, outlined(shade(LACQUER, 0.15), 4));
  return { width: 760, height: 100, svg: posts + rail(6) + rail(78) };
}

/** A twig in bloom that reaches in from the left. */
function bough(): Drawing {
  const twigs = 'M-6,84Q60,80 110,44T214,22M70,70Q110,92 160,84M118,38Q116,20 100,10';
  const flowers = [
    [34, 72, 1.5],
    [76, 56, 1.2],
    [100, 18, 1.3],
    [118, 88, 1.4],
    [140, 34, 1.6],
    [166, 82, 1.1],
    [184, 18, 1.2],
    [216, 24, 1],
  ] as const;
  const bloom = flowers.map(([x, y, size], nth) =>
    at(x, y, blossom(nth % 3 ? tones.pink : light(tones.pink)), nth * 25, size),
  );
  // The same path twice: 5 units of brown over 12 of ink leave an outline of 3.5 on either side.
  return { width: 236, height: 112, svg: curve(twigs, colours.ink, 12) + curve(twigs, '#8A5F58', 5) + bloom.join('') };
}

/** Felt in a wooden rim, with brass at the corners. It stretches. */
function table(): Drawing {
  const corner = shape('M4,62V46Q4,4 46,4H62V21H50Q21,21 21,50V62z', colours.sun, 4);
  const corners = [0, 90, 180, 270].map((turn) => `<g transform="rotate(${turn} 100 100)">${corner}</g>`);
  // Corners turn about 100, 100, the middle of the upper rim, not of the picture. The foot adds 24
  // below, hence a last border of 94 instead of 70. The brass ends at 62, within the borders, and
  // so keeps its form.
  return {
    width: 200,
    height: 224,
    svg:
      box(3, 27, 194, 194, 44, outlined(shade(tones.woodEdge, 0.25))) +
      box(3, 3, 194, 194, 44, outlined(tones.woodEdge)) +
      box(15, 15, 170, 170, 34, outlined(shade(JADE, 0.35), 4)) +
      box(17, 26, 166, 157, 32, `fill="${JADE}"`) +
      corners.join(''),
    borders: [70, 70, 70, 94],
  };
}

/** What is woven into the felt: a wreath around the dial. */
function wreath(): Drawing {
  const thread = light(JADE, 0.14);
  // Sixteen steps of 22.5 degrees make a full turn. Petals reach 240 from the middle, just inside
  // the picture's 245.
  const petals = many(16, (petal) => at(0, 0, patch('M0,-196q-17,-22 0,-44q17,22 0,44z', thread), petal * 22.5));
  return centred(490, 490, curve(oval(0, 0, 184), thread, 5) + curve(oval(0, 0, 172), thread, 2) + petals);
}

function floor(): Drawing {
  const plank = '#6B4F7A';
  const joints = many(8, (row) =>
    curve(`M0,${row * 50}H380M${40 + scatter(row, 1) * 300},${row * 50}v50`, '#563F68', 3),
  );
  return { width: 380, height: 400, svg: box(0, 0, 380, 400, 0, `fill="${plank}"`) + joints };
}

/** A pavilion on a spring night, in parts. */
export const pavilion: Pictures = {
  'mahjong/eaves': eaves(),
  'mahjong/railing': railing(),
  'mahjong/pillar': {
    width: 44,
    height: 24,
    svg: box(3, -10, 38, 44, 0, outlined(LACQUER)) + box(11, 0, 6, 24, 0, `fill="${light(LACQUER, 0.3)}"`),
    borders: [0, 8, 0, 8],
  },
  'mahjong/plinth': {
    width: 84,
    height: 46,
    svg: box(5, 20, 74, 22, 8, outlined(colours.sun)) + box(14, 4, 56, 20, 6, outlined(LACQUER)),
  },
  'mahjong/floor': floor(),
  'mahjong/bough': bough(),
  'mahjong/lantern': around(140, 130, 70, 2, at(0, 0, lantern(colours.coral), 0, 1.5)),
  'mahjong/moon': centred(
    180,
    180,
    glow(0, 0, 90, 90, tones.glow, 0.5) +
      shape(oval(0, 0, 40), tones.glow, 4) +
      patch(oval(-12, -10, 9) + oval(14, 12, 6) + oval(-6, 20, 4), colours.sun, 0.6),
  ),
  'mahjong/table': table(),
  'mahjong/wreath': wreath(),
};
