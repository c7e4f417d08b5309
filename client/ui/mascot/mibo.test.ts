/*
 * Tests mibos in a crowd, single mibos and the tomb with the game's own files, read through a
 * reader that each test can hold back or let fail. `delay` keeps matching files waiting until the
 * test releases them, and `lose` makes a number of reads fail. What a mibo wears is judged by the
 * parts that are drawn, not by the name it was given. The sheet is module state that outlives a
 * single test, so a test that changes its mode or its `insert` has to undo that.
 */
import type { Texture } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { assets, Node, Picture } from '#engine';
import { answers, clearStage, headless, pass, pixelsOf, run, stage } from '#engine/testing';
import { host } from '#host/hosts';
import { Atlas } from '#ui/atlas/reusable-atlas';
import { crowd, exSFData, getAtlasTexture } from './crowd';
import { crowdMibo } from './crowd-mibo';
import { DynamicAtlasSpine } from './dynamic-atlas-spine';
import { GrassDynamicalAtlasSpine } from './grass-dynamical-atlas-spine';
import type { Mibo } from './mibo';
import { ScatteredSpineSetter } from './scattered-spine-setter';
import { MASCOT } from './wardrobe';

const machine = headless();
/**
 * The reader before any test replaced it. `beforeEach` wraps this one, so what `lose` laid over
 * the reader in one test is gone in the next.
 */
const readFile = machine.read;
const FIRST = 'Skin00-49/skin_00';
const SCARF = 'Skin00-49/skin_01';
const CROWN = 'Skin00-49/skin_07';

/** Addresses whose files come when the test says so. */
let late: { part: string; until: Promise<void> } | null;
beforeAll(() => assets.open('content/resources.json'));
beforeEach(() => {
  late = null;
  machine.read = async (address) => {
    // `late` is looked up at each read. Setting it to null lets later reads through, while a read
    // that already waits keeps the promise it got.
    if (late && address.includes(late.part)) await late.until;
    return readFile.call(machine, address);
  };
});
afterEach(clearStage);

/** Keeps the pictures of a costume back until the returned function is called. */
function delay(part: string, error?: Error): () => void {
  let end = () => {};
  const until = new Promise<void>((resolve, reject) => {
    end = () => (error ? reject(error) : resolve());
  });
  // There is one slot, so a second `delay` replaces the first for all reads that start after it.
  late = { part, until };
  return end;
}

/**
 * Returns before the costume has loaded; tests that need it on await `wears`.
 */
function enter<T extends Mibo>(kind: new () => T, skin: string): T {
  const mibo = stage.root.addChild(new Node('mibo')).add(kind);
  mibo.setSkin(skin);
  return mibo;
}

/** The parts of a mibo that can be seen. */
const parts = ({ spine }: Mibo) =>
  spine.enabled ? spine.node.display._settled().filter(({ bounds }) => bounds.maxX > bounds.minX) : [];
/**
 * Asks the spine and not `skinName`, which changes as soon as a costume is wanted. Null means that
 * nothing of the mibo can be seen.
 */
const costumeOf = (mibo: Mibo) => (parts(mibo).length > 0 ? mibo.spine.skin : null);
const wears = (mibo: Mibo, skin: string) => vi.waitFor(() => expect(costumeOf(mibo)).toBe(skin));

/** The place of a costume among those of the crowd. */
const placeOf = (skin: string) => assets.find(`mibo/dynamicAtlasSpine/Mibos_${skin.split('/')[1]}`, crowd.page);

test('a mascot that could not be loaded is loaded again with the next costume', async () => {
  const complaint = vi.spyOn(console, 'error');
  const fail = delay('Mibos.', new Error('offline'));
  const mibos = [enter(DynamicAtlasSpine, SCARF), enter(DynamicAtlasSpine, CROWN)] as const;
  fail();
  await vi.waitFor(() => expect(complaint).toHaveBeenCalledTimes(3));
  late = null;
  mibos[0].setSkin(SCARF);
  await wears(mibos[0], SCARF);
  expect(costumeOf(mibos[1])).toBeNull();
});

/** The first reads of a file fail. Each load makes two. */
function lose(part: string, reads: number): void {
  const { read } = machine;
  let left = reads;
  machine.read = async (address) => {
    // Only matching addresses count down. With 4 reads, `left` is 4, 3, 2 and 1 for those that
    // fail, and the fifth finds 0 and goes through.
    if (!address.includes(part) || left-- <= 0) return read.call(machine, address);
    throw new Error('offline');
  };
}

