import { Log } from '../log';
import { settings, setUserSetting, userSetting } from './user-setting';

/** Asks players once to review the game, after something nice has happened. */
export class ReviewPrompt {
  static readonly instance = new ReviewPrompt();

  /** Hook: lets the shop of our apps ask; true when it did. `host/` fills it. */
  askHost: () => Promise<boolean> = async () => false;
  private isDue = false;

  /** The player got a new costume. */
  signNeedRequestReview(): void {
    this.isDue = true;
  }

  /** Called when nothing covers the hall. */
  async tryRequestReview(): Promise<void> {
    if (!this.isDue || !settings.isKnown || userSetting.has_request_review === 1) return;
    this.isDue = false;
    try {
      if (await this.askHost()) await setUserSetting('has_request_review', 1);
    } catch (error) {
      Log.Error(error);
    }
  }
}
