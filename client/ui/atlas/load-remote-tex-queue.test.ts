/*
 * Tests the queue that fetches players' faces for rows, together with the atlas that packs them.
 * The machine's `read` is replaced, so a request stays open in `asked` until a test answers it or
 * lets it fail. `show` wants a face for a row, `nextFrame` gives the queue a chance to act, and
 * `names` tells what was requested, in order. Requests and atlas are new for each test, but the
 * queue is one shared instance, so every test uses face names of its own.
 */
import { createCanvas } from '@napi-rs/canvas';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { Node, Sprite } from '#engine';
import { clearStage, headless, pass, run, stage } from '#engine/testing';
import { playIn } from '#host/testing';
import { LoadRemoteTexQueue } from './load-remote-tex-queue';
import { PlayerHeadAtlas } from './player-head-atlas';
import { registerHeadImgLoader } from './register-head-image';

const machine = headless();
registerHeadImgLoader();
/**
 * At 130 pixels the picture is larger than the atlas's 64, so a row's width tells whether its face
 * was packed or shown as it came.
 */
const file = new Uint8Array(createCanvas(130, 130).toBuffer('image/png'));

/** The files that were asked for, each with functions that end its load. */
let asked: { address: string; answer(): void; fail(): void }[];
let atlas: PlayerHeadAtlas;
beforeEach(() => {
  asked = [];
  atlas = new PlayerHeadAtlas(512, 64);
  machine.read = (address) =>
    new Promise((resolve, reject) => {
      asked.push({ address, answer: () => resolve(file), fail: () => reject(new Error('offline')) });
    });
});
afterEach(clearStage);

const url = (name: string) => `https://heads/${name}`;
const newRow = () => stage.root.addChild(new Node('head')).add(Sprite);
const show = (row: Sprite, name: string) => LoadRemoteTexQueue.instance.setAvatar(row.node, url(name), atlas);
const names = () => asked.map(({ address }) => address.slice(url('').length));
const nextFrame = async () => {
  run(1 / 60);
  // Promises that were settled during the frame run their callbacks before the test goes on.
  await new Promise((resolve) => setImmediate(resolve));
};

test('faces are loaded six at a time, the latest first, and each only once', async () => {
  const rows = Array.from({ length: 8 }, newRow);
  rows.forEach((row, index) => void show(row, `a${index}`));
  const twin = newRow();
  show(twin, 'a7');
  await nextFrame();
  // Of the eight faces the six latest are under way, and a7 appears once although two rows want
  // it. The other two wait until places are free.
  expect(names()).toEqual(['a7', 'a6', 'a5', 'a4', 'a3', 'a2']);
  for (const { answer } of asked) answer();
  await vi.waitFor(() => expect(twin.picture).toMatchObject({ width: 64, height: 64 }));
  expect(rows[7]!.picture).toBe(twin.picture);
  await nextFrame();
  expect(names().slice(6)).toEqual(['a1', 'a0']);
  for (const { answer } of asked) answer();
});

test('a row shows only the face that it was given last', async () => {
  const row = newRow();
  show(row, 'b0');
  await nextFrame();
  show(row, 'b1');
  await nextFrame();
  asked.find(({ address }) => address === url('b1'))!.answer();
  await vi.waitFor(() => expect(row.picture).toBe(atlas.getDynamicAtlas(url('b1'))));
  asked.find(({ address }) => address === url('b0'))!.answer();
  // Nothing should change here, so there is no state to wait for. Some time passes instead, in
  // which a wrong picture could show up.
  await pass(0.1);
  expect([row.picture, atlas.getDynamicAtlas(url('b0'))]).toEqual([atlas.getDynamicAtlas(url('b1')), null]);
});

test('faces of rows that are gone or given to others are not fetched, until somebody wants them again', async () => {
  const [reused, gone] = [newRow(), newRow()];
  // Each call replaces the face that this row wants, so only e59 is left to fetch.
  for (let index = 0; index < 60; index++) show(reused, `e${index}`);
  show(gone, 'f0');
  gone.node.destroy();
  run(1 / 60);
  // The queue has dropped this face, but hasn't told so yet.
  show(newRow(), 'e0');
  await nextFrame();
  await nextFrame();
  expect(names()).toEqual(['e59', 'e0']);
  for (const { answer } of asked) answer();
  await vi.waitFor(() => expect(atlas.getDynamicAtlas(url('e0'))).not.toBeNull());
});

test('addresses that never answer make room for others, and may still answer', async () => {
  const rows = Array.from({ length: 7 }, newRow);
  rows.forEach((row, index) => void show(row, `g${index}`));
  await nextFrame();
  // g1 to g6 hold all six places without an answer. After 9 seconds g0 still waits, and one second
  // later it gets its turn.
  run(9);
  await nextFrame();
  expect(names()).not.toContain('g0');
  run(1);
  await nextFrame();
  expect(names()).toContain('g0');
  // This also answers the requests that have lost their places, and their rows must still get
  // pictures.
  for (const { answer } of asked) answer();
  await vi.waitFor(() => expect(rows.map(({ picture }) => picture?.width)).toEqual(rows.map(() => 64)));
});

test('an address that fails twice is not asked again', async () => {
  const row = newRow();
  show(row, 'c0');
  for (const attempt of [0, 1]) {
    await nextFrame();
    asked[attempt]!.fail();
  }
  await nextFrame();
  // Wanting the face again makes no third request, so the list stays at two.
  show(row, 'c0');
  await nextFrame();
  expect(names()).toEqual(['c0', 'c0']);
});

test('without room in the atlas a picture is shown on its own, and goes with its row', async () => {
  // A picture of 64 doesn't fit into an atlas of 10, so the row gets the whole picture of 130.
  atlas = new PlayerHeadAtlas(10, 64);
  const row = newRow();
  show(row, 'd0');
  await nextFrame();
  asked[0]!.answer();
  await vi.waitFor(() => expect(row.picture?.width).toBe(130));
  const { page } = row.picture!;
  row.node.destroy();
  // No atlas owns this page, so it has to be freed together with the row.
  expect(page.isValid).toBe(false);
});

test('our own app shows faces as they came, and packs none into an atlas', async () => {
  playIn(Platform.android);
  const row = newRow();
  show(row, 'app');
  await nextFrame();
  asked.at(-1)!.answer();
  await vi.waitFor(() => expect(row.picture).toMatchObject({ width: 130 }));
  expect(atlas.isEmpty).toBe(true);
});
