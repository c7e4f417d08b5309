import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readdir, readFile, rename, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { Made, Step } from '../source';

/** The result of a step, its files written: what the game asks for by what lies in the folder. */
export type Remembered = Omit<Made, 'files'> & { files: Record<string, string> };

const hash = (data: string | Uint8Array): string => createHash('sha256').update(data).digest('hex').slice(0, 10);

/** Knows what earlier builds made of which input, so that nothing is made twice. */
export class Memory {
  private readonly now: Record<string, Remembered> = {};

  private constructor(
    private readonly folder: string,
    private readonly file: string,
    private readonly code: string,
    private readonly before: Record<string, Remembered>,
  ) {}

  /** `tools` is the folder of the code that makes things: when that changes, all is made anew. */
  static async open(folder: string, file: string, tools: string): Promise<Memory> {
    const scripts = (await readdir(tools)).sort().map((name) => readFile(join(tools, name), 'utf8'));
    const before = existsSync(file) ? JSON.parse(await readFile(file, 'utf8')) : {};
    return new Memory(folder, file, hash((await Promise.all(scripts)).join()), before);
  }

  /** The result of a step, from an earlier build if its input was the same then. */
  async recall({ name, input, make }: Step): Promise<Remembered> {
    const key = `${name} ${hash(this.code + JSON.stringify(input))}`;
    const known = this.before[key];
    if (known && Object.values(known.files).every((file) => existsSync(join(this.folder, file)))) {
      this.now[key] = known;
      return known;
    }
    const made = await make();
    const result = { ...made, files: await this.write(made.files) };
    this.now[key] = result;
    return result;
  }

  /** Writes files under names of their own, and tells which. */
  async write(files: Made['files']): Promise<Record<string, string>> {
    const written = Object.entries(files).map(async ([path, content]) => {
      const ending = extname(path);
      const file = `${path.slice(0, path.length - ending.length).replaceAll('/', '_')}.${hash(content)}${ending}`;
      const target = join(this.folder, file);
      if (!existsSync(target)) {
        // Somebody may be reading the folder, and other builds may run.
        const draft = `${target}.${process.pid}`;
        await writeFile(draft, content);
        await rename(draft, target);
      }
      return [path, file] as const;
    });
    return Object.fromEntries(await Promise.all(written));
  }

  async close(): Promise<void> {
    await writeFile(`${this.file}.${process.pid}`, JSON.stringify(this.now));
    await rename(`${this.file}.${process.pid}`, this.file);
  }
}
