import { clock, touches } from '../engine';
import { machine } from '../machine/machine';
import { renewTexts } from '../views/text-view';
import { addLetters } from '../views/typeset';
import { type Asset, allHeld } from './asset';
import { Atlas, type AtlasPlan, cutPart } from './atlas';
import { askAgain, download, readFile, secondTry, shared, untilHere, within } from './download';
import { Json, Text } from './files';
import { loadPixels, Page, Picture } from './picture';
import type { PrefabSource, PrefabTable } from './prefab';

/** A class of assets that can be loaded by path: `Picture`, `Prefab`, `Json`, `Sound`… */
export interface Kind<T extends Asset> {
  /** Players wait for such assets. If a tap wants one whose file hangs, the file is asked for again at once. */
  readonly isUrgent?: boolean;
  load(path: string, from: Assets): Promise<T>;
}

/** Makes an asset of the file at an address on the web. */
type RemoteLoader = (address: string) => Promise<Asset>;

/** Makes an asset of a file's bytes. */
type Decoder = (bytes: Uint8Array, address: string) => Promise<Asset>;

const reading =
  (decode: Decoder): RemoteLoader =>
  async (address) =>
    decode(await readFile(address), address);

/** Hears how many of several assets are loaded. */
export type Progress = (done: number, total: number) => void;

/** Seconds after which a script that doesn't arrive is given up. */
const CODE_PATIENCE = 30;
/** Seconds to wait for a script's last try, and for the file that shows whether the network works. */
const TEST_PATIENCE = 5;

/** What `content/` says of a bundle. Files are listed by the path that the game asks for. */
interface Manifest {
  atlases: Record<string, AtlasPlan>;
  files: Record<string, string>;
  /** For music whose file is longer than one round of its loop: the seconds of a round. */
  rounds: Record<string, number>;
  /** Font files by the name of their family. */
  fonts: Record<string, string>;
  /** Atlases that are loaded with the bundle and stay. */
  resident: string[];
  /** For a list of early files only: where the whole list is, and the atlases that are loaded with it and stay. */
  rest?: { list: string; resident: string[] };
}

/** The game has no such file, so asking again is no use. */
export class Unlisted extends Error {}

/** A load is under way until it has its asset. */
interface Load {
  promise: Promise<Asset>;
  asset: Asset | null;
}

/** The path of a file without its `.png` or the like. */
export const withoutEnding = (path: string): string => path.replace(/\.\w+$/, '');

/** The address of a file in the folder of another one. */
const beside = (address: string, file: string): string => address.slice(0, address.lastIndexOf('/') + 1) + file;

/** Loads the game's own files by path and kind, and files from the web by address. */
export class Assets {
  /** The game's prefabs. The game sets them before it loads the first one. */
  prefabs: PrefabTable = {};
  /** Hook: a prefab's code has failed again though the network works. A page forgets a bad script only by a restart. */
  onCodeLost: (() => void) | null = null;

  private readonly files = new Map<string, string>();
  private readonly rounds = new Map<string, number>();
  private readonly plans = new Map<string, AtlasPlan>();
  /** Atlases that were loaded, by name. Some may have been freed since. */
  private readonly atlases = new Map<string, Atlas>();
  /** Loads that are under way, and those whose asset is here, by kind and path. */
  private readonly loads = new WeakMap<object, Map<string, Load>>();
  /** Prefabs whose code has failed. */
  private readonly failedCode = new Set<string>();
  /** When the code of each prefab that is on its way was first asked for, in the clock's seconds. */
  private readonly codeSince = new Map<string, number>();
  private manifestAddress = '';
  /** Where the whole list is, as long as only the list of early files has been read. */
  private rest: Manifest['rest'];
  private readonly remoteLoaders = new Map<string, RemoteLoader>([
    ...['png', 'jpg', 'jpeg', 'webp'].map((ending): [string, RemoteLoader] => [ending, Picture.at]),
    ['json', reading(Json.decode)],
    ['txt', reading(Text.decode)],
  ]);

  /**
   * Reads the list of a bundle, whose files lie beside it, and loads its letters and resident atlases. The game can't
   * show anything without them, so each is asked for until it is here.
   */
  async open(address: string): Promise<void> {
    this.manifestAddress = address;
    const { fonts, resident, rest } = await untilHere(() => this.readList(address));
    this.rest = rest;
    const letters = Object.entries(fonts).map(([family, name]) => {
      const file = beside(address, name);
      return untilHere(() => download(file, () => addLetters(family, file)));
    });
    await Promise.all([Promise.all(letters).then(renewTexts), this.holdAll(resident)]);
  }

  /** Reads the whole list, if `open` read only that of the early files. Loads of other files wait for this. */
  readonly complete = shared(async () => {
    if (!this.rest) return;
    const { list, resident } = this.rest;
    const whole = untilHere(() => this.readList(beside(this.manifestAddress, list)));
    await Promise.all([whole, this.holdAll(resident)]);
    this.rest = undefined;
  });

