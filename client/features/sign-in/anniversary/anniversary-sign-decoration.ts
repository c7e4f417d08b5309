import { Component, stopTweens, tween } from '#engine';
import { showPicture } from '#ui/loaded-picture';

export enum DecorateMoveType {
  None = 0,
  Normal = 1,
  Loop = 2,
  PingPong = 3,
}

interface DecorateAction {
  moveType: DecorateMoveType;
  /** Where the way begins and ends, in thousandths of the track. */
  xPosRange: readonly [start: number, end?: number];
  /** How much of the track it covers in a second. */
  moveSpeed: number;
}

/** Moves a picture along a horizontal track by a list of actions. The track has the same middle as the parent. */
export class Anniversary2ndSignDecoration extends Component {
  private actions: readonly DecorateAction[] = [];
  private trackWidth = 0;
  /** The action that is running, its direction, and where it ends. */
  private leg: { index: number; isBack: boolean; end: number } | null = null;

  setItemData(actions: readonly DecorateAction[], scaleX: number | undefined, picture: string, width: number): void {
    this.actions = actions;
    this.trackWidth = width;
    this.node.scaleX = scaleX ?? 1;
    void showPicture(this.node, picture);
    this.enter(0);
  }

  protected override onUpdate(seconds: number): void {
    if (!this.leg) return;
    const { index, isBack, end } = this.leg;
    const { moveType, moveSpeed } = this.actions[index]!;
    const [step, left] = [moveSpeed * this.trackWidth * seconds, end - this.node.x];
    const isThere = step >= Math.abs(left);
    this.node.x = isThere ? end : this.node.x + step * Math.sign(left);
    if (!isThere) return;
    if (moveType === DecorateMoveType.Loop) this.beginAgain(index);
    else if (moveType === DecorateMoveType.PingPong) this.enter(index, !isBack);
    else this.enter(index + 1);
  }

  private enter(index: number, isBack = false): void {
    this.leg = null;
    const action = this.actions[index];
    if (!action) return;
    const [from, to = from] = action.xPosRange;
    const xOf = (thousandths: number) => (thousandths / 1000 - 0.5) * this.trackWidth;
    stopTweens(this.node);
    this.node.set({ x: xOf(isBack ? to : from), opacity: 255 });
    if (action.moveType === DecorateMoveType.None) this.enter(index + 1);
    else this.leg = { index, isBack, end: xOf(isBack ? from : to) };
  }

  private beginAgain(index: number): void {
    this.leg = null;
    tween(this.node)
      .to(1, { opacity: 0 })
      .call(() => this.enter(index))
      .start();
  }
}
