import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { openBrowser } from '../tools/browser';

export type Screen = Pick<BrowserContextOptions, 'viewport' | 'deviceScaleFactor'>;

/** More of them would only fill the memory. */
const MOST_KEPT = 2;

/** Files that share a process share its browser, which ends with it. */
let shared: { browser: Browser; hasCard: boolean } | undefined;
/** Windows that wait for their next journey, with what they have read and compiled: that is half the work of a start. */
let kept: { page: Page; screen: string }[] = [];

export async function browserWith(hasCard: boolean): Promise<Browser> {
  if (shared?.hasCard !== hasCard || !shared.browser.isConnected()) {
    kept = [];
    await shared?.browser.close();
    shared = { hasCard, browser: await openBrowser({ hasCard }) };
  }
  return shared.browser;
}

/** A window of its own for a player whom the server at this address doesn't know. */
export async function openWindow(browser: Browser, screen: Screen, address: string): Promise<Page> {
  const found = kept.findIndex((each) => each.screen === JSON.stringify(screen));
  if (found < 0) return browser.newPage(screen);
  const [{ page }] = kept.splice(found, 1) as [(typeof kept)[0]];
  // The last player's page may have written until it was left. Any file without a game in it will do.
  await page.goto(`${address}/datas_test/notice_v2.json`);
  await page.evaluate('localStorage.clear()');
  return page;
}

/** Leaves the game. The window is kept for other players, unless there are enough of them. */
export async function leaveWindow(page: Page, screen: Screen): Promise<void> {
  if (page.isClosed() || kept.length >= MOST_KEPT) return page.close();
  for (const event of ['pageerror', 'console', 'request']) page.removeAllListeners(event);
  await page.context().setOffline(false);
  await page.goto('about:blank');
  if (screen.viewport) await page.setViewportSize(screen.viewport);
  kept.push({ page, screen: JSON.stringify(screen) });
}
