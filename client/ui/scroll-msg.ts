import { Component, type Label } from '#engine';

/** A line that runs from right to left through its node, again and again. */
export class ScrollMsg extends Component {
  /** Its anchor is at its left end. */
  label!: Label;
  /** Units a second. */
  speed = 200;

  showMsg(text: string, colour = '#FF0000'): void {
    this.label.text = text;
    this.label.node.tint = Number.parseInt(colour.replace('#', ''), 16);
    this.enter();
  }

  protected override onUpdate(seconds: number): void {
    const { node } = this.label;
    if (node.x <= this.node.box.x - node.width) this.enter();
    node.x -= this.speed * seconds;
  }

  private enter(): void {
    const { x, width } = this.node.box;
    this.label.node.x = x + width;
  }
}
