import { isDasmirCN } from '#core/environment/data-env';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { machine } from '#engine';
import type { Fields } from '../send';
import { callApp } from './call-app';
import { NativeFun, type PartnerDeviceInfo, type PartnerLoginInfo, sharePlatform, type shareType } from './native-def';
import { NativeIos } from './native-ios';

interface ShareRequest {
  param: { type: shareType; title: string; photoUri: string };
  success?(isTold: true): void;
  fail?(isTold: true): void;
  complete?(isShared: boolean): void;
}

interface PayCallbacks {
  success?(message: string): void;
  fail?(status: string, message: string): void;
  cancel?(): void;
}

/** How this build of the app was set up. */
interface SdkConfig {
  channel?: string;
  /** 1 when players may pay; a text in most builds. */
  payment?: string | number;
}

/** Calls the partner's app, and remembers what that has told so far. Its answers arrive in `native-caller.ts`. */
export class PartnerBridge {
  sdkInitEnd = false;
  /** The shop that the app came from, and the app's version. */
  channelType: string | undefined = '';
  appVersion: string | undefined = '1.0';
  loginInfo: PartnerLoginInfo | null = null;
  deviceInfo: PartnerDeviceInfo | null = null;
  androidInfo: { versionName?: string } | null = null;
  uuid = '';
  /** Where the player heard of the app. */
  media = '';
  /** A text for our server. */
  extend = '';

  /** The requests that wait for the app's answer. A new request takes the place of the last. */
  pendingShare: ShareRequest | null = null;
  pendingPay: PayCallbacks | null = null;

  /** The player is logged in by a channel that is the partner's own. */
  get isOfficial(): boolean {
    return release.officialChannels.includes(this.loginInfo?.channelNo ?? '');
  }

  /** Calls a function of the app. The outcome is told later, if at all. */
  callNative(name: NativeFun, parameters: Fields = {}): void {
    const { shell } = machine();
    Log.Info('callNative', name, shell ? '' : '需要原生环境');
    if (shell?.os === 'ios') NativeIos.callNative(name, parameters, this.loginInfo?.userId);
    else {
      const { bridge, analyticsEvent } = release.app.android;
      const method = name === NativeFun.analyticsEventReport ? analyticsEvent : name;
      callApp(bridge, 'callNative', '(Ljava/lang/String;Ljava/lang/String;)V', method, JSON.stringify(parameters));
    }
  }

  /** Calls a function that answers at once. Only Android needs the method's signature. */
  callNativeWithResult(name: NativeFun, argument: string | null, signature: string): unknown {
    const { shell } = machine();
    Log.Info('callNativeWithResult', name, shell ? '' : '需要原生环境', argument ? '' : '没有参数');
    if (!shell) return null;
    if (shell.os === 'ios') return NativeIos.callNativeWithResult(name, argument);
    return callApp(release.app.android.bridge, name, signature, ...(argument ? [argument] : []));
  }

  getSdkConfig(): SdkConfig | null {
    const text = this.callNativeWithResult(NativeFun.getSdkConfig, null, '()Ljava/lang/String;');
    try {
      return text ? (JSON.parse(text as string) as SdkConfig) : null;
    } catch (error) {
      Log.Warn('SDK 配置无法解析', error);
      return null;
    }
  }

  /** Older apps lack some functions. */
  isApiAvailable(name: NativeFun): boolean {
    return Boolean(this.callNativeWithResult(NativeFun.isApiAvailable, name, '(Ljava/lang/String;)Z'));
  }

  /** Lets the shop of iOS ask for a review; true when it did. */
  requestReview(): boolean {
    if (machine().shell?.os !== 'ios') return false;
    return Boolean(this.callNativeWithResult(NativeFun.requestReview, null, '()Z'));
  }

  /** The player has come into the hall. */
  NotifyLogin(player: { uid: string }): void {
    this.callNative(NativeFun.notifyLogin, player);
  }

  dasmirShareReq(request: ShareRequest): void {
    this.pendingShare = request;
    const manner = isDasmirCN() ? sharePlatform.dasmirshare : sharePlatform.system;
    this.callNative(NativeFun.dasmirShare, { manner, params: JSON.stringify(request.param) });
  }

  dasmirPayRequest(purchase: Fields, callbacks: PayCallbacks): void {
    this.pendingPay = callbacks;
    this.callNative(NativeFun.reqPay, purchase);
  }

  /** Reports an event to the partner. */
  dasmirReport(event: string, properties: object = {}): void {
    this.callNative(NativeFun.dasmirEventReport, {
      plugName: 'FF',
      eventKey: `${event},${event}`,
      eventValue: JSON.stringify(properties),
    });
  }
}

export const NativeBridge = new PartnerBridge();
