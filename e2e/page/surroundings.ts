import { keepUp, letPass, settleOwnSockets, settleSockets } from './sockets';

/** Answers of the network, code that is loading, and pictures that are being decoded. */
const awaited = new Set<Promise<unknown>>();

/** The same function, for whose answers the frames wait. */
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
/** An answer is there when its body is, too: on a busy machine that can take long after its head. */
globalThis.fetch = watched(async (...request) => {
  const answer = await fetch(...request);
  await answer.clone().arrayBuffer();
  return answer;
});
globalThis.createImageBitmap = watched(createImageBitmap.bind(globalThis)) as typeof createImageBitmap;

/** The browser around a game whose frames pass by hand. A package can't reach it, so its handle is given this. */
export const surroundings = {
  watched,
  keepUp,
  letPass,
  settleSockets,
  settleOwnSockets,
  /** Milliseconds as they really pass. */
  now: (): number => performance.now(),
  /** Waits for the answers that are under way, for what they lead to, and for whatever else the browser has to tell. */
  async settle(): Promise<void> {
    do {
      await Promise.allSettled(awaited);
      await scheduler.postTask(() => {}, { priority: 'background' });
    } while (awaited.size > 0);
  },
};

export type Surroundings = typeof surroundings;
