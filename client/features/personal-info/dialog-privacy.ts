import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { type Node, page } from '#engine';
import { host } from '#host/hosts';
import { takeProfile } from '#net/profile';
import { UiDialogCloseable } from '#ui/dialog';
import { PrivacyUserMgr } from './privacy-user-mgr';

/** Seconds after which the game goes on without an answer. A late one still counts. */
const LIMIT = 30;

/**
 * Asks players to show their name and picture. Some apps ask by themselves, and the dialog only waits for the answer.
 * Others want the player to tap a button of theirs. It lies above everything that the game draws, so it has to be
 * hidden when the dialog closes.
 */
export class DialogPrivacy extends UiDialogCloseable {
  waiting!: Node;
  /** The panel around the app's button. */
  question!: Node;
  /** The place of the app's button. */
  area!: Node;

  protected override onLoad(): void {
    this.scheduleOnce(() => void this.ask(), 0.1);
    // Not every app tells the game when the player has closed its question.
    this.scheduleOnce(() => this.question.active || this.close(), LIMIT);
    page.on('resize', () => this.question.active && PrivacyUserMgr.instance.showButton(this.area.worldBox), this);
  }

  protected override onDestroy(): void {
    PrivacyUserMgr.instance.hideButton();
  }

  private showQuestion(): void {
    this.waiting.active = false;
    this.question.active = true;
  }

  private async ask(): Promise<void> {
    const { authorizeProfile } = host();
    let isButtonThere = false;
    try {
      if (authorizeProfile) await this.wait(askInApp(authorizeProfile));
      else
        isButtonThere = await this.wait(PrivacyUserMgr.instance.onUserInfoAuth(this.area.worldBox, () => this.close()));
    } catch (error) {
      Log.Error('获取用户信息失败', error);
    }
    if (isButtonThere) this.showQuestion();
    else this.close();
  }
}

async function askInApp(authorize: () => Promise<boolean>): Promise<void> {
  if (!(await authorize())) {
    tell('获取用户信息失败,未授权');
    return;
  }
  await takeProfile().catch(({ errNo, errMsg }) => tell(`获取用户信息失败,code:${errNo} msg:${errMsg}`));
}