test.each<[string, new () => Mibo, string, string | null]>([
  ['in a crowd', DynamicAtlasSpine, 'skin_11', FIRST],
  ['alone', ScatteredSpineSetter, 'skin_12', null],
])('%s a costume whose picture fails for some seconds is worn afterwards', async (_, kind, name, before) => {
  // Four failed reads are two failed loads, so the third attempt succeeds. The checks come after
  // 0.5, 1.5 and 3.5 seconds in total, and the third attempt has to fall between the last two.
  lose(name, 4);
  const mibo = enter(kind, `Skin00-49/${name}`);
  const worn: (string | null)[] = [];
  for (const seconds of [0.5, 1, 2]) {
    await pass(seconds);
    worn.push(costumeOf(mibo));
  }
  expect(worn).toEqual([before, before, `Skin00-49/${name}`]);
});

test('a tomb that fails for some seconds stands there afterwards, and one toast tells of it', async () => {
  // More failures than the attempts can use up, so the tomb stays lost until the reader is put
  // back below.
  lose('Dead1', 99);
  const toast = vi.fn();
  Object.assign(host(), { showToast: toast });
  const tomb = stage.root.addChild(new Node('tomb')).add(GrassDynamicalAtlasSpine);
  tomb.setAnimation('Dead11', true);
  await pass(1.5);
  expect([tomb.spine.data, toast.mock.calls.length]).toEqual([null, 1]);
  machine.read = readFile;
  await pass(2);
  expect(tomb.spine.data).not.toBeNull();
});

test('a crowd in different costumes is drawn from one texture', async () => {
  const mibos = [enter(DynamicAtlasSpine, SCARF), enter(DynamicAtlasSpine, CROWN), enter(DynamicAtlasSpine, FIRST)];
  await wears(mibos[0]!, SCARF);
  await wears(mibos[1]!, CROWN);
  await wears(mibos[2]!, FIRST);
  // Every part has a frame of its own, but the frames must share one source, or the crowd couldn't
  // be drawn in common batches.
  expect(new Set(mibos.flatMap(parts).map(({ texture }) => texture.source)).size).toBe(1);
});

test('what lies on the common sheet is what was drawn', async () => {
  const mibo = enter(DynamicAtlasSpine, SCARF);
  await wears(mibo, SCARF);
  // At the default sharpness of 1 `onShelf` returns 1, so the page is copied unscaled and both
  // rectangles can be compared byte for byte.
  const { x, y } = placeOf(SCARF)!;
  const drawing = (await assets.load('mibo/dynamicAtlasSpine/Mibos_skin_01', Picture)).addRef();
  const pixels = ({ source }: Texture, left: number, top: number) =>
    Buffer.from(pixelsOf(source, { x: left, y: top, width: drawing.width, height: drawing.height }));
  expect(pixels(parts(mibo)[0]!.texture, x, y).equals(pixels(drawing.texture, 0, 0))).toBe(true);
  drawing.decRef();
});

test('a costume stays until the next one is here, and one that nobody waits for is let go', async () => {
  const mibo = enter(DynamicAtlasSpine, SCARF);
  await wears(mibo, SCARF);
  const arrive = delay('skin_07');
  const shown: string[] = [];
  mibo.setSkin(CROWN, () => shown.push(CROWN));
  // Another name drops the callbacks of the one before, so the crown's is never called, even when
  // its picture arrives.
  mibo.setSkin(SCARF, () => shown.push(SCARF));
  await vi.waitFor(() => expect(shown).toEqual([SCARF]));
  arrive();
  // When a later mibo wears its costume, the late one has been dealt with.
  await wears(enter(DynamicAtlasSpine, 'Skin00-49/skin_09'), 'Skin00-49/skin_09');
  expect([costumeOf(mibo), shown, placeOf(CROWN)]).toEqual([SCARF, [SCARF], null]);
});

