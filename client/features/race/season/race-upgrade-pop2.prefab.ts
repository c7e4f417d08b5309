/*
 * Builds the dialog of a rise in rank from the gift dialog's parts and hands the nodes to
 * `RaceUpgradePop2`, which moves them. Parts that come later in the show start hidden: the title
 * is squeezed to no width, and the echo and the button are inactive.
 */
import { Node, prefab } from '#engine';
import { text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { skipTip } from '../views';
import { division, TROPHY_ATLAS } from './division';
import { RaceUpgradePop2, TROPHY_SCALE } from './race-upgrade-pop2';

export default prefab(
  () => {
    const { node, backdrop, light, title, confirm } = gift('race-upgrade-pop2', '段位提升');
    const popNode = node.addChild(new Node({ name: 'rank', y: -90 }));
    const trophy = popNode.addChild(new Node({ name: 'trophy', scale: TROPHY_SCALE })).add(Spine);
    const rank = division(popNode, { scale: 1.3 });
    rank.trophy.node.active = false;
    confirm.label.text = '确定';
    // Comes in once `rise` has gone through all steps.
    confirm.node.active = false;
    const { starBox } = rank;
    node.add(RaceUpgradePop2, {
      ...{ popNode, light, trophy },
      mask: backdrop,
      skipTip: skipTip(node, -560),
      titleNode: title.node.parent!.set({ scaleX: 0 }),
      division: rank,
      echo: text(starBox.node, '', texts.title, { name: 'echo', x: starBox.countLabel.node.x, active: false }),
      okBtn: confirm.button,
    });
    return node;
  },
  TROPHY_ATLAS,
  GIFT_ATLAS,
);
