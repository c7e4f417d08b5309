/*
 * Draws one mission as an icon in a ring and animates both. The state and the drawing change
 * separately: syncProgressData() swaps the mission silently, and syncProgress() moves the ring to
 * it later, which leaves time for the prize to fly in. The ring shows how much of the present
 * stage is done, and the gap between `shownStage` and the mission's stage decides how many full
 * turns come first.
 */
import { Component, type Node, type Playing, type Point, type ProgressBar, stopTweens, tween } from '#engine';
import type { LuckyWheelMissionInfo } from '#messages/planet-task';
import { ItemType } from '#schema/items';
import type { RollerMissionCfg } from '#schema/planet-wheel';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import { PlanetSlotMgr } from './planet-slot-mgr';

const backOut = { easing: 'backOut' } as const;
const backIn = { easing: 'backIn' } as const;

/** A mission of the wheel: its item, in a ring that fills once for each stage. Animations return how long they take. */
export class PlanetSlotTaskItem extends Component {
  taskItem!: ItemIcon;
  progressBar!: ProgressBar;
  progressRotor!: Node;
  rotorMinAngle = 6;
  btn!: UiButton;

  private mission: LuckyWheelMissionInfo | undefined;
  private row: RollerMissionCfg | undefined;
  /**
   * Only a sync without a duration updates this. The dialog makes one for its tiles after the
   * prize has flown, so the next turn counts from there.
   */
  private shownStage = -1;
  private catchUp: Playing | undefined;

  get taskId(): number {
    return this.mission?.missionId ?? 0;
  }

  get progressText(): string {
    return `${this.mission?.progress ?? 0}/${this.mission?.maxProgress || 1}`;
  }

  get taskDesc(): string {
    return this.row?.desc ?? '';
  }

  get dropId(): number {
    return this.row?.dropId[this.stage] ?? 0;
  }

  get progress(): number {
    return this.progressBar.progress;
  }
  set progress(part: number) {
    if (Number.isNaN(part)) return;
    this.progressBar.progress = part;
    // At 0.01 the angle would be 3.6 and becomes 6; at 0.55 it is 198.
    this.progressRotor.angle = Math.max(this.rotorMinAngle, 360 * this.progress);
  }

  private get stage(): number {
    return this.mission?.stageId ?? 0;
  }

  initTask(mission: LuckyWheelMissionInfo, onClick: () => void): void {
    this.mission = mission;
    this.btn.onClick(onClick, 0.5 * SECOND);
    this.syncProgress();
  }

  /** Takes the new state without moving the bar. */
  syncProgressData(mission: LuckyWheelMissionInfo): void {
    if (mission.missionId === this.taskId) this.mission = mission;
  }

  /** Brings the bar to the mission's state: at once, or with a full turn for each stage that was passed. */
  syncProgress(duration = 0, settled?: () => void): number {
    if (!this.mission) return 0;
    this.catchUp?.stop();
    this.initTaskData();
    const { progress, maxProgress } = this.mission;
    // At 61/70 in a stage that began at 50, `part` is 11 / 20 = 0.55. Stage 0 has no target before
    // it and begins at 0.
    const base = this.row?.param[this.stage - 1] ?? 0;
    const part = maxProgress ? (progress - base) / (maxProgress - base) : 0;
    const settle = (): void => {
      const isLast = this.stage + 1 === this.row?.param.length;
      // A `part` of exactly 1 wraps to 0. The last stage then draws a full ring, and an earlier
      // one an empty ring.
      this.progress = part % 1 || Number(isLast);
      settled?.();
    };
    if (duration <= 0) {
      this.shownStage = this.stage;
      settle();
      return duration;
    }
    const turns = Math.max(0, this.stage - this.shownStage);
    // Passing two stages to a part of 0.4 gives floor(3.4) = 3 times the duration, and more stages
    // take no longer.
    const seconds = duration * Math.min(3, Math.floor(turns + part + 1));
    const run = { turns: 0 };
    const onStep = (): void => {
      this.progress = (part + run.turns) % 1;
    };
    this.catchUp = tween(run, this).to(seconds, { turns }, { easing: 'quadOut', onStep }).call(settle).start();
    return seconds;
  }

  /** The point is in the space of the tile's parent. */
  moveToDescIconPos({ x, y }: Point, arrived?: () => void): number {
    this.stopAllTween();
    // The icon moves in the tile's own space: for a tile at x 100, a point at x 300 becomes 200.
    const place = { x: x - this.node.x, y: y - this.node.y };
    tween(this.taskItem.node)
      .to(0.2, { scale: 1 }, backOut)
      .to(0.3, place)
      .call(() => arrived?.())
      .start();
    tween(this.progressBar.node).to(0.2, { scale: 0 }, backIn).start();
    return 0.5;
  }

  backToOrigin(arrived?: () => void): number {
    this.stopAllTween();
    tween(this.taskItem.node)
      .to(0.3, { x: 0, y: 0 })
      .to(0.2, { scale: 1 }, backOut)
      .call(() => arrived?.())
      .start();
    // Waits out the icon's way home, so both end after 0.5 seconds.
    tween(this.progressBar.node).delay(0.3).to(0.2, { scale: 1 }, backOut).start();
    return 0.5;
  }

  showAnim(show: boolean): number {
    this.stopAllTween();
    for (const { node } of [this.taskItem, this.progressBar])
      tween(node)
        .to(0.2, { scale: Number(show) }, show ? backOut : backIn)
        .start();
    return 0.2;
  }

  /** Bounces when an item for this mission arrives. */
  greet(): void {
    tween(this.node).set({ scale: 0.5 }).to(0.1, { scale: 1 }, backOut).start();
  }

  /**
   * Leaves `catchUp` and the bounce of greet() running, because they act on other targets.
   */
  stopAllTween(): void {
    stopTweens(this.taskItem.node);
    stopTweens(this.progressBar.node);
  }

  /** Sets the icon only for another row, because an icon that is set again blinks. */
  private initTaskData(): void {
    const row = PlanetSlotMgr.instance.getTaskData(this.taskId);
    if (row && row.itemId !== this.row?.itemId)
      this.taskItem.init({ id: row.itemId, type: ItemType.prop, details: true });
    this.row = row;
  }
}
