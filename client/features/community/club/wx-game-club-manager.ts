import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { AutoShareSetting, setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { timers } from '#engine';
import { WxSdk } from '#host/wechat/wx-sdk';
import { openDialog } from '#ui/dialog';

const { NO_INIT, ACCEPT } = AutoShareSetting;

/** Posts wins to the club's timeline. Players are asked only once, and their answer is kept. */
export class WxGameClubManager {
  static readonly instance = new WxGameClubManager();

  getEventId(gameType?: GAMETYPE): string {
    return release.wechatClubEvents[gameType === GAMETYPE.GAME_WORLD ? 'WorldEvent' : 'DailyEvent'];
  }

  canShowSendWxGameClub(): boolean {
    return (
      isPlatform(Platform.wx) && Boolean(WxSdk.getMiniGame()?.createGameTimeLine) && userSetting.auto_share === NO_INIT
    );
  }

  canAutoSendWxGameClub(): boolean {
    return userSetting.auto_share === ACCEPT;
  }

  /** True when the post has succeeded. */
  async autoSendWxGameClub(gameType?: GAMETYPE): Promise<boolean> {
    try {
      await WxSdk.miniGamePushFeed(this.getEventId(gameType), '');
      this._updateSetting(ACCEPT);
      return true;
    } catch (error) {
      Log.Warn('发送游戏圈动态失败', error);
      return false;
    }
  }

  _updateSetting(answer: AutoShareSetting): void {
    if (userSetting.auto_share === NO_INIT) void setUserSetting('auto_share', answer);
  }

  async offerPost(gameType: GAMETYPE): Promise<void> {
    // The player doesn't wait for an automatic post, because the timeline may never get ready.
    if (this.canAutoSendWxGameClub()) void this.autoSendWxGameClub(gameType);
    if (!this.canShowSendWxGameClub()) return;
    await new Promise((done) => timers.add(this, done, { interval: 0.5, repeat: 0 }));
    await openDialog(ResConfig.wxClubAuthPop, { gameType }).closed;
  }
}
