import { Component, type Label, type Node, type Sprite } from '#engine';
import type { UiButton } from '#ui/dialog';

/** The button of a prop. It says whether the player has it, may get it, or has used it in this game. */
export class GameUiItemBtn extends Component {
  button!: UiButton;
  /** What goes grey with the prop. */
  faces!: Sprite[];
  /** How many the player has. */
  count!: { node: Node; label: Label };
  /** What a new one costs. */
  video!: Node;

  /** There is one a game. */
  isUsedUp = false;

  setData(owned: number, used: number): void {
    this.isUsedUp = owned === 0 && used > 0;
    this.count.node.active = owned > 0;
    this.count.label.text = `${owned}`;
    this.video.active = owned === 0;
    for (const face of this.faces) face.grey = this.isUsedUp;
  }
}
