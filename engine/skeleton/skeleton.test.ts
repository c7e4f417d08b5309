/*
 * Tests the skeleton from its JSON and atlas text to what stands on the stage. `figure` builds
 * fresh data from the shared source, adds animations if a test needs them, and puts a skeleton on
 * a new node. A test then starts animations, moves time on with `run` and reads the outcome
 * through `placeOf` (bones), `hear` (events) or `drawn` (pictures). Expected numbers follow from
 * the source and atlas constants, so changing a place, time or size there shifts results in many
 * tests. The stage is cleared after each test.
 */
import { createCanvas } from '@napi-rs/canvas';
import { afterEach, expect, test } from 'vitest';
import { Assets } from '../assets/assets';
import { Page, Picture } from '../assets/picture';
import { Node } from '../node';
import { clearStage, headless, pass, run, stage } from '../testing';
import { BoneFollower } from './bone-follower';
import type { AnimationJson, Inherit, SkeletonJson } from './format';
import { Skeleton } from './skeleton';
import { SkeletonData } from './skeleton-data';

const machine = headless();
afterEach(clearStage);

/** An arm on a body, and a hat in two skins. */
const source: SkeletonJson = {
  bones: [{ name: 'root' }, { name: 'body', parent: 'root', y: 100 }, { name: 'arm', parent: 'body', x: 50 }],
  slots: [
    { name: 'back', bone: 'body' },
    { name: 'body', bone: 'body', attachment: 'body' },
    { name: 'hat', bone: 'body', attachment: 'hat' },
  ],
  skins: [
    {
      name: 'default',
      attachments: { body: { body: { width: 80, height: 60 } }, hat: { hat: { name: 'cap', width: 20, height: 10 } } },
    },
    { name: 'king', attachments: { hat: { hat: { name: 'crown', y: 40, width: 20, height: 10 } } } },
  ],
  events: { clap: { string: 'loud' } },
  animations: {
    wave: {
      bones: { arm: { rotate: [{ angle: 0 }, { time: 1, angle: 90 }] } },
      events: [{ name: 'clap' }, { time: 0.5, name: 'clap' }, { time: 1, name: 'clap', string: 'soft' }],
    },
    hop: { bones: { body: { translate: [{ y: 0 }, { time: 0.5, y: 20 }] } } },
  },
};

/**
 * The blank line ends the block of the first page, so `far.png` names a new page and not a region.
 * `cap` gives no `orig`, so its own size counts as the full one. `crown` lost 4 clear pixels on
 * the left: 16 + 4 = 20.
 */
const atlas = `
page.png
size: 200,100
format: RGBA8888
filter: Linear,Linear
repeat: none
body
  rotate: false
  xy: 10, 20
  size: 40, 30
  orig: 40, 30
  offset: 0, 0
  index: -1
cap
  rotate: true
  xy: 60, 20
  size: 20, 10

far.png
crown
  xy: 0, 0
  size: 16, 10
  orig: 20, 10
  offset: 4, 0
`;

/**
 * The canvas must be as large as the test needs for turning texture coordinates back into page
 * pixels; its content plays no part.
 */
const page = (width: number, height: number) => new Picture(new Page(machine.createCanvas(width, height)));

/**
 * Going through JSON text gives each figure data of its own and tests the parsing too. The
 * resolver looks into `pages` at every call, so a test may add a page afterwards; until then the
 * missing entry gives null.
 */
function figure(animations: Record<string, AnimationJson> = {}, pages = [page(200, 100), page(50, 50)]): Skeleton {
  const json = { ...source, animations: { ...source.animations, ...animations } };
  const data = new SkeletonData(JSON.stringify(json), atlas, (name) => pages[name === 'page.png' ? 0 : 1] ?? null);
  return stage.root.addChild(new Node('figure')).add(Skeleton, { data });
}

