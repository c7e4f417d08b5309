import { type Change, Journal } from './journal';

/** One kind of record, by key. What `get` gives is a copy: only `set` and `update` change what is kept. */
export class Table<T> {
  constructor(
    private readonly texts: ReadonlyMap<string, string>,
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
    this.write(key, JSON.stringify(record));
  }

  /** Reads, changes and keeps a record. */
  update(key: string, change: (record: T | undefined) => T): T {
    const record = change(this.get(key));
    this.set(key, record);
    return record;
  }

  delete(key: string): void {
    this.write(key);
  }

  clear(): void {
    for (const key of [...this.texts.keys()]) this.write(key);
  }

  *entries(): IterableIterator<[string, T]> {
    for (const [key, text] of this.texts) yield [key, JSON.parse(text)];
  }
}

/** What a transaction has done so far. */
interface Draft {
  changes: Change[];
  undo: (() => void)[];
  after: (() => void)[];
}

/**
 * All records of the server: in memory, and in one file to which each transaction adds a line, so that it is kept
 * whole or not at all. Without a folder nothing outlives the run.
 */
export class Store {
  private readonly tables = new Map<string, Map<string, string>>();
  private readonly journal?: Journal;
  private draft?: Draft;
  /** What `afterWrite` was given in transactions that are written, in the order in which it has to happen. */
  private readonly following: (() => void)[] = [];

  constructor(
    folder?: string,
    private readonly log: (line: string) => void = () => {},
  ) {
    if (folder === undefined) return;
    this.journal = new Journal(folder);
    for (const [name, key, text] of this.journal.read()) put(this.texts(name), key, text);
    this.shorten();
  }

  table<T>(name: string): Table<T> {
    const texts = this.texts(name);
    return new Table<T>(texts, (key, text) => this.write(texts, key, text, name));
  }

  /** A table that ends with the run, such as games at a socket. It, too, keeps nothing from a handler that throws. */
  memory<T>(): Table<T> {
    const texts = new Map<string, string>();
    return new Table<T>(texts, (key, text) => this.write(texts, key, text));
  }

  /**
   * Keeps all that `work` writes, or nothing of it when it throws. Every request, socket message and timer runs in one.
   * Inside another transaction it is a part that can fail alone, and is written with the whole.
   */
  transaction<T>(work: () => T): T {
    const outer = this.draft;
    const draft: Draft = { changes: [], undo: [], after: [] };
    this.draft = draft;
    let result: T;
    try {
      result = work();
      if (result instanceof Promise) throw new Error('A transaction cannot wait: others would write into it.');
      if (!outer && draft.changes.length > 0) this.journal?.append(latestOf(draft.changes));
    } catch (error) {
      for (const undo of draft.undo.reverse()) undo();
      throw error;
    } finally {
      this.draft = outer;
    }
    if (outer) {
      outer.changes = outer.changes.concat(draft.changes);
      outer.undo = outer.undo.concat(draft.undo);
      outer.after.push(...draft.after);
    } else this.follow(this.journal?.isLong ? [...draft.after, this.shorten] : draft.after);
    return result;
  }

  /** Does something that can't be taken back, such as a push, when the transaction is written. Never if that fails. */
  afterWrite(act: () => void): void {
    if (this.draft) this.draft.after.push(act);
    else act();
  }

  /** Takes back something outside the store if the transaction fails. */
  onUndo(undo: () => void): void {
    this.draft?.undo.push(undo);
  }

  close(): void {
    this.journal?.close();
  }

  /** Writes the file afresh, with only the present state of each record. */
  private readonly shorten = (): void => {
    const changesIn = ([name, texts]: [string, Map<string, string>]) =>
      [...texts].map((each): Change => [name, ...each]);
    this.journal?.begin([...this.tables].flatMap(changesIn));
  };

  private texts(name: string): Map<string, string> {
    const texts = this.tables.get(name) ?? new Map<string, string>();
    this.tables.set(name, texts);
    return texts;
  }

  private write(texts: Map<string, string>, key: string, text?: string, table?: string): void {
    const before = texts.get(key);
    if (text === before) return;
    const write = () => {
      put(texts, key, text);
      this.onUndo(() => put(texts, key, before));
      if (table !== undefined) this.draft!.changes.push([table, key, text]);
    };
    if (this.draft) write();
    else this.transaction(write);
  }

  /** An act may write, too. The acts after that write wait for their turn, so pushes keep the order of the writes. */
  private follow(acts: readonly (() => void)[]): void {
    const isBusy = this.following.length > 0;
    this.following.push(...acts);
    if (isBusy) return;
    for (const act of this.following) {
      try {
        act();
      } catch (error) {
        // The change is kept, so the request that asked for it must still succeed.
        this.log(`Something failed after a write: ${(error as Error).stack}`);
      }
    }
    this.following.length = 0;
  }
}

function put(texts: Map<string, string>, key: string, text?: string): void {
  if (text === undefined) texts.delete(key);
  else texts.set(key, text);
}

/** The last change of each record. */
const latestOf = (changes: readonly Change[]): Change[] => [
  ...new Map(changes.map((change) => [`${change[0]} ${change[1]}`, change])).values(),
];
