import type { Atlas } from '../source';
import { imagesLater } from './haste';
import type { Result } from './source';

/** What the engine needs to know of a bundle. Files have their hash in the name, so hosts may keep them for ever. */
interface Manifest {
  atlases: Record<string, Atlas>;
  files: Record<string, string>;
  rounds: Record<string, number>;
  fonts: Record<string, string>;
  resident: string[];
  /** Some files are still being made. The server lets requests for them wait. */
  grows?: true;
}

/** What the game needs until the hall is open. `ui` is among it, but is loaded beside the rest. */
const EARLY = {
  atlases: /^(first|ui|load|logo-.*|field|flock|guide)$/,
  files:
    /^(letters\/hall|mibo\/Loading|data\/gd_(language\/.*|item_data|block_topic_slot_data|skin_list|game_topic_list|drop_data))\./,
};

/** Puts all results together. Two results with the same path are an error. */
export class Bundle {
  readonly manifest: Manifest = {
    atlases: {},
    files: {},
    rounds: {},
    fonts: {},
    resident: ['first', 'ui'],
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

  /** The same content gives the same text, in whatever order it was added. */
  toText(): string {
    return JSON.stringify(sorted(this.manifest));
  }

  /** The part of the list that the first picture needs. On a slow line the rest takes a quarter of a second. */
  toEarlyText(list: string): string {
    const { atlases, files, fonts } = this.manifest;
    const early = <T>(all: Record<string, T>, paths: RegExp) =>
      Object.fromEntries(Object.entries(all).filter(([path]) => paths.test(path)));
    return JSON.stringify(
      sorted({
        atlases: early(atlases, EARLY.atlases),
        files: early(files, EARLY.files),
        rounds: {},
        fonts,
        resident: ['first'],
        rest: { list, resident: ['ui'] },
      }),
    );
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
