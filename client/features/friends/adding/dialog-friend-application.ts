/*
 * Shows the applicants and keeps them current while the dialog is open. The events carry no list:
 * each one makes the dialog read it again from `FriendDataMgr`.
 */
import { tell } from '#core/events/tell';
import type { Label, Node } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { FriendApplyForApprovalEvent, FriendApproveListEvent, FriendDataMgr } from '../friend-data-mgr';
import { FriendListEvent } from '../friends.api';
import { friendCountText } from '../texts';

/** Lists the players who have applied, the latest first, with buttons to agree or refuse. */
export class DialogFriendApplication extends UiDialogCloseable {
  list!: Rows<FriendUserInfo>;
  emptyNode!: Node;
  membersLabel!: Label;

  protected override onLoad(): void {
    FriendApproveListEvent.on(this.showList, this);
    // After a failure `ok` is undefined, and nothing happens here because the manager then fetches
    // the applications itself.
    FriendApplyForApprovalEvent.on((ok) => ok && this.onHandled(), this);
    FriendListEvent.on(this.showCount, this);
  }

  override init(): void {
    void FriendDataMgr.instance.reqGetApproveList();
    this.showCount();
  }

  /** After a failure it shows the list that came last. */
  private showList(): void {
    const applicants = FriendDataMgr.instance.getApproveList();
    if (applicants) FriendDataMgr.instance.applicantsSeen();
    else tell('加载失败');
    this.emptyNode.active = !applicants?.length;
    // Reverses a copy, because `reverse` works in place and would turn the manager's own list
    // round at each redraw.
    this.list.show([...(applicants ?? [])].reverse(), { keepPlace: true });
  }

  private onHandled(): void {
    // The manager has dropped the answered applicant before the event, so this redraw removes the
    // row at once. `init` then asks the server for the current list.
    this.showList();
    this.init();
  }

  private showCount(): void {
    this.membersLabel.text = friendCountText();
  }
}
