import { Component } from '../component';
import { belowCovers } from '../covers';
import { stage } from '../engine';
import { type Box, boxAround } from '../geometry';
import type { Node } from '../node';

/**
 * Holds its node at the edges of its parent, or of the whole screen. Two opposite edges stretch the node between them,
 * and a direction without any stays as it is. A node at a distance from the screen's edge keeps clear of the notch and
 * the host's menu. One that touches the edge or reaches beyond it is scenery, and stays.
 */
export class Align extends Component {
  to: 'parent' | 'screen' = 'parent';
  left: number | null = null;
  right: number | null = null;
  top: number | null = null;
  bottom: number | null = null;
  /** Right of the middle. */
  centreX: number | null = null;
  /** Above the middle. */
  centreY: number | null = null;

  #parent: Node | null = null;

  /** Puts the node in its place now; otherwise that happens when it is shown and whenever a size changes. */
  run(): void {
    const { node, left, right, centreX, centreY } = this;
    if (!node.parent) return;
    const room = this.to === 'parent' ? node.parent.box : screenIn(node.parent);
    if (left !== null && right !== null) node.width = (room.width - left - right) / node.scaleX;
    const width = node.width * node.scaleX;
    const x = place(left, right, centreX, room.width - width);
    if (x !== null) node.x = room.x + x + node.anchorX * width;
    const { top, bottom } = this.to === 'parent' ? this : this.clearOfCovers(stage.visible.height / room.height);
    if (top !== null && bottom !== null) node.height = (room.height - top - bottom) / node.scaleY;
    const height = node.height * node.scaleY;
    const y = place(bottom, top, centreY, room.height - height);
    if (y !== null) node.y = room.y + y + node.anchorY * height;
  }

  protected override onEnable(): void {
    this.#parent = this.to === 'parent' ? this.node.parent : stage.root;
    this.#parent?.on('resize', this.follow, this);
    this.node.on('resize', this.follow, this);
    this.run();
  }

  protected override onDisable(): void {
    this.#parent?.off('resize', this.follow, this);
    this.node.off('resize', this.follow, this);
  }

  /** The distances that keep the node clear of notch and menu. `scale` turns the parent's units into the stage's. */
  private clearOfCovers(scale: number): Pick<Align, 'top' | 'bottom'> {
    const { top, bottom } = this;
    const { x, width } = this.node.worldBox;
    return {
      top: top !== null && top > 0 ? belowCovers(top * scale, x + width) / scale : top,
      bottom: bottom !== null && bottom > 0 ? bottom + stage.covered.bottom / scale : bottom,
    };
  }

  private readonly follow = (): void => this.run();
}

/** The distance from the left or lower edge of the room. Null if nothing is set. */
function place(low: number | null, high: number | null, middle: number | null, free: number): number | null {
  if (low !== null) return low;
  if (high !== null) return free - high;
  return middle === null ? null : free / 2 + middle;
}

function screenIn(parent: Node): Box {
  const { width, height } = stage.visible;
  return boxAround([parent.toLocal({ x: 0, y: 0 }), parent.toLocal({ x: width, y: height })]);
}