test('two mibos in the same costume share its place; the last one frees it, also when it is hidden', async () => {
  const [one, other] = [enter(DynamicAtlasSpine, SCARF), enter(DynamicAtlasSpine, SCARF)];
  await wears(one, SCARF);
  await wears(other, SCARF);
  one.node.destroy();
  expect(placeOf(SCARF)).not.toBeNull();
  // Hiding calls `takeOff`, which gives the page back at once but leaves `skinName` as it is. That
  // is how `onEnable` knows what to put on again.
  other.node.active = false;
  expect([placeOf(SCARF), costumeOf(other)]).toEqual([null, null]);
  other.node.active = true;
  await wears(other, SCARF);
});

test('in a crowd the first costume stands in for one that is unknown or does not come', async () => {
  await wears(enter(DynamicAtlasSpine, 'Skin900-949/skin_900'), FIRST);
  delay('skin_09', new Error('offline'))();
  const mibo = enter(DynamicAtlasSpine, 'Skin00-49/skin_09');
  await wears(mibo, FIRST);
  late = null;
  mibo.setSkin(SCARF);
  mibo.setSkin('Skin00-49/skin_09');
  await wears(mibo, 'Skin00-49/skin_09');
});

test('a costume that finds no room on the sheet is loaded again only when its mibo is shown anew', async () => {
  await wears(enter(DynamicAtlasSpine, SCARF), SCARF);
  const full = vi.spyOn(Atlas.prototype, 'insert').mockReturnValue(null);
  onTestFinished(() => full.mockRestore());
  const loads = vi.spyOn(crowd.page, 'load');
  const mibo = enter(DynamicAtlasSpine, CROWN);
  await pass(70, 2);
  // One load in 70 seconds: a `Futile` isn't tried again by `insist`, unlike a failed read.
  expect([costumeOf(mibo), loads.mock.calls.length]).toEqual([FIRST, 1]);
  full.mockRestore();
  mibo.node.active = false;
  mibo.node.active = true;
  await wears(mibo, CROWN);
});

test('a large crowd has all costumes at once, in small', async () => {
  const mibo = enter(DynamicAtlasSpine, SCARF);
  await wears(mibo, SCARF);
  const height = () => mibo.spine.attachment('ball')!.region.texture!.frame.height;
  const before = height();
  DynamicAtlasSpine.reset(true);
  await wears(mibo, SCARF);
  // A small page is 36 high, whatever its height was: one of 360 would get a scale of 0.1. The
  // ball is only a part of its page and so lower still.
  expect(height()).toBeLessThan(36);
  // Also sets `isSmall` back, which would otherwise hold for the tests that follow.
  DynamicAtlasSpine.reset();
  await wears(mibo, SCARF);
  expect(height()).toBe(before);
});

test('a row that gets another player hides the last costume at once, and shows only the latest', async () => {
  const row = enter(ScatteredSpineSetter, SCARF);
  row.play('Jump4', 0);
  await wears(row, SCARF);
  const arrive = delay('skin_07');
  row.setSkin(CROWN);
  // Checked without waiting: a single mibo is hidden within `setSkin`, where one in a crowd would
  // keep its old costume on.
  expect(costumeOf(row)).toBeNull();
  row.setSkin(FIRST);
  await wears(row, FIRST);
  arrive();
  // Once another mibo wears the crown, its picture has surely come, so the row had the chance to
  // put it on wrongly.
  await wears(enter(ScatteredSpineSetter, CROWN), CROWN);
  expect(costumeOf(row)).toBe(FIRST);
});

test('pages of single mibos are shared, and freed with the last one', async () => {
  const path = 'mibo/dynamicAtlasSpine/Mibos_skin_01';
  const rows = [enter(ScatteredSpineSetter, SCARF), enter(ScatteredSpineSetter, SCARF)] as const;
  await wears(rows[0], SCARF);
  await wears(rows[1], SCARF);
  rows[0].node.destroy();
  expect(assets.find(path, Picture)).not.toBeNull();
  rows[1].node.destroy();
  expect(assets.find(path, Picture)).toBeNull();
  const next = enter(ScatteredSpineSetter, SCARF);
  await wears(next, SCARF);
  expect(parts(next).every(({ texture }) => texture.source.width > 1)).toBe(true);
});

