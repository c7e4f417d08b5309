/**
 * `npm run bench`: how many times as long the engine takes as PixiJS alone. That ratio is the same on slow and fast
 * machines. Add new rows to `bench/rows.ts`. `npm run bench -- pool` measures only the rows with that word, and
 * `-- 'slow phone'` only how the game starts on such a phone.
 */

import { execSync } from 'node:child_process';
import { cpSync } from 'node:fs';
import { join } from 'node:path';
import type { BrowserContext, Page } from 'playwright-core';
import { build } from 'vite';
import { MINUTE } from '#schema/times';
import { timeOf } from '../server/frame/days';
import { startServer } from '../server/server';
import { median } from './bench/median';
import { onSlowPhone } from './bench/slow-phone';
import { openBrowser } from './browser';

interface Result {
  name: string;
  aim?: number;
  ratio: number;
}

const wanted = process.argv[2] ?? '';
const root = join(import.meta.dirname, '..');
await build({ mode: 'bench', logLevel: 'warn' });
// The slow phone opens the page that players get.
execSync('npm run --silent page', { stdio: 'inherit' });
cpSync(join(root, 'build/page/assets'), join(root, 'build/bench/assets'), { recursive: true });
cpSync(join(root, 'build/page/index.html'), join(root, 'build/bench/player.html'));
const page = join(root, 'build/bench');
const server = await startServer({ page });
const browser = await openBrowser();

type Kept = Awaited<ReturnType<BrowserContext['storageState']>>;

/** Opens a page in a fresh browser, and waits for `result`, an expression there. `storageState` logs the player in. */
async function visit<T>(file: string, result: string, storageState?: Kept): Promise<{ value: T; page: Page }> {
  const page = await browser.newPage({ storageState });
  // A page that fails draws less and would look fast: its figures don't count.
  const fault = new Promise<never>((_, reject) => page.on('pageerror', reject));
  const shown = page.goto(new URL(file, server.address).href);
  const found = shown.then(() => page.waitForFunction(result, null, { timeout: 5 * MINUTE }));
  const value = await (await Promise.race([found, fault])).jsonValue();
  return { value: value as T, page };
}

async function measure(file: string, result: string, storageState?: Kept): Promise<number> {
  const { value, page } = await visit<number>(file, result, storageState);
  await page.close();
  return value;
}

/** Measures a page of the game and a bare one in turn, twelve times. Gives the median ratio. */
async function compare(game: () => Promise<number>, bare: () => Promise<number>): Promise<number> {
  const ratios: number[] = [];
  for (let round = 0; round < 12; round++) ratios.push((await game()) / (await bare()));
  return median(ratios);
}

/** Counts the batches of the hall in the running game, on a day with many festivals. */
async function drawHall(): Promise<Result[]> {
  const name = 'batches of the hall with all entrances and four flocks';
  if (!name.includes(wanted)) return [];
  const clock = { time: timeOf(39 + 10 / 24) };
  const festive = await startServer({ page, calendar: true, with: ['guild-member'], clock });
  const ratio = await measure(`${festive.address}/hall.html`, 'window.batches');
  await festive.close();
  return [{ name, aim: 12, ratio }];
}

/** Lets a player enter the hall. Gives what the browser has stored by then, and the files that it has fetched. */
async function enter(): Promise<{ kept: Kept; files: string[] }> {
  const { page } = await visit('game.html', 'window.hall');
  const kept = await page.context().storageState();
  const files = await page.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name));
  await page.close();
  return { kept, files };
}

async function startOnSlowPhone(): Promise<Result[]> {
  const { kept } = await enter();
  const [cold, warm] = await onSlowPhone(browser, `${server.address}/player.html`, kept);
  return [
    { name: 'slow phone: seconds to the first picture', aim: 3, ratio: cold.seconds.picture },
    { name: 'slow phone: seconds to the hall', aim: 6, ratio: cold.seconds.hall },
    { name: 'slow phone: seconds to the first picture, second visit', ratio: warm.seconds.picture },
    { name: 'slow phone: seconds to the hall, second visit', aim: 3, ratio: warm.seconds.hall },
    { name: 'slow phone: round trips in a row to the hall', aim: 12, ratio: cold.trips.length },
    { name: 'slow phone: round trips in a row to the hall, second visit', aim: 12, ratio: warm.trips.length },
    { name: 'slow phone: bytes of the second visit, against the first', aim: 0.1, ratio: warm.bytes / cold.bytes },
  ];
}

async function compareStarts(): Promise<Result[]> {
  const { kept, files } = await enter();
  // The bare PixiJS page shows the same pictures as the hall.
  const shown = files.filter((file) => /\.(webp|woff2)$/.test(file));
  const first = 'window.firstPicture';
  return [
    {
      name: 'page to first picture, against an empty PixiJS page',
      ratio: await compare(
        () => measure('game.html', first),
        () => measure('empty.html', first),
      ),
    },
    {
      name: 'page to hall, against a PixiJS page with its pictures',
      aim: 3,
      ratio: await compare(
        () => measure('game.html', 'window.hall', kept),
        () => measure(`bare.html#${shown}`, first),
      ),
    },
  ];
}

const { value: rows } = await visit<Result[]>(`index.html#${wanted}`, 'window.results');
const results = [
  ...rows,
  ...(await drawHall()),
  ...('slow phone'.includes(wanted) ? await startOnSlowPhone() : []),
  ...(wanted ? [] : await compareStarts()),
];
if (results.length === 0) console.log(`No row has "${wanted}" in its name: tools/bench/rows.ts lists them.`);
else console.log('Times as long as PixiJS alone:');
for (const { name, aim, ratio } of results) {
  const verdict = aim !== undefined ? ` (aim: at most ${aim})${ratio > aim ? '  ← too slow' : ''}` : '';
  console.log(`${ratio.toFixed(2).padStart(6)}  ${name}${verdict}`);
}
await browser.close();
await server.close();
process.exit(results.length > 0 ? 0 : 1);
