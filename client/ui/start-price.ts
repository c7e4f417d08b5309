import { Component, type Label, type Node, type NodeFields } from '#engine';
import { type Button, button, counter, paintButton, picture } from './kit';
import type { Paint } from './theme';

/** A button that starts a game, with its price. While the game is free, the button says so, and has another colour. */
export class StartPrice extends Component {
  start!: Button;
  priceBox!: Node;
  priceLabel!: Label;
  /** A mat makes a white button stand out on a busy screen. The button of a free game needs none. */
  mat: Node | undefined;
  /** What the button says, and its colour, when the game isn't free. */
  words = '';
  paint: Paint = 'white';
  /** What the button says when the game is free. */
  freeWords = '限时免费';
  isFree: () => boolean = () => false;
  /** Hook: the button has been painted anew. */
  onShow: (isFree: boolean) => void = () => {};
  private shownAsFree: boolean | undefined;

  set price(coins: number) {
    this.priceLabel.text = String(-coins);
  }

  show(): void {
    const isFree = this.isFree();
    this.shownAsFree = isFree;
    this.start.label.text = isFree ? this.freeWords : this.words;
    paintButton(this.start, isFree ? 'coral' : this.paint, 'large');
    this.priceBox.active = !isFree;
    if (this.mat) this.mat.active = !isFree;
    this.onShow(isFree);
  }

  protected override onEnable(): void {
    this.show();
  }

  protected override onUpdate(): void {
    if (this.isFree() !== this.shownAsFree) this.show();
  }
}

export function startPrice(parent: Node, words: string, fields?: NodeFields): StartPrice {
  const start = button(parent, words, { name: 'start', size: 'large', paint: 'white', ...fields });
  const { node: priceBox, label: priceLabel } = counter(start.node, 'coin', '', { name: 'price', x: 180, y: 62 });
  return start.node.add(StartPrice, { start, priceBox, priceLabel, words });
}

/** A `startPrice` for a dialog. There the button keeps its words and its colour when the game is free. */
export const playButton = (parent: Node, words: string, fields?: NodeFields): StartPrice =>
  Object.assign(startPrice(parent, words, fields), { freeWords: words, paint: 'coral' } as const);

/** A `startPrice` for a game's first screen. */
export function startOnMat(parent: Node, words: string, y: number): StartPrice {
  const mat = picture(parent, 'ui/ribbon-coral', { name: 'mat', y: y + 2, width: 566, height: 168 }).node;
  return Object.assign(startPrice(parent, words, { y }), { mat });
}
