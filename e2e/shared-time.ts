import type { Disposable, Page } from 'playwright-core';
import type { GameServer } from '../server/server';

/** Frames that a page may lag behind before it follows. */
const LAG = 60;

/**
 * The time of a journey with sockets. The frames of whoever acts pass for the server's timers and, a second at a time,
 * for the other players: so nobody's heartbeat stops while the journey looks elsewhere.
 */
export class SharedTime {
  private readonly lags = new Map<Page, number>();
  private readonly lines: Disposable[] = [];
  private frames = 0;

  constructor(private readonly server: GameServer) {}

  /** Before the page is opened. */
  async add(page: Page): Promise<void> {
    this.lags.set(page, 0);
    const line = await page.exposeFunction('passTogether', async (frames: number) => {
      if (frames > 0) await this.pass(frames, page);
      return this.server.gateway.traffic();
    });
    this.lines.push(line);
  }

  /** The pages may have another time from now on. */
  async end(): Promise<void> {
    for (const line of this.lines) await line.dispose();
  }

  private async pass(frames: number, leader: Page): Promise<void> {
    const time = () => Math.round((this.frames * 1000) / 60);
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
