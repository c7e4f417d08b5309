import type { PartnerLoginInfo, PartnerProduct } from './native-def';

/** Events of the app that everybody may hear, on the engine's `events`. */
export enum NativeEvent {
  SdkInitEnd = 'NativeEvent.SdkInitEnd',
  /** Never raised: `NativeBridge` has the device's data. */
  DasmirGetDeviceInfo = 'NativeEvent.DasmirGetDeviceInfo',
  DasmirLoginInfo = 'NativeEvent.DasmirLoginInfo',
  DasmirLoginErr = 'NativeEvent.DasmirLoginErr',
  SdkUpdateAccountProfile = 'NativeEvent.SdkUpdateAccountProfile',
  OverseasUserBindCallback = 'NativeEvent.OverseasUserBindCallback',
  ProductInfoRst = 'NativeEvent.ProductInfoRst',
  PayRst = 'NativeEvent.PayRst',
}

/** A rewarded video is over. */
export const VIDEO_RESULT = 'ad-reward-video-native-callback';

declare module '#engine/events' {
  interface GlobalEvents {
    [NativeEvent.SdkInitEnd]: [];
    [NativeEvent.DasmirGetDeviceInfo]: [];
    [NativeEvent.DasmirLoginInfo]: [login: PartnerLoginInfo];
    [NativeEvent.DasmirLoginErr]: [];
    /** JSON with `avatar` or `nick_name`. */
    [NativeEvent.SdkUpdateAccountProfile]: [profile: string];
    [NativeEvent.OverseasUserBindCallback]: [];
    [NativeEvent.ProductInfoRst]: [products: PartnerProduct[] | undefined];
    /** A status of "1" says that it is paid. */
    [NativeEvent.PayRst]: [result: { product: { orderId: string }; rst: { status: string } }];
    [VIDEO_RESULT]: [zero: 0, code: number];
  }
}
