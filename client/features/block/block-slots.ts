import { Latest } from '#core/calls';
import { type AckClass, type Answer, ask, type Failure } from '#net/ask';
import { getBytes } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import type { MessageClass } from '#schema/message';

/** Which block is in which slot. Slots count from 1. */
export class BlockSlots {
  private ids: readonly number[] = [];
  private readonly lists = new UpToDate();

  /** `question` asks the server for all of them. True when it has told. */
  async load(question: () => Promise<readonly number[] | undefined>): Promise<boolean> {
    const ids = await this.lists.ask(question, (list) => {
      this.ids = list;
    });
    return ids !== undefined;
  }

  /** The server has put others there. */
  fill(ids: readonly number[]): void {
    this.lists.changed();
    this.ids = ids;
  }

  set(slot: number, id: number): void {
    this.fill(Object.assign([...this.ids], { [slot - 1]: id }));
  }

  /** Nothing where the player chose nothing. */
  get(slot: number): number | undefined {
    return this.ids[slot - 1] || undefined;
  }

  has(id: number): boolean {
    return id > 0 && this.ids.includes(id);
  }

  get all(): readonly number[] {
    return this.ids;
  }
}

export const FOLDER = '/mibo/v1/game/block';

/** Gives any answer, and rejects when there is none: who can't go on without it tries again. */
export const askBlocks = async <Ack>(path: string, Kind: MessageClass<Ack>): Promise<Ack> =>
  Kind.decode(await getBytes({ url: `${FOLDER}/${path}` }));

/** All that are sent. The answer to an older one no longer tells how the slots are. */
export const slotChanges = new Latest();

/** The change was made, and a newer one was sent before its answer: only the server knows how the slots are. */
export const OVERTAKEN: Failure<never> = { kind: 'unanswered' };

export async function changeBlocks<Ack>(
  path: string,
  Kind: AckClass<Ack, unknown>,
  message: object | null = null,
): Promise<Answer<Ack>> {
  const isLatest = slotChanges.ask();
  const answer = await ask(`POST ${FOLDER}/${path}`, message, Kind);
  return answer.failure || isLatest() ? answer : { failure: OVERTAKEN };
}
