import type { Shell } from '#engine/machine/shell';

/** What a phone keeps from one start of the app to the next, and what the game made it do. */
export class FakePhone implements Omit<Shell, 'os' | 'callStatic'> {
  readonly shippedPath = '/app/';
  readonly writablePath = '/data/';
  readonly files = new Map<string, Uint8Array>();
  /** `restart`, `quit`, and the addresses that were opened. */
  readonly done: string[] = [];
  /** Called before each change of a file. By throwing, a test plays a full phone, or an app that was closed. */
  beforeChange: (path: string) => unknown = () => {};
  private searchPaths = [this.shippedPath];

  /** Puts the app on the phone, in place of an earlier one. */
  installs(files: Record<string, Uint8Array>): void {
    for (const path of this.below(this.shippedPath.slice(0, -1))) this.files.delete(path);
    for (const [path, bytes] of Object.entries(files)) this.files.set(this.shippedPath + path, bytes);
  }

  /** What the web view gets for a path. */
  serves(path: string): Uint8Array | undefined {
    return this.searchPaths.map((folder) => this.files.get(folder + path)).find(Boolean);
  }

  async read(path: string): Promise<Uint8Array | null> {
    return this.files.get(path) ?? null;
  }

  async write(path: string, bytes: Uint8Array): Promise<void> {
    await this.change(path);
    this.files.set(path, bytes);
  }

  async rename(from: string, to: string): Promise<void> {
    await this.change(to);
    if (this.below(to).length > 0) throw new Error(`${to} is taken`);
    for (const path of this.below(from)) {
      this.files.set(to + path.slice(from.length), this.files.get(path)!);
      this.files.delete(path);
    }
  }

  /** File by file, as phones do. */
  async remove(folder: string): Promise<void> {
    for (const path of this.below(folder).reverse()) {
      await this.change(path);
      this.files.delete(path);
    }
  }

  getSearchPaths(): string[] {
    return [...this.searchPaths];
  }

  setSearchPaths(paths: string[]): void {
    this.searchPaths = [...paths];
  }

  restart(): void {
    this.done.push('restart');
  }

  quit(): void {
    this.done.push('quit');
  }

  openAddress(address: string): void {
    this.done.push(address);
  }

  private async change(path: string): Promise<void> {
    if (!path.startsWith(this.writablePath) || path.includes('..')) throw new Error(`${path} isn't the game's`);
    await this.beforeChange(path);
  }

  private below(folder: string): string[] {
    return [...this.files.keys()].filter((path) => path.startsWith(`${folder}/`));
  }
}
