import sharp from 'sharp';
import { box, colours, disc, emojiAt } from '../drawing';
import { portrait } from '../mascot/portrait';
import type { Step } from '../source';

const SIDE = 120;
const MIDDLE = SIDE / 2;

const ground = (colour: string) => box(0, 0, SIDE, SIDE, 0, `fill="${colour}"`);
const turned = (degrees: number, svg: string) => `<g transform="rotate(${degrees} ${MIDDLE} ${MIDDLE})">${svg}</g>`;

/** Each frame's drawing, by its share of the round. */
const round = (count: number, draw: (share: number) => string) =>
  Array.from({ length: count }, (_, frame) => draw(frame / count));

function wink(share: number): string {
  const { width, svg } = portrait(colours.sun, { looks: share < 0.5 ? 'open' : 'wink' }, 104);
  const hop = 8 * Math.sin(share * Math.PI);
  return `${ground(colours.mint)}<g transform="translate(${MIDDLE - width / 2} ${12 - hop})">${svg}</g>`;
}

function rocket(share: number): string {
  const stars = [18, 52, 84, 108].map((x, place) => {
    const way = ((share + place * 0.37) % 1) * SIDE;
    return disc((x - way + SIDE) % SIDE, way, 3, `fill="${colours.cream}"`);
  });
  return (
    ground(colours.night) + stars.join('') + turned(5 * Math.sin(share * 2 * Math.PI), emojiAt('rocket', 20, 20, 80))
  );
}

/** The encoder lays the last frame over the one before, so that has to be the largest. */
const star = (size: number) => emojiAt('star', MIDDLE - size / 2, MIDDLE - size / 2, size);

/** Small GIFs, as other games have them for icons: one changes in patches, one is interlaced, one transparent. */
export const steps: Step[] = [
  gif('wink', round(6, wink), 140),
  gif('rocket', round(8, rocket), 90, { progressive: true }),
  gif('star', [84, 72, 64, 72, 84, 104].map(star), 110),
];

function gif(name: string, frames: string[], milliseconds: number, options = {}): Step {
  const path = `gif/${name}.gif`;
  const delay = frames.map(() => milliseconds);
  return {
    name: path,
    input: [frames, delay, options],
    async make() {
      const drawings = frames.map((svg) =>
        Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${svg}</svg>`),
      );
      const film = sharp(drawings, { join: { animated: true } }).gif({ delay, colours: 64, dither: 0, ...options });
      return { files: { [path]: await film.toBuffer() } };
    },
  };
}
