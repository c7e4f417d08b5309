/*
 * Draws a round face on a globe, and separately a sprout with two leaves, as SVG strings. Cheeks,
 * eyes and leaves are written for the right side and mirrored for the left; the mood changes only
 * eyes and mouth.
 */
import { colours } from '../drawing';
import { at, curve, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { globe, tones } from './pen';

const { ink, coral, mint } = colours;

const cheek = patch(oval(58, 26, 17, 11), coral, 0.55);

/** The guild's planet as a fellow, 240 wide around 0, 0: asleep, or beaming. */
export function homeWorld(mood: 'asleep' | 'beaming'): string {
  const hollows = patch(
    oval(52, -62, 20) + oval(-70, 62, 14) + oval(22, 88, 11) + oval(-28, -76, 9),
    shade(mint, 0.16),
  );
  // The control point lies 12 below the ends for a lid that sags, or 22 above them for an arch.
  const eye = curve(mood === 'asleep' ? 'M24,0q14,12 28,0' : 'M24,6q14,-22 28,0', ink, 6);
  const mouth =
    mood === 'asleep' ? shape(oval(0, 30, 7, 8), coral, 4) : shape('M-18,22H18Q16,50 0,50T-18,22z', coral, 5);
  return globe(120, mint, hollows, 6) + cheek + mirrored(cheek) + eye + mirrored(eye) + mouth;
}

const leaf = (colour: string): string => shape('M0,-26C10,-62 44,-66 62,-56C58,-28 26,-16 0,-26z', colour, 5);

/** What grows on top of it; it stands on 0, 0. */
export const sprout = (): string =>
  curve('M0,0V-30', ink, 14) +
  curve('M0,2V-30', tones.leaf, 5) +
  at(0, 0, mirrored(leaf(tones.leaf))) +
  leaf('#B5E86E');
