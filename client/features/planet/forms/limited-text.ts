import { tell } from '#core/events/tell';
import type { Node, NodeFields } from '#engine';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { input } from '#ui/kit';

/** One sign as players see it: a flag, or a sign with all that changes it or is joined to it. */
const SIGN = /(?:[\u{1f1e6}-\u{1f1ff}]{2}|[\s\S])(?:\ufe0f|\u20e3|[\u{1f3fb}-\u{1f3ff}]|\u200d[\s\S])*/gu;

/** The beginning of a text that has at most so many 16-bit units. An emoji stays whole or goes. */
export function cutText(text: string, length: number): string {
  let kept = '';
  for (const sign of text.match(SIGN) ?? []) {
    if (kept.length + sign.length > length) break;
    kept += sign;
  }
  return kept;
}

/** A field that cuts what is too long, and says so. */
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