/** Where a bone is, and how far it is turned. */
function placeOf(skeleton: Skeleton, bone: string): number[] {
  const { a, b, tx, ty } = skeleton.bone(bone)!.matrix;
  // The matrix has y down, so `ty` and `b` change sign to give y up and counter-clockwise degrees.
  // Subtracting from 0 instead of negating avoids −0, which `toEqual` tells apart from 0.
  return [tx, 0 - ty, (Math.atan2(0 - b, a) * 180) / Math.PI].map(Math.round);
}

/** Writes down everything that a skeleton tells. */
function hear(skeleton: Skeleton): string[] {
  const heard: string[] = [];
  skeleton.events.on('start', (play) => heard.push(`start ${play.animation.name}`));
  // `complete` comes after each pass, so `isDone` is needed to tell the last one from those before
  // it.
  skeleton.events.on('complete', (play) => heard.push(`${play.isDone ? 'done' : 'pass'} ${play.animation.name}`));
  skeleton.events.on('event', (event) => heard.push(`${event.name} ${event.string}`));
  return heard;
}

/**
 * Boxes without width are dropped, because the slot "back" has no attachment and must not count.
 * Transparency is not looked at: a slot with alpha 0 stays in the list.
 */
const drawn = (skeleton: Skeleton) =>
  skeleton.node.display._settled().filter(({ bounds }) => bounds.maxX > bounds.minX);

test('plays an animation a number of times, tells its moments once each, and stays at the end', () => {
  const skeleton = figure();
  const heard = hear(skeleton);
  skeleton.play('wave', 2);
  run(0.75);
  // 0.75 of the way from 0 to 90 degrees is 67.5, rounded to 68.
  expect(placeOf(skeleton, 'arm')).toEqual([50, 100, 68]);
  expect(heard).toEqual(['start wave', 'clap loud', 'clap loud']);
  run(2);
  // Order matters here: the event at the very end of a pass comes before `complete`, and the one
  // at time 0 of the next pass after it. "soft" is the key's own string; keys without one take
  // "loud" from the skeleton's events.
  expect(heard.slice(3)).toEqual(['clap soft', 'pass wave', 'clap loud', 'clap loud', 'clap soft', 'done wave']);
  expect(placeOf(skeleton, 'arm')).toEqual([50, 100, 90]);
});

test('loses nothing in a step that is longer than the animations', () => {
  const skeleton = figure();
  const heard = hear(skeleton);
  skeleton.play('wave');
  skeleton.queue('hop', 0);
  skeleton.queue('wave');
  // A rate of 1 / 1.75 steps a second makes the whole time a single step.
  run(1.75, 1 / 1.75);
  expect(heard.filter((line) => !line.startsWith('clap'))).toEqual([
    'start wave',
    'done wave',
    'start hop',
    'pass hop',
    'start wave',
  ]);
  // Wave uses 1 second and one pass of hop 0.5, so 0.25 is left for the second wave: 22.5 degrees,
  // rounded to 23. The body is back at 100, without hop's rise.
  expect(placeOf(skeleton, 'arm')).toEqual([50, 100, 23]);
});

test('a listener may start another animation', () => {
  const skeleton = figure();
  skeleton.events.on('event', () => skeleton.play('hop'));
  skeleton.events.on('complete', (play) => play.animation.name === 'hop' && skeleton.play('hop', 0));
  skeleton.play('wave', 3);
  // An animation that a listener starts gets nothing of the frame in which that happens. This happens twice.
  run(0.75 + 2 / 60);
  // The first hop takes 0.5 seconds, which leaves 0.25 for the endless one. That is half of its
  // way up: 100 + 20 / 2 = 110.
  expect(placeOf(skeleton, 'body')).toEqual([0, 110, 0]);
});

test('time follows the time scale and stands still while the figure is paused or hidden', () => {
  const skeleton = figure();
  skeleton.timeScale = 0.5;
  skeleton.play('wave');
  run(1);
  skeleton.paused = true;
  run(1);
  skeleton.paused = false;
  skeleton.node.active = false;
  run(1);
  skeleton.node.active = true;
  // Of three seconds just the first counts, at half speed: 0.5 seconds into wave is 45 degrees.
  expect(placeOf(skeleton, 'arm')).toEqual([50, 100, 45]);
});

