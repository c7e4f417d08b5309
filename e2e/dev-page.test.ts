/*
 * Drives the developers' page in a browser against a test server. One long test goes through the
 * debugging keys and overlays, the button that skips a level, scenes chosen by the address, and a
 * scene that is played through pictures. Opening the page also puts a handle into it, through
 * which the player taps and looks. The steps share one page and run in turn, and loading another
 * scene drops what the page held before.
 */
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { MINUTE } from '#schema/times';
import type { LastingServer } from '../server/testing';
import { serveDevPage } from '../tools/dev-page';
import { travel } from './journey';
import { Player } from './player';

/** Runs code in the page, as a developer would in the console. */
const asks = ({ page }: Player, code: string): Promise<unknown> => page.evaluate(code);

/** Opens the page, and gives it the handle of the journeys. */
async function visit(page: Page, address: string): Promise<void> {
  const source = (file: string) => `await import('/@fs/${join(import.meta.dirname, 'page', file)}')`;
  // A timeout of 0 means no limit, so a slow first build is bounded only by the test's own eight
  // minutes.
  await page.goto(address, { timeout: 0 });
  await page.waitForFunction('globalThis.dev?.scenes.root', null, { timeout: 0 });
  await page.evaluate(`(async () => {
    const [{ Handle }, { surroundings }] = [${source('handle.ts')}, ${source('surroundings.ts')}];
    window.tufflo = new Handle(surroundings);
  })()`);
}

async function open(page: Page, server: LastingServer): Promise<Player> {
  const served = await serveDevPage(server.address);
  // Registered at once, so the server is closed even when a later step fails.
  onTestFinished(() => served.close());
  // WebGL seems to have no stencil, so the game draws on a canvas. Without a graphics card that is much faster.
  await page.addInitScript(
    'for (const Kind of [WebGLRenderingContext, WebGL2RenderingContext]) Kind.prototype.getParameter = () => 0',
  );
  // Comes after the script above, because an init script only runs in documents that load after it
  // was added.
  await visit(page, served.resolvedUrls!.local[0]!);
  return new Player(page, server);
}

async function usesTools(player: Player): Promise<void> {
  const { keyboard } = player.page;
  await keyboard.press('i');
  for (const each of ['-- main-layer[1]', 'x: 0', '10', '+']) await player.taps(each);
  // The taps chose the layer, its x of 0 and a step of 10, and one '+' makes it 10.
  expect(await asks(player, "dev.scenes.root.find('main-layer').x")).toBe(10);

  await keyboard.press('p');
  await player.sees('debug-tip/metrics');
  await player.waits(0.6);
  const times = await asks(player, "dev.overlay.node.find('metrics').components[0].text");
  expect(times).toMatch(/^logic-time:\d+\.\d\d\nrender-time:\d+\.\d\d\nframe-time:\d+\.\d\d$/);
  await player.taps('「X」');

  // The developer lets go of the key in another window.
  await keyboard.down('Meta');
  // The array is evaluated from left to right, so it holds the state before and after the blur. An
  // event that can't be cancelled makes dispatchEvent return true, which lets the second reading
  // through.
  const held = "[dev.KeyMap.isMetaDown, dispatchEvent(new Event('blur')) && dev.KeyMap.isMetaDown]";
  expect(await asks(player, held)).toEqual([true, false]);
  await keyboard.up('Meta');

  expect(await asks(player, 'dev.WasmUtils.Instance.initWasm()')).toBe(true);
}

async function skipsLevel(player: Player): Promise<void> {
  await player.taps('begin');
  await player.taps('开始!');
  await player.sees('第 1 关');
  await player.waits(3);
  expect(await player.isSeen('gameWin')).toBe(false);
  await player.taps('gameNext');
  await player.sees('第 2 关');
  await player.waits(4);
  await player.taps('gameNext');
  await player.waits(1);
  expect(await player.isSeen('第 2 关'), 'there is no level after the last').toBe(true);
}

async function opensTestScenes(player: Player): Promise<void> {
  const { page } = player;
  for (const [name, part] of [
    ['normal-func', 'content/caption'],
    ['scattered-spine', 'scattered-spine/pill'],
    ['level-editor', 'editor-cell'],
  ]) {
    // An address that is only a query keeps the path and replaces the old query. The whole visit
    // is repeated, because loading a page loses the handle.
    await visit(page, new URL(`?scene=${name}`, page.url()).href);
    await player.sees(part!);
    await player.waits(2.5);
  }
  // Keys that are typed into a field are no shortcuts.
  await player.taps('count-2/input');
  await page.keyboard.type('p');
  await asks(player, "dev.KeyMap.onKeyDownWithCtrl('b', () => { dev.heard = true; })");
  await page.keyboard.press('Enter');
  await page.keyboard.press('Control+b');
  // The first value shows that shortcuts work again once Enter has ended the typing. The second
  // shows that the typed 'p' opened no overlay, as it did in the game.
  expect(await asks(player, '[dev.heard, dev.overlay]')).toEqual([true, null]);
}

/** Plays in a scene. Its game runs in another process: the page shows pictures of it, and passes on taps and texts. */
async function playsAnyScene({ page }: Player): Promise<void> {
  await page.goto(new URL('?scene=dev-tools/level-editor', page.url()).href, { timeout: 0 });
  await page.waitForSelector('#waiting', { state: 'detached', timeout: 0 });
  // A spot in the picture, in pixels of the page. There are no elements to look for, as the page
  // only shows pictures.
  const countOfStars = { x: 237, y: 357 };
  for (const [before, after] of [
    ['', '7'],
    ['7', ''],
  ] as const) {
    // Waiting starts before the click, or a dialog that opens quickly could be missed.
    const asked = page.waitForEvent('dialog', { timeout: 0 });
    await page.mouse.click(countOfStars.x, countOfStars.y);
    const field = await asked;
    // The first round finds an empty field and enters 7. The second finds the 7, which proves that
    // the text reached the game, and empties the field again.
    expect(field.defaultValue()).toBe(before);
    await field.accept(after);
  }
}

test("the developers' page has its tools, its buttons and its scenes", { timeout: 8 * MINUTE }, () =>
  travel({ page: '', screen: { viewport: { width: 375, height: 667 } }, hasOwnWindows: true, open }, async (player) => {
    await player.enters();
    await usesTools(player);
    await skipsLevel(player);
    await opensTestScenes(player);
    await playsAnyScene(player);
  }),
);
