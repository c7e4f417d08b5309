import { Graphics } from 'pixi.js';
import { Component } from '../component';
import { contains, type Point } from '../geometry';

/** Hides what its node and everything below show outside the node's box. Touches don't reach it there either. */
export class Mask extends Component {
  private round: number | 'ellipse' = 0;
  #shape: Graphics | null = null;

  /** How far the corners are rounded, or an ellipse that fills the box. */
  get corners(): number | 'ellipse' {
    return this.round;
  }
  set corners(corners: number | 'ellipse') {
    this.round = corners;
    this.cut();
  }

  protected override onLoad(): void {
    this.node.on('resize', () => this.cut(), this);
  }

  protected override onEnable(): void {
    const { display } = this.node;
    this.#shape = new Graphics();
    display.addChild(this.#shape);
    display.mask = this.#shape;
    this.node._clips = (point) => this.shows(point);
    this.cut();
  }

  protected override onDisable(): void {
    this.node.display.mask = null;
    this.node._clips = null;
    this.#shape?.destroy();
    this.#shape = null;
  }

  /** Shapes the cut like the node's box, y down. */
  private cut(): void {
    if (!this.#shape) return;
    const { x, y, width, height } = this.node.box;
    const top = 0 - y - height;
    const shape = this.#shape.clear();
    if (this.round === 'ellipse') shape.ellipse(x + width / 2, top + height / 2, width / 2, height / 2);
    else if (this.round > 0) shape.roundRect(x, top, width, height, this.round);
    else shape.rect(x, top, width, height);
    shape.fill(0xffffff);
  }

  /** Whether a point is visible. Rounded corners count as square, because a finger can't tell the difference. */
  private shows(point: Point): boolean {
    const { box } = this.node;
    const place = this.node.toLocal(point);
    if (this.round !== 'ellipse') return contains(box, place);
    const across = (place.x - box.x) / box.width - 0.5;
    const up = (place.y - box.y) / box.height - 0.5;
    return across * across + up * up <= 0.25;
  }
}
