import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { machine, stage } from '#engine';
import { systemInfo } from '../family/system';
import type { RewardedVideo } from '../family/video';
import { tt } from './tt';

/**
 * An advertisement, by the id of its ad unit. The app has only one of each kind, so only the latest caller hears of it.
 */
interface AdRequest {
  id?: string;
  success?(): void;
  fail?(): void;
}

interface Banner extends Pick<RewardedVideo, 'show' | 'onLoad' | 'onError'> {
  hide(): void;
}

interface Panel {
  show(): Promise<unknown> | undefined;
  hide(): Promise<unknown> | undefined;
}

let video: RewardedVideo | undefined;
let banner: Banner | undefined;
let panel: Panel | undefined;
const latest: Record<'video' | 'banner', AdRequest> = { video: {}, banner: {} };

/** Shows an advertisement. `onError` hears of failures, so the rejection can be ignored. */
const show = (ad: Pick<RewardedVideo, 'show'>) => void Promise.resolve(ad.show()).catch(() => {});

/**
 * Shows a new advertisement when it has loaded. After that the app loads the next one by itself, which must wait until
 * somebody asks for it.
 */
function showFirst(ad: Pick<RewardedVideo, 'show' | 'onLoad'>): void {
  let isShown = false;
  ad.onLoad(() => {
    if (!isShown) show(ad);
    isShown = true;
  });
}

async function calmly(act: () => unknown): Promise<void> {
  try {
    await act();
  } catch (error) {
    Log.Info('游戏推荐组件不可用', error);
  }
}

/** Videos, the banner, and the app's recommendations of other games. */
export const advertisements = {
  rewardVideoAd(request: AdRequest): void {
    latest.video = request;
    if (video) {
      show(video);
      return;
    }
    video = tt.call<RewardedVideo>('createRewardedVideoAd', { adUnitId: request.id });
    showFirst(video);
    video.onError(() => latest.video.fail?.());
    video.onClose((result) => (result?.isEnded ? latest.video.success : latest.video.fail)?.());
  },

  showBannerAd(request: AdRequest = {}): void {
    latest.banner = request;
    if (banner) {
      show(banner);
      return;
    }
    const style = { left: 0, top: stage.visible.height, width: 300 };
    banner = tt.call<Banner>('createBannerAd', { adUnitId: request.id, adIntervals: 30, style });
    showFirst(banner);
    banner.onError(() => latest.banner.fail?.());
  },
  hideBannerAd: (): void => banner?.hide(),

  /** Opens the app's list of more games. On iPhones that isn't allowed. */
  gameBox(): void {
    if (!tt.isOwn) return;
    for (const event of ['onMoreGamesModalClose', 'onNavigateToMiniGameBox']) {
      tt.tryCall(event, (result: unknown) => Log.Info(event, result));
    }
    if (systemInfo(tt).platform === 'ios') return;
    const appLaunchOptions = release.douyin.gameBox.map((appId) => ({
      appId,
      query: 'foo=bar&baz=qux',
      extraData: {},
    }));
    tt.order('showMoreGamesModal', { appLaunchOptions });
  },

  /** Lays the app's recommendation of one game over the screen. */
  createCps: () =>
    calmly(() => {
      panel ??= tt.call<Panel>('createGridGamePanel', {
        gridCount: 'one',
        size: 'large',
        position: { top: machine().size.height * 0.75, left: 20 },
        query: { [release.douyin.recommended]: 'from=failPop' },
      });
      return panel.show();
    }),
  hideCps: () => calmly(() => panel?.hide()),
};
