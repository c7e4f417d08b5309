/*
 * Turns calls from the app into changes on `NativeBridge`, events on the engine's bus, or answers
 * to the request that is pending there. `NativeCaller` parses the text, looks the name up in
 * `callbacks` and runs the entry found there before it returns. Entries for login and logout also
 * clear the saved token, and may load the first scene again. State is written before an event goes
 * out, so listeners can already read it from `NativeBridge`.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { player } from '#core/player/player';
import { clearToken } from '#core/save/save';
import { SceneName } from '#core/scene-name';
import { DateManager } from '#core/time/date-manager';
import { events, scenes } from '#engine';
import { NativeBridge } from './native-bridge';
import {
  NativeCallbackFun,
  NativeFun,
  NativeVideoCode,
  type PartnerDeviceInfo,
  type PartnerLoginInfo,
  type PartnerProduct,
  reportType,
} from './native-def';
import { NativeEvent, VIDEO_RESULT } from './native-event';

/** What the game does when the app calls. Each function gets the app's record, and the text that it came as. */
const callbacks: Record<NativeCallbackFun, (record: never, text: string) => void> = {
  [NativeCallbackFun.sdkInitEnd]({ channel, appVersion }: { channel?: string; appVersion?: string }) {
    // Both values are overwritten even when the record lacks them, so the defaults in
    // `NativeBridge` then become undefined.
    Object.assign(NativeBridge, { channelType: channel, appVersion, sdkInitEnd: true });
    events.emit(NativeEvent.SdkInitEnd);
  },
  [NativeCallbackFun.androidParamsInfo](record: { versionName?: string }) {
    NativeBridge.androidInfo = record;
  },
  [NativeCallbackFun.iosParamsInfo]({ uuid }: { uuid?: string }) {
    // A missing or empty uuid keeps the one already known.
    if (uuid) NativeBridge.uuid = uuid;
  },
  [NativeCallbackFun.setMedia]({ value = '' }: { value?: string }) {
    NativeBridge.media = value;
  },
  // Keeps the raw text rather than the record, but that text must still be valid JSON to get this
  // far.
  [NativeCallbackFun.setExtend](_, text) {
    NativeBridge.extend = text;
  },
  [NativeCallbackFun.dasmirGetDeviceInfo](device: PartnerDeviceInfo) {
    NativeBridge.deviceInfo = device;
    // Taken as it is now: if `setMedia` comes later, the report carries an empty media.
    const { media } = NativeBridge;
    NativeBridge.dasmirReport('af_before_login', { ...device, media, type: reportType.af_before_login });
  },

  [NativeCallbackFun.dasmirLogin]: (login: PartnerLoginInfo) => (login.status === '1' ? logIn(login) : failLogin()),
  [NativeCallbackFun.dasmirLoginErr]: failLogin,
  [NativeCallbackFun.dasmirLogout]() {
    forgetLogin();
    const now = DateManager.instance.serverTime;
    // Without a login time the difference is now minus now, so 0 is reported. Otherwise
    // milliseconds become whole seconds: 90,500 gives 90.
    reportTACommon('logout', { online_time: Math.trunc((now - (player.loginTime || now)) / 1000) });
    startOver();
  },
  [NativeCallbackFun.dasmirUpdateAccountProfile]: (_, text) => events.emit(NativeEvent.SdkUpdateAccountProfile, text),
  [NativeCallbackFun.overseasUserBindCallback]: () => events.emit(NativeEvent.OverseasUserBindCallback),

  [NativeCallbackFun.dasmirShare]({ status }: { status?: string }) {
    const request = NativeBridge.pendingShare;
    // The request is forgotten first, because the calls below may begin the next share.
    NativeBridge.pendingShare = null;
    if (status === '1') request?.success?.(true);
    else request?.fail?.(true);
    // Runs after either outcome; any status but "1" counts as not shared.
    request?.complete?.(status === '1');
  },
  [NativeCallbackFun.showRewardVideoAdRst]({ code }: { code?: string | number }, text) {
    // A code that is no number never counts as watched.
    events.emit(VIDEO_RESULT, 0, text === 'null' ? NativeVideoCode.Closed : Number.parseInt(`${code}`, 10));
  },

  [NativeCallbackFun.productInfoRecv](answer: { code?: string; msg?: string; productInfo?: PartnerProduct[] }) {
    if (answer.code !== '0') Log.Warn('获取商品价格失败', answer.code, answer.msg);
    // Sent after a failure too, perhaps with undefined, so whoever waits for prices still gets an
    // answer.
    events.emit(NativeEvent.ProductInfoRst, answer.productInfo);
  },
  [NativeCallbackFun.dasmirPay]({ status, resultMsg = '' }: { status?: string; resultMsg?: string }) {
    const pay = NativeBridge.pendingPay;
    // Unlike a share, a status outside these three calls nothing.
    if (status === '1') pay?.success?.(resultMsg);
    else if (status === '2') pay?.fail?.(status, resultMsg);
    else if (status === '3') pay?.cancel?.();
  },
  [NativeCallbackFun.dasmirPayCb]: (result) => events.emit(NativeEvent.PayRst, result),
  [NativeCallbackFun.outAppPayNotify](login: PartnerLoginInfo) {
    NativeBridge.loginInfo = login;
  },
};

/** The one function by which the app tells the game something. Its texts hold tokens, and are never logged. */
export function NativeCaller(name: string, json?: string | null): void {
  Log.Info('NativeCaller', name);
  const text = json || '{}';
  let record: unknown;
  try {
    // The text `null` parses to null, which the callbacks could not destructure. Only the record
    // is replaced; `text` stays "null", and the video callback depends on that.
    record = JSON.parse(text) ?? {};
  } catch {
    Log.Error('NativeCaller 参数无法解析', name);
    return;
  }
  // An own-property check keeps inherited names such as `toString` from being run as callbacks.
  if (Object.hasOwn(callbacks, name)) callbacks[name as NativeCallbackFun](record as never, text);
  else Log.Error('NativeCaller 未知的回调', name);
}

function logIn(login: PartnerLoginInfo): void {
  NativeBridge.loginInfo = login;
  // On the first screen an event is enough. Anywhere else the old token is dropped and the game
  // starts over, while `loginInfo` stays for the new start.
  if (scenes.current === SceneName.main) events.emit(NativeEvent.DasmirLoginInfo, login);
  else {
    clearToken();
    startOver();
  }
  NativeBridge.callNative(NativeFun.publicParamsInfo, { userId: login.userId });
}

function failLogin(): void {
  forgetLogin();
  events.emit(NativeEvent.DasmirLoginErr);
}

function forgetLogin(): void {
  NativeBridge.loginInfo = null;
  clearToken();
}

/** Goes back to the first screen. The screen for updates leads there by itself, and must not be skipped. */
function startOver(): void {
  if (scenes.current === SceneName.hotupdate) return;
  scenes.load(SceneName.main).catch((error) => Log.Error('重新启动失败', error));
}
