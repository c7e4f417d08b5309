import { once } from 'node:events';
import { MessageChannel, Worker } from 'node:worker_threads';
import { instruments, type Sounds } from '../recipe';
import type { Made, Step } from '../source';

/** The threads that play sounds. More of them would have nothing to do: the pictures take longer anyway. */
const THREADS = 3;
const threads: Worker[] = [];
let turn = 0;

/** Each sound is played by one of a few threads beside the main one. */
export function soundSteps(sounds: Sounds): Step[] {
  return Object.entries(sounds).map(([path, recipe]) => ({
    name: path,
    input: [recipe, instruments],
    async make() {
      const { port1: answer, port2 } = new MessageChannel();
      nextThread().postMessage({ path: `${path}.mp3`, recipe, answer: port2 }, [port2]);
      const [made] = await once(answer, 'message');
      answer.close();
      if (made instanceof Error) throw made;
      return made as Made;
    },
  }));
}

function nextThread(): Worker {
  const place = turn++ % THREADS;
  if (!threads[place]) {
    threads[place] = new Worker(new URL('./sound-thread.mjs', import.meta.url));
    // The build may end while the thread still waits for work.
    threads[place].unref();
  }
  return threads[place];
}
