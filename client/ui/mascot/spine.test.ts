/*
 * Drives `Spine` with small skeletons built in code, so that the length of each animation is known
 * and the clock can be moved to just before or after its end. The first tests use a figure that is
 * there from the start, and note starts, events and callbacks in one list to check their order.
 * The later ones replace `SkeletonData.load` to decide when a figure arrives, fails or hangs, and
 * look at who still waits.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Node, Skeleton, SkeletonData } from '#engine';
import { clearStage, headless, pass, run, stage } from '#engine/testing';
import { Spine } from './spine';
import { SpinePlayer } from './spine-player';

headless();
afterEach(() => {
  clearStage();
  vi.restoreAllMocks();
});

/**
 * The bone turns evenly from 0 to 90 degrees, and the events come at half time: `jump` lasts 1
 * second and tells `Fireworks` at 0.5.
 */
const turn = (seconds: number, ...events: string[]) => ({
  bones: { root: { rotate: [{ angle: 0 }, { time: seconds, angle: 90 }] } },
  events: events.map((name) => ({ time: seconds / 2, name })),
});

const bones = [{ name: 'root' }];
const other = () => new SkeletonData({ bones }, '', () => null);
const figure = new SkeletonData(
  {
    bones,
    skins: [
      { name: 'default', attachments: {} },
      { name: 'winter', attachments: {} },
    ],
    events: { Fireworks: {} },
    animations: { nod: turn(0.5), jump: turn(1, 'Fireworks') },
  },
  '',
  () => null,
);

/**
 * The skeleton gets its data before `Spine` is added, so `play` begins at once instead of waiting
 * for a load. The `start` listener sits on the skeleton itself, so `clear` doesn't remove it.
 */
function enter(): { spine: Spine; told: string[] } {
  const node = stage.root.addChild(new Node('figure'));
  node.add(Skeleton, { data: figure });
  const told: string[] = [];
  const spine = node.add(Spine);
  spine.spine.events.on('start', ({ animation }) => told.push(animation.name));
  return { spine, told };
}

// `nod` lasts 0.5 seconds, so three rounds end at 1.5, between the two times tried. Repeats tell
// no new start, but each entry of a row does. The row takes 2 × (0.5 + 1) = 3 seconds, and `done`
// comes only with its last entry, not with the first `jump`.
test.each<[string, (spine: Spine, done: (name: string) => void) => void, number, string[]]>([
  ['once', (spine, done) => spine.play('nod', 1, done), 0.6, ['nod', 'done nod']],
  ['three times', (spine, done) => spine.play('nod', 3, done), 1.4, ['nod']],
  ['three times', (spine, done) => spine.play('nod', 3, done), 1.6, ['nod', 'done nod']],
  ['for ever', (spine, done) => spine.play('nod', 0, done), 9, ['nod']],
  [
    'a row twice',
    (spine, done) => spine.playQueue(['nod', 'jump'], 2, done),
    3.1,
    ['nod', 'jump', 'nod', 'jump', 'done jump'],
  ],
])('plays %s and tells the end', (_, play, seconds, expected) => {
  const { spine, told } = enter();
  play(spine, (name) => told.push(`done ${name}`));
  run(seconds);
  expect(told).toEqual(expected);
});

test('the next animation takes the place of a row of them, and of its callback', () => {
  const { spine, told } = enter();
  spine.playQueue(['nod', 'jump'], 1, () => told.push('never'));
  run(0.2);
  // The callback starts `nod` while the end of `jump` is being told, so the new `done` must
  // outlast that call.
  spine.play('jump', 1, () => spine.play('nod', 1, () => told.push('done')));
  run(2);
  expect(told).toEqual(['nod', 'jump', 'nod', 'done']);
});

test('tells the events of a name until it is cleared', () => {
  const { spine, told } = enter();
  spine.setFrameEventCb('Fireworks', (name) => told.push(name));
  spine.play('jump', 2);
  // The second round would tell its event at 1.5 seconds, but `clear` comes at 1.2. The `jump`
  // after it runs to its end without telling the event, because the callbacks were forgotten too.
  run(1.2);
  spine.clear();
  spine.play('jump');
  run(1);
  expect(told).toEqual(['jump', 'Fireworks', 'jump']);
});

test('a cleared figure keeps its pose; without a name it stands as it was built', () => {
  const { spine } = enter();
  // This part of the matrix is 0 while the bone isn't turned. That `halfWay` isn't 0 proves there
  // was a pose to keep.
  const lean = () => spine.spine.bone('root')!.matrix.b;
  spine.play('jump');
  run(0.5);
  const halfWay = lean();
  spine.clear();
  run(0.2);
  expect([lean(), halfWay === 0]).toEqual([halfWay, false]);
  spine.play('');
  expect(lean()).toBeCloseTo(0);
});

