import { box, colours, type Drawing, disc, emojiAt, outlined, stroke } from '../drawing';
import { at, inside } from '../mascot/pen';
import { portrait } from '../mascot/portrait';

const { ink, cream, haze, lilac, coral, sun } = colours;

/** A phone that shows a player where to tap. Its screen reaches from 16, 30 to 204, 372. */
export function phone(screen: string, [x, y]: readonly [number, number], ground: string = haze): Drawing {
  const glass = 'M36,30H184q20,0 20,20V352q0,20 -20,20H36q-20,0 -20,-20V50q0,-20 20,-20z';
  const tap = `<circle cx="${x}" cy="${y}" r="36" fill="none" stroke="${coral}" stroke-width="7"/>${emojiAt('backhand-index-pointing-up', x - 12, y + 8, 76)}`;
  return {
    width: 220,
    height: 400,
    svg:
      box(3, 3, 214, 394, 34, outlined(lilac)) +
      box(86, 13, 48, 8, 4, `fill="${ink}"`) +
      inside(glass, box(0, 0, 220, 400, 0, `fill="${ground}"`) + screen) +
      stroke(glass, ink, 4) +
      tap,
  };
}

/** What stands for words on such a screen. */
export const blurb = (x: number, y: number, width: number, colour: string = lilac): string =>
  box(x, y, width, 11, 5.5, `fill="${colour}"`);

/** The game's own icon, around a point. */
export function appIcon(x: number, y: number, radius: number): string {
  const face = portrait(sun, {}, radius * 1.7);
  return (
    disc(x, y, radius, outlined(cream, 3.5)) + at(x - face.width / 2, y - face.height / 2 - radius * 0.1, face.svg)
  );
}
