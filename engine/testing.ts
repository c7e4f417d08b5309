import { clock, page, stage, startEngine, touches } from './engine';
import { HeadlessMachine } from './machine/headless';
import type { Node } from './node';
import { onError } from './report';
import { timers } from './timers';
import { clearTweens } from './tween';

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
  return machine;
}

/** Lets frames pass until that many seconds are over. */
export function run(seconds: number, frameRate = 60): void {
  for (let frame = 0; frame < Math.round(seconds * frameRate); frame++) clock.step(1 / frameRate);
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
