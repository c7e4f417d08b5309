/*
 * Describes QQ as a `Host` on top of `QqSdk`. The row that is common to the family comes first,
 * and the members below it add what QQ does in its own way, or replace entries of the same name.
 * Login and the question for the profile call `app` directly.
 */
import { createUserInfoButton, getSetting, permissionsOf, profileOf, type User } from '../family/profile';
import { familyRow } from '../family/row';
import { shareAndHear } from '../family/sharing';
import { sdkVersion } from '../family/system';
import { client, type Host } from '../host';
import { sendByTask } from '../send';
import { app, QqSdk } from './qq-sdk';

export const qq: Host = {
  ...familyRow(QqSdk),
  isNewLogo: true,
  isShowUserPrivacyProtocol: true,
  send: sendByTask(app),
  async login() {
    const { code } = await app.ask<{ code: string }>('login');
    return { path: 'login_qq', body: { code, sdk_version: sdkVersion(app), ...client() } };
  },
  getProfile: async () => profileOf(await QqSdk.getUserInfo()),
  // Both ways to the profile end in `profileOf`, so callers get the same shape whether or not the
  // player was asked. A refusal rejects.
  askProfile: async () =>
    profileOf((await app.ask<{ userInfo: User }>('getUserProfile', { desc: '用于完善个人资料' })).userInfo),
  getSetting: async () => permissionsOf(await getSetting(app)),
  createUserInfoButton: createUserInfoButton(app),
  getHostAppId: QqSdk.getHostAppId,
  checkUpdateManager: QqSdk.checkUpdateManager,
  savePng: QqSdk.savePng,
  rank: { update: QqSdk.qqRankScoreUpdate, remove: QqSdk.qqRankScoreRemove, reset: QqSdk.qqRankReset },
  share: shareAndHear(app),
};
