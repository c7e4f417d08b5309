/*
 * Checks how handles share, keep and free assets, by counting the reads of a headless machine and
 * looking at `isValid`. The manifest is opened anew before each test, and any other address
 * answers with `[1,2]`. Each test gets a fresh `view` that isn't on the stage. Destroying it
 * afterwards also lets go of what its handles still hold, so that no asset stays loaded for the
 * next test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Asset, assets, Component, Json, Node, Text } from '#engine';
import { clearStage, headless, pass, stage } from '#engine/testing';
import { AssetHandler } from './asset-handler';

const machine = headless();
const read = vi.spyOn(machine, 'read');
const manifest = { atlases: {}, files: { 'items.json': 'items.json' }, rounds: {}, fonts: {}, resident: [] };

beforeEach(async () => {
  read.mockImplementation(async (address) =>
    new TextEncoder().encode(address === 'box/list.json' ? JSON.stringify(manifest) : '[1,2]'),
  );
  await assets.open('box/list.json');
  // Forgets the read of the manifest, so that tests count only their own. The answers set above
  // stay.
  read.mockClear();
});

class Owner extends Component {}
let view: Owner;
beforeEach(() => {
  view = new Node().add(Owner);
});
afterEach(() => view.node.destroy());

/** Lets the next loads fail. Each load reads twice. */
function fails(loads: number): void {
  for (let reads = 0; reads < 2 * loads; reads++) read.mockRejectedValueOnce(new Error('offline'));
}

/**
 * Node runs an immediate after all promise callbacks that are ready, so loads from the mocked
 * `read` have settled by then.
 */
const arrive = () => new Promise((resolve) => setImmediate(resolve));

/** A handle that is loading, and the assets that its callback gets. */
function ask(owner: Component = view) {
  const given: Asset[] = [];
  const handler = new AssetHandler('items', Json, owner);
  handler.loadOnComplete((asset) => given.push(asset));
  return { handler, given };
}

test('two handles share one load, and free the asset with the last release', async () => {
  const [one, other] = [ask(), ask()];
  await arrive();
  expect(read).toHaveBeenCalledOnce();
  const [asset] = one.given;
  expect(other.given).toEqual([asset]);
  one.handler.release();
  // The second handle still holds the asset. A third gets it without waiting, because
  // `loadOnComplete` finds it loaded and calls back at once.
  expect([asset!.isValid, ask().given[0]]).toEqual([true, asset]);
});

test('a handle that is released while loading gets nothing, keeps nothing, and takes nothing from others', async () => {
  for (const isShared of [true, false]) {
    const early = ask();
    const other = isShared ? ask() : null;
    early.handler.release();
    await arrive();
    expect(early.given).toEqual([]);
    // In the first round the other handle's asset must still be there. In the second nobody wants
    // it, so the finished load has to free it again.
    expect(assets.find('items', Json)).toBe(other?.given[0] ?? null);
    other?.handler.release();
  }
  // One read for each round: the second has to read again because the last release of the first
  // freed the asset.
  expect(read).toHaveBeenCalledTimes(2);
});

test('a loaded asset stays for a new handle, though all others are released at the same moment', async () => {
  const first = new AssetHandler('items', Json);
  const asset = await first.loadAsync();
  const next = new AssetHandler('items', Json);
  const loading = next.loadAsync();
  // `next` is still waiting inside `loadAsync` and hasn't stored the asset yet. What keeps it
  // alive is the hold that `loadAsync` asks for before its first pause.
  first.release();
  expect([await loading, asset.isValid]).toEqual([asset, true]);
  next.release();
  expect(asset.isValid).toBe(false);
});

test('a handle ends with its owner, even if the owner was never shown', async () => {
  const gone = new Node().add(Owner);
  const [early, late] = [ask(gone), ask()];
  // `gone` ends before its asset arrives, so no callback for its end is registered yet; the handle
  // has to notice by `isValid`. The handle of `view` has its asset by the time that view goes, and
  // frees it through `whenGone`.
  gone.node.destroy();
  await arrive();
  expect([early.given.length, late.given.length]).toEqual([0, 1]);
  view.node.destroy();
  expect(late.given[0]!.isValid).toBe(false);
});

test('the same path is another asset for each kind', async () => {
  const handlers = [new AssetHandler('items.json', Json), new AssetHandler('items.json', Text)] as const;
  const [json, text] = await Promise.all([handlers[0].loadAsync(), handlers[1].loadAsync()]);
  expect([json.content, text.content]).toEqual([[1, 2], '[1,2]']);
  for (const handler of handlers) handler.release();
  expect([json.isValid, text.isValid]).toEqual([false, false]);
});

test('a failed load rejects, and the next request tries again', async () => {
  const complaint = vi.spyOn(console, 'warn');
  fails(1);
  const silent = ask();
  await expect(new AssetHandler('items', Json).loadAsync()).rejects.toThrow('offline');
  // Both handles share the failed load, but only `bring`, which the one with an owner uses, logs a
  // warning. `loadAsync` leaves the error to its caller.
  expect(complaint).toHaveBeenCalledOnce();
  const next = ask();
  await arrive();
  expect([silent.given.length, next.given.length]).toEqual([0, 1]);
});

test('an asset for a view is asked for until it loads, but only while the view is shown and wants it', async () => {
  stage.root.addChild(view.node);
  fails(3);
  const brought = vi.fn();
  void new AssetHandler('items', Json, view).bring().then(brought);
  await pass(2);
  view.node.active = false;
  await pass(60);
  // Two failed loads of two reads each. A minute with the view hidden adds none.
  expect(read).toHaveBeenCalledTimes(4);
  view.node.active = true;
  await pass(6);
  // The third load fails with two more reads and the fourth succeeds with one: 4 + 2 + 1 = 7.
  expect([read.mock.calls.length, brought.mock.calls.length]).toEqual([7, 1]);

  fails(1);
  const unwanted = new AssetHandler('https://else.where/gone.json', Json, view);
  unwanted.loadOnComplete(brought);
  await pass(0.5);
  unwanted.release();
  await pass(9);
  // The one failed load adds two reads, 7 + 2 = 9. After the release no further try follows,
  // though there was time for it.
  expect([read.mock.calls.length, brought.mock.calls.length]).toEqual([9, 1]);
  clearStage();
});

test('files from the web are shared and freed too', async () => {
  const address = 'https://else.where/list.json?t=1';
  const handlers = [new AssetHandler(address, Json), new AssetHandler(address, Json)];
  const [json] = await Promise.all(handlers.map((handler) => handler.loadAsync()));
  expect(read.mock.calls).toEqual([[address]]);
  for (const handler of handlers) handler.release();
  expect(json!.isValid).toBe(false);
});
