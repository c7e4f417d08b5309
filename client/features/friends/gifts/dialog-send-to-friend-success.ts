/*
 * Plays the scene after a gift was sent: `init` dresses both figures, links the heads to the
 * players' cards, and starts two independent chains of tweens. `fly` takes the gift to the friend,
 * and `thank` brings up the heart and then the bubble. Only their delays keep the two in step, so
 * a change to the timing of one needs the same in the other.
 */
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import { type Label, type Node, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { jump } from '../chorus';
import type { GiftPicture } from './gift-picture';

type Data = Dialogs['dialogSendToFriendSuccess'];

/** Shows a gift flying from the player to a friend, who says thanks. */
export class DialogSendToFriendSuccess extends UiDialogCloseable<Data> {
  itemSprite!: GiftPicture;
  headSelf!: CommonPlayerAvatar;
  headFriend!: CommonPlayerAvatar;
  btnSelf!: UiButton;
  btnFriend!: UiButton;
  skinSelf!: Mibo;
  skinFriend!: Mibo;
  /** Holds the friend's mibo, mirrored to face the player's. */
  friendFigure!: Node;
  tipLabel!: Label;
  heartNode!: Node;
  thanksBubble!: Node;

  override init({ itemName, itemSpriteFrame, selfInfo, friendInfo }: Data): void {
    const cards = use(PersonalInfo);
    this.itemSprite.show(itemSpriteFrame);
    this.tipLabel.text = `已将${itemName}赠送给该玩家`;
    this.headSelf.init(selfInfo.avatar);
    this.headFriend.init(friendInfo.avatar);
    this.skinSelf.wear('own', 'Jump1');
    jump(this.skinFriend, friendInfo.skin);
    // The player is looked up by user id and the friend by `fid`. Without a user id the tap does
    // nothing.
    this.btnSelf.onClick(() => selfInfo.userId && cards?.showInfo({ uid: selfInfo.userId }), SECOND);
    this.btnFriend.onClick(() => cards?.showInfo({ fid: friendInfo.userId }), SECOND);
    // If the dialog is filled again, tweens that are still running would pull the same nodes in
    // two directions.
    for (const node of [this.itemSprite.node, this.heartNode, this.thanksBubble]) stopTweens(node);
    this.fly();
    this.thank();
  }

  private fly(): void {
    const [from, to] = [this.headSelf.node, this.headFriend.node];
    // Keeps scaleX negative all the way, or the friend would turn round during the bounce. It is
    // started by the chain below.
    const bounce = tween(this.friendFigure).to(0.1, { scaleX: -1.5, scaleY: 1.5 }).to(0.1, { scaleX: -1, scaleY: 1 });
    // Waiting, rising, waiting and flying take half a second each, so the gift arrives after 2
    // seconds. From a friend's head at (170, 110) it then moves aside to (118, 80).
    tween(this.itemSprite.node)
      .set({ x: from.x, y: from.y, scale: 1 })
      .delay(0.5)
      .by(0.5, { y: 90 }, { easing: 'sineOut' })
      .delay(0.5)
      .bezierTo(0.5, [
        { x: -70, y: 290 },
        { x: 70, y: 290 },
        { x: to.x, y: to.y },
      ])
      // The gift makes way for the friend's face.
      .parallel(bounce, tween(this.itemSprite.node).to(0.2, { scale: 0.6, x: to.x - 52, y: to.y - 30 }))
      .start();
  }

  private thank(): void {
    this.thanksBubble.active = false;
    // The delay of 2 seconds lets the heart rise just when the gift arrives. The bubble follows at
    // 2.5 seconds.
    tween(this.heartNode)
      .set({ y: 0, opacity: 0 })
      .delay(2)
      .to(0.5, { y: 106, opacity: 255 }, { easing: 'sineOut' })
      .call(() => {
        this.thanksBubble.set({ active: true, scale: 0, opacity: 255 });
        tween(this.thanksBubble).to(0.5, { scale: 1 }, { easing: 'elasticOut' }).start();
      })
      .start();
  }
}
