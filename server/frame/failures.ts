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
  /** Ends after so many requests. */
  times?: number;
}

/** The paths that fail on demand. */
export class Failures {
  private byPath = new Map<string, Failure>();

  /** Sets what fails from now on, by path; nothing else does. */
  set(failures: Record<string, Failure>): void {
    this.byPath = new Map(Object.entries(structuredClone(failures)));
  }

  /** The failure for one request to a path. */
  next(path: string): Failure | undefined {
    const failure = this.byPath.get(path);
    if (failure?.times !== undefined && --failure.times <= 0) this.byPath.delete(path);
    return failure;
  }
}
