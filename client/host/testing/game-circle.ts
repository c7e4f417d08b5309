import { cbc } from '@noble/ciphers/aes.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { toBase64 } from '#schema/base64';
import { sessionKeyOf } from '#schema/session-key';

/** What a player has done in the game's circle in WeChat. Like the real app, the fake gives it encrypted or signed. */
export class GameCircle {
  /** The account that logs in. */
  account = 'player';
  /** By the type of data: 1 has joined, 4 likes, 5 comments, 6 posts of today. */
  private readonly counts: Record<number, number> = {};

  /** Sets how much the player has done so far. */
  count(counts: Record<number, number>): void {
    Object.assign(this.counts, counts);
  }

  sign(rawData: string): string {
    return bytesToHex(sha1(utf8ToBytes(rawData + sessionKeyOf(this.account).text)));
  }

  data(types: readonly { type: number }[]): { encryptedData: string; iv: string } {
    const dataList = types.map((dataType) => ({ dataType, value: this.counts[dataType.type] ?? 0 }));
    const iv = Uint8Array.from({ length: 16 }, () => Math.random() * 256);
    const locked = cbc(sessionKeyOf(this.account).bytes, iv).encrypt(utf8ToBytes(JSON.stringify({ dataList })));
    return { encryptedData: toBase64(locked), iv: toBase64(iv) };
  }
}
