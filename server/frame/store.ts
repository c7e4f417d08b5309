import {
  closeSync,
  fstatSync,
  fsyncSync,
  ftruncateSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';

/** One kind of record, by key. What `get` gives is a copy: only `set` and `update` change what is kept. */
export class Table<T> {
  constructor(
    private readonly texts: Map<string, string>,
    private readonly write: (key: string, text?: string) => void,
  ) {}

  get size(): number {
    return this.texts.size;
  }

  get(key: string): T | undefined {
    const text = this.texts.get(key);
    return text === undefined ? undefined : JSON.parse(text);
  }

  set(key: string, record: T): void {
    const text = JSON.stringify(record);
    this.write(key, text);
    this.texts.set(key, text);
  }

  /** Reads, changes and keeps a record in one go, so that no other request comes between. */
  update(key: string, change: (record: T | undefined) => T): T {
    const record = change(this.get(key));
    this.set(key, record);
    return record;
  }

  delete(key: string): void {
    if (!this.texts.has(key)) return;
    this.write(key);
    this.texts.delete(key);
  }

  *entries(): IterableIterator<[string, T]> {
    for (const [key, text] of this.texts) yield [key, JSON.parse(text)];
  }
}

/**
 * All records of the server: in memory, and in one file to which each change adds a line. A line cut off by a crash
 * doesn't count, so a change is kept whole or not at all. Without a folder nothing outlives the run.
 */
export class Store {
  private readonly tables = new Map<string, Map<string, string>>();
  private file?: number;
  private size = 0;

  constructor(folder?: string) {
    if (folder === undefined) return;
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    const path = join(folder, 'store.jsonl');
    this.read(path);
    this.rewrite(path);
  }

  table<T>(name: string): Table<T> {
    return new Table<T>(this.texts(name), (key, text) => this.append(line(name, key, text)));
  }

  close(): void {
    if (this.file !== undefined) closeSync(this.file);
    this.file = undefined;
  }

  private texts(name: string): Map<string, string> {
    const texts = this.tables.get(name) ?? new Map<string, string>();
    this.tables.set(name, texts);
    return texts;
  }

  private read(path: string): void {
    let text: string;
    try {
      text = readFileSync(path, 'utf8');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return;
      throw error;
    }
    const lines = text.split('\n').slice(0, -1);
    lines.forEach((each, at) => {
      try {
        const [name, key, record] = JSON.parse(each) as [string, string, unknown?];
        if (record === undefined) this.texts(name).delete(key);
        else this.texts(name).set(key, JSON.stringify(record));
      } catch {
        throw new Error(`${path} is damaged at line ${at + 1}. Mend the line, or delete the file to start anew.`);
      }
    });
  }

  /** Leaves out what later lines replaced. */
  private rewrite(path: string): void {
    const lines: string[] = [];
    for (const [name, texts] of this.tables) for (const [key, text] of texts) lines.push(line(name, key, text));
    const fresh = `${path}.new`;
    writeFileSync(fresh, lines.join(''), { mode: 0o600 });
    this.file = openSync(fresh, 'a');
    fsyncSync(this.file);
    renameSync(fresh, path);
    this.size = fstatSync(this.file).size;
  }

  private append(text: string): void {
    if (this.file === undefined) return;
    const { size, nlink } = fstatSync(this.file);
    if (size !== this.size || nlink === 0) throw new Error('Another server has taken over this data folder.');
    try {
      writeFileSync(this.file, text);
    } catch (error) {
      ftruncateSync(this.file, this.size);
      throw error;
    }
    this.size += Buffer.byteLength(text);
  }
}

const line = (name: string, key: string, text?: string): string =>
  `[${JSON.stringify(name)},${JSON.stringify(key)}${text === undefined ? '' : `,${text}`}]\n`;
