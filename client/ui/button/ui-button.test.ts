/*
 * Plays touches and time by hand against the two kinds of button, and checks what the handler, the
 * sound, the scale and the nodes beneath get from them. Presses go to the point where `place` puts
 * its nodes. A scale is read only after `run` has outlasted the tween of 0.1 seconds, except where
 * it must change at once. The sound is stubbed for the whole file, so its calls are cleared after
 * each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Audio } from '#core/sound/audio';
import { Node, stage } from '#engine';
import { clearStage, headless, pass, run, tap, touches } from '#engine/testing';
import { SECOND } from '#schema/times';
import { ScaleButton } from './scale-button';
import { UiButton } from './ui-button';

const machine = headless();
const sound = vi.spyOn(Audio, 'playAudioMusic').mockReturnValue();
afterEach(() => {
  clearStage();
  // Clears the calls but keeps the stub, which later tests still need.
  sound.mockClear();
});

const place = () => stage.root.addChild(new Node({ x: 200, y: 200, width: 100, height: 100 }));

test('hasty taps are heard, but do nothing', () => {
  const button = place().add(UiButton);
  const act = vi.fn();
  button.onClick(() => act('replaced'));
  button.onClick(act, SECOND);
  // The taps come at 0, 0.4, 1.05 and 1.55 seconds. Those at 0 and 1.05 count: the pause runs from
  // the last tap that counted, so the ignored one at 0.4 doesn't prolong it.
  for (const pause of [0, 0.4, 0.65, 0.5]) {
    run(pause);
    tap(button.node);
  }
  // Empty argument lists also show that the second `onClick` replaced the first handler.
  expect(act.mock.calls).toEqual([[], []]);
  expect(sound).toHaveBeenCalledTimes(4);
  expect(sound).toHaveBeenCalledWith('audio/sound/clickBlock.mp3');
});

test('taps on a single handler count again when it is through', async () => {
  const button = place().add(UiButton);
  let finish!: () => void;
  const act = vi.fn(() => new Promise<void>((done) => (finish = done)));
  // With a throttle of 0, only `single` can hold back the second tap.
  button.onClick(act, 0, { single: true });
  for (let taps = 0; taps < 2; taps++) tap(button.node);
  expect(act).toHaveBeenCalledTimes(1);
  finish();
  // The button opens again only after the handler's promise has settled, which takes a moment even
  // once `finish` is called.
  await pass(0.1);
  tap(button.node);
  expect(act).toHaveBeenCalledTimes(2);
});

// The two distances lie on either side of the 15 that make a drag. Below it the button stops the
// touch; from there on the list hears the lift too, and the button still acts.
test.each([
  [14, 0],
  [20, 1],
])('a finger that moves by %i taps, and what scrolls beneath hears of it %i times', (way, heard) => {
  const list = place();
  const follow = vi.fn();
  const act = vi.fn();
  list.on('touchend', follow);
  list
    .addChild(new Node({ width: 100, height: 100 }))
    .add(UiButton)
    .onClick(act);
  touches.press(1, { x: 200, y: 200 });
  touches.lift(1, { x: 200, y: 200 + way });
  expect(act).toHaveBeenCalledTimes(1);
  expect(follow).toHaveBeenCalledTimes(heard);
});

test('a button is never left shrunken', () => {
  const button = place().add(UiButton);
  const { node } = button;
  const press = () => {
    touches.press(1, { x: 200, y: 200 });
    run(0.2);
    expect(node.scale).toBe(0.9);
  };
  press();
  // Disabled in mid-press, the button must still grow back when the finger lifts, though that lift
  // no longer counts as a tap.
  button.setState(false);
  touches.lift(1, { x: 200, y: 200 });
  run(0.2);
  expect(node.scale).toBe(1);
  button.setState(true);
  press();
  // Hiding sets the scale directly instead of by a tween, so it is right with no time passing.
  node.active = false;
  node.active = true;
  expect(node.scale).toBe(1);
});

test('a button within a button takes the tap, and neither is left shrunken', () => {
  const outer = place().add(UiButton);
  const inner = outer.node.addChild(new Node({ width: 50, height: 50 })).add(UiButton);
  const [actOuter, actInner] = [vi.fn(), vi.fn()];
  outer.onClick(actOuter);
  inner.onClick(actInner);
  touches.press(1, { x: 200, y: 200 });
  run(0.2);
  // The inner button stops this touch, so the outer one never hears the lift and grows back only
  // because the inner one releases its ancestors.
  touches.lift(1, { x: 200, y: 200 });
  run(0.2);
  expect([outer.node.scale, inner.node.scale]).toEqual([1, 1]);
  expect([actOuter.mock.calls.length, actInner.mock.calls.length]).toEqual([0, 1]);
});

test('a disabled button takes no taps', () => {
  const button = place().add(UiButton);
  const act = vi.fn();
  button.onClick(act);
  button.setState(false);
  touches.press(1, { x: 200, y: 200 });
  run(0.2);
  expect(button.node.scale).toBe(1);
  touches.lift(1, { x: 200, y: 200 });
  expect(act).not.toHaveBeenCalled();
});

test('a button that is smaller than drawn shrinks under the finger, too', () => {
  const button = place().add(UiButton, { tagetScale: 0.6 });
  // Set by hand, because `tagetScale` alone doesn't resize the node. Under the finger it becomes
  // 0.6 × 0.9 = 0.54.
  button.node.scale = 0.6;
  touches.press(1, { x: 200, y: 200 });
  run(0.2);
  expect(button.node.scale).toBeCloseTo(0.54);
  touches.lift(1, { x: 200, y: 200 });
  run(0.2);
  expect(button.node.scale).toBeCloseTo(0.6);
});

test('a block grows above its neighbours, springs back after a while, and still tells the tap', () => {
  const block = place().add(ScaleButton, { FocusSiblingIndex: 1 });
  // Gives the block a neighbour to rise above, out of reach of the touches at 200, 200.
  place().setPosition(0, 0);
  const tapped = vi.fn();
  block.clickedEvent.on(tapped);
  // Not heard, since `enableInteractive` hasn't attached the listeners yet. The single call at the
  // end confirms it.
  tap(block.node);
  block.enableInteractive(true);
  touches.press(1, { x: 200, y: 200 });
  run(0.2);
  expect([block.node.scale, block.node.siblingIndex]).toEqual([1.4, 1]);
  // The press now lasts 3.2 seconds: the limit of 3, plus the 0.1 that shrinking takes.
  run(3);
  expect([block.node.scale, block.node.siblingIndex]).toEqual([1, 0]);
  touches.lift(1, { x: 200, y: 200 });
  expect(tapped).toHaveBeenCalledTimes(1);
});

test('a card is turned away and hidden, and comes back at the scale of its button', async () => {
  const button = place().add(UiButton, { tagetScale: 0.8 });
  const card = place();
  const hidden = button.transverseHide(card);
  run(0.5);
  await hidden;
  expect(card).toMatchObject({ active: false, scaleX: 0, opacity: 0 });
  const shown = button.transverseShow(card);
  run(0.5);
  await shown;
  expect(card).toMatchObject({ active: true, scaleX: 0.8, opacity: 255 });
});

test('a player who comes back from sharing may tap again, though no frame has passed', () => {
  const button = place().add(UiButton);
  const act = vi.fn();
  button.onClick(act, SECOND);
  tap(button.node);
  // Moves the machine's time without running a frame, so a throttle that measured by frames would
  // still drop the second tap.
  machine.time += 5 * SECOND;
  tap(button.node);
  expect(act).toHaveBeenCalledTimes(2);
});
