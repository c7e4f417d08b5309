import type { Reply } from './http';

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

/** What the server gives; nothing when it refuses or can't be reached. */
export async function dataOf<Data>(answer: Promise<Reply<Data> | null>): Promise<Data | undefined> {
  const reply = await answer.catch(() => null);
  return reply?.err_code === 0 ? reply.data : undefined;
}

/** Whether the server did what it was asked. */
export async function isDone(answer: Promise<Reply<unknown> | null>): Promise<boolean> {
  const reply = await answer.catch(() => null);
  return reply?.err_code === 0;
}
