/*
 * Plays the event's progress in the hall. The manager announces a new record, `onData` takes it,
 * and `moveForwardProgress` goes through its stages: cards fly, the bar counts up, a reached chest
 * is claimed and opened, and the figure moves on to the next level. While the manager is frozen,
 * the first stage is shown and nothing is claimed, until the proceed event starts the same record
 * again. `isProcessing` keeps new records and proceed events from disturbing a run that is under
 * way.
 */
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Component, type Label, type Node, stage, stopTweens, Timeline, tween } from '#engine';
import type { Item } from '#messages/common';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { FlyBezierAction } from '#ui/fly/fly-bezier-action';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Spine } from '#ui/mascot/spine';
import {
  SpringFortuneBoxRewardPop,
  SpringFortuneDataUpdateEvent,
  SpringFortuneEntryStatusUpdateEvent,
  SpringFortuneMgr,
  type SpringFortuneProgress,
  SpringFortuneRewardState,
  SpringFortuneState,
  SpringFortuneUpdateProceedEvent,
} from '../spring-fortune-mgr';
import type { SpringFortuneRank } from '../stages';

const fortune = SpringFortuneMgr.instance;
const { NotReached, Claimable, Claimed } = SpringFortuneRewardState;

/** Seconds from one count to the next. */
const REFRESH = 600;
/**
 * Width of the full bar. The prefab uses it to place the fill's left end.
 */
export const BAR = 358;
const QUEUE = 'spring-fortune';

/** What the chest plays, and how often. */
const chestMoves = { [NotReached]: ['Close', 1], [Claimable]: ['Chest1', 0], [Claimed]: ['Open', 1] } as const;

/** The fortune in the hall: the player's new cards fly into its bar, and the chests that are reached open in turn. */
export class SpringFortuneDisplayNode extends Component {
  bgNode!: Node;
  fortuneSpine!: Spine;
  /** The parts that show only while the event runs. */
  openNode!: Node;
  progressFill!: Node;
  progressLabel!: Label;
  rewardNode!: Node;
  rewardBtn!: UiButton;
  rewardBoxSpine!: Spine;
  bgLight!: Node;
  leftDecoration!: Node;
  rightDecoration!: Node;
  flyContainer!: Node;
  flyNode!: Node;

  /**
   * The record being shown. A full run empties its `ranks`, which is the list that the manager
   * holds too.
   */
  private record: SpringFortuneProgress | undefined;
  /**
   * The stage on the bar, whose prizes `onClickReward` previews.
   */
  private current: SpringFortuneRank | undefined;
  private isProcessing = false;
  private show: Timeline | undefined;
  private readonly flight = new FlyBezierAction();

  protected override onLoad(): void {
    this.rewardBtn.onClick(() => this.onClickReward(), SECOND);
    // Unlike the two events of `onEnable`, this one isn't dropped in `onDisable`, so `onProceed`
    // has to check `isRunning` itself.
    SpringFortuneUpdateProceedEvent.on(this.onProceed, this);
    stage.root.on('resize', this.fit, this);
    this.fit();
  }

  protected override onEnable(): void {
    SpringFortuneDataUpdateEvent.on(this.onData, this);
    SpringFortuneEntryStatusUpdateEvent.on(this.onStatus, this);
    // The status may have changed while the display was disabled and not listening.
    this.onStatus();
  }

  protected override onDisable(): void {
    SpringFortuneDataUpdateEvent.off(this.onData, this);
    SpringFortuneEntryStatusUpdateEvent.off(this.onStatus, this);
    this.stop();
  }

  protected override onDestroy(): void {
    this.flight.clear();
  }

  private fit(): void {
    const { width } = stage.visible;
    // The gate is made for a width of 750 and only ever grows: at 900 the scale is 1.2, at 600 it
    // stays 1.
    this.bgNode.scale = Math.max(width / 750, 1);
    this.leftDecoration.x = -width / 2;
    this.rightDecoration.x = width / 2;
  }

