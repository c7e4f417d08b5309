/*
 * Draws a chat as a letter: ruled paper, the envelope in front of it, a stamp and a mibo with a
 * pencil. One heart, centred near 0, 0, serves both the postmark and the envelope's seal at
 * different scales. The paper and the envelope have separate pictures, so whoever shows them has
 * to put the envelope on top.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, stroke } from '../../drawing';
import { at, inside, light, mix, oval, patch, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { ink, white, cream, haze, lilac, lilacEdge, coral, sun, mint } = colours;

const heart = 'M0 12C-22 -2 -12 -18 0 -7C12 -18 22 -2 0 12z';
/**
 * The dashes are set on the group, and the path inside inherits them.
 */
const dashed = (path: string, colour: string, width: number): string =>
  `<g stroke-dasharray="12 13">${stroke(path, colour, width)}</g>`;

/** Ruled, with a postmark, and a second sheet beneath. */
function paper(): Drawing {
  const [width, height] = [740, 1170];
  // One path serves as the tilted second sheet, the fill, the clip and the outline. The header
  // starts at y = 0 and relies on the clip to get the sheet's round corners.
  const sheet = 'M18 40q0 -22 22 -22H700q22 0 22 22V1100H18z';
  // The thirteen lines run from y = 222 to 1014, between the header and the sheet's lower end.
  const rules = Array.from({ length: 13 }, (_, line) =>
    stroke(`M44 ${222 + line * 66}H696`, mix(haze, lilac, 0.45), 2.5),
  );
  const waves = [0, 1, 2].map((line) => stroke(`M590 ${78 + line * 18}q14 -9 28 0t28 0t28 0t28 0`, lilac, 4));
  const postmark =
    stroke(oval(548, 92, 42), lilac, 4) +
    dashed(oval(548, 92, 32), lilac, 3) +
    at(548, 93, patch(heart, lilac), -12, 1.2);
  const head = box(0, 0, width, 152, 0, `fill="${light(haze, 0.55)}"`) + stroke('M0 152H740', lilacEdge, 4);
  return {
    width,
    height,
    svg:
      `<g transform="rotate(-1.1 370 560)">${shape(sheet, lilacEdge, 5)}</g>` +
      patch(sheet, haze) +
      inside(sheet, head + rules.join('') + waves.join('') + postmark) +
      stroke(sheet, ink, 5),
  };
}

/** The paper stands in it. */
function envelope(): Drawing {
  // The flap's notch dips to 370, 30, where the seal sits. A darker copy 10 lower makes the edge.
  const pocket = 'M4 22q0 -18 18 -16L370 30L718 6q18 -2 18 16V140q0 36 -36 36H40q-36 0 -36 -36z';
  return {
    width: 740,
    height: 190,
    svg:
      at(0, 10, shape(pocket, lilacEdge, 5)) +
      shape(pocket, lilac, 5) +
      dashed('M26 28L370 51L714 28', white, 3.5) +
      at(370, 30, shape(heart, coral, 3), 0, 1.5),
  };
}

/** A postage stamp for the friend's face. */
function stamp(): Drawing {
  // Eight straight bits of 6 with seven notches of 12 between them make a side of 132, from 5 to
  // 137. The sides run clockwise, which turns the notches inwards.
  const edge = (dx: number, dy: number) =>
    Array(8)
      .fill(`l${dx * 6} ${dy * 6}`)
      .join(`a6 6 0 0 0 ${dx * 12} ${dy * 12}`);
  return {
    width: 142,
    height: 142,
    svg: shape(`M5 5${edge(1, 0)}${edge(0, 1)}${edge(-1, 0)}${edge(0, -1)}z`, white, 4),
  };
}

const pencil =
  shape('M-11 -70H11V40L0 66L-11 40z', sun, 4) +
  shape('M-11 40H11L0 66z', cream, 4) +
  disc(0, 60, 4, `fill="${ink}"`) +
  box(-11, -86, 22, 20, 6, outlined(coral, 4));

/** A mibo that wonders how to begin its letter. */
const writer: Drawing = {
  width: 320,
  height: 270,
  svg:
    patch(oval(160, 250, 120, 16), lilac) +
    at(48, 14, portrait(mint, { looks: 'wink', says: 'cat', mark: 'heart' }, 240).svg) +
    at(66, 182, pencil, -14),
};

/** The chat between friends. */
export const pictures: Pictures = {
  'chat/paper': paper(),
  'chat/envelope': envelope(),
  'chat/stamp': stamp(),
  'chat/writer': writer,
};