  /**
   * Loads one of the game's assets by its path, with or without the file's ending, or a file from the web by its whole
   * address. Callers who keep the asset call `addRef`, and `decRef` when they are done. All callers share one load and
   * one asset. A load that failed can be tried again.
   */
  load<T extends Asset>(path: string, kind: Kind<T>): Promise<T> {
    if (kind.isUrgent) this.hurry(path, kind);
    return this.once(kind, path, async () => {
      try {
        return await kind.load(path, this);
      } catch (error) {
        if (!(error instanceof Unlisted && this.rest)) throw error;
        await this.complete();
        return kind.load(path, this);
      }
    });
  }

  /** Loads an asset and holds it for the caller. If it is here, it is held at once, before somebody can free it. */
  hold<T extends Asset>(path: string, kind: Kind<T>): Promise<T> {
    return this.keep(kind, path, this.load(path, kind));
  }

  /** The asset that `load` would give, if it is here already. */
  find<T extends Asset>(path: string, kind: Kind<T>): T | null {
    return (this.loads.get(kind)?.get(path)?.asset ?? null) as T | null;
  }

  /** Loads several assets, so that later loads of them take no time. */
  async preload(wanted: readonly (readonly [path: string, kind: Kind<Asset>])[], progress?: Progress): Promise<void> {
    let done = 0;
    progress?.(done, wanted.length);
    const load = async ([path, kind]: readonly [string, Kind<Asset>]): Promise<void> => {
      await this.load(path, kind);
      progress?.(++done, wanted.length);
    };
    await Promise.all(wanted.map(load));
  }

  /** A picture of an atlas that is loaded. It is freed with the atlas, unless somebody holds it. */
  picture(path: string): Picture {
    for (const atlas of this.atlases.values()) if (atlas.isValid && atlas.has(path)) return atlas.picture(path);
    throw new Error(
      this.planOf(path)
        ? `The picture "${path}" isn't loaded: name its atlas in the prefab that shows it`
        : `There is no picture "${path}": content/pictures/ lacks it, or "npm run content" hasn't made it yet`,
    );
  }

