import { Log } from '#core/log';
import { textOf } from '#engine/assets/utf8';
import type { Shell } from '#engine/machine/shell';
import { type AppFile, type AppManifest, checkManifest, isIntact, MANIFEST } from '#schema/app-manifest';
import { utf8Of } from '#schema/bytes';

/** A downloaded version. Its folder holds only what differs from the shipped one, which is its `base`. */
type Downloaded = AppManifest & { base: string };

/**
 * The game's files on the phone. The next version grows in a folder that the web view never looks into, and takes the
 * place of the last one by a change of names: whenever the app is closed, some version is whole.
 */
export class UpdateFolder {
  /** Where the web view finds downloaded files. */
  readonly searchPath: string;
  private readonly next: string;
  private readonly last: string;

  constructor(
    private readonly shell: Shell,
    private readonly path = `${shell.writablePath}mibo-remote-asset`,
  ) {
    this.searchPath = `${path}/`;
    this.next = `${path}-next`;
    this.last = `${path}-last`;
  }

  /** The version that came with the app. */
  shipped(): Promise<AppManifest | null> {
    return this.manifestIn(this.shell.shippedPath);
  }

  /** The downloaded version, if it is the one that the web view gets. */
  async downloaded(): Promise<Downloaded | null> {
    return this.shell.getSearchPaths().includes(this.searchPath) ? this.manifestIn(this.searchPath) : null;
  }

  /** Removes downloads that were made for an app which the shop has replaced since. True when there were any. */
  async dropOutdated(): Promise<boolean> {
    const [shipped, downloaded] = await Promise.all([this.shipped(), this.downloaded()]);
    if (!shipped || !downloaded || downloaded.base === shipped.version) return false;
    await this.remove();
    return true;
  }

  /** Makes room for a version. What an earlier try has fetched of the very same one stays. */
  async begin(version: Downloaded): Promise<void> {
    const [path, text] = [`${this.next}/${MANIFEST}`, JSON.stringify(version)];
    const before = await this.shell.read(path);
    if (before && textOf(before) === text) return;
    await this.discard(this.next);
    await this.shell.write(path, utf8Of(text));
  }

  /** Takes a file from the phone itself, if an earlier try or the last version has it whole. */
  async reuse(file: AppFile): Promise<boolean> {
    const fetched = await this.shell.read(`${this.next}/${file.path}`);
    if (fetched && isIntact(file, fetched)) return true;
    const older = await this.shell.read(this.searchPath + file.path);
    return older !== null && this.keep(file, older);
  }

  /** Adds a file to the next version, unless the bytes aren't what its manifest says. */
  async keep(file: AppFile, bytes: Uint8Array): Promise<boolean> {
    if (!isIntact(file, bytes)) return false;
    await this.shell.write(`${this.next}/${file.path}`, bytes);
    return true;
  }

  /** All is there. */
  async switchOver(): Promise<void> {
    await this.shell.remove(this.last);
    await this.shell.rename(this.path, this.last);
    await this.shell.rename(this.next, this.path);
    await this.shell.remove(this.last).catch((error) => Log.Warn('旧资源删除失败', error));
  }

  /** The shipped version counts again. */
  async remove(): Promise<void> {
    await this.discard(this.path);
    await this.discard(this.next);
  }

  /** Removing takes its time, and half a folder must not keep its name. */
  private async discard(folder: string): Promise<void> {
    await this.shell.remove(this.last);
    await this.shell.rename(folder, this.last);
    await this.shell.remove(this.last);
  }

  private async manifestIn(folder: string): Promise<Downloaded | null> {
    try {
      const bytes = await this.shell.read(folder + MANIFEST);
      if (!bytes) return null;
      const record = JSON.parse(textOf(bytes));
      return { ...checkManifest(record), base: record.base };
    } catch (error) {
      Log.Warn('本地清单无效', error);
      return null;
    }
  }
}
