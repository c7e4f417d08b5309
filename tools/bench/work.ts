/** The same work done twice: by the engine, and by PixiJS alone. Without that, the batches of the picture count. */
export interface Work {
  engine(): void;
  bare?(): void;
  /** Removes what many runs left behind; takes no part in the measurement. */
  clear?(): void;
}

/** A figure that takes no clock. It is told how to count the batches of a picture. */
export type Count = (batchesOf: (work: () => void) => number) => number | Promise<number>;
