/*
 * Lets a player who has already taken a gift try its level again. It never calls `walkTo`, so no
 * request to move is heard or sent here and the player stays on the tile. A touch that comes from
 * the gift opens a dialog first, while one from elsewhere asks for the level at once; both ways
 * end in `TryBeganMatch` of the base class.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { UserActiveData } from '#messages/world';
import type { Net } from '#net/socket/net';
import { openDialog } from '#ui/dialog';
import { colours } from '#ui/theme';
import { EventWorldBeginChallenge, EventWorldTouchMainBegin } from '../data/events';
import { SmPlayingStateBase } from './sm-playing-state-base';

/** The player holds a gift, and stays with it until it is won or the day is over. */
export class SmChallengingState extends SmPlayingStateBase {
  readonly stateName = StateName.SMChallengingState;

  override onEnter(previous: StateMachineStateBase | undefined, net: Net): void {
    super.onEnter(previous, net);
    const hud = this.mgr.uiMgr;
    hud.beginLabel.text = '再次挑战';
    hud.setPlayEnable(true, true);
    hud.paintPlay('ink', colours.coral);
    this.hear(EventWorldTouchMainBegin, this.onTouch);
    // The agreement to play arrives as this separate event, so opening the dialog starts nothing
    // by itself.
    this.hear(EventWorldBeginChallenge, this.TryBeganMatch);
  }

  private onTouch(fromGift: boolean): void {
    if (fromGift) {
      const data = { gift: this.mgr.sceneMgr.inGift, state: UserActiveData.State.BindGift };
      openDialog(ResConfig.worldBeginChallengePop, data);
    } else {
      this.TryBeganMatch();
      reportTACommon('big_world_level', { start: 1 });
    }
  }
}
