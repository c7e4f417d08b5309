import { MatchPlayInfo } from '#messages/match';
import { type Operation, PropType } from '#rules/operation';
import { fromBase64 } from '#schema/base64';

/** The operation log that a client sent. One that can't be read counts as empty. */
export function logIn(playInfo: string): Operation[] {
  try {
    const { stepInfoList } = MatchPlayInfo.decode(fromBase64(playInfo) ?? new Uint8Array());
    return stepInfoList.map(({ chessIndex, timeTag }) => ({ id: chessIndex, color: timeTag }));
  } catch {
    return [];
  }
}

/** What the player did, as one text. Vanishing triples are left out: they go on while the client awaits an answer. */
export const inputsOf = (log: readonly Operation[]): string =>
  log.flatMap(({ id }) => (id === -PropType.crushedEvent ? [] : id)).join();
