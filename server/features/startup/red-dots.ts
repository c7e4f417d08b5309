/*
 * Keeps one number per red dot type for each player: one message stores a value, the other reads
 * them all back as a list, with the types made numbers again.
 */
import { C2LS_ReadRedDot, C2LS_RedDotInfo, LS2C_ReadRedDot_Ack, LS2C_RedDotInfo_Ack } from '#messages/player';
import type { Feature } from '../../services/feature';

/** Remembers what players have seen, so that no red dot comes back on another device. */
export const redDots: Feature = ({ messages, store }) => {
  const table = store.table<Record<number, number[]>>('redDots');

  messages.on('logic', C2LS_RedDotInfo, (_, { uid }) => {
    const seen = Object.entries(table.get(uid) ?? {});
    return new LS2C_RedDotInfo_Ack({
      code: LS2C_RedDotInfo_Ack.AckCode.Success,
      redDots: seen.map(([type, value]) => ({ type: Number(type), value })),
    });
  });

  messages.on('logic', C2LS_ReadRedDot, ({ type, value }, { uid }) => {
    // A new value replaces the old one of the same type, even if it is lower; other types stay.
    table.update(uid, (seen) => ({ ...seen, [type]: value }));
    return new LS2C_ReadRedDot_Ack({ code: LS2C_ReadRedDot_Ack.AckCode.Success });
  });
};
