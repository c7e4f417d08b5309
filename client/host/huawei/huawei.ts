/*
 * Fits the Huawei SDK to the `Host` interface. Several SDK methods are passed on detached from
 * their object, so they must not use `this`.
 */
import { getOperatingSystem } from '#core/environment/platform-utils';
import type { Host } from '../host';
import { sendByMachine } from '../send';
import { askPlayer, HuaweiSdk } from './huawei-sdk';

export const huawei: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  async login() {
    const { ts, playerId, playerLevel, gameAuthSign, displayName, imageUri } = await askPlayer();
    const signed = { ts, playerId, playerLevel, gameAuthSign };
    return {
      path: 'login_hw',
      body: { ...signed, nick_name: displayName, avatar: imageUri, osType: getOperatingSystem() },
    };
  },
  resume: () => void HuaweiSdk.login(),
  getOaid: HuaweiSdk.getOaid,
  vibrateShort: HuaweiSdk.vibrateShort,
  copyToClipboard: HuaweiSdk.setClipboardData,
  // The card is ignored because the SDK picks its own picture. `told` hears only of success.
  share: (_card, told) => void HuaweiSdk.share({ success: () => told(true) }),
};
