/*
 * Builds small GIFs byte by byte from rows of signs and runs them through the reader, the composer
 * and the player. Composed frames are compared with those of sharp, or with a second file that
 * draws the wanted picture directly. Damaged, cut and oversized files follow, then the player,
 * whose web addresses are answered from a table in memory by a replaced `machine.read`. That
 * replacement stays for the whole file.
 */
import sharp from 'sharp';
import { afterEach, expect, test, vi } from 'vitest';
import { assets, Node, Sprite } from '#engine';
import { clearStage, headless, pass, run, stage } from '#engine/testing';
import { bytes2HexString, detectFormat, FileType } from './file-type';
import { GIF } from './gif';
import { readGifFile } from './gif-file';
import { composeFrames } from './gif-frames';
import { GifPlayer } from './gif-player';

const machine = headless();
// Opened while the module loads, because the first table of tests reads its GIFs through `assets`
// before any hook could run.
await assets.open('content/resources.json');
afterEach(clearStage);

/** Pictures are rows of signs: "r", "g", "b", and "." for the fourth colour, which is clear where there is a control. */
const SIGNS = 'rgb.';
/**
 * In the order of `SIGNS`, so a sign's position is its colour index. The fourth starts with 9, not
 * 4: a clear first pixel of 4, 0, 0 would mark the frame as one that changes nothing.
 */
const COLOURS = [255, 0, 0, 0, 255, 0, 0, 0, 255, 9, 9, 9];
/**
 * Low byte first, as `Reader.word` takes it: 300 becomes 44, 1.
 */
const word = (value: number) => [value & 255, value >> 8];
const text = (words: string) => [...Buffer.from(words)];

/**
 * The lowest flag makes index 3 clear, the "." of the drawings. A delay of 10 is a tenth of a
 * second, the beat that `watch` samples.
 */
const control = (disposal: number, delay = 10) => [0x21, 0xf9, 4, (disposal << 2) | 1, ...word(delay), 3, 0];

/** With seven bits to a colour every code is one byte, as long as the table is cleared before it grows. */
function image(drawing: string, { x = 0, y = 0, colours = [] as number[], order = [] as number[] } = {}): number[] {
  const rows = drawing.split(' ');
  // `order` lists the image's rows in the order in which the file stores them.
  const stored = order.length > 0 ? order.map((row) => rows[row]!) : rows;
  // 128 clears the table and 129 ends the data, so "rg" gives 128, 0, 1, 129. Codes grow to nine
  // bits at the 127th sign, so a drawing must stay shorter than that.
  const codes = [128, ...[...stored.join('')].map((sign) => SIGNS.indexOf(sign)), 129];
  const flags = (colours.length > 0 ? 0x81 : 0) | (order.length > 0 ? 0x40 : 0);
  return [0x2c, ...[x, y, rows[0]!.length, rows.length].flatMap(word), flags, ...colours, 7, codes.length, ...codes, 0];
}

function file(width: number, height: number, ...blocks: number[][]): Uint8Array {
  const screen = [...word(width), ...word(height), 0x81, 0, 0, ...COLOURS];
  return Uint8Array.from([...text('GIF89a'), ...screen, ...blocks.flat(), 0x3b]);
}

/** Takes the colour from clear pixels, for comparison. */
const seen = (pixels: Uint8Array | Uint8ClampedArray) =>
  Buffer.from(pixels.map((part, at) => (pixels[at | 3] ? part : 0)));
/**
 * `seen` copies each frame as it comes. Without that, all entries would show the last one, as the
 * generator reuses its bytes.
 */
const framesOf = (bytes: Uint8Array) => Array.from(composeFrames(readGifFile(bytes)), seen);
const made = (name: string) => assets.read(`gif/${name}.gif`);

const TEXT = [0x21, 0x01, 12, ...Array(12).fill(0), 2, ...text('hi'), 0];
const UNKNOWN = [0x21, 0x77, 3, 1, 2, 3, 0];
const SWAPPED = [0, 0, 255, 255, 0, 0, 0, 255, 0, 7, 7, 7];
const TALL = 'rr gg bb r. g. b. .r .g .b rg';

