import { inTime } from '#core/calls';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { machine } from '#engine';
import { download as askPatiently, secondTry } from '#engine/assets/download';
import { textOf } from '#engine/assets/utf8';
import type { Fields } from '#host/send';
import { FILE_LIMIT } from '#net/http';
import { download } from '#net/server';
import { type AppFile, type AppManifest, checkManifest, MANIFEST } from '#schema/app-manifest';
import type { UpdateFolder } from './update-folder';

/** How many files are downloaded at a time. */
const AT_ONCE = 4;

export type UpdateEvent =
  | { code: 'NoLocalManifest' | 'NoRemoteManifest' | 'UpToDate' | 'NewVersion' | 'Finished' | 'Failed' }
  /** From 0 to 1, by bytes. */
  | { code: 'Progress'; fraction: number }
  /** The other files go on. `Failed` follows when they are done. */
  | { code: 'FileError'; path: string };

/** An update that has begun. */
interface Plan {
  manifest: AppManifest;
  /** The files that differ from the shipped version, and those of them that are still missing. */
  files: AppFile[];
  missing: Set<AppFile>;
}

const sizeOf = (files: Iterable<AppFile>): number => [...files].reduce((sum, { size }) => sum + size, 0);

/** Finds out whether there is a newer version of the game, and downloads it. */
export class UpdateManager {
  /** The version that this phone uses. */
  localManifest: AppManifest | null = null;
  /** Called with the progress and the result of a check or an update. */
  listener: ((event: UpdateEvent) => void) | null = null;

  private shipped: AppManifest | null = null;
  private plan: Plan | null = null;
  /** Whether files that this run uses were removed. */
  private needsRestart = false;
  private isStopped = false;

  constructor(
    private readonly folder: UpdateFolder,
    /** Below 0 when the remote version is newer. */
    private readonly compare: (local: string, remote: string) => number,
  ) {}

  /** The folders of downloaded files that belong to the local manifest. */
  get searchPaths(): string[] {
    return this.localManifest === this.shipped ? [] : [this.folder.searchPath];
  }

  async loadLocalManifest(): Promise<void> {
    this.shipped = await this.folder.shipped();
    this.localManifest = this.shipped && ((await this.folder.downloaded()) ?? this.shipped);
  }

  async checkUpdate(): Promise<void> {
    if (await this.findNewer()) this.tell({ code: 'NewVersion' });
  }

  /** Reads the remote manifest again, and downloads the files that the phone lacks. */
  async update(): Promise<void> {
    const manifest = await this.findNewer();
    if (!manifest) return;
    const shipped = new Map(this.shipped!.files.map(({ path, sha256 }) => [path, sha256]));
    const files = manifest.files.filter(({ path, sha256 }) => shipped.get(path) !== sha256);
    this.plan = { manifest, files, missing: new Set(files) };
    await this.fetchMissing({});
  }

  /** Tries the missing files again. The changed address avoids caches that may hold a damaged copy. */
  downloadFailedAssets(): Promise<void> {
    return this.fetchMissing({ t: machine().date() });
  }

  /** Removes all downloaded files. */
  async removeDownloads(): Promise<void> {
    this.needsRestart ||= this.searchPaths.length > 0;
    await this.folder.remove().catch((error) => Log.Error('更新目录删除失败', error));
    await this.loadLocalManifest();
  }

  /** Stops the update when the game goes on without it, because the files must not change while it runs. */
  stop(): void {
    this.isStopped = true;
    this.listener = null;
  }

  /** The remote manifest, if its version is newer. If not, the listener hears why. */
  private async findNewer(): Promise<AppManifest | undefined> {
    const local = this.localManifest;
    const remote = local && (await fetchManifest());
    if (!local) this.tell({ code: 'NoLocalManifest' });
    else if (!remote) this.tell({ code: 'NoRemoteManifest' });
    else if (this.compare(local.version, remote.version) < 0) return remote;
    else this.tell({ code: this.needsRestart ? 'Finished' : 'UpToDate' });
    return undefined;
  }

  private async fetchMissing(query: Fields): Promise<void> {
    const { manifest, files, missing } = this.plan!;
    const waiting = [...missing];
    const work = async (): Promise<void> => {
      for (let file = waiting.pop(); file && !this.isStopped; file = waiting.pop()) {
        if (await this.bring(file, query)) {
          missing.delete(file);
          this.tell({ code: 'Progress', fraction: 1 - sizeOf(missing) / (sizeOf(files) || 1) });
        } else this.tell({ code: 'FileError', path: file.path });
      }
    };
    try {
      await this.folder.begin({ ...manifest, base: this.shipped!.version });
      await Promise.all(Array.from({ length: AT_ONCE }, work));
      if (missing.size > 0 || this.isStopped) throw new Error(`${missing.size} files are missing`);
      await this.folder.switchOver();
    } catch (error) {
      Log.Warn('更新失败', error);
      this.tell({ code: 'Failed' });
      return;
    }
    this.localManifest = manifest;
    this.tell({ code: 'Finished' });
  }

  private async bring(file: AppFile, query: Fields): Promise<boolean> {
    try {
      if (await this.folder.reuse(file)) return true;
      const fetch = () => fetchFile(file.path, { v: file.sha256, ...query });
      // A large file may take a minute. A second copy at the same time would only make it slower.
      const bytes = await secondTry(fetch, () => !this.isStopped);
      if (await this.folder.keep(file, bytes)) return true;
      Log.Warn('文件校验失败', file.path);
    } catch (error) {
      Log.Warn('文件更新失败', file.path, error);
    }
    return false;
  }

  private tell(event: UpdateEvent): void {
    this.listener?.(event);
  }
}

function fetchFile(path: string, query: Fields): Promise<Uint8Array> {
  const { updates } = release.app;
  return download((updates.includes('://') ? updates : machine().origin + updates) + path, query);
}

/** Each start needs the manifest. If a request fails or hangs, it is asked for again, like the game's own files. */
async function fetchManifest(): Promise<AppManifest | null> {
  try {
    const file = askPatiently(MANIFEST, () => fetchFile(MANIFEST, { t: machine().date() }));
    return checkManifest(JSON.parse(textOf(await inTime(FILE_LIMIT, file))));
  } catch (error) {
    Log.Warn('远程清单无效', error);
    return null;
  }
}
