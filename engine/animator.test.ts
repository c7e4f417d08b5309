/*
 * Runs a small chest through its clips and compares poses and events with worked-out values.
 * `chest` builds the nodes and writes down what the animator tells, and `run` or `pass` moves the
 * time on. The later tests have listeners that stop or finish a clip in the middle of its own
 * events.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Animator, type ClipOptions } from './animator';
import type { Clip } from './clip';
import { Node } from './node';
import { clearStage, headless, pass, run, stage } from './testing';

headless();
afterEach(clearStage);

const open: Clip = {
  seconds: 1,
  nodes: {
    '': {
      x: [
        [0, 0],
        [1, 100],
      ],
    },
    'box/lid': {
      angle: [
        [0.5, 10],
        [1, 90, 'quadIn'],
      ],
      tint: [
        [0, 0xff0000],
        [1, 0x0000ff],
      ],
      active: [
        [0, true],
        [0.8, false],
      ],
    },
  },
  events: [
    [0, 'knock'],
    [0.5, 'creak'],
    [1, 'bang'],
  ],
};

function chest(fields: Partial<Animator> = {}) {
  const node = new Node('chest');
  const lid = node.addChild(new Node('box')).addChild(new Node('lid'));
  const animator = node.add(Animator, { clips: { rest: { seconds: 1, nodes: {} }, open }, ...fields });
  const heard: string[] = [];
  animator.events.on('event', (name) => heard.push(name));
  animator.events.on('end', (clip) => heard.push(`end of ${clip}`));
  // The node joins the stage last, because `playOnLoad` starts the clip on loading and the clips
  // and listeners must be there by then.
  stage.root.addChild(node);
  return { animator, node, lid, heard };
}

test('the default clip moves children by its keys, and its last pose stays', () => {
  const { node, lid } = chest({ defaultClip: 'open', playOnLoad: true });
  const pose = () => [Math.round(node.x), Math.round(lid.angle), lid.tint, lid.active];
  // The lid has 10 degrees already, although that key is at 0.5: before its first key a track
  // holds the first value.
  expect(pose()).toEqual([0, 10, 0xff0000, true]);
  run(0.75);
  // The angle is halfway between its keys, where `quadIn` gives 0.5 * 0.5 = 0.25, so 10 + 0.25 *
  // 80 = 30. The tint is three quarters of the way from red to blue.
  expect(pose()).toEqual([75, 30, 0x4000bf, true]);
  run(5);
  expect(pose()).toEqual([100, 90, 0x0000ff, false]);
});

// Looping from 1.7 begins at 0.7 of a pass; half a second later it is at 0.2 of the next, past
// `bang` and `knock`. At speed 132 one frame of 1/60 s covers 2.2 passes, and no event may be
// lost.
test.each<[ClipOptions, number, number, string]>([
  [{}, 1, 100, 'knock,creak,bang,end of open'],
  [{ from: 0.6 }, 0.2, 80, ''],
  [{ speed: 2 }, 0.3, 60, 'knock,creak'],
  [{ speed: 0 }, 1, 0, ''],
  [{ backwards: true }, 0.7, 30, 'bang,creak'],
  [{ backwards: true }, 2, 0, 'bang,creak,knock,end of open'],
  [{ loop: true, from: 1.7 }, 0.5, 20, 'bang,knock'],
  [{ loop: true, speed: 132 }, 1 / 60, 20, 'knock,creak,bang,knock,creak,bang,knock'],
])('played with %o for %d s it is at %d and has told "%s"', (options, seconds, x, told) => {
  const { animator, node, heard } = chest();
  animator.play('open', options);
  run(seconds);
  expect([Math.round(node.x), heard.join()]).toEqual([x, told]);
});

test('a clip that a listener replaces sends no more events, and code that awaits it goes on', async () => {
  const { animator, heard } = chest();
  // Without a name `play` takes `rest`, the first clip. It stops `open` during `knock`, so neither
  // `creak` nor the end of `open` is told, yet the promise of `open` still resolves.
  animator.events.on('event', () => animator.play());
  const next = vi.fn();
  void animator.play('open', { speed: 100 }).then(next);
  await pass(1.1);
  expect([heard, next.mock.calls.length]).toEqual([['knock', 'end of rest'], 1]);
});

test('a clip that a listener finishes sends each event once', () => {
  const { animator, node, heard } = chest();
  const play = animator.play('open');
  // `finish` runs inside the sending of `knock` and sends the others from there. Each event is
  // counted before it is sent, so none comes twice.
  animator.events.on('event', () => play.finish());
  run(0.1);
  expect([node.x, heard.join(), animator.playing]).toEqual([100, 'knock,creak,bang,end of open', null]);
});

test('a copy plays on its own children', () => {
  const { node, lid } = chest();
  const copy = stage.root.addChild(node.clone());
  copy.get(Animator)!.play('open').finish();
  expect([lid.angle, copy.find('box/lid')!.angle]).toEqual([0, 90]);
});