test('a SpinePlayer starts by itself, and others may hear of each start and of the end', () => {
  const { spine } = enter();
  const told: string[] = [];
  spine.setStartCb((name) => told.push(name));
  spine.node.add(SpinePlayer, { animName: 'nod', playCount: 2 });
  run(0.9);
  // This has to come after the start, since each `play` puts its own `done`, here none, in place
  // of the one before.
  spine.setCompleteCb((name) => told.push(`done ${name}`));
  expect(told).toEqual(['nod']);
  run(0.3);
  expect(told).toEqual(['nod', 'done nod']);
});

test('a figure that is late remembers what it should wear and play, unless another one is wanted', async () => {
  const ways: (() => void)[] = [];
  vi.spyOn(SkeletonData, 'load').mockImplementation(
    (path) => new Promise((resolve) => ways.push(() => resolve(path === 'late' ? figure : other()))),
  );
  const spine = stage.root.addChild(new Node('late')).add(Spine);
  for (const [path, worn, playing] of [
    ['late', 'winter', 'nod'],
    ['other', 'default', ''],
  ] as const) {
    // `loadSpine` clears what was wanted before, so skin and animation have to be named after it.
    // That is also why the second figure comes up in `default` and plays nothing.
    const loading = spine.loadSpine(path);
    if (path === 'late') {
      spine.setNewSkin('winter');
      spine.play('nod');
    }
    // Three seconds are well within the patience of 10, so the animation is still wanted when the
    // figure arrives.
    run(3);
    ways.shift()!();
    await loading;
    expect([spine.spine.skin, spine.playingName]).toEqual([worn, playing]);
  }
});

test('callers go on when a figure fails, and it does what they wanted once it has loaded', async () => {
  const load = vi.spyOn(SkeletonData, 'load').mockRejectedValueOnce(new Error('offline')).mockResolvedValue(figure);
  const spine = stage.root.addChild(new Node('late')).add(Spine);
  const loaded = vi.fn();
  const loading = spine.loadSpine('fails-once', loaded);
  spine.setNewSkin('winter');
  spine.play('nod', 0);
  await loading;
  // The promise resolves although the load failed, but `loaded` waits for the try that succeeds,
  // about a second later.
  expect([spine.spine.data, loaded.mock.calls.length]).toEqual([null, 0]);
  await pass(1.1);
  expect([spine.spine.skin, loaded.mock.calls.length, load.mock.calls.length]).toEqual(['winter', 1, 2]);
  load.mockRejectedValueOnce(new Error('offline'));
  await spine.loadSpine('fails-too');
  // `clear` also ends the tries: the count stays at 3, two for the first path and one for this.
  spine.clear();
  await pass(9);
  expect(load).toHaveBeenCalledTimes(3);
});

test('nobody waits for a figure that failed, though it is asked for again', async () => {
  const load = vi.spyOn(SkeletonData, 'load').mockRejectedValueOnce(new Error('offline'));
  // The second try stays open, so the figure is neither there nor failed anew. `play` must still
  // end at once, because the first failure counts until a figure is shown or another one is asked
  // for.
  load.mockReturnValueOnce(new Promise(() => {}));
  const spine = stage.root.addChild(new Node('late')).add(Spine);
  await spine.loadSpine('hangs-then');
  await pass(2);
  const ended = vi.fn();
  void spine.play('nod').then(ended);
  await pass(0.1);
  expect([load.mock.calls.length, ended.mock.calls.length]).toEqual([2, 1]);
});

test('a figure that hangs and then fails ends no animation of one that is wanted since', async () => {
  let fail = (): void => {};
  const load = vi.spyOn(SkeletonData, 'load').mockReturnValue(new Promise(() => {}));
  load.mockReturnValueOnce(new Promise((_, reject) => (fail = () => reject(new Error('offline')))));
  const spine = stage.root.addChild(new Node('late')).add(Spine);
  void spine.loadSpine('unwanted');
  spine.play('wave');
  // Together with the 2 seconds below this makes 11, more than the patience of 10. The new load
  // starts the count again, so `nod` has 8 seconds left when the old load fails.
  await pass(9);
  void spine.loadSpine('wanted');
  await pass(2);
  const playing = spine.play('nod');
  fail();
  await pass(0.1);
  expect([load.mock.calls.length, playing.isOver]).toEqual([2, false]);
});

test('a caller who waits for a model that is not there is told all the same', async () => {
  const { spine } = enter();
  const ended = vi.fn();
  // The figure from `enter` is taken off before the load, so a failure leaves none.
  await spine.loadNewSpine('nobody', ended);
  expect([ended.mock.calls.length, spine.spine.data]).toEqual([1, null]);
});

test("a figure that never loads doesn't hold callers up who wait for its animation", () => {
  const spine = stage.root.addChild(new Node('late')).add(Spine);
  spine.play('wave');
  run(5);
  const playing = spine.play('nod');
  // No load was asked for, so the wait of `nod` counts from its own `play`: it goes on at 9.9
  // seconds and is over at 10.1. After that `jump` doesn't wait at all.
  const isOver = [9.9, 0.2].map((seconds) => {
    run(seconds);
    return playing.isOver;
  });
  expect([...isOver, spine.play('jump').isOver]).toEqual([false, true, true]);
});
