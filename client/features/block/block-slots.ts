import { Latest } from '#core/calls';
import { type AckClass, type Answer, ask, type Failure } from '#net/ask';
import { getBytes } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import type { MessageClass } from '#schema/message';

/** Which block is in which slot. Slots count from 1. */
export class BlockSlots {
  private ids: readonly number[] = [];
  private readonly lists = new UpToDate();

  /** `question` asks the server for all slots. Returns false when it didn't tell them. */
  async load(question: () => Promise<readonly number[] | undefined>): Promise<boolean> {
    const ids = await this.lists.ask(question, (list) => {
      this.ids = list;
    });
    return ids !== undefined;
  }

  /** Replaces the blocks in all slots. */
  fill(ids: readonly number[]): void {
    this.lists.changed();
    this.ids = ids;
  }

  set(slot: number, id: number): void {
    this.fill(Object.assign([...this.ids], { [slot - 1]: id }));
  }

  /** Undefined for a slot in which the player put nothing. */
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

/** Returns any answer, a refusal too. Rejects when there is none, so that the caller can try again. */
export const askBlocks = async <Ack>(path: string, Kind: MessageClass<Ack>): Promise<Ack> =>
  Kind.decode(await getBytes({ url: `${FOLDER}/${path}` }));

/** The changes that were sent. After a newer one, the answer to an older one no longer tells what is in the slots. */
export const slotChanges = new Latest();

/** The change was made, but a newer one was sent before its answer came. Only the server knows what is in the slots. */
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
