import { type Node, type Point, type Tween, tween } from '#engine';
import { TILE } from '../tile/tile';

export const BlockDistance = [94, 96] as const;
export const AmountInOneLine = 7;
/** The width of the node in which the hand lies. The node's origin is the middle of its upper edge. */
export const HAND_WIDTH = AmountInOneLine * BlockDistance[0] - 2;
const SLIDE_SPEED = 900;

const rowOf = (index: number): number => Math.floor(index / AmountInOneLine);

export const getPosOfIndex = (index: number): Point => ({
  x: (TILE.width * TILE.inHand - HAND_WIDTH) / 2 + (index % AmountInOneLine) * BlockDistance[0],
  y: -rowOf(index) * BlockDistance[1] - (TILE.height * TILE.inHand) / 2,
});

/** Where the rows meet: the end of the upper one, and the start of the lower. */
const BlockPos6 = getPosOfIndex(AmountInOneLine - 1);
const BlockPos7 = getPosOfIndex(AmountInOneLine);

/** A tile's way to a place. To change its row it slides to the row's end, vanishes, and comes out in the other one. */
export function slideTo(node: Node, place: Point): Tween {
  const seconds = (from: number, to: number) => Math.abs(to - from) / SLIDE_SPEED;
  const [exit, entry] = node.y > (BlockPos6.y + BlockPos7.y) / 2 ? [BlockPos6, BlockPos7] : [BlockPos7, BlockPos6];
  const way = tween(node).set({ y: exit.y });
  if (exit.y === place.y) return way.to(seconds(node.x, place.x), { x: place.x });
  const turn = seconds(0, BlockDistance[0] / 2);
  return way
    .to(seconds(node.x, exit.x), { x: exit.x })
    .to(turn, { scale: 0 })
    .set(entry)
    .to(turn, { scale: 1 })
    .to(seconds(entry.x, place.x), { x: place.x });
}
