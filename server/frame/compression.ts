import { brotliCompressSync, constants, gzipSync } from 'node:zlib';

/** A body with fewer bytes fits into one packet as it is. */
const SMALL = 1024;
/** Pictures, sounds and fonts are compressed already. */
const packed = /^(image\/(?!svg)|audio\/|font\/woff)/;

/** The best encoding first. Brotli's highest grades would take seconds for the game's script. */
const encoders = {
  br: (bytes: Uint8Array) => brotliCompressSync(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } }),
  gzip: (bytes: Uint8Array) => gzipSync(bytes),
};
type Encoding = keyof typeof encoders;

/** The best encoding that the client accepts for a body; none if compressing it gains nothing. */
export function encodingFor(accepted: string, kind: string, size: number): Encoding | undefined {
  if (size < SMALL || packed.test(kind)) return undefined;
  const names = accepted.split(',').flatMap((each) => (/;\s*q=0(\.0*)?\s*$/.test(each) ? [] : each.match(/\w+/)?.[0]));
  return (Object.keys(encoders) as Encoding[]).find((name) => names.includes(name));
}

export const compress = (bytes: Uint8Array, encoding: Encoding): Uint8Array => encoders[encoding](bytes);
