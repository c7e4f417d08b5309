import { assets, Letters } from '#engine';
import { Log } from '../log';

/** Loads the letters that only players' own texts need. Until they are here, the device's font stands in. */
export function bringTypedLetters(): void {
  assets.load('letters/typed', Letters).catch((error) => Log.Warn('字体加载失败', error));
}
