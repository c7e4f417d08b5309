import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import {
  type Animator,
  Component,
  type Node,
  type Picture,
  type Playing,
  type Sprite,
  stopTweens,
  tween,
} from '#engine';
import { TrackState } from '#messages/rally';
import { TRACKS, type TrackPhase } from '#rules/rally/track';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/button/ui-button';
import { openDialog } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { now } from '../../utils/records';
import type { MiboRallyBubbleDecoration } from '../parts/mibo-rally-bubble-decoration';
import { playSound } from '../sounds';
import type { BattleItemCampBase } from './battle-item-camp-base';
import type { DirectionLights } from './direction-lights';
import { refusalToJoin } from './joining';
import { ITEM_PARTS } from './track-clips';
import type { TrackClock } from './track-clock';
import { battleItemMinY, playShowAni, trackDistance, xOfTrack } from './track-measures';

const utils = MiboRallyNewUtils.instance;

/** How much is kept free at each end of the item's way. */
const distanceBetweenItemAndMiboHead = 150;

/** How far the crater reaches beyond the tracks. */
const RIM = 12;

/** One track of a ground. It compares each state with the one before, and plays the change. */
export class MiboRallyBattleItem extends Component {
  /** Emitted once for each finish on any track, even if its animation was cut short. */
  static readonly trackFinishEvent = new TEvent<[track: TrackState]>();

  moveNode!: Node;
  itemAniComp!: Animator;
  mainAniComp!: Animator;
  idleItemSprite!: Sprite;
  battleItemSprite!: Sprite;
  bubbleDecoration!: MiboRallyBubbleDecoration;
  /** Gives bubble and clock the size of an ingot or of a bowl. */
  fitItem!: (isGrandPrize: boolean) => void;
  clock!: TrackClock;
  lights!: DirectionLights;
  itemBtn!: UiButton;
  battleItemCampA!: BattleItemCampBase;
  battleItemCampD!: BattleItemCampBase;

  /** The track's own copy of its state. Its point moves with every frame. */
  readonly currentTrackData = new TrackState();
  /** Where the item is: from 0 at the raiders' goal to 1 at the defenders'. */
  currentPos = 0.5;
  /** The next update lets the track pop in. */
  isReadyShow = false;

  private readonly lastTrackData = new TrackState();
  private readonly aniCache = { isPlayingFinishAni: false };
  private posZoon: [low: number, high: number] = [0, 0];
  private smallItemSfArray: readonly Picture[] = [];
  private bigItemSfArray: readonly Picture[] = [];
  /** Counts the states that were shown. An animation that waits goes on only if its state is still the latest. */
  private turn = 0;
  /** The item whose finish was played last. If the server sends that state again, the finish isn't repeated. */
  private finishedSerialId: string | null = null;

  get isBattling(): boolean {
    return utils.getTrackState(this.currentTrackData) === 'battle';
  }

  setBaseData(
    small: readonly Picture[],
    big: readonly Picture[],
    heads: HeadAtlasDialogBase,
    mushroomButton: Node,
  ): void {
    this.smallItemSfArray = small;
    this.bigItemSfArray = big;
    const setting = { currentHeadAtlas: heads, mushroomButton };
    this.battleItemCampA.importComponents({ ...setting, isDefend: false });
    this.battleItemCampD.importComponents({ ...setting, isDefend: true });
  }

  setPosZoon(lowY: number, highY: number): void {
    this.posZoon = [lowY + distanceBetweenItemAndMiboHead, highY - distanceBetweenItemAndMiboHead];
    this.node.set({ y: 0, height: highY });
    this.lights.build(highY);
    this.clacPosRatio();
  }

  getBattleItemNode(): Node {
    return this.battleItemSprite.node;
  }

