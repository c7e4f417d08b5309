import { Component, type Label } from '#engine';

/** Asks the player to confirm or to try again. */
export class DialogConfirmTip extends Component {
  titleLabel!: Label;
  descLabel!: Label;

  init(data: { title_str?: string; content?: string }): void {
    if (data.title_str) this.titleLabel.text = data.title_str;
    this.descLabel.text = data.content ?? '';
  }
}
