/*
 * Serves Huawei's app directly through its `qg` interface. A login asks the app for the signed
 * player and turns the answer into the request for the game server; the same question is asked
 * again when a player resumes.
 */
import { getOperatingSystem } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { AppApi } from './app-api';
import type { Host } from './host';
import { sendByMachine } from './send';

const qg = new AppApi('qg');

interface Player {
  ts: string;
  playerId: string;
  playerLevel: number;
  gameAuthSign: string;
  displayName: string;
  imageUri: string;
}

let oaid: Promise<string> | undefined;

const logIn = () => qg.ask<Player>('gameLoginWithReal', { forceLogin: 1, appid: release.huaweiAppId });

export const huawei: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  // A refusal by the app rejects this promise and is left to the caller, whereas `resume` only
  // logs it.
  async login() {
    const { ts, playerId, playerLevel, gameAuthSign, displayName, imageUri } = await logIn();
    const signed = { ts, playerId, playerLevel, gameAuthSign };
    return {
      path: 'login_hw',
      body: { ...signed, nick_name: displayName, avatar: imageUri, osType: getOperatingSystem() },
    };
  },
  resume: () => void logIn().catch((error) => Log.Warn('华为登录失败', error)),
  getOaid() {
    // Keeps the promise and not its result, so callers who come at the same time share one
    // question. A failure is kept too, as an empty text.
    oaid ??= qg.ask<{ oaid?: string }>('getOAID').then(
      (answer) => answer.oaid ?? '',
      () => '',
    );
    return oaid;
  },
  vibrateShort: () => qg.tryCall('vibrateShort'),
  copyToClipboard: (text) => qg.tryCall('setClipboardData', { data: text }),
  // It says when somebody shared, and nothing when they didn't.
  share: ({ imageUrl: imagePath }, told) =>
    qg.tryCall('serviceShare', { shareType: 2, imagePath, success: () => told(true) }),
};
