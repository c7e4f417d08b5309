/*
 * Asks the player for consent to post wins and stores the answer. Each button goes through `once`,
 * and both answers finish in `end`, which saves the setting, runs the caller's action and closes
 * the dialog. Accepting also sends the first post straight away.
 */
import { tell } from '#core/events/tell';
import type { GAMETYPE } from '#core/game/game-type';
import { AutoShareSetting } from '#core/player/user-setting';
import { prefab } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { WxGameClubManager } from './wx-game-club-manager';

interface ClubAuthData {
  ok_action?: () => void;
  cancel_action?: () => void;
  gameType?: GAMETYPE;
}

declare module '#core/res-config' {
  interface Dialogs {
    wxClubAuthPop: ClubAuthData;
  }
}

const club = WxGameClubManager.instance;

/** Asks whether the game may post the player's wins. The first tap counts. */
class WxClubAuthPop extends UiDialog<ClubAuthData> {
  okBtn!: UiButton;
  cancelBtns: UiButton[] = [];
  private isAnswered = false;

  override init({ ok_action, cancel_action, gameType }: ClubAuthData): void {
    // All buttons share one flag, so a tap on the refusal is ignored during the half second after
    // consent.
    const once = (answer: () => unknown) => () => {
      if (this.isAnswered) return;
      this.isAnswered = true;
      answer();
    };
    for (const each of this.cancelBtns) each.onClick(once(() => this.end(AutoShareSetting.REJECT, cancel_action)));
    this.okBtn.onClick(
      once(async () => {
        // The post isn't awaited, since the dialog has to close even if no answer comes. Its
        // message may appear after that.
        void club.autoSendWxGameClub(gameType).then((isPosted) => tell(isPosted ? '游戏圈授权成功' : '游戏圈授权失败'));
        await this.wait(0.5);
        // Consent is stored here even when the post itself has failed.
        this.end(AutoShareSetting.ACCEPT, ok_action);
      }),
    );
  }

  private end(answer: AutoShareSetting, action?: () => void): void {
    club._updateSetting(answer);
    action?.();
    this.close();
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('wx-club-auth-pop', '晒到游戏圈', 620, 580);
  picture(panel, 'community/post', { y: 90 });
  text(panel, '通关了，炫耀一下？', texts.body, { y: -76 });
  const cancel = button(panel, '不，谢谢', { paint: 'white', x: -142, y: -186 }).button;
  const okBtn = button(panel, '确定', { name: 'post', x: 142, y: -186 }).button;
  return node.add(WxClubAuthPop, { popNode: panel, okBtn, cancelBtns: [close, cancel] }).node;
}, 'community');
