import { Node, prefab } from '#engine';
import { Spine } from '#ui/mascot/spine';
import { GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import { DialogCardGet2 } from './dialog-card-get-2';

export default prefab(
  () => {
    const { node, light, title, confirm } = gift('dialog-card-get', '获得卡牌');
    const topNode = title.node.parent!;
    topNode.active = false;
    confirm.node.active = false;
    confirm.label.text = '确定';
    light.node.y = 80;
    // Cards come out from behind the bag's front.
    const table = node.addChild(new Node({ name: 'table', y: 80 }));
    const openBagSpine = node.addChild(new Node({ name: 'bag', y: -400 })).add(Spine);
    const bagBornPos = node.addChild(new Node({ name: 'card-born-pos', y: -350 }));
    topNode.siblingIndex = -1;
    const parts = { topNode, okBtn: confirm.button, table, openBagSpine, bagBornPos, light };
    return node.add(DialogCardGet2, { ...parts, closeBtnArray: [confirm.button] }).node;
  },
  GIFT_ATLAS,
  'card-face',
);