  /**
   * Loads a file from the web with the loader for its ending. When the address doesn't show the ending, pass it as
   * `ending`. Nothing is shared or kept here: every call reads the file anew.
   */
  async loadRemote<T extends Asset>(
    address: string,
    kind: abstract new (...args: never[]) => T,
    ending = /\.(\w+)(?:[?#]|$)/.exec(address)?.[1] ?? '',
  ): Promise<T> {
    const loader = this.remoteLoaders.get(ending.replace('.', '').toLowerCase());
    if (!loader) throw new Error(`No loader knows files that end in "${ending}": add one with assets.addLoader()`);
    const asset = await loader(address);
    if (asset instanceof kind) return asset;
    asset.destroy();
    throw new Error(`The loader for files that end in "${ending}" makes another kind of asset`);
  }

  /** From now on remote files with this ending are made by `decode`. */
  addLoader(ending: string, decode: Decoder): void {
    this.remoteLoaders.set(ending.replace('.', ''), reading(decode));
  }

  /** From now on remote files with this ending are pictures. */
  addPictureEnding(ending: string): void {
    this.remoteLoaders.set(ending.replace('.', ''), Picture.at);
  }

  /** The address of a file that a kind of assets loads. The path may lack its ending, or have another one. */
  addressOf(path: string, ...endings: string[]): string {
    if (/^https?:/.test(path)) return path;
    const paths = [path, ...endings.flatMap((ending) => [`${path}.${ending}`, `${withoutEnding(path)}.${ending}`])];
    const found = paths.find((each) => this.files.has(each));
    if (found === undefined)
      throw new Unlisted(`There is no file "${path}": content/ lacks it, or "npm run content" hasn't made it yet`);
    return this.files.get(found)!;
  }

  /** @internal Seconds of one round of a piece of music, if its file is longer than that. */
  roundOf(address: string): number | undefined {
    return this.rounds.get(address);
  }

  /** The bytes of a file that a kind of assets loads. */
  async read(path: string, ...endings: string[]): Promise<Uint8Array> {
    return readFile(this.addressOf(path, ...endings));
  }

  /** Asks once more for the files of pictures that are still on their way. The answer that comes first counts. */
  askAgain(pictures: Iterable<string>): void {
    askAgain(new Set([...pictures].map((path) => this.fileOfPicture(path))));
  }

  /**
   * If a player has just tapped and this asset is still on its way, asks again at once for all files that should be
   * here by now. Without a tap nobody is waiting, and more requests would only slow the line down.
   */
  hurry(path: string, kind: Kind<Asset>): void {
    if (touches.areFresh && this.loads.get(kind)?.get(path)?.asset === null) askAgain();
  }

  /** @internal */
  async loadCode(path: string): Promise<PrefabSource> {
    if (!this.prefabs[path]) throw new Error(`There is no prefab "${path}": name it in the file of its feature`);
    try {
      return await this.codeInTime(path);
    } catch (error) {
      const mayBeLost = this.failedCode.has(path);
      this.failedCode.add(path);
      if (!this.onCodeLost || !mayBeLost || !(await this.isReachable())) throw error;
    }
    try {
      // If the network has just come back, the script may load now.
      return await this.codeInTime(path, TEST_PATIENCE);
    } catch (error) {
      this.onCodeLost();
      throw error;
    }
  }

  /** @internal Runs while the code of a prefab is under way. Tests wait for this, and let no time pass meanwhile. */
  async importCode(path: string): Promise<PrefabSource> {
    return (await this.prefabs[path]!()).default;
  }

  /** @internal */
  async loadAtlas(name: string): Promise<Atlas> {
    const plan = this.plans.get(name);
    if (!plan) throw new Unlisted(`There is no atlas "${name}": add content/pictures/${name}.ts`);
    const atlas = new Atlas(
      plan,
      await allHeld(plan.pages.map((file) => this.keep(Page, file, this.loadPage(file, plan.scale)))),
    );
    this.atlases.set(name, atlas);
    return atlas;
  }

  /** @internal A picture of an atlas, with the page it is on; null when no atlas has it. */
  async loadPart(path: string): Promise<Picture | null> {
    const plan = this.planOf(path) ?? this.planOf(withoutEnding(path));
    if (!plan) return null;
    const name = path in plan.pictures ? path : withoutEnding(path);
    const page = plan.pictures[name]![0]!;
    return cutPart({ [page]: await this.loadPage(plan.pages[page]!, plan.scale) }, plan, name);
  }

  private async readList(address: string): Promise<Manifest> {
    const { content } = await Json.decode(await readFile(address));
    const { atlases, files, rounds } = content as Manifest;
    for (const [path, file] of Object.entries(files)) this.files.set(path, beside(address, file));
    for (const [path, seconds] of Object.entries(rounds)) this.rounds.set(beside(address, files[path]!), seconds);
    for (const [name, plan] of Object.entries(atlases)) {
      this.plans.set(name, { ...plan, pages: plan.pages.map((file) => beside(address, file)) });
    }
    return content as Manifest;
  }

  private holdAll(atlases: readonly string[]): Promise<unknown> {
    return Promise.all(atlases.map((name) => untilHere(() => this.hold(name, Atlas))));
  }

  private planOf(path: string): AtlasPlan | undefined {
    return [...this.plans.values()].find(({ pictures }) => path in pictures);
  }

  /** A script that hangs can't be asked for again. After a while it is given up, at the same time for all callers. */
  private codeInTime(path: string, least = 1): Promise<PrefabSource> {
    const code = secondTry(() => this.importCode(path));
    const since = this.codeSince.get(path) ?? clock.time;
    this.codeSince.set(path, since);
    const end = (): void => void this.codeSince.delete(path);
    code.then(end, end);
    return within(Math.max(least, since + CODE_PATIENCE - clock.time), code);
  }

  /** Whether the network works: without it, a restart doesn't help. Scripts that fail together share one request. */
  private readonly isReachable = shared(() =>
    within(TEST_PATIENCE, machine().read(this.manifestAddress)).then(
      () => true,
      () => false,
    ),
  );

  private fileOfPicture(path: string): string {
    const plan = this.planOf(path);
    if (plan) return plan.pages[plan.pictures[path]![0]!]!;
    return ['webp', 'png', 'jpg'].map((ending) => this.files.get(`${path}.${ending}`)).find(Boolean) ?? path;
  }

  private loadPage(address: string, scale: number): Promise<Page> {
    return this.once(Page, address, async () => new Page(await loadPixels(address), scale));
  }

  private async keep<T extends Asset>(kind: object, path: string, load: Promise<T>): Promise<T> {
    const here = this.loads.get(kind)?.get(path)?.asset as T | null | undefined;
    return here?.addRef() ?? (await load).addRef();
  }

  /** Starts a load unless it is under way or its asset is here. */
  private once<T extends Asset>(kind: object, path: string, start: () => Promise<T>): Promise<T> {
    const loads = this.loads.get(kind) ?? new Map<string, Load>();
    this.loads.set(kind, loads);
    const known = loads.get(path);
    if (known) return known.promise as Promise<T>;
    const forget = () => void loads.delete(path);
    const promise = start().then(
      (asset) => {
        load.asset = asset;
        asset._forget = forget;
        return asset;
      },
      (error) => {
        forget();
        throw error;
      },
    );
    const load: Load = { promise, asset: null };
    loads.set(path, load);
    return promise;
  }
}

export const assets = new Assets();
