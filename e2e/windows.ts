import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { openBrowser } from '../tools/browser';

export type Screen = Pick<BrowserContextOptions, 'viewport' | 'deviceScaleFactor'>;

/** Windows that are kept. More would only fill the memory. */
const MOST_KEPT = 2;

/** The browser of this process. All test files that run in it share the browser. */
let shared: { browser: Browser; hasCard: boolean } | undefined;
/** Windows that wait for the next journey. They keep loaded files and compiled code, which saves half of a start. */
let kept: { page: Page; screen: string }[] = [];

export async function browserWith(hasCard: boolean): Promise<Browser> {
  if (shared?.hasCard !== hasCard || !shared.browser.isConnected()) {
    kept = [];
    await shared?.browser.close();
    shared = { hasCard, browser: await openBrowser({ hasCard }) };
  }
  return shared.browser;
}

/** Gives a window that no other journey uses now. Another player may have used it before. */
export async function openWindow(browser: Browser, screen: Screen): Promise<Page> {
  const found = kept.findIndex((each) => each.screen === JSON.stringify(screen));
  return kept.splice(found, found < 0 ? 0 : 1)[0]?.page ?? browser.newPage(screen);
}

/** Leaves the game. Keeps the window for the next journey, unless enough are kept. */
export async function leaveWindow(page: Page, screen: Screen): Promise<void> {
  if (page.isClosed() || kept.length >= MOST_KEPT) return page.close();
  for (const event of ['pageerror', 'console', 'request']) page.removeAllListeners(event);
  await page.context().setOffline(false);
  await page.goto('about:blank');
  if (screen.viewport) await page.setViewportSize(screen.viewport);
  kept.push({ page, screen: JSON.stringify(screen) });
}
