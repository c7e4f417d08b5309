import { cbc } from '@noble/ciphers/aes.js';
import { fromBase64 } from './base64';

/** The key with which a player and the server encipher messages. The server sends it after the login. */
export interface CipherKey {
  /** Travels beside each enciphered message, so that the server finds the key again. */
  version: number;
  /** The AES key in base64. */
  key: string;
  /** The first block of the key stream in base64, 16 bytes. */
  vector: string;
}

/** Enciphers clear bytes and deciphers enciphered ones: AES in OFB mode, which keeps the length. */
export function applyCipher({ key, vector }: CipherKey, bytes: Uint8Array): Uint8Array {
  const [keyBytes, vectorBytes] = [fromBase64(key), fromBase64(vector)];
  if (!keyBytes || !vectorBytes) throw new Error('The cipher key is damaged');
  // CBC over zeros gives the key stream of OFB: each block is the one before, enciphered again.
  const zeros = new Uint8Array(Math.ceil(bytes.length / 16) * 16);
  const stream = cbc(keyBytes, vectorBytes, { disablePadding: true }).encrypt(zeros);
  return bytes.map((byte, index) => byte ^ stream[index]!);
}
