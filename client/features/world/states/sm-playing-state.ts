/*
 * Lets a free player walk, touch a gift and claim it on the server. The claim names the gift that
 * the dialog showed, and the server's answer decides whether the player now holds it. Success
 * marks the phase at once but starts the level a second later, so this state still runs in
 * between. A refusal is told to the player, and the scene takes over the gift data that came with
 * it.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { GiftData, UserActiveData, UserOccupyGiftAckInfo, UserOccupyGiftReqInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { openDialog } from '#ui/dialog';
import { EventWorldBeginChallenge, EventWorldTouchMainBegin } from '../data/events';
import { Hint } from '../hud/mibo-move-ui-layer';
import { SmPlayingStateBase } from './sm-playing-state-base';

const { Free, BindGift } = UserActiveData.State;
const { AckCode } = UserOccupyGiftAckInfo;

const refusals: Record<number, string> = {
  [AckCode.AlreadyComplete]: '已经完成挑战',
  [AckCode.AlreadyHaveGift]: '用户已经拥有了礼物',
  [AckCode.GiftBeOccupied]: '礼物已经被别人抢占了',
  [AckCode.GiftDataRefresh]: '礼物已刷新',
  [AckCode.NoGift]: '礼物已经不存在',
};

/** The player is free: they look for a gift that nobody holds, and take it. */
export class SmPlayingState extends SmPlayingStateBase {
  readonly stateName = StateName.SMPlayingState;
  /** The gift about which the player was asked. Another one may lie there by the time they agree. */
  private offered = '';

  override onEnter(previous: StateMachineStateBase | undefined, net: Net): void {
    super.onEnter(previous, net);
    const { uiMgr, sceneMgr } = this.mgr;
    uiMgr.beginLabel.text = '开始挑战';
    uiMgr.setBottomText(Hint.findGift);
    // Needs no clear action of its own, since the base class takes off all handlers of this
    // caller.
    net.onMsg(this, this.onOccupied, UserOccupyGiftAckInfo);
    this.hear(EventWorldTouchMainBegin, this.onTouch);
    this.hear(EventWorldBeginChallenge, this.occupy);
    this.walkTo(() => sceneMgr.inGift?.giftState === GiftData.GiftState.OwnerLess);
    // The delayed start could otherwise fire after the state was left, and pull the player out of
    // another state into the level.
    this.addClearAction(() => this.unschedule(this.beginMatch));
  }

  private onTouch(): void {
    const { inGift: gift, SelfUid } = this.mgr.sceneMgr;
    // If the gift is the player's own, its level is about to begin.
    if (!gift || gift.owner?.uid === SelfUid) return;
    this.offered = gift.giftUid;
    // A gift that somebody holds can only be looked at. Only one without an owner leads to the
    // question whether to take it.
    const res = gift.owner ? ResConfig.worldGiftPreviewPop : ResConfig.worldBeginChallengePop;
    openDialog(res, { gift, state: Free });
    if (!gift.owner) reportTACommon('world_click', { action: 15 });
  }

  private occupy(forbidHelp: boolean): void {
    // Sends the remembered id, not that of the gift on the tile now, so the player can't claim a
    // gift they were never asked about.
    void this.net.sendMsg(new UserOccupyGiftReqInfo({ giftUId: this.offered, forbidHelp }));
  }

  private onOccupied({ code, gift }: UserOccupyGiftAckInfo): void {
    const { mgr } = this;
    if (code === AckCode.Success) {
      mgr.sceneMgr.showBindGiftSuccess();
      mgr.setState(BindGift);
      mgr.setChallengeGift(mgr.sceneMgr.inGift);
      // Leaves a second in which the success can be seen on the map.
      this.scheduleOnce(this.beginMatch, 1);
      return;
    }
    const refusal = refusals[code];
    if (refusal) tell(refusal);
    else Log.Error(`无法识别礼包锁定返回的类型 ${code}`);
    // Runs for unknown codes too, so the tile shows what the server last said about it.
    mgr.sceneMgr.updateGiftData(gift);
  }

  private beginMatch(): void {
    this.changeState(StateName.SMBeganMatchState, this.net);
  }
}
