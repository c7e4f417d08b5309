import { assets, Component, Node, type NodeFields, type Size, type Sprite } from '#engine';
import { fill, picture } from '#ui/kit';
import { colours } from '#ui/theme';
import type { TileCoord } from '../cells';

/** Three cloths for each landform: water, meadow, snow, desert, hills and coast. */
const CLOTHS = [
  [0xa9d8f5, 0x9bcdf2, 0xb7e2f7],
  [0xb4e39a, 0x9adbb0, 0xd3ec9c],
  [0xd3e4fb, 0xdcd6fa, 0xc2e6f2],
  [0xffdf9e, 0xfcc9a0, 0xf3e3a6],
  [0x93d3b4, 0xf7c9d8, 0xbfe0a8],
  [0x9fe3d6, 0xffe9b0, 0xffcdb8],
] as const;
const PRINTS = 5;

const wrapped = (count: number, length: number): number => ((count % length) + length) % length;

/** One field of the quilt. Its cloth and print follow from its place, and differ from those of the four beside it. */
export class Patch extends Component {
  /** Four mirror images of one print. */
  quarters: Sprite[] = [];
  cloth!: Node;

  /** A `colour` takes the place of the landform's. */
  show({ x, y }: TileCoord, landform: number, colour?: number): void {
    const cloths = CLOTHS[landform] ?? CLOTHS[0];
    this.cloth.tint = colour ?? cloths[wrapped(x + 2 * y, cloths.length)]!;
    const print = assets.picture(`mibo-move/bg/fabric_${wrapped(2 * x + y, PRINTS)}`);
    for (const quarter of this.quarters) quarter.picture = print;
  }

  /** The cloth overlaps its neighbours', so that no crack opens between them. */
  fit({ width, height }: Size): void {
    for (const node of [this.node, this.cloth]) node.setSize(width + 1, height + 1);
    for (const { node } of this.quarters) node.setSize(width / 2, height / 2);
  }
}

export function patch(parent: Node, fields?: NodeFields): Patch {
  const node = parent.addChild(new Node({ name: 'patch', ...fields }));
  const cloth = fill(node, colours.mint, { name: 'cloth' });
  const quarters = [1, -1].flatMap((scaleY) =>
    [1, -1].map((scaleX) => picture(node, 'mibo-move/bg/fabric_0', { anchorX: 1, anchorY: 0, scaleX, scaleY })),
  );
  return node.add(Patch, { cloth, quarters });
}
