import { toBase64 } from '#schema/base64';
import { bytesOf } from '#schema/message';

/** A message as the field `info` of a request carries it. */
export const encodePb = (message: object): string => toBase64(bytesOf(message));

/** The bytes of a record that is enciphered on its way: its JSON text, in signs that are one byte each. */
export const textToUint8Array = (value: unknown): Uint8Array =>
  new TextEncoder().encode(encodeURIComponent(JSON.stringify(value)));
