// Nothing in the game uses this.

import { Component, machine, Node, Page, Picture, Sprite, stopTweens, type Touch, tween } from '#engine';
import { colours } from '#ui/theme';

const plainPictures = new Map<number, Picture>();

/** A picture of 2 × 2 pixels in one colour. */
export function getSpriteFrameByColor(colour: number): Picture {
  if (!plainPictures.has(colour)) {
    const canvas = machine().createCanvas(2, 2);
    const pen = canvas.getContext('2d')!;
    pen.fillStyle = `#${colour.toString(16).padStart(6, '0')}`;
    pen.fillRect(0, 0, 2, 2);
    plainPictures.set(colour, new Picture(new Page(canvas)));
  }
  return plainPictures.get(colour)!;
}

/** A handle that moves its node with the finger. It breathes, and more deeply while it is held. */
export class SnakeCtrlPoint extends Component {
  size = 20;
  colour: number = colours.white;
  /** The handle is seen, but can't be dragged. */
  isLocked = false;
  /** Hook: the finger has moved it. */
  onMoved: () => void = () => {};
  onEditStart: (() => void) | undefined;
  onEditEnd: (() => void) | undefined;
  private isDragging = false;

  setEditCallback(onEditStart?: () => void, onEditEnd?: () => void): void {
    Object.assign(this, { onEditStart, onEditEnd });
  }

  protected override onLoad(): void {
    const { node, size } = this;
    node.setSize(size, size);
    const look = node.find('look') ?? node.addChild(new Node({ name: 'look', width: size, height: size }));
    if (!look.get(Sprite)) look.add(Sprite, { autoSize: false, picture: getSpriteFrameByColor(this.colour) });
    node.on('touchstart', (touch) => this.press(touch), this);
    node.on('touchmove', (touch) => this.drag(touch), this);
    for (const end of ['touchend', 'touchcancel'] as const) node.on(end, (touch) => this.lift(touch), this);
    this.breathe(1.01, 200);
  }

  private press(touch: Touch): void {
    touch.stop();
    if (this.isLocked) return;
    this.isDragging = true;
    this.breathe(1.4, 100);
    this.onEditStart?.();
  }

  private drag(touch: Touch): void {
    touch.stop();
    if (!this.isDragging) return;
    const { node } = this;
    const { x, y } = node.worldPosition;
    node.set(node.parent!.toLocal({ x: x + touch.delta.x, y: y + touch.delta.y }));
    this.onMoved();
  }

  private lift(touch: Touch): void {
    touch.stop();
    if (!this.isDragging) return;
    this.isDragging = false;
    this.breathe(1.01, 200);
    this.onEditEnd?.();
  }

  /** Only the look breathes, because the node's own scale is the width of the band. */
  private breathe(scale: number, opacity: number): void {
    const look = this.node.find('look')!;
    const breath = tween(look).to(0.1, { scale: 1, opacity: 255 }).to(0.5, { scale, opacity }, { easing: 'backInOut' });
    stopTweens(look);
    tween(look).forever(breath).start();
  }
}
