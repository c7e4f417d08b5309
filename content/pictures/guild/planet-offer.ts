/*
 * Draws the recruiting board: the wall it hangs on, the tickets, and the gate that shows a
 * traveller. Wall and gate count from their upper left corner and cut their views to a frame,
 * while tickets are drawn around 0, 0 and get a backing and a pin from `pinned`. The draft has
 * neither, as it does not hang yet.
 */
import { box, colours, type Drawing, disc, emojiAt, outlined, type Pictures } from '../../drawing';
import { at, curve, inside, light, mirrored, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { centred, globe, glow, many, ringed, scatter, sparkle, tones } from '../../planet/pen';
import { ticket } from '../../planet/ticket';
import { parked } from '../../toys/ufo';

const { ink, white, coral, sun, mint, lilac, lilacEdge, sky, night, nightEdge, haze } = colours;

const stars = (count: number, width: number, height: number): string =>
  many(count, (index) => {
    const [x, y] = [width * scatter(index, 11), height * scatter(index, 12)];
    // Squaring the value keeps most sparkles small and lets a few grow large: 0.5 gives a size of
    // 4, and 1 gives 8.5.
    return patch(sparkle(x, y, 2.5 + 6 * scatter(index, 13) ** 2), white, 0.85);
  });

/** A long window at the top, in which ships come and go. */
function departures(): string {
  const frame = rounded(22, 18, 656, 98, 44);
  const view =
    patch(frame, tones.deep) +
    glow(350, 130, 380, 90, tones.pink, 0.7) +
    stars(34, 700, 120) +
    at(96, 62, ringed(24, tones.pink, sun, '', 3)) +
    at(640, 118, globe(62, mint)) +
    `<path d="M150,116Q260,104 326,74" fill="none" stroke="${white}" stroke-width="5" stroke-linecap="round" stroke-dasharray="2 13"/>` +
    at(362, 62, emojiAt('rocket', -36, -36, 72), 22) +
    at(500, 84, parked, -8, 0.26);
  // The outlines come after the cut, so they keep their full width. The narrow stroke on the wide
  // one leaves 4 of ink on either side.
  return inside(frame, view) + curve(frame, ink, 13) + curve(frame, haze, 5);
}

/** The hall of a space-port: a window, a board with holes for pins, and a counter with a display. */
function wall(): Drawing {
  // Column and row come from one index: 20 is column 1 in row 1, at 78, 199. The last hole lies at
  // 656, 829, still within the board.
  const holes = many(19 * 20, (index) =>
    disc(44 + 34 * (index % 19), 164 + 35 * Math.floor(index / 19), 3, `fill="${nightEdge}"`),
  );
  const lamps = many(5, (index) => disc(30 + index * 160, 864, 7, outlined([coral, sun, mint][index % 3]!, 3)));
  // The board ends at 854 and the counter starts at 864; the bar at 853 covers the gap, and the
  // lamps sit on it, so they follow it.
  return {
    width: 700,
    height: 1040,
    svg:
      box(2, 2, 696, 1036, 14, outlined(lilacEdge, 4)) +
      departures() +
      box(16, 134, 668, 720, 12, outlined(night, 4)) +
      holes +
      box(2, 864, 696, 174, 14, outlined(lilac, 4)) +
      box(2, 853, 696, 16, 8, outlined(haze, 4)) +
      lamps +
      box(60, 876, 580, 44, 14, outlined(tones.deep, 4)),
  };
}

const pin = (x: number, colour: string): string =>
  shape(oval(x, -74, 10), colour, 3.5) + patch(oval(x - 3, -77, 3), white, 0.8);

/** A ticket as it hangs on the board. */
const pinned = (drawing: string, x: number, colour: string): Drawing =>
  centred(648, 176, box(-316, -66, 634, 150, 18, `fill="${tones.deep}" opacity=".5"`) + drawing + pin(x, colour));
/**
 * These tickets have their pin at the left. The player's own is mirrored and pinned at 254, so it
 * calls `pinned` directly.
 */
const post = (colour: string, pinColour: string): Drawing => pinned(ticket(636, 152, 128, colour), -254, pinColour);

/** A gate of the port: a traveller's round platform, and beside it the display that tells of them. */
function gate(): Drawing {
  const frame = rounded(3, 3, 624, 394, 32);
  // The floor runs past the frame on three sides to leave no gap at the edge. The display follows
  // its two posts and hides their upper ends, while their feet at 350 stay in sight on the floor.
  const view =
    patch(frame, night) +
    stars(30, 630, 320) +
    glow(130, 250, 170, 200, tones.glow, 0.55) +
    shape('M-10,322H640V410H-10z', lilac, 4) +
    curve('M270,322L250,400M400,322L410,400M530,322L570,400', lilacEdge, 3) +
    shape('M34,330v16a96,24 0 0 0 192,0v-16z', shade(sun, 0.25), 4) +
    shape(oval(130, 330, 96, 24), sun, 4) +
    curve(oval(130, 329, 70, 15), light(sun, 0.6), 4) +
    [330, 540].map((x) => box(x - 7, 290, 14, 60, 5, outlined(haze, 4))).join('') +
    box(252, 36, 358, 272, 24, outlined(haze, 4)) +
    box(264, 48, 334, 248, 16, outlined(tones.deep, 3));
  return { width: 630, height: 400, svg: inside(frame, view) + curve(frame, ink, 5) };
}

/** The recruiting board. */
export const pictures: Pictures = {
  'planet-offer/wall': wall(),
  'planet-offer/ticket-recruiting': post(coral, sun),
  'planet-offer/ticket-looking': post(mint, coral),
  'planet-offer/ticket-homeless': post(sky, coral),
  'planet-offer/ticket-own': pinned(mirrored(ticket(636, 152, 128, sun, light(sun, 0.7))), 254, mint),
  'planet-offer/ticket-draft': centred(596, 160, ticket(588, 152, 122, sun, white) + emojiAt('rocket', -276, -42, 84)),
  'planet-offer/details': centred(56, 56, disc(0, 0, 24, outlined(sun, 4)) + curve('M-4,-11L7,0L-4,11', ink, 6)),
  'planet-offer/gate': gate(),
};
