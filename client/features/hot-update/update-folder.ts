import { Log } from '#core/log';
import { textOf } from '#engine/assets/utf8';
import type { Shell } from '#engine/machine/shell';
import { type AppFile, type AppManifest, checkManifest, isIntact, MANIFEST } from '#schema/app-manifest';
import { utf8Of } from '#schema/bytes';

/** A downloaded version. Its folder holds only files that differ from the shipped version, whose number is `base`. */
type Downloaded = AppManifest & { base: string };

/**
 * The game's files on the phone. The next version is downloaded into a folder of its own, and then takes the place of
 * the last one by renaming. So there is a complete version whenever the app is closed.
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

  /** The downloaded version, if the web view uses it. */
  async downloaded(): Promise<Downloaded | null> {
    return this.shell.getSearchPaths().includes(this.searchPath) ? this.manifestIn(this.searchPath) : null;
  }

  /** Removes downloads for an older app, after the shop has brought a newer one. True when there were any. */
  async dropOutdated(): Promise<boolean> {
    const [shipped, downloaded] = await Promise.all([this.shipped(), this.downloaded()]);
    if (!shipped || !downloaded || downloaded.base === shipped.version) return false;
    await this.remove();
    return true;
  }

  /** Prepares the folder for the next version. Files that an earlier try downloaded for it stay. */
  async begin(version: Downloaded): Promise<void> {
    const [path, text] = [`${this.next}/${MANIFEST}`, JSON.stringify(version)];
    const before = await this.shell.read(path);
    if (before && textOf(before) === text) return;
    await this.discard(this.next);
    await this.shell.write(path, utf8Of(text));
  }

  /** Takes a file from an earlier try or from the last version. False if neither has it undamaged. */
  async reuse(file: AppFile): Promise<boolean> {
    const fetched = await this.shell.read(`${this.next}/${file.path}`);
    if (fetched && isIntact(file, fetched)) return true;
    const older = await this.shell.read(this.searchPath + file.path);
    return older !== null && this.keep(file, older);
  }

  /** Adds a file to the next version. False if the bytes don't match the manifest. */
  async keep(file: AppFile, bytes: Uint8Array): Promise<boolean> {
    if (!isIntact(file, bytes)) return false;
    await this.shell.write(`${this.next}/${file.path}`, bytes);
    return true;
  }

  /** Puts the next version in the place of the last one. Call it when all files are there. */
  async switchOver(): Promise<void> {
    await this.shell.remove(this.last);
    await this.shell.rename(this.path, this.last);
    await this.shell.rename(this.next, this.path);
    await this.shell.remove(this.last).catch((error) => Log.Warn('旧资源删除失败', error));
  }

  /** Removes all downloads, so that the shipped version is used again. */
  async remove(): Promise<void> {
    await this.discard(this.path);
    await this.discard(this.next);
  }

  /** Renames the folder before removing it. That takes time, and half a folder must not count as a version. */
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
