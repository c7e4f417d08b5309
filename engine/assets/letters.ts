import { renewTexts } from '../views/text-view';
import { addLetters, leaveOut } from '../views/typeset';
import { Asset } from './asset';
import type { Assets } from './assets';
import { download } from './download';

/** Rare letters of the game's font. Once they are loaded, they stay. */
export class Letters extends Asset {
  /** From now on texts use the system's font. This is for languages of which the game's font has only some letters. */
  static leaveToSystem(): void {
    leaveOut('game');
    renewTexts();
  }

  /** @internal */
  static async load(path: string, from: Assets): Promise<Letters> {
    const address = from.addressOf(path, 'woff2');
    await download(address, () => addLetters('game', address));
    renewTexts();
    return new Letters();
  }
}
