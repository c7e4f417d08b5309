/** How a path fails because a test or a developer wants it to. */
export interface Failure {
  /** Refuses with this error code. */
  code?: number;
  /** Answers with this HTTP status. */
  status?: number;
  /** Answers with this body: a text as it is, anything else as JSON. */
  body?: unknown;
  /** Waits this many ms first. */
  delay?: number;
  /** Does what is asked and then never answers, or cuts the connection. */
  reply?: 'never' | 'cut';
  /**
   * For a path of the gateway. A blank and a player's id behind the path limit the failure to that player's sockets.
   * `refuse` turns new sockets away. `silent` (for good), `cut` and `close` (with the `code`) end open ones, too. The
   * others happen to single frames: `delay` waits by the server's clock, `swap` lets the next frame go first.
   */
  socket?: 'refuse' | 'silent' | 'cut' | 'close' | 'delay' | 'swap' | 'drop' | 'repeat';
  /** Frames from the client fail, and not those from the server. */
  way?: 'up';
  /** How many requests, sockets or frames fail; all when left out. */
  times?: number;
}

/** The paths that fail on demand. */
export class Failures {
  /** Hook: the gateway fills it, to let open sockets fail at once. */
  onSet?: () => void;
  private byPath = new Map<string, Failure>();

  /** Sets what fails from now on, by path. Earlier failures end. */
  set(failures: Record<string, Failure>): void {
    this.byPath = new Map(Object.entries(structuredClone(failures)));
    this.onSet?.();
  }

  /** The failure for the next request to a path, if it `fits`. */
  next(path: string, fits = (_: Failure) => true): Failure | undefined {
    const failure = this.byPath.get(path);
    if (!failure || !fits(failure)) return undefined;
    if (failure.times !== undefined && --failure.times <= 0) this.byPath.delete(path);
    return failure;
  }
}
