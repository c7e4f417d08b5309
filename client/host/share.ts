import { getEnvConfig, isDasmirCN, isDasmirOS } from '#core/environment/data-env';
import { getPlatform, isNativeApp, isPlatform, Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { dayOf } from '#core/time/dates';
import { machine } from '#engine';
import type { ShareCard } from './host';
import { host } from './hosts';
import { NativeBridge } from './native/native-bridge';
import { offOnShow, offShareMessageToFriend, setOnShareMessageToFriend, setOnShow } from './share-callbacks';

interface Outcome {
  success?: () => void;
  fail?: () => void;
}

interface ShareOptions extends Outcome {
  title: string;
  imageUrl: string;
  query?: string;
  /** Whether the caller wants to know how it went. Otherwise it counts as done at once. */
  validate?: boolean;
  /** Called after an outcome that the app hasn't told itself; with false when nothing was shared. */
  complete?: (isShared: boolean) => void;
}

/** A card with a picture of the caller's choice. */
interface CustomCard {
  title?: string;
  imgId?: string | number;
  queryKey?: string | number;
}

const sharers = [
  Platform.wx,
  Platform.qq,
  Platform.ios,
  Platform.android,
  Platform.tt,
  Platform.xhs,
  Platform.hw,
  Platform.jd,
];
/** Apps with chats into which players send cards of all kinds. */
const chatting = [Platform.wx, Platform.qq];
/** Apps in which a share counts as failed when the player comes back before the app has told the outcome. */
const doubting = [Platform.qq, Platform.ks];
/** Apps whose links tell who shares. */
const naming = [Platform.wx, Platform.xhs, Platform.jd];
/** Apps whose links carry an invitation. */
const inviting = [...naming, Platform.qq, Platform.tt, Platform.web];

/** A random number from 1 to `sides`. */
const dice = (sides: number): number => Math.floor(Math.random() * sides) + 1;
const pictureAt = (path: string): string => `${getEnvConfig().cfgHost}images/${path}`;

/** Shares the game with the player's friends, in the way of the app that it runs in. */
class ShareService {
  private invitation: string | null = null;

  /** The invitation that shared links carry. */
  get shareId(): string | null {
    return this.invitation;
  }
  set shareId(id: string | null) {
    Log.Info('设置分享id', id);
    this.invitation = id;
  }

  get canShare(): boolean {
    return sharers.includes(getPlatform());
  }

  /** Fills the card of the app's own menu. */
  init(): void {
    host().setOnShareAppMessage?.({ ...this.getShareParams(), query: '1' });
  }

  /** One of our texts, and one of our pictures. */
  getShareParams(): { title: string; imageUrl: string } {
    const text = dice(13);
    // Four numbers have no text.
    const key = `share_text_${[5, 8, 10, 12].includes(text) ? 2 : text}`;
    const card = { title: I18n.instance.trans(key), imageUrl: pictureAt(`wx_${dice(13)}.jpg`) };
    const today = dayOf(machine().date());
    if (today >= '20250923' && today < '20250930') {
      card.title = '登录游戏，抽大奖';
      card.imageUrl = pictureAt(`share-picture/mibo-prize-${dice(2)}.png`);
    }
    return ownPicture(card);
  }

  /** A text by its key or as it is, with a picture by its name. */
  buildShareParams(words: string, picture: string): { title: string; imageUrl: string } {
    const title = I18n.instance.has(words) ? I18n.instance.trans(words) : words;
    return ownPicture({ title, imageUrl: pictureAt(`${picture}.jpg`) });
  }

  /**
   * Opens the app's way to share. At most one of `success` and `fail` is called, and neither when the app doesn't tell
   * how it went. Without `once`, the player's return decides in every app, unless the app has told the outcome before.
   */
  initiativeShare(options: ShareOptions, once = true): void {
    const { title, imageUrl, query = '', validate = false, success, fail, complete } = options;
    const app = host();
    const link = this.link(query);
    this.clear();
    if (isPlatform(Platform.web)) {
      // A browser shares nothing: a developer takes the link from the log.
      Log.Info('share query', link.query);
      success?.();
      complete?.(false);
      return;
    }
    let isOpen = true;
    const tell = (isShared: boolean): void => {
      if (!isOpen) return;
      isOpen = false;
      Log.Info(isShared ? '分享完成' : '分享失败', Platform[getPlatform()]);
      this.clear();
      (isShared ? success : fail)?.();
    };
    const judge = (isShared: boolean): void => {
      tell(isShared);
      complete?.(isShared);
    };
    setOnShareMessageToFriend((result) => tell(Boolean(result.success)));
    if (!app.endsEveryShare) {
      if (!validate) judge(true);
      else if (app.trustsReturn || !once) setOnShow(() => judge(!doubting.includes(getPlatform())));
    }
    app.share?.({ title, imageUrl, ...link }, tell);
  }

  /** Shares one of our cards. */
  shareMethod(outcome: Pick<ShareOptions, keyof Outcome | 'complete'> = {}): void {
    this.initiativeShare({ ...this.getShareParams(), ...outcome, validate: true });
  }

  /** Shares one of our cards. The card says that it was shared for a reward. */
  getRewardShare(outcome: Outcome): void {
    this.initiativeShare({ ...this.getShareParams(), ...outcome, query: '2', validate: true });
  }

  /** Shares one of our pictures by its number, in WeChat and QQ. */
  customCommonShare({ imgId = 1, ...card }: CustomCard): void {
    if (chatting.includes(getPlatform())) this.customCommonShare2({ ...card, imgId: `wx_${imgId}` });
  }

  /** Shares a picture by its name, where the app can. */
  customCommonShare2({ title = '', imgId = 'wx_1', queryKey = '' }: CustomCard): void {
    if (this.canShare) this.initiativeShare({ title, imageUrl: pictureAt(`${imgId}.jpg`), query: `${queryKey}` });
  }

  /** Invites to a table of mahjong. */
  shareMahjong(room: string): void {
    this.customCommonShare({ title: '谁来和我大战三百回合？', imgId: 'mj', queryKey: `mahjongRId=${room}` });
  }

  /** Stops listening to a share, when it has its outcome or the next one begins. */
  private clear(): void {
    offOnShow();
    offShareMessageToFriend();
  }

  /** What players who open the card bring along. */
  private link(query: string): Pick<ShareCard, 'query' | 'path'> {
    const platform = getPlatform();
    const time = `ts=${machine().date()}`;
    const parts = [
      query,
      time,
      naming.includes(platform) && `openId=${getUserData().openid}`,
      inviting.includes(platform) && this.shareId && `shareId=${this.shareId}`,
    ];
    return {
      query: parts.filter(Boolean).join('&'),
      ...(platform === Platform.xhs && { path: `/?${time}&shareId=${this.shareId}` }),
    };
  }
}

/** The partner's apps have pictures of their own. */
function ownPicture({ title, imageUrl }: { title: string; imageUrl: string }) {
  if (!isNativeApp()) return { title, imageUrl };
  if (isDasmirOS()) return { title, imageUrl: pictureAt(`os_${dice(5)}.png`) };
  const { isOfficial } = NativeBridge;
  return { title, imageUrl: isDasmirCN() ? pictureAt(`app_${isOfficial ? '' : '0_'}${dice(8)}.jpg`) : imageUrl };
}

export const Share = new ShareService();
