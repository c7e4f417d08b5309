import {
  appendFileSync,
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

/** A record's new state as JSON, or no text if it was deleted. */
export type Change = readonly [table: string, key: string, text?: string];

/** The file may grow to this many times its size after the last fresh start. That size counts as `SMALL` at least. */
const HISTORY = 8;
const SMALL = 250_000;

/** How many records a line of a fresh file holds. */
const PORTION = 100;

/** The store's file. A line holds changes that belong together. A line that a crash cut off doesn't count. */
export class Journal {
  private readonly path: string;
  private file?: number;
  private size = 0;
  /** The file's size when it was last started afresh. */
  private begun = 0;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    this.path = join(folder, 'store.jsonl');
  }

  /** The file is mostly history: it may be started afresh. */
  get isLong(): boolean {
    return this.size > HISTORY * Math.max(this.begun, SMALL);
  }

  /** All changes so far, oldest first. */
  read(): Change[] {
    let file: Buffer;
    try {
      file = readFileSync(this.path);
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return [];
      throw error;
    }
    return linesOf(file).flatMap((line, at) => {
      try {
        return changesOf(line);
      } catch {
        throw new Error(`${this.path} is damaged at line ${at + 1}. Mend the line, or delete the file to start anew.`);
      }
    });
  }

  /** Starts the file afresh with these records, and keeps it open. */
  begin(records: readonly Change[]): void {
    const fresh = `${this.path}.new`;
    writeFileSync(fresh, '', { mode: 0o600 });
    // All in one line could be longer than a string can be.
    for (let from = 0; from < records.length; from += PORTION)
      appendFileSync(fresh, lineOf(records.slice(from, from + PORTION)));
    const file = openSync(fresh, 'a');
    fsyncSync(file);
    renameSync(fresh, this.path);
    this.close();
    this.file = file;
    this.size = this.begun = fstatSync(file).size;
  }

  append(changes: readonly Change[]): void {
    if (this.file === undefined) return;
    const { size, nlink } = fstatSync(this.file);
    if (size !== this.size || nlink === 0) throw new Error('Another server has taken over this data folder.');
    const line = lineOf(changes);
    try {
      writeFileSync(this.file, line);
    } catch (error) {
      ftruncateSync(this.file, this.size);
      throw error;
    }
    this.size += Buffer.byteLength(line);
  }

  close(): void {
    if (this.file !== undefined) closeSync(this.file);
    this.file = undefined;
  }
}

function lineOf(changes: readonly Change[]): string {
  const written = changes.map(
    ([table, key, text]) => `[${JSON.stringify(table)},${JSON.stringify(key)}${text === undefined ? '' : `,${text}`}]`,
  );
  return `[${written.join(',')}]\n`;
}

function changesOf(line: string): Change[] {
  const parsed = JSON.parse(line);
  // Older files have one bare change in a line.
  const changes: [string, string, unknown?][] = typeof parsed[0] === 'string' ? [parsed] : parsed;
  return changes.map(([table, key, record]) => [table, key, JSON.stringify(record)]);
}

/** The whole file may be longer than a string can be. */
function linesOf(file: Buffer): string[] {
  const lines: string[] = [];
  for (let from = 0, end = 0; ; from = end + 1) {
    end = file.indexOf('\n', from);
    if (end < 0) return lines;
    lines.push(file.toString('utf8', from, end));
  }
}
