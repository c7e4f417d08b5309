import { Node, type NodeFields, Sprite } from '#engine';
import { picture, text } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { texts } from '#ui/theme';

/** The atlas with the pictures that all views of blocks share. */
export const BLOCK_PARTS = 'block-parts';

/** The place for a block's picture. */
export function face(parent: Node, size: number, fields?: NodeFields): Sprite {
  const node = parent.addChild(new Node({ name: 'icon', width: size, height: size, ...fields }));
  return node.add(Sprite, { autoSize: false });
}

/** The former picture goes at once: while the next one loads, none is better than a wrong one. */
export function showFace(icon: Sprite, path = ''): void {
  icon.picture = null;
  void showPicture(icon.node, path);
}

/** A block as it lies on the board. */
export function biscuit(parent: Node, fields?: NodeFields): { node: Node; icon: Sprite } {
  const { node } = picture(parent, 'block-parts/tile', { name: 'tile', ...fields });
  return { node, icon: face(node, 96, { y: 10 }) };
}

/** Marks a block that the player hasn't seen yet. */
export function newMark(parent: Node, fields?: NodeFields): Node {
  const { node } = picture(parent, 'block-parts/new', { name: 'new', active: false, ...fields });
  text(node, '新', texts.amount);
  return node;
}

/** The middle of a cell in a grid that is filled row by row, around the grid's own middle. */
export function cellAt(index: number, { columns, rows, pitchX, pitchY = pitchX }: Grid): { x: number; y: number } {
  return {
    x: ((index % columns) - (columns - 1) / 2) * pitchX,
    y: ((rows - 1) / 2 - Math.floor(index / columns)) * pitchY,
  };
}

export interface Grid {
  columns: number;
  rows: number;
  pitchX: number;
  pitchY?: number;
}
