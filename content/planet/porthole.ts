import { colours, type Drawing } from '../drawing';
import { curve, inside, oval, patch, shape } from '../mascot/pen';
import { centred, glow, many, scatter, sparkle, tones } from './pen';

/** A window into the galaxy, with a scene drawn around its middle. */
export function porthole(scene: string, height = 422, width = 548): Drawing {
  const [x, y] = [width / 2 - 40, height / 2 - 4];
  const frame = `M${-x},${-y}H${x}q36,0 36,36V${y - 36}q0,36 -36,36H${-x}q-36,0 -36,-36V${36 - y}q0,-36 36,-36z`;
  const stars = many(22, (index) => {
    const star = sparkle(
      (x + 26) * (2 * scatter(index, 6) - 1),
      y * (2 * scatter(index, 8) - 1),
      3 + 7 * scatter(index, 5),
    );
    return patch(star, colours.white, 0.8);
  });
  const space = patch(frame, colours.night) + glow(0, 90, 380, 260, tones.pink, 0.55) + stars;
  return centred(width, height, inside(frame, space + scene) + curve(frame, colours.ink, 5));
}

/** The top of a planet in such a window. `top` is how far it lies below the window's middle. */
export const hill = (colour: string, top = 40): string => shape(oval(0, top + 430, 520, 430), colour, 5);