  private get isOpen(): boolean {
    return fortune.getActStatus() === SpringFortuneState.Running;
  }

  private onStatus(): void {
    if (this.isOpen) {
      this.schedule(this.refresh, REFRESH);
      this.refresh();
      return;
    }
    this.stop();
    // Without a record a late proceed event has nothing to play.
    this.record = undefined;
    this.openNode.active = false;
    this.showFigure(1);
  }

  /** Asks for the count, and repeats all that has failed since the last time. */
  private readonly refresh = (): void => {
    void fortune.refresh();
    fortune.queueRelease();
  };

  private onData(): void {
    if (!this.isOpen || this.isProcessing) return;
    this.record = fortune.getSpringFortune();
    // Starts the interval anew, so the next request comes a full `REFRESH` after the latest data,
    // whoever asked for it.
    this.unschedule(this.refresh);
    this.schedule(this.refresh, REFRESH);
    void this.moveForwardProgress(this.record);
  }

  private onProceed(forceUpdate?: true): void {
    if (!this.isRunning || !this.isOpen || !this.record || this.isProcessing) return;
    // A forced update asks for a new count, and the display moves when that count arrives by
    // `onData`. Otherwise the record at hand is played again, which works because a frozen run
    // leaves its `ranks` untouched.
    if (forceUpdate) void fortune.refresh();
    else void this.moveForwardProgress(this.record);
  }

  private stop(): void {
    this.show?.stop();
    this.show = undefined;
    // Cleared here as well, since a run that is cut short must not keep `onData` from taking the
    // next record.
    this.isProcessing = false;
  }

  /** Plays the stages one after the other. A frozen display shows the first one, and leaves it in the list. */
  private async moveForwardProgress({ ranks }: SpringFortuneProgress): Promise<void> {
    // Without stages the display keeps what it shows.
    if (!ranks[0]) return;
    this.stop();
    const show = new Timeline(this);
    this.show = show;
    this.isProcessing = fortune.getSpringFortuneProceedState();
    this.openNode.active = true;
    this.showFigure(ranks[0].level);
    // `isProcessing` is false here, so the proceed event can later start the full run from the
    // same list.
    if (!this.isProcessing) return this.proceedRankStage(ranks[0], show);
    // A stage is taken out before it is played, so inside the loop `ranks[0]` is the next one.
    for (let rank = ranks.shift(); rank; rank = ranks.shift()) {
      await this.proceedRankStage(rank, show);
      if (chestOf(rank) === Claimable) {
        const claim = this.claim(rank);
        // Ties the wait to this show; the next line then reads the result. After a failed claim
        // the run ends, and the chest stays on show as claimable.
        await show.wait(claim);
        if (!(await claim)) break;
      }
      if (!ranks[0]) break;
      // The transition is named after the level that is left: when level 3 is next, `active_02`
      // plays and then `idle_03`.
      await show.play(this.fortuneSpine.play(`active_0${ranks[0].level - 1}`));
      this.showFigure(ranks[0].level);
    }
    this.isProcessing = false;
  }

  private async proceedRankStage(rank: SpringFortuneRank, show: Timeline): Promise<void> {
    // With a start of 40, 15 new cards and a target of 50, the bar begins at 40/50, the cards fly,
    // the count rises and stops at 50, and the chest becomes claimable because 55 reaches the
    // target.
    const { start, target, addCardCount, isClaimed } = rank;
    this.current = rank;
    this.showBar(start, target);
    if (addCardCount > 0) {
      // Until the cards have landed, the chest looks closed even if they will fill the bar.
      this.showChest(isClaimed ? Claimed : NotReached);
      await show.wait(this.flyCards(addCardCount));
      // For a chest already opened the cards still fly, but the bar stays at `start`.
      if (isClaimed) return;
      const added = { cards: 0 };
      // The tween gives fractions, so they are rounded down, and cards beyond the target don't
      // show.
      const onStep = () => this.showBar(Math.min(start + Math.floor(added.cards), target), target);
      await show.play(tween(added, this).to(1, { cards: addCardCount }, { easing: 'sineOut', onStep }));
    }
    this.showChest(chestOf(rank));
  }

