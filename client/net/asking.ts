/** One question at a time: whoever asks while an answer is on its way gets that one, also when it is a failure. */
export function shared<Answer>(ask: () => Promise<Answer>): () => Promise<Answer> {
  let running: Promise<Answer> | undefined;
  return () => {
    running ??= ask().finally(() => {
      running = undefined;
    });
    return running;
  };
}

/** For questions of which only the latest matters. */
export class Latest {
  private count = 0;

  /** Begins a question. The function it gives tells whether its answer is still wanted. */
  ask(): () => boolean {
    const own = ++this.count;
    return () => own === this.count;
  }
}
