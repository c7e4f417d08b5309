/*
 * Checks when an edit box reports that typing is over, and where the typed text goes: by the box's
 * own `end` event, or in Douyin by the app's keyboard, whose answer names no box.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EditBox, Label, Node } from '#engine';
import { clearStage, headless, stage } from '#engine/testing';
import { playIn } from '#host/testing';
import { EditBoxCtrl } from './edit-box-ctrl';

const machine = headless();
afterEach(clearStage);

function box() {
  const node = new Node({ width: 200, height: 60 });
  const ctrl = node.add(EditBoxCtrl, { inputTxt: node.add(EditBox, { label: node.add(Label) }) });
  const done = vi.fn();
  ctrl.bindCompleteCb(done);
  stage.root.addChild(node);
  return { ctrl, done };
}

test('a box tells when the player is done', () => {
  const { ctrl, done } = box();
  ctrl.inputTxt.focus();
  machine.typing!.end();
  expect(done).toHaveBeenCalledOnce();
});

test('what Douyin’s keyboard tells goes into the box that is open, and into no other', () => {
  const app = playIn(Platform.tt);
  app.answers(app.events('KeyboardComplete'));
  const [first, second] = [box(), box()];
  // The first answer fills the second box and calls back. The empty one leaves text and count
  // alone, and only ends the editing.
  for (const value of ['你好', '']) {
    second.ctrl.inputTxt.focus();
    machine.typing!.end();
    app.tells('KeyboardComplete', { value });
  }
  // No box is being edited now, so both ignore this.
  app.tells('KeyboardComplete', { value: 'of a box without such a component' });
  const states = [first, second].map(({ ctrl, done }) => [ctrl.myString, done.mock.calls.length]);
  expect(states).toEqual([
    ['', 0],
    ['你好', 1],
  ]);
  // Destroyed boxes must have taken their listeners away.
  clearStage();
  expect(app.tells('KeyboardComplete', { value: 'late' })).toEqual([]);
});
