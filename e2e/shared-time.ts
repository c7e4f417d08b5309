import type { Disposable, Page } from 'playwright-core';
import { SECOND } from '#schema/times';
import type { GameServer } from '../server/server';

/** How many frames a page may fall behind before it catches up. */
const LAG = 60;

/**
 * The time that server and players share in a journey with sockets. When one player's frames pass, they pass for the
 * server's timers too. The other players follow a second at a time, so their heartbeats go on while they do nothing.
 */
export class SharedTime {
  private readonly lags = new Map<Page, number>();
  private readonly lines: Disposable[] = [];
  private frames = 0;

  constructor(private readonly server: GameServer) {}

  /** Has to be called before the page opens the game. */
  async add(page: Page): Promise<void> {
    this.lags.set(page, 0);
    const line = await page.exposeFunction('passTogether', async (frames: number) => {
      if (frames > 0) await this.pass(frames, page);
      return this.server.gateway.traffic();
    });
    this.lines.push(line);
  }

  /** Leaves the pages, which may get the time of another journey from now on. */
  async end(): Promise<void> {
    for (const line of this.lines) await line.dispose();
  }

  private async pass(frames: number, leader: Page): Promise<void> {
    const time = () => Math.round((this.frames * SECOND) / 60);
    const before = time();
    this.frames += frames;
    this.server.clock.advance(time() - before);
    for (const [page, lag] of this.lags) {
      if (page === leader) continue;
      const isDue = lag + frames >= LAG;
      this.lags.set(page, isDue ? 0 : lag + frames);
      // A page that is just being opened has no game yet.
      if (isDue) await page.evaluate((frames) => window.tufflo.do('follow', [frames]), lag + frames).catch(() => {});
    }
  }
}
