/*
 * Checks the engine's drawing in a real browser, once with WebGL 2 and once on a 2D canvas. Vite
 * serves a page that draws by itself and leaves its findings on the window. The test reads the
 * colours first and sends mouse and keys afterwards, since the page begins to listen only when its
 * drawing is done. Both runs share one server and one browser, but each has its own page.
 */
import { join } from 'node:path';
import type { Browser } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser } from '../tools/browser';

const WHITE = [255, 255, 255];
/** Half-clear red on white. */
const PINK = [255, 153, 153];

let server: ViteDevServer;
let browser: Browser;

beforeAll(async () => {
  const root = join(import.meta.dirname, '..');
  server = await createServer({
    root,
    configFile: false,
    logLevel: 'silent',
    cacheDir: join(root, 'build/cache/drawing'),
    // By itself Vite would read every page of the project and watch every file.
    optimizeDeps: { entries: 'e2e/drawing/index.html' },
    server: { port: 0, hmr: false, watch: null },
  });
  await server.listen();
  browser = await openBrowser();
});

afterAll(async () => {
  await browser.close();
  await server.close();
});

/** Makes the browser's WebGL start without a stencil. */
function withoutStencil(): void {
  // The function is sent to the page as text, so it can't use anything from outside its own body.
  const { getContext } = HTMLCanvasElement.prototype;
  Object.assign(HTMLCanvasElement.prototype, {
    getContext(this: HTMLCanvasElement, kind: string, options: object) {
      // The stencil comes last and so overrides what the caller asked for. A 2D context ignores
      // the option.
      return Reflect.apply(getContext, this, [kind, { ...options, stencil: false }]);
    },
  });
}

test.each(['webgl2', '2d'])(
  'drawn by %s, the page shows the right colours and hears mouse and keys',
  async (context) => {
    const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
    if (context === '2d') await page.addInitScript(withoutStencil);
    await page.goto(`${server.resolvedUrls!.local[0]}e2e/drawing/index.html`, { timeout: 0 });
    // The value is a promise, and evaluate waits for it. Once it resolves, the colours are
    // complete and the page is listening, so the steps below must stay behind this one.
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
      'rows as built, lifted and put back': [1],
    });
    expect(await page.evaluate(() => window.colours)).toEqual({
      stretched: 'blue red',
      'stretched between borders': 'blue blue red red',
      'turned by a quarter': 'blue white red',
      'tinted red': 'black red',
      'tinted red between borders': 'red red',
      'tinted red between borders that meet': 'red',
      'the upper half': 'blue blue white white',
      'the first quarter': 'blue white white white',
      'without colours': 'grey grey',
      'through a round window': 'blue blue white',
      'cut to a round mask': 'blue red white',
      'bent to the right': 'black blue blue white red',
      'a particle': 'blue red red white',
    });

    // A canvas keeps its first kind of context and gives null for another, so this proves which
    // way the page was really drawn.
    expect(await page.evaluate((kind) => Boolean(document.querySelector('canvas')!.getContext(kind)), context)).toBe(
      true,
    );

    // The page notes two units per pixel, with y counted from the bottom: 180, 330 becomes 360 and
    // (667 - 330) × 2 = 674.
    await page.mouse.move(180, 330);
    await page.mouse.down();
    await page.mouse.move(190, 320);
    await page.mouse.up();
    // Hits the field: (667 - 567) × 2 = 200 is the height at which the page puts it.
    await page.mouse.click(187, 567);
    await page.keyboard.type('mi');
    // Safari sends this for an Enter that picks a word from a list. It isn't the end of the text.
    await page.locator('input').dispatchEvent('keydown', { key: 'Enter', keyCode: 229 });
    await page.keyboard.type('bo');
    await page.keyboard.press('Enter');
    // The browser reports the wheel a little later.
    await page.mouse.move(190, 320);
    await page.mouse.wheel(0, 50);
    await page.waitForFunction(() => window.heard.at(-1)?.startsWith('wheel'));
    expect(await page.evaluate(() => window.heard)).toEqual([
      'touchstart 360 674 0',
      'touchmove 380 694 0',
      'touchend 380 694 0',
      'enter mibo',
      'end',
      'wheel 380 694 -50',
    ]);
  },
);
