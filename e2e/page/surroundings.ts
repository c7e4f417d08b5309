import { keepUp, letPass, settleOwnSockets, settleSockets } from './sockets';

/** What the game waits for: answers of the network, code that is loading, pictures that are being decoded. */
const awaited = new Set<Promise<unknown>>();

/** The same function, but the next frame waits until it has answered. */
export function watched<Args extends unknown[], Answer>(call: (...args: Args) => Promise<Answer>) {
  return (...args: Args): Promise<Answer> => {
    const answer = call(...args);
    awaited.add(answer);
    const done = () => awaited.delete(answer);
    answer.then(done, done);
    return answer;
  };
}
const { fetch } = globalThis;
/** Waits for the body of an answer, too. On a busy machine it can come long after the head. */
globalThis.fetch = watched(async (...request) => {
  const answer = await fetch(...request);
  await answer.clone().arrayBuffer();
  return answer;
});
globalThis.createImageBitmap = watched(createImageBitmap.bind(globalThis)) as typeof createImageBitmap;

/** What the handle needs of the browser. It is given this, for a package in the sandbox can't reach the browser. */
export const surroundings = {
  watched,
  keepUp,
  letPass,
  settleSockets,
  settleOwnSockets,
  /** The real time in milliseconds. */
  now: (): number => performance.now(),
  /** Waits until everything has been answered, with what the answers lead to and all other events of the browser. */
  async settle(): Promise<void> {
    do {
      await Promise.allSettled(awaited);
      await scheduler.postTask(() => {}, { priority: 'background' });
    } while (awaited.size > 0);
  },
};

export type Surroundings = typeof surroundings;
