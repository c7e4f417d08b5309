/** What development wants a path to do in place of answering well. */
export interface Failure {
  /** Refuses with this error code. */
  code?: number;
  /** Answers with this HTTP status. */
  status?: number;
  /** Answers with this body: a text as it is, anything else as JSON. */
  body?: unknown;
  /** Waits so many ms first. */
  delay?: number;
  /** Does what is asked and then never answers, or cuts the connection. */
  reply?: 'never' | 'cut';
  /**
   * For a path of the gateway, which may have a blank and one player's id behind it. `refuse` meets new sockets;
   * `silent` (for good), `cut` and `close` (with the `code`) those that are open too. The others meet numbered frames:
   * `delay` by so many ms of the clock, `swap` with the next one.
   */
  socket?: 'refuse' | 'silent' | 'cut' | 'close' | 'delay' | 'swap' | 'drop' | 'repeat';
  /** Meets the client's frames in place of the server's. */
  way?: 'up';
  /** Ends after so many requests, sockets or frames. */
  times?: number;
}

/** The paths that fail on demand. */
export class Failures {
  /** Hook: the gateway fills it, for its open sockets fail at once. */
  onSet?: () => void;
  private byPath = new Map<string, Failure>();

  /** Sets what fails from now on, by path; nothing else does. */
  set(failures: Record<string, Failure>): void {
    this.byPath = new Map(Object.entries(structuredClone(failures)));
    this.onSet?.();
  }

  /** The failure for one request to a path, if it is one that `fits`. */
  next(path: string, fits = (_: Failure) => true): Failure | undefined {
    const failure = this.byPath.get(path);
    if (!failure || !fits(failure)) return undefined;
    if (failure.times !== undefined && --failure.times <= 0) this.byPath.delete(path);
    return failure;
  }
}