test('what an animation does not move is as built; without one the pose stays', () => {
  const skeleton = figure();
  skeleton.play('wave');
  run(1);
  skeleton.play('hop');
  run(1);
  // The arm's turn of 90 degrees from wave is gone, since hop has no timeline for it. Its height
  // still changes, because it hangs on the body.
  expect(placeOf(skeleton, 'arm')).toEqual([50, 120, 0]);
  skeleton.stop();
  run(1);
  expect(placeOf(skeleton, 'arm')).toEqual([50, 120, 0]);
  skeleton.setupPose();
  expect(placeOf(skeleton, 'arm')).toEqual([50, 100, 0]);
});

test('a second track plays on top of the first', () => {
  const skeleton = figure();
  // The third argument is the track. The upper track starts first, so the test also shows that a
  // later start on the lower one doesn't wipe it out.
  skeleton.play('hop', 1, 1);
  run(0.1);
  skeleton.play('wave');
  run(1);
  expect(placeOf(skeleton, 'arm')).toEqual([50, 120, 90]);
});

test.each<[string, object, number]>([
  ['linear', {}, 50],
  ['stepped', { curve: 'stepped' }, 0],
  ['slow at first', { curve: 0.5, c2: 0, c3: 1, c4: 0.5 }, 16],
])('%s keys', (_, curve, halfway) => {
  const skeleton = figure({
    slide: {
      bones: {
        body: {
          translate: [
            { x: 0, ...curve },
            { time: 1, x: 100 },
          ],
        },
      },
    },
  });
  skeleton.play('slide');
  run(0.5);
  // For the last row, x(t) = 1.5t − 0.5t³ reaches 0.5 at t ≈ 0.347, where y(t) = 1.5t² − 0.5t³ is
  // about 0.16: 16 of 100.
  expect(placeOf(skeleton, 'body')[0]).toBe(halfway);
});

test('angles go the shorter way round', () => {
  const skeleton = figure({
    turn: { bones: { arm: { rotate: [{ angle: 170 }, { time: 1, angle: -170 }, { time: 2, angle: 100 }] } } },
  });
  skeleton.play('turn');
  run(0.75);
  // From 170 to −170 is 20 degrees forward, so three quarters give 185, which `atan2` reports as
  // −175.
  expect(placeOf(skeleton, 'arm')[2]).toBe(-175);
  run(0.75);
  // −170 is the same as 190, and from there 100 lies 90 degrees back: halfway is 145. Plain
  // interpolation would give −35.
  expect(placeOf(skeleton, 'arm')[2]).toBe(145);
});

test.each<[Inherit, number[], number[]]>([
  // Under a parent that is turned by 90 degrees, twice as wide and mirrored: where a point to the right and one
  // above the bone end up, as seen from the bone.
  ['normal', [0, 2], [1, 0]],
  ['onlyTranslation', [1, 0], [0, 1]],
  ['noRotationOrReflection', [2, 0], [0, 1]],
  ['noScale', [0, 1], [1, 0]],
  ['noScaleOrReflection', [0, 1], [-1, 0]],
])('a bone that inherits "%s"', (transform, right, up) => {
  const json: SkeletonJson = {
    bones: [
      { name: 'parent', rotation: 90, scaleX: 2, scaleY: -1 },
      { name: 'child', parent: 'parent', x: 10, transform },
    ],
  };
  const data = new SkeletonData(json, '', () => null);
  const { a, b, c, d, tx, ty } = stage.root.addChild(new Node()).add(Skeleton, { data }).bone('child')!.matrix;
  // With y down, the bone's upward direction is (−c, −d), which becomes (−c, d) with y up. Adding
  // 0 turns a −0 from rounding into 0.
  const rounded = [a, 0 - b, 0 - c, d, tx, 0 - ty].map((value) => Math.round(value) + 0);
  // The place is the same in every row, as it follows the parent whatever is inherited: 10 along
  // an axis that is doubled and points up gives 0, 20.
  expect(rounded).toEqual([...right, ...up, 0, 20]);
});

