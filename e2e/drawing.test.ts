import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../tools/browser';

const WHITE = [255, 255, 255];
/** Red glass on white paper. */
const PINK = [255, 153, 153];

let server: ViteDevServer;
let browser: Browser;

beforeAll(async () => {
  const root = join(import.meta.dirname, '..');
  server = await createServer({ root, configFile: false, logLevel: 'silent', server: { port: 0, hmr: false } });
  await server.listen();
  browser = await openBrowser();
});

afterAll(async () => {
  await browser.close();
  await server.close();
});

test.each(['webgl', 'canvas'])('pictures and sheets look right in the %s renderer', async (renderer) => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(`${server.resolvedUrls!.local[0]}e2e/drawing/index.html?renderer=${renderer}`);
  expect(await page.evaluate(() => window.seen)).toEqual({
    'without colours': [0, 0],
    'in colours again': [0, 0, 255],
    'half clear': PINK,
    'an empty sheet': WHITE,
    'drawn on it': [0, 0, 255],
    'drawn over': PINK,
    'wiped off': WHITE,
    'a canvas': PINK,
    'freed while it is shown': WHITE,
    'a text on its way over one pixel': [2],
    'letters that came after the text': [1],
  });
});
