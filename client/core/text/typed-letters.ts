import { assets, Letters } from '#engine';
import { Log } from '../log';

/** Fetches the signs that only players write with. Until they are here, the device's own letters stand in. */
export function bringTypedLetters(): void {
  assets.load('letters/typed', Letters).catch((error) => Log.Warn('字体加载失败', error));
}
