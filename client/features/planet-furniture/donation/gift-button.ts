import type { Node } from '#engine';
import { type Button, button, paintButton, text } from '#ui/kit';
import { type Paint, texts } from '#ui/theme';
import { coin } from '../coins';

type Look = 'normal' | 'disable' | 'donating';

/** A button that gives a number of coins. It still takes taps while it is dimmed, so that the player learns why. */
export class GiftButton {
  readonly parts: Button;
  /** The coins set out from here. */
  readonly icon: Node;

  constructor(
    parent: Node,
    private readonly words: string,
    readonly coins: number,
    private readonly paint: Paint,
    x: number,
  ) {
    this.parts = button(parent, words, { name: `give-${coins}`, paint, x });
    this.icon = coin(parent, 44, { x: x - 50, y: 76 });
    text(parent, `-${coins}`, texts.line, { x: x - 22, y: 76, anchorX: 0 });
  }

  show(look: Look): void {
    const { parts } = this;
    parts.label.text = look === 'donating' ? '募捐中...' : this.words;
    parts.node.opacity = look === 'normal' ? 255 : 100;
    paintButton(parts, look === 'disable' ? 'white' : this.paint);
  }
}
