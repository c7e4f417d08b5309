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
    await this.standsInHall();
  }

  /** The id on the server of one who has entered. */
  uid(): Promise<string> {
    return this.ask('uid');
  }

  /** Waits until a text, or a node with this name or end of its path, is on the screen. */
  async sees(wanted: string): Promise<void> {
    const found = await this.ask('waitFor', wanted);
    if (!found) throw new Error(await this.describe(wanted));
  }

  /** Taps on a text or node as soon as it is there. What lies under something that moves can be touched a little later. */
  async taps(wanted: string): Promise<void> {
    await this.sees(wanted);
    await this.ask('tapSoon', wanted);
  }

  /** Taps one after the other, slower than most buttons' pause. */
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

  /** What may not outlive a game. */
  traces(): Promise<string[]> {
    return this.ask('traces');
  }

  /** Drags a text or node that far, in design units, y up. */
  async drags(wanted: string, x: number, y: number): Promise<void> {
    await this.sees(wanted);
    await this.ask('drag', wanted, { x, y });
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
    return this.ask('sees', wanted);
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

  /** The same for one whom the game knows, and so leads to the hall. */
  async returnsToHall(): Promise<void> {
    await this.returns();
    await this.standsInHall();
  }

  /** The network is gone, or comes back. */
  async goesOffline(isOffline = true): Promise<void> {
    await this.page.context().setOffline(isOffline);
  }

  /** Lets hours pass at once, on the server and on the devices of all its players. */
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
    // What a worker has drawn reaches the page a frame later.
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
    // Until the hall's first questions are answered, what they open counts as closed.
    await this.waits(0.2);
  }

  private async describe(missed?: string): Promise<string> {
    const picture = await this.photographs(`journey-${Date.now()}`);
    return `${await this.ask('describe', missed)}\nA picture of it: ${picture}`;
  }
}
