import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { Node } from '#engine';
import { host } from '#host/hosts';
import { takeProfile } from '#net/profile';
import { UiDialog } from '#ui/dialog';
import { PrivacyUserMgr } from './privacy-user-mgr';

/** Seconds after which the game goes on without an answer. A late one still counts. */
const LIMIT = 30;

/** Asks players to show their name and picture. The app does that in its own way; the dialog only waits for it. */
export class DialogPrivacy extends UiDialog {
  /** Where a button of the app's own comes. */
  area!: Node;

  protected override onLoad(): void {
    this.scheduleOnce(() => void this.ask(), 0.1);
    // Not every app tells that the player has turned its question away.
    this.scheduleOnce(() => this.close(), LIMIT);
  }

  private async ask(): Promise<void> {
    const { authorizeProfile } = host();
    try {
      if (authorizeProfile) await askInApp(authorizeProfile);
      else await PrivacyUserMgr.instance.onUserInfoAuth(this.area.worldBox);
    } catch (error) {
      Log.Error('获取用户信息失败', error);
    }
    if (this.isValid) this.close();
  }
}

async function askInApp(authorize: () => Promise<boolean>): Promise<void> {
  if (!(await authorize())) {
    tell('获取用户信息失败,未授权');
    return;
  }
  await takeProfile().catch(({ errNo, errMsg }) => tell(`获取用户信息失败,code:${errNo} msg:${errMsg}`));
}
