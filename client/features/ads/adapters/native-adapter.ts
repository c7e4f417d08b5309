/*
 * Shows rewarded videos through the app around the game. doShow() marks the request as playing and
 * passes two callbacks to the SDK: one for a watched video, and one for a code that the outcomes
 * table turns into the answer. There is no second try, and without a shell the request fails at
 * once.
 */
import { machine } from '#engine';
import { NativeVideoCode } from '#host/native/native-def';
import { AndroidSdk, IosSdk } from '#host/native/native-sdks';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState } from '../ads.api';
import type { AdContext } from './ad-context';
import { BaseAdapter } from './base-adapter';

/** How a request ends when the video wasn't watched, by the partner's code. Any other code is an error. */
const outcomes: Record<number, AdState> = {
  [NativeVideoCode.Closed]: AdState.Exit,
  [NativeVideoCode.Unavailable]: AdState.AdToShare,
  [NativeVideoCode.NoneSuitable]: AdState.AdToShare,
};

/** The videos of our own apps. The partner loads and plays them, and tells how they ended. */
abstract class NativeAdapter extends BaseAdapter {
  protected abstract readonly system: 'Android' | 'Ios';
  protected abstract readonly sdk: typeof AndroidSdk;

  protected async doShow(context: AdContext): Promise<void> {
    // Set before the SDK is called, so that guardProcessing() sees a busy request even while the
    // partner is still loading.
    context.setState(AdLoadState.PLAYING);
    if (machine().shell) this.executeNativeShow(context);
    else {
      AdLogger.error(this.TAG, `${this.system}Sdk 不可用`);
      context.notifyFail(AdState.Error, AdFailCustomCode.Unknown);
    }
  }

  private executeNativeShow(context: AdContext): void {
    // Both callbacks hold on to the context of their own request, so a late call can't answer a
    // newer one.
    const watched = (): void => {
      AdLogger.info(this.TAG, '广告展示成功');
      context.setState(AdLoadState.CLOSED);
      context.notifySuccess({ isEnded: true });
    };
    const failed = (code: number): void => {
      context.onAdError(code);
      AdLogger.warn(this.TAG, '广告展示失败, code: ', code);
      context.setState(AdLoadState.FAILED);
      // The answer comes last, because the caller may start the next request from it. Closed gives
      // Exit, while a code without an entry gives Error.
      context.notifyFail(outcomes[code] ?? AdState.Error, code);
    };
    AdLogger.debug(this.TAG, 'showRewardVideoAd', context.adId);
    this.sdk.showRewardVideoAd(context.adId, watched, failed);
  }
}

export class AndroidAdapter extends NativeAdapter {
  protected readonly system = 'Android';
  protected readonly sdk = AndroidSdk;
}

export class IosAdapter extends NativeAdapter {
  protected readonly system = 'Ios';
  protected readonly sdk = IosSdk;
}
