import { assets, clock } from '#engine';
import { SECOND } from '#schema/times';
import type { Surroundings } from './surroundings';

/** The seconds of a frame, even while the game asks for fewer frames. */
const FRAME = 1 / 60;

/** While nobody looks, a frame is drawn only after this many. Without a graphics card one takes up to two seconds. */
const UNSEEN = 600;

/** Lets the game's frames pass one by one, when a test asks for them. */
export class Frames {
  /** How far the device's clock has gone on with the frames. Buttons that wait before the next tap read that clock. */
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
   * Lets frames pass as fast as they can be computed. Draws the last one if `isSeen`; draws now and then if that is
   * left open. The game's time stands still while it waits for the network. In the end all requests are answered, even
   * after no frames: a test may stop the server then.
   */
  async step(frames = 1, isSeen?: boolean, leads = true): Promise<void> {
    const { around } = this;
    await around.settleSockets();
    for (let left = frames; left > 0; left--) {
      await around.settle();
      this.skipped += FRAME * SECOND;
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
