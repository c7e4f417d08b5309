import { clock } from '#engine';

/** Answers that are still under way. */
const awaited = new Set<Promise<unknown>>();
const send = window.fetch;
window.fetch = (...request) => {
  const answer = send(...request);
  awaited.add(answer);
  const done = () => awaited.delete(answer);
  answer.then(done, done);
  return answer;
};

/**
 * Lets frames pass as fast as they can be computed, and draws the last one. Time stands still while an answer is under
 * way: what the network takes costs no seconds of the game.
 */
export async function step(frames = 1): Promise<void> {
  const { draw } = clock;
  try {
    for (let left = frames; left > 0; left--) {
      await Promise.allSettled(awaited);
      // First whatever else the browser has to tell, such as decoded pictures.
      await scheduler.postTask(() => {}, { priority: 'background' });
      clock.draw = left > 1 ? () => {} : draw;
      clock.step();
    }
  } finally {
    clock.draw = draw;
  }
}
