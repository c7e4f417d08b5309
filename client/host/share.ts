import { getEnvConfig, isDasmirCN, isDasmirOS } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { getUserData } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { dayOf } from '#core/time/dates';
import { page } from '#engine';
import type { ShareCard } from './host';
import { host } from './hosts';
import { NativeBridge } from './native-app';

interface Outcome {
  success?: () => void;
  fail?: () => void;
}

interface ShareOptions extends Outcome {
  title: string;
  imageUrl: string;
  query?: string;
  /** Whether somebody wants to know how it went. Else it counts as done at once. */
  validate?: boolean;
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
/** Apps whose links tell who shares. */
const naming = [Platform.wx, Platform.xhs, Platform.jd];
/** Apps whose links tell an invitation. */
const inviting = [...naming, Platform.qq, Platform.tt];

/** From one to so many. */
const dice = (sides: number): number => Math.floor(Math.random() * sides) + 1;
const pictureAt = (path: string): string => `${getEnvConfig().cfgHost}images/${path}`;

/** Shares the game with the player's friends, in whichever way the app has for it. */
class ShareService {
  /** The invitation that goes along. */
  shareId: string | null = null;
  private returned = () => {};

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
    const today = dayOf(DateManager.instance.serverTime);
    if (today >= '20250923' && today < '20250930') {
      card.title = '登录游戏，抽大奖';
      card.imageUrl = pictureAt(`share-picture/mibo-prize-${dice(2)}.png`);
    }
    return ownPicture(card);
  }

  /** A text by its key or as it is, with a picture by its name. */
  buildShareParams(words: string, picture: string): { title: string; imageUrl: string } {
    return ownPicture({ title: I18n.instance.trans(words) || words, imageUrl: pictureAt(`${picture}.jpg`) });
  }

  /** Opens the app's way to share. At most one of the two is called, and neither where the app tells nothing. */
  initiativeShare({ title, imageUrl, query = '', validate = false, success, fail }: ShareOptions): void {
    const app = host();
    page.off('show', this.returned);
    let isOpen = true;
    const tell = (isShared: boolean): void => {
      if (isOpen) (isShared ? success : fail)?.();
      isOpen = false;
      page.off('show', this.returned);
    };
    this.returned = () => tell(true);
    if (!validate || !app.share) tell(true);
    else if (app.trustsReturn) page.on('show', this.returned);
    app.share?.({ title, imageUrl, ...this.link(query) }, tell);
  }

  /** Shares one of our cards. */
  shareMethod(outcome: Outcome = {}): void {
    this.initiativeShare({ ...this.getShareParams(), ...outcome, validate: true });
  }

  /** Shares a picture by its name, where the app can. */
  customCommonShare2({ title = '', imgId = 'wx_1', queryKey }: { title?: string; imgId?: string; queryKey?: string }) {
    if (this.canShare) this.initiativeShare({ title, imageUrl: pictureAt(`${imgId}.jpg`), query: queryKey });
  }

  /** Invites to a table of mahjong. */
  shareMahjong(room: string): void {
    if (![Platform.wx, Platform.qq].includes(getPlatform())) return;
    const query = `mahjongRId=${room}`;
    this.initiativeShare({ title: '谁来和我大战三百回合？', imageUrl: pictureAt('wx_mj.jpg'), query });
  }

  /** What whoever opens the card brings along. */
  private link(query: string): Pick<ShareCard, 'query' | 'path'> {
    const platform = getPlatform();
    const time = `ts=${DateManager.instance.serverTime}`;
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
  if (![Platform.android, Platform.ios].includes(getPlatform())) return { title, imageUrl };
  if (isDasmirOS()) return { title, imageUrl: pictureAt(`os_${dice(5)}.png`) };
  const isOfficial = release.officialChannels.includes(NativeBridge.loginInfo?.channelNo ?? '');
  return { title, imageUrl: isDasmirCN() ? pictureAt(`app_${isOfficial ? '' : '0_'}${dice(8)}.jpg`) : imageUrl };
}

export const Share = new ShareService();
