import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, inject, test } from 'vitest';
import type { ServerOptions } from '../server/server';
import { lastingServer } from '../server/testing';
import { openBrowser } from '../tools/browser';
import { Player } from './player';
import { SharedTime } from './shared-time';

export type { Player };

let browser: Browser;
beforeAll(async () => {
  browser = await openBrowser();
});
afterAll(() => browser.close());

/** What the browser and the game say of a server that was asked to fail, or was stopped. */
const tellsFailure = /^Failed to load resource|^WebSocket connection| \| Error \| /;

/**
 * A test whose player opens the game as a stranger, on a server of their own. `join` brings another stranger to it, in a
 * page of their own, or a second page of a player. Errors in a page fail the test, but for those of failing requests
 * when it names `failures`.
 */
export function journey(
  name: string,
  play: (player: Player, join: (same?: Player) => Promise<Player>) => Promise<void>,
  options: ServerOptions = {},
): void {
  test(name, async () => {
    const server = await lastingServer({ page: inject('page'), ...options });
    const pages: Page[] = [];
    const time = new SharedTime(server);
    try {
      await new Promise<void>((done, fail) => {
        const join = async (same?: Player): Promise<Player> => {
          // A page of its own kind: nothing is kept from one player to the next.
          const storageState = await same?.page.context().storageState();
          const page = await browser.newPage({ viewport: { width: 375, height: 667 }, storageState });
          pages.push(page);
          await time.add(page);
          page.on('pageerror', fail);
          // The engine reports here what went wrong in a frame.
          page.on('console', (line) => {
            const isExpected = options.failures && tellsFailure.test(line.text());
            if (line.type() === 'error' && !isExpected) fail(new Error(line.text()));
          });
          await page.goto(server.address);
          return new Player(page, server);
        };
        join()
          .then((player) => play(player, join))
          .then(done, fail);
      });
    } finally {
      await Promise.all(pages.map((page) => page.close()));
      await server.close();
    }
  });
}
