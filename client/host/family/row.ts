/*
 * Hands the functions of an app's sdk to `Host` under the names it expects, mostly as bare
 * references, so they must not rely on `this` being the sdk.
 */
import type { Host, ShareCard } from '../host';
import type { ShowAndHide } from './show-and-hide';
import { type services, strengthOf } from './system';

interface FamilySdk extends ShowAndHide, ReturnType<typeof services> {
  init(): void;
  onShareAppMessage(card: ShareCard): void;
  weiBoJump(): void;
}

/** What all apps have in common whose API is modelled on WeChat's. */
export const familyRow = (sdk: FamilySdk) =>
  ({
    init: sdk.init,
    lists: sdk,
    getLaunchOptions: sdk.getLaunchOptionsSync,
    onShareAppMessageQuery: sdk.onShareAppMessageQuery,
    // The sdk takes a word, not a `VibrateType`: `Light` becomes 'light', `Medium` 'medium', and
    // anything else 'heavy'.
    vibrateShort: (type) => sdk.vibrateShort(strengthOf(type)),
    vibrateLong: sdk.vibrateLong,
    copyToClipboard: sdk.setClipboardData,
    showToast: sdk.showToast,
    weiBoJump: sdk.weiBoJump,
    setOnShareAppMessage: sdk.onShareAppMessage,
  }) satisfies Partial<Host>;
