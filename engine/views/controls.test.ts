/*
 * Checks three controls through what they change on their nodes and what their events tell. Player
 * input comes from `tap`, and the edit box also gets it through the callbacks that it handed to
 * the headless machine.
 */
import { afterEach, expect, test } from 'vitest';
import { EditBox, Label, Node, ProgressBar, Sprite, stage, Toggle } from '#engine';
import { clearStage, headless, tap } from '#engine/testing';

const machine = headless();
afterEach(clearStage);

test('a progress bar is as wide as its part of the whole, or fills its sprite', () => {
  const node = new Node();
  const bar = node.addChild(new Node({ width: 200 }));
  const progress = node.add(ProgressBar, { bar, progress: 0.25 });
  expect(bar.width).toBe(50);
  // The copy has a bar of its own and knows the full width of 200, although the bar was 50 wide
  // when copied. A progress of 7 counts as 1.
  const copy = node.clone().get(ProgressBar)!;
  copy.progress = 7;
  expect([copy.bar!.width, bar.width]).toEqual([200, 50]);
  // With a filled sprite on the bar, progress goes to `fillRange` and the width stays.
  const sprite = bar.add(Sprite, { fill: { way: 'radial' } });
  progress.progress = 0.5;
  expect([sprite.fillRange, bar.width]).toEqual([0.5, 50]);
});

test('a toggle tells what the player did, not what the code did', () => {
  const node = stage.root.addChild(new Node({ x: 100, y: 100, width: 50, height: 50 }));
  const mark = node.addChild(new Node());
  const toggle = node.add(Toggle, { mark });
  const heard: boolean[] = [];
  toggle.events.on('change', (checked) => heard.push(checked));
  // Set by code, this shows the mark but emits nothing, so the first value heard is the `false` of
  // the first tap.
  toggle.checked = true;
  expect(mark.active).toBe(true);
  tap(node);
  tap(node);
  expect([heard, mark.active]).toEqual([[false, true], true]);
});

test('an edit box opens the field of the machine over its label and follows what is written', () => {
  const node = stage.root.addChild(new Node({ x: 375, y: 667, width: 400, height: 80 }));
  const label = node.addChild(new Node({ width: 360, height: 60, tint: 0x4a3b52 })).add(Label, { size: 30 });
  const placeholder = node.addChild(new Node()).add(Label, { text: 'Your name' });
  const box = node.add(EditBox, { label, placeholder, maxLength: 5 });
  const heard: string[] = [];
  box.events.on('begin', () => heard.push('begin'));
  box.events.on('change', (text) => heard.push(text));
  box.events.on('enter', () => heard.push('enter'));
  box.events.on('end', () => heard.push('end'));
  expect(placeholder.node.active).toBe(true);
  tap(node);
  const { field, events, end } = machine.typing!;
  // The field covers the label, not the larger outer node: 375 − 360 / 2 = 195 and 667 − 60 / 2 =
  // 637.
  expect(field).toMatchObject({ box: { x: 195, y: 637, width: 360, height: 60 }, text: '', maxLength: 5 });
  events.change('mibo');
  expect([box.text, placeholder.node.active, label.enabled]).toEqual(['mibo', false, false]);
  events.enter();
  // Setting the text cuts it to `maxLength` and writes it to the open field, without a `change`
  // event.
  box.text = 'as sent';
  expect(field.text).toBe('as se');
  end();
  expect([label.enabled, heard]).toEqual([true, ['begin', 'mibo', 'enter', 'end']]);
  tap(node);
  // Disabling the box closes its open field.
  node.active = false;
  expect(machine.typing).toBe(null);
});
