/*
 * Stands in for the server during a newcomer's first pull. Entering the guide closes the
 * connection and lays out a ground with one ingot; confirming the pull starts a timer, and when it
 * ends the ingots are paid and the track is emptied. The made-up messages run through the same
 * handlers as real ones, so state and events change as in ordinary play. `guideStep` marks how far
 * the player is, and requests outside the guide go on to the parent class.
 */
import { DateManager } from '#core/time/date-manager';
import { type Node, timers } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import {
  AckCode,
  Animal,
  AnimalStatus,
  RS2C_ChangeCamp,
  RS2C_ClaimFarmScoreReward_Ack,
  RS2C_FarmScoreRewards_Ack,
  RS2C_NotifySettleAward,
  type RS2C_PlayerInfo,
  RS2C_SyncGroundState,
  TrackState,
} from '#messages/rally';
import type { Answer } from '#net/ask';
import { GUIDE_INGOTS, INGOT_SIZE, TRACKS, WORKER_POWER } from '#rules/rally/track';
import { ItemId, ItemType } from '#schema/items';
import { chineseConfig } from '../rally-texts';
import { PlayerAnswers } from './player-answers';
import { MiboRallyNewGuideStepE as Step } from './rally-knowledge';

const TRACK = 2;
const INGOT = { size: INGOT_SIZE, awardId: 1 };
/** Seconds that the guide's pull takes. */
const PULL = 5;

const one = (id: number, type: number) => [{ ItemId: id, ItemCount: 1, ItemType: type }];
const mushroom = one(ItemId.Mushroom, ItemType.Mushroom);
const rewards = [
  { id: 1, score: 10, item: mushroom },
  { id: 2, score: 30, item: one(230001, 23) },
  { id: 3, score: 50, item: one(33330, ItemType.block) },
  { id: 4, score: 100, item: mushroom },
  { id: 5, score: 150, item: one(33219, ItemType.block) },
];

/**
 * A newcomer's first pull, which the manager plays by itself while the connection is closed. The guide of `LocalWorld` is
 * another one, which no player sees.
 */
export abstract class GuidePlay extends PlayerAnswers {
  /** The guide's hand and tips put their node here, so that they can be taken away. */
  guideOverlay: Node | null = null;

  /**
   * Goes up by one, so the values of `Step` have to follow the order of the guide.
   */
  addGuideStep(): void {
    this.state.guideStep++;
  }

  finishGuide(): void {
    this.state.guideStep = Step.default;
  }

  /** Breaks the guide off. */
  hideGuide(): void {
    // Checked first, while the step still stands: `finishGuide` resets it two lines below.
    if (this.isGuideMode) this.forgetPlayer();
    // A pull under way would otherwise be settled up to 5 seconds later, on whatever player and
    // ground are kept by then.
    timers.cancel(this, this.settleGuidePull);
    this.finishGuide();
    this.removeGuideOverlay();
  }

  override reqBattleItem(atWhichTrack: number, atWhoseGround: string, serialIds: string[]): void {
    const { selfPlayInfo: own, currentDomains: ground } = this.state;
    // Only the confirming step is played here. Any other pull is an ordinary request.
    if (this.guideStep !== Step.touch_confirm_btn || !own || !ground) {
      super.reqBattleItem(atWhichTrack, atWhoseGround, serialIds);
      return;
    }
    const { Working, Free } = AnimalStatus;
    // The first of the chosen workers pulls, even if several ids come in; the rest are set free.
    // Each worker is a new object, so the kept ones don't change before the handler takes them
    // over.
    const animals = own.animals.map(
      (old) =>
        new Animal({ ...old, atWhichTrack, atWhoseGround, status: old.serialId === serialIds[0] ? Working : Free }),
    );
    this.s2c_onChangeCampAck(new RS2C_ChangeCamp({ code: RS2C_ChangeCamp.AckCode.Success, animals }));
    const chosen = animals.filter(({ status }) => status === Working);
    const optionTs = DateManager.instance.serverSeconds;
    // The pull starts at 2600 of 4000 points, but its end doesn't follow from them: `finishTs` is
    // set outright to 5 seconds after the start, to agree with the timer below. The spread brings
    // the owner along, without whom `s2c_onTracksUpdate` would skip the track.
    const pulled = new TrackState({
      ...ground.tracks[TRACK],
      defendCamps: [{ animals: chosen, playerInfo: own.playerInfo, power: WORKER_POWER }],
      currPoint: 2600,
      goalPoint: 4000,
      optionTs,
      finishTs: optionTs + PULL,
    });
    this.s2c_onTracksUpdate({ tracks: [pulled] });
    timers.add(this, this.settleGuidePull, { delay: PULL, repeat: 0 });
  }

