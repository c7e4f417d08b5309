/** `npm run size`: what a browser really fetches for a new player, as it is packed on its way. Fails above a limit. */

import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { build } from 'vite';
import { MINUTE } from '#schema/times';
import { Player } from '../e2e/player';
import { built } from '../server/frame/built';
import { timeOf } from '../server/frame/days';
import { startServer } from '../server/server';
import { openBrowser } from './browser';
import { waitForTurn } from './setup.mjs';

/** How many bytes a new player may download until the hall's start button works. */
const LIMIT = 2_000_000;

type Download = [path: string, size: number];

await build({ mode: 'size', logLevel: 'warn' });
const server = await startServer({ page: join(built, 'size'), clock: { time: timeOf(1.5) } });
// The meadow stays empty: the button doesn't wait for its flocks, but some of their costumes might be counted.
server.town.empty();
const browser = await openBrowser();
try {
  await seesPlayersPage();
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  const downloads: Promise<Download>[] = [];
  page.on('response', (response) => {
    const packed = (bytes: Buffer): number => Math.min(bytes.length, gzipSync(bytes).length);
    const size = response.body().then(packed, () => 0);
    downloads.push(size.then((size) => [new URL(response.url()).pathname, size]));
  });
  await page.goto(server.address);
  const player = new Player(page, server);
  await player.enters();
  // Counted before the tap, which begins to load more.
  await player.sees('begin');
  await player.waits(0.1);
  const first = await Promise.all(downloads.splice(0));
  await player.taps('begin');
  await player.taps('开始!');
  await player.sees('block-area');
  const more = await Promise.all(downloads.splice(0));
  tell(first, more);
} finally {
  await browser.close();
  await server.close();
}

/** Checks the players' own page, which no journey opens: it must start even when its script fails to load at first. */
async function seesPlayersPage(): Promise<void> {
  // An `npm start` at the same time would take the page's files away for a moment.
  const done = waitForTurn();
  const server = await startServer();
  const [script] = /\/assets\/start-.*?\.js/.exec(await (await fetch(server.address)).text())!;
  server.failures.set({ [script]: { status: 500, times: 1 } });
  const page = await browser.newPage();
  await page.goto(server.address);
  // The game removes this element when it draws its first picture.
  await page.waitForSelector('#waiting', { state: 'detached', timeout: 2 * MINUTE });
  await page.close();
  await server.close();
  done();
}

function tell(first: Download[], more: Download[]): void {
  const sum = (files: Download[]): number => files.reduce((sum, [, size]) => sum + size, 0);
  const megabytes = (size: number): string => `${(size / 1e6).toFixed(2)} MB`;
  const amount = (files: Download[]): string => `${megabytes(sum(files))} in ${files.length} requests`;
  console.log(
    `Until the start button works, without other players' costumes: ${amount(first)}; the limit is ${megabytes(LIMIT)}.`,
  );
  for (const [path, size] of first.toSorted(([, one], [, other]) => other - one).slice(0, 8)) {
    console.log(`  ${megabytes(size)}  ${path}`);
  }
  console.log(`More until the first board: ${amount(more)}.`);
  if (sum(first) <= LIMIT) return;
  console.error('That is too much. Load later what the hall does without.');
  process.exitCode = 1;
}
