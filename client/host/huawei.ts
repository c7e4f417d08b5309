import { getOperatingSystem } from '#core/platform-utils';
import { AppApi } from './app-api';
import type { Host } from './host';
import { release } from './release';
import { sendByFetch } from './send';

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

export const huawei: Host = {
  newLogo: true,
  asksForAgreement: true,
  send: sendByFetch,
  async login() {
    const { ts, playerId, playerLevel, gameAuthSign, displayName, imageUri } = await qg.ask<Player>(
      'gameLoginWithReal',
      { forceLogin: 1, appid: release.huaweiAppId },
    );
    const signed = { ts, playerId, playerLevel, gameAuthSign };
    return {
      path: 'login_hw',
      body: { ...signed, nick_name: displayName, avatar: imageUri, osType: getOperatingSystem() },
    };
  },
  getOaid() {
    oaid ??= qg.ask<{ oaid?: string }>('getOAID').then(
      (answer) => answer.oaid ?? '',
      () => '',
    );
    return oaid;
  },
};