test('a skin covers the default one, and a slot shows what replaces it until the skin changes', () => {
  const skeleton = figure();
  const { data } = skeleton;
  skeleton.skin = 'king';
  expect(skeleton.attachment('hat')?.name).toBe('crown');
  // "king" has nothing for the body, so this comes from the default skin.
  expect(skeleton.attachment('body')?.name).toBe('body');
  skeleton.replace('hat', data!.attachment('default', 'hat', 'hat'));
  skeleton.play('wave');
  run(0.1);
  expect(skeleton.attachment('hat')?.name).toBe('cap');
  // Setting the skin that is already worn must still drop the replacement, so the setter can't
  // skip equal values.
  skeleton.skin = 'king';
  expect(skeleton.attachment('hat')?.name).toBe('crown');
  expect(() => {
    skeleton.skin = 'queen';
  }).toThrow('no skin "queen"');
});

test('timelines switch attachments, colours and the drawing order', () => {
  const skeleton = figure({
    show: {
      slots: {
        hat: { attachment: [{ name: 'hat' }, { time: 1, name: null }] },
        body: { color: [{ color: 'ffffffff' }, { time: 1, color: 'ff000000' }] },
      },
      drawOrder: [{ time: 0.5, offsets: [{ slot: 'hat', offset: -1 }] }],
    },
  });
  const widths = () => drawn(skeleton).map(({ bounds }) => bounds.maxX - bounds.minX);
  skeleton.play('show');
  run(0.25);
  expect(widths()).toEqual([80, 20]);
  run(0.5);
  // From 0.5 on, the hat moves one place forward in the order and is drawn before the body.
  expect(widths()).toEqual([20, 80]);
  expect(drawn(skeleton)[1]!.alpha).toBeCloseTo(0.25);
  run(0.25);
  // The hat's key at time 1 names no attachment. The body is fully transparent by now but still
  // listed.
  expect(widths()).toEqual([80]);
});

test('draws regions from where they lie on their page, also turned, cut and moved ones', () => {
  const skeleton = figure();
  const [body, cap] = drawn(skeleton);
  expect(body!.texture.frame).toMatchObject({ x: 10, y: 20, width: 40, height: 30 });
  // The upper left corner of a picture that lies turned counter-clockwise is the lower left one on the page.
  expect(cap!.texture.frame).toMatchObject({ x: 60, y: 20, width: 10, height: 20 });
  const { x0, y0, x1, y1 } = cap!.texture.uvs;
  // Multiplying by the page's 200 × 100 gives pixels. The picture's upper left corner is at 60, 40
  // and its upper right one at 60, 20, so its width runs up the page.
  expect([x0 * 200, y0 * 100, x1 * 200, y1 * 100].map(Math.round)).toEqual([60, 40, 60, 20]);

  const skin = skeleton.data!.skin('king')!;
  for (const { region } of skin.attachments) region.movePage({ x: 100, y: 0 });
  // The second move replaces the first: 0 · 0.5 + 20 = 20. Counted from the first move, x would be
  // 100 · 0.5 + 20 = 70.
  for (const { region } of skin.attachments) region.movePage({ x: 20, y: 10 }, 0.5);
  skeleton.skin = 'king';
  const crown = drawn(skeleton)[1]!;
  expect(crown.texture.frame).toMatchObject({ x: 20, y: 10, width: 8, height: 5 });
  // The box keeps its size although the frame was halved. It starts at 4 − 20 / 2 = −6, and 16
  // more is 10.
  expect(crown.bounds).toEqual({ minX: -6, maxX: 10, minY: -5, maxY: 5 });
});

test('a page may come later', () => {
  const pages = [page(200, 100)];
  const skeleton = figure({}, pages);
  skeleton.skin = 'king';
  expect(drawn(skeleton)).toHaveLength(1);
  // A region doesn't remember that its page was missing, so it asks the resolver again the next
  // time its texture is wanted.
  pages.push(page(50, 50));
  skeleton.play('wave');
  expect(drawn(skeleton)).toHaveLength(2);
});

