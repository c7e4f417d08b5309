/*
 * Translates what the partner's iOS SDK calls into the messages that Android sends, so that the
 * game needs to understand only one form. Most callbacks end in `NativeCaller`, either with the
 * text as it came or with a new record as JSON. The course of a video is kept in
 * `NativeIos.isAdFinished`, because its end is told in two steps.
 */
import { Log } from '#core/log';
import { events } from '#engine';
import { NativeBridge } from './native-bridge';
import { NativeCaller } from './native-caller';
import { ChannelType, NativeCallbackFun, NativeVideoCode, type PartnerProduct } from './native-def';
import { NativeEvent } from './native-event';
import { NativeIos } from './native-ios';

/** Codes that the SDK sends while a video plays. */
const AD_FINISHED = 2;
const AD_CLOSED = 5;

/** Callbacks that the SDK expects to find, and that the game doesn't need. */
const unheeded = [
  'onQuitCallback',
  'onInviteCallback',
  'onConnectCallback',
  'onDisconnectCallback',
  'onRequestCallback',
  'onGetChannelExtInfo',
  'obbDownloadCallback',
  'onReceiptCallBack',
  'onRedeemCallBack',
  'onAgreePrivacy',
  'onWillExitAppCallBack',
  'onStartCallback',
];

/**
 * Every field is a text, the price included, which is why `productsOf` turns it into a number.
 */
type IosProduct = Record<'productId' | 'title' | 'description' | 'currency' | 'currencySymbol' | 'price', string>;

const passOn = (name: NativeCallbackFun) => (text: string) => NativeCaller(name, text);
const tell = (name: NativeCallbackFun, record: object): void => NativeCaller(name, JSON.stringify(record));

/** What the partner's SDK for iOS calls, each with one text. The functions pass it on in the form of Android. */
export const DasmirSdk: Record<string, (text: string) => void> = {
  ...Object.fromEntries(unheeded.map((name) => [name, () => {}])),
  onLoginCallback: passOn(NativeCallbackFun.dasmirLogin),
  onLogoutCallback: passOn(NativeCallbackFun.dasmirLogout),
  onPayCallback: passOn(NativeCallbackFun.dasmirPay),
  onShareCallback: passOn(NativeCallbackFun.dasmirShare),
  onDasmirShareCallback: passOn(NativeCallbackFun.dasmirShare),
  // Goes straight to the listeners as unparsed text, without `NativeCaller`.
  onUpdateAccountProfileCallback: (text) => events.emit(NativeEvent.SdkUpdateAccountProfile, text),

  onInitCallback() {
    // A missing answer becomes an empty text, so the code below can rely on a string.
    const about = (kind: string) => (NativeIos.callNativeWithResult('getDeviceInfo', kind) ?? '') as string;
    NativeCaller(NativeCallbackFun.dasmirGetDeviceInfo, about('2'));
    const extend = about('5');
    tell(NativeCallbackFun.sdkInitEnd, { channel: ChannelType.ios_off0, appVersion: '1.0' });
    NativeBridge.extend = extend;
    NativeIos.takeInit();
  },

  onProductInfoRecv(text) {
    const productInfo = productsOf(text);
    // An empty list is truthy and is told as well; only undefined, from an unreadable text or from
    // 'null', is held back.
    if (productInfo) tell(NativeCallbackFun.productInfoRecv, { code: '0', msg: '', productInfo });
  },

  onAdCallback(text) {
    const told = Number(text);
    const end = (code: number) => tell(NativeCallbackFun.showRewardVideoAdRst, { code });
    // A finished video is only noted; the game hears of it on closing. So 2 and then 5 gives
    // `Watched`, while 5 with the flag unset gives `Closed`. Other codes are ignored, except the
    // two for a missing video, which are passed on at once.
    if (told === AD_FINISHED) NativeIos.isAdFinished = true;
    else if (told === AD_CLOSED) end(NativeIos.isAdFinished ? NativeVideoCode.Watched : NativeVideoCode.Closed);
    else if (told === NativeVideoCode.Unavailable || told === NativeVideoCode.NoneSuitable) end(told);
  },
};

function productsOf(text: string): PartnerProduct[] | undefined {
  try {
    const products = JSON.parse(text) as IosProduct[] | null;
    // A price of '4.1' with 'USD' and '$' becomes 'USD$4.1' and 4100000 micros. Rounding keeps the
    // micros whole where the multiplication leaves a fraction.
    return products?.map(({ productId, title, description, currency, currencySymbol, price }) => ({
      productId,
      title,
      description,
      type: 'inapp',
      name: title,
      price: `${currency}${currencySymbol}${price}`,
      price_amount_micros: Math.round(Number(price) * 1_000_000),
      price_currency_code: currency,
      skuDetailsToken: '',
    }));
  } catch (error) {
    Log.Warn('商品列表解析失败', error);
    return undefined;
  }
}
