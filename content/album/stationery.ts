/*
 * Builds the album's furniture as SVG: the desk, its cover and pages, the pockets, badges and
 * sash, and two larger pictures. Pieces come in two forms: a Drawing carries its own width and
 * height, while a bare string is drawn around 0, 0 for the caller to place. What depends on a
 * size, a colour or a bag is a function; the plain pieces are built once, when the module loads.
 * For the season's picture, data runs from seasons through sceneOf, which paints a card's scene,
 * to framed, which lays the frame over it.
 */
import { glints, posed } from '../cards/props';
import { colours, type Drawing, slab } from '../drawing';
import { pink, sky, wood } from '../mascot/dyes';
import { at, curve, INK, inside, light, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { block, each, emblem, gleam, solid, starPath, tube } from '../mascot/wear/tailor';
import { villager } from '../outdoors';
import { star } from '../planet/pen';
import { airOf, backdrop } from './backdrops';
import type { Bag } from './bags';
import { faceDown, framed } from './frames';
import { sceneOf } from './scenes';
import { seasons } from './seasons';

/** The album and what lies around it on the desk. */

const { cream, sand, edge, coral, coralEdge, sun, white } = colours;
/**
 * The cover, the ring, the closed album and the sleeper's album mix their darker and lighter tones
 * from this one, so a change here recolours them together.
 */
const CLOTH = '#5FB3B0';

/**
 * The dashes are set on the group because the path inside inherits them. They are 12 long with
 * gaps of 10, whatever the width of the thread.
 */
export const stitches = (path: string, colour: string, width = 3.5): string =>
  `<g stroke-dasharray="12 10">${curve(path, colour, width)}</g>`;

/** Boards that run down the screen. It is stretched, and so is its grain. */
export const desk: Drawing = {
  width: 500,
  height: 400,
  svg: [0, 1, 2, 3, 4]
    .map((board) =>
      at(
        board * 100,
        0,
        patch(block(0, 0, 100, 400, 0), board % 2 ? wood : light(wood, 0.12)) +
          curve(`M0,0V400`, shade(wood, 0.4), 3) +
          curve(
            `M24,${board * 9}v90M70,${330 - board * 30}v80M48,${380 - board * 70}v60M82,${40 - board * 20}v50`,
            shade(wood, 0.14),
            2,
          ),
      ),
    )
    .join(''),
};

export function cover(width: number, height: number): Drawing {
  const corner = solid('M3,70V36Q3,3 36,3H70Q66,30 46,34Q36,36 34,46Q30,66 3,70z', sun, '', 5);
  // Here x and y are flags, 0 or 1, not places. A 1 moves the origin to the far side and mirrors
  // the piece back inwards. The lower pieces start 14 higher, above the slab's thick edge: at a
  // height of 200, the point at y 3 lands at 186 - 3 = 183.
  const flipped = (x: number, y: number) =>
    `<g transform="translate(${x ? width : 0} ${y ? height - 14 : 0}) scale(${x ? -1 : 1} ${y ? -1 : 1})">${corner}</g>`;
  // The seam keeps 14 from the sides and the top, but 28 from the bottom, since 14 of that is the
  // thick edge. The corner pieces come after it and cover its bends.
  const detail =
    stitches(block(14, 14, width - 14, height - 28, 26), light(CLOTH, 0.7), 3) +
    flipped(0, 0) +
    flipped(1, 0) +
    flipped(0, 1) +
    flipped(1, 1);
  // The borders must follow the spread to win over any that slab returns. A corner piece reaches
  // 70 inwards, so 74 holds it; the last border adds the 14 by which the lower pieces are raised.
  return {
    ...slab({ width, height, radius: 34, face: CLOTH, edge: shade(CLOTH, 0.35), thick: 14, line: 6, detail }),
    borders: [74, 74, 74, 88],
  };
}

export const page = slab({ width: 100, height: 100, radius: 22, face: cream, edge: sand, thick: 10, line: 4 });

/** Holds two pages together. */
export const ring: Drawing = {
  width: 36,
  height: 76,
  svg:
    each('18,14 18,62', patch(oval(0, 0, 12, 10), shade(CLOTH, 0.5))) +
    tube('M18,14V62', sun, 9) +
    gleam('M17,18V40', 3),
};

/** What a card or a bag is stuck into. */
export const pocket = (width: number, height: number): Drawing => ({
  width,
  height,
  svg:
    patch(block(0, 0, width, height, 24), sand) + stitches(block(5, 5, width - 5, height - 5, 20), shade(edge, 0.1), 3),
});

/** The cloth front of a bag's pocket, over which its mibo looks. */
export function pouch(colour: string): Drawing {
  // The same outline, drawn further in as the inset grows: 3 gives the edge and 15 the seam, 12
  // inside it. The upper edge sags by 17 in its middle. The numbers 32, 174 and 178 stay put, so
  // the lower corners get tighter and the inset must stay below 32.
  const cut = (inset: number) =>
    `M${inset},${inset}Q103,${inset + 34} ${206 - inset},${inset}V178Q${206 - inset},${210 - inset} 174,${210 - inset}H32Q${inset},${210 - inset} ${inset},178z`;
  return { width: 206, height: 210, svg: solid(cut(3), colour, '', 5) + stitches(cut(15), white, 3) };
}

/** A woven badge with the bag's rarest thing. */
export function emblemOf({ backdrop: place, cards }: Bag): Drawing {
  // Takes the last card for the rarest, so the order of the bag's cards matters, and a bag without
  // cards would throw.
  return {
    width: 120,
    height: 120,
    svg:
      shape(scallops(60, 60, 52, 52, 16), cream, 4) +
      shape(oval(60, 60, 44), light(airOf(place), 0.25), 3) +
      emblem(cards.at(-1)!.thing, 60, 60, 72),
  };
}

/** A meadow with a clothesline full of cards. The season's mibo runs in its middle. */
export function seasonArt(): Drawing {
  const { bags } = seasons.find(({ id }) => id === 105)!;
  // Here x, y is the point on the line, and card and peg turn around it together. At 0.38 a card
  // is about 103 high, so moving it down by 50 puts its top edge just under the peg, which is
  // drawn last.
  const hung = (x: number, y: number, turn: number, bag: number, slot: number) => {
    const card = bags[bag]!.cards[slot]!;
    return at(
      x,
      y,
      at(0, 50, framed(sceneOf(card, bags[bag]!), card.stars), 0, 0.38) + shape(block(-5, -12, 5, 10, 3), coral, 3),
      turn,
    );
  };
  const photo = block(10, 10, 610, 310, 14);
  // The pegs must follow the curve of the line. At x 168 it is 0.27 of the way along, which gives
  // 50 + 2 * 0.27 * 0.73 * 60, or about 74. A new curve needs new heights.
  const scene =
    at(0, 0, backdrop('farm', { width: 380, pan: 30 }), 0, 1.65) +
    curve('M0,50Q310,110 620,50', INK, 3) +
    hung(74, 62, 7, 0, 3) +
    hung(168, 74, 3, 1, 4) +
    hung(452, 74, -3, 2, 7) +
    hung(546, 62, -7, 0, 8) +
    at(84, 296, posed({ fluff: pink }, 'keen'), 4, 0.36) +
    at(536, 296, posed({ fluff: sky }, 'glad'), -4, 0.36) +
    glints([232, 110, 0.8], [396, 140, 0.6]);
  return {
    width: 620,
    height: 320,
    svg: shape(block(2, 2, 618, 318, 20), white, 4) + inside(photo, scene) + curve(photo, INK, 3),
  };
}

/** The album closed, around 0, 0. */
export const closedAlbum =
  solid(block(-30, -30, 34, 38, 8), cream, '', 4) +
  solid(block(-34, -36, 32, 30, 8), CLOTH, patch(block(-34, -36, -22, 30, 0), shade(CLOTH, 0.3)), 4) +
  at(5, -2, shape(starPath, sun, 3.4), 0, 1.15);

export const smallCard = at(0, 0, faceDown, 0, 0.2);

/** The sash that says what a complete season pays, around 0, 0. */
export const sash =
  [1, -1]
    .map((side) => `<g transform="scale(${side} 1)">${shape('M150,-14H232L212,12L232,38H150z', coralEdge, 4.5)}</g>`)
    .join('') +
  solid(block(-186, -28, 186, 28, 10), coral, '', 4.5) +
  stitches('M-172,-19H172M-172,19H172', light(coral, 0.6), 2.5);

/** Between two seasons: bare pockets on the wall, and somebody who has nodded off beside the closed album. */
export function betweenSeasons(): Drawing {
  const [width, height] = [676, 1052];
  const frame = block(2.5, 2.5, width - 2.5, height - 2.5, 34);
  const wall = '#E6DCFB';
  const bare = (x: number, y: number, turn: number) => {
    const edges = block(-66, -88, 66, 88, 18);
    return at(
      x,
      y,
      patch(edges, light(wall, 0.45)) + stitches(edges, '#B7A3EA', 4) + patch(star(0, 0, 24), '#D3C5F6'),
      turn,
    );
  };
  const dozing =
    villager(424, 844, 250, '#FFD98A', 'closed', 'round') +
    [0, 1, 2]
      .map((index) =>
        at(520 + index * 32, 640 - index * 42, curve('M-9,-10H9L-9,10H9', '#9C86DB', 6), 8, 0.8 + index * 0.35),
      )
      .join('');
  // The shadow stays outside the tilted group, so it lies flat. The spine is painted last and
  // hides the left side of the seam.
  const album =
    patch(oval(218, 846, 150, 16), INK, 0.16) +
    at(
      212,
      722,
      solid(block(-112, -126, 112, 126, 20), CLOTH, '', 5) +
        stitches(block(-98, -112, 98, 112, 12), light(CLOTH, 0.7), 3) +
        shape(scallops(0, -4, 58, 58, 14), cream, 4) +
        shape(star(0, -4, 38), sun, 4) +
        patch(block(-112, -126, -84, 126, 8), shade(CLOTH, 0.3)),
      -4,
    );
  // The floor runs 10 past the picture, so that its outline shows only along the top. The frame's
  // line is drawn after the clipping, which would otherwise cut away its outer half.
  return {
    width,
    height,
    svg:
      inside(
        frame,
        patch(frame, wall) +
          [136, 338, 540].map((x, index) => bare(x, 150 + (index % 2) * 10, index * 4 - 4)).join('') +
          [136, 338, 540].map((x, index) => bare(x, 372 - (index % 2) * 8, 3 - index * 3)).join('') +
          shape(`M-10,800H${width + 10}V${height + 10}H-10z`, light(wood, 0.2), 5) +
          [868, 940].map((y) => curve(`M0,${y}H${width}`, shade(wood, 0.1), 4)).join('') +
          patch(oval(338, 858, 290, 46), coral, 0.55) +
          stitches(oval(338, 858, 272, 36), white, 4) +
          album +
          dozing,
      ) + curve(frame, INK, 5),
  };
}
