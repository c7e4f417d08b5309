export function joinBytes(head: ArrayLike<number>, rest: Uint8Array): Uint8Array {
  const bytes = new Uint8Array(head.length + rest.length);
  bytes.set(head);
  bytes.set(rest, head.length);
  return bytes;
}

/** A text in UTF-8. Half a character, which a cut text may have, becomes the replacement character. */
export function utf8Of(text: string): Uint8Array {
  const bytes: number[] = [];
  for (const sign of text) {
    const found = sign.codePointAt(0)!;
    const code = found >= 0xd800 && found < 0xe000 ? 0xfffd : found;
    const more = code < 0x80 ? 0 : code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    bytes.push([0, 0xc0, 0xe0, 0xf0][more]! | (code >> (6 * more)));
    for (let left = more - 1; left >= 0; left--) bytes.push(0x80 | ((code >> (6 * left)) & 63));
  }
  return Uint8Array.from(bytes);
}