  private flyCards(flyImageCount: number): Promise<void> {
    const { node: chest } = this.rewardBtn;
    const intervalCall = (): void => {
      Audio.playAudioMusic('audio/sound/radish.mp3');
      // Ends a bounce that is still going, so that quick repeats don't pull at the chest's scale
      // together.
      stopTweens(chest);
      tween(chest).to(0.1, { scale: 1.5 }).to(0.1, { scale: 1 }).start();
    };
    const way = {
      flyImageNode: this.flyNode,
      parentNode: this.flyContainer,
      startNodeOrPos: this.flyNode,
      endNode: chest,
    };
    return new Promise((afterFunc) => this.flight.runAction({ ...way, flyImageCount, intervalCall, afterFunc }));
  }

  /** Claims a chest. Resolves when its last dialog has closed, even without the display. False if the claim fails. */
  private async claim({ level }: SpringFortuneRank): Promise<boolean> {
    const newGame = InPlay.watch();
    const items = await fortune.requestSpringFortuneReward(level);
    await newGame();
    // Prizes open the big chest. An empty list means it was opened before, so the small one is
    // just shown open. Null is a failure and changes nothing.
    if (items?.length) await this.openChest(items);
    else if (items && this.isValid) this.showChest(Claimed);
    return items !== null;
  }

  private async openChest(items: Item[]): Promise<void> {
    const inventory = ItemDataManager.instance;
    let rewards: Promise<void> | undefined;
    const callback = (): void => {
      // The dialog calls this, and so does the code after it has closed. The guard makes the
      // prizes show once.
      if (rewards) return;
      rewards = inventory.showBooked(items, { queue: QUEUE, noFly: false, jumpQueue: true });
      // The prizes come first, because the player gets to see them even if the display is gone by
      // now.
      if (!this.isValid) return;
      this.rewardBtn.node.active = true;
      this.showChest(Claimed);
    };
    // Hides the small chest while the dialog shows the big one. The callback brings it back,
    // opened.
    if (this.isValid) this.rewardBtn.node.active = false;
    await openDialog(SpringFortuneBoxRewardPop, { callback }, { inTurn: true }).closed;
    // The dialog may have closed before it could call this.
    callback();
    await rewards;
  }

  private showFigure(level: number): void {
    this.fortuneSpine.play(`idle_0${level}`, 0);
  }

  private showBar(value: number, target: number): void {
    // A value of 25 with a target of 50 gives a width of 179, half the bar.
    this.progressFill.width = (value / target) * BAR;
    this.progressLabel.text = `${value}/${target}`;
  }

  private showChest(state: SpringFortuneRewardState): void {
    const [move, times] = chestMoves[state];
    this.rewardBoxSpine.play(move, times);
    this.bgLight.active = state === Claimable;
  }

  private onClickReward(): void {
    // No stage has been shown yet, so there are no prizes to preview.
    if (!this.current) return;
    const mountWorldPos = this.rewardNode.toWorld({ x: 0, y: 42 });
    openDialog(ResConfig.dialogRewardPreview, { mountWorldPos, dropIdList: [this.current.rewardDropId] });
  }
}

/** How a stage's chest stands when its cards have flown. */
function chestOf({ start, addCardCount, target, isClaimed }: SpringFortuneRank): SpringFortuneRewardState {
  if (isClaimed) return Claimed;
  // Counts the new cards in: 40 and 10 against a target of 50 is claimable, 40 and 9 is not.
  return start + addCardCount >= target ? Claimable : NotReached;
}
