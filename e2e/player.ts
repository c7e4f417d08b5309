import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { Box } from '#engine';
import { HOUR } from '#schema/times';
import { built } from '../server/frame/built';
import type { GameServer } from '../server/server';
import type { LastingServer } from '../server/testing';
import type { Handle } from './page/handle';

type Args<Member> = Member extends (...args: infer Args) => unknown ? Args : [];
type Answer<Member> = Member extends (...args: never) => infer Answer ? Awaited<Answer> : Member;

/** A player in front of a real browser. Waiting lets the game's time pass at once, so the test doesn't wait. */
export class Player<Server extends GameServer = LastingServer> {
  constructor(
    readonly page: Page,
    /** Tests may set its clock, and make it fail. */
    readonly server: Server,
  ) {}

  /** A new player agrees to the terms, and comes to the hall. */
  async enters(): Promise<void> {
    await this.taps('开始游戏');
    await this.taps('我同意');
    await this.standsInHall();
  }

  /** The player's id on the server. There is none before they have entered. */
  uid(): Promise<string> {
    return this.ask('uid');
  }

  /** Waits until a text, or a node with this name or end of its path, is on the screen. */
  async sees(wanted: string): Promise<void> {
    const found = await this.ask('waitFor', wanted);
    if (!found) throw new Error(await this.describe(wanted));
  }

  /** Taps on a text or node as soon as it is there and nothing that moves covers it. */
  async taps(wanted: string): Promise<void> {
    await this.sees(wanted);
    await this.ask('tapSoon', wanted);
  }

  /** Taps on one after the other. The pause between taps is longer than most buttons need. */
  async does(...steps: string[]): Promise<void> {
    for (const step of steps) {
      await this.sees(step);
      await this.waits(1.1);
      await this.taps(step);
    }
  }

  /** Takes blocks one after the other, as fast as the game lets them go. */
  async takes(blocks: readonly number[]): Promise<void> {
    const refused = await this.ask('takeAll', blocks);
    if (refused !== undefined) throw new Error(`Block ${refused} can't be taken. ${await this.describe()}`);
  }

  /** What games have left behind: nodes that block touches, listeners to events, and held assets. */
  traces(): Promise<string[]> {
    return this.ask('traces');
  }

  /** Drags a text or node that far, in design units, y up. */
  async drags(wanted: string, x: number, y: number): Promise<void> {
    await this.sees(wanted);
    await this.ask('drag', wanted, { x, y });
  }

  /** Taps on a text field, replaces its text, and leaves it. */
  async types(field: string, text: string): Promise<void> {
    await this.taps(field);
    const input = this.page.locator('input, textarea');
    await input.fill(text);
    await input.blur();
  }

  /** Whether a text or node is on the screen now. */
  isSeen(wanted: string): Promise<boolean> {
    return this.ask('sees', wanted);
  }

  /** Gives the window another size. The result is the place of the game in it. */
  async resizes(width: number, height: number): Promise<Box | null> {
    await this.page.setViewportSize({ width, height });
    await this.page.waitForFunction((height) => document.querySelector('canvas')!.clientHeight === height, height);
    return this.page.locator('canvas').boundingBox();
  }

  /** Moves the mouse to a pixel of the window, and gives the cursor that it has there. */
  async points(x: number, y: number): Promise<string> {
    await this.page.mouse.move(x, y);
    return this.page.locator('canvas').evaluate((canvas) => getComputedStyle(canvas).cursor);
  }

  /** Closes the game and opens it again. */
  async returns(): Promise<void> {
    await this.page.reload();
  }

  /** Closes the game and opens it again. For players who have entered before, the hall opens by itself. */
  async returnsToHall(): Promise<void> {
    await this.returns();
    await this.standsInHall();
  }

  /** The network is gone, or comes back. */
  async goesOffline(isOffline = true): Promise<void> {
    await this.page.context().setOffline(isOffline);
  }

  /** Lets hours pass at once, on the server and on the devices of all players. */
  async sleeps(hours: number): Promise<void> {
    const time = hours * HOUR;
    this.server.clock.set({ time: this.server.clock.now + time });
    const pages = this.page
      .context()
      .browser()!
      .contexts()
      .flatMap((context) => context.pages());
    for (const page of pages.filter((page) => page.url().startsWith(this.server.address))) {
      await page.evaluate((time) => window.tufflo.do('sleep', [time]), time);
    }
  }

  /** Lets seconds of the game pass. */
  async waits(seconds: number): Promise<void> {
    await this.ask('step', Math.round(seconds * 60));
  }

  /** Calls a method of the page's handle, or reads a field, by a path such as `talker.say`. */
  inGame<Result>(path: string, ...args: unknown[]): Promise<Result> {
    return this.page.evaluate(([path, args]) => window.tufflo.do(path, args), [path, args] as const) as never;
  }

  /** Puts a picture of the screen into `build/`, and gives its path. */
  async photographs(name: string): Promise<string> {
    await this.ask('step', 1, true);
    // In the sandbox a worker draws. Its picture reaches the page a frame later.
    await this.page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));
    const path = join(built, `${name}.png`);
    await this.page.screenshot({ path });
    return path;
  }

  protected ask<Name extends keyof Handle>(name: Name, ...args: Args<Handle[Name]>): Promise<Answer<Handle[Name]>> {
    return this.inGame(name, ...args);
  }

  private async standsInHall(): Promise<void> {
    await this.sees('main-layer/hall');
    // Waits for the answers to the hall's first requests. Until then, what they open seems to be closed.
    await this.waits(0.2);
  }

  private async describe(missed?: string): Promise<string> {
    const picture = await this.photographs(`journey-${Date.now()}`);
    return `${await this.ask('describe', missed)}\nA picture of it: ${picture}`;
  }
}
