import { Component } from '../component';
import { RADIANS } from '../geometry';
import { Skeleton } from './skeleton';

/** Keeps a child of a skeleton's node on one of its bones: its place, turn and size. */
export class BoneFollower extends Component {
  // Runs after the late updates of ordinary components, because they may still start an animation.
  static override readonly order = 1;

  bone = '';

  protected override onEnable(): void {
    this.follow();
  }

  protected override onLateUpdate(): void {
    this.follow();
  }

  private follow(): void {
    const bone = this.node.parent?.get(Skeleton)?.bone(this.bone);
    if (!bone) return;
    const { a, b, c, d, tx, ty } = bone.matrix;
    const { node } = this;
    node.setPosition(tx, 0 - ty);
    node.angle = Math.atan2(0 - b, a) / RADIANS;
    node.scaleX = Math.hypot(a, b);
    node.scaleY = (a * d - b * c) / (node.scaleX || 1);
  }
}
