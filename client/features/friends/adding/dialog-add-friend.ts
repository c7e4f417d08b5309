import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import type { Label, Node } from '#engine';
import { WxSdk } from '#host/wechat/wx-sdk';
import { FriendUserInfo } from '#messages/friend';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import type { Button } from '#ui/kit';
import { pagesOf } from '#ui/pager';
import type { Rows } from '#ui/rows';
import { colours } from '#ui/theme';
import { Chorus } from '../chorus';
import { FriendDataMgr, FriendRecommendFriendsEvent, FriendSearchFriendsEvent } from '../friend-data-mgr';
import { friendCountText } from '../texts';
import type { Recommended } from './add-friend-item';

const PAGE_SIZE = 4;
/** Seconds between two pages, and the button's tint meanwhile. */
const COOLDOWN = 5;
const COOLING = 0xe5e5e5;

const isFriendNumber = (text: string): boolean => text.length > 6 && !/[!@#$%^&*()_+\-=[\]{};':"\\|,.<>/?]/.test(text);

/** Finds new friends: by their number, or among those whom the server recommends. */
export class DialogAddFriend extends UiDialogCloseable {
  searchBox!: Node;
  searchBtn!: UiButton;
  editBox!: EditBoxCtrl;
  items!: Rows<Recommended>;
  emptyBox!: Node;
  refreshBtn!: Button;
  membersLabel!: Label;

  /** Those that haven't been shown. Nothing before the recommendations are here. */
  private pages: FriendUserInfo[][] | undefined;
  private refreshCD = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.searchBox.active = !isPlatform(Platform.xhs) || WxSdk.checkCanUseKeyboard();
    this.searchBtn.onClick(() => this.search());
    this.refreshBtn.button.onClick(() => this.changeBatch());
    FriendRecommendFriendsEvent.on(this.onRecommended, this);
    FriendSearchFriendsEvent.on(this.onFound, this);
  }

  override init(): void {
    this.membersLabel.text = friendCountText();
    void FriendDataMgr.instance.reqGetRecommendFriends();
  }

  protected override onUpdate(seconds: number): void {
    if (this.refreshCD <= 0) return;
    this.refreshCD -= seconds;
    const isCooling = this.refreshCD > 0;
    this.refreshBtn.label.text = isCooling ? `${Math.ceil(this.refreshCD)}秒` : '换一批';
    this.refreshBtn.node.tint = isCooling ? COOLING : colours.white;
  }

  private onRecommended(people: FriendUserInfo[] = []): void {
    this.emptyBox.active = people.length === 0;
    if (people.length === 0) return;
    this.pages = pagesOf(people, PAGE_SIZE);
    this.scheduleOnce(this.nextPage, 0.2);
  }

  private nextPage(): void {
    const page = this.pages?.shift();
    if (!page) return;
    const chorus = new Chorus(page.length);
    this.items.show(page.map((cfg) => ({ cfg, chorus })));
  }

  private changeBatch(): void {
    if (this.refreshCD > 0 || !this.pages) return;
    if (this.pages.length === 0) tell('没有更多推荐好友了');
    else {
      this.nextPage();
      this.refreshCD = COOLDOWN;
    }
  }

  private search(): void {
    const text = this.editBox.myString;
    if (!text) tell('请输入好友编号');
    else if (isFriendNumber(text)) void FriendDataMgr.instance.searchFriend(text);
    else {
      this.editBox.myString = '';
      tell('请输入正确的好友编号');
    }
  }

  private onFound(found?: FriendUserInfo): void {
    if (found) openDialog(ResConfig.dialogFriendInfo, new FriendUserInfo(found));
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogAddFriend: NoData;
  }
}
