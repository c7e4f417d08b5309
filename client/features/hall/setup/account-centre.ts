/*
 * Opens the partner's account page from a button and brings changes made there into the player's
 * data. The page doesn't answer the call itself: a native event delivers the profile as text,
 * which `takeProfile` merges into the saved user data before it calls `updateUserInfo`.
 */
import { isDasmirCN } from '#core/environment/data-env';
import { isNativeApp, isPlatform, Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { getUserData, saveUserData } from '#core/save/save';
import { Component, events } from '#engine';
import { NativeBridge } from '#host/native/native-bridge';
import { NativeFun } from '#host/native/native-def';
import { NativeEvent } from '#host/native/native-event';
import { updateUserInfo } from '#net/profile';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';

/** In China, Android's app shops have accounts of their own. */
export const hasAccountCentre = (): boolean =>
  isNativeApp() && (!isDasmirCN() || !isPlatform(Platform.android) || NativeBridge.isOfficial);

/** Opens the partner's page of the player's account, and takes over the name and picture that are chosen there. */
export class AccountCentre extends Component {
  button!: UiButton;

  protected override onLoad(): void {
    this.button.onClick(() => NativeBridge.callNative(NativeFun.dasmirAccountCenter), SECOND);
    events.on(NativeEvent.SdkUpdateAccountProfile, takeProfile, this);
  }
}

function takeProfile(text: string): void {
  let profile: { avatar?: string; nick_name?: string };
  try {
    // The text "null" is valid JSON and doesn't throw, so it becomes an empty profile here.
    profile = JSON.parse(text) ?? {};
  } catch {
    Log.Warn('账号资料无法解析');
    return;
  }
  if (!profile.avatar && !profile.nick_name) return;
  const before = getUserData();
  // An empty or absent field keeps its old value: with only a `nick_name`, the picture stays.
  saveUserData({ ...before, avatar: profile.avatar || before.avatar, nickName: profile.nick_name || before.nickName });
  void updateUserInfo();
}