test('a skeleton is loaded with its pages, and frees them', async () => {
  const picture = createCanvas(200, 100).toBuffer('image/png');
  const files: Record<string, string | Uint8Array> = {
    'box/list.json': JSON.stringify({
      atlases: {},
      files: { 'figures/man.json': '1', 'figures/man.atlas': '2', 'figures/page.png': '3', 'figures/far.png': '4' },
      rounds: {},
      fonts: {},
      resident: [],
    }),
    'box/1': JSON.stringify(source),
    'box/2': atlas,
    'box/3': picture,
    'box/4': picture,
  };
  machine.read = async (address) => Buffer.from(files[address]!);
  const assets = new Assets();
  await assets.open('box/list.json');
  const data = (await assets.load('figures/man', SkeletonData)).addRef();
  const skeleton = stage.root.addChild(new Node('man')).add(Skeleton, { data, skin: 'king' });
  expect(drawn(skeleton)).toHaveLength(2);
  // No `addRef` here: the picture must depend on the skeleton's hold alone, or it would outlive
  // the data below.
  const far = await assets.load('figures/far', Picture);
  skeleton.data = null;
  data.decRef();
  expect(far.isValid).toBe(false);
});

test('a node follows a bone', () => {
  const skeleton = figure();
  const flag = skeleton.node.addChild(new Node('flag'));
  flag.add(BoneFollower, { bone: 'arm' });
  // No time has passed yet: the follower takes its place as soon as it is enabled.
  expect([flag.x, flag.y]).toEqual([50, 100]);
  skeleton.play('wave');
  run(0.5);
  expect([flag.x, flag.y, Math.round(flag.angle)]).toEqual([50, 100, 45]);
});

test('a cloned figure wears and plays the same, on its own', () => {
  const skeleton = figure();
  skeleton.skin = 'king';
  skeleton.play('wave', 0);
  const copy = stage.root.addChild(skeleton.node.clone()).get(Skeleton)!;
  // Stopping the original after cloning shows that the copy's play is separate: it goes on to 45
  // degrees.
  skeleton.stop();
  run(0.5);
  expect(copy.skin).toBe('king');
  expect(placeOf(copy, 'arm')[2]).toBe(45);
  expect(placeOf(skeleton, 'arm')[2]).toBe(0);
});

test.each<[string, (skeleton: Skeleton) => void, boolean]>([
  ['ends', () => run(2), true],
  ['is replaced', (skeleton) => void skeleton.play('hop'), true],
  ['is stopped', (skeleton) => skeleton.stop(), true],
  ['loses its figure', (skeleton) => Object.assign(skeleton, { data: null }), true],
  ['has a pass left', () => run(1), false],
  ['is destroyed', (skeleton) => skeleton.node.destroy(), false],
])('whether code that awaits an animation goes on when the animation %s', async (_, act, goesOn) => {
  const skeleton = figure();
  let wentOn = false;
  void skeleton.play('wave', 2).then(() => {
    wentOn = true;
  });
  act(skeleton);
  // `then` callbacks run later even when the animation is already over, so the test has to wait
  // before it looks.
  await pass(0.1);
  expect(wentOn).toBe(goesOn);
});

test.each([
  ['from outside', false],
  ['by a listener', true],
])('an animation that is finished %s tells each event once and stands at its end', (_, byListener) => {
  const skeleton = figure();
  const heard: string[] = [];
  skeleton.play('hop', 0);
  const wave = skeleton.queue('wave');
  skeleton.events.on('event', ({ name }) => {
    heard.push(name);
    // The listener is called again for the events that `finish` itself tells, so `finish` is
    // entered anew from within. The count of 3 fails if that repeats an event.
    if (byListener) wave.finish();
  });
  // Endless hop gives way to the queued wave after its pass of 0.5 seconds, so 0.6 is enough to
  // reach wave's event at time 0. In the other case wave is finished before its turn has come.
  if (byListener) run(0.6);
  else wave.finish();
  expect([wave.isOver, heard.length, placeOf(skeleton, 'arm')[2]]).toEqual([true, 3, 90]);
});
