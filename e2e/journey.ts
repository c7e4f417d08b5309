import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { inject, test } from 'vitest';
import type { ServerOptions } from '../server/server';
import { type LastingServer, lastingServer } from '../server/testing';
import { openBrowser } from '../tools/browser';
import { Player } from './player';
import { SharedTime } from './shared-time';

export type { Player };

/** Noon of a gentle day, on which no festival fills the hall and no block is special. */
const PLAIN = { time: new Date('2025-03-04T12:00').getTime() };

/** Files that share a process share its browser, which ends with it. */
let shared: { browser: Browser; hasCard: boolean } | undefined;

async function browserWith(hasCard: boolean): Promise<Browser> {
  if (shared?.hasCard !== hasCard || !shared.browser.isConnected()) {
    await shared?.browser.close();
    shared = { hasCard, browser: await openBrowser({ hasCard }) };
  }
  return shared.browser;
}

/** What the browser and the game say of a server that was asked to fail, or was stopped. */
const tellsFailure = /^Failed to load resource|^WebSocket connection| \| Error \| /;

/** What a journey does. `join` brings another stranger, in a page of their own, or a second page of a player. */
export type Play<Someone> = (player: Someone, join: (same?: Player) => Promise<Someone>) => Promise<void>;

/** Where a journey takes place. */
interface Venue<Someone> {
  /** The folder of the page. */
  page: string;
  screen: Pick<BrowserContextOptions, 'viewport' | 'deviceScaleFactor'>;
  /** The game draws by WebGL. On a canvas it costs a processor much less. */
  hasCard?: boolean;
  /** Opens the game in a fresh page. */
  open(page: Page, server: LastingServer): Promise<Someone>;
}

/**
 * A test whose player opens the game as a stranger, on a server of their own and a plain day. Errors in a page fail the
 * test, but for those of failing requests when it names `failures`.
 */
export function journey(name: string, play: Play<Player>, options: ServerOptions = {}): void {
  const open = async (page: Page, server: LastingServer): Promise<Player> => {
    await page.goto(server.address);
    return new Player(page, server);
  };
  test(name, () =>
    travel({ page: inject('page'), screen: { viewport: { width: 375, height: 667 } }, open }, play, options),
  );
}

export async function travel<Someone>(
  venue: Venue<Someone>,
  play: Play<Someone>,
  options: ServerOptions = {},
): Promise<void> {
  const browser = await browserWith(venue.hasCard ?? false);
  const server = await lastingServer({ page: venue.page, clock: PLAIN, emptyMeadow: true, ...options });
  const pages: Page[] = [];
  const time = new SharedTime(server);
  try {
    await new Promise<void>((done, fail) => {
      const join = async (same?: Player): Promise<Someone> => {
        // A page of its own kind: nothing is kept from one player to the next.
        const storageState = await same?.page.context().storageState();
        const page = await browser.newPage({ ...venue.screen, storageState });
        pages.push(page);
        await time.add(page);
        page.on('pageerror', fail);
        // The engine reports here what went wrong in a frame.
        page.on('console', (line) => {
          const isExpected = options.failures && tellsFailure.test(line.text());
          if (line.type() === 'error' && !isExpected) fail(new Error(line.text()));
        });
        return venue.open(page, server);
      };
      join()
        .then((player) => play(player, join))
        .then(done, fail);
    });
  } finally {
    await Promise.all(pages.map((page) => page.close()));
    await server.close();
  }
}
