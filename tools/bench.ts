/**
 * `npm run bench`: how many times as long we take as PixiJS alone. Ratios stay the same on slow and fast machines.
 * `bench/rows.ts` is the place for more of them.
 */
import { join } from 'node:path';
import { build } from 'vite';
import { startServer } from '../server/server';
import { median } from './bench/median';
import { openBrowser } from './browser';

interface Result {
  name: string;
  aim?: number;
  ratio: number;
}

const root = join(import.meta.dirname, '..');
await build({ mode: 'bench', logLevel: 'warn' });
const server = await startServer({ page: join(root, 'build/bench') });
const browser = await openBrowser();

/** Opens a page as a new player does, with nothing kept, and gives what it puts on `window`. */
async function visit<T>(file: string, result: string): Promise<T> {
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(error));
  await page.goto(`${server.address}/${file}`);
  const value = await (await page.waitForFunction(result, null, { timeout: 300_000 })).jsonValue();
  await page.close();
  return value as T;
}

async function compareStarts(): Promise<Result> {
  const ratios: number[] = [];
  for (let round = 0; round < 12; round++) {
    const game = await visit<number>('game.html', 'window.firstPicture');
    ratios.push(game / (await visit<number>('empty.html', 'window.firstPicture')));
  }
  return { name: 'page to first picture, against an empty PixiJS page', ratio: median(ratios) };
}

const results = [...(await visit<Result[]>('index.html', 'window.results')), await compareStarts()];
console.log('Times as long as PixiJS alone:');
for (const { name, aim, ratio } of results) {
  const verdict = aim ? ` (aim: at most ${aim})${ratio > aim ? '  ← too slow' : ''}` : '';
  console.log(`${ratio.toFixed(2).padStart(6)}  ${name}${verdict}`);
}
await browser.close();
await server.close();
process.exit(0);
