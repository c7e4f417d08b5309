import { Node } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { picture, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { rallyHead } from '../parts/mibo-rally-head';
import { image, MUSHROOM_ICON } from '../parts/pictures';
import { pullingMibo } from '../parts/pulling-mibo';
import { BattleItemPlayerBase } from './battle-item-player-base';
import { supporterCard } from './supporter-card';
import { outwards } from './track-measures';

/** How far the middle of a mibo is from the item, and where its feet are from there. */
const AWAY = 122;
const FEET = -41;

function mushroomCount(parent: Node) {
  const { node } = picture(parent, image('count'), { name: 'mushrooms', width: 72 });
  node.add(UiButton);
  picture(node, MUSHROOM_ICON, { x: -22, y: 2, scale: 0.46 });
  const label = text(node, '', texts.mark, { x: 12, width: 36, height: 32, overflow: 'shrink' });
  return { mushroomsNumberNode: node, mushroomsNumberLabel: label };
}

/** A squad, seen from the item that it pulls. */
export function squad(parent: Node, isDefend: boolean): BattleItemPlayerBase {
  const side = outwards(isDefend);
  const node = parent.addChild(new Node(`battle-item-player-${isDefend ? 'defend' : 'attack'}`));
  const moveNode = node.addChild(new Node('move'));
  const miboNode = moveNode.addChild(new Node({ name: 'layer', y: side * AWAY }));
  const supportPower = picture(miboNode, image('flame'), { name: 'flame', y: FEET - 4, anchorY: 0, scale: 0.9 }).node;
  swing(supportPower, 0.22, { scaleY: 1, scaleX: 0.85 }, { scaleY: 0.88, scaleX: 0.95 });
  const mushroomLight = picture(miboNode, image('rays'), { name: 'mushroom-light', active: false }).node;
  // Defenders hold the rope in front of them. The raiders' rope runs behind them.
  const rope = { name: 'rope', y: -18 * side, anchorY: Number(isDefend), zIndex: isDefend ? 1 : -1 };
  const ropeNode = picture(miboNode, image('rope'), rope).node;
  const miboSpine = pullingMibo(miboNode, isDefend, { y: FEET });
  const headNode = rallyHead(miboNode, 46, { x: -40, y: -36 * side, zIndex: 2 });
  const amountLabel = text(miboNode, '', texts.label, { name: 'amount', x: 38, y: -38 * side, zIndex: 2, scale: 0.9 });
  const friendCardNode = supporterCard(moveNode);
  const counted = mushroomCount(moveNode);
  // A mushroom ends its flight 100 from here, at the mouth.
  const air = moveNode.addChild(new Node({ name: 'air', y: side * (AWAY + 100) }));
  const buffNode = picture(air, MUSHROOM_ICON, { name: 'buff', width: 56, height: 56 }).node;
  return node.add(BattleItemPlayerBase, {
    moveNode,
    friendCardNode,
    miboNode,
    supportPower,
    mushroomLight,
    ropeNode,
    miboSpine,
    headNode,
    amountLabel,
    buffNode,
    ...counted,
  });
}