  override reqGetFarmScoreRewards(): void {
    const { Success: code } = RS2C_FarmScoreRewards_Ack.AckCode;
    if (this.isGuideMode) this.s2c_on_farmScoreRewardsAck(new RS2C_FarmScoreRewards_Ack({ code, rewards }));
    else super.reqGetFarmScoreRewards();
  }

  override async reqClaimFarmScoreReward(rewardId: number): Promise<Answer<RS2C_ClaimFarmScoreReward_Ack>> {
    if (!this.isGuideMode) return super.reqClaimFarmScoreReward(rewardId);
    const { Success: code } = RS2C_ClaimFarmScoreReward_Ack.AckCode;
    // The answer is for reward 1, whichever id was asked for. The handler and the caller get the
    // same object.
    const ack = new RS2C_ClaimFarmScoreReward_Ack({ code, rewardId: 1, item: mushroom, gotScoreReward: [1] });
    this.s2c_on_claimFarmScoreReward_Ack(ack);
    return { ack };
  }

  protected override enterGuide(player: RS2C_PlayerInfo): void {
    // Has to come before the step is set and the connection closed, so that a player who is too
    // late doesn't get into the guide.
    if (ActivityDataMgr.instance.checkActivitySettle(this.activityType)) {
      this.giveUp(`${chineseConfig.activityOver}0`);
      return;
    }
    this.state.guideStep = Step.touch_track;
    this.closeNet();
    const { groundState } = player;
    if (groundState) {
      // Replaces the server's tracks: for `TRACK` = 2, the third one gets the ingot and the others
      // stay empty. Each needs its owner, because later updates are matched by it.
      groundState.tracks = Array.from({ length: TRACKS }, (_, idx) => {
        const item = idx === TRACK ? { ...INGOT, currPoint: -5000, goalPoint: 40_000 } : {};
        return new TrackState({ idx, ...item, exchangeCnt: GUIDE_INGOTS, groundOwner: groundState.owner });
      });
    }
    // The player is kept first, because the ground's handler compares the owner with them and
    // stores the ground in their record. `initGuide` comes last, when both are in place.
    this.keepPlayer(player);
    this.s2c_onDomainInfoUpdate(new RS2C_SyncGroundState({ code: RS2C_SyncGroundState.AckCode.Success, groundState }));
    this.event.initGuide.emit(true);
  }

  protected forgetPlayer(): void {
    this.state.currentDomains = undefined;
    this.state.selfPlayInfo = undefined;
  }

  protected removeGuideOverlay(): void {
    // The node may have gone already, for example with its parent, so it is destroyed only while
    // valid. The reference is dropped either way.
    if (this.guideOverlay?.isValid) this.guideOverlay.destroy();
    this.guideOverlay = null;
  }

  /**
   * Kept in a field so that `timers.add` and `timers.cancel` get the same function; a new arrow
   * function at each call could not be cancelled.
   */
  private readonly settleGuidePull = (): void => {
    const won = { code: AckCode.Success, awardCnt: GUIDE_INGOTS, awardID: INGOT.awardId };
    this.s2c_onAwardSettled(new RS2C_NotifySettleAward({ ...won, playerInfo: this.selfRallyPlayInfo?.playerInfo }));
    // A track state with just an index and an owner has no item and no camps, which clears the
    // track after the payment.
    this.s2c_onTracksUpdate({ tracks: [new TrackState({ idx: TRACK, groundOwner: this.currentDomains?.owner })] });
  };
}