test.each([DynamicAtlasSpine, ScatteredSpineSetter])('a hidden %o gets its costume and says so', async (kind) => {
  const node = stage.root.addChild(new Node({ name: 'mibo', active: false }));
  const mibo: Mibo = node.add(kind as new () => Mibo);
  // The promise ends only if `tell` runs while the node is inactive. The costume must then be seen
  // as soon as the node is active, with no further load.
  await new Promise<void>((resolve) => mibo.setSkin(SCARF, resolve));
  node.active = true;
  expect(costumeOf(mibo)).toBe(SCARF);
  mibo.setSkin('');
  expect(costumeOf(mibo)).toBeNull();
});

test('a single mibo takes only its first set-up, and plays once whatever the count', async () => {
  const mibo = stage.root.addChild(new Node('mibo')).add(ScatteredSpineSetter);
  mibo.init({ skinName: SCARF, aniName: 'Jump3' });
  // If this set-up counted, the crown and Jump1 would replace the scarf and Jump3 that are checked
  // below.
  mibo.init({ skinName: CROWN, aniName: 'Jump1' });
  await wears(mibo, SCARF);
  expect(mibo.playingName).toBe('Jump3');
  const passes = vi.fn();
  mibo.spine.events.on('complete', passes);
  mibo.play('Jump1', 3);
  run(20);
  expect(passes).toHaveBeenCalledOnce();
});

test.each<[string, Error | undefined, boolean]>([
  ['comes late', undefined, false],
  ['never comes', new Error('404'), true],
])('a caller who awaits the movement of a mibo that %s goes on', async (_, error, isAtOnce) => {
  const arrive = delay('skin_11', error);
  const drop = enter(ScatteredSpineSetter, 'Skin00-49/skin_11').play('Drop1');
  // Time that passes before the picture is here must not count, or a late mibo would appear with
  // its movement already over.
  run(9);
  expect(drop.isOver).toBe(false);
  await new Promise(setImmediate);
  arrive();
  await answers();
  // A failed load ends the movement at once, so its caller isn't left waiting. A late one only
  // begins it, and it takes the next nine seconds.
  expect(drop.isOver).toBe(isAtOnce);
  run(9);
  expect(drop.isOver).toBe(true);
});

test('a movement that is skipped before the mibo has loaded holds no caller up, and is not played late', async () => {
  const mibo = enter(ScatteredSpineSetter, CROWN);
  const done = vi.fn();
  const drop = mibo.play('Drop1', 1, done);
  drop.finish();
  expect(drop.isOver).toBe(true);
  await answers();
  // Checked after the load as well, so a movement that was played late and called `done` a second
  // time would be noticed.
  expect(done).toHaveBeenCalledOnce();
});

test('the sheet holds 160 costumes at the size of a flock and the tomb, which keeps its place when it is emptied', async () => {
  const tomb = stage.root.addChild(new Node('tomb')).add(GrassDynamicalAtlasSpine);
  // The tomb takes its place first, so the costumes have to fit into the room that it leaves.
  tomb.setAnimation('Dead11', true);
  await answers();
  const { skinNames } = await assets.load(MASCOT, crowd.mascot);
  // The last ones are the most elaborate.
  const skins = skinNames.slice(2).slice(-160);
  const mibos = skins.map((skin) => {
    const mibo = crowdMibo(stage.root.addChild(new Node('mibo')), 0.4);
    mibo.setSkin(skin);
    return mibo;
  });
  await answers();
  expect(mibos.map(costumeOf)).toEqual(skins);
  // A page of 300 at 0.4 would be 120 high, and the shelf below is 112, a scale of 0.37. Without
  // room it would be tried at 0.7 of that, about 0.26, which this bound rules out.
  expect(Math.min(...skins.map((skin) => placeOf(skin)!.scale ?? 1))).toBeGreaterThan(0.3);
  // A copy, because a frame that was changed in place would otherwise be compared with itself.
  const place = { ...tomb.spine.attachment('stone')!.region.texture!.frame };
  // Destroys only the pages in `costumes`. The tomb's page was never added there, as its path
  // doesn't begin with the mascot's.
  DynamicAtlasSpine.reset();
  expect(exSFData.get('mibo/Dead1')!.isValid).toBe(true);
  expect(tomb.spine.attachment('stone')!.region.texture).toMatchObject({ frame: place });
  expect(tomb.spine.attachment('stone')!.region.texture!.source).toBe(getAtlasTexture()!.texture.source);
  // `reset` has dressed all the mibos again, and their loads should end before the stage is
  // cleared.
  await answers();
});
