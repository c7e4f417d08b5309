import { Log } from '#core/log';
import { machine, stage } from '#engine';
import { SECOND } from '#schema/times';
import type { AppApi } from '../app-api';
import type { FriendCall, Host, ShareCard } from '../host';
import { screenshot } from './album';
import type { ShowAndHide } from './show-and-hide';

/** Players who are back from sharing in fewer seconds than this can hardly have shared. */
export const SHARE_CALLBACK_TIME = 3;
/** The chance that such players are believed all the same. */
export const SHARE_CALLBACK_RATE = 0;

/** Tells the player how sharing with a friend went. */
export function watchFriends(app: AppApi): void {
  app.tryCall('onInteractiveStorageModified', (key: string) => Log.Info('onInteractiveStorageModified', key));
  const toast: FriendCall = ({ success }) =>
    app.call('showToast', { title: success ? '分享成功' : '分享失败', icon: 'none', duration: 2 * SECOND });
  app.tryCall('onShareMessageToFriend', toast);
}

/**
 * Fills the app's own menu for sharing. `look` has further options for it. Each of the `ways` asks for the card when
 * the player taps it.
 */
export function fillShareMenu(app: AppApi, look: object, ways: Record<string, ShareCard>): void {
  if (!app.part('showShareMenu')) return;
  app.tryCall('showShareMenu', { withShareTicket: true, ...look });
  for (const [way, card] of Object.entries(ways)) {
    app.tryCall(way, () => ({ title: card.title, imageUrl: card.imageUrl, query: card.query }));
  }
}

/** The same card for all ways of sharing. */
export const forEverybody = (card: ShareCard) => ({
  onShareAppMessage: card,
  onShareTimeline: card,
  onShareChat: card,
});

/** For apps that tell how sharing went. */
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

/** A share that counts when the player comes back. In another app it counts at once, as "local". */
export interface JudgedShare {
  title: string;
  imageUrl: string;
  query?: string;
  /** Whether players who come back too soon are told to share again. */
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
