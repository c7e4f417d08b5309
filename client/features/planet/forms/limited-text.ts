import { tell } from '#core/events/tell';
import { cutText } from '#core/text/str-utils';
import type { Node, NodeFields } from '#engine';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { input } from '#ui/kit';

/** A field that cuts a text that is too long, and tells the player. */
export class LimitedText extends EditBoxCtrl {
  length = 0;
  toast = '';
  /** Hook: hears the text after each change. */
  onText: (text: string) => void = () => {};

  protected override onLoad(): void {
    super.onLoad();
    this.inputTxt.events.on('change', this.take, this);
    this.bindCompleteCb(() => this.take(this.myString));
  }

  private take(text: string): void {
    if (text.length > this.length) {
      this.myString = cutText(text, this.length);
      tell(this.toast);
    }
    this.onText(this.myString);
  }
}

const limits = {
  name: { length: 8, toast: '星球名字最多8个字符' },
  notice: { length: 16, toast: '星球公告最多16个字符' },
};

/** The field for a guild's name, or for its notice. */
export function limitedText(parent: Node, what: keyof typeof limits, fields?: NodeFields): LimitedText {
  const inputTxt = input(parent, `最多不超过${limits[what].length}个字符`, { name: `${what}-input`, ...fields });
  return inputTxt.node.add(LimitedText, { inputTxt, ...limits[what] });
}
