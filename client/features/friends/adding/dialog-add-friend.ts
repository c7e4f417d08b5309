/*
 * Lets the player find new friends by number or among recommendations. Opening the dialog asks for
 * recommended players; the answer comes as an event, is cut into pages, and each page is shown
 * once. A search also goes through `FriendDataMgr` and ends in an event, which opens the dialog
 * about the found player. The requests hand nothing back to their caller, so the listeners set in
 * `onLoad` are the only way to the results.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Label, Node } from '#engine';
import { watchPlace } from '#live/watch-place';
import { FriendUserInfo } from '#messages/friend';
import type { CoolDown } from '#ui/button/cool-down';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { canType, type EditBoxCtrl } from '#ui/edit-box-ctrl';
import { pagesOf } from '#ui/pager';
import type { Rows } from '#ui/rows';
import { Chorus } from '../chorus';
import { FriendDataMgr, FriendRecommendFriendsEvent, FriendSearchFriendsEvent } from '../friend-data-mgr';
import { FriendListEvent } from '../friends.api';
import { friendCountText } from '../texts';
import type { Recommended } from './add-friend-item';

const PAGE_SIZE = 4;
/** Seconds until the player can ask for other recommendations. */
const COOLDOWN = 5;

/**
 * Takes 7 characters or more without any of the listed signs. Letters pass as well: `abc1234` is
 * sent to the server, while `123456` is refused for its length.
 */
const isFriendNumber = (text: string): boolean => text.length > 6 && !/[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(text);

/** Finds new friends: by their number, or among those whom the server recommends. */
export class DialogAddFriend extends UiDialogCloseable {
  searchBox!: Node;
  searchBtn!: UiButton;
  editBox!: EditBoxCtrl;
  items!: Rows<Recommended>;
  emptyBox!: Node;
  refreshBtn!: UiButton;
  coolDown!: CoolDown;
  membersLabel!: Label;

  /** Whether the player still waits here for the result of their search. */
  private isAwaited = () => false;
  /** Recommended players who weren't shown yet. Undefined until the server has answered. */
  private pages: FriendUserInfo[][] | undefined;

  protected override onLoad(): void {
    this.searchBox.active = canType();
    this.searchBtn.onClick(() => this.search());
    this.refreshBtn.onClick(() => this.changeBatch());
    FriendRecommendFriendsEvent.on(this.onRecommended, this);
    FriendSearchFriendsEvent.on(this.onFound, this);
    FriendListEvent.on(this.showCount, this);
  }

  override init(): void {
    this.showCount();
    void FriendDataMgr.instance.reqGetRecommendFriends();
  }

  private showCount(): void {
    this.membersLabel.text = friendCountText();
  }

  private onRecommended(people: FriendUserInfo[] = []): void {
    // A failed request emits no value, so it looks here like an answer without players. `pages`
    // stays as it was, and while it is undefined the refresh button does nothing.
    this.emptyBox.active = people.length === 0;
    if (people.length === 0) return;
    this.pages = pagesOf(people, PAGE_SIZE);
    this.scheduleOnce(this.nextPage, 0.2);
  }

  private nextPage(): void {
    // Taking pages out leaves an empty array at the end, which `changeBatch` tells apart from
    // undefined, when no answer has come yet.
    const page = this.pages?.shift();
    if (!page) return;
    // The size is that of this very page, because the last one may be short. Ten players make
    // pages of 4, 4 and 2, and a chorus of 4 would wait in vain on the last.
    const chorus = new Chorus(page.length);
    this.items.show(page.map((cfg) => ({ cfg, chorus })));
  }

  private changeBatch(): void {
    if (this.coolDown.isOn || !this.pages) return;
    if (this.pages.length === 0) tell('没有更多推荐好友了');
    else {
      this.nextPage();
      // Starts only after a batch was shown, so being told that there are no more costs no pause.
      this.coolDown.set(COOLDOWN);
    }
  }

  private search(): void {
    const text = this.editBox.myString;
    if (!text) tell('请输入好友编号');
    else if (isFriendNumber(text)) {
      // Set anew for each search, before the request leaves, so that `onFound` judges by the place
      // where this search began.
      this.isAwaited = watchPlace();
      void FriendDataMgr.instance.searchFriend(text);
    } else {
      this.editBox.myString = '';
      tell('请输入正确的好友编号');
    }
  }

  private onFound(found?: FriendUserInfo): void {
    // The manager's search has its own toasts for an unknown number or the player's own, so an
    // empty result needs no words here.
    if (found && this.isAwaited()) openDialog(ResConfig.dialogFriendInfo, new FriendUserInfo(found));
  }
}
