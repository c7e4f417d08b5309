// Nothing in the game uses this.

import { Log } from '#core/log';
import { joinBytes } from '#schema/bytes';

const HEAD = 16;
/** The index has two words of 32 bits. */
const WORD = 2 ** 32;

/** A frame with a long head: version, index and code, the high byte of each first. The gateway's is in `#schema/frame`. */
export const MsgPacker = {
  encode(data: Uint8Array, ver: number, index: number, code: number): Uint8Array {
    const head = new DataView(new ArrayBuffer(HEAD));
    head.setInt32(0, ver);
    head.setInt32(4, Math.floor(index / WORD));
    head.setUint32(8, index);
    head.setInt32(12, code);
    return joinBytes(new Uint8Array(head.buffer), data);
  },

  /** When the bytes are too short for the head, the missing ones count as 0. */
  decode(bytes: Uint8Array): { ver: number; index: number; code: number; data: Uint8Array } {
    const head = new DataView(new ArrayBuffer(HEAD));
    new Uint8Array(head.buffer).set(bytes.subarray(0, HEAD));
    Log.Info(head, bytes.length);
    return {
      ver: head.getInt32(0),
      index: head.getInt32(4) * WORD + head.getUint32(8),
      code: head.getInt32(12),
      data: bytes.slice(HEAD),
    };
  },
};
