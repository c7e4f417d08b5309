/*
 * Fills the question with the gift and the number left today, and waits for the player's answer.
 * Sending runs the caller's `sendFuncCb` and closes the dialog. With none left it only shows a
 * toast and stays open, so that the player can still send once a new day has begun.
 */
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import { escapeMarkup, type Label, type Node, type RichText } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { GiftPicture } from './gift-picture';

type Data = Dialogs['dialogSendToFriendConfirm'];

/** Asks before a gift is sent. */
export class DialogSendToFriendConfirm extends UiDialogCloseable<Data> {
  itemParentNode!: Node;
  sendAmountLabel!: Label;
  sendItemSprite!: GiftPicture;
  sendItemNameLabel!: RichText;
  sendTimesLimitLabel!: Label;
  sendBtn!: UiButton;

  override init({
    itemNode,
    sendAmount,
    itemName,
    itemSpriteFrame,
    sendTimesLimit,
    sendFuncCb,
    closeFuncCb,
  }: Data): void {
    this.itemParentNode.destroyChildren();
    // The caller's node may be destroyed by now, and then no view is shown. Otherwise a copy is
    // added, as the original stays where it is.
    if (itemNode.isValid) this.itemParentNode.addChild(itemNode.clone()).setPosition(0, 0);
    this.sendAmountLabel.text = `将${sendAmount}张`;
    this.sendItemSprite.show(itemSpriteFrame);
    this.sendItemNameLabel.text = `<color=#0048ff>${escapeMarkup(itemName)}</color>赠送给好友吗？`;
    // The number can be below zero: -1 is shown as 0.
    this.sendTimesLimitLabel.text = `(※今天还可以赠送 ${Math.max(0, sendTimesLimit)} 次)`;
    this.closeCallBack = closeFuncCb;
    let isUsedUp = sendTimesLimit <= 0;
    OnDayPassedEvent.on(() => {
      // This dialog doesn't know how many gifts the new day allows.
      isUsedUp = false;
      this.sendTimesLimitLabel.text = '';
    }, this);
    this.sendBtn.onClick(() => {
      if (isUsedUp) return tell('今日赠送次数已达上限！');
      sendFuncCb();
      this.close();
    }, SECOND);
  }
}
