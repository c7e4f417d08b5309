import { ServerRecord } from '#core/player/server-record';
import {
  C2LS_ReadRedDot,
  C2LS_RedDotInfo,
  LS2C_ReadRedDot_Ack,
  LS2C_RedDotInfo_Ack,
  RedDotType,
} from '#messages/player';
import { ask } from './ask';
import { mustKnow } from './must-know';

/** How many flags each number of the server holds. */
const FLAGS = 30;

/** What the player has seen, by positions that count from 1. The server remembers it for all devices. */
const seen = new ServerRecord<Record<RedDotType, readonly number[]>>({
  [RedDotType.zero]: [],
  [RedDotType.SkinCollection]: [],
  [RedDotType.PlayerCard]: [],
});

seen.keeper = {
  async read() {
    const { ack } = await ask('logic', new C2LS_RedDotInfo(), LS2C_RedDotInfo_Ack);
    if (!ack) return null;
    const told = ack.redDots.filter(({ value }) => value.length > 0);
    return Object.fromEntries(told.map(({ type, value }) => [type, getOnePositions(value)]));
  },
  async write(type, positions) {
    const request = new C2LS_ReadRedDot({ type: Number(type), value: createIntegerArray(positions) });
    const { failure } = await ask('logic', request, LS2C_ReadRedDot_Ack);
    // The positions stay seen here, even if the server refuses them.
    if (failure && failure.kind !== 'refused') throw new Error(failure.kind);
    return true;
  },
  later: mustKnow(() => seen.sendRest()),
};

/** Asks the server. False when it has no answer. */
export const requestRedDot = (): Promise<boolean> => seen.read();

/** The positions that the player has seen. */
export const GetRedDotInfo = (type: RedDotType): readonly number[] => seen.values[type];

/** Marks positions as seen, for good. */
export const ChangeRedDotInfo = (type: RedDotType, positions: readonly number[]): Promise<boolean> =>
  seen.change(type, (before) => [...new Set([...before, ...positions])]);

/** The positions of the flags that are set. */
export function getOnePositions(words: readonly number[]): number[] {
  return words.flatMap((word, index) =>
    Array.from({ length: FLAGS }, (_, bit) => ((word >> bit) & 1 ? index * FLAGS + bit + 1 : 0)).filter(Boolean),
  );
}

/** The flags at these positions, 30 to a number. */
export function createIntegerArray(positions: readonly number[]): number[] {
  const words = Array<number>(Math.ceil(Math.max(0, ...positions) / FLAGS)).fill(0);
  for (const position of positions) words[Math.floor((position - 1) / FLAGS)]! |= 1 << ((position - 1) % FLAGS);
  return words;
}
