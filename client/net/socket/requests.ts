import { timers } from '#engine';
import type { MessageClass } from '#schema/message';
import { SECOND } from '#schema/times';

/** A class of messages that travel over sockets. */
export type NetMessage<T> = MessageClass<T> & { readonly N: { readonly OpCode: number } };

/**
 * A request got no answer. Unless the player was `offline`, the server may have done what it asked all the same. `closed`:
 * the player left while it was on its way, and needn't be told.
 */
export class NoAnswer extends Error {
  constructor(readonly reason: 'offline' | 'dropped' | 'timeout' | 'closed') {
    super(`No answer: ${reason}`);
  }
}

export interface RequestOptions<Answer> {
  /** In milliseconds. */
  limit?: number;
  /** Tells the answer from others of its class: from those that come unasked, or late for an earlier request. */
  isAnswer?(message: Answer): boolean;
  /** The answer brings the player something. Players who leave still get it, if it comes within seconds. */
  isClaim?: boolean;
}

interface Waiting {
  Ack: NetMessage<unknown>;
  isClaim: boolean;
  isAnswer?(message: unknown): boolean;
  resolve(answer: unknown): void;
  reject(error: NoAnswer): void;
}

const LIMIT = 10 * SECOND;

/** The requests that wait for their answers. An answer doesn't name its request, so the oldest one gets it. */
export class Requests {
  private readonly waiting = new Set<Waiting>();
  /** The opcodes of answers that were given up. */
  private readonly overdue = new Set<number>();
  private onLast: (() => void) | undefined;

  /** Sends by `send` and waits. */
  make<Answer>(
    send: () => Promise<void>,
    Ack: NetMessage<Answer>,
    { limit = LIMIT, isAnswer, isClaim = false }: RequestOptions<Answer> = {},
  ): Promise<Answer> {
    return new Promise((resolve, reject) => {
      const request = { Ack, isClaim, isAnswer, resolve, reject } as Waiting;
      this.waiting.add(request);
      timers.add(request, () => this.fail(request, 'timeout'), { delay: limit / 1000, repeat: 0 });
      send().catch(() => this.fail(request, 'dropped'));
    });
  }

  /** The class of an opcode for which somebody waits. */
  awaited(opcode: number): NetMessage<unknown> | undefined {
    return this.of(opcode)[0]?.Ack;
  }

  /** Whether a message answers a request that was given up. Then the game doesn't know what the request has changed. */
  isLate(opcode: number): boolean {
    return this.of(opcode).length === 0 && this.overdue.delete(opcode);
  }

  answer(opcode: number, message: unknown): void {
    const request = this.of(opcode).find(({ isAnswer }) => isAnswer?.(message) ?? true);
    if (request) this.end(request).resolve(message);
  }

  /** Ends all requests, because the connection is gone and no other one answers them. */
  drop(reason: 'dropped' | 'closed' = 'dropped'): void {
    for (const request of this.waiting) this.fail(request, reason);
  }

  /** Ends all requests except claims, because the player has left. Waits for the claims, if there are any. */
  leave(): Promise<void> | undefined {
    for (const request of this.waiting) if (!request.isClaim) this.fail(request, 'closed');
    if (this.waiting.size === 0) return;
    return new Promise((done) => {
      this.onLast = done;
    });
  }

  private of(opcode: number): Waiting[] {
    return [...this.waiting].filter(({ Ack }) => Ack.N.OpCode === opcode);
  }

  private fail(request: Waiting, reason: NoAnswer['reason']): void {
    if (reason === 'timeout') this.overdue.add(request.Ack.N.OpCode);
    this.end(request).reject(new NoAnswer(reason));
  }

  private end(request: Waiting): Waiting {
    this.waiting.delete(request);
    timers.cancelAll(request);
    if (this.waiting.size === 0) this.onLast?.();
    return request;
  }
}
