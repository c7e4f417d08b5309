import { isPlatform, Platform } from '#core/environment/platform-utils';
import { scenes } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';

interface UserAgreementData {
  /** `userFunc` shows the terms of use, `privacyFunc` the privacy policy. */
  userFunc?: () => void;
  privacyFunc?: () => void;
  agreeFunc?: () => void;
}

/** Asks the player to agree to the terms. A refusal ends the game in QQ. In other apps the question stays. */
export class UserAgreementPop extends UiDialog<UserAgreementData> {
  user!: UiButton;
  privacy!: UiButton;
  refuse!: Button;
  agree!: Button;

  override init({ userFunc, privacyFunc, agreeFunc }: UserAgreementData): void {
    this.user.onClick(() => userFunc?.());
    this.privacy.onClick(() => privacyFunc?.());
    this.refuse.button.onClick(() => isPlatform(Platform.qq) && scenes.end());
    this.agree.button.onClick(() => {
      agreeFunc?.();
      this.close();
    });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    userAgreementPop: UserAgreementData;
  }
}
