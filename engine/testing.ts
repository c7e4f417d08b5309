import { assets } from './assets/assets';
import { clock, page, stage, startEngine, touches } from './engine';
import { HeadlessMachine } from './machine/headless';
import type { Node } from './node';
import { onError } from './report';
import { timers } from './timers';
import { clearTweens } from './tween';

/** What is being loaded, and answers of servers. */
const awaited = new Set<Promise<unknown>>();

/** The same function, for whose answers `pass` waits. */
function watched<Args extends unknown[], Answer>(call: (...args: Args) => Promise<Answer>) {
  return (...args: Args): Promise<Answer> => {
    const answer = call(...args);
    const done = () => awaited.delete(answer);
    awaited.add(answer);
    answer.then(done, done);
    return answer;
  };
}

/**
 * Gives a test file an engine without a screen. Time passes only in `run`, and an error in a hook, a timer or a
 * listener fails the test that caused it.
 */
export function headless(): HeadlessMachine {
  const machine = new HeadlessMachine();
  void startEngine(machine);
  clock.on('beforeUpdate', (seconds) => {
    machine.time += seconds * 1000;
  });
  onError((error) => {
    throw error;
  });
  assets.load = watched(assets.load.bind(assets)) as typeof assets.load;
  globalThis.fetch = watched(globalThis.fetch);
  return machine;
}

/** Lets frames pass until that many seconds are over. */
export function run(seconds: number, frameRate = 60): void {
  for (let frame = 0; frame < Math.round(seconds * frameRate); frame++) clock.step(1 / frameRate);
}

/**
 * Lets time pass for those who wait for something: they go on between the frames. What is being loaded or asked of a
 * server takes no time, however long it takes.
 */
export async function pass(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds * 60); frame++) {
    clock.step(1 / 60);
    await new Promise(setImmediate);
    while (awaited.size > 0) await Promise.allSettled(awaited).then(() => new Promise(setImmediate));
  }
}

/** Presses and lifts a finger on the middle of a node. */
export function tap(node: Node): void {
  const { x, y, width, height } = node.worldBox;
  const middle = { x: x + width / 2, y: y + height / 2 };
  touches.press(1, middle);
  touches.lift(1, middle);
}

/** Empties the stage between two tests. */
export function clearStage(): void {
  stage.root.destroyChildren();
  timers.clear();
  clearTweens();
}

export { clock, page, stage, touches };