  /** Shows a state, without changing the record. */
  updateTrack(track: TrackState): void {
    const { currentTrackData: current, lastTrackData: last } = this;
    const isFresh = this.isReadyShow;
    this.isReadyShow = false;
    const next = utils.cloneTrack(track);
    let phase = utils.getTrackState(next);
    const isOver = phase === 'none' || phase === 'finish';
    if (this.aniCache.isPlayingFinishAni) {
      if (isOver) return;
      this.reset();
    }
    if (phase === 'finish' && next.serialId === this.finishedSerialId) {
      this.reset();
      return;
    }
    this.interrupt();
    if (!isOver && next.serialId !== current.serialId) this.resetSides();

    let previous = utils.getTrackState(current);
    utils.assignTrack(last, current);
    // An item that is gone plays its finish from where it was last seen.
    if (phase === 'none' && (previous === 'battle' || previous === 'finish')) phase = 'finish';
    else utils.assignTrack(current, next);
    if (previous === 'none' && phase === 'battle') {
      utils.assignTrack(last, current);
      previous = 'battle';
    }

    this.place();
    if (phase === 'none') this.toNone();
    else if (phase === 'idle') this.showIdle(previous, isFresh);
    else if (phase === 'battle') this.showBattle(previous, isFresh);
    else this.doFinish();
  }

  /** The item shrinks away before a refresh. Any new state of the track ends that. */
  playSmallAni(): void {
    this.interrupt();
    tween(this.itemAniComp.node)
      .to(0.3, { scale: 0 })
      .call(() => this.reset())
      .start();
  }

  playTrackSupportAni(): void {
    for (const side of this.sides) side.playTrackSupportAni();
  }

  /** Empties the track. If there is a `track`, the next update is compared with that. */
  reset(track?: TrackState): void {
    if (this.aniCache.isPlayingFinishAni) {
      this.aniCache.isPlayingFinishAni = false;
      this.finishedSerialId = this.currentTrackData.serialId;
      MiboRallyBattleItem.trackFinishEvent.emit(utils.cloneTrack(this.currentTrackData));
    }
    this.unschedule(this.endFinish);
    this.interrupt();
    this.toNone();
    if (track) for (const copy of [this.currentTrackData, this.lastTrackData]) utils.assignTrack(copy, track);
  }

  onTouchItemBtn(): void {
    const { currentTrackData: trackData } = this;
    if (utils.judgeIsInvalidInSettle()) return;
    if (!trackData.groundOwner) {
      Log.Warn(`赛道idx：${trackData.idx} 数据不全`);
      return;
    }
    const phase = utils.getTrackState(trackData);
    if (phase === 'none' || phase === 'finish') return;
    const refusal = refusalToJoin(trackData);
    if (refusal) tell(refusal);
    else {
      const itemSfArray = [this.idleItemSprite.picture!, this.battleItemSprite.picture!] as const;
      const { trackInfoPop } = MiboRallyNewManager.instance.resConfig;
      openDialog(trackInfoPop, { trackData, itemSfArray });
    }
  }

  protected override onLoad(): void {
    this.itemBtn.onClick(() => this.onTouchItemBtn(), SECOND);
  }

  protected override onUpdate(seconds: number): void {
    if (!this.isBattling || this.aniCache.isPlayingFinishAni) return;
    const { currentTrackData: track } = this;
    const power = utils.calcTrackPower(track);
    this.stepCurrentPoint(power);
    this.clacPosRatio();
    this.clock.calcRemainTime(track);
    this.lights.playMoveDirectionArrowTipAni(seconds, Math.sign(power), this.moveNode.y);
  }

  private get sides(): BattleItemCampBase[] {
    return [this.battleItemCampA, this.battleItemCampD];
  }

  private resetSides(): void {
    for (const side of this.sides) side.reset();
  }

  /** Stops all animations, and what would follow them. */
  private interrupt(): void {
    this.turn++;
    this.mainAniComp.stop();
    stopTweens(this.itemAniComp.node);
  }

  private async after(playing: Playing, then: () => void): Promise<void> {
    const { turn } = this;
    await playing;
    if (turn === this.turn) then();
  }

  /** A bowl lies over the three middle tracks. */
  private place(): void {
    const { currentTrackData: track } = this;
    const isGrandPrize = utils.judgeIsTrackHasItem(track);
    for (const side of this.sides) side.init(track);
    this.node.set({
      x: isGrandPrize ? 0 : xOfTrack(track.idx),
      zIndex: isGrandPrize ? TRACKS : track.idx,
      width: trackDistance * (isGrandPrize ? 3 : 1),
    });
    this.fitItem(isGrandPrize);
  }

  private showItem(): void {
    const { awardId } = this.currentTrackData;
    const index = utils.getSFIndexOfAwardId(awardId);
    this.idleItemSprite.picture = this.smallItemSfArray[index] ?? null;
    this.battleItemSprite.picture = this.bigItemSfArray[index] ?? null;
    this.bubbleDecoration.set(awardId);
    this.itemAniComp.node.set({ active: true, scale: 1 });
    this.clacPosRatio();
  }

