/**
 * Turns bytes into base64 text and back, three bytes to four letters, with `=` filling up the last
 * group.
 */
const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const VALUES = new Map([...LETTERS].map((letter, value) => [letter, value]));

export function toBase64(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += 3) {
    const bits = (bytes[at]! << 16) | ((bytes[at + 1] ?? 0) << 8) | (bytes[at + 2] ?? 0);
    for (const shift of [18, 12, 6, 0]) text += LETTERS[(bits >> shift) & 63];
  }
  // One byte 0x41 gives "QQAA" above; two bytes are missing, so the end becomes "QQ==".
  const missing = (3 - (bytes.length % 3)) % 3;
  return text.slice(0, text.length - missing) + '='.repeat(missing);
}

/** Gives nothing for a text that is no base64. */
export function fromBase64(text: string): Uint8Array | undefined {
  if (text.length % 4 !== 0) return undefined;
  const missing = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0;
  const bytes = new Uint8Array((text.length / 4) * 3 - missing);
  let bits = 0;
  let at = 0;
  for (let index = 0; index < text.length - missing; index++) {
    const value = VALUES.get(text[index]!);
    if (value === undefined) return undefined;
    // Older bits may fall off the top after many letters. That does no harm, as a byte needs only
    // the last 12 bits at most.
    bits = (bits << 6) | value;
    // Of each four letters, all but the first complete a byte.
    if (index % 4 > 0) bytes[at++] = bits >> (6 - 2 * (index % 4));
  }
  return bytes;
}
