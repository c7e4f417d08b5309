import { sleep } from '#core/calls';
import { release } from '#core/environment/release';
import { events, machine } from '#engine';
import { SECOND } from '#schema/times';
import { VibrateType } from '../host';
import { callApp } from './call-app';
import { NativeBridge } from './native-bridge';
import { NativeFun, NativeVideoCode } from './native-def';
import { VIDEO_RESULT } from './native-event';

interface Outcome {
  success?(): void;
  /** Gets a `NativeVideoCode`, or the number of an error. */
  fail?(code: number): void;
}

/** An advertisement, by the name that the app has for its place. */
type Tagged = Outcome & { tag?: string };

/** The app's strongest buzz on iOS. */
const IOS_LONG = 4;

/** Neither app pays anything out. */
export const getCashOutParams = (): null => null;

/** What both of our apps can do. Functions that only Android has do nothing here. */
abstract class AppSdk {
  abstract vibrateShort(type?: VibrateType): void;
  abstract vibrateLong(type?: VibrateType): void;
  abstract setClipboardData(text: string): void;

  /** The partner chooses the video. */
  showRewardVideoAd(_adId: string, success?: Outcome['success'], fail?: Outcome['fail']): void {
    this.adCallback({ success, fail });
    NativeBridge.callNative(NativeFun.showRewardVideoAd);
  }

  showFullScreenAd({ tag, ...outcome }: Tagged): void {
    if (machine().shell?.os !== this.os) return;
    this.adCallback(outcome);
    this.activity('showFullScreenAd', tag);
  }

  showBigImageAd({ tag, ...outcome }: Tagged): void {
    if (machine().shell?.os !== this.os) return;
    this.adCallback(outcome);
    this.activity('showBigImage', tag);
  }

  hideBigImageAd({ tag }: Tagged): void {
    this.activity('hideBigImage', tag);
  }

  showInterstitialAd(tag?: string): void {
    this.activity('showInterstitial', tag);
  }

  /** Neither app has banners. */
  showBannerAd(): void {}
  hideBannerAd(): void {}

  protected abstract readonly os: 'android' | 'ios';

  /** Tells the app's screen to show or hide an advertisement. */
  protected activity(_method: string, _tag?: string): void {}

  protected abstract takeResult(code: number, outcome: Outcome): void;

  /** Only the newest request hears the result. */
  private adCallback(outcome: Outcome): void {
    events.offAll(VIDEO_RESULT);
    events.on(VIDEO_RESULT, (_, code) => this.takeResult(code, outcome));
  }
}

/** Our app on Android. */
class Android extends AppSdk {
  protected readonly os = 'android';

  vibrateShort(milliseconds = VibrateType.Light): void {
    callApp(release.app.android.utility, 'Vibrate', '(I)V', milliseconds);
  }

  vibrateLong(milliseconds = VibrateType.Long): void {
    this.vibrateShort(milliseconds);
  }

  setClipboardData(text: string): void {
    callApp(release.app.android.utility, 'copyToClipboard', '(Ljava/lang/String;)V', text);
  }

  protected override activity(method: string, tag = ''): void {
    callApp(release.app.android.activity, method, '(Ljava/lang/String;)V', tag);
  }

  protected async takeResult(code: number, { success, fail }: Outcome): Promise<void> {
    events.offAll(VIDEO_RESULT);
    // The video's own screen has to close first.
    await sleep(SECOND);
    if (code === NativeVideoCode.Watched) success?.();
    else fail?.(code);
  }
}

/** Our app on iOS. */
class Ios extends AppSdk {
  protected readonly os = 'ios';

  vibrateShort(type = VibrateType.Light): void {
    NativeBridge.callNative(NativeFun.vibrate, { type });
  }

  vibrateLong(): void {
    NativeBridge.callNative(NativeFun.vibrate, { type: IOS_LONG });
  }

  setClipboardData(copy: string): void {
    NativeBridge.callNative(NativeFun.copyToClipboard, { copy });
  }

  /** After a failure the video may still play, so the request goes on waiting for its result. */
  protected takeResult(code: number, { success, fail }: Outcome): void {
    if (code === NativeVideoCode.Watched) {
      events.offAll(VIDEO_RESULT);
      success?.();
    } else fail?.(code);
  }
}

export const AndroidSdk: AppSdk = new Android();
export const IosSdk: AppSdk = new Ios();
