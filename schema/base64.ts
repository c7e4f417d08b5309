import protobuf from 'protobufjs/minimal.js';

const { base64 } = protobuf.util;

export function toBase64(bytes: Uint8Array): string {
  return base64.encode(bytes, 0, bytes.length);
}

/** Gives nothing for a text that is no base64. */
export function fromBase64(text: string): Uint8Array | undefined {
  if (!base64.test(text)) return undefined;
  const bytes = new Uint8Array(base64.length(text));
  base64.decode(text, bytes, 0);
  return bytes;
}
