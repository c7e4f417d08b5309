import { Log } from '#core/log';
import { machine, stage } from '#engine';
import type { AppApi } from '../app-api';
import type { FriendCall, Host, ShareCard } from '../host';
import { screenshot } from './album';
import type { ShowAndHide } from './show-and-hide';

/** Who is back from sharing in fewer seconds can hardly have shared. */
export const SHARE_CALLBACK_TIME = 3;
/** The chance that they are believed all the same. */
export const SHARE_CALLBACK_RATE = 0;

/** Tells the player how that went, whoever else listens. */
export function watchFriends(app: AppApi): void {
  app.tryCall('onInteractiveStorageModified', (key: string) => Log.Info('onInteractiveStorageModified', key));
  const toast: FriendCall = ({ success }) =>
    app.call('showToast', { title: success ? '分享成功' : '分享失败', icon: 'none', duration: 2000 });
  app.tryCall('onShareMessageToFriend', toast);
}

/** Fills the app's own menu. `look` is what it wants to know besides; each of the `ways` asks for the card when it is tapped. */
export function fillShareMenu(app: AppApi, look: object, ways: Record<string, ShareCard>): void {
  if (!app.part('showShareMenu')) return;
  app.tryCall('showShareMenu', { withShareTicket: true, ...look });
  for (const [way, card] of Object.entries(ways)) {
    app.tryCall(way, () => ({ title: card.title, imageUrl: card.imageUrl, query: card.query }));
  }
}

/** One card, whoever it is for. */
export const forEverybody = (card: ShareCard) => ({
  onShareAppMessage: card,
  onShareTimeline: card,
  onShareChat: card,
});

/** Shares by an app that tells how it went. */
export const shareAndHear =
  (app: AppApi): Host['share'] =>
  (card, told) =>
    app.call('shareAppMessage', { ...card, success: () => told(true), fail: () => told(false) });

/** Shares a picture; without one, what the screen shows. */
export function sharePicture(app: AppApi, title: string, imageUrl?: string): void {
  if (!app.isOwn) return;
  app.call('shareAppMessage', {
    title,
    imageUrl: imageUrl || screenshot({ destHeight: (stage.visible.width * 4) / 5 }),
  });
}

/** A share whose outcome the player's return decides. In another app it is done at once, and that is "local". */
export interface JudgedShare {
  title: string;
  imageUrl: string;
  query?: string;
  /** Whether a return that comes too soon is questioned. */
  validate?: boolean;
  success?(how?: 'local'): void;
  fail?(): void;
  complete?(how?: 'local'): void;
}

export function shareWithCallBack(app: AppApi, lists: ShowAndHide, share: JudgedShare): void {
  const { title, imageUrl, query = '', validate = true, success, fail, complete } = share;
  if (!app.isOwn) {
    success?.('local');
    complete?.('local');
    return;
  }
  const leftAt = machine().date();
  lists.setOnShowOnce(() => {
    const isHasty = validate && machine().date() - leftAt < SHARE_CALLBACK_TIME * 1000;
    if (isHasty && Math.random() >= SHARE_CALLBACK_RATE) {
      const question = { title: '提示', content: '分享失败，请分享到群！', confirmText: '重试', showCancel: false };
      app.call('showModal', { ...question, success: () => success?.(), fail: () => fail?.() });
      return;
    }
    success?.();
    complete?.();
  });
  app.call('shareAppMessage', { title, imageUrl, query });
}

/** Opens the menu in which the app shares a picture of the web. True when the player did. */
export async function showShareImageMenu(app: AppApi, url: string): Promise<boolean> {
  if (!app.part('showShareImageMenu')) return false;
  const file = await app
    .ask<{ statusCode: number; tempFilePath: string }>('downloadFile', { url })
    .catch((error) => Log.Warn('图片下载失败', error));
  if (file?.statusCode !== 200) return false;
  return app.attempt('showShareImageMenu', { path: file.tempFilePath, needShowEntrance: true, style: 'v2' });
}