test.each([
  ['patches with holes', file(3, 2, control(1), image('rr. rrr'), control(0), image('.g g.', { x: 1 }))],
  ['a table of its own', file(2, 1, control(1), image('rg'), control(1), image('r.', { colours: SWAPPED }))],
  ['interlaced rows', file(2, 10, control(0), image(TALL, { order: [0, 8, 4, 2, 6, 1, 3, 5, 7, 9] }))],
  ['images without a control', file(2, 1, image('r.'), control(1), image('.g'), image('.b'))],
  ['extensions that draw nothing', file(2, 1, TEXT, control(1), image('rg'), UNKNOWN, control(1), image('b.'))],
  ['wink', await made('wink')],
  ['rocket', await made('rocket')],
])('%s: every frame is what sharp sees', async (_, bytes) => {
  // sharp puts the frames below one another in a single picture, which is why ours are joined
  // before comparing. The drawn cases begin with an image as large as the screen, since
  // `composeFrames` takes its size from there.
  const theirs = await sharp(bytes, { animated: true }).ensureAlpha().raw().toBuffer();
  expect(Buffer.concat(framesOf(bytes)).equals(seen(theirs))).toBe(true);
});

/**
 * Index 3 becomes 4, 0, 0 and is clear under a control, so a drawing that starts with "." carries
 * the mark of a waiting frame.
 */
const WAITS = [...COLOURS.slice(0, 9), 4, 0, 0];

// Only every second row counts for disposal 3. In "g.. .g." row 0 is two thirds clear, so the old
// picture goes; in "ggg ..." row 0 has no clear pixel, so it stays, although row 1 is all clear.
test.each([
  ['disposal 2 replaces all', [control(2), image('g.', { x: 1, y: 1 })], '... .g.'],
  ['disposal 3 replaces with what is mostly clear', [control(3), image('g.. .g.')], 'g.. .g.'],
  ['disposal 3 lays over with what is not', [control(3), image('ggg ...')], 'ggg rrr'],
  ['what sticks out is dropped', [control(1), image('gb gb', { x: 2, y: 1 })], 'rrr rrg'],
  ['a marked frame changes nothing', [control(2), image('.gg', { colours: WAITS })], 'rrr rrr'],
])('%s', (_, second, result) => {
  const [wanted] = framesOf(file(3, 2, control(1), image(result)));
  expect(framesOf(file(3, 2, control(1), image('rrr rrr'), ...second))[1]).toEqual(wanted);
});

test('a comment of several pieces is read, and the frames behind it', () => {
  const comment = [0x21, 0xfe, 3, ...text('one'), 4, ...text(' two'), 0];
  expect(readGifFile(file(1, 1, comment, image('r'), image('g')))).toMatchObject({
    comment: 'one two',
    frames: [{}, {}],
  });
});

/**
 * A few bytes that announce a square of any size, with a lone clear code as data.
 */
const huge = (side: number) => [0x2c, 0, 0, 0, 0, ...word(side), ...word(side), 0, 2, 1, 4, 0];

// The last case passes the limit only in total: each small image counts as much as the first, so
// 17 frames of 1,000,000 pixels make 17,000,000.
test.each([
  ['解析出错', file(1, 1, [0x21, 0xf9, 5, 0, 0, 0, 0, 0, 0], image('r'))],
  ['解析出错', file(1, 1, [0x21, 0xff, 3, 1, 2, 3, 0], image('r'))],
  ['gif加载失败,帧长度为0', file(1, 1, control(1))],
  ['像素过多', file(1, 1, huge(65535))],
  ['像素过多', file(1, 1, image('r'), huge(65535))],
  ['像素过多', file(1, 1, huge(1000), ...Array(16).fill(image('r')))],
])('a file is refused with %s', (message, bytes) => expect(GIF.handle(bytes)).rejects.toThrow(message));

test('a cut file keeps the frames before the cut, wherever it is', () => {
  const first = [control(1), image('rg')];
  const whole = file(2, 1, ...first, UNKNOWN, control(1), image('b.', { colours: SWAPPED }));
  // Starts right behind the first image, without the end mark, and moves the cut through each
  // later byte.
  for (let length = file(2, 1, ...first).length - 1; length < whole.length; length++) {
    expect(framesOf(whole.subarray(0, length))[0]).toEqual(framesOf(whole)[0]);
  }
});

