/*
 * Fills the dialog from the player it is opened with, and offers to apply to them. The application
 * goes to `FriendDataMgr`, which tells the player how it went. The module declaration at the end
 * adds the type of the dialog's argument to the shared `Dialogs` interface.
 */
import { I18n } from '#core/text/i18n';
import { activityText } from '#core/text/time-texts';
import { escapeMarkup, type Label, type RichText } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { jump } from '../chorus';
import { FriendAction, FriendDataMgr } from '../friend-data-mgr';
import { showRegion } from '../texts';

/**
 * Puts the words into the markup unchanged, so a text that may contain markup has to be escaped
 * before, as the planet's name is.
 */
const bright = (words: string | number): string => `<color=#FFEA00>${words}</color>`;

/** Shows a player who was found by their friend number. */
export class DialogFriendInfo extends UiDialogCloseable<FriendUserInfo> {
  headSp!: CommonPlayerAvatar;
  miboSpineSetter!: Mibo;
  nameLabel!: Label;
  regionLabel!: Label;
  stateLabel!: Label;
  skinCountLabel!: RichText;
  joinLabel!: RichText;
  worldLabel!: RichText;
  planetNameLabel!: RichText;
  addFriendBtn!: UiButton;

  override init(who: FriendUserInfo): void {
    this.headSp.init(who.avatar);
    jump(this.miboSpineSetter, who.skin);
    this.nameLabel.text = who.name;
    void showRegion(this.regionLabel, who.adCode);
    this.stateLabel.text = activityText(who.lastLoginTime, '刚刚活跃');
    // A count of 0 or none is shown as 1, in line with `jump`, which puts on skin 1 when there is
    // none.
    this.skinCountLabel.text = `拥有 ${bright(who.skinCount || 1)} 咪波`;
    this.joinLabel.text = I18n.instance.trans('personal_join_time', who.winCount);
    this.worldLabel.text = I18n.instance.trans('personal_clearance_time', who.topicCount);
    this.planetNameLabel.text = `所属星球: ${bright(escapeMarkup(who.planetName || '未加入星球'))}`;
    // The dialog closes without waiting for the answer. Refusals and results come as toasts from
    // the manager, which don't need it open.
    this.addFriendBtn.onClick(() => {
      FriendDataMgr.instance.addFriend(who.fid, FriendAction.AddFound);
      this.close();
    });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogFriendInfo: FriendUserInfo;
  }
}
