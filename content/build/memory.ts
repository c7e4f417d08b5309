import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readdir, readFile, rename, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { inHaste } from './haste.ts';

export const hash = (data: string | Uint8Array): string => createHash('sha256').update(data).digest('hex').slice(0, 10);

/** The names of built files in a text. */
const builtFiles = (text: string): string[] => text.match(/(?<=")[^"/]+\.[0-9a-f]{10}\.\w+(?=")/g) ?? [];

const isWhole = (result: unknown, here: ReadonlySet<string>): boolean =>
  builtFiles(JSON.stringify(result)).every((name) => here.has(name));

/** Pictures that were pressed in haste have "hasty" in their names. */
const signOf = (ending: string): string => (inHaste && /webp|png/.test(ending) ? '.hasty' : '');
const isCareful = (result: unknown): boolean =>
  !builtFiles(JSON.stringify(result)).some((name) => /\.hasty\./.test(name));

/** Knows what earlier builds made of which input, so that nothing is made twice. */
export class Memory {
  private readonly learnt: Record<string, unknown> = {};

  private constructor(
    private readonly folder: string,
    private readonly file: string,
    private readonly known: Record<string, unknown>,
    private readonly here: ReadonlySet<string>,
  ) {}

  /** `folder` has the built files. When some of them are gone, what they belong to is made again. */
  static async open(folder: string, file: string): Promise<Memory> {
    return new Memory(folder, file, await read(file), new Set(await readdir(folder)));
  }

  /** The result of `make` for this input, which an earlier build may have kept. It must be plain records. */
  async recall<Result>(name: string, input: string, make: () => Promise<Result>): Promise<Result> {
    const key = `${name} ${hash(input)}`;
    const known = this.known[key] as Result;
    if (known && isWhole(known, this.here) && (inHaste || isCareful(known))) return known;
    if (!(key in this.learnt)) this.learnt[key] = await make();
    return this.learnt[key] as Result;
  }

  /** Writes files under names that carry their hash. Gives these names by path. */
  async write(files: Record<string, Uint8Array | string>): Promise<Record<string, string>> {
    const written = Object.entries(files).map(async ([path, content]) => {
      const ending = extname(path);
      const name = path.slice(0, path.length - ending.length).replaceAll('/', '_') + signOf(ending);
      const file = `${name}.${hash(content)}${ending}`;
      if (!existsSync(join(this.folder, file))) await replace(join(this.folder, file), content);
      return [path, file] as const;
    });
    return Object.fromEntries(await Promise.all(written));
  }

  /** Saves the results of this build beside those of other builds. Leaves out results whose files are gone. */
  async close(): Promise<void> {
    if (Object.keys(this.learnt).length === 0) return;
    const known = await read(this.file);
    const here = new Set(await readdir(this.folder));
    const kept = Object.fromEntries(Object.entries(known).filter(([, result]) => isWhole(result, here)));
    // A careful build may have ended while this hasty one ran: its pictures are better.
    const all = inHaste ? { ...this.learnt, ...kept } : { ...kept, ...this.learnt };
    await replace(this.file, JSON.stringify(all));
  }
}

const read = async (file: string): Promise<Record<string, unknown>> =>
  existsSync(file) ? JSON.parse(await readFile(file, 'utf8')) : {};

/** Writes a file at one stroke: somebody may be reading it, and other builds may run. */
export async function replace(file: string, content: Uint8Array | string): Promise<void> {
  const draft = `${file}.${process.pid}`;
  await writeFile(draft, content);
  await rename(draft, file);
}
