import type { TextureSource } from 'pixi.js';
import { Animator } from './animator';
import { assets } from './assets/assets';
import { line } from './assets/download';
import { Component } from './component';
import { clock, page, stage, startEngine, touches } from './engine';
import type { Box, Point } from './geometry';
import { HeadlessMachine } from './machine/headless';
import { machine } from './machine/machine';
import { Node } from './node';
import { onError } from './report';
import { Skeleton } from './skeleton/skeleton';
import { timers } from './timers';
import { type FarEnds, Traffic } from './traffic';
import { clearTweens, finiteTargets } from './tween';

/** Loads and requests that are under way. */
const awaited = new Set<Promise<unknown>>();

/** Wraps a function, so that `pass` waits for its answers. */
function watched<Args extends unknown[], Answer>(call: (...args: Args) => Promise<Answer>) {
  return (...args: Args): Promise<Answer> => {
    const answer = call(...args);
    const done = () => awaited.delete(answer);
    awaited.add(answer);
    answer.then(done, done);
    return answer;
  };
}

/** Lets `pass` wait for the body of a reply, too, if its length is known. Other bodies may never end. */
function watchingBodies(ask: typeof fetch): typeof fetch {
  return async (...question) => {
    const reply = await ask(...question);
    if (!reply.headers?.has('content-length')) return reply;
    const [text, json, arrayBuffer] = [reply.text, reply.json, reply.arrayBuffer].map((read) =>
      watched(read.bind(reply)),
    );
    return Object.assign(reply, { text, json, arrayBuffer });
  };
}

const { setTimeout, clearTimeout } = globalThis;

/** Timeouts of a second or more count the frames' time. By the device's clock they would run out on a busy machine. */
const byFrames = {
  setTimeout(call: () => void, time = 0, ...more: []): NodeJS.Timeout {
    if (time < 1000) return setTimeout(call, time, ...more);
    // Node's own packages need a real timer.
    const limit = setTimeout(() => {}, 0);
    timers.add(limit, () => call(...more), { delay: time / 1000, repeat: 0 });
    return limit;
  },
  clearTimeout(timer?: NodeJS.Timeout | number): void {
    if (typeof timer === 'object') timers.cancelAll(timer);
    clearTimeout(timer);
  },
};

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
  // Tests may put their own functions over these, to answer late or never. `pass` doesn't wait for those.
  machine.read = watched(machine.read.bind(machine));
  machine.decodePicture = watched(machine.decodePicture.bind(machine));
  assets.importCode = watched(assets.importCode.bind(assets));
  line.recover = async () => {};
  Object.assign(globalThis, byFrames, { fetch: watched(watchingBodies(globalThis.fetch)) });
  return machine;
}

let isInFlight = (): boolean => false;

/** From now on `pass` waits for what travels on sockets, too. `farEnds` gives what the server has counted. */
export function watchSockets(farEnds: () => FarEnds): Traffic {
  const traffic = new Traffic(machine());
  isInFlight = () => traffic.size > 0 && traffic.isInFlight(farEnds());
  return traffic;
}

/** Lets frames pass until that many seconds are over. */
export function run(seconds: number, frameRate = 60): void {
  for (let frame = 0; frame < Math.round(seconds * frameRate); frame++) clock.step(1 / frameRate);
}

/**
 * Lets time pass, while code that awaits something goes on between the frames. Loads and requests take none of this
 * time, however long they really take.
 */
export async function pass(seconds: number, frameRate = 60): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds * frameRate); frame++) {
    clock.step(1 / frameRate);
    await answers();
  }
}

/** Waits until nothing is being loaded, asked or sent any more. No time passes. */
export async function answers(): Promise<void> {
  await new Promise(setImmediate);
  while (awaited.size > 0 || isInFlight()) await Promise.allSettled(awaited).then(() => new Promise(setImmediate));
}

/** Lets time pass until `check` neither throws nor returns false, and returns its result. Throws after `seconds`. */
export async function until<Result>(
  check: () => Result | false,
  seconds = 30,
  complain = () => `This never held: ${check}`,
): Promise<Result> {
  await answers();
  for (let left = seconds * 10; ; left--) {
    try {
      const result = check();
      if (result !== false) return result;
      if (left <= 0) throw new Error(complain());
    } catch (error) {
      if (left <= 0) throw error;
    }
    await pass(0.1);
  }
}

/** Lets time pass until a tree has rested for half a second, but five seconds at most. Endless moves don't count. */
export async function rest(tree: Node = stage.root): Promise<void> {
  const isInTree = (target: object): boolean => {
    const node = target instanceof Component ? target.node : target;
    return node instanceof Node && tree.contains(node);
  };
  const moves = (): boolean =>
    finiteTargets().some(isInTree) ||
    tree.getAllBelow(Animator).some(({ isRunning, playing }) => isRunning && playing?.loop === false) ||
    tree.getAllBelow(Skeleton).some((figure) => figure.isRunning && figure._isBusy);
  for (let tenths = 0, calm = 0; tenths < 50 && calm < 5; tenths++) {
    await pass(0.1);
    calm = moves() ? 0 : calm + 1;
  }
}

const middleOf = ({ worldBox: { x, y, width, height } }: Node): Point => ({ x: x + width / 2, y: y + height / 2 });

function tapAt(place: Point): void {
  touches.press(1, place);
  touches.lift(1, place);
}

/** Presses and lifts a finger on the middle of a node. */
export function tap(node: Node): void {
  tapAt(middleOf(node));
}

/** A hasty double tap: the second one hits whatever has come to that place. */
export async function tapTwice(node: Node): Promise<void> {
  const place = middleOf(node);
  for (let count = 0; count < 2; count++) {
    tapAt(place);
    await pass(0.15);
  }
}

/** Red, green, blue and opacity of the pixels in a part of a page, as the next frame will show them. */
export function pixelsOf({ resource }: TextureSource, { x, y, width, height }: Box): Uint8ClampedArray {
  clock.emit('arrange');
  const pen = machine().createCanvas(width, height).getContext('2d')!;
  pen.drawImage(resource, -Math.floor(x), -Math.floor(y));
  return pen.getImageData(0, 0, width, height).data;
}

/** Empties the stage between two tests. */
export function clearStage(): void {
  // Nodes may put others on the stage while they are destroyed.
  while (stage.root.children.length > 0) stage.root.destroyChildren();
  timers.clear();
  clearTweens();
}

export { clock, page, stage, touches };
