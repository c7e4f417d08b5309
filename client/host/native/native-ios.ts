import { release } from '#core/environment/release';
import { I18n } from '#core/text/i18n';
import type { Fields } from '../send';
import { callApp } from './call-app';
import { NativeFun } from './native-def';

const MANAGER = 'DasmirSDKManager';

const locales: Record<string, string> = {
  zh: 'zh-CN',
  zh_cn: 'zh-CN',
  zh_tw: 'zh-TW',
  zh_hk: 'zh-HK',
  pt_br: 'pt-BR',
};

const manager = (selector: string, ...args: unknown[]): unknown => callApp(MANAGER, selector, ...args);
const analytics = (selector: string, ...args: unknown[]): unknown =>
  callApp(release.app.ios.analytics, selector, ...args);

const report = ({ plugName, eventKey, eventValue }: Fields) =>
  manager('eventReport:eventKey:eventInfo:', plugName, eventKey, eventValue);

/** Calls the partner's SDK for iOS, which has methods of its own. Its answers arrive in `dasmir-sdk.ts`. */
class IosBridge {
  /** The video that was asked for last has played to its end. */
  isAdFinished = false;
  private isInitialised = false;
  private isLoginWanted = false;

  /** Functions with a method of another name or form. All others have a method of the same name, which takes JSON. */
  private readonly calls: Partial<Record<NativeFun, (parameters: Fields, userId: string) => unknown>> = {
    [NativeFun.initDasmirSdk]: () => {
      const code = I18n.instance.langCode;
      if (!this.isInitialised) manager('init:', locales[code] ?? code);
    },
    [NativeFun.dasmirLogin]: () => {
      this.isLoginWanted = true;
      this.tryLogin();
    },
    [NativeFun.showRewardVideoAd]: (_, userId) => {
      this.isAdFinished = false;
      manager('startAd:param:', 'DasmirAd', JSON.stringify({ adType: '1', userId, place: '获得道具', extInfo: '1' }));
    },
    [NativeFun.dasmirAccountCenter]: () => manager('accountCenter'),
    [NativeFun.dasmirShare]: ({ manner, params }) => manager('share:param:', manner, params),
    [NativeFun.showPrivacy]: () => manager('start:param:', 'Privacy', ''),
    [NativeFun.showLicense]: () => manager('start:param:', 'License', ''),
    [NativeFun.showChildrenPrivacy]: () => manager('start:param:', 'ChildrenPrivacy', ''),
    [NativeFun.reqProductInfo]: (wanted) => manager('getProductInfo:', JSON.stringify(wanted)),
    [NativeFun.reqPay]: (purchase) => manager('pay:', JSON.stringify(purchase)),
    [NativeFun.eventReportCn]: report,
    [NativeFun.dasmirEventReport]: report,
    [NativeFun.publicParamsInfo]: ({ userId }) => analytics('taInit:', userId),
    [NativeFun.analyticsEventReport]: ({ eventName, properties = {} }) =>
      analytics('taTrack:param:', eventName, JSON.stringify(properties)),
  };

  /** `userId` is the player's at the partner. */
  callNative(name: NativeFun, parameters: Fields = {}, userId = ''): void {
    const own = this.calls[name];
    if (own) own(parameters, userId);
    else manager(`${name}:`, JSON.stringify(parameters));
  }

  callNativeWithResult(name: string, argument: string | null): unknown {
    return argument ? manager(`${name}:`, argument) : manager(name);
  }

  /** Called when the SDK is ready. A login that has waited for that begins. */
  takeInit(): void {
    this.isInitialised = true;
    this.tryLogin();
  }

  private tryLogin(): void {
    if (this.isLoginWanted && this.isInitialised) manager('login');
  }
}

export const NativeIos = new IosBridge();
