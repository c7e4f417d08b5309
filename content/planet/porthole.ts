import { colours, type Drawing } from '../drawing';
import { curve, inside, oval, patch, shape } from '../mascot/pen';
import { centred, glow, many, scatter, sparkle, tones } from './pen';

/** A window into the galaxy, 548 wide, with a scene drawn around its middle. */
export function porthole(scene: string, height = 422): Drawing {
  const y = height / 2 - 4;
  const frame = `M-234,${-y}H234q36,0 36,36V${y - 36}q0,36 -36,36H-234q-36,0 -36,-36V${36 - y}q0,-36 36,-36z`;
  const stars = many(22, (index) => {
    const star = sparkle(520 * scatter(index, 6) - 260, y * (2 * scatter(index, 8) - 1), 3 + 7 * scatter(index, 5));
    return patch(star, colours.white, 0.8);
  });
  const space = patch(frame, colours.night) + glow(0, 90, 380, 260, tones.pink, 0.55) + stars;
  return centred(548, height, inside(frame, space + scene) + curve(frame, colours.ink, 5));
}

/** The top of a planet in such a window, so far below its middle. */
export const hill = (colour: string, top = 40): string => shape(oval(0, top + 430, 520, 430), colour, 5);
