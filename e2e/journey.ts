import type { Page } from 'playwright-core';
import { inject, test } from 'vitest';
import type { ServerOptions } from '../server/server';
import { type LastingServer, lastingServer } from '../server/testing';
import { Player } from './player';
import { SharedTime } from './shared-time';
import { browserWith, leaveWindow, openWindow, type Screen } from './windows';

export type { Player };

/** Noon of a gentle day, on which no festival fills the hall and no block is special. */
const PLAIN = { time: new Date('2025-03-04T12:00').getTime() };

/** All journeys of a process have the same address where they can: browsers keep files and compiled code by it. */
let port = 0;

async function openServer(options: ServerOptions): Promise<LastingServer> {
  // Somebody else may have taken it meanwhile.
  const server = await lastingServer({ port, ...options }).catch(() => lastingServer(options));
  port = Number(new URL(server.address).port);
  return server;
}

/** What the browser and the game say of a server that was asked to fail, or was stopped. */
const tellsFailure = /^Failed to load resource|^WebSocket connection| \| Error \| /;

/** What a journey does. `join` brings another stranger, in a page of their own, or a second page of a player. */
export type Play<Someone> = (player: Someone, join: (same?: Player) => Promise<Someone>) => Promise<void>;

/** Where a journey takes place. */
interface Venue<Someone> {
  /** The folder of the page. */
  page: string;
  screen: Screen;
  /** The game draws by WebGL. On a canvas it costs a processor much less. */
  hasCard?: boolean;
  /** Its pages change the window itself, so no other journey may have it. */
  hasOwnWindows?: boolean;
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
        // The engine reports here what went wrong in a frame.
        page.on('console', (line) => {
          if (line.type() !== 'error') return;
          // Told with the journey if that fails all the same.
          if (options.failures && tellsFailure.test(line.text())) console.warn(line.text());
          else fail(new Error(line.text()));
        });
        // Whoever had the window before may have written until they left it.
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
