import { assets, clock } from '#engine';
import type { Surroundings } from './surroundings';

/** Seconds, however many frames the game wants at the time. */
const FRAME = 1 / 60;

/** Frames after which one is drawn though nobody asked for it. By software that costs up to two seconds. */
const UNSEEN = 600;

/** The game's frames, let pass by hand. */
export class Frames {
  /** The device's clock goes on with them, as it would for a player: throttles go by it. */
  skipped = 0;
  /** Frames since the last one that was drawn. */
  private undrawn = 0;

  constructor(private readonly around: Surroundings) {
    assets.loadCode = around.watched(assets.loadCode.bind(assets));
    const { now } = Date;
    Date.now = () => now() + Math.round(this.skipped);
    clock.paused = true;
  }

  /**
   * Lets frames pass as fast as they can be computed, and draws the last one if somebody looks; when that is left open,
   * now and then. Time stands still while an answer is under way: what the network takes costs no seconds of the game.
   * In the end all that was asked is answered, even after no frames: who then stops the server cuts nothing off.
   */
  async step(frames = 1, isSeen?: boolean, leads = true): Promise<void> {
    const { around } = this;
    await around.settleSockets();
    for (let left = frames; left > 0; left--) {
      await around.settle();
      this.skipped += 1000 * FRAME;
      const { draw } = clock;
      try {
        const isDrawn = left === 1 && (isSeen ?? this.undrawn > UNSEEN);
        this.undrawn++;
        if (isDrawn) this.undrawn = 0;
        else clock.draw = () => {};
        clock.step(FRAME);
      } finally {
        clock.draw = draw;
      }
      await (leads ? around.letPass(1) : around.settleOwnSockets());
    }
    await around.settle();
    await (leads ? around.settleSockets() : around.settleOwnSockets());
  }

  /** Catches up with frames that have passed for another player and the server. */
  follow(frames: number): Promise<void> {
    this.around.keepUp(frames);
    return this.step(frames, false, false);
  }
}
