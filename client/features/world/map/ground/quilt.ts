import { Component, Node, type Point, type Size } from '#engine';
import { cellPosition, type TileCoord } from '../cells';
import { type Patch, patch } from './patch';

/** The number of fields on each side of the middle. It is enough for every screen. */
const REACH = 2;
const SIDE = 2 * REACH + 1;

/** Bare fields beyond the tiles that are known. They move along with the view. */
export class Quilt extends Component {
  patches: Patch[] = [];
  private size!: Size;
  private middle: TileCoord | null = null;
  private landform = 1;
  private colour: number | undefined;

  fit(size: Size): void {
    this.size = size;
    for (const each of this.patches) each.fit(size);
  }

  /** Lays the fields around a point of the map. */
  follow({ x, y }: Point): void {
    const middle = { x: Math.floor(x / this.size.width), y: Math.floor(-y / this.size.height) };
    if (middle.x === this.middle?.x && middle.y === this.middle.y) return;
    this.middle = middle;
    this.lay();
  }

  setLandform(landform: number): void {
    this.landform = landform;
    this.lay();
  }

  /** All fields in one colour. */
  setColour(colour: number): void {
    this.colour = colour;
    this.lay();
  }

  private lay(): void {
    const { middle } = this;
    if (!middle) return;
    this.patches.forEach((each, index) => {
      const coord = { x: middle.x + (index % SIDE) - REACH, y: middle.y + Math.floor(index / SIDE) - REACH };
      each.node.set(cellPosition(coord, this.size));
      each.show(coord, this.landform, this.colour);
    });
  }
}

export function quilt(parent: Node): Quilt {
  const node = parent.addChild(new Node('quilt'));
  return node.add(Quilt, { patches: Array.from({ length: SIDE * SIDE }, () => patch(node)) });
}
