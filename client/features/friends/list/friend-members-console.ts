/*
 * Opens a small menu over the friend list: a veil, a copy of the tapped row, and buttons to chat,
 * pin or remove. init points it at a friend and places it. Pinning and removing ask in another
 * dialog first; their callbacks send the request and hide the menu shortly after. FriendDataMgr
 * does the requests, and the list redraws through its own events.
 */
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Label, Layout, Node, TouchBlocker } from '#engine';
import { FriendUserInfo } from '#messages/friend';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog, UiButton } from '#ui/dialog';
import { button, picture, veil } from '#ui/kit';
import { FriendDataMgr } from '../friend-data-mgr';
import { FRIEND_ROW, type FriendListItem, friendListItem } from './friend-list-item';

const BAR_HEIGHT = 116;
/** The buttons stay on the screen, however low the row is. */
const LOWEST_BAR = -520;

/** What the player can do with one friend. It lifts their row out of the darkened list. */
export class FriendMembersConsole extends Component {
  box!: Node;
  maskBtn!: UiButton;
  /** A copy of the row that was tapped. */
  item!: FriendListItem;
  btnBox!: Node;
  privateChatBtn!: UiButton;
  toppingBtn!: UiButton;
  toppingLabel!: Label;
  removeBtn!: UiButton;

  private userInfo = new FriendUserInfo();
  /**
   * Set once a question is confirmed, and cleared by canOperate. Until then it keeps the pin and
   * remove buttons from asking again while the menu is still in sight.
   */
  private reqLock = false;

  protected override onLoad(): void {
    this.maskBtn.onClick(() => this.noOperate(), SECOND);
    this.privateChatBtn.onClick(() => this.chat(), SECOND);
    this.toppingBtn.onClick(() => this.askToPin(), SECOND);
    this.removeBtn.onClick(() => this.askToRemove(), SECOND);
    // The menu starts hidden, until init shows it for a friend.
    this.noOperate();
  }

  init(friend: FriendUserInfo, row: Node): void {
    this.userInfo = friend;
    this.canOperate();
    this.item.show(friend);
    this.privateChatBtn.node.active = GameModelDataManager.instance.isOpen('chatPrivateOpen');
    this.toppingLabel.text = this.pinAction;
    const { x, y } = this.box.toLocal(row.worldPosition);
    this.item.node.setPosition(x, y);
    // The bar's centre lies (132 + 116) / 2 + 8 = 132 below the row's, which leaves a gap of 8
    // between them. A row at y 100 puts the bar at -32; a row at -450 would give -582, so it stays
    // at -520.
    this.btnBox.y = Math.max(LOWEST_BAR, y - (FRIEND_ROW.height + BAR_HEIGHT) / 2 - 8);
  }

  noOperate(): void {
    this.box.active = false;
  }

  canOperate(): void {
    // A hide still pending from leave would otherwise close the menu just after it opened for the
    // next friend.
    this.unschedule(this.noOperate);
    this.box.active = true;
    this.reqLock = false;
  }

  private get pinAction(): string {
    return this.userInfo.toppingTime ? '取消置顶' : '置顶';
  }

  private chat(): void {
    const { fid, avatar, name } = this.userInfo;
    openDialog(ResConfig.dialogFriendPrivate, { fid, avatar, name });
    this.noOperate();
  }

  private askToPin(): void {
    if (this.reqLock) return;
    const { fid, toppingTime } = this.userInfo;
    const friends = FriendDataMgr.instance;
    const confirmCb = (): void => {
      // A list that has come meanwhile may show that this is done already.
      const isDone = Boolean(friends.getFriendInfo(fid)?.toppingTime) !== Boolean(toppingTime);
      if (!isDone) void friends.reqTopSettingFriend(fid);
      this.leave();
    };
    openDialog(ResConfig.commonSecondaryPop2, {
      title: this.pinAction,
      substanceStr: `确认将好友${this.pinAction}`,
      confirmStr: '确认',
      cancelStr: '再想想',
      showUfo: true,
      confirmCb,
    });
  }

  private askToRemove(): void {
    if (this.reqLock) return;
    // The callback uses this local info, so it removes the friend who was asked about even if the
    // menu has moved on to another.
    const info = new FriendUserInfo(this.userInfo);
    const confirmFunc = (): void => {
      void FriendDataMgr.instance.reqRemoveFriend(info.fid);
      this.leave();
    };
    openDialog(ResConfig.dialogFriendRemove, { info, confirmFunc });
  }

  private leave(): void {
    this.reqLock = true;
    // The answer may come after the menu is destroyed, and then there is nothing left to hide.
    if (this.isValid) this.scheduleOnce(this.noOperate, 0.2);
  }
}

export function friendMembersConsole(parent: Node, heads: HeadAtlasDialogBase): FriendMembersConsole {
  // The component sits on this outer node and the box below it, so hiding the box does not switch
  // off the component that shows it again.
  const node = parent.addChild(new Node('console'));
  const box = node.addChild(new Node('box'));
  const mask = veil(box).set({ name: 'mask', opacity: 140 });
  // A tap on the copy just closes the menu. The menu is declared below, and is read when the tap
  // comes.
  const item = friendListItem(box, { heads, controls: () => menu.noOperate() });
  const btnBox = picture(box, 'friends/bar', { name: 'actions', height: BAR_HEIGHT }).node;
  btnBox.add(Layout, { flow: 'row', spacingX: 16, padding: [24, 0, 24, 0] });
  btnBox.add(TouchBlocker);
  const look = { size: 'small', width: 176, y: 4 } as const;
  const chat = button(btnBox, '私聊', { ...look, paint: 'mint' });
  const pin = button(btnBox, '置顶', { ...look, paint: 'sun' });
  const remove = button(btnBox, '删除', { ...look, paint: 'white' });
  const menu: FriendMembersConsole = node.add(FriendMembersConsole, {
    box,
    maskBtn: mask.add(UiButton, { defaultAnim: false }),
    item,
    btnBox,
    privateChatBtn: chat.button,
    toppingBtn: pin.button,
    toppingLabel: pin.label,
    removeBtn: remove.button,
  });
  return menu;
}
