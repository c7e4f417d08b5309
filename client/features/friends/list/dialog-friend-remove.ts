/*
 * Shows the friend in question and runs the caller's callback on confirmation. The removal itself
 * is left to that callback.
 */
import type { Label } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';

interface RemoveData {
  info?: FriendUserInfo;
  confirmFunc?: () => void;
}

/** Asks before a friend is removed. */
export class DialogFriendRemove extends UiDialogCloseable<RemoveData> {
  confirmBtn!: UiButton;
  miboSpine!: Mibo;
  avatarSp!: CommonPlayerAvatar;
  nameLabel!: Label;

  override init({ info, confirmFunc }: RemoveData = {}): void {
    // Without a friend nothing is filled in, and the confirm button gets no action.
    if (!info) return;
    this.nameLabel.text = info.name;
    this.avatarSp.init(info.avatar);
    // A skin of 0 counts as none and becomes skin 1.
    this.miboSpine.wear(info.skin || 1);
    this.confirmBtn.onClick(() => {
      // The dialog is closed before the callback runs.
      this.close();
      confirmFunc?.();
    });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogFriendRemove: RemoveData;
  }
}
