/** The same work done by the engine, and by PixiJS alone (`bare`). Without `bare`, the batches are counted. */
export interface Work {
  engine(): void;
  bare?(): void;
  /** Removes what many runs left behind. This isn't measured. */
  clear?(): void;
}

/** Gives a figure that isn't a time. `batchesOf` counts the batches of a picture. */
export type Count = (batchesOf: (work: () => void) => number) => number | Promise<number>;
