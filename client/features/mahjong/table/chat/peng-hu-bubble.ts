import { Component, Node, stopTweens, tween } from '#engine';
import type { MahjongBlockE } from '#rules/mahjong/tiles';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { TableRelativeSeatPosE } from '../playing-data';
import { type MahjongPlayingStageBlock, TILE, tileView } from '../tile/tile';

/** Where a bubble's tail points, seen from the middle of the table, by the seat's place on the screen. */
const posPointNodeArray = [
  { x: -226, y: 270 },
  { x: -76, y: 492 },
  { x: 272, y: 270 },
  { x: -204, y: -318 },
];

/** A player's shout at a peng or a win. */
export class MahjongPlayingPengHuBubble extends Component {
  bubbleBgNode!: Node;
  pengNode!: Node;
  huNode!: Node;
  pengBlockArray!: MahjongPlayingStageBlock[];

  /** Shouts for a peng of this kind, or for a win if there is no kind. */
  show(seatType: TableRelativeSeatPosE, kind?: MahjongBlockE): void {
    const { node, bubbleBgNode, pengNode, huNode } = this;
    const isRightward = seatType === TableRelativeSeatPosE.left || seatType === TableRelativeSeatPosE.self;
    bubbleBgNode.set(isRightward ? { x: 109, scaleX: 1 } : { x: -155, scaleX: -1 });
    pengNode.x = huNode.x = bubbleBgNode.x + (isRightward ? 5 : -5);
    pengNode.active = !!kind;
    huNode.active = !kind;
    if (kind) for (const block of this.pengBlockArray) block.setColor(kind);
    stopTweens(node);
    node.set({ ...posPointNodeArray[seatType], active: true, scale: 0.5 });
    tween(node).to(0.3, { scale: 1 }, { easing: 'elasticOut' }).start();
    this.scheduleOnce(this.hide, 2);
  }

  hide(): void {
    this.unschedule(this.hide);
    this.node.active = false;
  }
}

/** Builds the bubble. `parent` lies in the middle of the table. */
export function pengHuBubble(parent: Node): MahjongPlayingPengHuBubble {
  const node = parent.addChild(new Node({ name: 'shout', zIndex: 99, active: false }));
  const bubbleBgNode = picture(node, 'mahjong/shout', { name: 'bg' }).node;
  const pengNode = node.addChild(new Node('peng'));
  const pengBlockArray = [-70, -28, 14].map((x) => tileView(pengNode, { size: TILE.onFelt, x }));
  text(pengNode, '合', texts.title, { x: 70 });
  const huNode = text(node, '俺赢了', texts.title, { name: 'hu' }).node;
  return node.add(MahjongPlayingPengHuBubble, { bubbleBgNode, pengNode, huNode, pengBlockArray });
}
