// Nothing in the game uses this.

import { Component, Label } from '#engine';

/** A line of advice on a node with a label, which a screen shows and hides. */
export class Tint extends Component {
  setTint(text: string): void {
    this.node.get(Label)!.text = text;
    this.node.active = true;
  }

  hide(): void {
    this.node.active = false;
  }
}
