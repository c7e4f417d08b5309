/*
 * Draws the room in which other games are advertised, and turns each trailer into a still picture
 * and a short film. A trailer is a function from a share of its running time to SVG markup: the
 * still asks for one moment, the film for a whole row of them. Pictures are ready when the module
 * has loaded, while a film is encoded only when the make function of its step is called.
 */
import { createRequire } from 'node:module';
import sharp from 'sharp';
import { box, colours, disc, emoji, emojiAt, outlined, type Pictures, slab, stroke } from '../../drawing';
import { curve, inside, light, oval, patch, rounded, shade, shape } from '../../mascot/pen';
import { villager } from '../../outdoors';
import { glow, many } from '../../planet/pen';
import type { Step } from '../../source';
import { SCREEN, trailers } from '../../toys/trailers';

const { cream, sand, coral, mint, lilac, sun, sky, ink, night, nightEdge } = colours;

/** A toy television around a screen of 280 × 210, whose middle lies at 158, 165. */
const television = (colour: string) => ({
  width: 380,
  height: 306,
  svg:
    stroke('M190 44L146 8M190 44L240 12', ink, 5) +
    disc(146, 9, 7, outlined(sun, 3)) +
    disc(240, 12, 7, outlined(sun, 3)) +
    [50, 296].map((x) => box(x, 276, 34, 26, 8, outlined(shade(colour, 0.4), 4))).join('') +
    box(3, 42, 374, 246, 30, outlined(colour)) +
    box(14, 56, 288, 218, 8, `fill="${ink}"`) +
    [96, 156].map((y) => disc(340, y, 20, outlined(cream, 4)) + stroke(`M340 ${y}l8 -11`, ink, 4)).join('') +
    stroke('M322 212H358M322 230H358M322 248H358', ink, 4),
});

const [WIDTH, HEIGHT] = [700, 1180];
/** Where the floor begins. */
const FLOOR = 1054;
/**
 * The wall ends at 1163, which is 17 above the foot of the picture, so the thick lower edge of the
 * slab behind it stays visible. The same path clips the room and draws the outline.
 */
const wall = rounded(3, 3, WIDTH - 6, HEIGHT - 20, 40);
/** A room for long evenings: lamps on a string, and two who never miss a film. */
const room =
  patch(wall, night) +
  many(9, (index) => patch(`M${index * 80},0h40V${FLOOR}h-40z`, light(night, 0.07))) +
  [230, 564, 898].map((y) => glow(196, y, 250, 190, '#D9CCFF', 0.4)).join('') +
  curve('M-10,52Q40,112 118,92M582,92Q660,112 710,52', ink, 4) +
  [
    [28, 72, coral],
    [78, 84, sun],
    [622, 84, mint],
    [672, 72, coral],
  ]
    .map(
      ([x, y, colour]) =>
        glow(x as number, (y as number) + 12, 34, 34, '#FFF3A8', 0.6) +
        shape(oval(x as number, (y as number) + 12, 9, 12), colour as string, 3.5),
    )
    .join('') +
  shape(`M-10,${FLOOR}H710V1200H-10z`, '#C98F66', 4) +
  curve(
    `M-10,${FLOOR + 44}H710M120,${FLOOR}v44M420,${FLOOR}v44M610,${FLOOR + 44}v60M260,${FLOOR + 44}v60`,
    '#A9714E',
    4,
  ) +
  patch(oval(126, 1148, 150, 26), coral, 0.8) +
  villager(70, 1154, 82, sun, 'shining', 'round') +
  villager(182, 1154, 82, '#A9DFF8', 'happy', 'laugh') +
  emojiAt('popcorn', 102, 1104, 48);

/**
 * Stills and films are both numbered by their place in trailers, from 1, so still2 belongs to
 * video2. Reordering the trailers renumbers both together, but leaves the colours of the
 * televisions where they are.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(
    trailers.map((draw, place) => [`other-games/still${place + 1}`, { ...SCREEN, svg: draw(0.3) }]),
  ),
  ...Object.fromEntries(
    [lilac, coral, sun, mint, sky].map((colour, place) => [`other-games/television${place + 1}`, television(colour)]),
  ),
  'other-games/wall': {
    width: WIDTH,
    height: HEIGHT,
    svg:
      slab({ width: WIDTH, height: HEIGHT, radius: 40, face: night, edge: nightEdge, thick: 14 }).svg +
      inside(wall, room) +
      curve(wall, ink, 5),
  },
  'other-games/shelf': slab({ width: 60, height: 26, radius: 8, face: '#E2A876', line: 4 }),
  'other-games/speech': slab({ width: 70, height: 70, radius: 22, face: cream, edge: sand, thick: 6, line: 4 }),
  'other-games/pointer': emoji('backhand-index-pointing-left', 60),
};

/**
 * 45 frames at 15 a second make a film of three seconds.
 */
const [FRAMES, RATE] = [45, 15];

export const steps: Step[] = trailers.map((draw, place) => {
  const path = `videos/video${place + 1}.mp4`;
  // The shares run from 0 to 44/45 and never reach 1, so a trailer whose end equals its start can
  // repeat without showing that frame twice.
  const frames = Array.from({ length: FRAMES }, (_, frame) => draw(frame / FRAMES));
  return { name: path, input: [frames, RATE], make: async () => ({ files: { [path]: await encode(frames) } }) };
});

/**
 * Turns the SVG frames into the bytes of one MP4 film. The frames have to be fragments without an
 * svg element of their own, since one is put around them here.
 */
async function encode(frames: readonly string[]): Promise<Uint8Array> {
  // An ES module has no require of its own, so one is made for this package. The type import
  // vanishes when compiled; the package itself is loaded only when a film is encoded.
  const encoders: typeof import('h264-mp4-encoder') = createRequire(import.meta.url)('h264-mp4-encoder');
  // Size, rate and quality must be set before initialize is called. A higher quantization
  // parameter gives a smaller file and a coarser picture.
  const encoder = Object.assign(await encoders.createH264MP4Encoder(), SCREEN, {
    frameRate: RATE,
    quantizationParameter: 26,
  });
  // All encoders share one store of files.
  encoder.outputFilename = `${Math.random()}.mp4`;
  // Frames are rasterised side by side, but Promise.all returns them in their original order,
  // which is the order of the film.
  const pixels = await Promise.all(
    frames.map((svg) => {
      const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${SCREEN.width}" height="${SCREEN.height}">${svg}</svg>`;
      // The encoder reads four bytes a pixel, so the alpha channel is forced even where a frame is
      // opaque.
      return sharp(Buffer.from(drawing)).ensureAlpha().raw().toBuffer();
    }),
  );
  encoder.initialize();
  for (const frame of pixels) encoder.addFrameRgba(frame);
  // The film is complete only after finalize, so it is read after that, and before delete releases
  // the encoder.
  encoder.finalize();
  const film = encoder.FS.readFile(encoder.outputFilename);
  encoder.delete();
  return film;
}
