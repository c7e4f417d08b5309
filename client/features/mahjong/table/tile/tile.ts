import { Component, Node, type NodeFields, type Sprite } from '#engine';
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { picture } from '#ui/kit';
import { getSFOfBlockId } from '../playing-data';

/** The size of a tile's picture, and its scale: in the hand and in flight, and on the felt. */
export const TILE = { width: 115, height: 130, inHand: 0.8, onFelt: 0.4 } as const;

/** One tile with its face up. */
export class MahjongPlayingStageBlock extends Component {
  /** All visible parts. They move while the node keeps its place. */
  container!: Node;
  colorSprite!: Sprite;
  blockId = MahjongBlockE.grass;
  canTouch = false;

  setColor(kind: MahjongBlockE): void {
    this.blockId = kind;
    this.colorSprite.picture = getSFOfBlockId(kind);
  }

  setTint(tint: number): void {
    for (const part of this.container.children) part.tint = tint;
  }
}

/** Builds a tile, `size` times as large as its picture. It needs the atlas `mahjong-table`. */
export function tileView(parent: Node, { size = 1, ...fields }: NodeFields & { size?: number } = {}) {
  const box = { width: TILE.width * size, height: TILE.height * size };
  const node = parent.addChild(new Node({ name: 'block', ...box, ...fields }));
  const container = node.addChild(new Node('container'));
  picture(container, 'mahjong/tile', { name: 'bg', scale: size });
  const colorSprite = picture(container, 'mahjong/face/1', { name: 'color', scale: size * 0.94, y: 8 * size });
  return node.add(MahjongPlayingStageBlock, { container, colorSprite });
}
