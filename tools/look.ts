/*
 * Turns the words of the command into pictures of scenes. The screen, language and span are taken
 * out of the words first, and what is left names the scenes. The content is then built while the
 * theatre gets ready, and no scene is played before both are done. Each wish ends in a film, a
 * portrait or a survey, which all play through `play()` and write through `save()`. Faults heard
 * on the way don't stop the pictures, but they decide the exit status.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Canvas } from '@napi-rs/canvas';
import { contactSheet, type Figure } from './scenes/contact-sheet';
import { groupOf, understand } from './scenes/find';
import { type Billing, Theatre } from './scenes/theatre';
import { prepareGame, root } from './setup.mjs';

const usage = `Draws what players see, from the running game, into build/look/.

  npm run look -- mail                  all scenes of a folder or file, on a common and a tall phone
  npm run look -- mail/letter           one scene at full size, on both
  npm run look -- mail/letter 1024x768  on another screen
  npm run look -- mail/letter in:de     in another language of the texts' table
  npm run look -- mail/parcel ..        twelve moments of it
  npm run look -- mail/parcel 0.5..1.2  twelve between these seconds
  npm run look -- all                   everything there is`;

const PHONES = [1334, 1624].map((height) => ({ width: 750, height }));
/** Scenes side by side on one picture: more would be too small to read. */
const ACROSS = 3;
/**
 * Must stay even, as a film is cut into two rows of equal length.
 */
const MOMENTS = 12;

/**
 * `take()` removes what it finds from this list, so all three options must be taken before the
 * rest is read as scenes.
 */
const words = process.argv.slice(2);
const size = take(/^(\d+)x(\d+)$/);
const language = take(/^in:(\w+)$/)?.[1];
/**
 * Both ends may be left out: `..` is the whole scene, and `0.5..` runs from there to its end.
 */
const span = take(/^(\d+(?:\.\d+)?)?\.\.(\d+(?:\.\d+)?)?$/);
const screens = size ? [{ width: Number(size[1]), height: Number(size[2]) }] : PHONES;
if (words.length === 0) stop(usage);
/**
 * The async wrapper turns an error thrown at once into a rejection too, so both kinds end in the
 * advice below.
 */
const wishes = await Promise.all(words.map(async (word) => understand(word))).catch(({ message }) =>
  stop(`${message}\n\n${usage}`),
);

prepareGame();
// The scene may show pictures or letters that are new.
const content = spawn(process.execPath, ['--import', 'tsx', 'content/build.ts', '--in-haste'], {
  cwd: root,
  stdio: 'inherit',
});
/**
 * The set keeps a file that several wishes share from being given twice. `exit` comes with the
 * code first, and that is null when a signal ended the build, which counts as failed below.
 */
const [theatre, [status]] = await Promise.all([
  Theatre.for([...new Set(wishes.flatMap(({ files }) => files))]).catch((error) => stop(error.message)),
  once(content, 'exit'),
]);
if (status !== 0) process.exit(1);

/**
 * Faults already printed, with their scene's title. One that shows up on both phones is told once.
 */
const said = new Set<string>();
for (const wish of wishes) {
  const scenes = await theatre.find(wish).catch((error) => stop(error.message));
  if (span) for (const scene of scenes) await film(scene);
  else if (scenes.length === 1) await portray(scenes[0]!);
  else await survey(groupOf(wish.word), scenes);
}
process.exit(said.size === 0 ? 0 : 1);

/** Takes the first word of this form out of the command's `words`. */
function take(pattern: RegExp): RegExpExecArray | null {
  // Only the first match is taken out. A second word of the same form stays and is read as a
  // scene.
  const place = words.findIndex((word) => pattern.test(word));
  return place < 0 ? null : pattern.exec(words.splice(place, 1)[0]!);
}

function stop(advice: string): never {
  console.error(advice);
  process.exit(1);
}

async function play({ file, name, title }: Billing, screen = screens[0]!, moments?: number[]) {
  const result = await theatre.play({ file, name, screen, moments, language });
  for (const fault of result.faults.map((fault) => `${title}: ${fault}`)) {
    if (!said.has(fault)) console.error(fault);
    said.add(fault);
  }
  return result;
}

/** A scene on each of the screens. */
async function figuresOf(scene: Billing): Promise<Figure[]> {
  const figures: Figure[] = [];
  for (const screen of screens) {
    const { shots } = await play(scene, screen);
    figures.push({ caption: `${scene.title}  ${screen.height}`, picture: shots[0]?.picture });
  }
  return figures;
}

async function portray(scene: Billing): Promise<void> {
  const figures = await figuresOf(scene);
  // Only an asked size gives the bare picture. Without one, or when no picture came, the figures
  // go side by side on a sheet.
  save(scene.title, (size && figures[0]!.picture) || contactSheet([figures], screens[0]!.width));
}

async function survey(name: string, scenes: Billing[]): Promise<void> {
  for (let first = 0; first < scenes.length; first += ACROSS) {
    const some = scenes.slice(first, first + ACROSS);
    const columns: Figure[][] = [];
    for (const scene of some) columns.push(await figuresOf(scene));
    // `columns` has a list for each scene, but the sheet wants rows: the first row shows the
    // scenes on the first screen, the second on the next.
    const rows = screens.map((_, row) => columns.map((figures) => figures[row]!));
    // Seven scenes give three pictures, `-1` to `-3`. Up to three scenes need no number.
    const number = scenes.length > ACROSS ? `-${first / ACROSS + 1}` : '';
    save(name + number, contactSheet(rows, 440), some.map(({ title }) => title).join(', '));
  }
}

async function film(scene: Billing): Promise<void> {
  const from = Number(span![1] ?? 0);
  // Without an end, the scene is played once just to learn how long it lasts.
  const to = Number(span![2] ?? (await play(scene)).seconds);
  // Both ends are included, so twelve moments have eleven gaps: `0.5..1.2` starts at 0.5, goes on
  // in steps of about 0.064 and ends at 1.2.
  const moments = Array.from({ length: MOMENTS }, (_, place) => from + ((to - from) * place) / (MOMENTS - 1));
  const { shots } = await play(scene, screens[0], moments);
  const figures = shots.map(({ picture, seconds }) => ({ caption: `${seconds.toFixed(2)} s`, picture }));
  // Two full rows need all the moments. With fewer shots no file is written.
  if (figures.length < MOMENTS) return;
  save(`${scene.title}-film`, contactSheet([figures.slice(0, MOMENTS / 2), figures.slice(MOMENTS / 2)], 320));
}

function save(name: string, picture: Canvas, about = ''): void {
  const folder = join(root, 'build/look');
  mkdirSync(folder, { recursive: true });
  // A title like `mail/letter` becomes `mail-letter.png`, as its slash would point into a folder
  // that nobody made.
  const file = join(folder, `${name.replaceAll('/', '-')}.png`);
  writeFileSync(file, picture.toBuffer('image/png'));
  console.log(`${file}  ${about}`.trim());
}