  private showIdle(previous: TrackPhase, isFresh: boolean): void {
    const { itemAniComp: item } = this;
    const again = () => this.updateTrack(this.currentTrackData);
    this.showItem();
    this.lights.node.active = false;
    this.resetSides();
    if (previous === 'none') void this.after(item.play('battle-item-refresh'), again);
    else if (previous === 'battle') {
      this.mainAniComp.play('battle-item-hide-aid');
      void this.after(item.play('battle-item-idle-to-rally', { backwards: true }), again);
    } else {
      item.play('battle-item-idle');
      this.clock.toggleTimeDisplay(false);
      if (isFresh) playShowAni(item.node, this.currentTrackData.idx);
    }
  }

  private showBattle(previous: TrackPhase, isFresh: boolean): void {
    const { currentTrackData: track, lastTrackData: last, itemAniComp: item, clock } = this;
    const stopType = utils.getStopType(track);
    this.battleItemCampA.updateTrackState(previous, last.attackCamps, track.attackCamps, stopType);
    this.battleItemCampD.updateTrackState(previous, last.defendCamps, track.defendCamps, stopType);
    this.showItem();
    if (previous === 'idle') {
      void this.after(this.wait(0.3), () => this.playIntro());
      return;
    }
    item.play('battle-item-battle');
    clock.toggleTimeDisplay(true);
    clock.calcRemainTime(track);
    if (isFresh) for (const { node } of [item, clock]) playShowAni(node, track.idx);
    this.tellLeadChange();
  }

  private playIntro(): void {
    playSound('item-idle-to-battle');
    void this.after(this.itemAniComp.play('battle-item-idle-to-rally'), () => {
      this.updateTrack(this.currentTrackData);
      if (this.isBattling) this.clock.toggleTimeDisplay(true, true);
    });
  }

  private tellLeadChange(): void {
    const { currentTrackData: track } = this;
    const lead = Math.sign(utils.calcTrackPower(track));
    const isDefend = utils.judgeIsCampHasSelf(track.defendCamps);
    if (!lead || lead === Math.sign(utils.calcTrackPower(this.lastTrackData))) return;
    if (isDefend || utils.judgeIsCampHasSelf(track.attackCamps)) {
      playSound(lead > 0 === isDefend ? 'good-to-self' : 'good-to-other');
    }
  }

  /** Moves the item by the clock and not by frames, so that it is in the right place even after the page was hidden. */
  private stepCurrentPoint(power: number): void {
    const { currentTrackData: track } = this;
    const time = now();
    track.currPoint += power * Math.max(0, time - track.optionTs);
    track.optionTs = time;
  }

  private clacPosRatio(): void {
    const { currPoint, goalPoint } = this.currentTrackData;
    const [low, high] = this.posZoon;
    this.currentPos = goalPoint ? 0.5 + currPoint / (2 * Math.abs(goalPoint)) : 0.5;
    const y = low + (high - low) * this.currentPos;
    this.moveNode.y = y;
    this.battleItemCampA.keepWithin(y + RIM);
    this.battleItemCampD.keepWithin(this.node.height + battleItemMinY - y + RIM);
  }

  private doFinish(): void {
    this.aniCache.isPlayingFinishAni = true;
    for (const side of this.sides) side.doFinish(this.currentTrackData.currPoint);
    this.scheduleOnce(this.endFinish, 0.8);
    this.mainAniComp.play('battle-item-hide-aid');
    this.lights.node.active = false;
    tween(this.itemAniComp.node).delay(0.45).to(0.3, { scale: 0 }, { easing: 'backIn' }).start();
    playSound('arrive');
  }

  private endFinish(): void {
    this.reset();
  }

  private toNone(): void {
    const { node: item } = this.itemAniComp;
    this.resetSides();
    this.clock.toggleTimeDisplay(false);
    for (const copy of [this.currentTrackData, this.lastTrackData]) utils.setTrackFree(copy);
    this.itemAniComp.stop();
    this.lights.node.active = false;
    item.active = false;
    for (const part of ITEM_PARTS) item.find(part)!.scaleX = 0;
    this.getBattleItemNode().active = false;
  }
}
