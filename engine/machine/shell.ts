/**
 * The native app around the game's web view; `docs/app-shell.md` is its contract. Paths are whole ones of the phone,
 * with slashes.
 */
export interface Shell {
  readonly os: 'android' | 'ios';
  /** The folder of the files that came with the app, and one for the game to write in. Both end with a slash. */
  readonly shippedPath: string;
  readonly writablePath: string;

  /**
   * Calls a static method of the app, and gives what it returns. On Android its signature comes before the arguments;
   * on iOS `method` is a selector. Throws when there is no such method.
   */
  callStatic(className: string, method: string, ...args: (string | number)[]): unknown;

  /** Gives null when there is no such file. */
  read(path: string): Promise<Uint8Array | null>;
  /** Makes the folders on the way. */
  write(path: string, bytes: Uint8Array): Promise<void>;
  /** Renames a folder in one step; the new name must be free. Does nothing when there is no such folder. */
  rename(from: string, to: string): Promise<void>;
  /** Removes a folder with all in it, if it is there. */
  remove(path: string): Promise<void>;

  /** The folders in which the web view looks for a file of the game, in this order. */
  getSearchPaths(): string[];
  /** Sets these folders from now on, also for the next start. */
  setSearchPaths(paths: string[]): void;

  /** Opens the page anew. */
  restart(): void;
  quit(): void;
  /** Opens a page in the phone's own browser. */
  openAddress(address: string): void;
}
