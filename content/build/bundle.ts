import type { Atlas } from '../source';
import { imagesLater } from './haste';
import type { Result } from './source';

/** What the engine needs to know of a bundle. Files carry their hash in the name, so that hosts may keep them for ever. */
interface Manifest {
  atlases: Record<string, Atlas>;
  files: Record<string, string>;
  rounds: Record<string, number>;
  fonts: Record<string, string>;
  resident: string[];
  /** Files are still to come, and who asks for one may wait. */
  grows?: true;
}

/** Puts all results together; a path that two of them use is a mistake. */
export class Bundle {
  readonly manifest: Manifest = {
    atlases: {},
    files: {},
    rounds: {},
    fonts: {},
    resident: ['ui'],
    ...(imagesLater && { grows: true }),
  };
  private readonly makers = new Map<string, string>();

  add(maker: string, { name, files, rounds, atlas }: Result): void {
    const { manifest } = this;
    Object.assign(manifest.rounds, rounds);
    if (atlas) {
      this.claim('atlas', name, maker);
      for (const path of Object.keys(atlas.pictures)) this.claim('picture', path, maker);
      manifest.atlases[name] = { ...atlas, pages: atlas.pages.map((page) => files[page]!) };
      return;
    }
    for (const path of Object.keys(files)) this.claim('file', path, maker);
    Object.assign(manifest.files, files);
  }

  /** The same content makes the same text, in whatever order it came. */
  toText(): string {
    return JSON.stringify(sorted(this.manifest));
  }

  private claim(what: string, path: string, maker: string): void {
    const key = `${what} "${path}"`;
    const other = this.makers.get(key);
    if (other) throw new Error(`Both content/${other} and content/${maker} make the ${key}: rename one of them`);
    this.makers.set(key, maker);
  }
}

function sorted<T>(value: T): T {
  if (Array.isArray(value) || typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value)
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([key, each]) => [key, sorted(each)]),
  ) as T;
}
