/*
 * Builds the ceremony's dialog and the fixed spots that `RaceCarSettlePop` fills in ranking order:
 * three steps, then rows of 5, 6 and 6, which makes 20. The row of five runs from x -208 to 216.
 * The prizes stand at the same x as the steps, all at one height.
 */
import { Node, prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, dialog, picture } from '#ui/kit';
import { RaceCarSettlePop } from './race-car-settle-pop';

/** The steps of the podium. */
const steps = [
  { x: 0, y: 310 },
  { x: -206, y: 272 },
  { x: 206, y: 250 },
];

/** The other drivers stand before the podium, in three rows. */
const crowd = [5, 6, 6].flatMap((count, row) =>
  Array.from({ length: count }, (_, index) => ({ x: (index - (count - 1) / 2) * 106 + 4, y: -40 - 154 * row })),
);

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-race-car-settle', '拉力赛结算', 710, 1130);
  // Hidden but still handed to the component, which needs the node to turn it on later.
  close.node.active = false;
  picture(panel, 'race-car/image/ceremony', { y: 64, zIndex: -1 });
  const selfBg = picture(panel, 'race-car/image/glow', { name: 'own', width: 340, height: 340, active: false }).node;
  return node.add(RaceCarSettlePop, {
    popNode: panel,
    closeBtnArray: [close],
    selfBg,
    listNode: panel.addChild(new Node('places')),
    positions: [...steps, ...crowd],
    prizePositions: steps.map(({ x }) => ({ x, y: 156 })),
    heads: node.add(HeadAtlasDialogBase, { atlasConfig: { x: 512, y: 96 } }),
    receiveBtn: button(panel, '领取奖励', { size: 'large', y: -470 }).button,
  }).node;
}, 'race-car');
