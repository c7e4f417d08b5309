import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import { createLogger, createServer } from 'vite';
import { pathOfPrefab } from '#core/res-config';
import { ui } from '#ui/ui.feature';
import * as features from '../client/features';
import { openBrowser } from './browser';

const usage = `Draws what players see into a picture, after its opening animation.

  npm run look -- <prefab or scene> [data as JSON] [width x height] [frames]
  npm run look -- all     contact sheets of all prefabs and look sheets

A prefab is a path or its end, or a file that exports one: client/ui/kit/board.sheet.ts
Without data a dialog shows what tools/look/samples.ts has for it.`;

const paths = [ui, ...Object.values(features)].flatMap(({ prefabs = {} }) => Object.keys(prefabs).map(pathOfPrefab));
const root = join(import.meta.dirname, '..');
const [word, ...rest] = process.argv.slice(2);
if (!word) stop(usage);
const wanted = find(word);
/** Takes what has this form out of the words. */
const pick = (pattern: RegExp): string | undefined => {
  const place = rest.findIndex((word) => pattern.test(word));
  return place < 0 ? undefined : rest.splice(place, 1)[0];
};
const [width, height] = (pick(/^\d+x\d+$/) ?? '750x1334').split('x').map(Number) as [number, number];
const data = parse(pick(/^[{[]/) ?? 'null');
const frames = Number(pick(/^\d+$/) ?? 110);
if (rest.length > 0) stop(`What does "${rest[0]}" mean?\n\n${usage}`);

function stop(advice: string): never {
  console.error(advice);
  process.exit(1);
}

/** The whole path of a prefab. */
function find(word: string): string {
  if (word === 'all' || paths.includes(word) || existsSync(word)) return word;
  const ends = paths.filter((path) => path.endsWith(`/${word}`));
  if (ends.length === 1) return ends[0]!;
  const alike = paths.filter((path) => path.toLowerCase().includes(word.toLowerCase()));
  return stop(`There is no "${word}"${alike.map((path) => `\n  but ${path}`).join('')}`);
}

function parse(text: string): object | null {
  try {
    return JSON.parse(text);
  } catch {
    return stop(`${text} is no JSON. Between single quotes it reaches us as it is: '{"count":7}'`);
  }
}

// A picture or a sign that is new must be there.
spawnSync('npm run --silent content', { cwd: root, shell: true, stdio: 'inherit' });

let ok = true;
const said = new Set<string>();
/** Says once what is wrong. */
const complain = (text: string): void => {
  ok = false;
  if (!said.has(text)) console.error(text);
  said.add(text);
};

const server = await createServer({
  root,
  configFile: false,
  publicDir: 'build',
  cacheDir: 'node_modules/.vite/look',
  customLogger: { ...createLogger('silent'), error: (text, from) => complain(from?.error?.message ?? text) },
  // The files may change while we look: what was read once stays as it was.
  server: { host: '127.0.0.1', port: 0, hmr: false, watch: null },
  optimizeDeps: { entries: ['tools/look/page.ts', 'client/**/*.prefab.ts'] },
});
await server.listen();
const browser = await openBrowser();

try {
  const page = await browser.newPage();
  const broken = new Promise<never>((_, reject) => page.on('pageerror', reject));
  page.on('console', (line) => line.type() === 'error' && complain(line.text()));
  // There is no game server here, and nobody who misses it.
  await page.route('**/mibo/**', (route) => route.fulfill({ json: { err_code: 1 } }));
  await page.goto(`${server.resolvedUrls!.local[0]}tools/look/page.html`);
  await Promise.race([page.waitForFunction('window.look'), broken]);
  const folder = join(root, 'build/look');
  mkdirSync(folder, { recursive: true });
  if (wanted === 'all') {
    await page.evaluate(() => window.lookAtAll());
    // A browser takes no picture that is higher than 8192 pixels.
    for (const [place, sheet] of (await page.locator('section').all()).entries()) {
      const path = join(folder, `all-${place + 1}.png`);
      await sheet.screenshot({ path });
      console.log(path);
    }
  } else {
    const file = join(folder, `${basename(wanted).replace(/\..*/, '')}.png`);
    const path = wanted.endsWith('.ts') ? relative(root, wanted) : wanted;
    const picture = await page.evaluate((look) => window.look(look), { path, data, frames, width, height });
    writeFileSync(file, Buffer.from(picture.slice(picture.indexOf(',')), 'base64'));
    console.log(file);
  }
} catch (error) {
  complain((error as Error).stack ?? String(error));
} finally {
  await browser.close();
  await server.close();
}
process.exit(ok ? 0 : 1);
