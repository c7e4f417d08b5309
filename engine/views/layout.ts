import { Component } from '../component';
import { clock } from '../engine';
import type { Node } from '../node';
import { type Horizontal, offset, type Vertical } from './alignment';

/** Layouts that have something to do before the next picture. */
const waiting = new Set<Layout>();
/** Two layouts that keep changing each other must not hold up the frame. */
const MOST_PASSES = 8;

interface Line {
  children: Node[];
  width: number;
  height: number;
}

/**
 * Puts the shown children of its node in a row, one below the other, or in rows that break at the node's width. It does
 * so before each picture that follows a change, or when `run` is called; switch it off to leave everything as it is.
 */
export class Layout extends Component {
  flow: 'row' | 'column' | 'grid' = 'row';
  /** Between neighbours in a line. */
  spacingX = 0;
  /** Between lines. */
  spacingY = 0;
  /** Between the node's edges and its children: one number, or left, top, right and bottom. */
  padding: number | readonly [left: number, top: number, right: number, bottom: number] = 0;
  align: Horizontal = 'centre';
  verticalAlign: Vertical = 'middle';
  /** Whether the node becomes as long as its children need: a row in width, columns and grids in height. */
  resize = true;

  /** Arranges the children now. */
  run(): void {
    waiting.add(this);
    this.settle();
  }

  /** Does now what this layout and those below it would do before the next picture. */
  settle(): void {
    for (const layout of this.node.getAllBelow(Layout).reverse()) if (waiting.has(layout)) layout.arrange();
  }

  protected override onLoad(): void {
    const changed = (): void => void (this.isRunning && waiting.add(this));
    this.node.on('children', changed, this);
    this.node.on('resize', changed, this);
  }

  protected override onEnable(): void {
    waiting.add(this);
  }

  protected override onDisable(): void {
    waiting.delete(this);
  }

  private arrange(): void {
    const { node, spacingY, padding } = this;
    const [left, top, right, bottom] = typeof padding === 'number' ? [padding, padding, padding, padding] : padding;
    const lines = this.lines(node.width - left - right);
    const height = lines.reduce((sum, line) => sum + line.height + spacingY, -spacingY);
    const width = Math.max(...lines.map((line) => line.width));
    if (this.resize && this.flow === 'row') node.width = left + width + right;
    else if (this.resize) node.height = top + height + bottom;
    const { box } = node;
    let y = box.y + box.height - top - offset(this.verticalAlign, box.height - top - bottom - height);
    for (const line of lines) {
      let x = box.x + left + offset(this.align, box.width - left - right - line.width);
      for (const child of line.children) {
        const above = offset(this.verticalAlign, line.height - child.height);
        child.setPosition(x + child.anchorX * child.width, y - above - (1 - child.anchorY) * child.height);
        x += child.width + this.spacingX;
      }
      y -= line.height + spacingY;
    }
    // The node's new size has put this layout on the list again, for nothing.
    waiting.delete(this);
  }

  private lines(room: number): Line[] {
    let line: Line = { children: [], width: 0, height: 0 };
    const lines = [line];
    for (const child of this.node.drawingOrder()) {
      if (!child.active) continue;
      const full = this.flow === 'column' || (this.flow === 'grid' && line.width + this.spacingX + child.width > room);
      if (full && line.children.length > 0) {
        line = { children: [], width: 0, height: 0 };
        lines.push(line);
      }
      line.width += child.width + (line.children.length > 0 ? this.spacingX : 0);
      line.height = Math.max(line.height, child.height);
      line.children.push(child);
    }
    return lines;
  }
}

clock.on('arrange', () => {
  for (let pass = 0; pass < MOST_PASSES && waiting.size > 0; pass++) for (const layout of [...waiting]) layout.run();
});
