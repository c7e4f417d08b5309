import { toBase64 } from '#schema/base64';
import { utf8Of } from '#schema/bytes';
import { bytesOf } from '#schema/message';

/** Takes bytes, or a text whose characters are one byte each. */
export const base64_encode = (data: Uint8Array | string): string =>
  toBase64(typeof data === 'string' ? Uint8Array.from(data.split(''), (sign) => sign.charCodeAt(0)) : data);

/** A message as the field `info` of a request carries it. */
export const encodePb = (message: object): string => toBase64(bytesOf(message));

/** The bytes of a record that is enciphered on its way: its JSON text, in characters that are one byte each. */
export const textToUint8Array = (value: unknown): Uint8Array => utf8Of(encodeURIComponent(JSON.stringify(value)));
