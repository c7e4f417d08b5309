import { getEnvConfig, isAlipayFarmOrTest } from '#core/data-env';
import { Log } from '#core/log';
import { AppApi } from './app-api';
import { client, type Host } from './host';
import { sendByAlipay } from './send';

const my = new AppApi('my');

export const alipay: Host = {
  newLogo: false,
  asksForAgreement: true,
  send: sendByAlipay(my),
  async login() {
    const { authCode } = await my.ask<{ authCode?: string }>('getAuthCode', { scopes: 'auth_user' });
    if (!authCode) return undefined;
    const path = getEnvConfig().evn === 'onlineAlipay' ? 'login_alipay' : 'login_ali_farm';
    return { path, body: { auth_code: authCode, ...client() } };
  },
  entered({ is_register }) {
    if (!is_register || !isAlipayFarmOrTest()) return;
    my.part<{ reportAuthorized?(): void }>('gameBiz')?.reportAuthorized?.();
    Log.Info('支付宝授权登陆');
  },
  async getProfile() {
    const { userInfo } = await my.ask<{ userInfo: { nickName: string; avatar: string } }>('getUserInfo');
    return userInfo;
  },
  async askProfile() {
    const { nickName, avatar } = await my.ask<{ nickName: string; avatar: string }>('getAuthUserInfo');
    return { nickName, avatar, gender: 1 };
  },
};
