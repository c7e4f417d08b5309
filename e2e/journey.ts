import type { Page } from 'playwright-core';
import { inject, test } from 'vitest';
import type { ServerOptions } from '../server/server';
import { type LastingServer, lastingServer } from '../server/testing';
import { Player } from './player';
import { SharedTime } from './shared-time';
import { browserWith, leaveWindow, openWindow, type Screen } from './windows';

export type { Player };

/** Noon of a day with an easy level, no festival in the hall and no special blocks. */
const PLAIN = { time: new Date('2025-03-04T12:00').getTime() };

/** All journeys of a process use the same port if it is free: browsers keep files and compiled code by address. */
let port = 0;

async function openServer(options: ServerOptions): Promise<LastingServer> {
  // Another program may have taken the port meanwhile.
  const server = await lastingServer({ port, ...options }).catch(() => lastingServer(options));
  port = Number(new URL(server.address).port);
  return server;
}

/** Messages of the browser and the game about a server that was told to fail, or was stopped. */
const tellsFailure = /^Failed to load resource|^WebSocket connection| \| Error \| /;

/** What a journey does. `join` opens a page for another new player, or a second page for the `same` player. */
export type Play<Someone> = (player: Someone, join: (same?: Player) => Promise<Someone>) => Promise<void>;

/** Where a journey takes place. */
interface Venue<Someone> {
  /** The folder of the page. */
  page: string;
  screen: Screen;
  /** Whether the game draws by WebGL. Without a graphics card a canvas is much faster. */
  hasCard?: boolean;
  /** Whether its pages change the browser's window, so that no other journey may use it again. */
  hasOwnWindows?: boolean;
  /** Opens the game in a fresh page. */
  open(page: Page, server: LastingServer): Promise<Someone>;
}

/**
 * A test in which a new player opens the game, on a server of its own and on a plain day. Errors in a page fail the
 * test, but with `failures` among the options, errors of failed requests don't.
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
  const server = await openServer({ page: venue.page, clock: PLAIN, emptyMeadow: true, ...options });
  const pages: Page[] = [];
  const time = new SharedTime(server);
  try {
    await new Promise<void>((done, fail) => {
      const join = async (same?: Player): Promise<Someone> => {
        const storageState = await same?.page.context().storageState();
        const page = await (same || venue.hasOwnWindows
          ? browser.newPage({ ...venue.screen, storageState })
          : openWindow(browser, venue.screen));
        pages.push(page);
        await time.add(page);
        page.on('pageerror', fail);
        // The engine writes errors of a frame to the console.
        page.on('console', (line) => {
          if (line.type() !== 'error') return;
          // Vitest prints these lines if the journey fails.
          if (options.failures && tellsFailure.test(line.text())) console.warn(line.text());
          else fail(new Error(line.text()));
        });
        // The last player of this window may have stored something until the end.
        const forgetting = same ? undefined : await page.addInitScript('localStorage.clear()');
        const someone = await venue.open(page, server);
        await forgetting?.dispose();
        return someone;
      };
      join()
        .then((player) => play(player, join))
        .then(done, fail);
    });
    if (!venue.hasOwnWindows) {
      await time.end();
      for (const page of pages.splice(0)) await leaveWindow(page, venue.screen);
    }
  } finally {
    await Promise.all(pages.map((page) => page.close()));
    await server.close();
  }
}
