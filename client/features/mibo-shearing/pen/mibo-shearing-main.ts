/*
 * Runs the pen's screen: it loads the pen, plays the cuts, reveals the stage's rewards and changes
 * the stage. The data manager owns the pen's data and the rewards still owed, and this class shows
 * them. A cut's effect event starts `playCut`, which hands over the rewards, updates the banner
 * and checks whether the stage is done. If so, a new pen slides in and its data is loaded. A cut
 * in doubt leads straight to a reload. The cover blocks the pen from the start of a load until the
 * views match the data.
 */
import { tell } from '#core/events/tell';
import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { type Label, Node, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import { MiboShearingDataManager } from '../mibo-shearing-data-manager';
import { audioConfig, resConfig } from '../shearing-config';
import { type MiboShearingMiboItem, SNIP, woollyMibo } from './mibo-shearing-mibo-item';
import { treasure } from './treasure';

const data = MiboShearingDataManager.instance;
const FINAL_LEVEL = 4;
const PEN_WIDTH = 750;

/** The pen with its mibos, and over it the airplane that carries the stage's rewards. */
export class MiboShearingMain extends UiDialogCloseable {
  helpBtn!: UiButton;
  packageBtn!: UiButton;
  timeLabel!: Label;
  levelLabel!: Label;
  /** Adds an empty pen. */
  makePen!: () => Node;
  /** The gift boxes on the airplane's banner. Each is there until its reward is found. */
  rewardPlaces!: Node[];
  gotContainer!: Node;
  effectLayer!: Node;
  /** Blocks taps on the pen while it changes. */
  penCover!: Node;

  private pen!: Node;
  private views: MiboShearingMiboItem[] = [];
  /**
   * Indices of rewards whose treasure is on the banner already, so a later cut doesn't add it
   * again.
   */
  private readonly shownRewards = new Set<number>();

  protected override onLoad(): void {
    this.pen = this.makePen();
    this.helpBtn.onClick(() => openDialog(resConfig.MiboShearingHelp), SECOND);
    this.packageBtn.onClick(() => openDialog(resConfig.package), SECOND);
    data.event.shearingEffect.on(this.playCut, this);
    data.event.shearingDoubt.on(this.load, this);
    Audio.stopBGM();
    AudioManager.playMusic(audioConfig.bgm);
  }

  override init(): void {
    countdown(this.timeLabel, ActivityDataMgr.instance.getActivityStatus(data.activityType)?.endTime ?? 0);
    void this.load();
  }

  protected override onDestroy(): void {
    // Closing can cut an effect short before its rewards are shown. This hands over whatever is
    // still owed.
    void data.handOver();
    AudioManager.stopMusic();
    Audio.playBGM('shearing');
  }

  private async load(): Promise<void> {
    this.penCover.active = true;
    if (!(await this.wait(data.reqGetShearingActivityInfo()))) {
      tell('活动数据请求失败');
      this.close();
      return;
    }
    const { miboList, currentLevel } = data.shearingActivityInfo!;
    // Views are reused by position, and `splice` removes those beyond the list: with 6 views and 4
    // records the last two are destroyed.
    for (const surplus of this.views.splice(miboList.length)) surplus.node.destroy();
    this.views = miboList.map((record, at) => {
      const view = this.views[at] ?? woollyMibo(this.pen);
      view.init(record);
      return view;
    });
    this.levelLabel.text = currentLevel === FINAL_LEVEL ? '最终阶段' : `第${currentLevel}阶段`;
    // The next stage uses the same indices for other rewards, so the banner starts empty.
    this.shownRewards.clear();
    this.gotContainer.destroyChildren();
    this.showStageRewards(false);
    this.penCover.active = false;
  }

  private showStageRewards(isAnimated: boolean): void {
    for (const [index, { isGot, item }] of data.shearingActivityInfo!.rewards.entries()) {
      const place = this.rewardPlaces[index];
      if (!place || this.shownRewards.has(index)) continue;
      // A box stays while its reward is hidden, and also during the animation, when `reveal` takes
      // it away after the treasure has popped in. Without animation a found reward's box goes at
      // once.
      place.active = !isGot || (isAnimated && !!item);
      if (!isGot || !item) continue;
      this.shownRewards.add(index);
      const node = treasure(this.gotContainer, item, 80, place);
      if (isAnimated) void this.reveal(node, place);
    }
  }

  private async reveal(reward: Node, place: Node): Promise<void> {
    await popIn(reward);
    place.active = false;
  }

  private async playCut(wool: Node, tag: string): Promise<void> {
    // The effect lies in another layer than the wool, so the position goes through world
    // coordinates.
    const { x, y } = this.effectLayer.toLocal(wool.worldPosition);
    const effect = this.effectLayer.addChild(new Node({ name: 'Wool', x, y })).add(Spine);
    void effect.loadSpine('mibo-shearing/spine/Wool');
    effect.play('Scissors');
    void AudioManager.playSound(audioConfig.shearingWool);
    await this.wait(SNIP);
    effect.node.destroy();
    // A cut that won nothing gives false here. It can't have completed the stage, so the banner
    // and the stage need no check.
    if (await this.wait(data.handOver(tag))) {
      this.showStageRewards(true);
      this.checkStageEnd();
    }
    // The tag starts with the mibo's index, and parsing stops at the dash: "2-5" gives 2. The view
    // may be gone after a reload with fewer mibos.
    this.views[Number.parseInt(tag, 10)]?.updateDisplay();
  }

  private checkStageEnd(): void {
    const { rewards, currentLevel, maxLevel } = data.shearingActivityInfo!;
    // An active cover means that a load or a change of stage is under way, so a second cut that
    // ends now can't start another change. The last stage has no next pen.
    if (this.penCover.active || currentLevel >= maxLevel || !rewards.every(({ isGot }) => isGot)) return;
    this.penCover.active = true;
    this.scheduleOnce(this.changeStage, 0.3);
  }

  private async changeStage(): Promise<void> {
    const old = this.pen;
    const pen = this.makePen().set({ x: PEN_WIDTH });
    this.pen = pen;
    // The next stage's data isn't loaded yet, so the new mibos start from their default look.
    // `load` then gives these same views their records.
    this.views = this.views.map((_, index) => {
      const view = woollyMibo(pen);
      view.defaultInit(index);
      return view;
    });
    tween(old).to(1, { x: -PEN_WIDTH }, { easing: 'quintOut' }).start();
    // The new pen comes in from 750 while the old one leaves to -750. The old pen must live until
    // both have moved, and the load waits so that nothing changes during the slide.
    await tween(pen).to(1, { x: 0 }, { easing: 'quintOut' }).start();
    old.destroy();
    await this.load();
  }
}
