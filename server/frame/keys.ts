import { randomBytes, randomInt } from 'node:crypto';
import { applyCipher, type CipherKey } from '#schema/cipher';
import { Refusal, refusals } from './refusal';
import type { Store, Table } from './store';

/** Each player's cipher key: random, made when it is first needed, and kept. */
export class Keys {
  private readonly table: Table<CipherKey>;

  constructor(store: Store) {
    this.table = store.table('keys');
  }

  of(uid: string): CipherKey {
    const text = (size: number) => randomBytes(size).toString('base64');
    // The version is random, so that a client with a key from a deleted store learns that it is old.
    const make = () => ({ version: randomInt(1, 2 ** 31), key: text(32), vector: text(16) });
    return this.table.get(uid) ?? this.table.update(uid, make);
  }

  /** Enciphers and deciphers, for a player who has this version of the key. */
  apply(uid: string, version: number, bytes: Uint8Array): Uint8Array {
    const key = this.table.get(uid);
    if (key?.version !== version) throw new Refusal(refusals.keyInvalid, 'The key is old.');
    return applyCipher(key, bytes);
  }
}
