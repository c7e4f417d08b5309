import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { Box } from '#engine';
import { built } from '../server/frame/built';
import type { GameServer } from '../server/server';
import type { LastingServer } from '../server/testing';

/** A player in front of a real browser. Each wait lets the game's time pass, never the test's. */
export class Player<Server extends GameServer = LastingServer> {
  constructor(
    readonly page: Page,
    /** Its clock and its failures can be set. */
    readonly server: Server,
  ) {}

  /** A stranger agrees to the terms, and comes to the hall. */
  async enters(): Promise<void> {
    await this.taps('开始游戏');
    await this.taps('我同意');
    await this.sees('main-layer/hall');
  }

  /** The id on the server of one who has entered. */
  uid(): Promise<string> {
    return this.page.evaluate(() => window.tufflo.uid);
  }

  /** Waits until a text, or a node with this name or end of its path, is on the screen. */
  async sees(wanted: string): Promise<void> {
    const found = await this.page.evaluate(async (wanted) => {
      const patience = performance.now() + 20_000;
      // Half a minute of the game at least, however busy the machine is.
      for (let tenths = 0; !window.tufflo.sees(wanted) && (tenths < 300 || performance.now() < patience); tenths++) {
        await window.tufflo.step(6, false);
      }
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

  /** Taps on a text field, writes in place of what it had, and leaves it. */
  async types(field: string, text: string): Promise<void> {
    await this.taps(field);
    const input = this.page.locator('input, textarea');
    await input.fill(text);
    await input.blur();
  }

  /** Whether a text or node is on the screen now. */
  isSeen(wanted: string): Promise<boolean> {
    return this.page.evaluate((wanted) => window.tufflo.sees(wanted), wanted);
  }

  /** Gives the window another size, and tells where the game lies in it. */
  async resizes(width: number, height: number): Promise<Box | null> {
    await this.page.setViewportSize({ width, height });
    await this.page.waitForFunction((height) => document.querySelector('canvas')!.clientHeight === height, height);
    return this.page.locator('canvas').boundingBox();
  }

  /** Moves the mouse to a pixel of the window, and tells what it looks like there. */
  async points(x: number, y: number): Promise<string> {
    await this.page.mouse.move(x, y);
    return this.page.locator('canvas').evaluate((canvas) => getComputedStyle(canvas).cursor);
  }

  /** Closes the game and opens it again. */
  async returns(): Promise<void> {
    await this.page.reload();
  }

  /** The network is gone, or comes back. */
  async goesOffline(isOffline = true): Promise<void> {
    await this.page.context().setOffline(isOffline);
  }

  /** Lets hours pass at once, on the server and on the devices of all its players. */
  async sleeps(hours: number): Promise<void> {
    const time = hours * 3_600_000;
    this.server.clock.set({ time: this.server.clock.now + time });
    const pages = this.page
      .context()
      .browser()!
      .contexts()
      .flatMap((context) => context.pages());
    for (const page of pages.filter((page) => page.url().startsWith(this.server.address))) {
      await page.evaluate((time) => {
        const { now } = Date;
        Date.now = () => now() + time;
      }, time);
    }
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
    const picture = join(built, `journey-${Date.now()}.png`);
    await this.page.screenshot({ path: picture });
    const list = nodes.map(({ path, text }) => `  ${path}${text && `  “${text}”`}`).join('\n');
    return `${picture} shows the screen, which has:\n${list}`;
  }
}
