import { ResConfig } from '#core/res-config';
import { host } from '#host/hosts';
import { openDialog } from '#ui/dialog';

/** The texts that players agree to, and the advice on their age. */
export type TermsPage = 'age' | 'user' | 'privacy' | 'children';

/** What `ResConfig.privacyUserPop` is opened with. */
export interface PrivacyUserData {
  type: TermsPage;
}

/** Shows one of these texts. Some apps have the terms on pages of their own. */
export function showTerms(type: TermsPage): void {
  const app = host();
  if (app.showTerms && type !== 'age') app.showTerms(type);
  else openDialog(ResConfig.privacyUserPop, { type });
}

declare module '#core/res-config' {
  interface Dialogs {
    privacyUserPop: PrivacyUserData;
  }
}
