import { inflateSync } from 'fflate';
import { textOf } from '../../assets/utf8';
import type { Disk } from './disk';

/** The package's list of the content that it lacks: the size of each file, by its hashed name. */
export const DOWNLOADS = 'content/downloads.json';
/** Packages must be small, so their JSON files are compressed. Their names end with this. */
export const PACKED = '.bin';
/** A copy of the last version's `DOWNLOADS`. It tells the next version what the folder holds, because hosts can't. */
const KEPT = 'kept.json';

type Sizes = Record<string, number>;

/** The game's own files: the package has those of the first screen, the others are downloaded once and kept. */
export class Content {
  private opened?: Promise<{ sizes: Sizes; mayKeep: boolean }>;
  /** The paths of downloaded files on the device, by name. */
  private readonly paths = new Map<string, string>();

  constructor(
    private readonly disk: Disk,
    /** The address of the folder that downloads come from. */
    private readonly source: () => string,
  ) {}

  async read(address: string): Promise<Uint8Array> {
    const { sizes } = await this.sizes();
    const isPacked = address.endsWith('.json') && !(nameIn(address) in sizes);
    return isPacked ? this.unpack(address) : this.use(address, (path) => this.disk.read(path));
  }

  /** Does something with a file's path on the device. If that fails, the file is fetched anew the next time. */
  async use<Result>(address: string, work: (path: string) => Result | Promise<Result>): Promise<Result> {
    const { sizes, mayKeep } = await this.sizes();
    const name = nameIn(address);
    const size = sizes[name];
    if (size === undefined) return work(this.disk.inPackage(address));
    const path = this.paths.get(name) ?? (await this.bring(name, size, mayKeep));
    this.paths.set(name, path);
    try {
      return await work(path);
    } catch (error) {
      this.paths.delete(name);
      await this.disk.remove(this.disk.inFolder(name));
      throw error;
    }
  }

  private sizes(): Promise<{ sizes: Sizes; mayKeep: boolean }> {
    this.opened ??= this.open().catch((error) => {
      this.opened = undefined;
      throw error;
    });
    return this.opened;
  }

  private async unpack(address: string): Promise<Uint8Array> {
    return inflateSync(await this.disk.read(this.disk.inPackage(address + PACKED)));
  }

  /** Removes what an older version kept and this one doesn't know. */
  private async open(): Promise<{ sizes: Sizes; mayKeep: boolean }> {
    const { disk } = this;
    const list = await this.unpack(DOWNLOADS);
    const text = textOf(list);
    const sizes: Sizes = JSON.parse(text);
    const former = await disk.read(disk.inFolder(KEPT)).then(textOf, () => '');
    if (former === text) return { sizes, mayKeep: true };
    const stale = namesIn(former).filter((name) => !(name in sizes));
    await Promise.all(stale.map((name) => disk.remove(disk.inFolder(name))));
    // Without the list, no later version could remove the files. So they are kept only if it was written.
    return { sizes, mayKeep: await disk.write(disk.inFolder(KEPT), list) };
  }

  private async bring(name: string, size: number, mayKeep: boolean): Promise<string> {
    const { disk } = this;
    const kept = disk.inFolder(name);
    if (await disk.has(kept)) return kept;
    const fresh = await disk.download(this.source() + name);
    // The connection broke, or a hotel's network sent its login page instead.
    if ((await disk.read(fresh)).length !== size) throw new Error(`${name} didn't come whole`);
    return mayKeep && (await disk.keep(fresh, kept)) ? kept : fresh;
  }
}

const nameIn = (address: string): string => address.slice(address.lastIndexOf('/') + 1);

/** The names in a list, even if it was written only in part. */
const namesIn = (list: string): string[] => list.match(/[^"]+(?=":)/g) ?? [];
