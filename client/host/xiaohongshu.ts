import { AppApi } from './app-api';
import { entrances, services, setOnShareAppMessage, signedProfile } from './family';
import { client, type Host } from './host';
import { sendByMachine } from './send';

/** Xiaohongshu brings the API of WeChat along. */
const wx = new AppApi('wx');
const { vibrateShort, copyToClipboard } = services(wx);

export const xiaohongshu: Host = {
  isNewLogo: false,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  async login() {
    const { code } = await wx.ask<{ code: string }>('login');
    return { path: 'login_xhs', body: { code, ...client() } };
  },
  ...signedProfile(wx),
  ...entrances(wx),
  vibrateShort,
  copyToClipboard,
  setOnShareAppMessage: (card) =>
    setOnShareAppMessage(wx, card, {
      shareTypes: 'normal,wx_friends,wx_moments',
      menus: ['shareAppMessage', 'shareTimeline'],
    }),
  share: (card) => wx.call('shareAppMessage', card),
  trustsReturn: true,
};
