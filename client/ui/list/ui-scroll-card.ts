// Nothing in the game uses this.

import { Log } from '#core/log';
import { Component, type Label, type Node, type Touch } from '#engine';

/** A glide covers this share of its way in each frame, and ends this near to its goal. */
const GLIDE = 0.2;
const NEAR = 0.4;

/** What the root of a carousel's card carries. */
export abstract class CarouselCard extends Component {
  abstract showTitle(): void;
  abstract hideTitle(): void;
}

/** A column of cards to drag through its node's box. They shrink away from the middle, where one comes to rest. */
export class UiScrollCard extends Component {
  /** Builds the card of a place under a parent. */
  prefab!: (parent: Node, index: number) => CarouselCard;
  /** The cards' parent, in the middle of the window. */
  content!: Node;
  totalSize = 0;
  itemPadding = 0;
  /** How much of its size a card loses at a whole window's distance from the middle. */
  borderScale = 0;
  /** Shows `pos`. */
  testLabel: Label | null = null;
  /** Called when a press begins, and when a card has come to rest. */
  scrollStartEvents: (() => void)[] = [];
  scrollEndEvents: (() => void)[] = [];

  /** The distance from the column's upper end to the window's. */
  pos = 0;
  itemHeight = 0;
  private index = 0;
  private cards: CarouselCard[] = [];
  private finger: Touch | null = null;
  private toPos: number | null = null;

  /** The card that was chosen last. */
  getIndex(): number {
    return this.index;
  }

  /** The distance from the column's upper end to a card's middle. */
  getPosByIndex(index = 0): number {
    return this.inside(index) * this.step + this.itemHeight / 2;
  }

  protected override onStart(): void {
    const { node } = this;
    this.cards = Array.from({ length: this.totalSize }, (_, index) => this.prefab(this.content, index));
    this.itemHeight = this.cards[0]?.node.height ?? 0;
    Log.Info('UiScrollCard', { itemHeight: this.itemHeight, wrapHeight: node.height, totalSize: this.totalSize });
    this.pos = this.posOf(0);
    node.on('touchstart', this.press, this);
    node.on('touchmove', this.drag, this);
    node.on('touchend', this.lift, this);
    node.on('touchcancel', this.lift, this);
    node.on('wheel', this.turn, this);
  }

  /** A list that is hidden under the finger doesn't hear when that lifts. */
  protected override onDisable(): void {
    if (this.finger) this.lift(this.finger);
  }

  protected override onUpdate(): void {
    if (this.toPos !== null) this.glide(this.toPos);
    for (const [index, card] of this.cards.entries()) {
      const y = this.pos - this.posOf(index);
      const distance = Math.abs(y);
      card.node.y = y;
      card.node.scale = Math.max(0, 1 - (distance / this.node.height) * this.borderScale);
      // Where cards overlap, the nearer one lies on top.
      card.node.zIndex = -Math.round(distance / this.step);
      if (distance <= this.itemHeight / 2) card.showTitle();
      else card.hideTitle();
    }
    if (this.testLabel) this.testLabel.text = `${this.pos}`;
  }

  private readonly press = (touch: Touch): void => {
    this.finger = touch;
    this.toPos = null;
    for (const call of this.scrollStartEvents) call();
  };

  private readonly drag = (touch: Touch): void => {
    if (touch === this.finger) this.pos += touch.delta.y;
  };

  private readonly lift = (touch: Touch): void => {
    if (touch !== this.finger) return;
    this.finger = null;
    this.index = this.inside(Math.round((this.pos - this.posOf(0)) / this.step) || 0);
    this.toPos = this.posOf(this.index);
  };

  private readonly turn = (touch: Touch): void => {
    this.pos -= touch.wheel / 2;
  };

  private glide(to: number): void {
    this.pos += (to - this.pos) * GLIDE;
    if (Math.abs(to - this.pos) > NEAR) return;
    this.pos = to;
    this.toPos = null;
    for (const call of this.scrollEndEvents) call();
  }

  private get step(): number {
    return this.itemHeight + this.itemPadding;
  }

  /** The `pos` that has a card in the middle of the window. */
  private posOf(index: number): number {
    return this.getPosByIndex(index) - this.node.height / 2;
  }

  private inside(index: number): number {
    return Math.max(0, Math.min(index, this.totalSize - 1));
  }
}
