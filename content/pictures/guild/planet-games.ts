/*
 * Draws the list of games as two layers: a row with sky and hill, and an emblem in a picture of
 * its own that stands on the hill. The table `games` holds both colours and the emblem for a name,
 * and the export turns an entry into the two pictures. An entry's position also seeds the glitter
 * of its row, so a game put in between changes the sky of those after it.
 */
import { box, colours, type Drawing, emoji, emojiAt, outlined, type Pictures, piped } from '../../drawing';
import { plainLettering } from '../../lettering';
import { at, curve, inside, light, oval, patch, shade, shape } from '../../mascot/pen';
import { around, globe, many, scatter, sparkle, star, tones } from '../../planet/pen';

const { ink, white, cream, edge, coral, sun, mint, lilac, sky } = colours;
/**
 * The outlines follow these numbers, but the hill, its shadow and the glitter stand at fixed
 * places and have to be moved by hand if the width changes.
 */
const [WIDTH, HEIGHT] = [630, 148];

const rounded = (top: number, bottom: number): string =>
  `M33,${top}H${WIDTH - 33}q30,0 30,30V${bottom - 30}q0,30 -30,30H33q-30,0 -30,-30V${top + 30}q0,-30 30,-30z`;
/**
 * The face ends at 137 and the side beneath it at 145, so 8 of the side show as a rim below. The
 * mask runs from 1 to 147 and so spans both.
 */
const FACE = rounded(3, HEIGHT - 11);

/** A game's row: a sky in its colour, and at the right the hill on which its emblem stands. */
function card(colour: string, land: string, number: number): Drawing {
  // Seven sparkles, 42 apart from x 330 on, so the left part of the row stays calm. The second
  // seed is shifted by 9 to keep a sparkle's size apart from its height.
  const glitter = many(7, (index) => {
    const [x, y] = [330 + 42 * index, 16 + 60 * scatter(index, number)];
    return patch(sparkle(x, y, 5 + 7 * scatter(index, number + 9)), white, 0.85);
  });
  const view =
    patch(FACE, light(colour, 0.3)) +
    patch(oval(505, 110, 150), light(colour, 0.55)) +
    glitter +
    shape(oval(520, 330, 300, 226), land, 4) +
    patch(oval(505, 122, 84, 9), shade(land, 0.24));
  return {
    width: WIDTH,
    height: HEIGHT,
    svg: shape(rounded(11, HEIGHT - 3), shade(colour, 0.3), 5) + inside(FACE, view) + curve(FACE, ink, 5),
  };
}

/** A piece of a board game around 0, 0. */
const piece = (face: string, width = 64, height = 64, side: string = edge): string =>
  box(-width / 2, 7 - height / 2, width, height, 12, outlined(side, 4)) +
  box(-width / 2, -height / 2, width, height, 12, outlined(cream, 4)) +
  face;
/**
 * `emojiAt` wants the upper left corner, so half the size is taken off: at 46 the emoji starts at
 * -23, -23.
 */
const thing = (name: string, size = 46): string => emojiAt(name, -size / 2, -size / 2, size);
/** `width` is how wide the sign is, as a part of its size. */
const sign = (words: string, size: number, width = 1): string =>
  at((-size * width) / 2, 0, plainLettering(words, size));

const berry = piece(thing('strawberry'));
/** An animal in a swimming ring, afloat on 0, 0. */
const swimmer = (name: string, colour: string): string =>
  shape(oval(0, -22, 46, 20), colour, 4) +
  at(0, -52, thing(name, 66)) +
  shape('M-46,-24Q0,-4 46,-24Q46,0 0,2T-46,-24z', colour, 4) +
  curve('M-22,-12v7M22,-12v7', white, 8);
const lands = patch(
  'M-52,-14q22,-24 36,0t-10,32q-24,0 -26,-32zM10,-30q34,-8 40,18t-20,24q-12,-20 -20,-42zM0,34q20,-10 28,12H0z',
  tones.leaf,
);

/** The colours of each game's sky and hill, and its emblem, which stands on 0, 0. */
const games: Record<string, [sky: string, hill: string, emblem: string]> = {
  daily: [sun, mint, at(-62, -42, berry, -12) + at(62, -42, berry, 12) + at(0, -66, berry, 0, 1.14)],
  worldChallenge: [
    sky,
    lilac,
    at(-8, -58, globe(52, '#8FD3F4', lands)) +
      emojiAt('airplane', 34, -122, 58) +
      emojiAt('round-pushpin', -58, -124, 48),
  ],
  mahjong: [
    mint,
    tones.wood,
    many(3, (index) => {
      // One character to a tile, which works because each of the three is a single unit of the
      // string. The tiles stand at x -62, 0 and 62, tilted by -9, 0 and 9 degrees, with the middle
      // one 16 higher.
      const tile = piece(sign('东中发'[index]!, 42), 58, 80, tones.leafEdge);
      return at(62 * (index - 1), index === 1 ? -66 : -50, tile, 9 * (index - 1));
    }),
  ],
  fennix: [
    coral,
    sun,
    box(-86, -92, 172, 88, 18, outlined(light(mint, 0.3), 4)) +
      at(-40, -52, piece(sign('3', 48, 0.6))) +
      at(40, -52, piece(sign('7', 48, 0.6))) +
      shape(star(76, -98, 22), sun, 4),
  ],
  zandor: [
    lilac,
    tones.pink,
    at(-58, -40, piece(thing('carrot'))) +
      at(58, -40, piece(thing('carrot'))) +
      piped('M-48,-92Q0,-126 44,-94M42,-114L46,-92L24,-88', coral, 8),
  ],
  stackCard: [
    tones.pink,
    '#8FD3F4',
    at(44, -18, swimmer('frog', sun), 8) + at(-46, -6, swimmer('rabbit-face', coral), -6, 1.1),
  ],
};

/**
 * 0, 0 lies at 108, 128 of the picture, 4 above its lower edge, so an emblem has about 128 of
 * height to use.
 */
const emblem = (svg: string): Drawing => around(216, 132, 108, 128, svg);

/** The rows of the guild's list of games. */
export const pictures: Pictures = {
  ...Object.fromEntries(
    Object.entries(games).flatMap(([name, [colour, land, svg]], number) => [
      [`planet-games/${name}`, card(colour, land, number)],
      [`planet-games/${name}-emblem`, emblem(svg)],
    ]),
  ),
  'planet-games/orrim-emblem': emblem(emojiAt('puzzle-piece', -84, -100, 92) + emojiAt('game-die', 0, -116, 84)),
  'planet-games/mask': { width: WIDTH, height: HEIGHT, svg: patch(rounded(1, HEIGHT - 1), tones.deep, 0.36) },
  'planet-games/lock': emoji('locked', 64),
};
