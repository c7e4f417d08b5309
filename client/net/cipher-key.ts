import type { CipherKey } from '#schema/cipher';
import { Refused } from './http';
import { get } from './server';

let key: Promise<CipherKey> | undefined;

/** The key with which client and game server encrypt their messages. It is fetched once. */
export function getCipherKey(): Promise<CipherKey> {
  key ??= fetchKey().catch((error) => {
    clearWXEncryptInfo();
    throw error;
  });
  return key;
}

/** Forgets the key, when another player logs in or the server says that the key is old. */
export function clearWXEncryptInfo(): void {
  key = undefined;
}

async function fetchKey(): Promise<CipherKey> {
  const reply = await get<CipherKey>({ url: '/mibo/v1/game/cipher_key' });
  if (reply?.err_code) throw new Refused(reply.err_code);
  if (!reply?.data?.version) throw new Error('The server gave no key');
  return reply.data;
}
