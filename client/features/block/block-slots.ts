import { encodePb } from '#core/encodings';
import { getBytes, postBytes } from '#net/server';
import type { MessageClass } from '#schema/message';

/** Which block is in which slot. Slots count from 1. */
export class BlockSlots {
  private ids: readonly number[] = [];

  fill(ids: readonly number[]): void {
    this.ids = [...ids];
  }

  set(slot: number, id: number): void {
    this.ids = Object.assign([...this.ids], { [slot - 1]: id });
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

const at = (path: string): string => `/mibo/v1/game/block/${path}`;

export const askBlocks = async <Ack>(path: string, Kind: MessageClass<Ack>): Promise<Ack> =>
  Kind.decode(await getBytes({ url: at(path) }));

/** Asks for a change. Gives nothing when the server can't be reached or refuses, which is the same to players. */
export async function changeBlocks<Ack extends { code: number }>(
  path: string,
  Kind: MessageClass<Ack>,
  message?: object,
): Promise<Ack | undefined> {
  try {
    const ack = Kind.decode(await postBytes({ url: at(path), data: message && { info: encodePb(message) } }));
    return ack.code === 0 ? ack : undefined;
  } catch {
    return undefined;
  }
}
