/*
 * Lists the player's friends and takes the chosen one, through a confirmation, to the caller's
 * callback. init stores the caller's data and asks for the list; the answer comes back as
 * FriendListEvent, and the rows are then drawn from FriendDataMgr.
 */
import { OnDayPassedEvent } from '#core/events/event-bus';
import { type Dialogs, ResConfig } from '#core/res-config';
import type { Node, RichText } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { Chorus } from '../chorus';
import { FriendDataMgr } from '../friend-data-mgr';
import { FriendListEvent } from '../friends.api';
import type { Receiver } from './receiver-item';

type Data = Dialogs['dialogSendToFriend'];

/** How many rows are seen without scrolling. */
const IN_SIGHT = 6;

/** Lets the player choose the friend who gets a gift. The caller decides what it is, and sends it. */
export class DialogSendToFriend extends UiDialogCloseable<Data> {
  list!: Rows<Receiver>;
  noFriendTipNode!: Node;
  sendTimesTxt!: RichText;

  private initParams!: Data;

  private get timesLeft(): number {
    return this.initParams.maxSendTimes - this.initParams.currentSendTimes;
  }

  protected override onLoad(): void {
    FriendListEvent.on(this.onFriends, this);
    OnDayPassedEvent.on(this.showTimes, this);
  }

  override init(data: Data): void {
    this.initParams = data;
    this.showTimes();
    void FriendDataMgr.instance.reqGetFriendList();
  }

  private showTimes(): void {
    this.sendTimesTxt.text = `今天还可以赠送<color=#fff600> ${Math.max(0, this.timesLeft)} </color>次`;
  }

  private onFriends(isHere?: true): void {
    // An event without a value means that no list came, so there is nobody to choose from and the
    // dialog closes.
    if (!isHere) {
      this.close();
      return;
    }
    const friends = FriendDataMgr.instance.getFriendList() ?? [];
    // The size matches the number of rows that receive the chorus below: 4 friends give 4, 10
    // friends give 6.
    const chorus = new Chorus(Math.min(IN_SIGHT, friends.length));
    this.noFriendTipNode.active = friends.length === 0;
    this.list.show(
      friends.map((friend, index) => ({
        friend,
        chorus: index < IN_SIGHT ? chorus : undefined,
        choose: () => this.confirm(friend),
      })),
    );
  }

  private confirm(friend: FriendUserInfo): void {
    // These two go on under other names or wrapped; the rest of the gift is passed as it came.
    const { sendItemNode, sendFuncCb, ...gift } = this.initParams;
    const send = (): void => {
      sendFuncCb(friend);
      // The caller's callback may already have destroyed this dialog.
      if (this.isValid) this.close();
    };
    openDialog(ResConfig.dialogSendToFriendConfirm, {
      ...gift,
      itemNode: sendItemNode,
      sendTimesLimit: this.timesLeft,
      sendFuncCb: send,
    });
  }
}
