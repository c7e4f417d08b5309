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

/** For answers that tell all anew. One that was overtaken by a later one has nothing to say any more. */
export class Overtaking {
  private asked = 0;
  private heard = 0;

  /** Begins a question. The function it gives, called with the answer, tells whether it still counts. */
  ask(): () => boolean {
    const own = ++this.asked;
    return () => {
      if (own < this.heard) return false;
      this.heard = own;
      return true;
    };
  }

  /** Begins a question about a part of it, whose answer overtakes none. The function tells whether that one still counts. */
  askPart(): () => boolean {
    const own = this.asked;
    return () => own >= this.heard;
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
