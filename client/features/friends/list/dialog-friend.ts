/*
 * Shows the sorted friend list and keeps it up to date through events. The list is requested in
 * animAfter and drawn when FriendListEvent reports success; removals and pin changes redraw it the
 * same way. Chat events touch the unread badges alone.
 */
import { use } from '#core/feature';
import type { Node } from '#engine';
import { EChatChannelT } from '#messages/chat';
import type { FriendUserInfo } from '#messages/friend';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { ScrollingRows } from '#ui/rows';
import { Chat, ChatPrivateNotReadEvent, ChatPrivateSeenEvent, ChatPrivateUpdateEvent } from '../../chat/chat.api';
import { AddFriendPop, FriendApplicationPop, FriendDataMgr, FriendTopSettingEvent } from '../friend-data-mgr';
import { FriendListEvent, FriendRemoveEvent } from '../friends.api';
import { FriendListItem } from './friend-list-item';
import type { FriendMembersConsole } from './friend-members-console';

/** Pinned friends come first, the last pinned at the top. Then come the others, the last active first. */
export const friendSort = (friends: readonly FriendUserInfo[]): FriendUserInfo[] =>
  [...friends].sort((one, other) =>
    one.toppingTime || other.toppingTime
      ? other.toppingTime - one.toppingTime
      : other.lastLoginTime - one.lastLoginTime,
  );

/** Lists the player's friends, and leads to new ones. */
export class DialogFriend extends UiDialogCloseable {
  applicationBtn!: UiButton;
  addFriendBtn!: UiButton;
  list!: ScrollingRows<FriendUserInfo>;
  emptyNode!: Node;
  membersConsole!: FriendMembersConsole;

  private isInit = false;

  protected override onLoad(): void {
    this.applicationBtn.onClick(() => openDialog(FriendApplicationPop));
    this.addFriendBtn.onClick(() => openDialog(AddFriendPop));
    FriendListEvent.on(this.onChanged, this);
    FriendRemoveEvent.on(this.onChanged, this);
    FriendTopSettingEvent.on(this.onChanged, this);
    ChatPrivateSeenEvent.on(this.refreshBadges, this);
    ChatPrivateNotReadEvent.on(this.refreshBadges, this);
    ChatPrivateUpdateEvent.on(this.refreshBadges, this);
  }

  protected override onDestroy(): void {
    // Leaves the private chat channel along with the dialog. Without the chat feature nothing is
    // sent.
    use(Chat)?.reqQuitType(EChatChannelT.Private);
  }

  override animAfter(): void {
    // The list is requested once for this dialog, however often animAfter runs.
    if (this.isInit) return;
    this.isInit = true;
    void FriendDataMgr.instance.reqGetFriendList();
  }

  /** Opens the actions for a friend at their row. */
  arousalConsole(friend: FriendUserInfo, row: Node): void {
    const { scrollView } = this.list;
    // Scrolls to where the list already is. The console reads the row's position once, so a list
    // still moving would leave the copy beside its row.
    scrollView.scrollTo(scrollView.offset);
    this.membersConsole.init(friend, row);
  }

  /** After a failure the event has no value, and all stays as it is. */
  private onChanged(value?: unknown): void {
    if (value) this.generateList();
  }

  private generateList(): void {
    const friends = FriendDataMgr.instance.getFriendList() ?? [];
    this.emptyNode.active = friends.length === 0;
    // Sorting works on a copy, so the manager's own array keeps its order. Pin times 0, 200 and
    // 100 come out as 200, 100, 0. The scroll position is kept, so a redraw does not throw the
    // player back to the top.
    this.list.show(friendSort(friends), { keepPlace: true });
  }

  private refreshBadges(): void {
    // Rows look up their own counts again; nothing is sorted or rebuilt.
    for (const row of this.node.getAllBelow(FriendListItem)) row.setRed();
  }
}
