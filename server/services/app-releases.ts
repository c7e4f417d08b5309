import { type AppManifest, describeFile, MANIFEST } from '#schema/app-manifest';
import type { Files } from '../frame/files';

const FOLDER = '/app/';

/** What our own apps are offered: `build/app/`, until a test publishes something newer. */
export class AppReleases {
  /** Apps below this version have to be updated in their app store. */
  lowestVersion = '1.0';

  constructor(private readonly files: Files) {}

  /** Publishes a version with the files of the last one, except for these changes. Paths aren't checked. */
  async publish(version: string, changes: Record<string, string | Uint8Array>): Promise<void> {
    const before = await this.files.read(FOLDER + MANIFEST);
    const { files = [] }: Partial<AppManifest> = JSON.parse(`${before?.bytes ?? '{}'}`);
    const listed = files.filter(({ path }) => !Object.hasOwn(changes, path));
    for (const [path, content] of Object.entries(changes)) {
      listed.push(describeFile(path, Buffer.from(content)));
      this.files.put(FOLDER + path, Buffer.from(content));
    }
    this.files.put(FOLDER + MANIFEST, Buffer.from(JSON.stringify({ version, files: listed })));
  }

  /** One bit of a file is wrong from now on. */
  async spoil(path: string): Promise<void> {
    const bytes = Buffer.from((await this.files.read(FOLDER + path))!.bytes);
    bytes[0]! ^= 1;
    this.files.put(FOLDER + path, bytes);
  }
}
