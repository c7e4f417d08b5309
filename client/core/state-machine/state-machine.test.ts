/*
 * Builds a machine with four small states, moves it on frame by frame, and checks the order of
 * entering and leaving as well as the spreading of generator work. The states write to the shared
 * list `told`, so one comparison shows both which hooks ran and in what order.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Node, stage } from '#engine';
import { clearStage, headless, pass, run } from '#engine/testing';
import { Log } from '../log';
import { StateMachine } from './state-machine';
import { StateMachineStateBase } from './state-machine-state-base';

const machine = headless();
afterEach(clearStage);

let told: string[];
let states: StateMachine;

class State extends StateMachineStateBase {
  stateName = '';
  /** The state that this one asks for while it is entered. */
  leadsTo = '';

  override onEnter(previous: StateMachineStateBase | undefined, ...params: unknown[]): void {
    super.onEnter(previous);
    // Gives for example 'A>C(C)', or '>A(1,2)' when there was no state before.
    told.push(`${previous?.stateName ?? ''}>${this.stateName}(${params})`);
    // Leaving empties the list of clear actions, so this is added anew at every entry.
    this.addClearAction(() => told.push(`left ${this.stateName}`));
    if (this.leadsTo) this.changeState(this.leadsTo);
  }
}

beforeEach(() => {
  told = [];
  const node = new Node('machine');
  const all = [{ stateName: 'A' }, { stateName: 'B' }, { stateName: 'C' }, { stateName: 'D', leadsTo: 'B' }];
  states = node.add(StateMachine, { states: all.map((fields) => node.addChild(new Node()).add(State, fields)) });
  // The list is complete before the tree joins the stage, because `onLoad` links and hides the
  // states that it finds there.
  stage.root.addChild(node);
});

const frames = (count: number) => run(count / 60);
const shown = () => states.states.filter(({ node }) => node.active).map(({ stateName }) => stateName);

test('a machine is in no state until it is asked, and switches a frame later', () => {
  frames(3);
  states.changeState('A', 1, 2);
  expect([states.currentStateIndex, told, shown()]).toEqual([-1, [], []]);
  frames(1);
  expect([told, shown()]).toEqual([['>A(1,2)'], ['A']]);
});

test.each([
  ['the last request of a frame counts', 'BC', ['left A', 'A>C(C)'], 'C'],
  ['the current state is not entered again', 'A', [], 'A'],
  ["a request for the current state doesn't cancel another", 'BA', ['left A', 'A>B(B)'], 'B'],
  ['a state may ask for the next while it is entered', 'D', ['left A', 'A>D(D)', 'left D', 'D>B()'], 'B'],
])('%s', (_, requests, expected, last) => {
  states.changeState('A');
  frames(1);
  told = [];
  // The name goes along as a parameter, so the log shows which request won. D's own request for B
  // passes none, hence 'D>B()'.
  for (const name of requests) expect(states.changeStateByName(name, name)).toBe(true);
  frames(3);
  expect([told, shown()]).toEqual([expected, [last]]);
});

test('an unknown state is refused, and leaves the pending switch alone', () => {
  const error = vi.spyOn(Log, 'Error').mockImplementationOnce(() => {});
  states.changeState('B');
  expect(states.changeState('X')).toBe(false);
  frames(1);
  expect(shown()).toEqual(['B']);
  expect(error).toHaveBeenCalledWith('[StateMachine] 没有找到要切换到的状态(X)');
});

test.each([
  ['the whole tree', () => states.node.destroy()],
  ['the machine alone', () => states.destroy()],
  ['the state alone', () => states.currentState!.node.destroy()],
])('the current state is left once, in the order of its clear actions, when %s is destroyed', (_, destroy) => {
  states.changeState('A');
  frames(1);
  const state = states.currentState!;
  const exit = vi.spyOn(state, 'onExit');
  const takenBack = () => told.push('taken back');
  for (const action of [takenBack, undefined, () => told.push('last')]) state.addClearAction(action);
  // A missing action is ignored and a removed one doesn't run; 'left A' comes first because
  // entering added it.
  state.removeClearAction(takenBack);
  destroy();
  expect(told).toEqual(['>A()', 'left A', 'last']);
  clearStage();
  // The state and the machine both leave on destruction, but `mEntered` is false after the first
  // time.
  expect(exit).toHaveBeenCalledTimes(1);
});

// The lists give the steps done before each frame; the first slice runs within the call. With 10
// ms and steps of 5, the elapsed 5 and 10 still fit and 15 ends the slice, so 3 steps are done at
// once and the other 3 a frame later.
test.each([
  [0, 1, [1, 2, 3, 4, 5, 6]],
  [10, 1, [6, 6, 6, 6, 6, 6]],
  [10, 5, [3, 6, 6, 6, 6, 6]],
  [10, 11, [1, 2, 3, 4, 5, 6]],
])('with a budget of %i ms, steps of %i ms are spread as %j', async (budget, cost, expected) => {
  let steps = 0;
  machine.now = () => steps * cost;
  function* work() {
    while (steps < 6) yield steps++;
    return 'built';
  }
  const result = states.executePreFrame(work(), budget);
  const seen = expected.map(() => {
    const done = steps;
    frames(1);
    return done;
  });
  expect(seen).toEqual(expected);
  expect(await result).toBe('built');
});

test('work waits for the promises that it yields, and its error fails the whole', async () => {
  function* work(): Generator<unknown, void, string> {
    told.push(yield Promise.resolve('loaded'));
    // The rejection is thrown into the generator at this yield. Nothing catches it there, so it
    // rejects the result.
    yield Promise.reject(new Error('gone'));
    told.push('never');
  }
  const failure = states.executePreFrame(work(), 10).catch((error) => error.message);
  await pass(0.1);
  expect([told, await failure]).toEqual([['loaded'], 'gone']);
});
