import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { showTerms } from '#ui/terms';

const stranger = { stranger: true };

export default {
  'first-screen': scene(stranger, ({ sees }) => sees('开始游戏')),
  terms: scene(stranger, async ({ sees }) => {
    await sees('开始游戏');
    showTerms('user');
  }),
  'terms-for-children': scene(({ open }) => open(ResConfig.privacyUserPop, { type: 'children' })),
  age: scene(({ open }) => open(ResConfig.privacyUserPop, { type: 'age' })),
  agreement: scene(stranger, async ({ sees, open }) => {
    await sees('开始游戏');
    await open(ResConfig.userAgreementPop, { userFunc: () => {}, privacyFunc: () => {}, agreeFunc: () => {} });
  }),
  banned: scene(stranger, async ({ sees, open }) => {
    await sees('开始游戏');
    await open(ResConfig.loginErrPop, { uid: '100001' });
  }),
};
