import { Log } from '#core/log';
import { machine } from '#engine';
import { SECOND } from '#schema/times';
import type { Answers, AppApi } from '../app-api';
import type { Setting } from './profile';

/** The canvas of a mini-game. It can save itself as a file. */
interface Screen {
  width: number;
  height: number;
  toTempFilePathSync(options: object): string;
  toTempFilePath(options: object & Answers<{ tempFilePath?: string }>): void;
}

export const screen = () => machine().canvas as unknown as Screen | null;

/** The path of a file with what the screen shows; empty when that fails. */
export function screenshot(options: object): string {
  try {
    return screen()!.toTempFilePathSync(options);
  } catch (error) {
    Log.Warn('截图失败', error);
    return '';
  }
}

/** Like `screenshot`, but without holding up the game. */
export async function screenshotAsync(options: object): Promise<string> {
  try {
    const { tempFilePath } = await new Promise<{ tempFilePath?: string }>((success, fail) =>
      screen()!.toTempFilePath({ ...options, success, fail }),
    );
    return tempFilePath ?? '';
  } catch (error) {
    Log.Warn('截图失败', options, error);
    return '';
  }
}

/** All of the screen, from its corner. */
export const wholeScreen = (fileType: 'jpg' | 'png') => ({ x: 0, y: 0, fileType, quality: '1.0' });

/** How an app lets the game into the player's album, and what the player reads. */
interface Album {
  /** The right that the game needs, and the title of the question to players who have refused it before. */
  right?: { scope: string; title: string; look?: object };
  thanks: string;
  regret?: string;
}

export const THANKS = '截图已保存至相册,快快分享吧';

/** The right as WeChat names it. `title` names the app in the question. */
export const albumRight = (title: string): Album['right'] => ({
  scope: 'scope.writePhotosAlbum',
  title,
  look: { cancelColor: '#666', confirmColor: '#666' },
});

/** Saves a picture to the player's album and says so. Resolves when that is over, even if it failed. */
export async function saveImage(app: AppApi, filePath: string, { right, thanks, regret }: Album): Promise<void> {
  if (!filePath || (right && !(await hasRight(app, right).catch(() => false)))) return;
  if (await app.attempt('saveImageToPhotosAlbum', { filePath })) {
    app.tryCall('showToast', { title: thanks, icon: 'none', duration: 1.5 * SECOND });
  } else if (regret) app.tryCall('showToast', { title: regret, icon: 'none', duration: SECOND });
}

async function hasRight(app: AppApi, { scope, title, look }: NonNullable<Album['right']>): Promise<boolean> {
  if (await app.attempt('authorize', { scope })) return true;
  const { confirm } = await app.ask<{ confirm: boolean }>('showModal', {
    title,
    content: '保存到相册需要您的授权，请给予我们授权',
    showCancel: true,
    confirmText: '去授权',
    ...look,
  });
  return confirm && Boolean((await app.ask<Setting>('openSetting')).authSetting?.[scope]);
}

/** The album of JD and QQ, where the game stands still while it takes the picture. */
export function quickAlbum(app: AppApi, title: string) {
  const save = (path: string) => saveImage(app, path, { right: albumRight(title), thanks: THANKS });
  const getTempFilePath = () => screenshot(wholeScreen('jpg'));
  return { saveImage: save, getTempFilePath, savePng: () => save(getTempFilePath()) };
}
