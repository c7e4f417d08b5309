/*
 * Runs the block picture loader without a screen and checks that it repeats slow or failed
 * requests, gathers a board's pictures on one page, and lets go of them after the game. `run`
 * moves the engine's time on, while `settled` lets promises that are already decided take effect,
 * so tests of repeated loading alternate the two.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { assets, Page, Picture } from '#engine';
import { headless, run } from '#engine/testing';
import { BlockLoadManager } from './block-load-manager';

const machine = headless();
await assets.open('content/resources.json');

const blocks = BlockLoadManager.instance;
const settled = () => new Promise((done) => setImmediate(done));
const picture = (size: number) => new Picture(new Page(machine.createCanvas(size, size)));

// All tests share one manager, so pictures and timers of one would otherwise reach the next.
afterEach(() => {
  vi.restoreAllMocks();
  blocks.reset();
});

test('a file that hangs is asked for again, once for all the pictures in it', async () => {
  const read = vi.spyOn(machine, 'read').mockReturnValue(new Promise(() => {}));
  blocks.loadBlock();
  await settled();
  const files = read.mock.calls.length;
  // Late files are asked for every 4 seconds, 3 of patience and 1 of pause, so this passes exactly
  // one round.
  run(4.1);
  expect([files > 0, read.mock.calls.length]).toEqual([true, 2 * files]);
  read.mockRestore();
  // The next round comes at 8 seconds, and now reaches the real files.
  run(4);
  await vi.waitFor(() => expect(blocks.state.requestLength).toBe(''));
});

test('all pictures of a board are on one page, and views that lack one are called when it comes', async () => {
  const missing = vi.fn();
  blocks.loadBlock();
  expect(blocks.find('block/daily/block_24', missing)).toBeNull();
  await vi.waitFor(() => expect(blocks.state.requestLength).toBe(''));
  expect(missing).toHaveBeenCalled();
  const names = ['block_bg', 'blackMask', 'block_1', 'block_16', 'block_24', 'block_bg_gold', 'ref11'];
  expect(new Set(names.map((name) => blocks.find(`block/daily/${name}`, missing)!.page)).size).toBe(1);
});

test('a picture that doesn’t load is tried again each second, until the game is over', async () => {
  const load = vi.spyOn(assets, 'load').mockRejectedValue(new Error('offline'));
  blocks.loadBlock();
  load.mockClear();
  const missing = vi.fn();
  blocks.find('new', missing);
  const tries = () => load.mock.calls.filter(([path]) => path === 'new').length;
  // Each round lets the failure arrive, then ends the pause of a second, which starts the next
  // try. The last round thus leaves a fourth try that has failed too.
  for (const times of [1, 2, 3]) {
    expect(tries()).toBe(times);
    await settled();
    run(1);
    await settled();
  }
  load.mockImplementation(async () => picture(80));
  run(1);
  await settled();
  expect(missing).toHaveBeenCalledOnce();
  // Starting from 100,000, four failures add 1 each and the success adds 10,000.
  expect(JSON.parse(blocks.loadTimesRecordStr).new).toBe(110_004);
  const before = load.mock.calls.length;
  blocks.reset();
  run(3);
  await settled();
  expect(load).toHaveBeenCalledTimes(before);
});

test('a picture that is too large for the sheet is seen as it is, and freed after the game', async () => {
  // A cell is 150 units, or 225 pixels at a sharpness of 1.5, so 400 is too much by either
  // measure.
  const large = picture(400);
  // Every path now yields this same picture, so it is held for many paths at once, and is freed
  // only if the reset drops each hold.
  vi.spyOn(assets, 'load').mockResolvedValue(large);
  blocks.loadBlock();
  blocks.find('large', () => {});
  await vi.waitFor(() => expect(blocks.find('large', () => {})).toBe(large));
  blocks.reset();
  expect(large.isValid).toBe(false);
});
