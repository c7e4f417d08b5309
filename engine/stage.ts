import { Container } from 'pixi.js';
import type { Box, Point, Size } from './geometry';
import { activate } from './lifecycle';
import type { Covered, Pointer } from './machine/machine';
import { Node } from './node';

/** The area that every screen is drawn for. */
export const DESIGN: Size = { width: 750, height: 1334 };

/**
 * Which side of the design fills the screen exactly. The other side shows more or less than designed. `whole` chooses
 * the side at every size so that nothing is cut off.
 */
type Fit = 'width' | 'height' | 'whole';

/** The root of everything visible, and the way between design units and the pixels of the screen. */
export class Stage {
  /** The world's root: its origin is the lower left corner of the screen. */
  readonly root = new Node({ name: 'stage', anchorX: 0, anchorY: 0 });
  /** @internal */
  readonly display = new Container();
  /** Everything is drawn without colours, as on a day of mourning. */
  isGrey = false;
  private fitting: Fit = 'width';
  private pixels: Size = DESIGN;
  private covers: Covered = { top: 0, bottom: 0, menu: null };
  private unit = 1;

  constructor() {
    this.display.addChild(this.root.display);
    activate(this.root);
    this.resize(DESIGN);
  }

  /** The visible area in design units. */
  get visible(): Size {
    return { width: this.root.width, height: this.root.height };
  }

  /** How far the notch and the system's bar reach in, and where the host's menu lies in the world; in design units. */
  get covered(): Covered {
    const { unit } = this;
    const { top, bottom, menu } = this.covers;
    return {
      top: top / unit,
      bottom: bottom / unit,
      menu: menu && {
        ...this.toWorld({ id: 0, x: menu.x, y: menu.y + menu.height }),
        width: menu.width / unit,
        height: menu.height / unit,
      },
    };
  }

  get fit(): Fit {
    return this.fitting;
  }
  set fit(fit: Fit) {
    this.fitting = fit;
    this.resize(this.pixels);
  }

  /** The screen has another size now, in CSS pixels. */
  resize(pixels: Size, covered = this.covers): void {
    const before = this.visible;
    this.covers = covered;
    this.pixels = pixels;
    const [width, height] = [pixels.width / DESIGN.width, pixels.height / DESIGN.height];
    this.unit = { width, height, whole: Math.min(width, height) }[this.fitting];
    this.display.scale.set(this.unit);
    this.display.position.set(0, pixels.height);
    this.root.setSize(pixels.width / this.unit, pixels.height / this.unit);
    // Nodes that keep clear of the notch listen only for the size, so they must hear of a new notch too.
    const isAsLarge = before.width === this.root.width && before.height === this.root.height;
    if (isAsLarge) this.root.emit('resize');
  }

  /** Where a pointer is in the world. */
  toWorld(pointer: Pointer): Point {
    return { x: pointer.x / this.unit, y: (this.pixels.height - pointer.y) / this.unit };
  }

  /** Where an area of the world is on the screen, in CSS pixels from the upper left corner. */
  toScreen({ x, y, width, height }: Box): Box {
    const { unit, pixels } = this;
    return { x: x * unit, y: pixels.height - (y + height) * unit, width: width * unit, height: height * unit };
  }
}
