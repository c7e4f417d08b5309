import { sha256 } from '@noble/hashes/sha2.js';
import { toBase64 } from './base64';
import { utf8Of } from './bytes';

/**
 * What WeChat and a game's server know of an account, and its client doesn't. The real one is agreed at each login; the
 * fake host and the local server derive theirs from the account's name. The game itself never imports this.
 */
export function sessionKeyOf(account: string): { bytes: Uint8Array; text: string } {
  const bytes = sha256(utf8Of(`session of ${account}`)).slice(0, 16);
  return { bytes, text: toBase64(bytes) };
}
