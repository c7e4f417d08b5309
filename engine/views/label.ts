import { Text } from 'pixi.js';
import { View } from '../view';

export interface Outline {
  colour: number;
  width: number;
}

/** A text in one style. The node takes the size of the text as soon as it is set. */
export class Label extends View {
  /** The family of all labels; the game sets it once, before the first one. */
  static font = 'sans-serif';

  override readonly extra = new Text({
    text: '',
    style: { fontFamily: Label.font, fontSize: 30, fill: 0xffffff, padding: 6 },
  });

  get text(): string {
    return this.extra.text;
  }
  set text(text: string) {
    this.extra.text = text;
    this.measure();
  }

  get size(): number {
    return this.extra.style.fontSize;
  }
  set size(size: number) {
    this.extra.style.fontSize = size;
    this.measure();
  }

  set outline(outline: Outline | null) {
    this.extra.style.stroke = outline ? { color: outline.colour, width: outline.width, join: 'round' } : { width: 0 };
    this.measure();
  }

  protected fit(): void {
    this.extra.anchor.set(this.node.anchorX, 1 - this.node.anchorY);
  }

  private measure(): void {
    this.node.setSize(this.extra.width, this.extra.height);
    this.fit();
  }
}
