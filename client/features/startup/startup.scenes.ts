/*
 * Sets up named scenes for the first screen and for the dialogs about terms, age, agreement and a
 * refused account. The dialogs shown to a `stranger` wait until `begin` is seen, so they open on
 * top of a finished first screen.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { showTerms } from '#ui/terms';

const stranger = { stranger: true };

export default {
  'first-screen': scene(stranger, ({ sees }) => sees('begin')),
  terms: scene(stranger, async ({ sees }) => {
    await sees('begin');
    showTerms('user');
  }),
  'terms-for-children': scene(({ open }) => open(ResConfig.privacyUserPop, { type: 'children' })),
  age: scene(({ open }) => open(ResConfig.privacyUserPop, { type: 'age' })),
  agreement: scene(stranger, async ({ sees, open }) => {
    await sees('begin');
    // Empty functions are enough here: the links do nothing, while 同 意 still closes the dialog.
    await open(ResConfig.userAgreementPop, { userFunc: () => {}, privacyFunc: () => {}, agreeFunc: () => {} });
  }),
  banned: scene(stranger, async ({ sees, open }) => {
    await sees('begin');
    await open(ResConfig.loginErrPop, { uid: '100001' });
  }),
};
