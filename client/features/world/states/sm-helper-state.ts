/*
 * Lets a player walk about and play for gifts that others hold. A touch remembers the gift and
 * opens a dialog, and the agreement comes back later as an event. By then the tile may have
 * changed, so the gift is compared again before the level is requested through the base class.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { GiftData, UserActiveData } from '#messages/world';
import type { Net } from '#net/socket/net';
import { openDialog } from '#ui/dialog';
import { EventWorldBeginHelp, EventWorldTouchMainBegin } from '../data/events';
import { Hint } from '../hud/mibo-move-ui-layer';
import { SmPlayingStateBase } from './sm-playing-state-base';

/** The player's own gift is won. Now they walk on, and play for the gifts of others. */
export class SmHelperState extends SmPlayingStateBase {
  readonly stateName = StateName.SMHelperState;
  /** The gift about which the player was asked. */
  private offered = '';

  override onEnter(previous: StateMachineStateBase | undefined, net: Net): void {
    super.onEnter(previous, net);
    const { uiMgr, sceneMgr } = this.mgr;
    uiMgr.beginLabel.text = '帮助';
    uiMgr.setBottomText(Hint.findPlayer);
    this.hear(EventWorldTouchMainBegin, this.onTouch);
    this.hear(EventWorldBeginHelp, this.help);
    // The condition is asked again whenever the scene reports a change of gift, so it must read
    // the scene afresh and not keep a gift from the time of entry.
    this.walkTo(() => sceneMgr.canHelpOther && sceneMgr.inGift?.giftState === GiftData.GiftState.Occupied);
  }

  private onTouch(): void {
    const { inGift: gift, canHelpOther } = this.mgr.sceneMgr;
    this.offered = gift?.giftUid ?? '';
    if (canHelpOther) openDialog(ResConfig.worldHelpChallengePop, { gift });
    else if (gift) openDialog(ResConfig.worldGiftPreviewPop, { gift, state: UserActiveData.State.Complete });
  }

  private help(): void {
    const { inGift: gift, getCurrentMoveItem: tile } = this.mgr.sceneMgr;
    // If the player was asked about gift A and gift B lies there now, they hear that it was
    // refreshed. If nothing lies there, they hear that it is gone.
    if (gift?.giftUid !== this.offered) {
      tell(gift ? '礼物已刷新' : '礼物已经不存在');
      return;
    }
    const owner = gift?.owner && tile?.getUserByUid(gift.owner.uid);
    // The owner must also be found on the current tile; otherwise nothing is requested.
    if (!owner) return;
    // An owner who refuses help answers with a bubble, and no request goes to the server.
    if (gift.forbidHelp) owner.showNoHelpBubble();
    else this.TryBeganMatch();
  }
}
