/*
 * Composes wide posters and files them under the ids of their entries. `poster` stacks the air,
 * what lies behind, the hill and the scene, clips them to a rounded frame and outlines it last.
 * The helpers place a mibo by its feet, a tile by its middle, and rays or stars for the layer
 * behind the hill.
 */
import { type FaceName, faceOnTile } from '../blocks/faces';
import { box, colours, type Drawing, disc, emojiAt, outlined, stroke } from '../drawing';
import { presentBox } from '../mascot/body';
import { at, inside, light, oval, patch, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import type { Source } from '../source';

const { cream, edge, white, mint, lilac, coral, sun, sky, dawn, night } = colours;
const [WIDTH, HEIGHT] = [500, 220];

/** A scene on a hill, in a frame. */
export function poster(air: string, scene: string, behind = '', hill: string = mint): Drawing {
  // Inset by 2 on each side, half of the outline's width of 4, so the line ends exactly at the
  // picture's edge and isn't cut.
  const frame = `M16 2H${WIDTH - 16}q14 0 14 14V${HEIGHT - 16}q0 14 -14 14H16q-14 0 -14 -14V16q0 -14 14 -14z`;
  // Just the cap of a huge oval shows: its top is at 330 - 160 = 170 in the middle, and it falls
  // to about 201 at the sides. It covers the point at y 210 where the rays meet.
  const ground = shape(oval(WIDTH / 2, 330, 420, 160), hill, 4);
  return {
    width: WIDTH,
    height: HEIGHT,
    svg: patch(frame, air) + inside(frame, behind + ground + scene) + stroke(frame, colours.ink, 4),
  };
}

/** Light from the middle of the hill. */
const rays = (colour: string): string =>
  [-80, -48, -16, 16, 48, 80].map((turn) => at(250, 210, patch('M0 0L-56 -400H56z', colour), turn)).join('');

/**
 * A fixed scatter rather than a random one, so the picture is the same on each run: the heights
 * come out as 24, 77, 30, 83, 36, 89 and 42, and the radius alternates between 3 and 4.
 */
const stars = [40, 96, 170, 236, 300, 352, 462]
  .map((x, index) => disc(x, 24 + ((index * 53) % 100), 3 + (index % 2), `fill="${white}"`))
  .join('');

/** A mibo whose feet stand at x, y. */
function mibo(x: number, y: number, colour: string, face: Parameters<typeof portrait>[1], size = 170): string {
  const { width, svg } = portrait(colour, face, size);
  // Moves from the portrait's upper left corner to the feet: x is centred by half the width, and y
  // goes up by the size. Feet at 204 with size 170 put the top at 34.
  return at(x - width / 2, y - size, svg);
}

const tile = (x: number, y: number, turn: number, face: FaceName): string => {
  // The darker box lies 12 units lower than the cream one, and the strip that stays visible is the
  // tile's thickness.
  const stone = box(-56, -46, 112, 112, 24, outlined(edge, 6)) + box(-56, -58, 112, 112, 24, outlined(cream, 6));
  return at(x, y, stone + at(-48, -50, faceOnTile(face)), turn, 0.7);
};

/** The posters by the id of their entry in the server's `gd_board_data.json`. */
const posters: Record<number, Drawing> = {
  1: poster(
    dawn,
    mibo(250, 204, '#FFC4D6', { looks: 'happy', says: 'laugh', mark: 'note' }),
    emojiAt('fireworks', 40, 30, 110) + emojiAt('party-popper', 360, 50, 110),
  ),
  2: poster(
    sky,
    mibo(390, 208, '#A9DFF8', { looks: 'shining', says: 'laugh' }, 186) +
      [-10, 4, 12].map((turn, index) => tile(72 + index * 92, [112, 84, 108][index]!, turn, 'strawberry')).join(''),
    rays(light(sky, 0.35)),
  ),
  3: poster(
    night,
    mibo(150, 204, '#FFE08A', { looks: 'happy', says: 'cat', mark: 'star' }) +
      mibo(270, 196, '#FFC4D6', { looks: 'wink' }, 130) +
      emojiAt('alarm-clock', 356, 112, 92),
    stars + emojiAt('crescent-moon', 384, 18, 72),
    lilac,
  ),
  4: poster(
    light(sun, 0.3),
    at(250, 218, presentBox(coral, white), 0, 0.8) +
      mibo(92, 212, '#C9B8F5', { looks: 'shining', says: 'round' }, 150) +
      mibo(408, 212, '#A9DFF8', { looks: 'happy', says: 'laugh', mark: 'heart' }, 150),
    rays(light(sun, 0.65)),
  ),
};

export const images: Source['images'] = Object.fromEntries(
  Object.entries(posters).map(([id, drawing]) => [`images/board/${id}.png`, drawing]),
);
