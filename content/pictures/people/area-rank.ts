/*
 * Draws the evening arena, the podium steps, row strips, name plates and crown for the ranking of
 * areas. The arena clips its sky, rays, stars, lawn and bunting to one rounded frame, then draws
 * the outline over the clipped edges. The steps share one width and differ in height and colour,
 * so they can stand side by side as a podium.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, inside, light, oval, patch, shape } from '../../mascot/pen';

const { ink, white, coral, coralEdge, sun, sunEdge, mint, mintEdge, lilac, sky, night, nightEdge } = colours;

const ARENA = { width: 620, height: 290 };

const sparkle = (x: number, y: number, scale: number) =>
  at(x, y, patch('M0-10Q1-1 10 0Q1 1 0 10Q-1 1-10 0Q-1-1 0-10z', light(sun, 0.4)), 0, scale);

/** A string of flags that hangs from the upper edge, between two places. */
function bunting(from: number, to: number): string {
  const sag = 34;
  const flags = [coral, sun, mint, white, lilac].map((colour, index) => {
    // The five flags sit at about 0.13 to 0.87 of the string, with equal room at both ends.
    const part = (index + 0.7) / 5.4;
    const flag = shape('M-13 0H13L0 27z', colour, 3.5);
    // The height follows the same curve as the string, so the flags hang on it. For a string from
    // 0 to 236, the middle flag has part 0.5 and lands at 118, 38. The sign reverses the tilt when
    // the string runs from right to left.
    return at(
      from + (to - from) * part,
      4 + 4 * sag * part * (1 - part),
      flag,
      (0.5 - part) * 56 * Math.sign(to - from),
    );
  });
  // The control point lies at twice the sag, because a quadratic curve gets just halfway to it.
  return stroke(`M${from} 4Q${(from + to) / 2} ${4 + 2 * sag} ${to} 4`, ink, 3.5) + flags.join('');
}

/** A lawn in the evening, with lights on the winners. */
function arena(): Drawing {
  const { width, height } = ARENA;
  const frame = `M30 2.5H${width - 30}q27.5 0 27.5 27.5V${height - 30}q0 27.5-27.5 27.5H30q-27.5 0-27.5-27.5V30q0-27.5 27.5-27.5z`;
  const dusk = `<linearGradient id="dusk" x2="0" y2="1"><stop stop-color="${night}"/><stop offset=".85" stop-color="#F3B9D2"/></linearGradient>`;
  // The rays start at y = 300, below the picture, and the lawn painted later hides where they
  // meet.
  const rays = [-66, -44, -22, 0, 22, 44, 66].map((turn) => at(310, 300, patch('M0 0L-40-420H40z', white, 0.13), turn));
  const stars = [
    sparkle(34, 92, 1),
    sparkle(214, 96, 0.8),
    sparkle(404, 78, 1.1),
    sparkle(586, 104, 0.8),
    sparkle(440, 140, 0.6),
  ];
  const lawn = shape(oval(310, 400, 620, 172), mint, 4) + patch(oval(310, 278, 290, 13), mintEdge);
  const scene =
    patch(frame, 'url(#dusk)') + rays.join('') + stars.join('') + lawn + bunting(0, 236) + bunting(width, width - 236);
  // The gradient has to be in the same markup, since the sky refers to it by its id.
  return { width, height, svg: dusk + inside(frame, scene) + stroke(frame, ink, 5) };
}

/** A step of the podium: its top is seen from a little above. */
function step(height: number, face: string): Drawing {
  const width = 176;
  const top = box(2.5, 2.5, width - 5, 22, 10, outlined(light(face, 0.6), 4));
  // The front starts at y = 12, behind the top, which ends at 24.5 and juts out 3.5 on either
  // side.
  return { width, height, svg: box(6, 12, width - 12, height - 14.5, 10, outlined(face, 4)) + top };
}

const strip = (face: string, edge: string) =>
  slab({ width: 72, height: 78, radius: 28, face, edge, thick: 6, line: 4 });
const plate = (face: string) => slab({ width: 52, height: 48, radius: 22, face, line: 3.5 });

/** The dialog that ranks the areas. */
export const pictures: Pictures = {
  'area-rank/arena': arena(),
  'area-rank/step-1': step(104, sun),
  'area-rank/step-2': step(84, sky),
  'area-rank/step-3': step(70, '#F6B488'),
  'area-rank/row-first': strip(light(sun, 0.45), sunEdge),
  'area-rank/row-own': strip(night, nightEdge),
  'area-rank/name': plate(night),
  'area-rank/name-own': plate(coralEdge),
  'area-rank/crown': {
    width: 52,
    height: 42,
    svg: shape('M9 38L4 11L17 21L26 5L35 21L48 11L43 38z', sun, 4) + disc(26, 28, 4, `fill="${coral}"`),
  },
};