test('a scrambled file gives frames or one of our errors, and never hangs', async () => {
  const whole = (await made('star')).subarray(0, 1200);
  // A fixed start makes the same damage in every run, so a failure can be repeated.
  let dice = 1;
  const roll = (sides: number) => {
    dice = (dice * 48271) % 2147483647;
    return dice % sides;
  };
  for (let round = 0; round < 100; round++) {
    // A fresh copy, so that damage doesn't add up over the rounds.
    const bytes = Uint8Array.from(whole);
    for (let each = 0; each < 20; each++) bytes[roll(bytes.length)] = roll(256);
    try {
      // The generator decodes nothing until it is gone through.
      for (const _ of composeFrames(readGifFile(bytes)));
    } catch (error) {
      expect(`${error}`).toMatch(/解析出错|gif加载失败/);
    }
  }
});

test.each([
  ['png', FileType.PNG],
  ['jpeg', FileType.JPG],
  ['gif', FileType.GIF],
  ['webp', FileType.WEBP],
  ['raw', FileType.UNKNOWN],
] as const)('a %s file is told by its beginning', async (format, type) => {
  const bytes = await sharp(file(1, 1, image('r')))
    .toFormat(format)
    .toBuffer();
  expect(detectFormat(bytes2HexString(bytes.subarray(0, 12)))).toBe(type);
});

const SITE: Record<string, Uint8Array> = {
  'https://icons/three.gif': file(1, 1, ...['r', 'g', 'b'].flatMap((sign) => [control(1), image(sign)])),
  'https://icons/wide.gif': file(2, 1, image('gg')),
  'https://icons/empty.gif': file(1, 1),
};
/**
 * Bound before the replacement, which falls back on it for other paths.
 */
const read = machine.read.bind(machine);
machine.read = async (address) => SITE[address] ?? read(address);

function player(fields?: Partial<GifPlayer>) {
  const gif = stage.root.addChild(new Node()).add(GifPlayer, fields);
  const picture = () => gif.node.get(Sprite)!.picture!;
  /** The colour in the middle of each of the next tenths of a second. */
  const watch = (tenths: number) =>
    Array.from({ length: tenths }, () => {
      // Half a tenth before and after the look keeps it away from the moment when frames change.
      run(0.05);
      const { data } = picture().page.source.resource.getContext('2d').getImageData(0, 0, 1, 1);
      run(0.05);
      // The first 255 gives the sign: 0, 255, 0, 255 has it at 1, which is "g".
      return SIGNS[data.indexOf(255)];
    }).join('');
  return { gif, picture, watch };
}

test('a GIF from the web loops; played once it stays on its last frame; it is freed with its node', async () => {
  const { gif, picture, watch } = player();
  await gif.loadUrl('https://icons/three.gif');
  expect(watch(7)).toBe('rgbrgbr');
  // Starts again at red and drops the loop's pending step.
  gif.play();
  expect(watch(5)).toBe('rgbbb');
  const { page } = picture();
  gif.node.destroy();
  expect(page.isValid).toBe(false);
});

test('the latest address wins, and one that fails rejects', async () => {
  const { gif, picture } = player();
  // The widths differ, 1 and 2, so the picture tells which GIF won. The overtaken call resolves
  // without playing.
  await Promise.all([gif.loadUrl('https://icons/three.gif'), gif.loadUrl('https://icons/wide.gif')]);
  await expect(gif.loadUrl('https://icons/empty.gif')).rejects.toThrow('帧长度为0');
  await pass(0.2);
  expect(picture()).toMatchObject({ width: 2, isValid: true });
});

test('one of the game’s own GIFs plays at once, and a missing one is logged', async () => {
  const log = vi.spyOn(console, 'error');
  const { picture } = player({ path: 'gif/wink', loop: true });
  player({ path: 'gif/nothing' });
  await pass(0.1);
  expect([picture().width, log.mock.calls.length]).toEqual([120, 1]);
});
