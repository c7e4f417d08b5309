import { Component, type Point, type PrefabSource, stopTweens, tween } from '#engine';
import { Spine } from '#ui/mascot/spine';

/** A mibo's way to its next tile. */
export interface MoveRecord {
  /** Seconds. */
  moveTime?: number;
  /** 1 to the right, −1 to the left. */
  dir?: number;
}

/** A heart and a magpie. When their mibo leaves, they stay behind for a moment, and then fly after it. */
export class WorldEffectQixi extends Component {
  heartSpine!: Spine;
  birdPrefab!: PrefabSource;
  birdSpine: Spine | null = null;
  /** Seconds for which they stay behind. */
  residenceTime = 0.2;

  private heldAt: Point = { x: 0, y: 0 };
  private holdTime = 0;

  play(): void {
    this.birdSpine ??= this.node.addChild(this.birdPrefab.build()).get(Spine);
    this.scheduleOnce(this.appear, 0);
  }

  stop(): void {
    this.unschedule(this.appear);
    this.heartSpine.node.active = false;
    if (this.birdSpine) this.birdSpine.node.active = false;
  }

  run({ moveTime, dir }: MoveRecord = {}): void {
    if (!moveTime) return;
    this.heldAt = this.node.worldPosition;
    this.holdTime = this.residenceTime;
    const seconds = moveTime > 2 * this.residenceTime ? moveTime - this.residenceTime : 0;
    stopTweens(this.node);
    tween(this.node)
      .delay(this.residenceTime)
      // When the way back takes no time, the last frame of holding would undo it.
      .call(() => (this.holdTime = 0))
      .to(seconds, { x: 0, y: 0 }, { easing: 'quadOut' })
      .start();
    this.setTextScale(dir);
  }

  /** The bird is drawn looking to the left. */
  setTextScale(scale = 1): void {
    if (this.birdSpine) this.birdSpine.node.scaleX = -scale;
  }

  protected override onLoad(): void {
    this.heartSpine.node.active = false;
  }

  /** Runs late, because the walking mibo moves after all updates. */
  protected override onLateUpdate(seconds: number): void {
    if (this.holdTime <= 0) return;
    this.holdTime -= seconds;
    const { x, y } = this.node.parent!.toLocal(this.heldAt);
    this.node.set({ x, y });
  }

  private appear(): void {
    const bird = this.birdSpine!;
    this.heartSpine.node.active = true;
    bird.node.active = true;
    this.heartSpine.play('5Birds0', 0);
    bird.play('5Birds2', 0);
  }
}
