/*
 * This fits the functions of `AlipaySdk` to the interface that the game expects of a host. Login
 * and the question for a profile are done here, and reports to the farm are limited to its
 * editions.
 */
import { getEnvConfig, isAlipayFarmOrTest } from '#core/environment/data-env';
import { client, type Host } from '../host';
import { sendByAlipay } from '../send';
import { AlipaySdk, my } from './alipay-sdk';

/**
 * The functions are passed on without their object. That works because they use variables of their
 * module and not `this`.
 */
export const alipay: Host = {
  init: AlipaySdk.init,
  lists: AlipaySdk,
  isNewLogo: false,
  isShowUserPrivacyProtocol: true,
  send: sendByAlipay(my),
  async login() {
    const { authCode } = await my.ask<{ authCode?: string }>('getAuthCode', { scopes: 'auth_user' });
    if (!authCode) return undefined;
    const path = getEnvConfig().evn === 'onlineAlipay' ? 'login_alipay' : 'login_ali_farm';
    return { path, body: { auth_code: authCode, ...client() } };
  },
  entered({ is_register }) {
    // `farmReportAuthorized` doesn't check the edition itself, so the check has to stay here. It
    // catches its own errors, so a failed report can't disturb the login.
    if (is_register && isAlipayFarmOrTest()) AlipaySdk.farmReportAuthorized();
  },
  loaded() {
    if (isAlipayFarmOrTest()) AlipaySdk.farmReportLoadingComplete();
  },
  arrived() {
    if (isAlipayFarmOrTest()) AlipaySdk.farmReportGamePlay();
  },
  getProfile: AlipaySdk.getUserInfo,
  async askProfile() {
    const { nickName, avatar } = await my.ask<{ nickName: string; avatar: string }>('getAuthUserInfo');
    return { nickName, avatar, gender: 1 };
  },
  alwaysUploadsProfile: true,
  vibrateShort: AlipaySdk.vibrateShort,
  vibrateLong: AlipaySdk.vibrateLong,
  copyToClipboard: AlipaySdk.setClipboardData,
  setOnShareAppMessage: AlipaySdk.onShareAppMessage,
  share: ({ title, imageUrl, query }) => my.tryCall('showSharePanel', { title, imageUrl, bgImgUrl: imageUrl, query }),
  trustsReturn: true,
};
