/*
 * Builds the node tree of the dialog in which a bag throws out its cards, and hands the parts that
 * move or appear later to DialogCardGet2.
 */
import { Node, prefab } from '#engine';
import { picture } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { swing } from '#ui/motion';
import { GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import { colours } from '#ui/theme';
import { DialogCardGet2 } from './dialog-card-get-2';

/** Stars that twinkle around a soft light. */
function starryNight(parent: Node): void {
  picture(parent, 'reward/glow', { name: 'glow', width: 1300, height: 1500, tint: colours.lilacEdge, opacity: 190 });
  for (let count = 0; count < 26; count++) {
    const size = 12 + (count % 4) * 5;
    // The remainder scatters the stars the same way each time, with x from -355 to 354; star 3
    // gets 831 % 710 - 355 = -234.
    const place = { x: ((count * 277) % 710) - 355, y: count * 60 - 770, width: size, height: size, angle: count * 25 };
    const star = picture(parent, 'reward/star', {
      ...place,
      tint: count % 3 ? colours.lilac : colours.sun,
      opacity: 70,
    });
    swing(star.node, 1.2, { opacity: 210 }, { opacity: 70 }, (count % 7) * 0.3);
  }
}

export default prefab(
  () => {
    const { node, backdrop, light, title, confirm } = gift('dialog-card-get', '获得卡牌');
    const topNode = title.node.parent!;
    // The title and the button stay hidden until `run` has shown the last round, then pop in one
    // after the other.
    topNode.active = false;
    confirm.node.active = false;
    confirm.label.text = '确定';
    light.node.y = 80;
    starryNight(backdrop);
    // Cards come out from behind the bag's front.
    const table = node.addChild(new Node({ name: 'table', y: 80 }));
    const openBagSpine = node.addChild(new Node({ name: 'bag', y: -400 })).add(Spine);
    // `throwCard` converts this point to the table's coordinates, so cards start here whatever the
    // table's scale.
    const bagBornPos = node.addChild(new Node({ name: 'card-born-pos', y: -350 }));
    // Puts the title above the table and the bag, which were added after it.
    topNode.siblingIndex = -1;
    const parts = { topNode, okBtn: confirm.button, table, openBagSpine, bagBornPos, light };
    return node.add(DialogCardGet2, { ...parts, closeBtnArray: [confirm.button] }).node;
  },
  GIFT_ATLAS,
  'card-face',
);
