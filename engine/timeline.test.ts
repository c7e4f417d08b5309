/*
 * Checks what code that awaits a pause, a tween or a whole show can count on when its owner is
 * hidden or destroyed, or when the show is skipped or stopped. Each test starts something, lets
 * game time go by with `pass` and compares what was called or moved by then. The skip and stop
 * tests share `race`, a small show with known moments, and look at its picture and its sounds.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from './component';
import { Node } from './node';
import { clearStage, headless, pass, stage } from './testing';
import { Timeline } from './timeline';
import { stopTweens, tween } from './tween';
import { wait } from './wait';

headless();
afterEach(clearStage);

class Actor extends Component {}

const actor = (): Actor => stage.root.addChild(new Node()).add(Actor);

// Hidden time doesn't count: 0.5 s before and 0.4 s after make 0.9 of the 1 s, and the last 0.1 s
// completes it.
test('a wait stands still while its owner is hidden', async () => {
  const owner = actor();
  const next = vi.fn();
  void owner.wait(1).then(next);
  await pass(0.5);
  owner.node.active = false;
  await pass(2);
  owner.node.active = true;
  await pass(0.4);
  expect(next).not.toHaveBeenCalled();
  await pass(0.1);
  expect(next).toHaveBeenCalledOnce();
});

test.each<[string, (owner: Actor) => PromiseLike<unknown>]>([
  ['a pause', (owner) => owner.wait(0.5)],
  ['a tween', ({ node }) => tween(node).to(0.5, { x: 1 }).start()],
  ['an answer', (owner) => owner.wait(wait({}, 0.5))],
  ['a failure', (owner) => owner.wait(wait({}, 0.5).then(() => Promise.reject(new Error('late'))))],
])('nothing goes on after %s once the owner is gone', async (_, begin) => {
  const [stays, goes] = [actor(), actor()];
  const woken: Actor[] = [];
  for (const owner of [stays, goes]) {
    const note = () => woken.push(owner);
    // The same callback takes success and failure, so a rejection that reached a destroyed owner
    // would be noticed too.
    begin(owner).then(note, note);
  }
  await pass(0.3);
  goes.node.destroy();
  await pass(1);
  expect(woken).toEqual([stays]);
});

test('a wait with a limit gives only what comes in time, and its owner may be destroyed before', async () => {
  const [owner, gone] = [actor(), actor()];
  const outcomes: unknown[] = [];
  const note = (outcome: unknown) => outcomes.push(outcome);
  const answer = (seconds: number) => wait({}, seconds).then(() => seconds);
  // With a limit of 1 s, the answer after 0.2 s comes through, and the one after 2 s gives
  // undefined when the limit ends. Its late value must not add a third outcome.
  for (const seconds of [0.2, 2]) void owner.wait(answer(seconds), 1).then(note);
  void gone.wait(answer(2), 1).then(note);
  gone.node.destroy();
  await pass(0.5);
  expect(outcomes).toEqual([0.2]);
  await pass(3);
  expect(outcomes).toEqual([0.2, undefined]);
});

test('of two waits that end in one frame, the first can stop the second', async () => {
  const [first, second] = [actor(), actor()];
  const late = vi.fn();
  // The async wrapper puts more promise steps between the end of the first wait and the
  // destroying. The second wait has to hold back its callback even then.
  const pause = async (owner: Actor) => void (await owner.wait(0.1));
  void pause(first).then(() => second.node.destroy());
  void second.wait(0.1).then(late);
  await pass(1);
  expect([second.isValid, late.mock.calls.length]).toEqual([false, 0]);
});

test('code that awaits a tween goes on when the tween is stopped', async () => {
  const { node } = actor();
  const next = vi.fn();
  void tween(node).to(9, { x: 9 }).start().then(next);
  stopTweens(node);
  await pass(0.1);
  expect(next).toHaveBeenCalledOnce();
});

// At 0.6 of the way red is 255 * 0.4 = 0x66 and blue is 255 * 0.6 = 0x99. There `backOut` is
// already past its goal, yet red stays at 0xff and nothing spills into green or blue.
test('a colour changes by its three parts, which an overshoot keeps apart', async () => {
  const { node } = actor();
  const glow = { colour: 0x00ff00 };
  node.tint = 0xff0000;
  tween(node).to(1, { tint: 0x0000ff }).start();
  tween(glow).to(1, { colour: 0xff0000 }, { easing: 'backOut' }).start();
  await pass(0.6);
  expect([node.tint, glow.colour]).toEqual([0x660099, 0xff0000]);
});

/** Two cups run side by side, then a hidden button comes. It takes three seconds. */
function race() {
  const owner = actor();
  const [slow, fast, button] = [1, 2, 3].map(() => owner.node.addChild(new Node())) as [Node, Node, Node];
  const show = new Timeline(owner);
  const heard: string[] = [];
  const runs = async (cup: Node, seconds: number) => {
    const hop = tween(cup).by(seconds / 4, { x: 25 });
    await show.play(
      tween(cup)
        .repeat(4, hop)
        .call(() => show.cue(() => heard.push('goal'))),
    );
    // Plain code after an await: a skip has to let the function run on to here, or the cup would
    // keep its old angle.
    cup.angle += 90;
  };
  const play = async () => {
    button.active = false;
    await show.wait(0.5);
    // Moments of the show: go at 0.5 s, the fast cup's goal at 1.5 s, the slow one's at 2.5 s, the
    // button at rest at 3 s.
    show.cue(() => heard.push('go'));
    await Promise.all([runs(slow, 2), runs(fast, 1)]);
    button.active = true;
    await show.play(tween(button).to(0.5, { y: 50 }, { easing: 'backOut' }));
  };
  void play();
  return { show, heard, picture: () => [slow.x, slow.angle, fast.x, fast.angle, button.active, button.y] };
}

test.each([
  [0, []],
  [1, ['go']],
  [2, ['go', 'goal']],
  [2.8, ['go', 'goal', 'goal']],
  [4, ['go', 'goal', 'goal']],
])('a show that is skipped after %d s is at its end at once, and silent', async (seconds, sounds) => {
  const { show, heard, picture } = race();
  await pass(seconds);
  show.skip();
  // Lets the waiting promise steps run without passing any game time, since the show goes on from
  // one await to the next before it is at its end.
  await new Promise(setImmediate);
  expect(picture()).toEqual([100, 90, 100, 90, true, 50]);
  await pass(4);
  expect(picture()).toEqual([100, 90, 100, 90, true, 50]);
  expect(heard).toEqual(sounds);
});

test('a stopped show stays as it is', async () => {
  const { show, heard, picture } = race();
  await pass(1);
  const then = picture();
  show.stop();
  // Once stopped, a show can't be skipped any more, so this must not move the cups to their goals.
  show.skip();
  await pass(4);
  expect([picture(), heard]).toEqual([then, ['go']]);
});

test('a tween may skip its own show, and an endless one plays on', async () => {
  const owner = actor();
  const { node } = owner;
  const show = new Timeline(owner);
  const skip = vi.fn(() => show.skip());
  const wheel = { angle: 0 };
  void show.play(tween(wheel).forever(tween(wheel).by(1, { angle: 360 })));
  void show.play(tween(node).delay(0.1).call(skip).to(9, { x: 9 }));
  await pass(0.1);
  expect([node.x, skip.mock.calls.length]).toEqual([9, 1]);
  // Read after the skip, so that only the turning since then is measured: half a second at 360
  // degrees per second is 180. The precision of -2 allows an error below 50 degrees.
  const { angle } = wheel;
  await pass(0.5);
  expect(wheel.angle - angle).toBeCloseTo(180, -2);
});
