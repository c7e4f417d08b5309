/*
 * Exercises `Assets` from start to end without disk or network. Before each test `machine.read` is
 * replaced by a lookup in the table `files`, and a fresh `Assets` opens the list at
 * `box/list.json`. Tests then make files fail by deleting them, or hang by putting a promise into
 * `late`, and count the entries of `reads` to see what was asked for and how often. Time passes
 * only in steps that a test takes with `run` or `pass`, so patience and retries are checked to
 * fractions of a second. Many tests also check holds, by whether an asset is still valid after a
 * `decRef`.
 */
import { createCanvas } from '@napi-rs/canvas';
import { beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../node';
import { onError } from '../report';
import { answers, headless, pass, run, stage, tap } from '../testing';
import { TouchBlocker } from '../touch';
import { Asset } from './asset';
import { Assets, type Kind } from './assets';
import { Atlas } from './atlas';
import { Json, Text } from './files';
import { Picture } from './picture';
import { earlyPrefab, Prefab, type PrefabSource, prefab } from './prefab';
import { Sheet } from './sheet';

const machine = headless();

/** A page whose left half is red and whose right half is blue. */
const pageFile = () => {
  // The page is 40 by 20 pixels, so a picture cut from the wrong half shows as a wrong colour and
  // one with the wrong scale as a wrong size.
  const canvas = createCanvas(40, 20);
  const pen = canvas.getContext('2d');
  pen.fillStyle = '#f00';
  pen.fillRect(0, 0, 20, 20);
  pen.fillStyle = '#00f';
  pen.fillRect(20, 0, 20, 20);
  return new Uint8Array(canvas.toBuffer('image/png'));
};

/**
 * Put back after a test that muffled `onError`, so that an error reported later is thrown instead
 * of swallowed.
 */
const throwAgain = (error: unknown): void => {
  throw error;
};

const text = (words: string) => new TextEncoder().encode(words);
/**
 * A plan as the list holds it: pictures are named after the first letter of their page, and their
 * numbers are the page's index, then x, y, width, height and, for red, borders. They count pixels,
 * so at scale 2 a width of 20 becomes 10.
 */
const atlas = (...pages: string[]) => ({
  scale: 2,
  pages,
  pictures: Object.fromEntries(
    pages.flatMap((page, index) => [
      [`${page[0]}/red`, [index, 0, 0, 20, 20, 4, 2, 4, 2]],
      [`${page[0]}/blue`, [index, 20, 0, 20, 20]],
    ]),
  ),
});

let assets: Assets;
/**
 * Addresses in the order they were asked for. Requests that fail or hang count too.
 */
let reads: string[];
let files: Record<string, Uint8Array>;
/** Files that come only when the test says so. */
let late: Record<string, Promise<void>>;

// Opening the bundle already reads the list and `u.png`, because `ui` is resident. Tests that
// compare all of `reads` therefore empty it first or look only at what came later.
beforeEach(async () => {
  reads = [];
  late = {};
  files = {
    'box/list.json': text(
      JSON.stringify({
        atlases: { ui: atlas('u.png'), mail: atlas('m.png', 'n.png') },
        files: { 'data/items.json': 'items.1.json', 'mibo/mibo.txt': 'mibo.1.txt', 'mibo/mibo.atlas': 'mibo.2.atlas' },
        rounds: {},
        fonts: {},
        resident: ['ui'],
      }),
    ),
    'box/items.1.json': text('[1,2]'),
    'box/mibo.1.txt': text('words'),
    'box/mibo.2.atlas': text('places'),
    ...Object.fromEntries(['u', 'm', 'n'].map((name) => [`box/${name}.png`, pageFile()])),
  };
  machine.read = async (address) => {
    reads.push(address);
    // The wait comes before the lookup, so a file that is put back while a request hangs is still
    // found by that request.
    await late[address];
    const file = files[address];
    if (!file) throw new Error('not found');
    return file;
  };
  assets = new Assets();
  await assets.open('box/list.json');
});

// `load` itself takes no hold, hence the two calls of `addRef`. The first `decRef` leaves one
// hold, and the asset stays in the table of loads. The second frees it, which removes the entry,
// so the last `load` makes a new asset.
test('callers share one load and one asset, until the last holder lets go', async () => {
  const [one, other] = await Promise.all([assets.load('data/items', Json), assets.load('data/items', Json)]);
  expect(one).toBe(other);
  one.addRef();
  other.addRef();
  one.decRef();
  expect(await assets.load('data/items', Json)).toBe(one);
  expect(reads.filter((file) => file === 'box/items.1.json')).toHaveLength(1);
  one.decRef();
  expect(one.isValid).toBe(false);
  expect((await assets.load('data/items', Json)).content).toEqual([1, 2]);
});

// `open` wraps the list and each resident atlas in an `untilHere` of its own. So the missing page
// is read again without the list being read again.
test('a bundle that lacks a sheet at first opens all the same, and reads its list once', async () => {
  const page = files['box/u.png']!;
  delete files['box/u.png'];
  onError(() => {});
  reads = [];
  const opened = new Assets().open('box/list.json');
  // Lets the first tries fail before the file is put back. Otherwise they might find it, and no
  // later try would be seen.
  await answers();
  files['box/u.png'] = page;
  run(0.6);
  await opened;
  onError(throwAgain);
  expect(reads).toEqual(['box/list.json', 'box/u.png', 'box/u.png', 'box/u.png']);
});

test('an asset stays for a caller that is just getting it, though everybody else lets go', async () => {
  assets.prefabs = { mail: async () => ({ default: prefab(() => new Node(), 'mail') }) };
  const mail = await assets.hold('mail', Prefab);
  // `keep` finds the asset and adds its hold before its first `await`, so the count is already 2
  // when the next line lets go. Were the hold added only after the wait, that `decRef` would free
  // the asset and the caller would get a dead one.
  const again = assets.hold('mail', Prefab);
  mail.decRef();
  expect([await again, mail.isValid, assets.picture('n/red').isValid]).toEqual([mail, true, true]);
  mail.decRef();
  expect(mail.isValid).toBe(false);
});

test.each([
  ['list.json', 'u.png'],
  ['u.png', 'list.json'],
])(
  'early prefabs need only the early list; all else waits for the whole one, and only %s, which failed, is asked for again',
  async (lost, here) => {
    // Names `ui` but keeps nothing resident, so `open` reads no page. The page `u.png` is first
    // needed when the rest of the list is loaded.
    const early = { atlases: { ui: atlas('u.png') }, files: {}, rounds: {}, fonts: {}, resident: [] };
    files['box/early.json'] = text(JSON.stringify({ ...early, rest: { list: 'list.json', resident: ['ui'] } }));
    assets = new Assets();
    assets.prefabs = {
      first: async () => ({ default: earlyPrefab(() => new Node()) }),
      mail: async () => ({ default: prefab(() => new Node(), 'mail') }),
    };
    await assets.open('box/early.json');
    reads = [];
    await assets.load('first', Prefab);
    expect(reads).toEqual([]);
    const file = files[`box/${lost}`]!;
    delete files[`box/${lost}`];
    const complaints = vi.fn();
    onError(complaints);
    // The early list has none of these, so all three need `complete`. It is shared, so they wait
    // for one run of it.
    const all = [assets.load('mail', Prefab), assets.load('data/items', Json), assets.load('n/red', Picture)];
    await answers();
    files[`box/${lost}`] = file;
    run(0.6);
    await Promise.all(all);
    // List and resident atlas are fetched side by side, each with its own retries: three requests
    // for the one that failed, one for the other.
    expect([lost, here].map((name) => reads.filter((file) => file === `box/${name}`).length)).toEqual([3, 1]);
    expect(complaints).toHaveBeenCalledTimes(1);
    expect(assets.picture('u/red').isValid).toBe(true);
    onError(throwAgain);
    // Once the whole list is read, `rest` is cleared, so an unlisted path fails instead of waiting
    // again.
    await expect(assets.load('nowhere', Json)).rejects.toThrow('no file "nowhere"');
  },
);

test('a file or script that fails once is loaded all the same', async () => {
  // The real function is taken out first, because the spy replaces it on `machine` and must hand
  // the second try on to it.
  const { read } = machine;
  vi.spyOn(machine, 'read').mockRejectedValueOnce(new Error('offline')).mockImplementation(read);
  expect((await assets.load('data/items', Json)).content).toEqual([1, 2]);
  const code = { default: prefab(() => new Node()) };
  assets.prefabs = { mail: vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(code) };
  expect(await assets.load('mail', Prefab)).toBeInstanceOf(Prefab);
});

// A failed load removes its own entry in `once`. If the rejected promise stayed there, every later
// caller would get the old error.
test('a load that failed can be tried again', async () => {
  const bytes = files['box/items.1.json']!;
  delete files['box/items.1.json'];
  await expect(assets.load('data/items', Json)).rejects.toThrow('not found');
  files['box/items.1.json'] = bytes;
  expect((await assets.load('data/items', Json)).content).toEqual([1, 2]);
});

test.each(['slow', 'second'])(
  'a file that is late is asked for once more, and its %s answer will do',
  async (which) => {
    const open: { answer(): void; fail(): void }[] = [];
    machine.read = (address) =>
      new Promise((resolve, reject) => {
        reads.push(address);
        open.push({ answer: () => resolve(text('[3]')), fail: () => reject(new Error('too late')) });
      });
    const items = assets.load('data/items', Json);
    const asked = () => reads.filter((file) => file === 'box/items.1.json').length;
    // The clock stands at 19.9, 20.1, 59.1 and 60.1 seconds when the requests are counted, so new
    // ones go out at about 20 and 60 seconds.
    const counts = [19.9, 0.2, 39, 1].map((seconds) => {
      run(seconds);
      return asked();
    });
    expect(counts).toEqual([1, 2, 2, 3]);
    open[which === 'slow' ? 0 : 1]!.answer();
    expect((await items).content).toEqual([3]);
    // The request that was answered ignores this. The others fail after the load has its bytes,
    // which must neither spoil the result nor start another request.
    for (const { fail } of open) fail();
    await answers();
    run(100);
    expect(asked()).toBe(3);
  },
);

test('a tap for a file that hangs asks for it again at once, but not each time, and delays none of the timer’s requests', async () => {
  late['box/m.png'] = new Promise(() => {});
  const { node } = stage.root.addChild(new Node({ width: 80, height: 80 })).add(TouchBlocker);
  const mail = assets.load('mail', Atlas);
  const asked = () => reads.filter((file) => file === 'box/m.png').length;
  // The taps come at 5, 11, 17, 32, 42 and 53 seconds. Those at 11 and 42 each cause a request.
  // The third request is the timer's, due at 20 seconds, so the tap at 32 adds none.
  const counts = [5, 6, 6, 15, 10, 11].map((seconds) => {
    run(seconds);
    tap(node);
    assets.hurry('mail', Atlas);
    return asked();
  });
  expect(counts).toEqual([1, 2, 2, 3, 4, 4]);
  // Requests already made still wait for the old promise, which never settles. Only a new one,
  // made after this line, can bring the page.
  delete late['box/m.png'];
  // The timer asks for the second time after a minute, whatever the taps have done.
  run(8);
  expect((await mail).picture('m/red').isValid).toBe(true);
});

test('a file that hangs is asked for again when the player taps for it, but not when the game wants it by itself', async () => {
  late['box/items.1.json'] = new Promise(() => {});
  const { node } = stage.root.addChild(new Node({ width: 80, height: 80 })).add(TouchBlocker);
  void assets.load('data/items', Json);
  const asked = () => reads.filter((file) => file === 'box/items.1.json').length;
  run(11);
  // This call joins the load under way. `hurry` does nothing, since no tap is fresh.
  void assets.load('data/items', Json);
  expect(asked()).toBe(1);
  tap(node);
  void assets.load('data/items', Json);
  expect(asked()).toBe(2);
});

test('a script that hangs is given up, and soon counts as lost, but still works if it comes after all', async () => {
  const lost = vi.fn();
  assets.onCodeLost = lost;
  let arrive = () => {};
  const code = new Promise<{ default: PrefabSource }>((resolve) => {
    arrive = () => resolve({ default: prefab(() => new Node()) });
  });
  assets.prefabs = { mail: () => code };
  // The first load waits the full 30 seconds. The script is still on its way, so the second gets
  // only the least wait of 1 second; then the network proves to work, and a last try takes 5 more:
  // 6 in all.
  for (const patience of [30, 6]) {
    const mail = assets.load('mail', Prefab);
    const end = vi.fn();
    // Also handles the rejection, which comes during `pass`, before the `expect` below looks at
    // it.
    mail.catch(end);
    await pass(patience - 0.1, 10);
    expect(end).not.toHaveBeenCalled();
    await pass(0.3, 10);
    await expect(mail).rejects.toThrow('longer');
  }
  expect(lost).toHaveBeenCalledOnce();
  arrive();
  expect(await assets.load('mail', Prefab)).toBeInstanceOf(Prefab);
});

test('a script that comes with the network isn’t lost', async () => {
  const lost = vi.fn();
  assets.onCodeLost = lost;
  let comeBack = () => {};
  const line = new Promise<void>((resolve) => {
    comeBack = resolve;
  });
  // The script and the list, which serves to test the network, hang on the same promise, as if the
  // line were down for both.
  late['box/list.json'] = line;
  assets.prefabs = { mail: () => line.then(() => ({ default: prefab(() => new Node()) })) };
  const first = assets.load('mail', Prefab);
  await answers();
  run(30.1);
  await expect(first).rejects.toThrow('longer');
  const mail = assets.load('mail', Prefab);
  await answers();
  run(1.1);
  // The first read was that of `open`; the second is the test of the network. The line may come
  // back only once that test is under way, or the last try for the script wouldn't be reached.
  await vi.waitFor(() => expect(reads.filter((file) => file === 'box/list.json')).toHaveLength(2));
  comeBack();
  expect(await mail).toBeInstanceOf(Prefab);
  expect(lost).not.toHaveBeenCalled();
});

test('scripts that fail together ask only once whether the network works', async () => {
  assets.onCodeLost = vi.fn();
  const names = ['mail', 'shop', 'map'];
  assets.prefabs = Object.fromEntries(names.map((name) => [name, () => Promise.reject(new Error('gone'))]));
  const before = reads.length;
  // The first round only marks each prefab as failed, without a request. In the second round all
  // three ask whether the network works and share one read, but each reports its own lost code.
  for (let times = 0; times < 2; times++) {
    await Promise.allSettled(names.map((name) => assets.load(name, Prefab)));
  }
  expect(reads.slice(before)).toEqual(['box/list.json']);
  expect(assets.onCodeLost).toHaveBeenCalledTimes(names.length);
});

test.each<[string, Kind<Asset> & (new (...args: never[]) => Asset)]>([
  ['data/items.json', Json],
  ['data/items.txt', Json],
  ['mibo/mibo', Text],
  ['m/red.png', Picture],
  ['m/red', Picture],
])('finds %s whatever its real ending', async (path, kind) => {
  expect(await assets.load(path, kind)).toBeInstanceOf(kind);
});

test('a path with its real ending means that very file', async () => {
  expect((await assets.load('mibo/mibo.atlas', Text)).content).toBe('places');
});

test('a page is freed with its last picture', async () => {
  const red = (await assets.load('m/red', Picture)).addRef();
  const blue = (await assets.load('m/blue', Picture)).addRef();
  expect(red.page).toBe(blue.page);
  // Pixels are divided by the scale of 2: width 20 gives 10, borders 4 and 2 give 2 and 1, and
  // blue's x of 20 gives 10.
  expect([red.width, red.borders, blue.x]).toEqual([10, { left: 2, top: 1, right: 2, bottom: 1 }, 10]);
  red.decRef();
  expect(blue.page.isValid).toBe(true);
  blue.decRef();
  expect(blue.page.isValid).toBe(false);
});

test('a prefab has its pictures at hand, and lets them go when it is freed', async () => {
  assets.prefabs = {
    mail: async () => ({ default: prefab(() => new Node(`${assets.picture('n/red').width}`), 'mail') }),
  };
  expect(() => assets.picture('n/red')).toThrow("isn't loaded");
  const mail = (await assets.load('mail', Prefab)).addRef();
  expect(mail.instantiate().name).toBe('10');
  const shown = (await assets.load('m/red', Picture)).addRef();
  // `picture` adds no hold, unlike the `addRef` above. So when the prefab's atlas is freed, the
  // page of `m/red` stays and that of `n/red` goes.
  const other = assets.picture('n/red');
  mail.decRef();
  expect(() => assets.picture('n/red')).toThrow("isn't loaded");
  expect([shown.page.isValid, other.page.isValid]).toEqual([true, false]);
  expect(assets.picture('u/red').isValid).toBe(true);
});

test('a page stays for callers that still wait for others', async () => {
  let arrive = () => {};
  late['box/n.png'] = new Promise((resolve) => {
    arrive = resolve;
  });
  const mail = assets.load('mail', Atlas);
  // Takes and ends the only hold on this picture while the atlas still waits for its second page.
  // The first page survives because `loadAtlas` holds each page as it arrives, not when all are
  // there.
  (await assets.load('m/red', Picture)).addRef().decRef();
  arrive();
  expect((await mail).picture('m/red').page.isValid).toBe(true);
});

test('a load fails at once though another of its files hangs, and that file serves the next try', async () => {
  let arrive = () => {};
  late['box/n.png'] = new Promise((resolve) => {
    arrive = resolve;
  });
  const lost = files['box/m.png']!;
  delete files['box/m.png'];
  await expect(assets.hold('mail', Atlas)).rejects.toThrow('not found');
  files['box/m.png'] = lost;
  // Must start before the page arrives. The failed try still ends its own hold on `n.png` then,
  // and the page would be freed if nobody else held it. With both, the count goes to 2 and back to
  // 1.
  const again = assets.hold('mail', Atlas);
  arrive();
  const mail = await again;
  const { page } = mail.picture('n/red');
  expect([page.isValid, reads.filter((file) => file === 'box/n.png').length]).toEqual([true, 1]);
  mail.decRef();
  // Shows that the failed try left no hold behind: the atlas had the last one.
  expect(page.isValid).toBe(false);
});

test('a preload tells how many of its assets are here', async () => {
  const steps: string[] = [];
  const wanted = [['mail', Atlas] as const, ['data/items', Json] as const];
  await assets.preload(wanted, (done, total) => steps.push(`${done}/${total}`));
  expect(steps).toEqual(['0/2', '1/2', '2/2']);
});

test('remote files are made by the loader of their ending', async () => {
  class Film extends Asset {}
  // The ending is read up to the question mark and put in lower case, so `PNG` finds the loader
  // for `png`.
  files['https://else.where/a.PNG?size=2'] = pageFile();
  files['https://else.where/head'] = pageFile();
  files['https://else.where/film.gif'] = text('');
  assets.addPictureEnding('.head');
  assets.addLoader('.gif', async () => new Film());
  expect((await assets.loadRemote('https://else.where/a.PNG?size=2', Picture)).width).toBe(40);
  expect((await assets.loadRemote('https://else.where/head', Picture, '.head')).width).toBe(40);
  expect(await assets.loadRemote('https://else.where/film.gif', Film)).toBeInstanceOf(Film);
  // The loader runs first and makes a `Film`; only then is its kind checked, and the unwanted
  // asset is destroyed.
  await expect(assets.loadRemote('https://else.where/film.gif', Picture)).rejects.toThrow('another kind');
  await expect(assets.loadRemote('https://else.where/head', Picture)).rejects.toThrow('add one');
});

test.each(['', 'data:image/png;base64,'])('a picture comes as Base64 text too: "%s"', async (start) => {
  const picture = await Picture.decode(start + Buffer.from(pageFile()).toString('base64'));
  expect([picture.width, picture.height]).toEqual([40, 20]);
});

test('pictures are drawn on a sheet, shown from it and wiped off again', async () => {
  const page = (await Picture.decode(pageFile())).page;
  const blue = new Picture(page, { x: 20, y: 0, width: 20, height: 20 });
  const sheet = new Sheet(100, 100, 2);
  // Half a unit at scale 2 is one pixel, so each read gives just four numbers: red, green, blue
  // and alpha.
  const colourAt = (x: number, y: number) => [...sheet.read({ x, y, width: 0.5, height: 0.5 })];
  sheet.draw(blue, 10, 10);
  // The whole page is squeezed into 20 by 10, so red covers x from 50 to 60 and blue from 60 to
  // 70.
  sheet.draw(page, 50, 50, 20, 10);
  expect([colourAt(11, 11), colourAt(31, 11), colourAt(51, 51), colourAt(68, 58)]).toEqual([
    [0, 0, 255, 255],
    [0, 0, 0, 0],
    [255, 0, 0, 255],
    [0, 0, 255, 255],
  ]);
  // A cut counts from the corner of the picture, not of the sheet: 10 + 5 gives 15.
  const shown = new Picture(sheet, { x: 10, y: 10, width: 20, height: 20 }).cut({ x: 5, y: 5, width: 4, height: 4 });
  expect([shown.x, shown.y, shown.page]).toEqual([15, 15, sheet]);
  // Wipes from 10 to 15 only, so the point at 11 is empty and the one at 16 stays blue.
  sheet.clear({ x: 10, y: 10, width: 5, height: 5 });
  expect([colourAt(11, 11), colourAt(16, 16)]).toEqual([
    [0, 0, 0, 0],
    [0, 0, 255, 255],
  ]);
});
