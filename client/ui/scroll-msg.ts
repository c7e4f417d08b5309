import { Component, type Label } from '#engine';

export enum ScrollMsgDirection {
  LEFT_TO_RIGHT = 1,
  RIGHT_TO_LEFT = 2,
}

/** A line that runs through its node, again and again. */
export class ScrollMsg extends Component {
  /** Its anchor is at its left end. */
  label!: Label;
  yPos = 0;
  /** Units a second. */
  speed = 200;
  direction = ScrollMsgDirection.RIGHT_TO_LEFT;

  showMsg(text: string, colour = '#FF0000'): void {
    this.label.text = text;
    this.label.node.tint = Number.parseInt(colour.replace('#', ''), 16);
    this.label.node.setPosition(this.track.from, this.yPos);
  }

  protected override onUpdate(seconds: number): void {
    const { node } = this.label;
    const { from, to } = this.track;
    const sign = Math.sign(to - from);
    if (sign * (node.x - to) >= 0) node.x = from;
    node.x += sign * this.speed * seconds;
  }

  /** Where the line is just out of sight, before and after its run. */
  private get track(): { from: number; to: number } {
    const { x, width } = this.node.box;
    const [left, right] = [x - this.label.node.width, x + width];
    return this.direction === ScrollMsgDirection.LEFT_TO_RIGHT ? { from: left, to: right } : { from: right, to: left };
  }
}
