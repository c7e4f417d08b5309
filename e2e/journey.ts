import { join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, test } from 'vitest';
import { type GameServer, type ServerOptions, startServer } from '../server/server';
import { openBrowser } from '../tools/browser';

const build = join(import.meta.dirname, '../build');

let browser: Browser;
beforeAll(async () => {
  browser = await openBrowser();
});
afterAll(() => browser.close());

/** A player in front of a real browser. Each wait lets the game's time pass, never the test's. */
export class Player {
  constructor(
    private readonly page: Page,
    /** The player's own server: its clock and its failures can be set. */
    readonly server: GameServer,
  ) {}

  /** Waits until a text, or a node with this name or end of its path, is on the screen. */
  async sees(wanted: string): Promise<void> {
    const found = await this.page.evaluate(async (wanted) => {
      const patience = performance.now() + 20_000;
      while (!window.tufflo.sees(wanted) && performance.now() < patience) await window.tufflo.step(6, false);
      return window.tufflo.sees(wanted);
    }, wanted);
    if (!found) throw new Error(`Nobody sees "${wanted}". ${await this.describe()}`);
  }

  /** Taps on a text or node as soon as it is there. What lies under something that moves can be touched a little later. */
  async taps(wanted: string): Promise<void> {
    await this.sees(wanted);
    await this.page.evaluate(async (wanted) => {
      for (let tries = 60; ; tries--) {
        try {
          window.tufflo.tap(wanted);
          return;
        } catch (error) {
          if (tries === 0) throw error;
          await window.tufflo.step(6, false);
        }
      }
    }, wanted);
  }

  /** Takes blocks one after the other, as fast as the game lets them go. */
  async takes(blocks: readonly number[]): Promise<void> {
    const refused = await this.page.evaluate(async (blocks) => {
      const { tufflo } = window;
      for (const block of blocks) {
        const places = ['block-area', 'move-out-area'].map((area) => `${area}/${block}`);
        let [isTaken, tries] = [false, 0];
        while (!isTaken) {
          const place = places.find((each) => tufflo.sees(each));
          try {
            if (place) tufflo.tap(place);
            isTaken = Boolean(place) && !tufflo.sees(place!);
          } catch {
            // Something still moves above it.
          }
          if (++tries > 600) return block;
          if (!isTaken) await tufflo.step(2, false);
        }
      }
      return undefined;
    }, blocks);
    if (refused !== undefined) throw new Error(`Block ${refused} can't be taken. ${await this.describe()}`);
  }

  /** What may not outlive a game. */
  traces(): Promise<string[]> {
    return this.page.evaluate(() => window.tufflo.traces);
  }

  /** Drags a text or node that far, in design units, y up. */
  async drags(wanted: string, x: number, y: number): Promise<void> {
    await this.sees(wanted);
    await this.page.evaluate(({ wanted, x, y }) => window.tufflo.drag(wanted, { x, y }), { wanted, x, y });
  }

  /** Closes the game and opens it again. */
  async returns(): Promise<void> {
    await this.page.reload();
  }

  /** The network is gone, or comes back. */
  async goesOffline(isOffline = true): Promise<void> {
    await this.page.context().setOffline(isOffline);
  }

  /** Lets hours pass at once, on the player's device and on the server. */
  async sleeps(hours: number): Promise<void> {
    const time = hours * 3_600_000;
    this.server.clock.set({ time: this.server.clock.now + time });
    await this.page.evaluate((time) => {
      const { now } = Date;
      Date.now = () => now() + time;
    }, time);
  }

  /** Lets seconds of the game pass. */
  async waits(seconds: number): Promise<void> {
    await this.page.evaluate((frames) => window.tufflo.step(frames), Math.round(seconds * 60));
  }

  private async describe(): Promise<string> {
    const nodes = await this.page.evaluate(async () => {
      await window.tufflo.step();
      return window.tufflo.nodes;
    });
    const picture = join(build, 'journey.png');
    await this.page.screenshot({ path: picture });
    const list = nodes.map(({ path, text }) => `  ${path}${text && `  “${text}”`}`).join('\n');
    return `${picture} shows the screen, which has:\n${list}`;
  }
}

/** What the browser and the game say of a server that was asked to fail. */
const tellsFailure = /^Failed to load resource| \| Error \| /;

/**
 * A test whose player opens the game as a stranger, on a server of their own, where some paths may fail from the start.
 * Errors in the page fail it.
 */
export function journey(
  name: string,
  play: (player: Player) => Promise<void>,
  options: Pick<ServerOptions, 'clock' | 'failures'> = {},
): void {
  test(name, async () => {
    const server = await startServer({ page: join(build, 'journey'), ...options });
    // A page of its own kind: nothing is kept from one player to the next.
    const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
    try {
      const broken = new Promise<never>((_, reject) => {
        page.on('pageerror', reject);
        // The engine reports here what went wrong in a frame.
        page.on('console', (line) => {
          const isExpected = options.failures && tellsFailure.test(line.text());
          if (line.type() === 'error' && !isExpected) reject(new Error(line.text()));
        });
      });
      const visit = async (): Promise<void> => {
        await page.goto(server.address);
        await play(new Player(page, server));
      };
      await Promise.race([broken, visit()]);
    } finally {
      await page.close();
      await server.close();
    }
  });
}
