import { Log } from '#core/log';
import { AppApi } from '#host/app-api';

const wx = new AppApi('wx');

/** Opens the menu in which WeChat shares a picture. True when the player did. */
export async function shareImage(url: string): Promise<boolean> {
  if (!wx.part('showShareImageMenu')) return false;
  try {
    const { statusCode, tempFilePath: path } = await wx.ask<{ statusCode: number; tempFilePath: string }>(
      'downloadFile',
      { url },
    );
    if (statusCode !== 200) return false;
    await wx.ask('showShareImageMenu', { path, needShowEntrance: true, style: 'v2' });
    return true;
  } catch (error) {
    Log.Warn('图片分享失败', error);
    return false;
  }
}
