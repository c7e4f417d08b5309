/*
 * Builds the nodes of the fuel strip and hands them to a `RaceCarMainProgressManager`, which
 * moves, fills and tints them. The lines, the signpost and the fuel counter get no x here, because
 * the manager works it out from the camera at each update. The strip starts inactive, and the
 * manager's first update switches it on.
 */
import { Align, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { itemOfKind } from '#ui/item/item-views';
import { button, caption, fill, picture, tag, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { GAS_ICON } from '../race-car-res';
import { RaceCarItem } from './race-car-item';
import { RaceCarMainProgressManager } from './race-car-main-progress-manager';

const image = (name: string): string => `race-car/image/${name}`;

/** The strip along the far side of a road. The road's middle is at `y`, and its verges are `verge` from there. */
export function fuelStrip(parent: Node, y: number, verge: number): RaceCarMainProgressManager {
  const node = parent.addChild(new Node({ name: 'strip', y, active: false }));
  const across = { height: 2 * verge - 16 };
  const startLineNode = picture(node, image('chequers'), { name: 'start', ...across, opacity: 90 }).node;
  const endLineNode = picture(node, image('chequers'), { name: 'finish', ...across }).node;
  const targetLineNode = fill(node, colours.white, { name: 'line', ...across, width: 10, opacity: 150 });

  const rail = node.addChild(new Node({ name: 'rail', y: verge + 8 }));
  fill(rail, colours.ink, { width: 2000, height: 30 });
  fill(rail, colours.nightEdge, { width: 2000, height: 20 });
  // Anchored at its left edge, so that the manager can pin it to the left side of the screen and
  // show the fuel by width alone.
  const progressNode = picture(rail, image('charge'), { name: 'bar', anchorX: 0, height: 20 }).node;
  const fuelNumNode = picture(rail, 'ui/counter', { name: 'own-fuel', width: 140 }).node;
  picture(fuelNumNode, GAS_ICON, { x: -44, scale: 0.72 });
  const fuelNumLabel = text(fuelNumNode, '', texts.note, { x: 18 });

  const targetNode = rail.addChild(new Node('target'));
  picture(targetNode, image('signpost'), { y: -16, anchorY: 0 });
  const lamps = picture(targetNode, image('lamps'), { y: 150 }).node;
  const plate = picture(targetNode, 'ui/counter', { name: 'plate', width: 126 }).node;
  const rewardItem = itemOfKind(RaceCarItem, targetNode, 92, { y: 150 });
  // The manager pulses the parent of each claim button. This extra node takes the pulse, so that
  // the signpost around it keeps its size.
  const breath = targetNode.addChild(new Node({ name: 'claim', y: 64 }));

  const preRewardNode = rail.addChild(new Node({ name: 'earlier', y: 130, width: 124, active: false }));
  preRewardNode.add(Align, { to: 'screen', left: 22 });
  // The pulse goes to this inner node, apart from the pop-in that the manager plays on
  // `preRewardNode`.
  const bubble = picture(preRewardNode.addChild(new Node('breath')), image('earlier'), { name: 'earlier-reward' }).node;
  const preRewardItem = itemOfKind(RaceCarItem, bubble, 72, { x: 8, y: 6 });
  tag(bubble, '可领取', 'sun', { x: 8, y: -66 });

  // `targetLineNode` hangs on the strip and not on `targetNode`, so the manager has to give both
  // the same x.
  return node.add(RaceCarMainProgressManager, {
    progressNode,
    fuelNumNode,
    fuelNumLabel,
    targetNode,
    targetLabelArray: [text(plate, '', texts.note)],
    targetLightNodeArray: [lamps, plate, targetLineNode],
    targetLineNode,
    alreadyGetTipNode: caption(targetNode, '已领取', { y: 60, active: false }).node,
    startLineNode,
    endLineNode,
    rewardItem,
    preRewardItem,
    preRewardNode,
    getRewardBtn: button(breath, '领取', { size: 'small', paint: 'sun', width: 130, active: false }).button,
    getPreRewardBtn: bubble.add(UiButton),
  });
}
