import { assets, clock } from '#engine';
import { keepUp, settleSockets } from './sockets';

/** Answers of the network, code that is loading, and pictures that are being decoded. */
const awaited = new Set<Promise<unknown>>();

/** The same function, for whose answers the frames wait. */
function watched<Args extends unknown[], Answer>(call: (...args: Args) => Promise<Answer>) {
  return (...args: Args): Promise<Answer> => {
    const answer = call(...args);
    awaited.add(answer);
    const done = () => awaited.delete(answer);
    answer.then(done, done);
    return answer;
  };
}
window.fetch = watched(window.fetch.bind(window));
window.createImageBitmap = watched(window.createImageBitmap.bind(window)) as typeof createImageBitmap;
assets.loadCode = watched(assets.loadCode.bind(assets));

/** Seconds, however many frames the game wants at the time. */
const FRAME = 1 / 60;

/** The device's clock goes on with the frames that pass by hand, as it would for a player: throttles go by it. */
let skipped = 0;
const now = Date.now;
Date.now = () => now() + Math.round(skipped);

/**
 * Lets frames pass as fast as they can be computed, and draws the last one if somebody looks: the browser takes its time
 * for that. Time stands still while an answer is under way: what the network takes costs no seconds of the game.
 */
export async function step(frames = 1, isSeen = true, leads = true): Promise<void> {
  const { draw } = clock;
  try {
    await settleSockets();
    for (let left = frames; left > 0; left--) {
      await Promise.allSettled(awaited);
      // First whatever else the browser has to tell, such as decoded pictures.
      await scheduler.postTask(() => {}, { priority: 'background' });
      clock.draw = isSeen && left === 1 ? draw : () => {};
      skipped += 1000 * FRAME;
      clock.step(FRAME);
      await settleSockets(leads ? 1 : 0);
    }
  } finally {
    clock.draw = draw;
  }
}

/** Catches up with frames that have passed for another player and the server. */
export function follow(frames: number): Promise<void> {
  keepUp(frames);
  return step(frames, false, false);
}
