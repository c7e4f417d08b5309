/*
 * Draws one row of the friend picker. receiverItem builds the nodes, and show fills them for a
 * receiver and hands the tap to its choose. The mibo is dressed at once, or after a delay that
 * grows with the row's index while the chorus is still incomplete.
 */
import { formatLastTimeStr } from '#core/text/time-texts';
import { Component, type Label, type Node } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { row, tag } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Row } from '#ui/rows';
import { texts } from '#ui/theme';
import { type Chorus, jump } from '../chorus';
import { line, miboOnLawn, ROW_WIDTH } from '../row-parts';

export interface Receiver {
  friend: FriendUserInfo;
  /** Only for the rows that are seen first: their mibos come one after the other, and then jump in step. */
  chorus?: Chorus;
  choose(): void;
}

/** A friend who could get the gift. */
class ReceiverItem extends Component implements Row<Receiver> {
  heads!: HeadAtlasDialogBase;
  btn!: UiButton;
  head!: Node;
  nameLabel!: Label;
  timeLabel!: Label;
  mibo!: ScatteredSpineSetter;

  private receiver!: Receiver;

  show(receiver: Receiver, index: number): void {
    const { friend, chorus, choose } = receiver;
    // Stored before anything is dressed, because dress takes no arguments and reads the receiver
    // from here, perhaps much later.
    this.receiver = receiver;
    this.btn.onClick(choose);
    this.heads.setAvatar(this.head, friend.avatar);
    this.nameLabel.text = friend.name;
    this.timeLabel.text = formatLastTimeStr(friend.lastLoginTime);
    // A delayed dress from an earlier show would otherwise still run, on top of the one set up
    // below.
    this.unschedule(this.dress);
    // Without a chorus the comparison is false, so the row is dressed at once.
    if (chorus?.isComplete === false) {
      this.mibo.reset();
      // Row 0 waits 0 seconds, row 3 waits 0.3 and row 5 waits 0.5.
      this.scheduleOnce(this.dress, 0.1 * index);
    } else this.dress();
  }

  private dress(): void {
    const { friend, chorus } = this.receiver;
    jump(this.mibo, friend.skin, () => chorus?.join(this.mibo));
  }
}

export function receiverItem(parent: Node, heads: HeadAtlasDialogBase): ReceiverItem {
  const node = row(parent, ROW_WIDTH, 132, { name: 'receiver' });
  return node.add(ReceiverItem, {
    heads,
    btn: node.add(UiButton, { clickScale: 0.97 }),
    head: avatar(node, 92, { x: -243, y: 4 }),
    nameLabel: line(node, texts.body, { name: 'name', x: -180, y: 4, width: 226, overflow: 'name' }),
    timeLabel: tag(node, '', 'mint', { name: 'time', x: 124, y: 4, scale: 0.9 }).label,
    mibo: miboOnLawn(node, { x: 246, y: -40 }),
  });
}
