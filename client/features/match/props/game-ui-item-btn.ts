import { Component, type Label, type Node, type Sprite } from '#engine';
import type { UiButton } from '#ui/dialog';

/** The button of a prop. It says whether the player has it, may get it, or has used it in this game. */
export class GameUiItemBtn extends Component {
  button!: UiButton;
  /** The pictures that turn grey when the prop is used up. */
  faces!: Sprite[];
  /** How many the player has. */
  count!: { node: Node; label: Label };
  /** Shows that a new one costs a video. */
  video!: Node;

  /** The player has used the prop. There is only one in each game. */
  isUsedUp = false;

  setData(owned: number, used: number): void {
    this.isUsedUp = owned === 0 && used > 0;
    this.count.node.active = owned > 0;
    this.count.label.text = `${owned}`;
    this.video.active = owned === 0;
    for (const face of this.faces) face.grey = this.isUsedUp;
  }
}
