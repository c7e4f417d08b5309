/** UTF-16 units that are turned into text at once. */
const BATCH = 4096;

// biome-ignore lint/style/noRestrictedGlobals: the decoder of browsers is many times as fast as ours.
const decoder = 'TextDecoder' in globalThis ? new TextDecoder() : null;

/** The text of a file in UTF-8. Damaged bytes become the replacement character. */
export const textOf = (bytes: Uint8Array): string => (decoder ? decoder.decode(bytes) : decodeByHand(bytes));

/** @internal */
export function decodeByHand(bytes: Uint8Array): string {
  let text = '';
  const units = new Uint16Array(BATCH + 1);
  let count = 0;
  for (let at = 0; at < bytes.length; ) {
    let code = bytes[at++]!;
    if (code >= 0x80) {
      let more = code >= 0xf0 ? 3 : code >= 0xe0 ? 2 : 1;
      const begins = code >= 0xc2 && code <= 0xf4;
      code &= 0x3f >> more;
      for (; begins && more > 0 && bytes[at]! >> 6 === 2; more--) code = (code << 6) | (bytes[at++]! & 63);
      if (more > 0 || code > 0x10ffff) code = 0xfffd;
    }
    if (code > 0xffff) units[count++] = 0xd7c0 + (code >> 10);
    units[count++] = code > 0xffff ? 0xdc00 + (code & 0x3ff) : code;
    if (count < BATCH && at < bytes.length) continue;
    text += Reflect.apply(String.fromCharCode, null, units.subarray(0, count));
    count = 0;
  }
  return text.replace(/^\ufeff/, '');
}
