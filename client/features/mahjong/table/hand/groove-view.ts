/*
 * Builds the player's hand as a tree of nodes and gives the parts to MahjongPlayingStageGroove,
 * which shows, hides and moves them from then on. The glow, the time bar, the drawn tile and the
 * finger start inactive. The rows have a zIndex of 1000 and the finger 1001, so the finger is
 * drawn over the tiles.
 */
import { Node, type NodeFields } from '#engine';
import { HandBlockAmount } from '#rules/mahjong/tiles';
import { caption, picture } from '#ui/kit';
import { swing } from '#ui/motion';
import { BAR_WIDTH, DrawItemY, MahjongPlayingStageGroove } from './groove';
import { handTile } from './hand-tile';
import { getPosOfIndex, HAND_WIDTH } from './places';

/** The upper edge of the hand's rows. */
const ROWS_TOP = 100;

/** A finger that taps towards its node's place from above, or with `angle` from anywhere else. */
export function guideFinger(parent: Node, { reach = 0, ...fields }: NodeFields & { reach?: number }): Node {
  const node = parent.addChild(new Node({ name: 'guide-hand', ...fields }));
  const finger = picture(node, 'mahjong/finger', { anchorX: 0.36, anchorY: 1, y: reach }).node;
  swing(finger, 0.35, { y: reach - 16 }, { y: reach });
  return node;
}

/** The player's hand in its wooden tray. */
export function grooveView(parent: Node, fields: NodeFields): MahjongPlayingStageGroove {
  const node = parent.addChild(new Node({ name: 'groove', ...fields }));
  const tray = { width: 712, height: 248, y: 6 };
  const glow = { name: 'mask', width: tray.width + 26, height: tray.height + 26, y: tray.y, active: false };
  const maskNode = picture(node, 'mahjong/tray-glow', glow).node;
  picture(node, 'mahjong/tray', { name: 'tray', ...tray });
  for (let at = 0; at < HandBlockAmount; at++) {
    const { x, y } = getPosOfIndex(at);
    // getPosOfIndex counts from the upper edge of the rows' node, but these pictures are children
    // of the groove itself, so ROWS_TOP is added to put them under the tiles.
    picture(node, 'mahjong/tray-place', { x, y: y + ROWS_TOP });
  }
  const frame = picture(node, 'mahjong/bar-frame', { name: 'time', width: BAR_WIDTH + 8, y: 116, active: false }).node;
  // Anchored at its left end, so that it shrinks towards the left when the groove lowers its
  // width.
  const discardProgressNode = picture(frame, 'mahjong/bar', { name: 'bar', x: -BAR_WIDTH / 2, anchorX: 0 }).node;
  const wait = caption(node, '', { name: 'wait-mask', y: 126 });
  const drawBlock = handTile(node, { x: 282, y: DrawItemY, active: false });
  const rows = { name: 'blocks', width: HAND_WIDTH, height: 200, anchorY: 1, y: ROWS_TOP, zIndex: 1000 };
  return node.add(MahjongPlayingStageGroove, {
    blockContainerNode: node.addChild(new Node(rows)),
    drawBlock,
    maskNode,
    discardProgressNode,
    guideHandNode: guideFinger(node, { angle: 180, reach: 84, zIndex: 1001, active: false }),
    waitMask: wait.node,
    waitTip: wait.label,
  });
}
