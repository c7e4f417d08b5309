/*
 * Lays the missions out as a row of tiles and, when one is tapped, swaps the row for a panel about
 * that mission. `described` holds the tile whose panel is open, so a tap knows whether to call
 * `describe` or `closePanel`. Both go through `fold`, which stops running tweens before it
 * collapses the panel and the box. The box normally comes and goes with the panel, but `openBox`
 * can also show it alone and send it to the wheel.
 */
import { Audio } from '#core/sound/audio';
import {
  Component,
  type Label,
  type Node,
  type Point,
  type ProgressBar,
  type RichText,
  stopTweens,
  tween,
} from '#engine';
import type { LuckyWheelMissionInfo } from '#messages/planet-task';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import type { PlanetSlotTaskItem } from './planet-slot-task-item';

const PANEL_WIDTH = 280;

/** The row of the wheel's missions, the panel that describes one of them, and the box with a stage's reward. */
export class SlotMissions extends Component {
  /** Adds an empty tile. */
  taskItem!: () => PlanetSlotTaskItem;
  taskInfoRoot!: Node;
  /** All that is written on the panel. */
  taskInfo!: Node;
  taskDesc!: RichText;
  taskProgress!: ProgressBar;
  taskProgressLabel!: Label;
  taskProgressFull!: Node;
  taskItemPos!: Point;
  taskBox!: Spine;
  taskBoxPos!: Point;
  taskBoxOpenPos!: Point;
  /** While this is true, the tiles ignore taps. */
  isLocked = true;

  /**
   * Grows to the longest list laid so far. Surplus tiles are hidden, not destroyed, and serve
   * again in a later layout.
   */
  private readonly made: PlanetSlotTaskItem[] = [];
  private described: PlanetSlotTaskItem | undefined;
  private isShown = false;

  get tiles(): PlanetSlotTaskItem[] {
    return this.made.filter(({ node }) => node.active);
  }

  protected override onLoad(): void {
    void this.taskBox.loadSpine('planet-wheel/box');
    this.fold(0);
  }

  lay(missions: readonly LuckyWheelMissionInfo[]): void {
    while (this.made.length < missions.length) this.made.push(this.taskItem());
    for (const [index, tile] of this.made.entries()) {
      const mission = missions[index];
      // Centres the row on x = 0: three tiles 100 wide stand at -100, 0 and 100.
      const x = (index - (missions.length - 1) / 2) * tile.node.width;
      // Before `popTilesIn` the tiles get scale 0 and stay unseen. After it, a new layout shows at
      // once.
      tile.node.set({ x, active: mission !== undefined, scale: Number(this.isShown) });
      if (mission) tile.initTask(mission, () => this.onTouchTile(tile));
    }
  }

  async popTilesIn(): Promise<void> {
    this.isShown = true;
    for (const { node } of this.tiles) popIn(node, { seconds: 0.2 });
    await this.wait(0.2);
  }

  /** Takes the missions' states after a turn without showing them yet. Returns the tile of the first mission. */
  take(missions: readonly LuckyWheelMissionInfo[]): PlanetSlotTaskItem | undefined {
    for (const mission of missions) for (const tile of this.tiles) tile.syncProgressData(mission);
    // The order is that of `missions`, not of the tiles. Without a match the result is undefined,
    // which `describe` ignores.
    return missions.flatMap(({ missionId }) => this.tiles.filter(({ taskId }) => taskId === missionId))[0];
  }

  /** Replaces the other tiles with a panel about this one, whose icon moves to the panel's side. */
  async describe(tile?: PlanetSlotTaskItem): Promise<void> {
    if (!tile) return;
    const { taskInfoRoot, taskInfo, taskBox } = this;
    this.described = tile;
    // A panel closed less than 0.1 seconds ago still has this call pending, and it would send the
    // tiles home under the new panel.
    this.unschedule(this.sendTilesHome);
    this.taskDesc.text = tile.taskDesc;
    this.taskProgressLabel.text = tile.progressText;
    this.taskProgress.progress = tile.progress;
    this.taskProgressFull.active = tile.progress === 1;
    this.fold(0);
    // `openBox` leaves the box on the wheel, so it has to be put back here.
    taskBox.node.set(this.taskBoxPos);
    taskBox.play('idle_01');
    for (const other of this.tiles) if (other !== tile) other.showAnim(false);
    tile.moveToDescIconPos(this.taskItemPos, () => {
      tween(taskInfoRoot).set({ opacity: 255 }).to(0.2, { width: PANEL_WIDTH }).start();
      tween(taskBox.node).delay(0.2).to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
      tween(taskInfo).delay(0.2).to(0.1, { scaleX: 1 }, { easing: 'backOut' }).start();
    });
    await this.wait(0.8);
  }

  closePanel(): void {
    this.taskBox.node.scale = 0;
    // The box is hidden even when no panel is open, because `openBox` can show it without one.
    if (!this.described) return;
    this.described = undefined;
    for (const tile of this.tiles) tile.stopAllTween();
    this.fold(0.1);
    this.scheduleOnce(this.sendTilesHome, 0.1);
  }

  /** The box rattles, leaps onto the wheel, and bursts. */
  async openBox(): Promise<void> {
    const { taskBox, taskBoxPos: home, taskBoxOpenPos: open } = this;
    const y = home.y + 100;
    taskBox.node.scale = 1;
    const leap = tween(taskBox.node)
      .delay(0.5)
      .bezierTo(0.5, [{ x: home.x, y }, { x: open.x, y }, open]);
    // The burst waits for both the rattle and the leap, which takes 0.5 seconds of delay and 0.5
    // of flight.
    await Promise.all([leap.start(), taskBox.play('idle_02')]);
    Audio.playAudioMusic('audio/sound/Open2.mp3');
    await taskBox.play('idle_03');
  }

  private onTouchTile(tile: PlanetSlotTaskItem): void {
    if (this.isLocked) return;
    if (this.described) this.closePanel();
    else void this.describe(tile);
  }

  private sendTilesHome(): void {
    for (const tile of this.tiles) tile.backToOrigin();
  }

  private fold(seconds: number): void {
    const { taskInfoRoot, taskInfo, taskBox } = this;
    for (const node of [taskInfoRoot, taskInfo, taskBox.node]) stopTweens(node);
    tween(taskInfoRoot).to(seconds, { width: 0 }).set({ opacity: 0 }).start();
    tween(taskInfo).to(seconds, { scaleX: 0 }).start();
    tween(taskBox.node).to(seconds, { scale: 0 }).start();
  }
}
