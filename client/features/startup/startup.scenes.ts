import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { showTerms } from '#ui/terms';

const stranger = { stranger: true };

export default {
  'first-screen': scene(stranger, ({ sees }) => sees('我同意')),
  terms: scene(stranger, async ({ sees }) => {
    await sees('我同意');
    showTerms('user');
  }),
  agreement: scene(stranger, async ({ sees, open }) => {
    await sees('我同意');
    await open(ResConfig.userAgreementPop, { userFunc: () => {}, privacyFunc: () => {}, agreeFunc: () => {} });
  }),
  banned: scene(stranger, async ({ sees, open }) => {
    await sees('我同意');
    await open(ResConfig.loginErrPop, { uid: 100001 });
  }),
};
