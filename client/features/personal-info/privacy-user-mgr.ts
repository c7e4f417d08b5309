import { Latest, throttlingRun } from '#core/calls';
import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { type Box, stage } from '#engine';
import type { AppButton, AppButtonLook } from '#host/host';
import { createUserInfoButton, showToast } from '#host/sdk';
import { uploadProfile } from '#net/profile';
import { UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import { showTerms } from '#ui/terms';
import { colours } from '#ui/theme';

/** Gets the player's name and picture in apps that tell them only when the player taps a button of the app. */
export class PrivacyUserMgr {
  static readonly instance = new PrivacyUserMgr();
  /** The app's button. It is hidden after a tap or when the dialog closes, and can be shown again later. */
  private button: AppButton | undefined;
  /** The place of the button, as text. */
  private place = '';
  private onTapped = (): void => {};
  private readonly questions = new Latest();

  /** Lays the app's button over an area, unless the player has agreed before. Returns whether the button is there. */
  async onUserInfoAuth(area: Box, onTapped = (): void => {}): Promise<boolean> {
    if (![Platform.wx, Platform.jd, Platform.qq].includes(getPlatform())) return false;
    const isWanted = this.questions.ask();
    if (isPlatform(Platform.qq)) await askForConsent();
    if ((await UserDataManager.instance.checkAuth()) || !isWanted()) return false;
    this.onTapped = onTapped;
    return this.showButton(area);
  }

  /** The app can't move its button, so the game makes a new one after the window was turned. */
  showButton(area: Box): boolean {
    const look = lookIn(area);
    const place = JSON.stringify(look.style);
    if (this.button && place === this.place) this.button.show();
    else {
      this.button?.hide();
      this.button = createUserInfoButton(look, this.wxOnTap);
      this.place = place;
    }
    return this.button !== undefined;
  }

  /** Hides the button, and cancels one that is still to appear. */
  hideButton(): void {
    this.questions.ask();
    this.button?.hide();
  }

  private readonly wxOnTap = throttlingRun((isGranted: boolean): void => {
    this.hideButton();
    this.onTapped();
    if (!isGranted) showToast({ title: '授权失败', icon: 'none' });
    // QQ would ask the player once more. It tells name and picture with the next login.
    else if (!isPlatform(Platform.qq)) void uploadProfile();
  }, SECOND);
}

/** QQ wants the player to agree to the terms first. Players who don't agree leave the game. */
const askForConsent = () =>
  new Promise<void>((agreeFunc) => {
    const links = { userFunc: () => showTerms('user'), privacyFunc: () => showTerms('privacy') };
    openDialog(ResConfig.userAgreementPop, { ...links, agreeFunc });
  });

const css = (colour: number): string => `#${colour.toString(16).padStart(6, '0')}`;

/** Like the buttons of the game, as far as the app can draw them. */
function lookIn(area: Box): AppButtonLook {
  const { x, y, width, height } = stage.toScreen(area);
  return {
    text: '使用我的头像和昵称',
    style: {
      left: x,
      top: y,
      width,
      height,
      lineHeight: height,
      fontSize: height * 0.36,
      textAlign: 'center',
      color: css(colours.white),
      backgroundColor: css(colours.coral),
      borderColor: css(colours.ink),
      borderWidth: 2,
      borderRadius: height / 2,
    },
  };
}
